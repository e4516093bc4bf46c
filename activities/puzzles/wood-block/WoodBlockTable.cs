using Engine;
using QUIB.Framework;

namespace QUIB.Activities.WoodBlock;

/// <summary>What both wood-block puzzles are played on: a board on the rug, the loose pieces to both sides of it.</summary>
public sealed class WoodBlockTable
{
    const float BoardTop = 224;
    const float BoardHeight = 850;
    const float SlotSize = 212;
    const float SlotX = 850;

    /// <summary>From the middle of the screen. The last one is only for many pieces: it is at the edge of the rug.</summary>
    static readonly float[] Rows = [44, -178, -400, 266];

    /// <summary>Up here a piece would lie under the buttons.</summary>
    const float TopMargin = 200;

    const float Margin = 90;

    public required SceneObject Canvas { get; init; }

    /// <summary>Shows the board, as large as fits.</summary>
    public required Image backgroundImage { get; init; }

    /// <summary>The start slots, filled in this order.</summary>
    public required SceneObject[] pieceArea { get; init; }

    /// <summary>Beside the board a piece stays where it is dropped, as long as it is in here.</summary>
    public required SceneObject PlayableArea { get; init; }

    /// <summary>Points at the place of the piece that is under a finger.</summary>
    public required SceneObject tutorialHint { get; init; }

    public Blueprint puzzlePieceBlueprint => Piece;

    /// <summary>Shows the whole way of a piece.</summary>
    public required GestureHand Hand { get; init; }

    public SceneObject Board => backgroundImage.Object;

    public static WoodBlockTable AddTo(SceneObject root)
    {
        root.Child("Room").With<Canvas>().Child("Picture").Stretched().Picture("woodblock/room");
        var canvas = root.Child("Table").With<Canvas>();
        var space = canvas.Child("Space for the Board").At(Anchor.Top, 0, -BoardTop).Sized(1400, BoardHeight);
        space.Child("Board").With<AspectFitter>(fitter => fitter.Mode = AspectMode.FitInParent).With(out Image board);
        var slots = canvas.Child("Slots").Stretched();
        // Zorla and Kelto look over the board. They move all the time: what stands still comes before, and is then drawn only once.
        var friends = canvas.Child("Friends").At(Anchor.Top).Sized(1000, BoardTop).With<Mask>();
        friends.Child("Zorla").At(-150, 0).With(new PieceWatcher { Who = "Zorla", Height = 304 });
        friends.Child("Kelto").At(150, 0).With(new PieceWatcher { Who = "Kelto", Height = 262 });
        var area = canvas.Child("Playable Area").Stretched();
        (area.Transform.OffsetMin, area.Transform.OffsetMax) = (new(Margin), new(-Margin, -TopMargin));

        return new()
        {
            Canvas = canvas,
            backgroundImage = board,
            pieceArea = [.. Rows.SelectMany(y => new[] { -SlotX, SlotX }, (y, x) => Slot(slots, x, y))],
            PlayableArea = area,
            tutorialHint = HintHand.Blueprint.CopyTo(canvas).Off(),
            Hand = GestureHand.AddTo(root),
        };
    }

    static SceneObject Slot(SceneObject slots, float x, float y) => slots.Child("Slot").At(x, y).Sized(SlotSize, SlotSize);

    static readonly Blueprint Piece = new("Piece", it =>
    {
        it.With(out Image image, image => image.KeepsRatio = true).Touchable().With(out DragOnto drag);
        var voice = it.Child("Voice").Add<AudioSource>();
        it.With(new WoodBlockPuzzlePiece { image = image, drag = drag, voice = voice });
    });
}
