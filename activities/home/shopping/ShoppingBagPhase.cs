/*
 * Runs the packing phase: each row of goods rides in on the table, and the child drags it as one
 * group to the basket. Play brings the first row after the optional walk, and each drop over the
 * basket calls LoadNext, until no row is left and EndPhase follows. Two fields guard the drags:
 * animating blocks them while a row moves, and held is the item whose drag leads the group. One
 * group object serves all rows, so it is emptied into the basket before it is filled again.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Shopping;

/// <summary>What was counted rides in once more, all of one kind together, and the child puts it into the basket.</summary>
public sealed class ShoppingBagPhase : ShoppingPhase
{
    const float SecondsToExplain = 2;
    const float SecondsToLesson = 3.5f;

    /// <summary>Long enough to hear what was packed, and Zorla laugh about it.</summary>
    const float SecondsToLookAtBasket = 2.4f;

    const float SecondsToCelebrate = 1.5f;
    const float SecondsToFlyBack = 0.2f;

    ShoppingGameController controller = null!;
    int index;
    readonly VainTaps taps = new();
    ShoppingGameChallenge currentChallenge = null!;
    ShoppingItemGroup? currentItemGroup;
    SceneObject? held;
    Vector2 defaultPosition;
    /// <summary>
    /// True from the start, so nothing can be dragged until the table reports that the first row
    /// has arrived.
    /// </summary>
    bool animating = true;

    public required ShoppingCheckoutTable table;
    public required Blueprint itemGroupBlueprint;

    /// <summary>A held group moves in it.</summary>
    public required SceneObject container;

    /// <summary>Where a drop counts.</summary>
    public required SceneObject basketRT;

    public required ShoppingBaggingBasket basket;

    /// <summary>Where rows stop.</summary>
    public required SceneObject itemGoToPosOnConveyor;

    /// <summary>Walks in before the first row.</summary>
    public SceneObject? characterTransform;

    /// <summary>In seconds.</summary>
    public float walkInSpeed = 2;

    public override ShoppingPhaseType Type => ShoppingPhaseType.Basket;

    protected override bool StaysInView => true;

    public static Signal StartOnboardingVO = new();
    public static Signal ItemsPlacedInBag = new();
    public static Signal EncouragementVO = new();
    public static Signal CharacterStartsWalking = new();
    public static Signal CharacterStopsWalking = new();
    public static Signal OnAllItemsBagged = new();

    public override void Initialize()
    {
        controller = Scenes.Find<ShoppingGameController>()!;
    }

    public override void StartPhase()
    {
        table.IsFinalPhase = true;
        base.StartPhase();
    }

    /// <summary>
    /// The signal goes out at once, but the phase and the game end 1.5 seconds later, to leave time
    /// to celebrate.
    /// </summary>
    public override void EndPhase()
    {
        OnAllItemsBagged.Raise();
        Tween.Delay(Object, SecondsToCelebrate, () =>
        {
            base.EndPhase();
            controller.EndGame();
            controller.Clear();
        });
    }

    /// <summary>
    /// The item signals are static and outlive this phase, so whatever is added here must be taken
    /// off again in OnDisable.
    /// </summary>
    protected override void OnEnable()
    {
        ShoppingItemController.OnDragBegin += OnGroupDragBegin;
        ShoppingItemController.OnDrag += OnGroupDrag;
        ShoppingItemController.OnDragEnd += OnGroupDragEnd;
        ShoppingItemController.Tapped += HandleTapped;
        table.OnWaitingForAnswer += TableAnimationFinished;
        Tween.Delay(Object, SecondsToExplain, Explain);
    }

    protected override void OnDisable()
    {
        ShoppingItemController.OnDragBegin -= OnGroupDragBegin;
        ShoppingItemController.OnDrag -= OnGroupDrag;
        ShoppingItemController.OnDragEnd -= OnGroupDragEnd;
        ShoppingItemController.Tapped -= HandleTapped;
        table.OnWaitingForAnswer -= TableAnimationFinished;
    }

    public void Explain() => StartOnboardingVO.Raise();

    protected override IEnumerator<Wait> Play()
    {
        yield return Wait.Frame;
        if (characterTransform is { } child)
        {
            CharacterStartsWalking.Raise();
            Tween.LocalX(child, 0, walkInSpeed);
            yield return Wait.Seconds(walkInSpeed);
        }
        EndIntroAnimation();
        LoadNext();
        CharacterStopsWalking.Raise();
        controller.Guide(PackNext, Explain, SecondsToLesson);
    }

    // Rows

    public void LoadNext()
    {
        // index already points past the row on show: with three challenges, the fourth call finds
        // 3 and ends the phase. No CreateItemGroup follows to empty the group then, so the last
        // row is packed here.
        if (index >= controller.CurrentLevel.challenges.Count)
        {
            RemoveItems();
            Tween.Delay(Object, SecondsToLookAtBasket, EndPhase);
            return;
        }
        controller.ForgetMistakes();
        // One index serves both lists, so they must have the same order, with a row for each
        // challenge.
        var row = controller.ItemGroups[index];
        currentChallenge = controller.CurrentLevel.challenges[index++];
        table.PlaceItems(row);
        CreateItemGroup(row);
    }

    public void CreateItemGroup(List<SceneObject> items)
    {
        // Without items the middle computed below would be a division by zero.
        if (items.Count == 0)
            return;
        // Only the first row makes a group. Later the old items must leave it first, or they would
        // mix with the new ones.
        if (currentItemGroup == null)
            currentItemGroup = itemGroupBlueprint.CopyTo<ShoppingItemGroup>(table.Object);
        else
            RemoveItems();
        var group = currentItemGroup.Object;
        // After a drop the group is still in the container where it was dragged, so it is brought
        // back.
        group.SetParent(table.Object);
        foreach (var item in items)
        {
            item.SetActive(true);
            item.SetParent(table.Object);
            item.Transform.LocalScale = Vector3.One;
        }
        table.RepositionItems();

        // The group goes to the middle of its items before they become its children: for items at
        // x 100, 200 and 300 it stands at 200. Moved afterwards, it would carry them along.
        group.Transform.Position = items.Aggregate(Vector3.Zero, (sum, item) => sum + item.Transform.Position) / items.Count;
        for (var i = 0; i < items.Count; i++)
        {
            items[i].SetParent(group);
            items[i].Name += i;
        }
        table.SetGoToAndEndPositionsX(itemGoToPosOnConveyor.Transform.X, 0);
        table.SetParentTransform(group);
        currentItemGroup.SetItems(items);
    }

    /// <summary>The last row goes into the basket.</summary>
    public void RemoveItems()
    {
        if (currentItemGroup != null)
            basket.Add(currentItemGroup.Object);
    }

    public void TableAnimationFinished() => animating = false;

    /// <summary>
    /// Gives the guide the move to show, or null while a row moves or there is nothing to pack.
    /// During a drag the way starts at the held item, otherwise at the first of the row.
    /// </summary>
    Way? PackNext()
    {
        if (animating || currentItemGroup is not { listOfGroupedItems: [var first, ..] })
            return null;
        return new Way.Drag(held ?? first, basket.Object);
    }

    // Dragging one of the goods moves them all.

    public void OnGroupDragBegin(SceneObject item, Vector2 position)
    {
        // Turns away a second finger, a row in motion and goods outside the present group, such as
        // those already packed. Only here is held set, so the other two handlers need just compare
        // with it.
        if (held != null || animating || currentItemGroup == null || item.Parent != currentItemGroup.Object)
            return;
        held = item;
        var group = currentItemGroup.Object;
        group.SetParent(container);
        group.MoveToFront();
        // Read after the change of parent, because the drag and the flight back both set the place
        // within the container.
        defaultPosition = group.Transform.Anchored;
        currentItemGroup.ItemsBunchUp();
        ShoppingItemGroup.CastShadows(currentItemGroup.listOfGroupedItems, false);
        ShoppingGameController.OnItemPickUp.Raise();
    }

    public void OnGroupDrag(SceneObject item, Vector2 position)
    {
        if (item == held)
            currentItemGroup!.Transform.Anchored = container.Transform.FromScreen(position);
    }

    public void OnGroupDragEnd(SceneObject item, Vector2 position)
    {
        if (item != held)
            return;
        // Frees the finger but blocks new drags, until the table reports the next row or the
        // flight back is over.
        held = null;
        animating = true;
        if (basketRT.Transform.IsUnder(position))
        {
            // Must come before LoadNext, which replaces currentChallenge with that of the next
            // row.
            controller.PlayNumberAndItemAudio(currentChallenge);
            Burst.At(basket.Object);
            ItemsPlacedInBag.Raise();
            EncouragementVO.Raise();
            LoadNext();
            return;
        }
        currentItemGroup!.ItemsSeperate();
        Tween.Anchored(currentItemGroup.Object, defaultPosition, SecondsToFlyBack).Ease(Ease.InOutSine)
            .OnComplete(() =>
            {
                // Only now, back in its place, can the row be dragged again, and only now does the
                // miss count as a mistake.
                animating = false;
                ShoppingItemGroup.CastShadows(currentItemGroup.listOfGroupedItems, true);
                controller.CountMistake();
            });
    }

    void HandleTapped(ShoppingItemController item)
    {
        if (taps.AskForHelp())
            controller.Tutorial.ShowMove();
    }
}
