using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Dots;

/// <summary>
/// Connect the dots: a child pulls a line from dot to dot and back to the first one, and the shape becomes a picture that comes
/// to life. The other files of this class hold the fingers and what happens when a picture is done.
/// </summary>
public sealed partial class ConnectTheDotsGameController : TemplateGame
{
    const int MostPuzzles = 12;
    const int MostPuzzlesByChance = 8;

    /// <summary>Until the hand shows a child who has not begun how it is done.</summary>
    const float HandAfter = 2.5f;

    const float TrackingAfter = 5;
    const float DotAppearsAfter = 0.05f;
    const float DotAppearSeconds = 0.35f;
    const float GuideSeconds = 0.1f;

    readonly Stack<ConnectTheDotsPuzzle> puzzleRounds = [];

    Sprite? dotFace;
    Sprite? dotShine;
    SoundClip? puzzleAudioVO;
    LivePicture? picture;
    Tween? guideMoves;

    /// <summary>Counts the seconds without a new dot.</summary>
    bool checkInactivity;

    bool onboarded;
    bool gameOver;
    float inactivityTimer;

    public required Image connectTheDotsBackground;

    /// <summary>A <see cref="LivePicture"/>; each round makes one.</summary>
    public required Blueprint pictureBlueprint;

    /// <summary>Where pictures are drawn; its size is the room that they have.</summary>
    public required SceneObject pictureArea;

    public required Blueprint dotBlueprint;
    public required SceneObject dotArea;

    /// <summary>What the child draws.</summary>
    public required Polyline lineRenderer;

    /// <summary>Shows the way to the next dot.</summary>
    public required Polyline dottedLineRenderer;

    public required Text puzzleTitleText;

    /// <summary>The title with the sign that it stands on.</summary>
    public required CanvasGroup puzzleTitleSign;

    public required AudioSource puzzleTitleVoiceOverSource;

    /// <summary>Behind and around the dots: a line may begin anywhere.</summary>
    public required EventTrigger backingEventTrigger;

    public required GestureHand hand;

    /// <summary>Seconds without a new dot until a hint comes.</summary>
    public float inactivityInterval = 10;

    public readonly List<ConnectTheDotsDot> activeDots = [];

    /// <summary>How far the line has come: the number of the dot where it ends.</summary>
    public int dotIndex { get; private set; }

    public static Signal dotDragBegins = new();
    public static Signal dotConnected = new();

    /// <summary>Carries the number of the dot, from 1.</summary>
    public static Signal<int> countDotConnected = new();

    /// <summary>Says whether the picture's name will be spoken.</summary>
    public static Signal<bool> OnImageRevealBegin = new();

    public static Signal nextRoundBegins = new();
    public static Signal OnInactive = new();
    public static Signal OnGameStart = new();

    /// <summary>A finger has come down anywhere.</summary>
    public static Signal boardTouched = new();

    /// <summary>A child chose a dot whose turn has not come.</summary>
    public static Signal otherDotTouched = new();

    ConnectTheDotsDot Current => activeDots[dotIndex % activeDots.Count];

    ConnectTheDotsDot Next => activeDots[(dotIndex + 1) % activeDots.Count];

    public override void LoadGame()
    {
        base.LoadGame();
        SetUpBackingTrigger();
        if (activityData is GameTemplateConnectTheDotsObject record)
        {
            StackRounds(ReadPuzzles(record), record.randomOrder);
            ContentPictures.Fetch(record.puzzleBackround, connectTheDotsBackground);
            dotFace = ContentPictures.FetchSprite(record.dotForeground);
            dotShine = ContentPictures.FetchSprite(record.dotBackground);
        }
        if (puzzleRounds.Count > 0)
            Delay(0.1f, ContinueToNextRound);
        else
            EndWithout("dots to connect");
    }

    protected override void OnFrame()
    {
        // While a picture comes to life there is nothing to help with.
        if (gameOver || !checkInactivity || !canDragFromDots)
            return;
        inactivityTimer += Game.StepSeconds;
        if (inactivityTimer < inactivityInterval)
            return;
        ResetInactivity();
        ShowWay();
        OnInactive.Raise();
    }

    static List<ConnectTheDotsPuzzle> ReadPuzzles(GameTemplateConnectTheDotsObject record)
    {
        var puzzles = new List<ConnectTheDotsPuzzle>();
        var images = record.puzzleForegrounds;
        for (var i = 0; i < Math.Min(MostPuzzles, Math.Min(record.puzzleData.Count, images.Count)); i++)
        {
            if (record.puzzleData[i] != "" && images[i] != "")
                puzzles.Add(new(record.puzzleData[i], record.puzzleAngleOverrides[i], images[i], record.puzzleTitles[i],
                    record.puzzleAudio[i], record.puzzleLives[i]));
        }
        return puzzles;
    }

    /// <summary>In the order of the activity, or a few by chance.</summary>
    void StackRounds(List<ConnectTheDotsPuzzle> puzzles, bool isRandom)
    {
        if (isRandom)
            puzzles = [.. ShuffleUtility.Fisher_Yates_CardDeck_Shuffle(puzzles).Take(MostPuzzlesByChance)];
        for (var i = puzzles.Count - 1; i >= 0; i--)
            puzzleRounds.Push(puzzles[i]);
    }

    // A round

    /// <summary>Lays out the next picture that can be had.</summary>
    public void ContinueToNextRound()
    {
        while (puzzleRounds.TryPop(out var puzzle))
        {
            var places = ContentPoints.Read(puzzle.puzzleData);
            if (places.Count > 1 && ContentPictures.FetchSprite(puzzle.puzzleImage) is { } sprite)
            {
                BeginRound(puzzle, sprite, places);
                return;
            }
            Log.Error("ConnectTheDotsGameController :: Error loading image texture, advance round");
        }
        if (picture != null)
            GameCompleted();
        else
            EndWithout("pictures");
    }

    void BeginRound(ConnectTheDotsPuzzle puzzle, Sprite sprite, List<Vector2> places)
    {
        puzzleTitleText.Content = puzzle.puzzleTitle ?? "";
        var drawn = picture = pictureBlueprint.CopyTo<LivePicture>(pictureArea);
        picture.SetUp(sprite, PictureLife.All.GetValueOrDefault(puzzle.life), pictureArea.Transform.Height);
        puzzleAudioVO = null;
        ContentSounds.Fetch(puzzle.puzzleTitleVoiceover, clip =>
        {
            // On a slow device it may come when the next picture is there.
            if (picture == drawn)
                puzzleAudioVO = clip;
        });

        LayDots(places, sprite.Size, ContentPoints.Read(puzzle.puzzleAngleOverrides));
        (dotIndex, isDraggingFromDot, canDragFromDots) = (0, false, true);
        lineRenderer.Enabled = true;
        lineRenderer.Set(Current.Place, Current.Place);
        Current.SetPulseDot(true);
        UpdateDottedLine(0);

        ResetInactivity();
        if (onboarded)
            checkInactivity = true;
        else
            Onboard();
    }

    void LayDots(List<Vector2> places, Vector2 size, List<Vector2> angles)
    {
        foreach (var dot in activeDots)
            dot.Object.Destroy();
        activeDots.Clear();
        var area = picture!.Transform.WorldRect;
        for (var i = 0; i < places.Count; i++)
        {
            var share = Vector2.Clamp(places[i] / size, Vector2.Zero, Vector2.One);
            var dot = dotBlueprint.CopyTo<ConnectTheDotsDot>(dotArea);
            dot.Transform.Position = new(area.Min + area.Size * new Vector2(share.X, 1 - share.Y), dotArea.Transform.Position.Z);
            if (dotFace != null)
                dot.dotImage.Sprite = dotFace;
            if (dotShine != null)
                dot.dotGlow.Sprite = dotShine;

            var angle = angles.FindIndex(turn => (int)turn.X == i);
            if (angle >= 0)
                dot.SetThisDotCount(i, angles[angle].Y);
            else
                dot.SetThisDotCount(i);
            // The board goes on with a drag when the dots change; but by itself it takes one finger, and a hand may rest there.
            dot.eventTrigger
                .On(PointerKind.Click, pointer => Tap(pointer, dot))
                .On(PointerKind.BeginDrag, pointer => pointer.HandTo(backingEventTrigger.Object));
            activeDots.Add(dot);

            var scale = dot.Transform.UniformScale;
            dot.Transform.UniformScale = 0;
            Tween.Scale(dot.Object, scale, DotAppearSeconds).Ease(Ease.OutBack).After(i * DotAppearsAfter);
        }
    }

    // Help

    public void Onboard()
    {
        OnGameStart.Raise();
        onboarded = true;
        Delay(HandAfter, ShowFirstWay);
        Delay(TrackingAfter, StartTrackingInactivity);
    }

    public void StartTrackingInactivity() => checkInactivity = true;

    public void ResetInactivity() => inactivityTimer = 0;

    void ShowFirstWay()
    {
        if (dotIndex == 0)
            ShowWay();
    }

    void ShowWay()
    {
        if (canDragFromDots && !Input.IsTouched)
            hand.ShowDrag(Current.dotImage.Object, Next.dotImage.Object);
    }

    /// <summary>Lets the guide grow from a dot to the next one.</summary>
    public void UpdateDottedLine(int dotIndex)
    {
        var from = activeDots[dotIndex % activeDots.Count].Place;
        var to = activeDots[(dotIndex + 1) % activeDots.Count].Place;
        dottedLineRenderer.Set(from, from);
        dottedLineRenderer.Enabled = true;
        MoveGuide(from, to, GuideSeconds);
    }

    public void FadeOutDottedLine(float time, float wait) =>
        // The last of its dots would stay.
        MoveGuide(dottedLineRenderer[0], dottedLineRenderer[1], time).After(wait)
            .OnComplete(() => dottedLineRenderer.Enabled = false);

    Tween MoveGuide(Vector2 from, Vector2 to, float seconds)
    {
        guideMoves?.Cancel();
        return guideMoves = Tween.Value(Object, 0, 1, seconds, way => dottedLineRenderer[0] = Vector2.Lerp(from, to, way));
    }
}
