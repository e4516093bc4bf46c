/*
 * Walks two figures in before goods are collected and out again afterwards. Play brings both to
 * local X 0, announces each start and arrival by a signal, and unlocks touch at its end. The way
 * out begins when ShoppingGameController raises ShoppingPhaseDone, after the last line of the list
 * is filled. Initialize must run before Play, because it makes the canvas group that Play unlocks
 * and subscribes the way out.
 */
using Engine;

namespace QUIB.Activities.Shopping;

/// <summary>Zorla and her mother come into the shop, the child fills their cart, and they leave with it.</summary>
public sealed class ShoppingCollectPhase : ShoppingPhase
{
    CanvasGroup canvasGroup = null!;

    public required SceneObject? childCharacterTransform;
    public required SceneObject? parentCharacterTransform;

    /// <summary>Where both walk out to.</summary>
    public required SceneObject? characterEndTransform;

    // In seconds.
    public float walkingIntroTime = 2;
    public float walkingOutroTime = 2;

    public override ShoppingPhaseType Type => ShoppingPhaseType.Shopping;

    public static Signal ChildStartsWalking = new();
    public static Signal ParentStartsWalking = new();
    public static Signal ChildCharacterDoneWalking = new();
    public static Signal ParentCharacterDoneWalking = new();

    /// <summary>The register may open.</summary>
    public static Signal CharactersLeft = new();

    /// <summary>Time for the shopping list.</summary>
    public static Signal ShowBanner = new();

    public override void Initialize()
    {
        ShoppingGameController.ShoppingPhaseDone += PlayEndAnimation;
        // Nothing can be taken before somebody is there to take it home.
        canvasGroup = Object.GetOrAdd<CanvasGroup>();
        canvasGroup.BlocksTouch = false;
    }

    public void PlayEndAnimation() => Run(PlayOutroAnimation());

    protected override IEnumerator<Wait> Play()
    {
        yield return Wait.Seconds(1);
        ChildStartsWalking.Raise();
        ParentStartsWalking.Raise();
        // With either figure missing, the walks and ShowBanner are skipped, but touch is still
        // unlocked after the first second.
        if (childCharacterTransform is { } child && parentCharacterTransform is { } parent)
        {
            Tween.LocalX(child, 0, walkingIntroTime).OnComplete(() => ChildCharacterDoneWalking.Raise());
            Tween.LocalX(parent, 0, walkingIntroTime).OnComplete(() => ParentCharacterDoneWalking.Raise());
            yield return Wait.Seconds(1);
            ShowBanner.Raise();
            // With 2 seconds of walking, the figures set off at second 1, the banner comes at 2,
            // they arrive at 3 and touch is unlocked at 4.
            yield return Wait.Seconds(walkingIntroTime);
        }
        EndIntroAnimation();
        canvasGroup.BlocksTouch = true;
    }

    IEnumerator<Wait> PlayOutroAnimation()
    {
        const float SecondsBehind = 0.85f;
        yield return Wait.Seconds(0.5f);
        if (childCharacterTransform is { } child && parentCharacterTransform is { } parent && characterEndTransform is { } end)
        {
            var goal = end.Transform.X;
            ParentStartsWalking.Raise();
            Tween.MoveX(parent, goal, walkingOutroTime);
            Tween.Delay(child, SecondsBehind, () =>
            {
                ChildStartsWalking.Raise();
                Tween.MoveY(child, parent.Transform.Y, walkingOutroTime / 4);
                Tween.MoveX(child, goal, walkingOutroTime);
            });
            // Does not wait for either arrival: with 2 seconds of walking, the phase goes on after
            // 1.5, while the parent needs 2 and the child, starting late, 2.85.
            yield return Wait.Seconds(walkingOutroTime * 0.75f);
        }
        CharactersLeft.Raise();
        EndOuttroAnimation();
        EndPhase();
    }
}
