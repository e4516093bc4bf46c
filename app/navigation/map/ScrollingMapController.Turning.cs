using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>What the child's finger does: drag, swipe and tap the ring, and enter a location.</summary>
public sealed partial class ScrollingMapController
{
    /// <summary>A drag that ends sooner is a swipe.</summary>
    const float SwipeSeconds = 0.2f;

    /// <summary>A swipe that got less far to the side, in the world, was meant as a tap, however far it slid up or down.</summary>
    const float TAP_DISTANCE_THRESHOLD = 1;

    /// <summary>The outer fifths of the screen turn the ring.</summary>
    const float EdgeShare = 0.2f;

    const float TurnSeconds = 0.75f;
    const float ReturnTurnSeconds = 0.25f;

    /// <summary>A dragged ring lets go of its location here.</summary>
    const float LeaveFrom = 0.15f;

    /// <summary>A slow drag that got this far turns the ring.</summary>
    const float TurnFrom = 0.33f;

    const float EnterScale = 1.8f;
    const float EnterSeconds = 2;

    /// <summary>A scene that has not begun to load by then will not come.</summary>
    const float MostSecondsToScene = 2.5f;

    Vector2 dragBeginScreenPos;
    Vector3 dragBeginWorldPos;
    double dragBeginTime;
    int dragID = -999;

    /// <summary>From a press to the end of the turn that it leads to; other fingers are ignored meanwhile.</summary>
    bool _InitTapRegistered;

    bool isSceneComing;

    void SetEventTriggers() => scrollingTriggers!
        .On(PointerKind.Down, MapDragBegins)
        .On(PointerKind.Drag, MapDragContinues)
        .On(PointerKind.Up, MapDragEnds)
        .On(PointerKind.Click, MapTapped);

    void MapDragBegins(PointerData pointer)
    {
        if (_EnteringBuilding || _InitTapRegistered || animating)
            return;
        CancelArrowFades();
        _InitTapRegistered = true;
        dragID = pointer.Finger;
        dragBeginScreenPos = pointer.Position;
        dragBeginWorldPos = Camera.Main.ToWorld(pointer.Position);
        dragBeginTime = Game.Time;
        _BgHills.OrNone()?.SetPos();
        FadeArrows(0);
    }

    void MapDragContinues(PointerData pointer)
    {
        if (_EnteringBuilding || !_InitTapRegistered || pointer.Finger != dragID || animating)
            return;
        var (progress, isLeft) = Measure(pointer);
        SetFramesProgress(currentFramesIndex.Value, progress);
        if (MathF.Abs(progress) <= LeaveFrom || CentreItem is not { } item)
            return;
        item.PlayOutro();
        lastSwipeWasLeft = isLeft;
        if (_ZorlaObject.Exists() && _ZorlaObject.IsWaitingAtLocation)
            _ZorlaObject.LeaveMap(item, lastSwipeWasLeft);
    }

    void MapDragEnds(PointerData pointer)
    {
        if (!_InitTapRegistered || pointer.Finger != dragID || animating || _EnteringBuilding)
            return;
        if (!pointer.IsDragging)
        {
            // A tap follows, unless the finger was taken away.
            _InitTapRegistered = false;
        }
        else
        {
            var (progress, isLeft) = Measure(pointer);
            if (pointer.IsCancelled || Game.Time - dragBeginTime >= SwipeSeconds)
                DragAndDropRegistered(progress, isLeft);
            else if (MathF.Abs(Camera.Main.ToWorld(pointer.Position).X - dragBeginWorldPos.X) < TAP_DISTANCE_THRESHOLD)
                TapRegistered(pointer.Position.X, pointer.Position.Y, progress);
            else
                SwipeRegistered(progress, isLeft);
        }
        CancelArrowFades();
        ScheduleArrowFades();
    }

    void MapTapped(PointerData pointer)
    {
        if (pointer.IsDragging || _InitTapRegistered || animating || _EnteringBuilding)
            return;
        _InitTapRegistered = true;
        TapRegistered(pointer.Position.X, pointer.Position.Y);
    }

    /// <summary>How much of the way to the next slot the finger has gone; below 0 to the left.</summary>
    (float Progress, bool IsLeft) Measure(PointerData pointer)
    {
        var now = Camera.Main.ToWorld(pointer.Position);
        var way = new Vector2(now.X - dragBeginWorldPos.X, now.Y - dragBeginWorldPos.Y);
        var isLeft = pointer.Position.X < dragBeginScreenPos.X;
        var slot = (isLeft ? positionsLeft : positionsRight)[0].Transform.Position - centeredPosition!.Transform.Position;
        var share = way.Length() / new Vector2(slot.X, slot.Y).Length();
        return (isLeft ? -share : share, isLeft);
    }

    /// <param name="slid">How far the finger has moved the ring, as in <see cref="Measure"/>.</param>
    public void TapRegistered(float x, float y, float slid = 0)
    {
        if (x < EdgeShare * Screen.Width)
        {
            MapBackward(MathF.Max(0, slid), Ease.InSine);
        }
        else if (x > (1 - EdgeShare) * Screen.Width)
        {
            MapForward(MathF.Max(0, -slid), Ease.InSine);
        }
        else
        {
            if (slid != 0)
                Tween.Value(Object, slid, 0, ReturnTurnSeconds, value => SetFramesProgress(currentFramesIndex.Value, value));
            MapSelect();
        }
    }

    void SwipeRegistered(float progress, bool draggingLeft)
    {
        SetFramesProgress(currentFramesIndex.Value, progress);
        Turn(MathF.Abs(progress), Ease.OutCubic, draggingLeft);
    }

    void DragAndDropRegistered(float progress, bool draggingLeft)
    {
        if (MathF.Abs(progress) < TurnFrom)
            ReturnToMap(progress);
        else
            Turn(MathF.Abs(progress), Ease.InSine, draggingLeft);
    }

    public void MapForward(float progress, Ease ease) => Turn(progress, ease, isForward: true);

    public void MapBackward(float progress, Ease ease) => Turn(progress, ease, isForward: false);

    void Turn(float progress, Ease ease, bool isForward)
    {
        lastSwipeWasLeft = isForward;
        if (CentreItem is not { } left)
        {
            var operation = isForward ? nameof(MapForward) : nameof(MapBackward);
            Log.Error($"[ScrollingMapController] _MapItems was null or incomplete. Aborting {operation}()");
            _InitTapRegistered = false;
            return;
        }
        animating = true;
        Turning.Raise();
        left.PlayOutro();
        _ZorlaObject.OrNone()?.LeaveMap(left, isForward);

        var old = currentFramesIndex.Value;
        currentFramesIndex.Value = Wrap(isForward ? old + 1 : old - 1);
        // A swipe may have gone the whole way already.
        Tween.Value(Object, progress, 1, MathF.Max(0, 1 - progress) * TurnSeconds,
            value => Guard(() => SetFramesProgress(old, isForward ? -value : value)))
            .Ease(ease).OnComplete(() => Guard(EndTurn));
    }

    void EndTurn()
    {
        SetFramesIndex(currentFramesIndex.Value);
        animating = false;
        _InitTapRegistered = false;
        CentreItem!.OnWorldSelected();
        _ZorlaObject.OrNone()?.EnterMap(CentreItem, lastSwipeWasLeft);
        FadeArrows(_SideArrowAlpha);
    }

    /// <summary>Lets the ring go back to where it was.</summary>
    public void ReturnToMap(float progress)
    {
        animating = true;
        Tween.Value(Object, progress, 0, ReturnTurnSeconds, value => Guard(() => SetFramesProgress(currentFramesIndex.Value, value)))
            .OnComplete(() => Guard(EndReturn));
    }

    void EndReturn()
    {
        animating = false;
        SetFramesIndex(currentFramesIndex.Value);
        _InitTapRegistered = false;
        CentreItem!.PlayIntro();
        FadeArrows(_SideArrowAlpha);
        _ZorlaObject.OrNone()?.EnterMap(CentreItem, lastSwipeWasLeft);
    }

    static void Guard(Action step)
    {
        try
        {
            step();
        }
        catch (Exception error)
        {
            Log.Error("[ScrollingMapController] A step of the turn failed", error);
        }
    }

    // Entering

    /// <summary>Enters the location in the middle.</summary>
    public void MapSelect()
    {
        if (_EnteringBuilding)
            return;
        EnteringMapItem.Raise();
        _EnteringBuilding = true;
        isSceneComing = false;
        Tween.Scale(SceneContainer!, EnterScale, EnterSeconds);
        CentreItem?.PlayIntro();
        frames[currentFramesIndex.Value].Find<Button>()?.Click();
        scrollingTriggers!.Object.SetActive(false);
        Delay(MostSecondsToScene, ComeBackUnlessSceneComes);
    }

    void OnSceneLoadStarted(string scene) => isSceneComing = true;

    /// <summary>The app refuses a new scene while another one is on its way. The map must not stay dead after that.</summary>
    void ComeBackUnlessSceneComes()
    {
        if (isSceneComing)
            return;
        Tween.CancelAll(SceneContainer);
        Tween.Scale(SceneContainer!, 1, ArrowFadeSeconds).Ease(Ease.OutQuad);
        _EnteringBuilding = false;
        _InitTapRegistered = false;
        scrollingTriggers!.Object.SetActive(true);
        FadeArrows(_SideArrowAlpha);
        EnteringGivenUp.Raise(CentreItem?.Object.Name ?? "");
    }
}
