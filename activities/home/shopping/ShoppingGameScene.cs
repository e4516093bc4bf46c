/*
 * Builds the whole object tree of the shop under the given root, with blueprints for repeated
 * pieces and helper methods for single ones. Build makes the layers of the game on one canvas; the
 * collecting layer starts switched on, while counting, checkout and packing start switched off.
 * The helpers return what they have made, and Build hands it to the phases and then to
 * ShoppingGameController. Later siblings cover earlier ones, so the order of the calls is also the
 * order from back to front.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Shopping;

/// <summary>The shop: shelves with a cart before them, the register, and the counter where everything is packed.</summary>
public static class ShoppingGameScene
{
    public const string Name = "ShoppingGame";

    /// <summary>White eggs, red apples and brown buns stand out from it alike.</summary>
    static readonly Colour CardColour = "#a9dcf2";

    /// <summary>
    /// With the gap, a box takes up 300 across, so a row of 1500 holds five: 5 * 288 + 4 * 12 =
    /// 1488. The levels ask for seven shelves, more than one row can take.
    /// </summary>
    static readonly Vector2 Box = new(288, 224);
    const float BoxGap = 12;

    /// <summary>Height above the floor's edge on which everything at a counter stands.</summary>
    const float CounterTop = 384;

    /// <summary>
    /// Serves twice: as the size of the single piece at a shelf, and in Counter to place the point
    /// where goods start. A change moves both.
    /// </summary>
    const float ItemSize = 160;

    /// <summary>Between goods on the belt, in the world.</summary>
    const float ItemGap = 0.06f;

    /// <summary>In the world, per second.</summary>
    const float BeltSpeed = 7;

    /// <summary>
    /// Counter widens the moving strip by this length and also gives it to MoveConveyor. Both uses
    /// must agree, or the belt could show a gap.
    /// </summary>
    const float BeltPattern = 120;
    const float BeltHeight = 58;

    static readonly Blueprint Shelf = new("Shelf", it =>
    {
        it.Sized(Box.X, Box.Y).Plain(Colour.White, out var box).Touchable().With(out EventTrigger trigger);
        it.Child("Card").At(0, -40).Sized(120, 96).Plain(CardColour, cornerRadius: 24)
            .Child("Goods").Sized(84, 84).Plain(Colour.White, out var goods);
        // Shares the card's centre, is larger than the card (160 square against 120 by 96) and
        // comes after it, so it covers card and goods once it is switched on.
        it.Child("One").At(0, -40).Sized(ItemSize, ItemSize).Plain(Colour.White, out var one).Off();
        it.With(new ItemShelfController { sectionImage = box, goods = goods, one = one, eventTrigger = trigger });
    });

    static readonly Blueprint Item = new("Item", it =>
    {
        it.Plain(Colour.White, out var image).Touchable().With(out EventTrigger trigger);
        it.With(new ShoppingItemController { itemImage = image, trigger = trigger });
    });

    static readonly Blueprint ListedItem = new("Listed Item", it =>
    {
        it.At(Anchor.Left).Sized(148, 148).Plain(Colour.White, out var image);
        var badge = it.Child("Badge").At(Anchor.BottomRight, 4, -8).Sized(60, 60).Plain(Colour.White, cornerRadius: 30);
        badge.Child("Number").Label("", 44, Palette.Ink, out var number, text => text.Weight = FontWeight.Bold);
        // Sits at the same corner as the badge, but is larger, 76 against 60, and made later.
        // Switched on, it hides the number without the badge having to go.
        var tick = it.Child("Tick").At(Anchor.BottomRight, 4, -8).Sized(76, 76).Picture("ui/mark/right").Off();
        it.With(new ShoppingBannerItem { image = image, countText = number, badge = badge, tick = tick });
    });

    /// <summary>
    /// Sets no size, because the grids made by Keys give each key a cell of 150.
    /// </summary>
    static readonly Blueprint Key = new("Key", it =>
    {
        it.Plain(Colour.White, out var background).Touchable();
        it.With<ShoppingCheckoutButtonController>().With(out Button button);
        it.With(new ShoppingChckoutButton { button = button, background = background });
    });

    static readonly Blueprint Group = new("Group", it => it.With<ShoppingItemGroup>());

    /// <summary>
    /// Makes new objects at each reading, so each Build gets levels of its own. An amount must lie
    /// between 1 and ShoppingCheckout.Keys, because the sound bank looks up the spoken number at
    /// amount - 1.
    /// </summary>
    static List<ShoppingGameLevel> Levels =>
    [
        new() { Name = "Easy", shelves = 7, secondsToThink = 7, challenges = [new() { amount = 1 }, new() { amount = 2 }] },
        new()
        {
            Name = "Medium", shelves = 7, secondsToThink = 10,
            challenges = [new() { amount = 2 }, new() { amount = 3 }, new() { amount = 4 }],
        },
        new()
        {
            Name = "Hard", shelves = 7, secondsToThink = 16,
            challenges = [new() { amount = 3 }, new() { amount = 5 }, new() { amount = 6 }],
        },
    ];

    public static void Build(SceneObject root)
    {
        var screen = root.Child("Shop").With<Canvas>();
        screen.Child("Background").Stretched().Picture("shopping/background", out var background)
            .AnswersWhereTapped("games/pop", Burst.Touch);

        // The shelves and the cart
        var collecting = screen.Child("Collecting").Stretched();
        // An inner layer for what disappears at the register. The collecting phase and the
        // shopping list hang on the outer layer, so they stay when this one is hidden.
        var shop = collecting.Child("Shelves And Cart").Stretched();
        var boards = shop.Child("Shelves").Stretched();
        var upper = Row(boards, "Upper", -518, 48);
        var lower = Row(boards, "Lower", -34, -238);
        var shelves = boards.Add(new ShoppingShelvesGrid { upper = upper, lower = lower });

        // The returned object is the one that moves, the figure in it is the one that is animated.
        // So the phase gets the first, while animator and laugh are attached to the second.
        var odrey = Walker(shop, "Odrey", x: -556, y: 66, height: 590, from: -1000, out var odreyFigure);
        var odreyLaugh = odreyFigure.Sound("shopping/odreyLaugh");
        odreyFigure.With(new ShoppingGameOdreyAnimator { laugh = odreyLaugh, walkAnimation = "push-cart" });
        var cart = Cart(odrey);
        var zorla = Walker(shop, "Zorla", x: -846, y: 22, height: 410, from: -1000, out var zorlaFigure);
        zorlaFigure.With(new ShoppingGameZorlaController { laugh = zorlaFigure.Sound("shopping/characterLaugh") });
        var collect = collecting.Add(new ShoppingCollectPhase
        {
            childCharacterTransform = zorla,
            parentCharacterTransform = odrey,
            characterEndTransform = shop.Child("Exit").At(420, 0),
            walkingOutroTime = 3,
        });

        // The register
        var counting = screen.Child("Counting").Stretched().Off();
        // Beside the goods, also beside six of them: in front of her pink clothes nobody could count doughnuts.
        var quenby = Walker(counting, "Quenby", x: -832, y: 250, height: 700, from: -900, out var quenbyFigure);
        // The skeleton has to be there as soon as Walker returns; without it, building stops here
        // with an exception.
        quenbyFigure.Get<SkeletonGraphic>()!.Skeleton!.Wear("tail", Skeleton.Nothing);
        quenbyFigure.With(new ShoppingGameQuenbyAnimator { laugh = quenbyFigure.Sound("shopping/quenbyLaugh") });
        var count = counting.Add(new ShoppingCountPhase { quenbyCharacterTransform = quenby, introCharacterWalkSpeed = 2 });
        // Made after the counting layer, so that the counter stands in front of Quenby.
        var checkout = screen.Child("Checkout").Stretched().Off();
        var checkoutTable = Counter(checkout, beltEnd: 1084);
        var register = Register(checkout);
        var stop = checkout.Child("Stop").At(-236, 0);
        var end = checkout.Child("End").At(600, 0);

        // Brings a counter of its own, whose belt ends at 130 instead of 1084 and leaves the right
        // side to the basket. The controller gets it as bag.table.
        var bag = Packing(screen.Child("Packing").Stretched().Off(), out var basketBack, out var basketFront);

        var banner = Banner(collecting);
        screen.Child("Curtain").Stretched().Plain(Palette.Paper, out var cloth).With(new Curtain { cloth = cloth });

        // Comes after the layers because it takes their finished components. The controller goes
        // through phases by index, so the order in that list is the order of play.
        root.Child("Game").With(new ShoppingGameController
        {
            mainCanvas = screen,
            hintButton = HintButton.AddTo(screen),
            hasHintButton = true,
            InitialHUD = StartDisplay.Blueprint,
            DifficultySetInGame = true,
            LevelThing = "library/fruit/apple",
            levels = Levels,
            phases = [collect, count, bag],
            background = background,
            banner = banner,
            onboardingCanvas = shop,
            shelvesGrid = shelves,
            itemContainerBlueprint = Shelf,
            itemBlueprint = Item,
            shoppingCartController = cart,
            mCheckoutCanvas = checkout,
            checkoutMachine = register,
            checkoutTable = checkoutTable,
            CheckoutgoToPos = stop,
            CheckoutgoToEndPos = end,
            basketBack = basketBack,
            basketFront = basketFront,
            basketTable = bag.table,
        });
        root.Child("Scene").With<ShoppingGameSceneController>();
        root.Child("Sounds").With(it => new ShoppingGameSoundBank(it));
        EndScreen.AddTo(root);
    }

    static SceneObject Row(SceneObject boards, string name, float left, float bottom)
    {
        var row = boards.Child(name).Sized(1500, Box.Y)
            .With<Grid>(grid => (grid.Cell, grid.Spacing, grid.Rows) = (Box, new(BoxGap, 0), 1));
        // With the pivot in the lower left corner, left and bottom name that corner. The upper row
        // then reaches from 48 to 272 and the lower one from -238 to -14, which leaves 62 between
        // them.
        row.Transform.Pivot = Vector2.Zero;
        return row.At(left, bottom);
    }

    /// <summary>Somebody who comes from outside and stops with their feet at a place seen from the lower edge.</summary>
    static SceneObject Walker(SceneObject parent, string who, float x, float y, float height, float from, out SceneObject figure)
    {
        // The outer object marks the final place and the inner one walks within it, so an x of 0
        // means arrived. Odrey, for example, begins at -556 - 1000 = -1556 from the middle.
        var walker = parent.Child(who + "'s Place").At(Anchor.Bottom, x, y).Child(who).At(from, 0);
        figure = walker.Child("Figure").Sized(height, height).At(Anchor.Bottom).Figure(who).Touchable();
        return walker;
    }

    static ShoppingCartController Cart(SceneObject pushedBy)
    {
        // Hangs on the part that walks, not on the figure, so it travels with her but stays apart
        // from the figure's own animation.
        var cart = pushedBy.Child("Cart").At(329, 192).Sized(620, 560).Scaled(0.7f);
        cart.Child("Back").Picture("shopping/cart-back").With<ContactShadow>();
        var front = cart.Child("Front").Picture("shopping/cart-front");
        var opening = cart.Child("Opening").At(40, 60).Sized(780, 710);
        // Fourteen spots, as many as the longest list has goods: 3 + 5 + 6 on Hard. Compare the
        // two before making a list longer.
        Vector2[] spots =
        [
            new(-30, -18), new(70, -20), new(170, -16), new(20, 10), new(120, 12), new(-70, 20), new(200, 24),
            new(-20, 72), new(80, 66), new(170, 78), new(30, 128), new(120, 130), new(-50, 130), new(75, 180),
        ];
        cart.OnClick(cart.Sound("shopping/rattle").Play);
        return cart.Add(new ShoppingCartController { itemPos = spots, opening = opening, front = front });
    }

    static ShoppingBanner Banner(SceneObject parent)
    {
        // Hidden, it has all its height above the screen, with its margin and shadow.
        const float Margin = 16;
        var banner = parent.Child("List Place").At(Anchor.Top).Child("Shopping List").At(Anchor.Top).Sized(400, 190 + 2 * Margin);
        // Inset by the margin above and below, the rim shows 190 of the 222, and its shadow, 10
        // lower, stays within the banner's own height. The paper lies 12 further in, hence its
        // radius of 70 - 12 = 58, which keeps both curves parallel.
        banner.Child("Rim").Stretched(0, Margin).Plain(Colour.White, out var rim, cornerRadius: 70)
            .Child("Paper").Stretched(12).Plain(CardColour, cornerRadius: 58);
        rim.Shadow = new(0, -10);
        banner.Child("Number").At(Anchor.Left).Label("", 110, Palette.Ink, out var label, text => text.Weight = FontWeight.Bold);
        banner.Child("Name").At(Anchor.Left).Label("", 48, Palette.Ink, out var name, text => text.Weight = FontWeight.Bold);
        var icons = banner.Child("Items").At(Anchor.Left);
        banner.Touchable();
        return banner.Add(new ShoppingBanner { Label = label, Name = name, itemContainer = icons, itemBlueprint = ListedItem });
    }

    /// <param name="beltEnd">Where the belt ends, from the middle of the screen.</param>
    static ShoppingCheckoutTable Counter(SceneObject parent, float beltEnd)
    {
        const float BeltStart = -1084;
        var table = parent.Child("Table").At(Anchor.Bottom).Sized(1140, 374);
        table.Child("Counter").At(Anchor.Bottom).Picture("shopping/counter", out var picture)
            .AnswersWhereTapped("games/pop", Burst.Touch);
        // Width and middle follow from the two ends: up to 1084 the belt is 2168 wide around 0, up
        // to 130 it is 1214 wide around -477. Rounding by half the height turns the ends into half
        // circles.
        var belt = table.Child("Belt").Sized(beltEnd - BeltStart, BeltHeight)
            .With<Mask>(mask => mask.CornerRadius = BeltHeight / 2);
        // The upper edge comes to 384 + 8 = 392, so goods standing at 384 overlap the belt a
        // little and seem to rest on its surface.
        belt.At(Anchor.Bottom, (BeltStart + beltEnd) / 2, CounterTop - BeltHeight + 8);
        // One pattern length wider than the belt and begun that far to the left, the strip can
        // slide right by up to 120 and still fill the mask. As the tiles repeat, a jump back by
        // that length is not seen.
        var conveyor = belt.Child("Pattern").Sized(beltEnd - BeltStart + BeltPattern, BeltHeight).At(Anchor.Left, -BeltPattern)
            .Picture("shopping/belt", image => image.Style = ImageStyle.Tiled)
            .Add(new MoveConveyor { patternLength = BeltPattern });
        // The middle of a piece that stands on the counter: 384 + 80 = 464 high. At -1184 a piece
        // 160 wide reaches to -1104, so it is still wholly outside the belt, which begins at
        // -1084.
        var start = table.Child("Start").At(Anchor.Bottom, -1024 - ItemSize, CounterTop + ItemSize / 2);
        return table.Add(new ShoppingCheckoutTable
        {
            startPositionOfItems = start,
            conveyor = conveyor,
            tableImage = picture,
            itemPlacementPadding = ItemGap,
            speed = BeltSpeed,
        });
    }

    static ShoppingCheckout Register(SceneObject parent)
    {
        var register = parent.Child("Register").Picture("shopping/register", out var picture).With<ContactShadow>().Touchable()
            .AnswersTap("games/till");
        // Anchored to the middle of the lower edge but held by its own lower left corner, so its
        // left side is at 263 however wide the picture is.
        register.Transform.AnchorMin = register.Transform.AnchorMax = new(0.5f, 0);
        register.Transform.Pivot = Vector2.Zero;
        register.At(263, CounterTop - 10);
        register.Child("Number").At(Anchor.Top, 0, -22).Sized(352, 80)
            .Label("", 84, Palette.Ink, out var number, text => text.Weight = FontWeight.Bold);
        // The first background belongs to key 1, so number n is found at n - 1. The two grids are
        // laid out for three keys each.
        return register.Add(new ShoppingCheckout
        {
            cashRegisterImage = picture,
            recieptText = number,
            keyboardGrid = Keys(register, "Keys 1 to 3", 268),
            keyboardGrid2 = Keys(register, "Keys 4 to 6", 110),
            numberButtonBlueprint = Key,
            numberButtonBackgrounds =
                [.. Enumerable.Range(1, ShoppingCheckout.Keys).Select(key => Resources.Sprite($"shopping/key-{key}"))],
        });
    }

    /// <summary>
    /// Three keys need 3 * 150 + 2 * 18 = 486 of the 520. With the rows at 268 and 110, 8 remain
    /// between them.
    /// </summary>
    static SceneObject Keys(SceneObject register, string name, float bottom) => register.Child(name).At(Anchor.Bottom, 0, bottom)
        .Sized(520, 150).With<Grid>(grid =>
        {
            (grid.Cell, grid.Spacing) = (new(150), new(18, 0));
            (grid.Columns, grid.Alignment) = (3, Anchor.Center);
        });

    /// <summary>The end of the belt, where everything goes into Zorla's basket.</summary>
    static ShoppingBagPhase Packing(SceneObject it, out Image basketBack, out Image basketFront)
    {
        // Her face is above the goods.
        var zorla = Walker(it, "Zorla", x: -60, y: 290, height: 640, from: -1200, out var figure);
        // A figure and controller of her own, apart from the Zorla at the shelves. She is made
        // before the counter, which therefore covers her feet.
        figure.With(new ShoppingGameZorlaController { laugh = figure.Sound("shopping/characterLaugh") });
        var table = Counter(it, beltEnd: 130);
        var basket = Basket(it, out basketBack, out basketFront);
        // The drop area reaches from 576 - 448 = 128 to 1024. It begins about where the belt ends
        // and is wider than the basket, which takes up 760 * 0.88, or about 669.
        return it.Add(new ShoppingBagPhase
        {
            table = table,
            itemGroupBlueprint = Group,
            basketRT = it.Child("Drop Area").At(576, 40).Sized(896, 900),
            container = it.Child("Hand Space").Stretched(),
            basket = basket,
            itemGoToPosOnConveyor = it.Child("Stop").At(20, 0),
            characterTransform = zorla,
            walkInSpeed = 1.5f,
        });
    }

    static ShoppingBaggingBasket Basket(SceneObject parent, out Image back, out Image front)
    {
        var basket = parent.Child("Basket").Sized(760, 380).Scaled(0.88f);
        basket.At(Anchor.Bottom, 566, CounterTop - 14);
        basket.Child("Back").At(Anchor.Bottom, 0, 312).Picture("shopping/basket-back", out back);
        // Made between the back and the front picture, so that goods put in here appear to lie in
        // the basket.
        var inside = basket.Child("Inside").Stretched();
        basket.Child("Front").At(Anchor.Bottom).Picture("shopping/basket-front", out front).With<ContactShadow>().Touchable();
        // A scale of 0 keeps the number invisible until it is enlarged.
        basket.Child("Count").At(0, -24).Scaled(0)
            .Label("", 250, "#fffaf0", out var count, text => text.Weight = FontWeight.Bold);
        basket.OnClick(basket.Sound("games/drop").Play);
        var above = basket.Child("Above").At(0, 420);
        var bottom = basket.Child("Bottom").At(0, 176);
        // Belongs to the layer and not to the basket, so goods on their way are not shrunk by its
        // 0.88 and pass in front of it.
        var flying = parent.Child("Flying").Stretched();
        return basket.Add(new ShoppingBaggingBasket
        {
            Container = inside,
            Count = count,
            goToPosBeforeEntering = above,
            goToPosInBag = bottom,
            asItemEntersParent = flying,
        });
    }
}
