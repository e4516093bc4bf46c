using Engine;

namespace QUIB.Framework;

// The frames stand in a row, replay first. With two activities or more the row moves on by one frame, by finger or by arrow.
public sealed partial class ActivityCompleteController
{
    const float MoveSeconds = 0.3f;
    const float SpringBackSeconds = 0.15f;

    /// <summary>A shorter drag, as a share of the way from frame to frame, moves nothing.</summary>
    const float ShortestDrag = 0.016f;

    int carouselIndex;
    bool carouselInMotion;

    /// <summary>The finger that holds the row, and where it came down.</summary>
    (int Finger, float Place)? grip;

    /// <summary>The last finger on the row has moved it: its release is no tap on a frame.</summary>
    bool wasDragged;

    /// <summary>Carries all frames.</summary>
    public required SceneObject row;

    public required Button carouselForwardButton;
    public required Button carouselBackwardButton;
    public List<EventTrigger> carouselEventTriggers = [];

    float Step => nextActivityContainers[1].Transform.AnchoredX - nextActivityContainers[0].Transform.AnchoredX;

    public void MoveCarouselLeft(float progress) => MoveCarousel(1, progress);

    public void MoveCarouselRight(float progress) => MoveCarousel(-1, progress);

    void SetUpCarousel()
    {
        UpdateCarouselButtons();
        if (next.Count == 0)
        {
            replayButton.Transform.AnchoredX = 0;
            friends = friendsOfOne ?? friends;
        }
        if (next.Count < 2)
            return;
        foreach (var trigger in carouselEventTriggers)
            trigger.On(PointerKind.Down, OnDragBegins).On(PointerKind.Drag, OnDragContinues).On(PointerKind.Up, OnDragEnds);
    }

    void OnDragBegins(PointerData pointer)
    {
        // A finger that has not moved the row yet may only rest there.
        if (carouselInMotion || grip != null && wasDragged)
            return;
        grip = (pointer.Finger, PlaceOf(pointer));
        wasDragged = false;
    }

    void OnDragContinues(PointerData pointer)
    {
        if (carouselInMotion || pointer.Finger != grip?.Finger)
            return;
        wasDragged = true;
        PlaceRow(ProgressOf(pointer));
    }

    void OnDragEnds(PointerData pointer)
    {
        if (pointer.Finger != grip?.Finger)
            return;
        var progress = ProgressOf(pointer);
        grip = null;
        if (!wasDragged || carouselInMotion)
            return;
        var direction = progress < 0 ? 1 : -1;
        if (MathF.Abs(progress) < ShortestDrag || !CanMove(direction))
            MoveRow(progress, 0, SpringBackSeconds);
        else
            MoveCarousel(direction, progress);
    }

    /// <summary>The finger's way as a share of that from frame to frame, below 0 to the left.</summary>
    float ProgressOf(PointerData pointer) => (PlaceOf(pointer) - grip!.Value.Place) / Step;

    float PlaceOf(PointerData pointer) => Transform.FromScreen(pointer.Position).X;

    bool CanMove(int direction) => carouselIndex + direction >= 0 && carouselIndex + direction < next.Count;

    void MoveCarousel(int direction, float progress)
    {
        if (carouselInMotion || !CanMove(direction))
            return;
        StopAutoPlay();
        MoveRow(progress, direction, MoveSeconds);
    }

    /// <summary>Moves the row on by so many frames, from where the finger has left it.</summary>
    void MoveRow(float progress, int frames, float seconds)
    {
        carouselInMotion = true;
        Tween.Value(row, progress, -frames, seconds, PlaceRow).OnComplete(() =>
        {
            carouselInMotion = false;
            carouselIndex += frames;
            UpdateCarouselButtons();
        });
    }

    void PlaceRow(float progress) => row.Transform.AnchoredX = (progress - carouselIndex) * Step;

    void UpdateCarouselButtons()
    {
        carouselForwardButton.Object.SetActive(CanMove(1));
        carouselBackwardButton.Object.SetActive(CanMove(-1));
    }
}
