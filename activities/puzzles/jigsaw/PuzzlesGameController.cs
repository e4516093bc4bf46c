using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Jigsaw;

/// <summary>
/// A picture falls into 4, 9 or 16 pieces, and the child puts it together again; then comes the next picture. The other files
/// of this class hold the board, the drags and the end of a round.
/// </summary>
public sealed partial class PuzzlesGameController : TemplateGame
{
    public record struct PuzzleRound(string image, string? video);

    const float SecondsToDeal = 0.75f;
    const float WidescreenBelow = 0.75f;

    // The scene

    /// <summary>The way to cut the picture at each level.</summary>
    public List<PuzzleLevel> puzzleLevels = [];

    /// <summary>The board's frame at each level.</summary>
    public Sprite?[] puzzleOutlineSprites = [];

    /// <summary>The lines of the cut over the whole picture, one for each level.</summary>
    public List<SceneObject> OutlineOverlays = [];

    /// <summary>How large a piece lies in the tray, at each level.</summary>
    public float[] puzzleScaleSize = [];

    /// <summary>Where the pieces lie around the board, at each level.</summary>
    public Vector2[][] mPlacingPositions = [];

    public Blueprint puzzleBlueprint = null!;

    /// <summary>Holds the places on the board.</summary>
    public Grid mGrid = null!;

    public Image mOutlineImage = null!;

    /// <summary>The whole picture in its frame, before it falls apart.</summary>
    public SceneObject mAnimationOutline = null!;

    public Image mAnimationOutlineImage = null!;

    /// <summary>Holds the pieces that fly to the tray.</summary>
    public Grid mAnimationGrid = null!;

    /// <summary>Marks the place of the board on screens that are not wide.</summary>
    public SceneObject outline = null!;

    public Blueprint sucessStarBlueprint = null!;
    public SceneObject successStarsContainer = null!;

    /// <summary>Pieces dropped outside go back to the tray.</summary>
    public SceneObject? PlayableArea;

    // The rounds

    readonly List<PuzzleRound> puzzleRounds = [];
    Texture? currentTex;
    Texture? nextTex;
    Sprite? mPuzzleImage;
    Sprite? nextPuzzleImage;

    public static bool isWidescreen;
    public const float wideScreenScaleModifier = 1.25f;

    public static event Action? pieceInCorrectPosition;
    public static event Action? pieceInIncorrectPosition;
    public static event Action? piecesAnimationPlayed;
    public static event Action? piecePickedUp;
    public static event Action? showCompletedPuzzle;
    public static event Action? muteMusicVolume;
    public static event Action? unmuteMusicVolume;

    public override void LoadGame()
    {
        base.LoadGame();
        isWidescreen = (float)Screen.Height / Screen.Width < WidescreenBelow;
        if (activityData is GameTemplatePuzzleObject record)
            puzzleRounds.AddRange(ChooseRounds(record));
        StartNextRound();
    }

    public override void StartGame()
    {
        if (mPuzzleImage == null)
        {
            EndWithout("pictures");
            return;
        }
        base.StartGame();
        _PreviousLevel = _CurrentLevel;
        // There is nothing to help with until the pieces lie in the tray.
        hintButton!.IsInteractable = false;
        Delay(SecondsToDeal, MoveAnimationPuzzle);
    }

    public override void SetLevel(int level)
    {
        base.SetLevel(level);
        if (level == _CurrentLevel)
            return;
        _CurrentLevel = level;
        ShowOverlay();
    }

    /// <summary>Clears the cut.</summary>
    public override void Restart()
    {
        ClearCut();
        base.Restart();
    }

    protected override void BeforeDestory()
    {
        if (hintButton.Exists())
            hintButton.Clicked -= ShowHint;
        foreach (var piece in unPlacedPieces.Values)
            piece.button.Forget();
        base.BeforeDestory();
    }

    /// <summary>A piece in the hand is dropped where it is.</summary>
    protected override void OnPause(bool paused)
    {
        if (paused && lastEventData != null && draggedPiece.Exists())
            EndDrag(null, draggedPiece);
    }

    /// <summary>All pictures in their order, or some by chance.</summary>
    static IEnumerable<PuzzleRound> ChooseRounds(GameTemplatePuzzleObject record)
    {
        var rounds = record.images.Select((image, i) => new PuzzleRound(image, record.videos.ElementAtOrDefault(i))).ToList();
        return record.randomOrder
            ? ShuffleUtility.Fisher_Yates_CardDeck_Shuffle(rounds).Take(record.puzzlesPerPuzzle)
            : rounds;
    }

    public void StartNextRound()
    {
        currentTex.OrNone()?.Destroy();
        currentTex = nextTex ?? FetchFirstPicture();
        mPuzzleImage = currentTex?.ToSprite();
        if (currentTex != null)
        {
            PrepareVideo(puzzleRounds[0].video);
            puzzleRounds.RemoveAt(0);
        }
        nextTex = FetchFirstPicture();
        nextPuzzleImage = nextTex?.ToSprite();
        InitPuzzle();
    }

    /// <summary>The picture of the next round. A round whose picture is missing is left out.</summary>
    Texture? FetchFirstPicture()
    {
        while (puzzleRounds.Count > 0)
        {
            if (ContentPictures.Fetch(puzzleRounds[0].image) is { } picture)
                return picture;
            Log.Warning($"The jigsaw goes on without the picture {puzzleRounds[0].image}.");
            puzzleRounds.RemoveAt(0);
        }
        return null;
    }
}
