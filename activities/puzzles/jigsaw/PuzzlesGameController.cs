using System.Numerics;
using Engine;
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
    public required List<PuzzleLevel> puzzleLevels;

    /// <summary>The board's frame at each level.</summary>
    public required Sprite?[] puzzleOutlineSprites;

    /// <summary>The lines of the cut over the whole picture, one for each level.</summary>
    public required List<SceneObject> OutlineOverlays;

    /// <summary>How large a piece lies in the tray, at each level.</summary>
    public required float[] puzzleScaleSize;

    /// <summary>Where the pieces lie around the board, at each level.</summary>
    public required Vector2[][] mPlacingPositions;

    public required Blueprint puzzleBlueprint;

    /// <summary>Holds the places on the board.</summary>
    public required Grid mGrid;

    public required Image mOutlineImage;

    /// <summary>The whole picture in its frame, before it falls apart.</summary>
    public required SceneObject mAnimationOutline;

    public required Image mAnimationOutlineImage;

    /// <summary>Holds the pieces that fly to the tray.</summary>
    public required Grid mAnimationGrid;

    /// <summary>Marks the place of the board on screens that are not wide.</summary>
    public required SceneObject outline;

    public required Blueprint sucessStarBlueprint;
    public required SceneObject successStarsContainer;

    /// <summary>Pieces dropped outside go back to the tray.</summary>
    public SceneObject? PlayableArea;

    // The rounds

    readonly List<PuzzleRound> rounds = [];
    Texture? picture;
    Texture? nextPicture;
    Sprite? pictureSprite;
    Sprite? nextSprite;

    public static bool isWidescreen;
    public const float wideScreenScaleModifier = 1.25f;

    public static Signal pieceInCorrectPosition = new();
    public static Signal pieceInIncorrectPosition = new();
    public static Signal piecesAnimationPlayed = new();
    public static Signal piecePickedUp = new();
    public static Signal showCompletedPuzzle = new();
    public static Signal muteMusicVolume = new();
    public static Signal unmuteMusicVolume = new();

    public override void LoadGame()
    {
        base.LoadGame();
        isWidescreen = (float)Screen.Height / Screen.Width < WidescreenBelow;
        if (activityData is GameTemplatePuzzleObject record)
            rounds.AddRange(ChooseRounds(record));
        StartNextRound();
    }

    public override void StartGame()
    {
        if (pictureSprite == null)
        {
            EndWithout("pictures");
            return;
        }
        base.StartGame();
        _PreviousLevel.Value = _CurrentLevel;
        // There is nothing to help with until the pieces lie in the tray.
        hintButton!.IsInteractable = false;
        Delay(SecondsToDeal, MoveAnimationPuzzle);
        Tutorial.Guide(new GameStep
        {
            NextMove = NextMove, Say = () => helpOffered.Raise(), SecondsToHelp = Patience[_CurrentLevel], SecondsToLesson = 4,
        });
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
        foreach (var piece in loosePieces.Values)
            piece.button.Forget();
        base.BeforeDestory();
    }

    /// <summary>A piece in the hand is dropped where it is.</summary>
    protected override void OnPause(bool paused)
    {
        if (paused && draggingFinger != null && draggedPiece.Exists())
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
        picture.OrNone()?.Destroy();
        picture = nextPicture ?? FetchFirstPicture();
        pictureSprite = MiddleOf(picture);
        if (picture != null)
        {
            PrepareVideo(rounds[0].video);
            rounds.RemoveAt(0);
        }
        nextPicture = FetchFirstPicture();
        nextSprite = MiddleOf(nextPicture);
        InitPuzzle();
    }

    /// <summary>The board is square: a wide or high picture loses its ends.</summary>
    static Sprite? MiddleOf(Texture? picture)
    {
        if (picture == null)
            return null;
        var edge = Math.Min(picture.Width, picture.Height);
        return new(picture, new((picture.Width - edge) / 2, (picture.Height - edge) / 2, edge, edge));
    }

    /// <summary>The picture of the next round. A round whose picture is missing is left out.</summary>
    Texture? FetchFirstPicture()
    {
        while (rounds.Count > 0)
        {
            if (ContentPictures.Fetch(rounds[0].image) is { } picture)
                return picture;
            Log.Warning($"The jigsaw goes on without the picture {rounds[0].image}.");
            rounds.RemoveAt(0);
        }
        return null;
    }
}
