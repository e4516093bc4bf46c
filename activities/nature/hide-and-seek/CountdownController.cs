using Engine;

namespace QUIB.Activities.HideAndSeek;

/// <summary>The child closes its eyes, and somebody counts from three down to one. Then everybody is gone.</summary>
public sealed class CountdownController : Component
{
    const float SecondsToShowFriends = 3.5f;
    const float LidSeconds = 0.45f;
    const float SecondsToCount = 1.3f;
    const float BeatSeconds = 0.9f;

    /// <summary>Takes all touches while it counts.</summary>
    public required CanvasGroup group;

    public required SceneObject upperLid;
    public required SceneObject lowerLid;
    public required Text text;

    /// <summary>The first number.</summary>
    public int countDown = 3;

    /// <summary>The number that is shown.</summary>
    public int count;

    public static Signal started = new();

    /// <summary>Carries the number that has just come.</summary>
    public static Signal<int> countUpdated = new();

    /// <summary>The eyes are open again.</summary>
    public static Signal completed = new();

    /// <summary>Zero: who hides is in their place.</summary>
    public static Signal countdownCompleted = new();

    protected override void OnCreate()
    {
        count = countDown;
        text.Object.SetActive(false);
        group.BlocksTouch = false;
        HideAndSeekGameController.gameLevelSetupCompleted += OnGameLevelSetupCompleted;
    }

    void OnGameLevelSetupCompleted(HideAndSeekLevel level) => Delay(SecondsToShowFriends, StartSequence);

    void StartSequence() => Run(Count());

    IEnumerator<Wait> Count()
    {
        Log.Note("CountdownController.StartSequence");
        group.BlocksTouch = true;
        started.Raise();
        var (upper, lower) = (upperLid.Transform.AnchoredY, lowerLid.Transform.AnchoredY);
        MoveLids(0, 0);
        yield return Wait.Seconds(SecondsToCount);

        text.Object.SetActive(true);
        for (; count > 0; count--)
        {
            text.Content = count.ToString();
            text.Transform.UniformScale = 0.3f;
            Tween.Scale(text.Object, 1, 0.3f).Ease(Ease.OutBack);
            countUpdated.Raise(count);
            yield return Wait.Seconds(BeatSeconds);
        }
        text.Object.SetActive(false);
        countdownCompleted.Raise();

        MoveLids(upper, lower);
        yield return Wait.Seconds(LidSeconds);
        Log.Note("CountdownController.SequenceComplete");
        group.BlocksTouch = false;
        completed.Raise();
    }

    /// <summary>How far each of them is from where they meet.</summary>
    void MoveLids(float upper, float lower)
    {
        Tween.AnchoredY(upperLid, upper, LidSeconds).Ease(Ease.InOutSine);
        Tween.AnchoredY(lowerLid, lower, LidSeconds).Ease(Ease.InOutSine);
    }
}
