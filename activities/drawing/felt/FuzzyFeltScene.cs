/*
 * Builds the felt board in code: Build hangs table, board, strip, basket, dialogue and buttons
 * under the root, keeps the parts it needs in locals and hands them to the game controller, which
 * runs the play. A part must exist before whatever takes it, and later children lie above earlier
 * ones, so the order of the statements is also the order of the layers. The blueprints are
 * templates: the controller copies a piece into the strip from one and, when it is tapped down or
 * pulled out, onto the board from another.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

/// <summary>A felt board in a wooden frame, with a strip of pieces below it.</summary>
public static class FuzzyFeltScene
{
    public const string Name = "FuzzyFelt";

    const float BoardWidth = 1560;
    const float BoardHeight = 856;
    const float BoardY = 98;

    const float StripWidth = 1624;
    const float StripHeight = 196;

    static readonly Blueprint PieceInStrip = new("Piece", it =>
    {
        // The picture is a child of its own because the grid places the piece, while gliding and
        // rocking move the picture inside it.
        it.Child("Picture").Stretched(6).With(out Image image, picture => picture.KeepsRatio = true).Touchable()
            .With(out Wobble wobble, rocking => (rocking.Growth, rocking.Angle) = (1.1f, 10));
        it.With(new FuzzyFeltStampButton { StampImage = image, Wobble = wobble });
    });

    static readonly Blueprint PieceOnBoard = new("Felt", it =>
    {
        // Turning acts on this picture, moving and scaling on the piece around it; the angle that
        // is saved is the picture's.
        it.Child("Picture").Stretched().With(out FeltPicture image).Touchable();
        it.With(new FuzzyFeltStamp { image = image });
    });

    static readonly Blueprint Thumbnail = new("Background", it =>
    {
        it.Plain(Colour.White, 34).Touchable().With<Button>();
        it.Child("Picture").Stretched(12).With<Image>(picture => picture.CornerRadius = 24);
    });

    static readonly Blueprint ClearQuestion =
        new Dialog("Clear Felt", "felt/clear", "felt/VOclear", Pose: "talk").Make<ColouringBookClearDialogue>(
            ("Close", "ui/button/heart", it => it.OnCancelPressed), ("Clear", "ui/button/bin", it => it.ClearCanvasButtonPushed));

    public static void Build(SceneObject root)
    {
        root.Child("Background").With<Canvas>().Child("Wood").Stretched().Picture("felt/table")
            .AnswersWhereTapped("games/pop", Burst.Touch);
        var table = root.Child("Table").With<Canvas>();
        var friends = table.Child("Friends").Stretched().At(0, 34);
        friends.Child("Zorla").At(-916, 0).With(new FuzzyFeltWatcher { Who = "Zorla", Height = 284 });
        friends.Child("Kelto").At(916, 0).With(new FuzzyFeltWatcher { Who = "Kelto", Height = 258 });

        var board = table.Child("Board").At(0, BoardY).Sized(BoardWidth, BoardHeight).With<Mask>();
        board.Child("Felt").Stretched().With(out Image background);
        // Touchable although it shows nothing itself, because the controller waits here for taps
        // on the bare felt.
        var pieces = board.Child("Pieces").Stretched().Touchable();

        // It hides the corners of the board, which photos show whole.
        var frame = table.Child("Frame").At(0, BoardY - 4).Picture("felt/frame");

        var strip = AddStrip(table, out var content);
        var basket = AddBasket(table);

        var hand = GestureHand.AddTo(root);
        var camera = CaptureCamera.AddTo(root, board);
        camera.Without = [frame];
        // Pieces in a finger's hold or flying home hang under Hand, so they do not count here as
        // lying on the board.
        var question = new ClearCanvasModalParent { ModalToSpawn = ClearQuestion, IsNeeded = () => pieces.Children.Count > 0 };
        root.Child("Question").With(question);
        // Smaller than what children need more often.
        table.Child("Clear").At(Anchor.TopRight, -46, -56).Scaled(0.75f).Picture("ui/button/bin")
            .OnTap(question.ShowModal, "felt/drawerButton");
        table.Child("Camera").At(Anchor.TopRight, -26, -216).Picture("ui/button/camera").OnTap(camera.Capture, "games/camera");

        var choose = table.Child("Backgrounds").At(Anchor.TopLeft, 24, -222).Sized(164, 132).Plain(Colour.White, 34).Touchable();
        choose.Child("Picture").Stretched(12).With(out Image current, picture => picture.CornerRadius = 24);

        // Must match the board in place and size: a drag measures a piece's position on the board
        // against the finger's place in here. It has no mask, unlike the board, so a piece stays
        // whole on its way to the basket. This becomes the controller's Hand; the local named hand
        // is the one that shows gestures.
        var held = table.Child("Hand").At(0, BoardY).Sized(BoardWidth, BoardHeight);
        // Made after strip, buttons and Hand, so it covers them while open. The help stays quiet
        // as long as it is active.
        var panel = table.Child("Background Panel").Stretched().Off();
        var veil = panel.Child("Veil").Stretched().Plain("#3a2b3366").Touchable();
        // Three columns take 3 * 460 + 2 * 40 = 1460 of the board's 1560, and two rows take 568 of
        // its 856; a third row would need 872 and stick out.
        panel.Child("Choice").At(0, BoardY).Sized(BoardWidth, BoardHeight).With(out Grid selector, grid =>
            (grid.Cell, grid.Spacing, grid.Columns, grid.Alignment) = (new(460, 264), new(40), 3, Anchor.Center));

        var game = new FuzzyFeltGameController
        {
            mainCanvas = table,
            stampButtonBlueprint = PieceInStrip,
            stampBlueprint = PieceOnBoard,
            stampParent = pieces,
            Hand = held,
            StampsContentContainer = content,
            StampsPanel = strip,
            TrashPanel = basket,
            Trash = basket.Object,
            backgroundButtonBlueprint = Thumbnail,
            fuzzyFeltBackground = background,
            BackgroundButtonImage = current,
            BackgroundPanel = panel,
            BackgroundSelector = selector,
        };
        choose.OnClick(game.BackgroundSelectButtonPressed);
        veil.OnTapBeside(game.CloseBackgroundPanel);
        // The clock comes out of this chain before the help is constructed with it, so these calls
        // cannot change places.
        root.Child("Game").With(game).With(out IdleClock clock)
            .With(new FuzzyFeltHelp { Game = game, Clock = clock, Hand = hand });
        root.Child("Scene").With<FuzzyFeltSceneController>();
        root.Child("Sounds").With(it => new FuzzyFeltSoundBank(it));
    }

    static Transition AddStrip(SceneObject table, out SceneObject content)
    {
        var strip = table.Child("Strip").At(Anchor.Bottom).Sized(StripWidth, StripHeight);
        strip.Child("Shadow").Stretched().At(0, 8).Plain("#3a2b3326", 48);
        strip.Child("Cloth").Stretched().Plain("#9fcfe6", 48).Touchable();
        // Must stay the direct parent of the content: the controller squashes that parent when the
        // board is tapped with no piece chosen.
        var view = strip.Child("View").At(Anchor.Top, 0, -8).Sized(StripWidth - 24, StripHeight - 12).Touchable()
            .With<Mask>(mask => mask.CornerRadius = 40);
        // Each piece takes 204 + 16 = 220 of the 1600 in view, so seven fit whole (1524) and an
        // eighth is cut. The help counts on seven in view; change both together.
        content = view.Child("Pieces").At(Anchor.Left).Sized(StripWidth - 24, StripHeight - 12)
            .With(out Grid grid, it => (it.Cell, it.Spacing) = (new(204, StripHeight - 16), new(16, 0)));
        (grid.ByColumns, grid.Alignment) = (true, Anchor.Left);
        view.With(new InfinityScrollerHorizontal { grid = grid, deceleration = 900 });
        return SlidesIn(strip, startsHidden: false);
    }

    static Transition AddBasket(SceneObject table) =>
        SlidesIn(table.Child("Basket").At(Anchor.Bottom, 0, -14).Sized(286, 203).Picture("felt/basket")
            .With<Wobble>(it => it.Growth = 1.1f), startsHidden: true);

    /// <summary>
    /// The offset of 480 is more than the height of the strip (196) or the basket (203), so either
    /// leaves the screen completely at the bottom.
    /// </summary>
    static Transition SlidesIn(SceneObject it, bool startsHidden) => it.Add(new CardTransition
    {
        target = it, concealPositionOffset = new(0, -480, 0), transitionTime = 0.2f, easing = Ease.OutCubic,
        startConcealed = startsHidden,
    });
}
