/*
 * Scales objects in answer to taps and drags. AnimateTap, AnimatePick and AnimateDrop choose the
 * movement by the type in the data they are given. Each movement begins in ScaleAnew, which
 * cancels the object's running tweens, so the latest call wins. Only the wobble needs more than
 * the object: an ActivityInteraction on it runs the routine.
 */
using System.Numerics;
using Engine;

namespace QUIB.Framework;

public enum InteractionType { Tap, Drag, MultiTap, Rotate }

/// <summary>
/// None is the zero value, so a default TapAnimationData moves nothing.
/// </summary>
public enum TapAnimationType { None, ScaleUp, ScaleDownAndBack, Wobble }

public enum PickAnimationType { None, ScaleUp }

public enum DropAnimationType { None, ScaleDownAndBack, ScaleToZero }

/// <summary>How an object answers a tap; lengths in seconds.</summary>
public readonly record struct TapAnimationData(
    TapAnimationType TapType, float InDuration, float OutDuration, float ShrinkScale, float ExpandScale)
{
    public const float DEFAULT_DURATION = 0.15f;
    public const float DEFAULT_SHRINK = 0.9f;
    public const float DEFAULT_EXPAND = 1.1f;

    public static readonly TapAnimationData Default =
        new(TapAnimationType.ScaleDownAndBack, DEFAULT_DURATION, DEFAULT_DURATION, DEFAULT_SHRINK, DEFAULT_EXPAND);
}

/// <summary>How an object answers being picked up and dropped; lengths in seconds.</summary>
public readonly record struct DragAnimationData(
    PickAnimationType PickType, float PickInDuration, float PickOutDuration,
    DropAnimationType DropType, float DropInDuration, float DropOutDuration)
{
    public const float DEFAULT_DURATION = 0.15f;

    public static readonly DragAnimationData Default = new(PickAnimationType.ScaleUp, DEFAULT_DURATION, DEFAULT_DURATION,
        DropAnimationType.ScaleDownAndBack, DEFAULT_DURATION, DEFAULT_DURATION);
}

/// <summary>The movements of interactions. Those for taps end at scale 1, those for drags at the object's own.</summary>
public static class InteractionAnimations
{
    const int WobbleRounds = 5;
    const float PickedScale = 1.1f;
    const float DroppedScale = 0.9f;

    public static void AnimateTap(SceneObject? rt, TapAnimationData data)
    {
        switch (data.TapType)
        {
            case TapAnimationType.ScaleUp: TapScaleUp(rt, data); break;
            case TapAnimationType.ScaleDownAndBack: TapScaleDownAndBack(rt, data); break;
            case TapAnimationType.Wobble: TapWobble(rt, data); break;
        }
    }

    /// <summary>
    /// Leaves the object at ExpandScale, by default 1.1; OutDuration plays no part.
    /// </summary>
    public static void TapScaleUp(SceneObject? rt, TapAnimationData data)
    {
        if (rt.Exists())
            ScaleAnew(rt, new(data.ExpandScale), data.InDuration);
    }

    public static void TapScaleDownAndBack(SceneObject? rt, TapAnimationData data)
    {
        if (rt.Exists())
            ScaleThereAndOn(rt, new(data.ShrinkScale), data.InDuration, Vector3.One, data.OutDuration);
    }

    public static void TapWobble(SceneObject? rt, TapAnimationData data)
    {
        if (!rt.Exists() || rt.Get<ActivityInteraction>() is not { } interaction)
            return;
        // Ends a wobble that still runs, as two at once would keep cancelling each other's tweens.
        interaction.StopRoutines();
        interaction.Run(Wobble(rt, data, WobbleRounds));
    }

    /// <summary>
    /// With the default data a round goes to 0.9 wide and 1.1 high, then to 1.1 and 0.9, in 0.3
    /// seconds; five rounds take 1.5, and 0.15 more lead back to 1.
    /// </summary>
    public static IEnumerator<Wait> Wobble(SceneObject rt, TapAnimationData data, int count)
    {
        for (; count > 0; count--)
        {
            ScaleThereAndOn(rt, new(data.ShrinkScale, data.ExpandScale, 1), data.InDuration,
                new(data.ExpandScale, data.ShrinkScale, 1), data.OutDuration);
            // The tweens run on their own; without this wait the next round would cancel them at
            // once.
            yield return Wait.Seconds(data.InDuration + data.OutDuration);
        }
        ScaleAnew(rt, Vector3.One, data.OutDuration);
    }

    /// <summary>
    /// The base is the scale at rest, which DragInteraction reads once in Register, so picks in
    /// mid-movement do not add up: 2 goes to 2.2 and back to 2.
    /// </summary>
    public static void AnimatePick(SceneObject rt, DragAnimationData data, Vector3 baseScale)
    {
        if (data.PickType == PickAnimationType.ScaleUp)
            ScaleThereAndOn(rt, baseScale * PickedScale, data.PickInDuration, baseScale, data.PickOutDuration);
    }

    /// <summary>
    /// After ScaleToZero the object stays at 0, and neither baseScale nor DropOutDuration is used.
    /// </summary>
    public static void AnimateDrop(SceneObject rt, DragAnimationData data, Vector3 baseScale)
    {
        if (data.DropType == DropAnimationType.ScaleDownAndBack)
            ScaleThereAndOn(rt, baseScale * DroppedScale, data.DropInDuration, baseScale, data.DropOutDuration);
        else if (data.DropType == DropAnimationType.ScaleToZero)
            ScaleAnew(rt, Vector3.Zero, data.DropInDuration);
    }

    /// <summary>
    /// The second tween starts only when the first completes, so the two never pull at the scale
    /// together.
    /// </summary>
    static void ScaleThereAndOn(SceneObject rt, Vector3 there, float seconds, Vector3 then, float thenSeconds) =>
        ScaleAnew(rt, there, seconds).OnComplete(() => Tween.Scale(rt, then, thenSeconds).Ease(Ease.OutBack));

    /// <summary>
    /// OutBack runs a little past the goal before it settles there.
    /// </summary>
    static Tween ScaleAnew(SceneObject rt, Vector3 to, float seconds)
    {
        Tween.CancelAll(rt);
        return Tween.Scale(rt, to, seconds).Ease(Ease.OutBack);
    }
}
