using Engine;
using QUIB.Framework;

namespace QUIB.Activities.HideAndSeek;

/// <summary>Sweeps over the whole landscape once everybody is hidden, and on to its far end when all are found.</summary>
public sealed class ScrollingIntroOutro : Component
{
    const float SecondsToLook = 1.25f;
    const float SweepSpeed = 4;

    ScrollView scroll = null!;
    TweeningScroller scroller = null!;
    bool isComplete;

    /// <summary>The child may scroll now.</summary>
    public event Action? IntroFinished;

    /// <summary>The child can't scroll: from the row of friends to the end of the sweep, and when all are found.</summary>
    public bool IsAutoScrolling { get; private set; }

    protected override void OnCreate()
    {
        (scroll, scroller) = (Get<ScrollView>()!, Get<TweeningScroller>()!);
        HideAndSeekGameController.gameLevelSetupCompleted += OnGameLevelSetupCompleted;
        HideAndSeekGameController.levelComplete += LevelCompleteScrollAnimation;
        CountdownController.countdownCompleted += CompleteScrollAnimation;
    }

    void OnGameLevelSetupCompleted(HideAndSeekLevel level)
    {
        Hold();
        scroll.HorizontalPosition = 0.5f;
    }

    void CompleteScrollAnimation()
    {
        scroll.HorizontalPosition = 1;
        Tween.Delay(Object, SecondsToLook, () => scroller.Scroll(0, SweepSpeed, FinishIntro));
    }

    void FinishIntro()
    {
        // Somebody quick may have found all of them meanwhile.
        if (isComplete)
            return;
        scroll.IsHorizontal = true;
        IsAutoScrolling = false;
        IntroFinished.Raise();
    }

    void LevelCompleteScrollAnimation()
    {
        isComplete = true;
        Hold();
        scroller.Scroll(scroll.HorizontalPosition > 0.5f ? 0 : 1, SweepSpeed);
    }

    void Hold()
    {
        scroll.IsHorizontal = false;
        scroll.Velocity = default;
        IsAutoScrolling = true;
    }
}
