using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>
/// A tool on the wash's long arm: it follows the finger as far as the arm reaches, and after a tap it works by itself until the
/// next touch.
/// </summary>
public abstract class HobbardGarageWashTool : HobbardGarageWashStation, IBeginDrag, IEndDrag, IPointerClick
{
    /// <summary>The share of the way to its goal that it makes in a second is nearly all.</summary>
    const float Haste = 9;

    PointerData? finger;
    Vector2 home;
    Vector2 goal;
    double? worksSince;

    /// <summary>Where a finger may draw it.</summary>
    public required SceneObject Side;

    public override Way Move => new Way.Drag(Object, Side);

    /// <summary>How far it goes to each side of its home.</summary>
    protected abstract Vector2 MovementLimitFromCenter { get; }

    /// <summary>Where it is when it has worked by itself for so many seconds, in shares of its limit.</summary>
    protected abstract Vector2 Work(float seconds);

    /// <summary>When in its work it comes by a place, in shares of its limit.</summary>
    protected virtual float SecondsTo(Vector2 place) => 0;

    protected override void OnStart() => home = goal = Transform.Anchored;

    protected override void Seize() => worksSince = null;

    void IBeginDrag.OnBeginDrag(PointerData pointer) => finger = pointer;

    void IEndDrag.OnEndDrag(PointerData pointer) => finger = null;

    protected override void OnDisable() => finger = null;

    void IPointerClick.OnPointerClick(PointerData pointer)
    {
        if (!pointer.IsDragging)
            worksSince = Game.Time - SecondsTo((Transform.Anchored - home) / MovementLimitFromCenter);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (finger != null)
            goal = home + Reach(Transform.Parent!.FromScreen(finger.Position) - home);
        else if (worksSince is { } since)
            goal = home + Work((float)(Game.Time - since)) * MovementLimitFromCenter;
        Transform.Anchored = Vector2.Lerp(Transform.Anchored, goal, 1 - MathF.Exp(-Haste * Game.StepSeconds));
    }

    /// <summary>The farther the finger pulls, the less the arm gives way.</summary>
    Vector2 Reach(Vector2 way) => new(
        MovementLimitFromCenter.X * MathF.Tanh(way.X / MathF.Max(1, MovementLimitFromCenter.X)),
        MovementLimitFromCenter.Y * MathF.Tanh(way.Y / MathF.Max(1, MovementLimitFromCenter.Y)));
}

/// <summary>The great brush: where it touches the car, the mud goes.</summary>
public sealed class HobbardGarageRoller : HobbardGarageWashTool
{
    const float MudPerSecond = 0.5f;
    const float TurnsPerSecond = 2.5f;

    public required SceneObject Brush;
    public required Particles Drops;

    protected override float CheckDistance => 400;
    protected override Vector2 MovementLimitFromCenter => new(130, 90);

    protected override Vector2 Work(float seconds) => new(MathF.Sin(MathF.Tau * seconds), MathF.Cos(MathF.Tau * seconds));

    protected override void OnFrame()
    {
        base.OnFrame();
        Brush.Transform.Squeeze = new(1 + 0.07f * MathF.Sin((float)Game.Time * MathF.Tau * TurnsPerSecond), 1);
        if (IsNear)
        {
            Sounds.PlayScrubbingSound();
            washCar.ClearMud(MudPerSecond * Game.StepSeconds);
        }
        else
        {
            Sounds.StopScrubbingSound();
        }
        if (IsNear != Drops.IsEmitting)
            Splash(IsNear);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Sounds.StopScrubbingSound();
    }

    void Splash(bool on)
    {
        if (on)
            Drops.Play();
        else
            Drops.Stop();
    }
}

/// <summary>The cloth that wipes the foam off, from the front of the car to its rear.</summary>
public sealed class HobbardGarageClothBase : HobbardGarageWashTool
{
    /// <summary>In a step, so that it counts as moving.</summary>
    const float LeastStroke = 0.5f;

    float last;

    protected override float CheckDistance => 575;
    protected override Vector2 MovementLimitFromCenter => new(220, 0);

    protected override Vector2 Work(float seconds) => new(MathF.Sin(MathF.PI * seconds), 0);

    protected override float SecondsTo(Vector2 place) => MathF.Asin(Math.Clamp(place.X, -1, 1)) / MathF.PI;

    protected override void OnFrame()
    {
        base.OnFrame();
        if (IsNear)
            washCar.HideBubbles(Transform.X);
        if (IsNear && MathF.Abs(Transform.AnchoredX - last) > LeastStroke)
            Sounds.PlayWiping();
        else
            Sounds.StopWiping();
        last = Transform.AnchoredX;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Sounds.StopWiping();
    }
}
