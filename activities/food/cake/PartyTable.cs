/*
 * Builds the scene in which the baked cake is decorated and wires it to one
 * BirthdayCakeDecorationStage. The constructor works in a fixed order: the table and the cake go
 * under Group, the tool panels under Drawers, then comes the stage with its tools and button
 * blueprints, and last the buttons that call the stage. Panel, StampDrawer and Button hang their
 * objects under Drawers, and what slides is gathered in two lists that the stage is given as well.
 * Both roots start switched off, so they have to be turned on before anything is seen.
 */
using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Cake;

/// <summary>The table on which the cake is decorated, with the drawers around it.</summary>
public sealed class PartyTable
{
    const float Tile = 116;
    const float Gap = 8;
    const float SlideSeconds = 0.35f;

    // The outline of the cake in its picture
    const float HalfWidth = 430;
    /// <summary>
    /// Top and foot are ellipses of this half depth. The top reaches from 132 - 185 = -53 up to 132
    /// + 185 = 317; the near edge of the foot runs from -118 at the sides down to -303 in the
    /// middle.
    /// </summary>
    const float HalfDepth = 185;
    const float TopY = 132;
    const float FootY = -118;

    const float DabScale = 0.66f;

    /// <summary>Dark enough for white icing and daisies.</summary>
    static readonly Colour Board = "#d3eaee";

    static readonly Colour Chosen = "#ffc83d";

    /// <summary>
    /// Each name completes "cake/cake-" to the path of a picture, and so does the baked colour.
    /// Eight tiles just fill a panel of two columns and four rows; a ninth would need another row
    /// there.
    /// </summary>
    static readonly string[] Cakes = ["vanilla", "strawberry", "chocolate", "lemon", "blueberry", "mint", "rainbow", "party"];

    static readonly (string Word, Colour Colour)[] Icings =
    [
        ("pink", "#f58fb5"), ("white", "#ffffff"), ("red", "#ee5a52"), ("yellow", "#ffd44f"), ("green", "#86cf6e"),
        ("blue", "#6cc0ee"),
        ("purple", "#a48be0"), ("brown", "#a5683f"),
    ];

    /// <summary>
    /// Being in this list is what gives a stamp its flame. Height is that of the placed stamp, and
    /// its width follows from the picture.
    /// </summary>
    static readonly (string Picture, string Word, float Height)[] Candles =
    [
        ("cake/stamp/candle", "", 190), ("cake/stamp/number-3", "numbers/3", 200), ("cake/stamp/candle-pink", "", 190),
        ("cake/stamp/number-4", "numbers/4", 200), ("cake/stamp/candle-yellow", "", 190),
        ("cake/stamp/number-2", "numbers/2", 200),
        ("cake/stamp/number-5", "numbers/5", 200),
    ];

    static readonly (string Picture, string Word, float Height)[] Toppings =
    [
        ("cake/stamp/strawberry", "look/strawberry", 118), ("cake/stamp/star", "look/star", 118),
        ("cake/stamp/cherries", "look/cherries", 130), ("cake/stamp/cookie", "look/biscuit", 112),
        ("cake/stamp/heart", "look/heart", 112), ("cake/stamp/lollipop", "look/lollipop", 180),
        ("cake/stamp/blueberries", "look/blueberries", 112), ("cake/stamp/flower", "", 130), ("cake/stamp/sprinkles", "", 96),
        ("cake/stamp/orange", "look/orange", 116), ("library/fruit/raspberry", "look/raspberry", 104),
        ("library/food/doughnut", "look/doughnut", 118), ("library/animals/butterfly", "look/butterfly", 120),
        ("library/toys/rubber-duck", "look/rubber-duck", 130), ("library/toys/dinosaur", "look/dinosaur", 140),
        ("library/toys/car", "look/car", 110), ("library/toys/teddy", "look/teddy", 140),
    ];

    /// <summary>
    /// Ready and Clear are added after the stage has been given this list, because they need the
    /// stage themselves. So it has to stay one and the same list, and must not be swapped for a new
    /// one.
    /// </summary>
    readonly List<CardTransition> drawers = [];
    readonly List<CardTransition> finalButtons = [];

    /// <param name="party">Its canvas.</param>
    /// <param name="baked">The colour in which the cake came out of the oven.</param>
    /// <param name="speaks">Whether Zorla is heard.</param>
    public PartyTable(SceneObject party, string baked, Func<bool> speaks)
    {
        Group = party.Child("Decorating").Stretched().Off();
        Group.Child("Wall").At(Anchor.Top).Picture("cake/party-wall");
        Group.Child("Table").At(Anchor.Bottom).Picture("cake/party-table");
        Group.Child("Cups").At(-876, 316).Picture("cake/party-cups").With<Nudge>();
        Group.Child("Presents").At(664, 330).Picture("cake/party-things").With<Nudge>();
        var onlooker = BirthdayCakeScene.ZorlaBehindTable(Group, -610, speaks).Object;
        drawers.Add(Slides(onlooker, 0, -420));

        // Near and Far show nothing; they only hold the two places and scales between which the
        // stage zooms. The cake starts with the values of Near, so change both together.
        var near = Group.Child("Near").At(0, 44).Scaled(1.08f);
        var far = Group.Child("Far").At(8, 44).Scaled(0.72f);
        var cake = Group.Child("Cake").At(0, 44).Scaled(1.08f).With<PopsIn>();
        cake.Child("Picture").Picture("cake/cake-" + baked, out var picture, image => image.Shadow = new(4, -7));
        // The near edge of the top from left to right, then that of the foot from right to left.
        // Without the reversal the outline would cross itself.
        var side = cake.Child("Cake Side").Add<PolygonShape>(shape => shape.Points = [.. Arc(TopY), .. Arc(FootY).Reverse()]);
        // The near and the far half together make the whole ellipse of the top. It shares its near
        // edge with the side, so the two meet without a gap.
        var top = cake.Child("Cake Top")
            .Add<PolygonShape>(shape => shape.Points = [.. Arc(TopY), .. Arc(TopY, up: true).Reverse()]);
        var decorations = cake.Child("Decorations").With<SortingGroup>(group => group.ByDepth = true);
        // Both are children of the cake and therefore move and scale with it. They lie well inside
        // the top, whose middle is at (0, 132).
        LineBegins = cake.Child("Line Begins").At(-260, 130);
        LineEnds = cake.Child("Line Ends").At(220, 110);

        // Panel, StampDrawer and Button read this property, so it has to be set before the first
        // of them is called.
        Drawers = party.Child("Drawers").Stretched().Off();
        var icings = Panel("Icings", Anchor.Left, 26, -330);
        var colours = Panel("Colours", Anchor.Right, -26, 330);
        Stamps = StampDrawer();

        // On this side of the table, which ends below the screen
        var beside = Group.Child("Zorla Beside").At(690, -300 - Screen.Beyond).Sized(646, 950).Figure("Zorla", out var zorla)
            .With(new ZorlaBakes { figure = zorla, speaks = speaks }).With<SkeletalAnimationEvent>();
        // The baked colour becomes the first colour tool: false sorts before true, and OrderBy
        // keeps the order of equals. With "lemon" the row begins lemon, vanilla, strawberry,
        // chocolate, blueberry.
        var stage = new BirthdayCakeDecorationStage
        {
            cakeTopCollider = top, cakeMidCollider = side, cakeDecorationsParent = decorations,
            cakeToolButtonBlueprint = ColourButton, decorationToolButtonBlueprint = StampButton,
            icingToolButtonBlueprint = IcingButton,
            cakeColorToolDrawer = colours, cakeStampToolDrawer = Stamps, cakeIcingToolDrawer = icings,
            cakeBackground = picture, cakeContainer = cake, cakeZoomInTransform = near, cakeZoomOutTransform = far,
            zorlaTransition = Slides(beside, 1000, 0),
            zorlaAnimation = beside.Add<SkeletalAnimationAction>(it => it.mySkeleton = zorla),
            toolDrawerTransitions = drawers, finalButtonTransitions = finalButtons,
            cakeColorTools = [.. Cakes.OrderBy(cake => cake != baked).Select(ColourTool)],
            cakeStampTools = [.. MixedStamps().Select(StampTool)],
            cakeIcingTools = [.. Icings.Select(IcingTool)],
        };
        Stage = stage;

        Ready = Button("Ready", "star", Anchor.TopRight, -40, -34, stage.ZoomOut);
        drawers.Add(Slides(Ready, 0, 260));
        // No press is passed here, as ClearButton holds the stage and deals with it.
        var clear = Button("Clear", "bin", Anchor.BottomRight, -40, 30, null).Scaled(0.85f)
            .With(new ClearButton { stage = stage });
        drawers.Add(Slides(clear, 0, -260));
        var goOn = Button("Go On", "brush", Anchor.Bottom, -480, 40, stage.ZoomIn).Scaled(1.2f);
        Finish = Button("Finish", "tick", Anchor.Bottom, -180, 40, stage.CompleteStage).Scaled(1.2f);
        finalButtons.AddRange([Slides(goOn, 0, -320), Slides(Finish, 0, -320)]);
        // Comes last, so that both lists are full and every button exists when the stage becomes
        // part of the scene.
        Group.With(stage);
    }

    public BirthdayCakeDecorationStage Stage { get; }
    public SceneObject Group { get; }
    public SceneObject Drawers { get; }
    public SceneObject Stamps { get; }
    public SceneObject Ready { get; }
    public SceneObject Finish { get; }

    /// <summary>Two places on the cake between which a line of icing looks good.</summary>
    public SceneObject LineBegins { get; }
    public SceneObject LineEnds { get; }

    // Tools

    /// <summary>In another order each time, with a candle always in view.</summary>
    static IEnumerable<(string Picture, string Word, float Height)> MixedStamps()
    {
        const int CandleEvery = 3;
        var stamps = ShuffleUtility.Fisher_Yates_CardDeck_Shuffle(Toppings.ToList());
        var candles = ShuffleUtility.Fisher_Yates_CardDeck_Shuffle(Candles.ToList());
        // Each insertion moves the rest along, so the candles end up at 0, 3, 6 and so on to 18,
        // with two toppings between them and the remaining five of the seventeen at the end. Seven
        // candles need at least twelve toppings, or the last index would lie beyond the list.
        for (var i = 0; i < candles.Count; i++)
            stamps.Insert(i * CandleEvery, candles[i]);
        return stamps;
    }

    /// <summary>
    /// One picture serves both as the tile in the drawer and as the look that the cake takes on.
    /// </summary>
    static BirthdayCakeCakeColorTool ColourTool(string cake)
    {
        var picture = Resources.Sprite("cake/cake-" + cake);
        return new() { Name = cake, uiImage = picture, cakeColorImage = picture };
    }

    /// <summary>
    /// The highlight is found by the last part of the path alone: "library/fruit/raspberry" leads
    /// to "cake/chosen/raspberry". Two stamps from different folders must therefore not share a
    /// file name.
    /// </summary>
    static BirthdayCakeStampTool StampTool((string Picture, string Word, float Height) stamp)
    {
        var picture = Resources.Sprite(stamp.Picture)!;
        return new()
        {
            Name = stamp.Picture,
            uiImage = picture,
            uiHighlightImage = Resources.Sprite("cake/chosen/" + Path.GetFileName(stamp.Picture)),
            Word = stamp.Word,
            topStampBlueprint = new("Stamp", it =>
            {
                // Keeps the picture's proportions: one of 200 by 400 with a Height of 200 becomes
                // 100 by 200.
                it.Sized(picture.Size.X * stamp.Height / picture.Size.Y, stamp.Height)
                    .With<Image>(image => image.Sprite = picture);
                // It stands where the finger was.
                it.Transform.Pivot = new(0.5f, 0.12f);
                if (Candles.Contains(stamp))
                    Light(it, stamp.Height / picture.Size.Y);
            }),
        };
    }

    /// <summary>A flame that moves lies over the one in the picture.</summary>
    static void Light(SceneObject candle, float scale)
    {
        // Measured from the top edge in pixels of the unscaled picture, and the same for all
        // candles. At a scale of 0.5 the flame sits 34 below the top and is 24 by 32.
        const float Wick = -68;
        var flame = candle.Child("Flame").At(Anchor.Top, 0, Wick * scale).Sized(48 * scale, 64 * scale).Picture("cake/flame")
            .With<Flame>();
        // The pivot is at the bottom middle, so the foot of the flame stays on the wick whatever
        // its size.
        flame.Transform.Pivot = new(0.5f, 0);
    }

    static BirthdayCakeIcingTool IcingTool((string Word, Colour Colour) icing) => new()
    {
        Name = icing.Word,
        icingColor = icing.Colour,
        Word = "names/" + icing.Word,
        topIcingSplatBlueprint = Dab("cake/icing-top", icing.Colour),
        sideIcingSplatBlueprint = Dab("cake/icing-side", icing.Colour),
    };

    /// <summary>There may be thousands: they share one picture.</summary>
    static Blueprint Dab(string path, Colour colour)
    {
        // Loaded once per blueprint, outside the lambda, so that every dab made from it uses the
        // same sprite.
        var picture = Resources.Sprite(path)!;
        return new("Dab", it => it.Sized(picture.Size.X, picture.Size.Y).Scaled(DabScale)
            .With<Image>(image => (image.Sprite, image.Colour) = (picture, colour)));
    }

    // Buttons

    static readonly Blueprint ColourButton = new("Colour", it =>
    {
        it.Touchable();
        // Lies behind the picture, which is inset by 8, and so shows as a rim around it.
        it.Child("Chosen").Stretched().Plain(Chosen, out var chosen, cornerRadius: 30);
        it.Child("Picture").Stretched(8).With(out Image picture, image => image.KeepsRatio = true);
        it.With<ToolButton>().With(new BirthdayCakeDecorationButton { highlight = chosen, main = picture });
    });

    static readonly Blueprint StampButton = new("Stamp", it =>
    {
        it.Touchable();
        // Has no sprite of its own yet: each stamp tool brings its highlight picture. That is why
        // there is no plain colour here as on the other two buttons.
        it.Child("Chosen").Stretched().With(out Image chosen, image => image.KeepsRatio = true);
        it.Child("Picture").Stretched(12).With(out Image picture, image => image.KeepsRatio = true);
        it.With<ToolButton>().With(new BirthdayCakeDecorationButton { highlight = chosen, main = picture });
    });

    static readonly Blueprint IcingButton = new("Icing", it =>
    {
        it.Touchable();
        it.Child("Chosen").Stretched().Plain(Chosen, out var chosen, cornerRadius: 30);
        // The plate is the main image and the dab lies on it as the bonus, so the two can be
        // treated separately.
        it.Child("Plate").Stretched(10).Plain("#b9d6dc", out var plate, cornerRadius: 48);
        it.Child("Dab").Stretched(16).Picture("cake/icing-top", out var dab, image => image.KeepsRatio = true);
        it.With<ToolButton>().With(new BirthdayCakeDecorationButton { highlight = chosen, main = plate, bonus = dab });
    });

    SceneObject Button(string name, string sign, Anchor corner, float x, float y, Action? press)
    {
        var it = Drawers.Child(name).At(corner, x, y).Picture("ui/button/" + sign).With<Button>();
        return press == null ? it : it.OnClick(press);
    }

    // Drawers

    /// <summary>Two columns of small tiles.</summary>
    SceneObject Panel(string name, Anchor side, float x, float slideX)
    {
        // With these numbers the panel is 2 * 116 + 8 + 28 = 268 wide and 4 * 124 - 8 + 28 = 516
        // high. It stands 26 from the edge, so a slide of 330 takes it wholly off the screen.
        const float Margin = 14;
        const int Rows = 4;
        var panel = Drawers.Child(name).At(side, x, -30)
            .Sized(2 * Tile + Gap + 2 * Margin, Rows * (Tile + Gap) - Gap + 2 * Margin).Plain(Board, 44).Touchable();
        drawers.Add(Slides(panel, slideX, 0));
        // The caller gets the inner grid, where the buttons go, and not the panel, which only the
        // list of drawers needs. Less its margins the panel is 240 wide, just two tiles and a gap.
        return panel.Child("Tools").Stretched(Margin).With<Grid>(grid =>
            (grid.Cell, grid.Spacing, grid.Columns) = (new(Tile), new(Gap), 2));
    }

    SceneObject StampDrawer()
    {
        // The view is inset by 12 on each side, which leaves 1460 - 24 = 1436 by 156: one row of
        // cells, cut off by the mask at both ends.
        const float Cell = 156;
        var panel = Drawers.Child("Stamps").At(Anchor.Bottom, 0, 16).Sized(1460, Cell + 24).Plain(Board, 44).Touchable();
        drawers.Add(Slides(panel, 0, -260));
        var view = panel.Child("View").Stretched(12).Touchable().With<Mask>(mask => mask.CornerRadius = 34);
        var row = view.Child("Items").At(Anchor.Left).Sized(1436, Cell).With(out Grid grid, grid =>
            (grid.Cell, grid.Spacing, grid.Rows, grid.Alignment) = (new(Cell), new(6, 0), 1, Anchor.Left));
        view.With(new InfinityScrollerHorizontal { grid = grid, deceleration = 900, RollsIn = -900 });
        return row;
    }

    /// <summary>
    /// The offset is counted from the object's own place, so place it first. The caller has to hand
    /// the transition on, to a list or to the stage, or nothing will move it.
    /// </summary>
    static CardTransition Slides(SceneObject it, float x, float y) => it.Add<CardTransition>(card =>
        (card.concealPositionOffset, card.transitionTime, card.easing) = (new(x, y, 0), SlideSeconds, Ease.OutCubic));

    /// <summary>The near half of an ellipse from left to right, or its far half.</summary>
    static IEnumerable<Vector2> Arc(float y, bool up = false)
    {
        const int Steps = 16;
        for (var step = 0; step <= Steps; step++)
        {
            // The angle runs from 0 to pi in 17 points. For the near half, step 0 gives (-430, y),
            // step 8 gives (0, y - 185) and step 16 gives (430, y).
            var (sin, cos) = MathF.SinCos(MathF.PI * step / Steps);
            yield return new(-HalfWidth * cos, y + (up ? HalfDepth : -HalfDepth) * sin);
        }
    }
}
