using Engine;
using QUIB.Framework;

namespace QUIB.Activities.DressUp;

/// <summary>
/// Dressing up, without an end: hats, tops and shoes go from the wardrobe onto the figure, off again, and into the laundry
/// basket. The wardrobe always offers something new.
/// </summary>
public sealed partial class DressUpGameController : TemplateGame
{
    /// <summary>Everything that the activity brings of one kind, and which comes next.</summary>
    sealed class Supply(IEnumerable<DressUpClothingData> pieces)
    {
        public readonly List<DressUpClothingData> Pieces = [.. pieces];
        int next;

        public DressUpClothingData Current => Pieces[next];

        public void Step() => next = (next + 1) % Pieces.Count;
    }

    const float SecondsToReminder = 14;

    readonly Dictionary<DressUpClothesType, Supply> supplies = [];

    readonly VainTaps taps = new();
    bool hasDressed;

    public required Image backgroundImage;
    public required IReadOnlyList<DressUpGameInventoryItem> InventoryItems;
    public required DressUpGameCharacter Character;
    public required DressUpGameLaundryBasket LaundryBasket;

    /// <summary>Reminds a child who does nothing, ever more rarely.</summary>
    public required IdleClock Idle;

    /// <summary>Shows how somebody is dressed.</summary>
    public required GestureHand Hand;

    // What they tell is for the sounds.
    public static Signal<DressUpCharacterType> characterLoaded = new();
    public static Signal clothingDragBegins = new();
    public static Signal clothingDragEnds = new();
    public static Signal laundryBasketUsed = new();
    public static Signal inventorySnapBackBegins = new();
    public static Signal inventorySnapBackEnds = new();
    public static Signal characterSnapBackBegins = new();
    public static Signal characterSnapBackEnds = new();
    public static Signal inventoryItemRefreshed = new();

    /// <summary>A garment of this kind came out of the wardrobe and was dropped where nobody can wear it.</summary>
    public static Signal<DressUpClothesType> Missed = new();

    /// <summary>A finger only taps at a garment, in the wardrobe or on somebody.</summary>
    public static Signal<DressUpClothingData> GarmentTapped = new();

    /// <summary>A finger taps at somebody where they wear nothing yet.</summary>
    public static Signal CharacterTickled = new();

    /// <summary>The child has done nothing for a while.</summary>
    public static Signal Forgotten = new();

    IEnumerable<DressUpClothesPlace> Places => [.. InventoryItems, .. Character.ClothesPositions];

    /// <summary>One garment at a time: a hand that rests somewhere else takes none.</summary>
    public bool IsDragging => Places.Any(place => place.Clothing.Drag.IsHeld);

    public override void LoadGame()
    {
        base.LoadGame();
        if (activityData is GameTemplateDressUpObject record)
            LoadContent(record);
        foreach (var item in InventoryItems)
        {
            item.Clothing.Drag.Targets = [Character.PositionOf(item.clothesType).DragArea, LaundryBasket.Target];
            Refill(item);
        }
        foreach (var position in Character.ClothesPositions)
            position.Clothing.Drag.Targets = [position.DragArea, LaundryBasket.Target];
        foreach (var place in Places)
        {
            place.ClothesItemSelected += PickUp;
            place.ClothesItemDropped += Drop;
            place.ClothesItemReturned += Return;
            place.Tapped += AnswerTap;
        }
        Idle.Seconds = SecondsToReminder;
        Idle.Idled += Remind;
    }

    public override void StartGame()
    {
        if (supplies.Values.All(supply => supply.Pieces.Count == 0))
            EndWithout("clothes");
        else
            base.StartGame();
    }

    void LoadContent(GameTemplateDressUpObject record)
    {
        ContentPictures.Fetch(record.backgroundImage, backgroundImage);
        var who = Enum.GetValues<DressUpCharacterType>().FirstOrDefault(
            type => record.character.Equals(type.ToString(), StringComparison.OrdinalIgnoreCase), DressUpCharacterType.Zorla);
        Character.Become(who);
        characterLoaded.Raise(who);
        supplies[DressUpClothesType.hat] = Fetch(record.hats, DressUpClothesType.hat, []);
        supplies[DressUpClothesType.torso] = Fetch(record.torsos, DressUpClothesType.torso, record.torsoInFront);
        supplies[DressUpClothesType.shoe] = Fetch(record.shoes, DressUpClothesType.shoe, []);
    }

    /// <summary>Leaves out what is not on the device.</summary>
    Supply Fetch(List<string> addresses, DressUpClothesType type, List<bool> inFront) => new(
        from piece in addresses.Select((address, i) => (Address: address, IsInFront: inFront.ElementAtOrDefault(i)))
        let picture = ContentPictures.FetchSprite(piece.Address)
        where picture != null
        select new DressUpClothingData(type, picture, Character.SkinOf(piece.Address), piece.IsInFront));

    /// <summary>Offers the next garment that nobody wears and that lies in no compartment, if there is one.</summary>
    void Refill(DressUpGameInventoryItem item)
    {
        if (!supplies.TryGetValue(item.clothesType, out var supply) || supply.Pieces.Count == 0)
        {
            item.Object.SetActive(false);
            return;
        }
        // With two or fewer, what is worn comes again.
        for (var tries = supply.Pieces.Count > 2 ? supply.Pieces.Count : 0; tries > 0 && IsInUse(supply.Current); tries--)
            supply.Step();
        item.SetInventoryData(supply.Current);
        inventoryItemRefreshed.Raise();
        supply.Step();
    }

    bool IsInUse(DressUpClothingData piece) => Places.Any(place => place.Data == piece);

    void PickUp(DressUpClothesPlace place, PointerData pointer)
    {
        if (IsDragging || place.Data == null)
        {
            AnswerTap(place);
            return;
        }
        Idle.Seconds = SecondsToReminder;
        place.HandOut(pointer);
        clothingDragBegins.Raise();
        if (place is DressUpGameClothesPosition)
            LaundryBasket.StartLaundryBasketHint();
    }

    void Drop(DressUpClothesPlace place, DropTarget? target)
    {
        if (target == LaundryBasket.Target)
            ThrowAway(place);
        else if (target != null)
            Wear(place);
        else
            FlyBack(place);
        clothingDragEnds.Raise();
        LaundryBasket.EndLaundryBasketHint();
    }

    void Wear(DressUpClothesPlace place)
    {
        hasDressed = true;
        var position = Character.PositionOf(place.clothesType);
        position.SetClothingData(place.Data!);
        Burst.At(position.Object, Burst.Click);
        Replace(place);
    }

    void ThrowAway(DressUpClothesPlace place)
    {
        LaundryBasket.ThrowIn(place.Data!);
        (place as DressUpGameClothesPosition)?.TakeOff();
        laundryBasketUsed.Raise();
        Replace(place);
    }

    void Replace(DressUpClothesPlace place)
    {
        if (place is DressUpGameInventoryItem item)
            Refill(item);
    }

    void FlyBack(DressUpClothesPlace place)
    {
        if (place is DressUpGameInventoryItem)
        {
            inventorySnapBackBegins.Raise();
            Missed.Raise(place.clothesType);
        }
        else
        {
            characterSnapBackBegins.Raise();
        }
    }

    void Return(DressUpClothesPlace place) =>
        (place is DressUpGameInventoryItem ? inventorySnapBackEnds : characterSnapBackEnds).Raise();

    void AnswerTap(DressUpClothesPlace place)
    {
        if (place is DressUpGameInventoryItem item)
        {
            item.Answer();
            if (!hasDressed && taps.AskForHelp())
                ShowHowToDress(item);
        }
        else
        {
            Character.Tickle(place.clothesType);
        }
        if (place.Data != null)
            GarmentTapped.Raise(place.Data);
        else
            CharacterTickled.Raise();
    }

    void Remind()
    {
        Idle.Seconds *= 2;
        Character.React("point");
        var item = InventoryItems[Game.Chance.Next(InventoryItems.Count)];
        item.Answer();
        if (!hasDressed)
            ShowHowToDress(item);
        Forgotten.Raise();
    }

    void ShowHowToDress(DressUpGameInventoryItem item)
    {
        if (item.Data != null)
            Hand.ShowDrag(item.Clothing.Object, Character.PositionOf(item.clothesType).Object);
    }
}
