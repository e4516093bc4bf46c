using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>The family's car in the car wash, with the mud of the road and the foam on it.</summary>
public sealed class HobbardGarageWashCar : Component
{
    const float SecondsBetweenPuffs = 0.09f;
    const float PopSeconds = 0.3f;
    const float SlideSeconds = 0.5f;
    const float SlideWay = 120;

    double nextPuff;

    public required Vehicle Vehicle;
    public required HobbardGarageCarMud mud;

    /// <summary>Puffs of foam, in the order in which they come. Each sits in a place of its own.</summary>
    public required IReadOnlyList<SceneObject> Foam;

    public bool hasBubbles => Foam.Any(puff => puff.ActiveSelf);

    public bool IsClean => mud.IsClean && !hasBubbles;

    public void StartDriving()
    {
        Vehicle.Figure.AnimationName = "Driving_TopUp";
        Vehicle.Riders[^1].AnimationName = "Driving";
    }

    public void StopDriving() => Vehicle.Figure.AnimationName = "Idle_TopUp";

    public void Cheers()
    {
        foreach (var friend in Vehicle.Riders)
            friend.AnimationName = "cheer-seated";
    }

    /// <summary>As long as somebody sprays, there is more and more.</summary>
    public void ShowBubbles()
    {
        if (Game.Time < nextPuff || Foam.FirstOrDefault(puff => !puff.ActiveSelf) is not { } next)
            return;
        nextPuff = Game.Time + SecondsBetweenPuffs;
        Tween.CancelAll(next);
        next.SetActive(true);
        next.At(0, 0).Scaled(0);
        next.Get<Graphic>()!.Alpha = 1;
        Tween.Scale(next, 1, PopSeconds).Ease(Ease.OutBack);
    }

    /// <summary>Wipes off what lies before a place in the world; it slides down the car.</summary>
    public void HideBubbles(float from)
    {
        foreach (var puff in Foam)
        {
            if (!puff.ActiveSelf || puff.Parent!.Transform.X < from || Tween.IsTweening(puff))
                continue;
            Tween.LocalY(puff, -SlideWay, SlideSeconds).Ease(Ease.InSine);
            Tween.Alpha(puff.Get<Graphic>()!, 0, SlideSeconds).OnComplete(() => puff.SetActive(false));
        }
    }

    public void ClearMud(float value) => mud.ClearMud(value);
}
