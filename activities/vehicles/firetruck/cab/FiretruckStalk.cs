using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Firetruck;

/// <summary>A little lever behind the steering wheel, which a finger can tap or push up and down.</summary>
public abstract class FiretruckStalk : FiretruckInteractible
{
    protected const float RotateSeconds = 0.5f;

    Vector2 firstTouchPos;
    float lastAngle;

    /// <summary>Turns by itself after a tap.</summary>
    protected bool IsAnimating;

    protected bool IsDragging;

    /// <summary>Turns about its end at the wheel.</summary>
    public required SceneObject lever;

    protected override bool HasDrag => true;

    public override void OnClick()
    {
        if (IsAnimating || IsDragging)
            return;
        Switch();
        TellHint();
    }

    public override void BeginDrag(PointerData pointer)
    {
        if (IsDragging || IsAnimating)
            return;
        (firstTouchPos, lastAngle, IsDragging) = (pointer.PressPosition, 0, true);
        TellHint();
    }

    public override void Drag(PointerData pointer)
    {
        if (!IsDragging)
            return;
        var origin = Camera.Showing(Object).ToScreen(lever.Transform.Position);
        var angle = (firstTouchPos - origin).DegreesTo(pointer.Position - origin);
        if (angle != lastAngle)
            MoveLever(angle - lastAngle);
        lastAngle = angle;
    }

    public override void EndDrag(PointerData pointer) => IsDragging = false;

    protected override void OnDisable() => IsDragging = false;

    /// <summary>A tap.</summary>
    protected abstract void Switch();

    /// <summary>A finger pushes it by so many degrees.</summary>
    protected abstract void MoveLever(float angle);

    protected void TurnLeverTo(float angle)
    {
        IsAnimating = true;
        RotateTo(lever, angle, RotateSeconds).OnComplete(() => IsAnimating = false);
    }

    /// <summary>Turns it, but not beyond its ends.</summary>
    protected float Push(float angle, float least, float most) =>
        lever.Transform.Angle = Math.Clamp(lever.Transform.Angle + angle, least, most);
}
