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

    /// <summary>Is there from the beginning, and may go at the end.</summary>
    public SceneObject? currentScene;

    public bool hideCurrentSceneOnComplete;

    /// <summary>Comes at the end.</summary>
    public SceneObject? objectToEnableOnComplete;

    /// <summary>Seconds before they set off, and after the last one has arrived.</summary>
    public float introDelayBeforeStart;

    public float delayAfterAnimation;

    /// <summary>Ends when everybody has come to their place.</summary>
    public Routine StartIntro() => Run(Play());

    IEnumerator<Wait> Play()
    {
        currentScene?.SetActive(true);
        yield return Wait.Seconds(introDelayBeforeStart);
        foreach (var it in introObjects)
            it.Who.To(it.End, it.TimeToGetToEnd)
                .OnComplete(() => it.Who.Get<SkeletonGraphic>()!.AnimationName = it.AtEndAnimationName);
        yield return Wait.Seconds(introObjects.Max(it => it.TimeToGetToEnd) + delayAfterAnimation);
        if (hideCurrentSceneOnComplete)
            currentScene?.SetActive(false);
        objectToEnableOnComplete?.SetActive(true);
    }
}
