/*
 * Turns the activity's record into pictures with filters, and these into the pieces and baskets of
 * one game. LoadContent fills the two picture lists when the game loads. StartGame then lets
 * ChooseKinds settle SortingMode and hands its list to LoadLaundryInWashBasket and
 * LoadSortBaskets, so that both work from the same kinds. KeyOf reads SortingMode anew at each
 * call, even when a piece is dropped much later, so the mode must not change once the baskets are
 * out.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Laundry;

/// <summary>What the activity's record brings, and what of it is played at a level.</summary>
public sealed partial class LaundryGameController
{
    const int PiecesOfAKind = 3;

    /// <summary>At the easiest level. The youngest have done enough by then.</summary>
    const int FewPiecesOfAKind = 2;

    // The middle basket stands further back.
    const float BasketStep = 444;
    const float MiddleBasketHeight = 76;

    /// <summary>
    /// Both lists stay empty when the activity brings no laundry record; ChooseKinds then finds
    /// nothing and StartGame ends the game.
    /// </summary>
    readonly List<(Sprite Picture, LaundryItemFilter Filter)> itemPictures = [];
    readonly List<(Sprite Picture, LaundryItemFilter Filter)> basketPictures = [];

    public required SceneObject SortBasketsContainer;

    /// <summary>A <see cref="LaundryItem"/>.</summary>
    public required Blueprint LaundryItemBlueprint;

    /// <summary>A <see cref="LaundrySortBasket"/>.</summary>
    public required Blueprint SortBasketBlueprint;

    public required Image BackgroundInsideImage;
    public required Image BackgroundOutsideImage;

    /// <summary>Carries a piece that is held, in the laundry room and outside.</summary>
    public required SceneObject WashingItems;

    public required SceneObject SortingItems;

    /// <summary>
    /// Filled before Play starts; HangOut makes the targets of the clean clothes from it.
    /// </summary>
    public List<LaundrySortBasket> SortBaskets { get; } = [];

    void LoadContent(GameTemplateLaundryObject record)
    {
        ContentPictures.Fetch(record.BackgroundInside, BackgroundInsideImage);
        ContentPictures.Fetch(record.BackgroundOutside, BackgroundOutsideImage);
        var odrey = Characters.OdreySorting.Get<SkeletonGraphic>()!.Skeleton!;
        if (odrey.HasSkin(record.CharacterClothes))
            odrey.SetSkin(record.CharacterClothes);
        else if (record.CharacterClothes != "")
            Log.Warning($"Odrey has nothing to wear for \"{record.CharacterClothes}\".");
        // Without a picture of its own the basket keeps the one it was built with. This must be
        // known before the image is set from it below.
        WashBasket.DefaultSprite = ContentPictures.FetchSprite(record.WashBasket) ?? WashBasket.BasketImage.Sprite;
        WashBasket.EmptySprite = ContentPictures.FetchSprite(record.WashBasketEmpty);
        WashBasket.BasketImage.Sprite = WashBasket.DefaultSprite;
        Fetch(record.BasketKeyFilterPairs, basketPictures);
        Fetch(record.ItemKeyFilterPairs, itemPictures);
    }

    static void Fetch(Dictionary<string, LaundryItemFilter> pairs, List<(Sprite, LaundryItemFilter)> pictures)
    {
        foreach (var (address, filter) in pairs)
        {
            // A picture that cannot be fetched is left out, so its kind is never washed and its
            // basket never stands there.
            if (ContentPictures.FetchSprite(address) is { } picture)
                pictures.Add((picture, filter));
        }
    }

    /// <summary>What decides at this level; "none" for what belongs to another one.</summary>
    string KeyOf(LaundryItemFilter filter) => SortingMode switch
    {
        LaundrySortMode.Colour => filter.Colour,
        LaundrySortMode.Type => filter.Type,
        _ => filter.Pattern,
    };

    /// <summary>
    /// Clothes that have no basket would hang on the line for ever. Where an activity has nothing for the chosen level, that of
    /// another one is washed.
    /// </summary>
    List<(Sprite Picture, LaundryItemFilter Filter)> ChooseKinds()
    {
        // The chosen level is tried first, then each mode in turn. It comes up a second time,
        // which only finds nothing again.
        foreach (var mode in Enum.GetValues<LaundrySortMode>().Prepend(SortingMode))
        {
            // HasBasket compares through KeyOf, so the mode is set before the search, and the one
            // that succeeds stays for the whole game.
            SortingMode = mode;
            if (itemPictures.FindAll(HasBasket) is { Count: > 0 } kinds)
                return kinds;
        }
        return [];
    }

    /// <summary>
    /// "none" is ruled out first, or a piece and a basket that both lack this key would match.
    /// </summary>
    bool HasBasket((Sprite Picture, LaundryItemFilter Filter) kind) =>
        KeyOf(kind.Filter) != "none" && basketPictures.Exists(basket => KeyOf(basket.Filter) == KeyOf(kind.Filter));

    void LoadLaundryInWashBasket(List<(Sprite Picture, LaundryItemFilter Filter)> kinds)
    {
        var isShort = SortingMode == LaundrySortMode.Colour;
        // Three kinds make 3 * 2 = 6 pieces when sorting by colour, else 3 * 3 + 1 = 10 with the
        // extra one below. That one needs at least one kind, which StartGame has checked.
        var pieces = kinds.SelectMany(kind => Enumerable.Repeat(kind, isShort ? FewPiecesOfAKind : PiecesOfAKind)).ToList();
        if (!isShort)
            pieces.Add(kinds[Game.Chance.Next(kinds.Count)]);
        Machine.MaxItems = pieces.Count;
        foreach (var (picture, filter) in pieces)
        {
            var item = LaundryItemBlueprint.CopyTo<LaundryItem>(WashingItems);
            item.Show(picture, filter);
            item.IsDirty = true;
            item.Drag.Above = WashingItems;
            item.Drag.Targets = [Machine.Target];
            // Hooked up once for washing and sorting alike: HangOut changes only Above and
            // Targets, and the handlers ask IsWashing which half it is.
            item.Drag.PickedUp += PickUp;
            item.Drag.Taken += Take;
            item.Drag.Refused += Refuse;
            item.Drag.Missed += Miss;
            WashBasket.Store(item);
        }
        WashBasket.SetNextItem();
        WashBasket.HeapUp();
    }

    void LoadSortBaskets(List<(Sprite Picture, LaundryItemFilter Filter)> kinds)
    {
        var baskets = basketPictures.FindAll(basket => kinds.Exists(kind => KeyOf(kind.Filter) == KeyOf(basket.Filter)));
        for (var i = 0; i < baskets.Count; i++)
        {
            var basket = SortBasketBlueprint.CopyTo<LaundrySortBasket>(SortBasketsContainer);
            (basket.BasketImage.Sprite, basket.Filter) = baskets[i];
            // Centred on the container: three baskets stand at -444, 0 and 444, the second raised
            // by 76; two stand at -222 and 222. Dividing by 2f keeps the half step.
            basket.Transform.Anchored = new Vector2((i - (baskets.Count - 1) / 2f) * BasketStep, i % 2 * MiddleBasketHeight);
            // Asked at the moment of the drop. Each basket is declared inside the loop, so each
            // test keeps its own.
            basket.Target.Takes = thing => KeyOf(thing.Get<LaundryItem>()!.Filter) == KeyOf(basket.Filter);
            SortBaskets.Add(basket);
        }
    }
}
