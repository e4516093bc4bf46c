using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>
/// A ring of locations: one in the middle of the screen, its neighbours at the sides. The child turns it, and enters the location
/// in the middle.
/// </summary>
public sealed partial class ScrollingMapController : MapController
{
    const string ARROW_CANVAS_NAME = "ArrowContainer";
    const string GalleryScene = "ZuveDedodiv";

    /// <summary>With fewer locations than this, each appears twice, so that the ring has no gap.</summary>
    const int LeastFrames = 4;

    const float ArrowFadeSeconds = 0.5f;
    const float SkySeconds = 2;

    // Where frames wait that have no place yet.
    static readonly Vector3 FarAway = new(999);

    public Colour skyColor;
    public EventTrigger? scrollingTriggers;

    /// <summary>A slot gives a frame its place in the world and its scale. Those at the sides begin next to the middle.</summary>
    public SceneObject? centeredPosition;
    public List<SceneObject> positionsRight = [];
    public List<SceneObject> positionsLeft = [];

    /// <summary>All that pans in the introduction and grows when a location is entered.</summary>
    public SceneObject? SceneContainer;

    public SceneObject? _SunTransform;
    public ParallaxLayer? _BgHills;
    public MapZorla? _ZorlaObject;
    public CanvasGroup? _SideArrows;
    public float _SideArrowAlpha = 0.5f;
    public float _SideArrowDelayBeforeFade = 3;

    /// <summary>Stays from visit to visit, so the child comes back to where it was.</summary>
    static readonly PerRun<int> currentFramesIndex = new();
    static readonly PerRun<bool> isAnimating = new();

    readonly List<MapItemController> _MapItems = [];
    bool _EnteringBuilding;

    /// <summary>It waits for the start to hand over, whatever becomes of <see cref="MapController.firstRun"/>.</summary>
    bool isAsleep;
    bool lastSwipeWasLeft;

    /// <summary>Carries the location in the middle, the neighbour that comes in, and how far that has come.</summary>
    public static Signal<string, string, float> UpdateMapProgress = new();

    public static Signal<string> PlacedZorlaOnMap = new();
    public static Signal ZorlaArrived = new();
    public static Signal EnteringMapItem = new();

    /// <summary>The ring goes on to the next location.</summary>
    public static Signal Turning = new();

    /// <summary>The way into the location in the middle was refused, and the map goes on.</summary>
    public static Signal<string> EnteringGivenUp = new();

    public static Signal ScrollingMapReturnStarted = new();

    /// <summary>The first introduction of the run has ended.</summary>
    public static Signal ScrollingMapIntroComplete = new();

    public static Signal ScrollingMapReturnComplete = new();

    /// <summary>A turn, a way back or an introduction is under way.</summary>
    public static bool animating
    {
        get => isAnimating.Value;
        private set => isAnimating.Value = value;
    }

    /// <summary>The child has chosen the location in the middle, whose gallery is about to open.</summary>
    public bool IsEntering => _EnteringBuilding;

    MapItemController? CentreItem => currentFramesIndex.Value < _MapItems.Count ? _MapItems[currentFramesIndex.Value] : null;

    protected override void OnCreate() => _SideArrows ??= Scenes.Find(ARROW_CANVAS_NAME)?.Get<CanvasGroup>();

    protected override void OnStart()
    {
        base.OnStart();
        StartSceneController.enterMapRequested += BeginIntro;
        AppController.sceneLoadStarted += OnSceneLoadStarted;
        if (_ZorlaObject.Exists())
            InitZorla(_ZorlaObject);

        // The request to begin comes once in a run. Whoever was led past it must not wait for it.
        if (firstRun.Value && !StartSceneController.WillEnter(Scenes.Current.Name))
            firstRun.Value = false;
        isAsleep = firstRun.Value;
        if (firstRun.Value)
            FadeSkyIn();
        SetFrames();
        animating = true;
    }

    void InitZorla(MapZorla zorla)
    {
        zorla.Object.SetParent(Object);
        zorla.Object.MoveToBack();
        MapZorla.OffWorldMap += ZorlaOffScreen;
        MapZorla.OnArrivalToMapPosition += ZorlaArrivedAtWorldPosition;
        zorla.Object.SetActive(false);
    }

    void FadeSkyIn()
    {
        var camera = Camera.Main;
        var before = camera.Background ?? skyColor;
        Tween.Value(Object, 0, 1, SkySeconds, share => camera.Background = Colour.Mix(before, skyColor, share));
    }

    // The ring

    void SetFrames()
    {
        if (MapSceneController.SceneBefore == GalleryScene)
            FollowGallery(ZuveDedodivListController.cachedGalleryName.Value);
        foreach (var frame in frames)
        {
            frame.Transform.Position = FarAway;
            _MapItems.Add(frame.Get<MapItemController>()!);
        }
        if (frames.Count < LeastFrames)
            DoubleFrames();
        SetFramesIndex(currentFramesIndex.Value);

        if (firstRun.Value)
        {
            SceneContainer!.Transform.LocalPosition = IntroStart;
            return;
        }
        SceneContainer!.Transform.UniformScale = ReturnScale;
        Run(ReturnToMapIntro());
    }

    /// <summary>Brings the location of a gallery's category into the middle.</summary>
    void FollowGallery(string category)
    {
        var name = category switch
        {
            "create" or "learn" => "School",
            "play" or "playlearn" => "Playground",
            "home" or "featured" or "watch" => "DudedaRuded",
            "band" => "Band",
            _ => null,
        };
        if (frames.FindIndex(frame => frame.Name == name) is >= 0 and var index)
            currentFramesIndex.Value = index;
    }

    void DoubleFrames()
    {
        foreach (var frame in frames.ToArray())
        {
            var copy = frame.Copy(framesContainer);
            copy.Name = frame.Name.Split('(')[0];
            frames.Add(copy);
            _MapItems.Add(copy.Get<MapItemController>()!);
        }
    }

    /// <summary>Puts that frame in the middle and its neighbours beside it; those beyond the last slots stay.</summary>
    public void SetFramesIndex(int index)
    {
        try
        {
            Place(index, centeredPosition!);
            for (var i = 0; i < positionsRight.Count; i++)
                Place(index + 1 + i, positionsRight[i]);
            for (var i = 0; i < positionsLeft.Count; i++)
                Place(index - 1 - i, positionsLeft[i]);
        }
        catch (Exception error)
        {
            Log.Error("[ScrollingMapController] Caught an exeption in SetFramesIndex()", error);
        }
    }

    /// <summary>
    /// Puts the ring on its way from one frame in the middle to the next (progress below 0) or to the one before (above 0).
    /// </summary>
    public void SetFramesProgress(int index, float progress)
    {
        if (_BgHills.Exists())
            _BgHills.UpdateParallax(progress);
        if (_MapItems.Count == 0)
            return;

        var isForward = progress < 0;
        var neighbour = Wrap(isForward ? index + 1 : index - 1);
        UpdateMapProgress.Raise(_MapItems[Wrap(index)].Object.Name, _MapItems[neighbour].Object.Name, MathF.Abs(progress));

        // All slots from left to right; each frame goes on to the next one in the direction of the finger.
        List<SceneObject> slots = [.. Enumerable.Reverse(positionsLeft), centeredPosition!, .. positionsRight];
        var middle = positionsLeft.Count;
        var share = MathF.Min(MathF.Abs(progress), 1);
        for (var i = 0; i + 1 < slots.Count; i++)
        {
            var (from, to) = isForward ? (i + 1, i) : (i, i + 1);
            frames[Wrap(index + from - middle)].Transform.Position =
                Vector3.Lerp(slots[from].Transform.Position, slots[to].Transform.Position, share);
        }
    }

    void Place(int index, SceneObject slot)
    {
        var frame = frames[Wrap(index)].Transform;
        frame.Position = slot.Transform.Position;
        frame.LocalScale = slot.Transform.LocalScale;
    }

    int Wrap(int index) => (index % frames.Count + frames.Count) % frames.Count;

    // Zorla

    void ZorlaOffScreen()
    {
        if (CentreItem is { } item)
            _ZorlaObject!.EnterMap(item, lastSwipeWasLeft);
    }

    void ZorlaArrivedAtWorldPosition()
    {
        ZorlaArrived.Raise();
        // The ring may have turned on while she was riding in.
        if (_ZorlaObject!.CurrentMapItem is { } item && item != CentreItem && !animating)
            _ZorlaObject.LeaveMap(item, lastSwipeWasLeft);
    }

    // The rest of the screen

    public void InitialUIReveal()
    {
        FadeArrows(_SideArrowAlpha);
        _MapItems.ForEach(item => item.HideHintIfVisited());
        CentreItem?.PlayIntro();
        MenuController.instance.OrNone()?.Reveal();
    }

    void FadeArrows(float alpha)
    {
        if (_SideArrows.Exists())
            Tween.Alpha(_SideArrows, alpha, ArrowFadeSeconds);
    }

    void FadeOutArrowsAfterDelay() => FadeArrows(0);

    void FadeInArrowsAfterDelay() => FadeArrows(0.5f);

    void CancelArrowFades()
    {
        CancelDelay(nameof(FadeInArrowsAfterDelay));
        CancelDelay(nameof(FadeOutArrowsAfterDelay));
    }

    void ScheduleArrowFades()
    {
        Delay(10, FadeInArrowsAfterDelay);
        Delay(_SideArrowDelayBeforeFade, FadeOutArrowsAfterDelay);
    }

    public override void ConcealFrames()
    {
        EnableCursorParticles(false);
        foreach (var frame in frames)
            SetInteractable(frame, false);
    }

    public override void RevealFrames() => EnableCursorParticles(true);
}
