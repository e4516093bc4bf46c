using System.Numerics;
using Engine;
using QUIB.Activities.Dots;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Camp;

/// <summary>
/// The sky in the telescope: a child joins stars, from one to the next, until they become a picture with a name. It is on only
/// while somebody looks through.
/// </summary>
public sealed class ConstellationController : MinigameController
{
    const int ROUNDS_PER_SESSION = 4;

    const float PictureSize = 600;
    const float GuideSeconds = 0.25f;
    const float FadeSeconds = 1;

    /// <summary>
    /// How near to the next star a finger has to come down, in the world; on the way over it, the star's own reach counts.
    /// </summary>
    const float TapReach = 0.9f;

    /// <summary>From a star to its number, and to the words at the first and last one.</summary>
    static readonly Vector2 NumberDistance = new(40, 40), WordDistance = new(88, 58);

    readonly List<ConnectTheDotsDot> activeDots = [];

    /// <summary>The stars in the order in which the line runs through them. One of them may come twice.</summary>
    List<ConnectTheDotsDot> route = [];

    Queue<ConstellationPuzzle> puzzleRounds = [];
    Dictionary<int, float> textAngles = [];

    /// <summary>How far the line has come.</summary>
    int currentDot;

    bool canDragFromDots;
    PointerData? drawing;
    Vector2 drawnTo;

    public required Image connectTheDotsForeground;
    public required Blueprint dotBlueprint;
    public required SceneObject dotArea;
    public required Polyline lineRenderer;

    /// <summary>Shows the way to the next star.</summary>
    public required Polyline dottedLineRenderer;

    public required Text puzzleTitleText;

    /// <summary>Behind the stars: a line may begin anywhere.</summary>
    public required EventTrigger backingEventTrigger;

    public required Tutorial tutorial;
    public bool useRandomOrder = true;

    public static Signal OnGameStart = new();

    /// <summary>A line is drawn from a star, until <see cref="OnDotDragEnd"/>.</summary>
    public static Signal OnDotDragBegin = new();

    public static Signal OnDotDragEnd = new();
    public static Signal OnDotConnected = new();
    public static Signal OnNextRoundBegin = new();
    public static Signal OnInactive = new();

    /// <summary>Carries the picture's title.</summary>
    public static Signal<string> OnReveal = new();

    ConnectTheDotsDot Next => route[currentDot + 1];

    protected override void OnCreate()
    {
        base.OnCreate();
        backingEventTrigger.On(PointerKind.Down, DotDownBegins).On(PointerKind.Drag, DotDragContinues)
            .On(PointerKind.Up, DotDragEnds)
            .On(PointerKind.EndDrag, DotDragEnds);
    }

    public override void StartMinigame()
    {
        base.StartMinigame();
        ConstellationPuzzle[] sky = [.. ConstellationPuzzle.All];
        if (useRandomOrder)
            Game.Chance.Shuffle(sky);
        puzzleRounds = new(sky.Take(ROUNDS_PER_SESSION));
        OnGameStart.Raise();
        ContinueToNextRound();
        tutorial.Guide(new GameStep
        {
            NextMove = () => canDragFromDots ? new Way.Drag(route[currentDot].dotImage.Object, Next.dotImage.Object) : null,
            Say = OnInactive.Raise,
            SecondsToLesson = 3,
        });
    }

    /// <summary>The scene leads back by itself.</summary>
    public override void EndMinigame() => EndGamePartial();

    public void ContinueToNextRound()
    {
        ConstellationPuzzle? puzzle;
        do
        {
            if (!puzzleRounds.TryDequeue(out puzzle))
            {
                GameCompleted();
                return;
            }
        }
        while (!ShowPicture(puzzle));
        LayStars(puzzle);
        currentDot = 0;
        lineRenderer.Set(route[0].Place, route[0].Place);
        (lineRenderer.Enabled, lineRenderer.Alpha) = (true, 1);
        route[0].SetPulseDot(true);
        UpdateDottedLine();
        canDragFromDots = true;
    }

    /// <summary>False for one that lacks its image or its stars: it is left out.</summary>
    bool ShowPicture(ConstellationPuzzle puzzle)
    {
        var image = connectTheDotsForeground;
        (image.Sprite, image.Alpha) = (Resources.Sprite(puzzle.Picture), 0);
        if (!image.Sprite.Exists() || puzzle.DotPositions.Length < 2)
        {
            Log.Error($"The star picture \"{puzzle.Title}\" is left out: it has no image, or fewer than two stars.");
            return false;
        }
        image.SetNativeSize();
        image.Transform.Size *= PictureSize / MathF.Max(image.Transform.Width * 0.9f, image.Transform.Height);
        puzzleTitleText.Content = puzzle.Title;
        return true;
    }

    void LayStars(ConstellationPuzzle puzzle)
    {
        foreach (var dot in activeDots)
            dot.Object.Destroy();
        activeDots.Clear();
        textAngles = puzzle.TextAngleOverrides;
        var size = connectTheDotsForeground.Transform.Size;
        foreach (var place in puzzle.Places)
        {
            var dot = dotBlueprint.CopyTo<ConnectTheDotsDot>(dotArea);
            dot.Transform.Anchored = place * size;
            dot.SetThisDotCount(activeDots.Count);
            activeDots.Add(dot);
        }
        for (var i = 0; i < activeDots.Count; i++)
            PlaceLabel(i, i == 0 ? WordDistance : NumberDistance);
        var end = puzzle.FinalDotIndex;
        route = end < activeDots.Count - 1 ? [.. activeDots, activeDots[end]] : [.. activeDots];
    }

    /// <summary>On the side where no line runs, if the picture names no other.</summary>
    void PlaceLabel(int i, Vector2 distance) =>
        activeDots[i].dotCountText.Transform.Anchored = distance * (textAngles.TryGetValue(i, out var angle)
            ? new Vector2(MathF.Cos(float.DegreesToRadians(angle)), MathF.Sin(float.DegreesToRadians(angle)))
            : AsideOfLines(i));

    Vector2 AsideOfLines(int i)
    {
        var place = activeDots[i].Transform.Anchored;
        var aside = Vector2.Zero;
        foreach (var neighbour in new[] { i - 1, i + 1 }.Where(index => index >= 0 && index < activeDots.Count))
            aside -= Vector2.Normalize(activeDots[neighbour].Transform.Anchored - place);
        // In the midst of a straight line any side will do.
        return aside.Length() < 0.2f ? Vector2.UnitY : Vector2.Normalize(aside);
    }

    // Fingers

    /// <summary>On the next star a tap is as good as a line to it.</summary>
    void DotDownBegins(PointerData pointer)
    {
        if (!canDragFromDots || drawing != null)
            return;
        drawing = pointer;
        drawnTo = PlaceOf(pointer);
        OnDotDragBegin.Raise();
        if (Vector2.Distance(drawnTo, Next.Place) < TapReach)
            Connect();
    }

    void DotDragContinues(PointerData pointer)
    {
        if (drawing == null)
            DotDownBegins(pointer);
        if (drawing != pointer || pointer.IsCancelled)
            return;
        var to = PlaceOf(pointer);
        // A quick finger leaps over stars.
        const int Steps = 6;
        for (var step = 1; step <= Steps && canDragFromDots; step++)
        {
            if (Next.IsMouseConnectedToDot(Vector2.Lerp(drawnTo, to, (float)step / Steps)))
                Connect();
        }
        drawnTo = to;
        if (canDragFromDots)
            lineRenderer[currentDot + 1] = to;
    }

    void DotDragEnds(PointerData pointer)
    {
        if (drawing != pointer)
            return;
        StopDrawing();
        if (canDragFromDots)
            lineRenderer[currentDot + 1] = route[currentDot].Place;
    }

    void StopDrawing()
    {
        drawing = null;
        OnDotDragEnd.Raise();
    }

    void Connect()
    {
        route[currentDot].SetPulseDot(false);
        currentDot++;
        var reached = route[currentDot];
        lineRenderer[currentDot] = reached.Place;
        Burst.At(reached.Object, Burst.Click);
        OnDotConnected.Raise();
        if (currentDot == route.Count - 1)
        {
            canDragFromDots = false;
            StopDrawing();
            dottedLineRenderer.Enabled = false;
            Run(RevealImage());
            return;
        }
        lineRenderer.Add(reached.Place);
        reached.SetPulseDot(true);
        if (currentDot == route.Count - 2)
        {
            Next.dotCountText.Content = "Finish";
            PlaceLabel(activeDots.IndexOf(Next), WordDistance);
        }
        UpdateDottedLine();
    }

    void UpdateDottedLine()
    {
        var (from, to) = (route[currentDot].Place, Next.Place);
        dottedLineRenderer.Enabled = true;
        dottedLineRenderer.Set(from, from);
        Tween.Value(dottedLineRenderer.Object, 0, 1, GuideSeconds, way => dottedLineRenderer[1] = Vector2.Lerp(from, to, way));
    }

    static Vector2 PlaceOf(PointerData pointer) => new(pointer.World.X, pointer.World.Y);

    // The picture

    IEnumerator<Wait> RevealImage()
    {
        var picture = connectTheDotsForeground;
        foreach (var dot in activeDots)
        {
            dot.SetPulseDot(false);
            Tween.Alpha(dot.dotImage, 0.5f, FadeSeconds);
            dot.dotCountText.Enabled = false;
        }
        Tween.Alpha(lineRenderer, 0.5f, FadeSeconds);
        Tween.Alpha(picture, 1, FadeSeconds).After(0.3f);
        Tween.Alpha(puzzleTitleText, 1, FadeSeconds).After(0.5f);
        OnReveal.Raise(puzzleTitleText.Content);
        yield return Wait.Seconds(FadeSeconds);
        Burst.At(picture.Object);
        PressAnimation.SquashAndStretch(picture.Object);
        Wobble.Shake(picture.Object);
        PressAnimation.SquashAndStretch(puzzleTitleText.Object);
        Wobble.Shake(puzzleTitleText.Object);
        yield return Wait.Seconds(2.6f);

        Tween.Alpha(picture, 0, FadeSeconds);
        Tween.Alpha(puzzleTitleText, 0, FadeSeconds);
        foreach (var dot in activeDots)
            Tween.Alpha(dot.dotImage, 0, FadeSeconds / 4);
        lineRenderer.Enabled = false;
        yield return Wait.Seconds(FadeSeconds);
        if (puzzleRounds.Count > 0)
            OnNextRoundBegin.Raise();
        ContinueToNextRound();
    }

    public void GameCompleted()
    {
        tutorial.End();
        EndMinigame();
    }
}
