using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Shopping;

/// <summary>The shop: goods are dragged from the shelves into the cart, one line of the list after the other.</summary>
public sealed partial class ShoppingGameController
{
    readonly List<ItemShelfController> itemContainers = [];
    readonly List<ShoppingItemController> generatedItems = [];

    /// <summary>After wrong drops, the list is read out again.</summary>
    readonly NowAndThen reminder = new(0, 1);

    int currentChallengeIndex;
    int collectedAmount;

    /// <summary>The list is done, and everybody is about to leave.</summary>
    bool exitingPhase;

    /// <summary>What the child holds, and where it is from.</summary>
    ShoppingItemController? currentItem;

    ItemShelfController? currentShelf;

    public required ShoppingShelvesGrid shelvesGrid;
    public required Blueprint itemContainerBlueprint;
    public required Blueprint itemBlueprint;
    public required ShoppingCartController shoppingCartController;

    public static Signal OnItemPickUp = new();

    /// <summary>Praise is due: now and then after a right drop.</summary>
    public static Signal OnCorrectCartDrop = new();

    public static Signal OnIncorrectCartDrop = new();
    public static Signal CorrectAction = new();

    /// <summary>One more of the present line lies in the cart.</summary>
    public static Signal ProgressBanner = new();

    public static Signal ShoppingPhaseDone = new();

    // These ask for words; they carry a number and the spoken name of the goods.
    public static Signal<int, SoundClip> OnShoppingObjectiveRequest = new();
    public static Signal<int, SoundClip> OnShoppingHintRequest = new();

    /// <summary>The child has tapped a box and wants to hear what is in it.</summary>
    public static Signal<SoundClip> OnItemNameRequest = new();

    ShoppingGameChallenge CurrentChallenge => CurrentLevel.challenges[currentChallengeIndex];

    ItemShelfController? CurrentContainer => itemContainers.Find(shelf => shelf.id == CurrentChallenge.item.id);

    /// <summary>Takes away all goods that were taken off the shelves.</summary>
    public void Clear()
    {
        foreach (var item in generatedItems)
            item.Object.Destroy();
        generatedItems.Clear();
    }

    void GenerateItems()
    {
        foreach (var shelf in itemContainers)
            shelf.Object.Destroy();
        itemContainers.Clear();
        foreach (var item in sessionItems)
        {
            var shelf = itemContainerBlueprint.CopyTo<ItemShelfController>(shelvesGrid.Object);
            shelf.InitWithItem(item);
            shelf.Selected += DraggedAItem;
            shelf.OnDragged += HandleDrag;
            shelf.OnDropped += HandleDropped;
            itemContainers.Add(shelf);
        }
        shelvesGrid.Add(itemContainers);
    }

    // The list

    void ShowFirstChallenge()
    {
        const float SecondsUntilSpoken = 3;
        const float SecondsUntilTutorial = 6;
        (currentChallengeIndex, collectedAmount) = (0, 0);
        banner.ShowChallenge(CurrentChallenge);
        Delay(SecondsUntilSpoken, PlayShoppingObjectiveAudio);
        Guide(FetchNext, PlayRemainingItemAudio, SecondsUntilTutorial);
    }

    void ShowNextChallenge()
    {
        currentChallengeIndex++;
        CancelDelay(nameof(PlayShoppingObjectiveAudio));
        Delay(1, PlayShoppingObjectiveAudio);
        banner.ShowChallenge(CurrentChallenge);
    }

    Way? FetchNext()
    {
        if (banner.Animating || exitingPhase || CurrentContainer is not { } shelf)
            return null;
        var cart = shoppingCartController.opening;
        return currentItem == null || currentItem.ID == CurrentChallenge.item.id
            ? new Way.Drag((currentItem == null ? shelf : currentShelf!).Object, cart, shelf.one.Object)
            : null;
    }

    // One thing on its way

    void DraggedAItem(Sprite? sprite, Vector2 position, ItemShelfController shelf)
    {
        if (currentItem != null)
            return;
        currentShelf = shelf;
        currentItem = CreateItem(onboardingCanvas, shelf.id, sprite);
        currentItem.itemImage.CatchesTouch = false;
        generatedItems.Add(currentItem);
        OnItemPickUp.Raise();
        HandleDrag(shelf.Finger!);
        currentItem.Transform.UniformScale = 0;
        Tween.Scale(currentItem.Object, 1.15f, 0.15f).Ease(Ease.InOutSine);
        Tween.Scale(currentItem.Object, 1, 0.07f).After(0.15f).Ease(Ease.InOutSine);
    }

    void HandleDrag(PointerData pointer)
    {
        var shop = onboardingCanvas.Transform;
        if (currentItem != null && pointer == currentShelf!.Finger)
            currentItem.Transform.Position = shop.ToWorld(shop.FromScreen(pointer.Position));
    }

    void HandleDropped(Sprite? sprite, Vector2 position, ItemShelfController shelf)
    {
        // A second finger cannot take away what the first one holds.
        if (currentItem != null && shelf != currentShelf)
            return;
        var released = currentItem;
        currentItem = null;
        if (exitingPhase)
        {
            DropItemInCart(released);
        }
        else if (banner.Animating || !IsCorrectItemOverCart(released))
        {
            OnIncorrectCartDrop.Raise();
            CountMistake();
            if (!banner.Animating && reminder.Comes())
                PlayRemainingItemAudio();
        }
        else
        {
            DropItemInCart(released);
            if (!exitingPhase)
                CorrectAction.Raise();
        }
        if (released == null)
            return;
        released.OnBack += HideItemAfterBack;
        released.OnTouchReleased(shelf);
    }

    bool IsCorrectItemOverCart(ShoppingItemController? item) =>
        item != null && item.ID == CurrentChallenge.item.id && shoppingCartController.IsBelow(item.Object);

    void DropItemInCart(ShoppingItemController? item)
    {
        const int ChancesOfPraise = 6;
        mistakes = 0;
        if (item == null)
            return;
        shoppingCartController.Take(item);
        if (exitingPhase)
            return;
        collectedAmount++;
        Burst.At(shoppingCartController.Object, Burst.Click);
        OnNumberVO.Raise(collectedAmount);
        ProgressBanner.Raise();
        if (collectedAmount < CurrentChallenge.amount)
        {
            if (Game.Chance.Next(10) < ChancesOfPraise)
                OnCorrectCartDrop.Raise();
            return;
        }
        collectedAmount = 0;
        if (currentChallengeIndex < CurrentLevel.challenges.Count - 1)
        {
            ShowNextChallenge();
            return;
        }
        exitingPhase = true;
        ShoppingPhaseDone.Raise();
    }

    void HideItemAfterBack(ShoppingItemController item)
    {
        generatedItems.Remove(item);
        item.Object.Destroy();
    }

    ShoppingItemController CreateItem(SceneObject parent, int id, Sprite? sprite)
    {
        var item = itemBlueprint.CopyTo<ShoppingItemController>(parent);
        item.Object.Name = "item";
        item.InitWithSpriteAndID(sprite, id);
        return item;
    }

    // Words

    void PlayShoppingObjectiveAudio()
    {
        if (!exitingPhase && NameOf(CurrentChallenge, CurrentChallenge.amount) is { } name)
            OnShoppingObjectiveRequest.Raise(CurrentChallenge.amount, name);
    }

    void PlayRemainingItemAudio()
    {
        var remaining = CurrentChallenge.amount - collectedAmount;
        if (!exitingPhase && NameOf(CurrentChallenge, remaining) is { } name)
            OnShoppingHintRequest.Raise(remaining, name);
    }

    /// <summary>As one says it for one, or for several; none when the activity cannot say it.</summary>
    SoundClip? NameOf(ShoppingGameChallenge line, int amount) =>
        (amount < 2 ? itemSingularAudioClips : itemPluralAudioClips).ElementAtOrDefault(line.item.id);

    /// <summary>Says what is in the box. Whoever only taps needs to be shown how to drag.</summary>
    void HandleTapped(int id)
    {
        CountMistake();
        var phrase = "look/" + ShoppingItems[id].Name;
        if ((Resources.HasSound(phrase) ? Resources.Sound(phrase) : itemPluralAudioClips.ElementAtOrDefault(id)) is { } name)
            OnItemNameRequest.Raise(name);
    }
}
