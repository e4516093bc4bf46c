using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Firetruck;

/// <summary>The steering wheel turns under the finger as far as anybody likes, and the driver leans to that side.</summary>
public sealed class FiretruckSteering : FiretruckInteractible
{
    /// <summary>Near the middle a tremble would be half a round.</summary>
    const float LeastDistance = 128;

    /// <summary>How far the driver's eyes go to each side.</summary>
    const float MostLean = 2;

    const float LeanPerDegree = 2 / 180f;

    Vector2 lastTouchPos;

    public required SceneObject wheel;

    public bool Interacting { get; private set; }

    protected override bool HasDrag => true;

    /// <summary>A tap only rocks it.</summary>
    public override void OnClick()
    {
        Wobble.Shake(wheel);
        TellHint();
    }

    public override void BeginDrag(PointerData pointer)
    {
        if (Interacting)
            return;
        Interacting = true;
        lastTouchPos = ArmTo(pointer.PressPosition);
        TellHint();
    }

    public override void Drag(PointerData pointer)
    {
        if (!Interacting)
            return;
        var touch = ArmTo(pointer.Position);
        if (touch.Length() > LeastDistance)
            Turn(lastTouchPos.DegreesTo(touch));
        lastTouchPos = touch;
    }

    public override void EndDrag(PointerData pointer) => Interacting = false;

    protected override void OnDisable() => Interacting = false;

    Vector2 ArmTo(Vector2 screenPoint) => Transform.FromScreen(screenPoint);

    void Turn(float degrees)
    {
        wheel.Transform.LocalAngle += degrees;
        var eyes = Controller.EnvironmentCamera.Transform;
        eyes.LocalX = Math.Clamp(eyes.LocalX - degrees * LeanPerDegree, -MostLean, MostLean);
    }
}
