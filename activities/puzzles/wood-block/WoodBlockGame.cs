using System.Numerics;
using Engine;
using QUIB.Framework;
using static QUIB.Activities.WoodBlock.WoodBlockPuzzlePiece;

namespace QUIB.Activities.WoodBlock;

/// <summary>
/// What both wood-block puzzles have in common: pieces wait on their slots, each goes into its own place, and the last one ends the
/// game. A hand points at a piece, then at its place; after a while without a touch it shows the whole way.
/// </summary>
public abstract class WoodBlockGame : TemplateGame
{
    protected const int MostPieces = 10;

    const float SecondsOfJoy = 2;
    const float IdleSeconds = 8;

    static readonly ParticleLook Joy = ParticleLook.StarBurst with { Burst = 70, Speed = (400, 1400) };

    /// <summary>Yet to be placed. The hand points at the first one.</summary>
    readonly List<WoodBlockPuzzlePiece> activePieces = [];

    /// <summary>Under a finger, the latest last.</summary>
    readonly List<WoodBlockPuzzlePiece> held = [];

    readonly VainTaps taps = new();

    public required WoodBlockTable table;

    /// <summary>The hand shows how, since nobody has touched anything for a while.</summary>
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
        Object.Add<IdleClock>(clock => clock.Seconds = IdleSeconds).Idled += OfferHelp;
    }

    public override void StartGame()
    {
        if (activePieces.Count == 0)
        {
            EndWithout("board with pieces");
            return;
        }
        base.StartGame();
        ActivateTutorial();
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
        return ShuffleUtility.Fisher_Yates_CardDeck_Shuffle(Enumerable.Range(0, pieces).Select(i => slots[i % slots.Length]).ToList());
    }

    void PieceTouched(WoodBlockPuzzlePiece piece)
    {
        if (!piece.IsPlaced && taps.AskForHelp() && ShowWay(piece))
            helpOffered.Raise();
    }

    void PiecePickedUp(WoodBlockPuzzlePiece piece)
    {
        taps.Restart();
        held.Add(piece);
        if (_TutorialActive)
            MoveHintToTarget(piece);
    }

    void PiecePlacedInCorrectPosition(WoodBlockPuzzlePiece piece)
    {
        activePieces.Remove(piece);
        Burst.At(piece.Object, Burst.Click);
        HideTutorial();
        if (activePieces.Count > 0)
        {
            Delay(timeTillAutoTutorial, ActivateTutorial);
            return;
        }
        Burst.At(table.Board, Joy);
        boardFilled.Raise();
        Delay(SecondsOfJoy, EndGame);
    }

    void PieceDragEnded(WoodBlockPuzzlePiece piece)
    {
        held.Remove(piece);
        if (_TutorialActive)
            ActivateTutorial();
    }

    // Help

    /// <summary>The child asks for it.</summary>
    public override void ShowHint()
    {
        ActivateTutorial();
        ShowWay(activePieces.FirstOrDefault());
    }

    public override void HideTutorial()
    {
        _TutorialActive = false;
        CancelDelay(nameof(ActivateTutorial));
        HideHints();
    }

    public void ActivateTutorial()
    {
        _TutorialActive = true;
        if (held.Count > 0)
            MoveHintToTarget(held[^1]);
        else
            MoveHintToPuzzlePiece();
    }

    public void MoveHintToPuzzlePiece()
    {
        HideHints();
        if (activePieces.Count == 0)
            return;
        activePieces[0].ShowHint();
        // The hand is larger than the slot.
        activePieces[0].Object.Parent!.MoveToFront();
    }

    public void MoveHintToTarget(WoodBlockPuzzlePiece target)
    {
        HideHints();
        table.tutorialHint.SetActive(true);
        table.tutorialHint.Transform.Position = target.targetPosition;
    }

    void HideHints()
    {
        table.tutorialHint.SetActive(false);
        foreach (var piece in activePieces)
            piece.HideHint();
    }

    void OfferHelp()
    {
        if (ShowWay(activePieces.FirstOrDefault()))
            helpOffered.Raise();
    }

    bool ShowWay(WoodBlockPuzzlePiece? piece)
    {
        if (held.Count > 0 || piece == null)
            return false;
        HideHints();
        table.Hand.ShowDrag(piece.Object, piece.place);
        return true;
    }

    /// <param name="Size">In its place.</param>
    /// <param name="Sound">The address of its name; empty without one.</param>
    protected sealed record PieceInPlace(Sprite Picture, Vector2 Size, SceneObject Place, string Sound);
}
