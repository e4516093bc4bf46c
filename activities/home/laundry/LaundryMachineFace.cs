using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Laundry;

/// <summary>The machine's eyes: they follow the child's finger, blink, also when it is tickled, and roll while the drum spins.</summary>
public sealed class LaundryMachineFace : Component
{
    const float Reach = 21;
    const float BlinkSeconds = 0.15f;

    /// <summary>Finger this many pixels away: the eyes look as far to the side as they can.</summary>
    const float FarAway = 400;

    Vector2 look;
    float time;
    float nextBlink = 2;

    public required LaundryWashingMachine Machine;
    public required SceneObject[] Pupils;
    public required SceneObject[] Lids;

    protected override void OnCreate() => LaundryWashingMachine.Tickled += Blink;

    void Blink() => nextBlink = time;

    protected override void OnAnimate(float seconds)
    {
        time += seconds;
        look = Vector2.Lerp(look, WhereToLook(), Math.Min(1, seconds * 14));
        foreach (var pupil in Pupils)
            pupil.Transform.Anchored = look * Reach;

        if (time > nextBlink + BlinkSeconds)
            nextBlink = time + MinMax.Between(2, 4);
        foreach (var lid in Lids)
            lid.SetActive(time > nextBlink);
    }

    Vector2 WhereToLook()
    {
        if (Machine.State == LaundryWashingState.Running)
            return new(MathF.Cos(time * 9), MathF.Sin(time * 9));
        if (Input.Touches is not [.., var finger])
            return Vector2.Zero;
        var way = (finger.Position - Camera.Showing(Object).ToScreen(Transform.Position)) / FarAway;
        return way.Length() > 1 ? Vector2.Normalize(way) : way;
    }
}
