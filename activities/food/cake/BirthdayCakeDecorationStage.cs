using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Cake;

/// <summary>
/// The cake stands on the table, and the child decorates it: another colour, things on top, icing that follows the finger. Seen
/// from afar, with Zorla beside it, it can be finished or decorated further.
/// </summary>
public sealed class BirthdayCakeDecorationStage : Component
{
    const float ZoomSeconds = 0.25f;
    const float SecondsToHighlight = 0.1f;

    /// <summary>How much deeper the far end of the cake's top lies than the near one.</summary>
    const float TopDepth = 15;

    /// <summary>The tilt of a dab of icing at the right end of the side, in degrees.</summary>
    const float SideTilt = 25;

    /// <summary>A line is followed in steps of so many pixels of the screen, however fast the finger is.</summary>
    const float FollowStep = 16;

    /// <summary>Chosen at the start, so that the cake answers the first touch.</summary>
    const int FirstIcing = 1;

    BirthdayCakeDecorationTool? currentlySelectedTool;
    BirthdayCakeDecorationTool? zoomOutTool;
    Vector3 lastPlacedPos;
    bool isZoomedOut;
    bool isComplete;

    /// <summary>The one that decorates; a hand that rests beside the cake does not keep it from doing so.</summary>
    int? finger;
    Vector2 fingerPlace;

    /// <summary>The outlines of the cake's top and side, where touches count.</summary>
    public required Shape cakeTopCollider;
    public required Shape cakeMidCollider;

    /// <summary>Its depth is where the near end of the cake's top lies.</summary>
    public required SceneObject cakeDecorationsParent;

    public required Blueprint cakeToolButtonBlueprint;
    public required Blueprint decorationToolButtonBlueprint;
    public required Blueprint icingToolButtonBlueprint;
    public required SceneObject cakeColorToolDrawer;
    public required SceneObject cakeStampToolDrawer;
    public required SceneObject cakeIcingToolDrawer;

    public required Image cakeBackground;

    /// <summary>Zooming moves and scales it to the place of one of the two others.</summary>
    public required SceneObject cakeContainer;
    public required SceneObject cakeZoomInTransform;
    public required SceneObject cakeZoomOutTransform;

    /// <summary>Brings Zorla beside the cake.</summary>
    public required CardTransition zorlaTransition;
    public required SkeletalAnimationAction zorlaAnimation;

    public required List<CardTransition> toolDrawerTransitions;

    /// <summary>The buttons that go with the cake seen from afar.</summary>
    public required List<CardTransition> finalButtonTransitions;

    public required List<BirthdayCakeCakeColorTool> cakeColorTools;
    public required List<BirthdayCakeStampTool> cakeStampTools;
    public required List<BirthdayCakeIcingTool> cakeIcingTools;

    /// <summary>The size of decorations at the near and the far end of the top.</summary>
    public float scaleMax = 1.25f;
    public float scaleMin = 0.9f;

    /// <summary>The width of icing in the middle of the side and at its ends.</summary>
    public float sideIcingScaleMax = 1.5f;
    public float sideIcingScaleMin = 1;

    public static Signal StageComplete = new();
    public static Signal DecorationStageBegins = new();
    public static Signal ToolSelected = new();
    public static Signal CakeCleared = new();
    public static Signal IcingDragStarted = new();
    public static Signal IcingDragContinues = new();
    public static Signal CakeDecorationPlaced = new();

    /// <summary>A finger tapped the table or the wall.</summary>
    public static Signal TappedBeside = new();

    public static Signal ZoomOutBegins = new();
    public static Signal ZoomInBegins = new();

    /// <summary>Carries the tool that a child has just chosen.</summary>
    public static Signal<BirthdayCakeDecorationTool> ToolChosen = new();

    public bool IsZoomedOut => isZoomedOut;

    /// <summary>How many decorations are on the cake now.</summary>
    public int Decorations => Pools.Sum(pool => pool.Count);

    IEnumerable<IReadOnlyCollection<SceneObject>> Pools =>
    [
        .. cakeStampTools.Select(tool => tool.topStampSplatPool),
        .. cakeIcingTools.Select(tool => tool.topIcingSplatPool),
        .. cakeIcingTools.Select(tool => tool.sideIcingSplatPool),
    ];

    protected override void OnStart()
    {
        MakeToolButtons();
        KeptCake.PutBackOn(this);
        DecorationStageBegins.Raise();
    }

    // Choosing

    void MakeToolButtons()
    {
        foreach (var tool in cakeColorTools)
            AddButton(cakeToolButtonBlueprint, cakeColorToolDrawer, tool, isColour: true);
        foreach (var tool in cakeStampTools)
        {
            var button = AddButton(decorationToolButtonBlueprint, cakeStampToolDrawer, tool);
            button.highlight.Sprite = tool.uiHighlightImage;
            button.Object.Add<DragViewCustom>(it => it.WayOut = CarriedStamp.WayOut).Pulled += pointer =>
            {
                button.Get<Button>()!.Click();
                pointer.HandTo(CarriedStamp.Make(this, tool));
            };
        }
        foreach (var tool in cakeIcingTools)
        {
            var button = AddButton(icingToolButtonBlueprint, cakeIcingToolDrawer, tool);
            button.bonus!.Colour = tool.icingColor;
            button.Object.GetOrAdd<EventTrigger>().On(PointerKind.BeginDrag, pointer =>
            {
                button.Get<Button>()!.Click();
                Follow(pointer.Finger, pointer.Position);
            });
        }
        Delay(SecondsToHighlight, HighlightFirstButton);
    }

    BirthdayCakeDecorationButton AddButton(Blueprint blueprint, SceneObject drawer, BirthdayCakeDecorationTool tool,
        bool isColour = false)
    {
        var button = blueprint.CopyTo<BirthdayCakeDecorationButton>(drawer, button =>
        {
            button.isColorButton = isColour;
            if (tool.uiImage != null)
                button.main.Sprite = tool.uiImage;
        });
        button.Get<Button>()!.Clicked += () =>
        {
            if (isZoomedOut)
                return;
            if (isColour)
                BirthdayCakeDecorationButton.HideColorHighlights();
            else
                BirthdayCakeDecorationButton.HideToolHighlights();
            button.ShowHighlight();
            ToolButtonPressed(tool);
        };
        return button;
    }

    public void HighlightFirstButton()
    {
        cakeColorToolDrawer.FindAll<BirthdayCakeDecorationButton>().ElementAtOrDefault(KeptCake.Colour)?.ShowHighlight();
        cakeIcingToolDrawer.FindAll<Button>().ElementAtOrDefault(FirstIcing)?.Click();
        foreach (var drawer in toolDrawerTransitions)
            drawer.Reveal();
    }

    public void ToolButtonPressed(BirthdayCakeDecorationTool tool)
    {
        if (isZoomedOut)
            return;
        if (tool is BirthdayCakeCakeColorTool colour)
        {
            cakeBackground.Sprite = colour.cakeColorImage;
            PressAnimation.SquashAndStretch(cakeBackground.Object);
        }
        else
        {
            // What comes next lies in front of all that is there, at the same height on the cake.
            foreach (var decoration in Pools.SelectMany(pool => pool))
                decoration.Transform.Position += Vector3.UnitZ;
            currentlySelectedTool = tool;
        }
        ToolSelected.Raise();
        ToolChosen.Raise(tool);
    }

    // Decorating

    protected override void OnFrame()
    {
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began)
            {
                // A finger on a button is no finger on the cake.
                if (Input.IsOverInterface(touch.Finger) || finger != null && HitTest(touch.Position) == null)
                    continue;
                Follow(touch.Finger, touch.Position);
                HandleTap(touch.Position);
            }
            else if (touch.Finger == finger)
            {
                foreach (var place in touch.Way)
                    FollowTo(place);
                if (touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled)
                    finger = null;
            }
        }
    }

    protected override void OnDisable() => finger = null;

    protected override void OnDestroy()
    {
        if (!isComplete && KeptCake.Reached == KeptCake.Stage.Decorating)
            KeptCake.Remember(this);
    }

    void Follow(int which, Vector2 place) => (finger, fingerPlace) = (which, place);

    void FollowTo(Vector2 place)
    {
        var steps = (int)MathF.Ceiling(Vector2.Distance(fingerPlace, place) / FollowStep);
        for (var step = 1; step <= steps; step++)
            HandleDrag(Vector2.Lerp(fingerPlace, place, (float)step / steps));
        fingerPlace = place;
    }

    public void HandleTap(Vector2 screenPosition)
    {
        if (HitTest(screenPosition) == null)
        {
            Burst.At(Object, WorldOf(screenPosition), Burst.Touch);
            TappedBeside.Raise();
        }
        else if (currentlySelectedTool is BirthdayCakeIcingTool)
        {
            PlaceIcingSprite(screenPosition, wasDragged: false);
        }
        // Nothing stands on the side, and from afar nothing is decorated, but the cake feels the finger.
        else if (!PlaceStampSprite(screenPosition))
        {
            Nudge.It(cakeContainer);
        }
    }

    public void HandleDrag(Vector2 screenPosition)
    {
        if (currentlySelectedTool is BirthdayCakeIcingTool)
            HandleIcingDrag(screenPosition);
    }

    public void HandleIcingDrag(Vector2 screenPosition)
    {
        if (currentlySelectedTool is not BirthdayCakeIcingTool tool || HitTest(screenPosition) is not { } hit)
            return;
        var way = WorldOf(screenPosition) - lastPlacedPos;
        var step = hit == cakeTopCollider ? tool.topIcingDragDistance : tool.sideIcingDragDistance;
        if (new Vector2(way.X, way.Y).Length() > step)
            PlaceIcingSprite(screenPosition, wasDragged: true);
    }

    /// <summary>Answers whether it found a place on the cake.</summary>
    public bool PlaceStampSprite(Vector2 screenPosition)
    {
        if (currentlySelectedTool is not BirthdayCakeStampTool tool || HitTest(screenPosition) != cakeTopCollider)
            return false;
        PlaceOnTop(tool.GetTopStamp(cakeDecorationsParent), screenPosition);
        CakeDecorationPlaced.Raise();
        return true;
    }

    public void PlaceIcingSprite(Vector2 screenPosition, bool wasDragged)
    {
        if (currentlySelectedTool is not BirthdayCakeIcingTool tool || HitTest(screenPosition) is not { } hit)
            return;
        if (hit == cakeTopCollider)
            PlaceOnTop(tool.GetTopSplat(cakeDecorationsParent), screenPosition);
        else
            PlaceOnSide(tool.GetSideSplat(cakeDecorationsParent), screenPosition);
        if (wasDragged)
            IcingDragContinues.Raise();
        else
            IcingDragStarted.Raise();
    }

    void PlaceOnTop(SceneObject it, Vector2 screenPosition)
    {
        var place = OnCake(screenPosition);
        var far = Math.Clamp(Farness(place.Y), 0, 1);
        it.Transform.Position = place;
        it.Transform.UniformScale = DecorationSize.Of(it) * float.Lerp(scaleMax, scaleMin, far);
        lastPlacedPos = place;
        DecorationSize.Pop(it);
    }

    /// <summary>The side is round: icing gets narrower and tilts toward its ends.</summary>
    void PlaceOnSide(SceneObject it, Vector2 screenPosition)
    {
        var place = OnCake(screenPosition);
        var side = cakeMidCollider.Bounds;
        var toEnd = (place.X - side.Center.X) / (side.Size.X / 2);
        var size = DecorationSize.Of(it);
        var width = float.Lerp(sideIcingScaleMin, sideIcingScaleMax, Math.Clamp(1 - MathF.Abs(toEnd), 0, 1));
        it.Transform.Position = place;
        it.Transform.LocalScale = new(size * width, size, size);
        it.Transform.LocalAngle = SideTilt * toEnd;
        lastPlacedPos = place;
        DecorationSize.Pop(it);
    }

    Vector3 OnCake(Vector2 screenPosition)
    {
        var place = WorldOf(screenPosition);
        return place with { Z = cakeDecorationsParent.Transform.Position.Z + TopDepth * Farness(place.Y) };
    }

    /// <summary>0 at the near end of the cake's top, 1 at the far end.</summary>
    float Farness(float y)
    {
        var top = cakeTopCollider.Bounds;
        return (y - top.Min.Y) / top.Size.Y;
    }

    Shape? HitTest(Vector2 screenPosition)
    {
        var place = WorldOf(screenPosition);
        var hit = Rays.At(new(place.X, place.Y));
        return hit == cakeTopCollider || hit == cakeMidCollider ? hit : null;
    }

    static Vector3 WorldOf(Vector2 screenPosition) => Camera.Main.ToWorld(screenPosition);

    public void ClearCake()
    {
        foreach (var tool in cakeIcingTools)
            tool.Clear();
        foreach (var tool in cakeStampTools)
            tool.Clear();
        CakeCleared.Raise();
    }

    // Looking at it

    public void ZoomOut()
    {
        if (isZoomedOut)
            return;
        isZoomedOut = true;
        ZoomTo(cakeZoomOutTransform);
        Burst.At(cakeZoomOutTransform);
        zorlaTransition.Reveal();
        zorlaAnimation.PlayAnimationSequence(["Zorla_Jump", "Zorla_Idle", "Zorla_Laugh", "Zorla_Idle"], loopEnd: true);
        (zoomOutTool, currentlySelectedTool) = (currentlySelectedTool, null);
        foreach (var drawer in toolDrawerTransitions)
            drawer.Conceal();
        foreach (var button in finalButtonTransitions)
            button.Reveal();
        ZoomOutBegins.Raise();
    }

    public void ZoomIn()
    {
        if (!isZoomedOut || isComplete)
            return;
        isZoomedOut = false;
        ZoomTo(cakeZoomInTransform);
        zorlaTransition.Conceal();
        foreach (var drawer in toolDrawerTransitions)
            drawer.Reveal();
        foreach (var button in finalButtonTransitions)
            button.Conceal();
        currentlySelectedTool = zoomOutTool;
        ZoomInBegins.Raise();
    }

    public void CompleteStage()
    {
        if (isComplete)
            return;
        isComplete = true;
        foreach (var button in finalButtonTransitions)
            button.Conceal();
        StageComplete.Raise();
    }

    void ZoomTo(SceneObject place)
    {
        Tween.CancelAll(cakeContainer);
        Tween.Scale(cakeContainer, place.Transform.LocalScale, ZoomSeconds);
        Tween.Move(cakeContainer, place.Transform.Position, ZoomSeconds);
    }
}
