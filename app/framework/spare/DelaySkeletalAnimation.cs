using Engine;

namespace QUIB.Framework;

/// <summary>Holds a figure still for a moment each time it appears.</summary>
public sealed class DelaySkeletalAnimation : Component
{
    public float freezeDuration = 1;

    protected override void OnEnable() => Run(Freeze());

    IEnumerator<Wait> Freeze()
    {
        if (Get<SkeletonGraphic>() is not { } figure)
            yield break;
        figure.TimeScale = 0;
        yield return Wait.Seconds(freezeDuration);
        figure.TimeScale = 1;
    }
}
