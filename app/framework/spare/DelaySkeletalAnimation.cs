using Engine;

namespace QUIB.Framework;

/// <summary>Holds a figure still for a moment each time it appears.</summary>
public sealed class DelaySkeletalAnimation : Component
{
    public float freezeDuration = 1;

    Routine? freeze;

    protected override void OnEnable() => freeze = Run(Freeze());

    /// <summary>The next time it appears it holds still for the whole moment again.</summary>
    protected override void OnDisable() => freeze?.Stop();

    IEnumerator<Wait> Freeze()
    {
        if (Get<SkeletonGraphic>() is not { } figure)
            yield break;
        figure.TimeScale = 0;
        yield return Wait.Seconds(freezeDuration);
        figure.TimeScale = 1;
    }
}
