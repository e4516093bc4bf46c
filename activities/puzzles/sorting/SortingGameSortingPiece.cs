using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Sorting;

/// <summary>
/// The thing of this round. It follows one finger, and where that lets go it goes into its chest or flies back.
/// </summary>
public sealed class SortingGameSortingPiece : Component, IPointerClick
{
    /// <summary>Above the chest, where its colour comes back.</summary>
    static readonly Vector2 Stage = new(0, 290);

    const float GrowSeconds = 0.3f;
    const float ColourSeconds = 0.4f;

    /// <summary>From the drop until the thing has shown its colour and goes into the chest.</summary>
    public const float SecondsInColour = 1.5f;

    Vector2 dragOffset;
    SortingGameChest target = null!;
    IReadOnlyList<SortingGameChest> allTargets = [];

    /// <summary>Where it rests in the world, and flies back to.</summary>
    Vector2 startPosition;

    public required Image image;
    public required AspectFitter aspect;
    public required EventTrigger trigger;

    public required ContactShadow shadow;

    /// <summary>The finger that drags the thing; none when no drag runs.</summary>
    public PointerData? LastEventData { get; private set; }

    /// <summary>A finger has dragged it at least once: from then on it goes its own ways.</summary>
    public bool IsSeized { get; private set; }

    /// <summary>Raised at every movement of a drag.</summary>
    public static Signal GemDragBegins = new();

    public static Signal GemDragEnds = new();
    public static Signal GemTapped = new();

    /// <summary>A grey thing has its colour again.</summary>
    public static Signal ColourReturned = new();

    public event Action? PiecePlacedInCorrectSpot;

    /// <summary>Carries the place on the screen that decides over which chest the thing is.</summary>
    public event Action<Vector2>? PieceDragged;

    protected override void OnCreate() => startPosition = new(Transform.X, Transform.Y);

    public void Initialize(Sprite itemSprite, SortingGameChest target, IReadOnlyList<SortingGameChest> allTargets)
    {
        SetImageSprite(itemSprite);
        this.target = target;
        this.allTargets = allTargets;
        trigger.On(PointerKind.BeginDrag, DragBegins).On(PointerKind.Drag, DragContinues).On(PointerKind.EndDrag, DragEnds);
    }

    public void SetImageSprite(Sprite sprite)
    {
        aspect.Ratio = sprite.Bounds.X / sprite.Bounds.Y;
        image.Sprite = sprite;
    }

    /// <summary>A tap moves nothing, but it is felt and heard.</summary>
    void IPointerClick.OnPointerClick(PointerData pointer)
    {
        if (pointer.IsDragging || LastEventData != null)
            return;
        PressAnimation.SquashAndStretch(image.Object);
        GemTapped.Raise();
    }

    public void DragBegins(PointerData eventData)
    {
        if (LastEventData != null)
            return;
        (LastEventData, IsSeized) = (eventData, true);
        // It may still be arriving, or flying back.
        Tween.CancelAll(Object);
        Transform.LocalAngle = 0;
        dragOffset = Transform.Anchored - Space.FromScreen(eventData.PressPosition);
        Tween.Scale(Object, 1.3f, 0.15f).Ease(Ease.InOutCubic);
        Tween.Scale(Object, 1.15f, 0.1f).After(0.15f).Ease(Ease.OutCubic);
    }

    public void DragContinues(PointerData eventData)
    {
        if (eventData != LastEventData)
            return;
        GemDragBegins.Raise();
        Transform.Anchored = Space.FromScreen(eventData.Position) + dragOffset;
        PieceDragged.Raise(Aim(eventData));
    }

    /// <summary>A second end of the same drag, or that of another finger, changes nothing.</summary>
    public void DragEnds(PointerData eventData)
    {
        if (eventData != LastEventData)
            return;
        LastEventData = null;
        GemDragEnds.Raise();
        var place = Aim(eventData);
        if (target.IsUnder(place))
        {
            trigger.Enabled = false;
            AnimateCorrectPlacementAndDestroy();
            PiecePlacedInCorrectSpot.Raise();
            return;
        }
        foreach (var chest in allTargets)
        {
            if (chest.IsUnder(place))
                chest.PerformFailAction();
        }
        Tween.CancelAll(Object);
        Tween.Move(Object, startPosition, 0.15f).Ease(Ease.OutCirc);
        Tween.Scale(Object, 1, 0.1f).Ease(Ease.InBack);
    }

    public void AnimateCorrectPlacementAndDestroy()
    {
        Tween.CancelAll(Object);
        shadow.Enabled = false;
        if (image.IsGrey)
        {
            Run(ShowColour());
            return;
        }
        FallIn();
        target.PerformSuccessAction(image.Sprite);
    }

    /// <summary>What the whole game is about: high above the chest and large, the thing gets its colour back.</summary>
    IEnumerator<Wait> ShowColour()
    {
        Object.MoveToFront();
        Tween.Move(Object, target.gemTarget.Transform.ToWorld(Stage), GrowSeconds).Ease(Ease.OutCubic);
        Tween.Scale(Object, 1.9f, GrowSeconds).Ease(Ease.OutBack);
        yield return Wait.Seconds(GrowSeconds);

        image.Object.Child("Colour").Stretched().Plain(Colour.White, out var coloured);
        (coloured.Sprite, coloured.Alpha) = (image.Sprite, 0);
        Tween.Alpha(coloured, 1, ColourSeconds);
        Burst.At(Object);
        ColourReturned.Raise();
        target.PerformSuccessAction(image.Sprite, SecondsInColour - GrowSeconds);
        yield return Wait.Seconds(SecondsInColour - GrowSeconds);
        FallIn();
    }

    void FallIn()
    {
        Tween.Move(Object, target.gemTarget.Transform.Position, 0.15f).Ease(Ease.OutCirc).OnComplete(Object.Destroy);
        Tween.Scale(Object, 0, 0.15f).Ease(Ease.InCirc);
    }

    /// <summary>The finger's place, or the middle of the thing for a child who holds it by its lower end.</summary>
    Vector2 Aim(PointerData finger) => allTargets.Any(chest => chest.IsUnder(finger.Position))
        ? finger.Position
        : Camera.Showing(Object).ToScreen(Transform.Position);

    Transform Space => Object.Parent!.Transform;
}
