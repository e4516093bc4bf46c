using Engine;
using QUIB.Framework;

namespace QUIB.Activities.WoodBlock;

/// <summary>What both wood-block puzzles are played on: a board on the rug, the loose pieces to both sides of it.</summary>
public sealed class WoodBlockTable
{
    const float BoardTop = 224;
    const float BoardHeight = 850;
    const float SlotX = 850;
    const float SlotSize = 212;
    const float SlotGap = 10;

    /// <summary>More than three in a column only fit on the rug if they are smaller.</summary>
    const int LargeRows = 3;
    const float SmallSlotSize = 178;
    const int MostRows = 4;

    /// <summary>From the middle of the screen.</summary>
    const float RugHeight = -136;

    /// <summary>Up here a piece would lie under the buttons.</summary>
    const float TopMargin = 200;

    const float Margin = 90;

    public required SceneObject Canvas { get; init; }

    /// <summary>Shows the board, as large as fits.</summary>
    public required Image backgroundImage { get; init; }

    /// <summary>The start slots, in turns to the left and to the right of the board.</summary>
    public required SceneObject[] pieceArea { get; init; }

    /// <summary>Beside the board a piece stays where it is dropped, as long as it is in here.</summary>
    public required SceneObject PlayableArea { get; init; }

    public Blueprint puzzlePieceBlueprint => Piece;

    public SceneObject Board => backgroundImage.Object;

    public static WoodBlockTable AddTo(SceneObject root)
    {
        root.Child("Room").With<Canvas>().Child("Picture").Stretched().Picture("woodblock/room")
            .AnswersWhereTapped("games/pop", Burst.Touch);
        var canvas = root.Child("Table").With<Canvas>();
        var space = canvas.Child("Space for the Board").At(Anchor.Top, 0, -BoardTop).Sized(1400, BoardHeight);
        space.Child("Board").With<AspectFitter>(fitter => fitter.Mode = AspectMode.FitInParent).With(out Image board);
        var slots = canvas.Child("Slots").Stretched();
        // Zorla and Kelto look over the board. They move all the time: what stands still comes before, and is drawn only once.
        var friends = Onlooker.PlaceBehind(canvas, "Friends", 1000, BoardTop);
        friends.Child("Zorla").At(-150, 0).With(new PieceWatcher { Who = "Zorla", Height = 304 });
        friends.Child("Kelto").At(150, 0).With(new PieceWatcher { Who = "Kelto", Height = 262 });
        var area = canvas.Child("Playable Area").Stretched();
        (area.Transform.OffsetMin, area.Transform.OffsetMax) = (new(Margin), new(-Margin, -TopMargin));

        return new()
        {
            Canvas = canvas,
            backgroundImage = board,
            pieceArea = [.. Enumerable.Range(0, 2 * MostRows).Select(_ => slots.Child("Slot"))],
            PlayableArea = area,
        };
    }

    /// <summary>Spreads the slots for so many pieces over the rug, and answers them. The others go away.</summary>
    public SceneObject[] Arrange(int pieces)
    {
        var size = pieces > 2 * LargeRows ? SmallSlotSize : SlotSize;
        for (var i = 0; i < pieceArea.Length; i++)
        {
            var (row, column) = (i / 2, i % 2);
            var rows = Math.Min((pieces + 1 - column) / 2, MostRows);
            pieceArea[i].SetActive(row < rows);
            pieceArea[i].Sized(size, size)
                .At(column == 0 ? -SlotX : SlotX, RugHeight + ((rows - 1) / 2f - row) * (size + SlotGap));
        }
        return [.. pieceArea.Take(pieces)];
    }

    static readonly Blueprint Piece = new("Piece", it =>
    {
        it.With(out Image image, image => image.KeepsRatio = true).With<ContactShadow>(shadow => shadow.IsFlat = true).Touchable()
            .With(out DragOnto drag);
        var voice = it.Child("Voice").Add<AudioSource>();
        it.With(new WoodBlockPuzzlePiece { image = image, drag = drag, voice = voice });
    });
}
