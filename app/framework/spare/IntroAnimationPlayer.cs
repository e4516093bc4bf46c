using Engine;

namespace QUIB.Framework;

/// <summary>Says when an animator has played its state "Intro", and takes it away.</summary>
public sealed class IntroAnimationPlayer : Component
{
    bool mPlayed;

    public required Animator animationTarget;

    public event Action? OnIntroPlayed;

    protected override void OnFrame()
    {
        if (mPlayed || OnIntroPlayed == null || animationTarget.Is("Intro"))
            return;
        mPlayed = true;
        animationTarget.Stop();
        animationTarget.Object.SetActive(false);
        OnIntroPlayed.Raise();
    }
}
