using Engine;

namespace QUIB.Activities.GuineaPigs;

/// <summary>
/// Whoever lies behind the door. It makes room, out of sight, for the next one: the same figure comes back in another coat.
/// </summary>
public sealed class GuineaPigInHouse : GuineaPigAnimated
{
    const float WayOut = 120;
    const float WalkSeconds = 1;

    float bed;
    bool isHome;
    Routine? move;

    protected override void OnCreate()
    {
        base.OnCreate();
        // Nobody is in bed yet.
        bed = Transform.LocalPosition.X;
        Transform.LocalX = bed + WayOut;
    }

    public void HideAndChangeColor(ColorType newColorType)
    {
        move?.Stop();
        move = Run(MakeRoom(newColorType));
    }

    IEnumerator<Wait> MakeRoom(ColorType next)
    {
        if (isHome)
            yield return Walk(bed + WayOut);
        isHome = true;
        SetColorType(next);
        yield return Walk(bed);
        PlayAnimationOnce("lie-down", then: "sleep");
    }

    Wait Walk(float to)
    {
        var place = Object.Parent!.Transform.ToWorld(Transform.LocalPosition with { X = to });
        var walk = WalkTo(place, WalkSeconds);
        return Wait.Until(() => walk.IsDone);
    }
}
