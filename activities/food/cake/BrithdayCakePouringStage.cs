using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Cake;

/// <summary>A touch on the bowl, and the batter runs into the tin.</summary>
public sealed class BrithdayCakePouringStage : Component
{
    const float SecondsToRun = 0.5f;
    const float FillSeconds = 0.5f;
    const float SecondsToEnd = 2;

    bool isPerformingPour;
    Vector2 targetRect;

    public required Tutorial tutorial;

    /// <summary>The batter in the tin, as large as when it is full.</summary>
    public required Image cakePanFill;

    public required SceneObject pouringBowl;

    /// <summary>Points at the bowl from the start, until the tutorial's hand comes.</summary>
    public required SceneObject hintObject;

    /// <summary>Drives the bowl's figure.</summary>
    public required SkeletalAnimationAction bowlAction;

    public static Signal StageComplete = new();
    public static Signal PouringStageBegins = new();

    /// <summary>The bowl rises; nothing runs out of it yet.</summary>
    public static Signal BowlTaken = new();

    public static Signal BatterPouringBegins = new();
    public static Signal BatterPouringEnds = new();

    protected override void OnStart()
    {
        targetRect = cakePanFill.Transform.SizeDelta;
        cakePanFill.Transform.SizeDelta = targetRect with { Y = 0 };
        pouringBowl.GetOrAdd<EventTrigger>().On(PointerKind.Click, Pour).On(PointerKind.BeginDrag, Pour);
        tutorial.Guide(new GameStep
        {
            NextMove = () => isPerformingPour ? null : new Way.Tap(pouringBowl), Say = () => CakeHelp.Say("pour"),
        });
        PouringStageBegins.Raise();
    }

    protected override void OnFrame() => hintObject.SetActive(!isPerformingPour && !tutorial.IsOnboardingRunning());

    public void PerformPour()
    {
        if (isPerformingPour)
            return;
        isPerformingPour = true;
        BowlTaken.Raise();
        bowlAction.PlayAnimationSequence(["CakeBowl_Pouring", "CakeBowl_Idle_Full"], loopEnd: true);
        Tween.Size(cakePanFill.Object, targetRect, FillSeconds).Ease(Ease.OutQuad).After(SecondsToRun)
            .OnStart(() => BatterPouringBegins.Raise()).OnComplete(() => Run(Complete()));
    }

    void Pour(PointerData pointer) => PerformPour();

    IEnumerator<Wait> Complete()
    {
        BatterPouringEnds.Raise();
        yield return Wait.Seconds(SecondsToEnd);
        StageComplete.Raise();
    }
}
