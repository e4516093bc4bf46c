using System.Numerics;
using Engine;
using QUIB.Framework;
using static QUIB.Activities.WoodBlock.WoodBlockPuzzlePiece;

namespace QUIB.Activities.WoodBlock;

/// <summary>
/// What both wood-block puzzles have in common: pieces wait on their slots, each goes into its own place, and the last one ends
/// the game.
/// </summary>
public abstract class WoodBlockGame : TemplateGame
{
    protected const int MostPieces = 10;

    /// <summary>So long the dance of the pieces has the stage to itself; it goes on behind the celebration.</summary>
    const float SecondsOfJoy = 2;

    const float IdleSeconds = 8;
    const float LessonSeconds = 3;

    static readonly ParticleLook Joy = ParticleLook.StarBurst with { Burst = 70, Speed = (400, 1400) };

    /// <summary>Yet to be placed. The hand points at the first one.</summary>
    readonly List<WoodBlockPuzzlePiece> activePieces = [];

    /// <summary>Under a finger, the latest last.</summary>
    readonly List<WoodBlockPuzzlePiece> held = [];

    readonly VainTaps taps = new();
    WoodBlockPuzzlePiece? touched;

    public required WoodBlockTable table;

    /// <summary>Nobody has touched anything for a while, or only tapped.</summary>
    public static Signal helpOffered = new();

    /// <summary>The last piece has found its place.</summary>
    public static Signal boardFilled = new();

    /// <summary>Shows the board and answers the pieces with their places; none when pictures are missing.</summary>
    protected abstract List<PieceInPlace> LoadPuzzle();

    public override void LoadGame()
    {
        base.LoadGame();
        var puzzle = LoadPuzzle();
        var slots = SlotsFor(puzzle.Count);
        for (var i = 0; i < puzzle.Count; i++)
        {
            var (picture, size, place, sound) = puzzle[i];
            var piece = table.puzzlePieceBlueprint.CopyTo<WoodBlockPuzzlePiece>(slots[i]);
            piece.Initialize(picture, size, place, slots[i], table, sound);
            activePieces.Add(piece);
        }

        piecePlacedInCorrectSpot += PiecePlacedInCorrectPosition;
        pieceTouched += PieceTouched;
        piecePickedUp += PiecePickedUp;
        pieceDragEnded += PieceDragEnded;
    }

    public override void StartGame()
    {
        if (activePieces.Count == 0)
        {
            EndWithout("board with pieces");
            return;
        }
        base.StartGame();
        Tutorial.Guide(new GameStep
        {
            IsDone = () => activePieces.Count == 0, NextMove = NextMove, Say = () => helpOffered.Raise(),
            SecondsToHelp = IdleSeconds, SecondsToLesson = LessonSeconds,
        });
    }

    public override void EndGame() => CelebrateAndEnd();

    protected bool ShowBoard(string address)
    {
        if (ContentPictures.FetchSprite(address) is not { } picture)
            return false;
        table.backgroundImage.Sprite = picture;
        table.Board.Get<AspectFitter>()!.Ratio = picture.Size.X / picture.Size.Y;
        return true;
    }

    /// <summary>In random order. More pieces than slots share some.</summary>
    List<SceneObject> SlotsFor(int pieces)
    {
        var slots = table.Arrange(pieces);
        return ShuffleUtility.Fisher_Yates_CardDeck_Shuffle(
            Enumerable.Range(0, pieces).Select(i => slots[i % slots.Length]).ToList());
    }

    void PieceTouched(WoodBlockPuzzlePiece piece)
    {
        touched = piece;
        if (piece.IsPlaced || !taps.AskForHelp())
            return;
        Tutorial.ShowMove();
        helpOffered.Raise();
    }

    void PiecePickedUp(WoodBlockPuzzlePiece piece)
    {
        taps.Restart();
        held.Add(piece);
    }

    void PiecePlacedInCorrectPosition(WoodBlockPuzzlePiece piece)
    {
        activePieces.Remove(piece);
        Burst.At(piece.Object, Burst.Click);
        if (activePieces.Count > 0)
            return;
        Burst.At(table.Board, Joy);
        PieceDance.Begin(table.Canvas.FindAll<WoodBlockPuzzlePiece>());
        boardFilled.Raise();
        Delay(SecondsOfJoy, EndGame);
    }

    void PieceDragEnded(WoodBlockPuzzlePiece piece) => held.Remove(piece);

    /// <summary>A piece that the child has tapped wants to be shown first.</summary>
    Way? NextMove()
    {
        var piece = held.LastOrDefault() ?? (touched is { IsPlaced: false } ? touched : activePieces.FirstOrDefault());
        return piece == null ? null : new Way.Drag(piece.Object, piece.place);
    }

    /// <param name="Size">In its place.</param>
    /// <param name="Sound">The address of its name; empty without one.</param>
    protected sealed record PieceInPlace(Sprite Picture, Vector2 Size, SceneObject Place, string Sound);
}
