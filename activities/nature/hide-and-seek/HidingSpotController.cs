using System.Numerics;
using Engine;

namespace QUIB.Activities.HideAndSeek;

/// <summary>A place behind something, for a friend or for a surprise.</summary>
public sealed class HidingSpotController : Component
{
    const float LeapSeconds = 0.3f;

    /// <summary>In world units.</summary>
    const float LeapHeight = 1;

    /// <summary>Where whoever was hidden here comes to rest.</summary>
    public required SceneObject revealTarget;

    /// <summary>Who stands further off looks smaller.</summary>
    public float Size = 1;

    public void OffsetRevealTarget(Vector2 way) => revealTarget.Transform.Anchored += way;

    /// <summary>Where it hangs already counts for the nearest place; in others all is smaller.</summary>
    public void PlaceObject(SceneObject it)
    {
        it.SetParent(Object, keepWorld: false);
        it.Transform.Anchored *= Size;
        it.Transform.LocalScale *= Size;
        if (it.Get<HidingSpotObjectController>() is { } surprise)
            surprise.Reveal += RandomObjectRevealed;
    }

    void RandomObjectRevealed(HidingSpotObjectController surprise)
    {
        Object.FindAbove<HideAndSeekLevelController>()!.BringForward(surprise.Object, revealTarget);
        var (from, to) = (surprise.Transform.Position, revealTarget.Transform.Position);
        var over = (from + to) / 2 + new Vector3(0, LeapHeight, 0);
        Tween.CancelAll(surprise.Object);
        Tween.Move(surprise.Object, over, LeapSeconds / 2).Ease(Ease.OutQuad);
        Tween.Move(surprise.Object, to, LeapSeconds / 2).Ease(Ease.InQuad).After(LeapSeconds / 2);
    }
}
