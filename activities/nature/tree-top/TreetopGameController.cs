using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TreeTop;

/// <summary>
/// Kelto's toys are somewhere in a tall tree. The child pulls the tree down, taps the toys between the leaves, and wakes who
/// lives there. Each replay has a taller tree.
/// </summary>
public sealed class TreetopGameController : TemplateGame
{
    /// <summary>On each side, as those above the ground are in view from the start.</summary>
    const int mEmptyBranches = 3;

    const float SecondsToSlot = 1.25f;
    const float SecondsToHelp = 9;

    /// <summary>Seconds for the whole tree.</summary>
    const float ClimbSpeed = 4;
    const float ReturnSpeed = 1.5f;

    readonly List<HiddenItemController> mCurrentHiddenItems = [];
    readonly List<TreetopSlot> slots = [];
    int mCollectedItems;

    static readonly PerRun<int> mCurrentLevel = new();

    public required TreetopGameLevel[] levels;

    /// <summary>What toys there are.</summary>
    public required Sprite[] sprites;

    /// <summary>Each a <see cref="TreetopWrong"/>.</summary>
    public required Blueprint[] surpriseAnimations;

    /// <summary>A place for a toy that is found.</summary>
    public required Blueprint inventoryItemBlueprint;

    /// <summary>From one to the next.</summary>
    public required float SlotPitch;

    /// <summary>Shows what there is to find.</summary>
    public required ItemDrawer mInventoryGrid;

    public required TweeningScroller mScrollRectAnimation;
    public required TreetopTreeController mTreeHeightController;

    public required TreetopFamily Family;

    /// <summary>Between these a finger pulls the tree down, for the hand that shows how.</summary>
    public required SceneObject Above;

    public required SceneObject Below;

    public static Signal itemCollected = new();

    /// <summary>Nobody has touched anything for a while.</summary>
    public static Signal OnInactivity = new();

    TreetopGameLevel Level => levels[mCurrentLevel.Value];

    bool HasClimbed => mScrollRectAnimation.Get<ScrollView>()!.VerticalPosition > 0.02f;

    bool IsComplete => mCollectedItems == mCurrentHiddenItems.Count;

    public override void LoadGame()
    {
        GenerateItems();
        mScrollRectAnimation.Get<ScrollView>()!.VerticalPosition = 0;
        base.LoadGame();
        hintButton!.Object.SetActive(false);
    }

    public override void StartGame()
    {
        base.StartGame();
        mInventoryGrid.Reveal(autohide: true);
        Run(Play());
    }

    public override void ShowHint()
    {
        if (GetNextHiddenItem() is { } next)
            mScrollRectAnimation.ScrollTo(next.Transform.Position, ClimbSpeed, base.ShowHint);
        mInventoryGrid.Reveal(autohide: true);
    }

    public override void Restart()
    {
        mCurrentLevel.Value = Math.Min(mCurrentLevel.Value + 1, levels.Length - 1);
        base.Restart();
    }

    IEnumerator<Wait> Play()
    {
        // Who can't wait climbs up alone. Taps alone lead nowhere.
        var end = Game.Time + Level.introDuration;
        yield return Wait.Until(() => HasClimbed || Game.Time >= end && !Input.IsTouched);
        if (!HasClimbed && GetNextHiddenItem() is { } lowest)
        {
            mScrollRectAnimation.ScrollTo(lowest.Transform.Position, ClimbSpeed);
            yield return Wait.Until(() => !mScrollRectAnimation.IsScrolling);
        }
        yield return Tutorial.Guide(new GameStep
        {
            IsDone = () => IsComplete,
            NextMove = NextMove,
            Say = OnInactivity.Raise,
            SecondsToHelp = SecondsToHelp,
            SecondsToLesson = tutorialAdded.Value ? null : 1,
        });
        // Whoever still pulls the tree would miss what comes.
        mScrollRectAnimation.Get<ScrollView>()!.Enabled = false;
        Family.RunUnderTheTree();
        yield return Wait.Seconds(SecondsToSlot);
        // Down again to who has waited for them, and now everybody celebrates.
        mScrollRectAnimation.Scroll(0, ReturnSpeed);
        yield return Wait.Until(() => !mScrollRectAnimation.IsScrolling);
        Run(Family.TakeBack(slots));
        CelebrateAndEnd((int)CongratulationsScreen.CharacterType.Zorla);
    }

    void GenerateItems()
    {
        var branches = mTreeHeightController.Grow(Level, mEmptyBranches);
        ShuffleUtility.Fisher_Yates_CardDeck_Shuffle(branches);
        ShuffleUtility.Shuffle(sprites);
        ShuffleUtility.Shuffle(surpriseAnimations);
        mInventoryGrid.Transform.Size = new((Level.toyAmount + 0.4f) * SlotPitch, SlotPitch + 36);
        for (var i = 0; i < Level.toyAmount; i++)
        {
            var slot = inventoryItemBlueprint.CopyTo<TreetopSlot>(mInventoryGrid.Object, slot => slot.Toy.Sprite = sprites[i]);
            slots.Add(slot);
            branches[i].GenerateImage(sprites[i], slot);
            branches[i].OnFoundAnswer += OnItemSelected;
            mCurrentHiddenItems.Add(branches[i]);
        }
        for (var i = 0; i < Level.surpriseAmount; i++)
            branches[Level.toyAmount + i].AddAnimation(surpriseAnimations[i]);
    }

    void OnItemSelected(HiddenItemController item)
    {
        tutorialAdded.Value = true;
        mCollectedItems++;
        itemCollected.Raise();
        item.Picture.SetParent(mainCanvas);
        mInventoryGrid.Reveal(autohide: true, () => item.FlyToSlot(SecondsToSlot));
    }

    /// <summary>The lowest toy that is still up there.</summary>
    HiddenItemController? GetNextHiddenItem() =>
        mCurrentHiddenItems.Where(item => !item.isCollected).MinBy(item => item.Transform.Y);

    /// <summary>Taps a toy in sight, or else pulls the tree to where the next one is.</summary>
    Way? NextMove()
    {
        if (mScrollRectAnimation.IsScrolling || GetNextHiddenItem() is not { } next)
            return null;
        return Camera.Main.ToView(next.Picture.Transform.WorldCenter).Y switch
        {
            // Not so high that the back button lies over it.
            > 0.8f => new Way.Drag(Above, Below),
            < 0.12f => new Way.Drag(Below, Above),
            _ => new Way.Tap(next.Picture),
        };
    }
}
