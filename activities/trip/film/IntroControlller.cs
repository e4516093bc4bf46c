using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Film;

/// <summary>Lets people walk to their places, all at once.</summary>
public sealed class IntroControlller : Component
{
    /// <param name="AtEndAnimationName">What they do once they are there.</param>
    public sealed record IntroObject(Walker Who, Vector2 End, float TimeToGetToEnd, string AtEndAnimationName);

    public required IntroObject[] introObjects;

    /// <summary>Seconds before they set off, and after the last one has arrived.</summary>
    public float introDelayBeforeStart;

    public float delayAfterAnimation;

    /// <summary>Ends when everybody has come to their place.</summary>
    public Routine StartIntro() => Run(Play());

    IEnumerator<Wait> Play()
    {
        yield return Wait.Seconds(introDelayBeforeStart);
        foreach (var it in introObjects)
            it.Who.To(it.End, it.TimeToGetToEnd)
                .OnComplete(() => it.Who.Get<SkeletonGraphic>()!.AnimationName = it.AtEndAnimationName);
        yield return Wait.Seconds(introObjects.Max(it => it.TimeToGetToEnd) + delayAfterAnimation);
    }
}
