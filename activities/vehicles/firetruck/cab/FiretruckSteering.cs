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

    CircleDrag drag = null!;

    public required SceneObject wheel;

    public bool Interacting => drag.IsHeld;

    public static Signal Seized = new();

    protected override bool HasDrag => true;

    protected override void OnCreate()
    {
        drag = Object.Add<CircleDrag>(it => it.LeastDistance = LeastDistance);
        drag.Began += Seize;
        drag.Turned += Turn;
    }

    /// <summary>A tap only rocks it.</summary>
    public override void OnClick()
    {
        Wobble.Shake(wheel);
        Seize();
    }

    void Seize()
    {
        Seized.Raise();
        TellHint();
    }

    void Turn(float degrees)
    {
        wheel.Transform.LocalAngle += degrees;
        var eyes = Controller.EnvironmentCamera.Transform;
        eyes.LocalX = Math.Clamp(eyes.LocalX - degrees * LeanPerDegree, -MostLean, MostLean);
    }
}
