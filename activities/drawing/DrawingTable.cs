/*
 * Builds the drawing table as one tree of objects, in which later children lie over earlier ones.
 * The constructor does it all, and its order counts: the photos and buttons need the Canvas, the
 * drawers need their tools, and the list of what photos leave out needs everything. Tools, paints
 * and the paper's screen controller share one LineConfig, through which a chosen tool or colour
 * reaches the drawing. The screen is reckoned as 2048 by 1152 with its middle at 0; the paper's
 * right side is fixed, so a wider paper grows to the left.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

/// <summary>
/// The table at which both games are played: the paper in the middle, on the left the drawers from which stickers are pulled onto
/// it, on the right paints and tools.
/// </summary>
sealed class DrawingTable
{
    // Below the buttons in the corners.
    const float Top = 362;
    /// <summary>
    /// Ends 36 above the lower edge of the screen at -576, which leaves 902 units for the tools.
    /// </summary>
    const float Bottom = -540;

    /// <summary>Where the paper ends, from the middle of the screen.</summary>
    const float PaperEdge = 512;

    // Four of them stand between the paper and the edge of the screen.
    const float ButtonSize = 118;
    /// <summary>
    /// Four steps and the margin of 6 take 494 of the 512 units there are, with gaps of 4 between
    /// the buttons.
    /// </summary>
    const float ButtonStep = 122;

    /// <summary>A sticker without a motion of its own.</summary>
    static readonly Blueprint Drop = new("Landing", it => it.With(new StampAnimation { animationTarget = it.Child("Still") }));

    static readonly Blueprint ClearQuestion =
        new Dialog("Clear Drawing", "drawing/clear", "drawing/VOclear", Pose: "talk").Make<ColouringBookClearDialogue>(
            ("Close", "ui/button/heart", it => it.OnCancelPressed), ("Clear", "ui/button/bin", it => it.ClearCanvasButtonPushed));

    /// <summary>
    /// The one instance for all; a tool or paint with another would no longer reach the paper.
    /// </summary>
    readonly LineConfig line = new();
    /// <summary>
    /// Their order here is their order on the screen from top to bottom.
    /// </summary>
    readonly List<ToolController> tools = [];

    public readonly SceneObject Table;
    public readonly ZorlaCanvasController Canvas;
    public readonly ColouringBookPalletAssigner Palette;

    /// <summary>Holds the stickers.</summary>
    public readonly SceneObject Stickers;

    /// <param name="width">Of the paper, which leaves room on its left.</param>
    public DrawingTable(SceneObject root, int width, int height, Func<DrawingTable, ToolController>? extraTool = null)
    {
        root.Child("Background").With<Canvas>().Child("Wood").Stretched().Picture("drawing/background")
            .AnswersWhereTapped("games/pop", Burst.Touch);
        Table = root.Child("Table").With<Canvas>();
        var sounds = root.Child("Sounds");
        // The paper's left side lies at 512 - width, so this room is what remains up to the
        // screen's edge at -1024: 512 for a paper 1024 wide. The friends are added before the page
        // and so stay behind it.
        AddFriends(room: 1024 + PaperEdge - width, sounds.Add(new ColouringBookSoundBank(sounds)));
        Canvas = AddPage(width, height);
        Palette = AddPalette();
        var photos = CaptureCamera.AddTo(root, Canvas.paper.Object);
        AddButtons(root, photos);

        var brush = AddTool("Brush Tool", "brush", PaintBrush.Brush);
        brush.defaultSelected = true;
        AddTool("Crayon Tool", "crayon", PaintBrush.Crayon);
        AddTool("Ink Tool", "ink", PaintBrush.Ink);
        AddTool("Eraser Tool", "eraser", PaintBrush.Eraser);
        // It is called when Table, Canvas and Palette are set but Stickers is still null. AddTool
        // enters its tools in the list itself; this one is entered here and so stands between the
        // eraser and the stickers.
        if (extraTool != null)
            tools.Add(extraTool(this));
        var stickers = AddTool("Stamp Tool", "stamp");
        var wands = AddTool("FX Tool", "effect");
        // Each tool stands in the middle of an equal share of the height. Six get about 150 each,
        // from 287 down to -465; seven get about 129, which just holds a tool 126 high, and an
        // eighth would make them overlap.
        for (var i = 0; i < tools.Count; i++)
            tools[i].Object.At(Anchor.Right, 0, float.Lerp(Top, Bottom, (i + 0.5f) / tools.Count));

        var stickerDrawer = AddDrawer("Sticker Drawer", stickers, Sticker.All.Select(sticker => Stamp(sticker, sticker.Picture)));
        var wandDrawer = AddDrawer("Wand Drawer", wands, Wand.All.Select(Waved));
        // The grid that the scroller moves, so a sticker copied into it joins the others in the
        // drawer.
        Stickers = stickerDrawer.Scroller._Grid.Object;
        Table.Child("Chosen").With<ColouringStarSelect>().Child("Star").At(-46, 44).Picture("drawing/star");
        Table.Child("Choice").With(new ColouringBookButtonGroup { lastBrush = brush });
        // It must let touches through, or the dragged picture would come between the finger and
        // the paper.
        Table.Child("Dragged Sticker").With<CanvasGroup>(group => group.BlocksTouch = false).With(out Image dragged)
            .With(new StampDragClone { _Image = dragged });

        Table.Child("Help").Sized(420, 420).With(it => new DrawingHelp
        {
            Tutorial = Tutorial.AddTo(root), Place = it, Drawers = [stickerDrawer, wandDrawer],
        });
        // Has to stay last: the list is made once, from the children there are now, and anything
        // added to the table later would appear in the photos.
        photos.Without = [.. Table.Children.Where(it => it != Canvas.Object)];
    }

    ZorlaCanvasController AddPage(int width, int height)
    {
        // Half a width left of the paper's edge, so that the right side stays at 512: a width of
        // 1200 puts the middle at -88 and the left side at -688.
        var page = Table.Child("Page").At(PaperEdge - width / 2, 0).Sized(width, height);
        page.Child("Shadow").Stretched(-14).At(5, -12).Plain("#3a2b3326", 30);
        page.Child("Board").Stretched(-14).Plain("#c98f52", 22);
        var paper = page.Child("Paper").Stretched().With(out Image drawing).Touchable();
        // Lies over the whole paper, so it must not catch the touches meant for drawing.
        var landing = page.Child("Landing").Stretched().With<CanvasGroup>(group => group.BlocksTouch = false);
        landing.Child("Around").Stretched().With<FXToolStampingAnime>();

        // Screen, injector and the buttons for undo and redo all work on this one canvas, whose
        // paper is the image that the child sees.
        var canvas = new ZorlaCanvasController(width, height) { paper = drawing };
        var screen = new ZorlaScreenCameraController { LineConfig = line, Canvas = canvas };
        var injector = new ColouringBookTextureInjector { Canvas = canvas };
        page.With(canvas).With(screen).With(injector);
        paper.With(new StampSheetController { injector = injector, screen = screen, animationCanvas = landing, drop = Drop });
        return canvas;
    }

    // Paints

    ColouringBookPalletAssigner AddPalette()
    {
        var palette = new ColouringBookPalletAssigner { _ColourButtonBlueprint = Paint(line) };
        // Lies between the paper's edge at 512 and the tools, whose places begin at 834.
        var place = Table.Child("Palette").At(656, (Top + Bottom) / 2).With(palette);
        place.Child("Rainbow").With(it => new RainbowColourToolController
        {
            LineConfig = line,
            Active = Marker(it),
            MainColor = Swatch(it, "drawing/swatch-rainbow"),
            colours = ["#e8534c", "#f7953a", "#ffd95a", "#78b74c", "#5fc3e3", "#9b7fd4"],
        });
        return palette;
    }

    /// <summary>
    /// The function runs for each copy of the blueprint, so each paint has its own marker and
    /// swatch but the same line.
    /// </summary>
    static Blueprint Paint(LineConfig line) => new("Colour", it => it.With(new ColouringBookColourController
    {
        LineConfig = line, Active = Marker(it), MainColor = Swatch(it, "drawing/swatch"),
    }));

    static SceneObject Marker(SceneObject it)
    {
        // Sizes the button itself as well. The initialisers call this before Swatch, so the marker
        // of 152 lies under the rim of 140 and is seen as a ring 6 wide.
        it.Sized(ColouringBookPalletAssigner.Swatch, ColouringBookPalletAssigner.Swatch);
        return it.Child("Chosen").Sized(152, 152).Picture("drawing/swatch-marker");
    }

    static Image Swatch(SceneObject it, string picture)
    {
        // The rim is 10 wider than the paint on each side and takes no touches itself.
        it.Child("Rim").Sized(140, 140).Picture("drawing/swatch-rim");
        it.Child("Paint").Sized(120, 120).Picture(picture, out var paint).Touchable();
        return paint;
    }

    // Tools

    ToolController AddTool(string name, string picture, PaintBrush? brush = null)
    {
        var tool = Lay(Table.Child(name), picture, new ToolController { Brush = brush, LineConfig = line });
        tools.Add(tool);
        return tool;
    }

    /// <summary>Lays a tool at the right edge of the table, its tip to the left.</summary>
    public T Lay<T>(SceneObject it, string picture, T tool) where T : ToolController
    {
        const float SeenWidth = 190;
        // The slide is 340 long but its place only 190, so 150 of the tool hang over the edge of
        // the screen.
        it.Sized(SeenWidth, 126);
        var slide = it.Child("Slide").At(Anchor.Left).Sized(340, 150);
        tool._DisplayOn = slide.Child("Halo").Stretched().Picture($"drawing/tool/{picture}-halo");
        // A tool without a brush fails this pattern too, not only a brush that takes no colour.
        // The paint is added before the body and so lies under it.
        if (tool.Brush is { TakesColour: true })
            slide.Child("Paint").Stretched().Picture($"drawing/tool/{picture}-paint").With(new ShowsColour { LineConfig = line });
        slide.Child("Body").Stretched().Picture($"drawing/tool/{picture}").Touchable();
        tool._TransitionTransform = slide;
        // Joined to the object only when its halo and slide are set.
        it.With(tool);
        return tool;
    }

    // Drawers

    StampDrawerController AddDrawer(string name, ToolController tool, IEnumerable<Blueprint> items)
    {
        const float Width = 296;
        const float Height = 950;
        // Pushed 24 beyond the corner, so that its rounded corners there are out of sight.
        var drawer = Table.Child(name).At(Anchor.BottomLeft, -24, -24).Sized(Width, Height);
        // In taller windows it reaches farther down.
        const float Below = 220;
        drawer.Child("Board").Stretched().Plain("#fffaf0", 44).Touchable().Transform.OffsetMin = new(0, -Below);
        // The view grows by 220 with the board and moves down by half of that. Its margins are 34
        // on the left and 10 on the right; 24 of the left one lie outside the window, so both look
        // alike.
        var view = drawer.Child("View").At(12, 12 - Below / 2).Sized(Width - 44, Height - 44 + Below).Touchable()
            .With<Mask>(mask => mask.CornerRadius = 36);
        var stamps = view.Child("Items").At(Anchor.Top).Sized(Width - 44, Height)
            .With(out Grid grid, it => (it.Cell, it.Spacing) = (new(206, 196), new(0, 14)));
        (grid.Columns, grid.Alignment) = (1, Anchor.Top);
        foreach (var item in items)
            item.CopyTo(stamps);
        var scroller = new InfinityScroller
        {
            _Grid = grid, _MenuOpenVelocity = 500, _OpeningDeacceleration = 700, _Deacceleration = 900,
        };
        view.With(scroller);

        // The open drawer reaches from -24 to 272, counted from the left edge; moved by -360 it
        // ends at -88 and is wholly out of sight.
        var slide = new CardTransition
        {
            target = drawer, concealPositionOffset = new(-360, 0, 0), transitionTime = 0.35f, easing = Ease.OutCubic,
        };
        drawer.With(slide);
        // A child of the table and not of the drawer, so that it is not carried off when the
        // drawer slides away.
        return Table.Child(name + " Handle").Add(new StampDrawerController { Tool = tool, Drawer = slide, Scroller = scroller });
    }

    /// <summary>A sticker in the drawer. One that nobody knows here has no motion of its own.</summary>
    public static Blueprint Stamp(Sticker? sticker, Texture picture) => new("Sticker", it => it.With(new StampController
    {
        stampTexture = picture,
        imageComponent = InDrawer(it, picture),
        _PulledOutScale = 0.75f,
        stampAnimation = sticker?.Animation,
        StickerAudioName = sticker?.AudioName ?? "Default",
    }));

    /// <summary>
    /// All wands give the same audio name, under which the sound bank keeps five sounds.
    /// </summary>
    static Blueprint Waved(Wand wand) => new(wand.Kind + " wand", it => it.With(new FreeDrawFXTool
    {
        stampTexture = wand.Picture,
        imageComponent = InDrawer(it, wand.Picture),
        StickerAudioName = "Wand",
        StampingDelay = 0.11f,
        Stamps = [.. wand.Stamps],
        OnDragAnimation = wand.OnDragAnimation,
    }));

    static Image InDrawer(SceneObject it, Texture picture)
    {
        // The image fills its cell whatever the picture's shape, and KeepsRatio keeps that from
        // distorting it.
        it.Child("Picture").Stretched().With(out Image image).Touchable();
        (image.Sprite, image.KeepsRatio) = (new(picture), true);
        return image;
    }

    // Around the paper

    void AddButtons(SceneObject root, CaptureCamera photos)
    {
        // Kept, unlike the redo, because the question below asks it whether the canvas is clear
        // already and no question is needed.
        var undo = AddUndo("Undo", 3, isRedo: false);
        AddUndo("Redo", 2, isRedo: true);
        AddButton("Camera", 1).OnTap(photos.Capture, "games/camera").With<DisableWhenDrawing>();

        var question = new ClearCanvasModalParent { ModalToSpawn = ClearQuestion, IsNeeded = () => !undo.IsCanvasCleared() };
        // Renamed only afterwards, since AddButton takes the picture from the name: "Bin" leads to
        // ui/button/bin.
        AddButton("Bin", 0).OnTap(question.ShowModal, "drawing/brushButton").With<DisableWhenDrawing>().Name = "Clear";
        root.Child("Question").With(question);
    }

    /// <summary>
    /// Undo and redo are built alike and differ in IsRedo alone. Both work on Canvas, so AddPage
    /// must have run before.
    /// </summary>
    ColouringBookUndoController AddUndo(string name, int place, bool isRedo) => AddButton(name, place).With(out Button button)
        .With(new UndoActiveButtonController { Canvas = Canvas, IsRedo = isRedo })
        .Add(new ColouringBookUndoController { _CanvasController = Canvas, _MainButton = button, IsRedo = isRedo });

    /// <param name="place">Counted from the edge of the screen.</param>
    SceneObject AddButton(string name, int place) => Table.Child(name).At(Anchor.TopRight, -6 - place * ButtonStep, -50)
        .Sized(ButtonSize, ButtonSize).Picture("ui/button/" + name.ToLowerInvariant());

    /// <summary>They look over the table's edge.</summary>
    /// <param name="room">As much of the table is seen on the left of the paper.</param>
    void AddFriends(float room, ColouringBookSoundBank bank)
    {
        var friends = Table.Child("Friends");
        // It is 1 for a paper 1024 wide. A paper of 1200 leaves a room of 336, which shrinks the
        // friends to about 0.66: Zorla from 450 to 295.
        var share = room / 512;
        friends.With(new EncouragementController
        {
            _Animators = [new("cheer", Friend("Zorla", 0.31f, 450)), new("jump-laugh", Friend("Kelto", 0.73f, 370))],
        });

        SkeletonGraphic Friend(string who, float place, float height)
        {
            // Scaled before it is used, because the place depends on it as well: the middle lies
            // 0.12 of the height above the screen's lower edge, so 0.38 of the figure's frame is
            // hidden below it.
            height *= share;
            friends.Child(who).At(room * place - 1024, height * 0.12f - 576).Sized(height, height).Figure(who, out var figure)
                .Touchable().With(new Talker { IsSpeaking = () => bank.Speaks(who) }).With(new Ticklish { Who = who });
            return figure;
        }
    }
}
