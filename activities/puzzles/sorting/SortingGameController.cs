using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Sorting;

/// <summary>
/// Colour sorting: a big chest brings one thing after the other, and the child drags each into the chest of its colour. After ten
/// things at the most the chests show what they have collected.
/// </summary>
public sealed partial class SortingGameController : TemplateGame
{
    public const int ROUNDS_PER_GAME = 10;

    /// <summary>How far the big chest sinks to be gone, in the world.</summary>
    const float Depth = 8;

    const float SmallInChest = 0.75f;
    const float ChestSeconds = 0.5f;

    readonly Queue<SortingItem> rounds = [];

    List<Sprite> redSprites = [];
    List<Sprite> greenSprites = [];
    List<Sprite> blueSprites = [];
    List<Sprite> yellowSprites = [];
    SortingGameChest[] targets = [];
    bool isPresented;
    Vector3 chestInPosition;
    Vector3 chestOutPosition;

    /// <summary>Things are grey until they lie in their chest.</summary>
    bool isWashedOut;

    /// <summary>The big chest, which comes up with each thing.</summary>
    public required SceneObject chest;

    /// <summary>Where a thing sits in it.</summary>
    public required SceneObject chestGemPosition;

    /// <summary>Stands where things rest until they are dragged.</summary>
    public required Blueprint sortingItemBlueprint;

    /// <summary>Holds the things.</summary>
    public required SceneObject items;

    public required Particles sparkles;
    public required Particles sparklesLoop;
    public required SortingGameChest redTarget;
    public required SortingGameChest greenTarget;
    public required SortingGameChest blueTarget;
    public required SortingGameChest yellowTarget;
    public required Image backgroundImage;

    /// <summary>Shows the big chest.</summary>
    public required Image foregroundChestImage;

    public SortingGameSoundBank? soundBank;
    public SortingCharacterPair[] foregroundCharacters = [];
    public SortingCharacterPair[] backgroundCharacters = [];

    // What is sorted when the scene is opened without an activity.
    public List<Sprite> testRedSprites = [];
    public List<Sprite> testGreenSprites = [];
    public List<Sprite> testBlueSprites = [];
    public List<Sprite> testYellowSprites = [];

    /// <summary>Seconds that a child looks for the way alone.</summary>
    public float TimeBeforeTutorial { get; set; } = 5;

    public SortingGameSortingPiece? CurrentSortingItem { get; private set; }
    public SortingGameChest? CurrentSortingTarget { get; private set; }
    public bool ItemIsHeld { get; private set; }

    /// <summary>The last thing is in its chest.</summary>
    public bool GameComplete { get; private set; }

    /// <summary>The greeting may be heard now.</summary>
    public static Signal PlayIntroVO = new();

    public static Signal GemSpawnBegins = new();

    /// <summary>The thing has come to where it rests.</summary>
    public static Signal GemSpawnComplete = new();

    /// <summary>The child does not know the way, and wants to hear it.</summary>
    public static Signal helpOffered = new();

    /// <param name="itemTarget">The chest it belongs to.</param>
    public readonly record struct SortingItem(Sprite itemSprite, SortingGameChest itemTarget);

    /// <summary>Somebody in the scene, by the name under which an activity asks for them.</summary>
    public readonly record struct SortingCharacterPair(string name, SceneObject character);

    protected override void OnStart()
    {
        chest.SetActive(true);
        chestInPosition = chest.Transform.Position;
        chestOutPosition = chestInPosition - new Vector3(0, Depth, 0);
        chest.Transform.Position = chestOutPosition;
        base.OnStart();
    }

    public override void LoadGame()
    {
        base.LoadGame();
        SortingGameSortingPiece.GemDragBegins += OnItemBeginDrag;
        SortingGameSortingPiece.GemDragEnds += OnItemEndDrag;
        if (activityData is GameTemplateSortingObject record)
        {
            LoadContent(record);
        }
        else
        {
            (redSprites, greenSprites, blueSprites, yellowSprites) =
                (testRedSprites, testGreenSprites, testBlueSprites, testYellowSprites);
            PlayIntroVO.Raise();
        }

        targets = [redTarget, greenTarget, blueTarget, yellowTarget];
        CreateRandomEntries();
        ChooseRounds();
        if (rounds.Count == 0)
        {
            EndWithout("things to sort");
            return;
        }
        StartNextRound();
        EnableHintButton();
        Tutorial.Guide(new GameStep
        {
            IsDone = () => GameComplete, NextMove = NextMove, Say = () => helpOffered.Raise(), SecondsToHelp = TimeBeforeTutorial,
        });
    }

    // Rounds

    /// <summary>Colours that have a single thing get more of it, until there are enough for a game.</summary>
    void CreateRandomEntries()
    {
        List<List<Sprite>> colours = [redSprites, greenSprites, blueSprites, yellowSprites];
        var single = ShuffleUtility.Fisher_Yates_CardDeck_Shuffle(colours.FindAll(sprites => sprites.Count == 1));
        for (var remaining = ROUNDS_PER_GAME - single.Count; remaining > 0 && single.Count > 0; remaining -= single.Count)
        {
            foreach (var sprites in single)
                sprites.Add(sprites[0]);
        }
    }

    void ChooseRounds()
    {
        var entries = new List<SortingItem>();
        entries.AddRange(redSprites.Select(sprite => new SortingItem(sprite, redTarget)));
        entries.AddRange(greenSprites.Select(sprite => new SortingItem(sprite, greenTarget)));
        entries.AddRange(blueSprites.Select(sprite => new SortingItem(sprite, blueTarget)));
        entries.AddRange(yellowSprites.Select(sprite => new SortingItem(sprite, yellowTarget)));
        foreach (var entry in ShuffleUtility.Fisher_Yates_CardDeck_Shuffle(entries).Take(ROUNDS_PER_GAME))
            rounds.Enqueue(entry);
    }

    void StartNextRound()
    {
        var (sprite, target) = rounds.Dequeue();
        var piece = sortingItemBlueprint.CopyTo<SortingGameSortingPiece>(items);
        var restingPlace = piece.Transform.Position;
        piece.Transform.UniformScale = SmallInChest;
        piece.Transform.Position = chestGemPosition.Transform.Position;
        (CurrentSortingItem, CurrentSortingTarget) = (piece, target);

        piece.Initialize(sprite, target, targets);
        piece.image.IsGrey = isWashedOut;
        piece.PiecePlacedInCorrectSpot += FinishRound;
        piece.PieceDragged += CheckForItemOverChest;
        isPresented = false;
        GemSpawnBegins.Raise();

        // A quick child took the last thing out before the chest was gone.
        Tween.CancelAll(chest);
        Tween.Move(chest, chestOutPosition, ChestSeconds / 2);
        Tween.Move(chest, chestInPosition, ChestSeconds).After(ChestSeconds).Ease(Ease.OutCirc)
            .OnStep(_ => RideUp(piece)).OnComplete(() => LetOut(piece, restingPlace));
    }

    /// <summary>A thing that the child has seized already stays in its hand.</summary>
    void RideUp(SortingGameSortingPiece piece)
    {
        if (piece.Exists() && !piece.IsSeized)
            piece.Transform.Position = chestGemPosition.Transform.Position;
    }

    void LetOut(SortingGameSortingPiece piece, Vector3 restingPlace)
    {
        Tween.Move(chest, chestOutPosition, ChestSeconds).Ease(Ease.InCirc);
        if (!piece.Exists())
            return;
        if (!piece.IsSeized)
        {
            Tween.Move(piece.Object, restingPlace, ChestSeconds).Ease(Ease.OutCirc);
            Tween.Scale(piece.Object, 1, ChestSeconds / 2);
        }
        Tween.Delay(piece.Object, ChestSeconds, () => Present(piece));
    }

    /// <summary>The thing shows itself, and then it is the child's turn.</summary>
    void Present(SortingGameSortingPiece piece)
    {
        if (piece != CurrentSortingItem)
            return;
        if (!piece.IsSeized)
        {
            Play(sparkles);
            var it = piece.Object;
            Tween.RotateTo(it, 10, 0.1f).Ease(Ease.InCubic);
            Tween.RotateTo(it, -10, 0.2f).After(0.1f).Ease(Ease.InOutCubic);
            Tween.RotateTo(it, 0, 0.1f).After(0.3f).Ease(Ease.OutCubic);
            Tween.Scale(it, 1.1f, 0.2f).After(0.4f).Ease(Ease.InCubic).OnStart(() => Play(sparklesLoop));
            Tween.Scale(it, 1, 0.2f).After(0.6f).Ease(Ease.OutBack);
        }
        GemSpawnComplete.Raise();
        isPresented = true;
    }

    static void Play(Particles particles)
    {
        particles.Object.SetActive(true);
        particles.Play();
    }

    /// <summary>Opens the chest under the finger, after the one before has closed: its end would silence the new one.</summary>
    void CheckForItemOverChest(Vector2 screenPosition)
    {
        foreach (var target in targets.OrderBy(target => target.IsUnder(screenPosition)))
            target.ToggleWiggle(target.IsUnder(screenPosition));
    }

    void FinishRound()
    {
        if (rounds.Count > 0)
        {
            StartNextRound();
            return;
        }
        GameComplete = true;
        Run(EndGameProcess());
    }

    IEnumerator<Wait> EndGameProcess()
    {
        yield return Wait.Seconds(isWashedOut ? SortingGameSortingPiece.SecondsInColour + 0.5f : 0.5f);
        yellowTarget.PerformGameOverAction();
        yield return Wait.Seconds(1.1f);
        blueTarget.PerformGameOverAction();
        yield return Wait.Seconds(1);
        redTarget.PerformGameOverAction();
        yield return Wait.Seconds(0.9f);
        greenTarget.PerformGameOverAction();
        yield return Wait.Seconds(1.5f);
        EndGame();
    }

    // Help

    Way? NextMove() => isPresented && CurrentSortingItem is { IsDestroyed: false } piece
        ? new Way.Drag(piece.Object, CurrentSortingTarget!.gemTarget)
        : null;

    void OnItemBeginDrag()
    {
        ItemIsHeld = true;
        sparklesLoop.Stop();
    }

    void OnItemEndDrag() => ItemIsHeld = false;
}
