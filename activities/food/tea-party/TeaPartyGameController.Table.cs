/*
 * Loads the pictures that each phase can offer, sets them out as options or balloons, and turns a
 * drag into a gift. LoadCourses fills courses, and from then on Phase decides which course
 * ItemSprites hands to SetupOptions and LoadBalloons. A drag runs from OnItemDragBegin through
 * OnItemDrag to OnItemDragEnd; meanwhile currentItem is the one thing held and below the guest it
 * hovers over. A drop on a guest goes on to GiveItem, which decides what that means for the party.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TeaParty;

/// <summary>What there is to give, and how a child gives it.</summary>
public sealed partial class TeaPartyGameController
{
    const int Choices = 3;
    const float WishDelay = 0.9f;
    const float WishStep = 0.2f;

    static readonly Vector2 ItemSize = new(256);
    static readonly Vector2 BalloonSize = new(384, 768);
    static readonly IReadOnlyDictionary<int, List<Sprite>> Nothing = new Dictionary<int, List<Sprite>>();

    /// <summary>
    /// What each phase offers, by number: each thing as the pictures that show it from whole to nearly eaten up. Phases without
    /// anything are left out.
    /// </summary>
    readonly Dictionary<TeaPartyPhase, Dictionary<int, List<Sprite>>> courses = [];

    TeaPartyItem? currentItem;
    TeaPartyCharacter? below;

    public required List<TeaPartyOption> Options;
    public required List<TeaPartyItem> Balloons;
    public required SceneObject balloonContainer;

    public static Signal OnItemPickedUp = new();

    /// <summary>Something was let go where nobody sits.</summary>
    public static Signal OnItemMissed = new();

    /// <summary>The next things to give appear.</summary>
    public static Signal OnOptionsServed = new();

    public bool IsInteracting => currentItem.Exists();

    public IReadOnlyDictionary<int, List<Sprite>> ItemSprites => courses.GetValueOrDefault(Phase) ?? Nothing;

    void LoadCourses(GameTemplateTeaPartyObject party)
    {
        Load(TeaPartyPhase.Hats, party.Hats);
        Load(TeaPartyPhase.Drinks, party.Drinks);
        Load(TeaPartyPhase.Food1, party.Food, isEaten: true);
        // Food1 takes ids 0 to 2 of the same list and Food2 ids 3 to 5. With three foods or fewer
        // Food2 gets no course, and LoadNextPhase passes over it.
        Load(TeaPartyPhase.Food2, party.Food, isEaten: true, first: Choices);
        Load(TeaPartyPhase.Dessert, party.Desserts, isEaten: true);
        Load(TeaPartyPhase.Balloon, party.Balloons);
    }

    void Load(TeaPartyPhase phase, List<string> addresses, bool isEaten = false, int first = 0)
    {
        var course = new Dictionary<int, List<Sprite>>();
        for (var id = first; id < Math.Min(first + Choices, addresses.Count); id++)
        {
            // An id is the place in the address list, so a missing second picture leaves ids 0 and
            // 2, with a gap between them.
            if (ContentPictures.Fetch(addresses[id]) is not { } picture)
                continue;
            var frames = isEaten ? TeaPartySpriteSheet.SplitTexturesIntoSheet(picture) : [];
            // Where a sheet yields no frames the whole picture stands in, so frames[0] exists for
            // each id in a course.
            course[id] = frames.Count > 0 ? frames : [new(picture)];
        }
        // LoadNextPhase takes a stored course as the sign that a phase can be played, so an empty
        // one must not be stored.
        if (course.Count > 0)
            courses[phase] = course;
    }

    void SetupOptions()
    {
        var type = Phase == TeaPartyPhase.Hats ? TeaPartyItemType.Hat : TeaPartyItemType.Edible;
        var things = ItemSprites.ToList();
        for (var i = 0; i < Options.Count; i++)
        {
            var option = Options[i];
            if (i >= things.Count)
            {
                option.Hide();
                continue;
            }
            var (id, frames) = things[i];
            // The callback holds this round's own id and frames, so Dream may reorder the list
            // without changing what an option shows.
            option.Hide(() =>
            {
                option.ItemID = id;
                option.Init(type, frames[0], Phase == TeaPartyPhase.Drinks ? frames[0].Size : ItemSize);
                option.Show();
            });
        }
        SetupPlates();
        OnOptionsServed.Raise();
        Run(Dream(things));
    }

    /// <summary>One guest after the other thinks of what they would like best, each of something else.</summary>
    IEnumerator<Wait> Dream(List<KeyValuePair<int, List<Sprite>>> things)
    {
        yield return Wait.Seconds(WishDelay);
        ShuffleUtility.Fisher_Yates_CardDeck_Shuffle(things);
        for (var i = 0; i < Characters.Count; i++)
        {
            // Things repeat when there are fewer than guests: two things for three guests go 0, 1,
            // 0. Whoever was served during the delay gets no wish, but their step is still waited
            // for.
            if (!Characters[i].HasItem)
                Characters[i].RequestItem(things[i % things.Count].Value[0]);
            yield return Wait.Seconds(WishStep);
        }
    }

    void LoadBalloons()
    {
        for (var i = 0; i < Balloons.Count; i++)
        {
            // A balloon takes the picture whose id is its own index, whereas options close up over
            // gaps.
            if (ItemSprites.TryGetValue(i, out var frames))
                Balloons[i].Init(TeaPartyItemType.Balloon, frames[0], BalloonSize);
            else
                Balloons[i].Leave();
        }
    }

    // From under the finger

    public void OnItemDragBegin(TeaPartyItem item)
    {
        // A second finger can't pick up anything while one thing is held; later drag calls for
        // another item are ignored too.
        if (IsInteracting)
            return;
        tappedOption = null;
        currentItem = item;
        item.Object.MoveToFront();
        OnItemPickedUp.Raise();
    }

    public void OnItemDrag(TeaPartyItem item, PointerData pointer)
    {
        if (item != currentItem)
            return;
        item.Follow(pointer);
        Hover(AllowInput ? GuestUnder(item, pointer) : null);
    }

    public void OnItemDragEnd(TeaPartyItem item, PointerData pointer)
    {
        if (item != currentItem)
            return;
        item.Follow(pointer);
        // Input may have closed since the drag began; the drop then counts as a miss.
        var guest = AllowInput ? GuestUnder(item, pointer) : null;
        currentItem = null;
        Hover(null);
        var isBalloon = item.Type == TeaPartyItemType.Balloon;
        // Nobody needs two balloons.
        if (guest == null || isBalloon && guest.HasItem)
        {
            item.ResetItem(destroy: !isBalloon);
            OnItemMissed.Raise();
            return;
        }
        // The thing must lie before the guest first, because GiveItem may start the meal. The item
        // is reset last, as GiveItem still reads its picture and id.
        HandleCharacterItemDrop(guest, item);
        OnPositiveAction.Raise();
        GiveItem(guest, item);
        item.ResetItem(destroy: true);
    }

    /// <summary>Puts what is to be eaten or drunk in front of the guest.</summary>
    void HandleCharacterItemDrop(TeaPartyCharacter guest, TeaPartyItem item)
    {
        if (item.Type != TeaPartyItemType.Edible)
            return;
        if (Phase == TeaPartyPhase.Drinks)
            guest.SetDrinkItem(item.Sprite);
        else
            guest.SetPlateItem(item.Sprite);
    }

    /// <summary>The guest under the finger, or under the middle of what it holds.</summary>
    TeaPartyCharacter? GuestUnder(TeaPartyItem item, PointerData pointer)
    {
        var middle = Camera.Showing(item.Object).ToScreen(item.Transform.Position);
        // Those who still wait out of sight get theirs later.
        var open = Phase == TeaPartyPhase.Balloon ? [LeavingGuest] : Guests;
        // The finger decides first; the middle of the thing only counts if the finger is over
        // nobody.
        return open.Find(guest => guest.Hitbox.Transform.IsUnder(pointer.Position))
            ?? open.Find(guest => guest.Hitbox.Transform.IsUnder(middle));
    }

    void Hover(TeaPartyCharacter? guest)
    {
        // Guests are told only when the one below changes, not on each move of the finger.
        if (guest == below)
            return;
        below?.LookForward(false);
        below = guest;
        below?.LookForward(true);
    }
}
