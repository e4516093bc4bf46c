using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>
/// What is seen while a sticker lands: a friend who laughs or a ball that hops. Then it drops onto the page as the picture that
/// stays there.
/// </summary>
public sealed class StampAnimation : Component
{
    const float MostSeconds = 2;

    /// <summary>The picture that stays.</summary>
    public required SceneObject animationTarget;

    /// <summary>Moves before that, if anything does: a figure, or an object with an animator.</summary>
    public SceneObject? moving;

    /// <summary>How much larger it is when it begins to drop.</summary>
    public float overScale = 1.3f;

    public float transitionTime = 0.3f;

    /// <summary>It has landed.</summary>
    public bool complete { get; private set; }

    protected override void OnStart() => Run(Land());

    IEnumerator<Wait> Land()
    {
        if (moving != null)
        {
            animationTarget.SetActive(false);
            var latest = Game.Time + MostSeconds;
            yield return Wait.Until(() => HasMoved || Game.Time >= latest);
            moving.SetActive(false);
            animationTarget.SetActive(true);
        }
        animationTarget.Scaled(overScale);
        Tween.Scale(animationTarget, 1, transitionTime).Ease(Ease.OutBack).OnComplete(() => complete = true);
    }

    bool HasMoved => moving!.Get<SkeletonGraphic>()?.AnimationState?.GetCurrent(0) is { } clip
        ? clip.IsComplete
        : moving!.Find<Animator>() is not { IsPlaying: true };
}
