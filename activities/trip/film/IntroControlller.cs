using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Film;

/// <summary>Lets people walk to their places, all at once.</summary>
public sealed class IntroControlller : Component
{
    /// <param name="AtEndAnimationName">What they do once they are there.</param>
    public sealed record IntroObject(Walker Who, Vector2 End, float TimeToGetToEnd, string AtEndAnimationName)
    {
        /// <summary>Where they come from: from where they are, if none is set.</summary>
        public Vector2? Start { get; init; }

        public string GoToAnimationName { get; init; } = "walk";

        public Ease TweenCurve { get; init; }
    }

    public required IntroObject[] introObjects;

    /// <summary>Is there from the beginning, and may go at the end.</summary>
    public SceneObject? currentScene;

    public bool hideCurrentSceneOnComplete;

    /// <summary>Comes at the end.</summary>
    public SceneObject? objectToEnableOnComplete;

    /// <summary>Seconds before they set off, and after the last one has arrived.</summary>
    public float introDelayBeforeStart;

    public float delayAfterAnimation;

    /// <summary>Somebody says welcome when it begins.</summary>
    public bool useIntroVo;

    public static Signal OnWelcome = new();

    /// <summary>Ends when everybody has come to their place.</summary>
    public Routine StartIntro() => Run(Play());

    IEnumerator<Wait> Play()
    {
        currentScene?.SetActive(true);
        foreach (var it in introObjects)
            it.Who.Transform.Anchored = it.Start ?? it.Who.Transform.Anchored;
        if (useIntroVo)
            OnWelcome.Raise();
        yield return Wait.Seconds(introDelayBeforeStart);
        foreach (var it in introObjects)
        {
            it.Who.WalkAnimation = it.GoToAnimationName;
            it.Who.To(it.End, it.TimeToGetToEnd).Ease(it.TweenCurve)
                .OnComplete(() => it.Who.Get<SkeletonGraphic>()!.AnimationName = it.AtEndAnimationName);
        }
        yield return Wait.Seconds(introObjects.Max(it => it.TimeToGetToEnd) + delayAfterAnimation);
        if (hideCurrentSceneOnComplete)
            currentScene?.SetActive(false);
        objectToEnableOnComplete?.SetActive(true);
    }
}
