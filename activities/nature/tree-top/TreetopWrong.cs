using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TreeTop;

/// <summary>An animal that lives in the tree. A touch startles it, and then it plays; left alone it falls asleep.</summary>
public sealed class TreetopWrong : Component
{
    const int TimesToPlay = 3;

    static readonly MinMax SecondsToSleep = new(8, 20);

    Routine? nap;

    public required SkeletonGraphic skeletonGraphic;
    public string idleAnim = "idle";
    public string interactAnim = "interact";
    public string SleepAnim = "sleep";

    protected override void OnStart()
    {
        // Some are asleep already when the child comes.
        if (Game.Chance.Next(2) == 0)
            skeletonGraphic.AnimationName = SleepAnim;
        else
            nap = Run(FallAsleep());
    }

    public void PlayInteract()
    {
        nap?.Stop();
        var state = skeletonGraphic.AnimationState!;
        state.SetAnimation(0, interactAnim, false);
        for (var i = 1; i < TimesToPlay; i++)
            state.AddAnimation(0, interactAnim, false);
        state.AddAnimation(0, idleAnim, true);
        nap = Run(FallAsleep());
    }

    IEnumerator<Wait> FallAsleep()
    {
        yield return Wait.Seconds(SecondsToSleep.Draw());
        skeletonGraphic.AnimationName = SleepAnim;
    }
}
