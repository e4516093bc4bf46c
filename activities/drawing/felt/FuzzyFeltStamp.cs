using System.Numerics;
using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>
/// A piece of felt on the board. It follows the finger that holds it, above all others; a second finger turns it.
/// </summary>
public sealed class FuzzyFeltStamp : Component, IPointerDown, IPointerUp, IPointerClick, IBeginDrag, IDrag, IEndDrag
{
    const float HeldScale = 1.05f;
    const float LiftSeconds = 0.1f;
    const float FadedAlpha = 0.5f;

    int? finger;
    Vector2 dragOffset;
    Vector2 fingerPlace;
    bool isOverBoard;
    float? lastTurn;
    Tween? lift;

    /// <summary>Shows the piece, and turns.</summary>
    public required Image image;

    public FuzzyFeltStampButton Button { get; private set; } = null!;

    public FuzzyFeltGameController Controller { get; private set; } = null!;

    public bool IsDragging { get; private set; }

    /// <summary>It has lain on the board; not yet true for one that is just being pulled out of the strip.</summary>
    public bool IsPlaced { get; set; }

    public StampData Data => new(Transform.Anchored, image.Transform.LocalAngle, Object.SiblingIndex);

    public static Signal stampPickedUp = new();

    public static Signal stampTurned = new();

    public void Initialize(FuzzyFeltStampButton button, FuzzyFeltGameController controller)
    {
        (Button, Controller) = (button, controller);
        image.Sprite = button.StampImage.Sprite;
        Object.Sized(image.Sprite!.Size.X, image.Sprite.Size.Y);
    }

    public bool IsHeldBy(int finger) => this.finger == finger;

    public void Turn(float degrees)
    {
        image.Transform.LocalAngle += degrees;
        stampTurned.Raise();
    }

    void SetAlpha(float alpha) => image.Alpha = alpha;

    /// <summary>It is pressed on.</summary>
    public void AnimatePlacement()
    {
        Object.Scaled(1.5f);
        Tween.Scale(Object, 1, 0.15f).Ease(Ease.InSine);
    }

    void IPointerDown.OnPointerDown(PointerData pointer)
    {
        finger = pointer.Finger;
        Lift(HeldScale);
    }

    void IPointerUp.OnPointerUp(PointerData pointer)
    {
        finger = null;
        Lift(1);
    }

    void IPointerClick.OnPointerClick(PointerData pointer)
    {
        if (!pointer.IsDragging)
            Controller.BoardPressed(pointer, this);
    }

    void IBeginDrag.OnBeginDrag(PointerData pointer)
    {
        // On its way home it cannot be caught any more.
        if (!Controller.Stamps.Contains(this))
            return;
        finger = pointer.Finger;
        // Where it was touched, not where the finger had gone far enough. One that was just pulled out lies under the finger.
        dragOffset = Transform.Anchored - PlaceOf(IsPlaced ? pointer.PressPosition : pointer.Position);
        (IsDragging, lastTurn) = (true, null);
        (fingerPlace, isOverBoard) = (pointer.Position, IsPlaced);
        Object.SetParent(Controller.Hand);
        Lift(HeldScale);
        stampPickedUp.Raise();
        Controller.StampDragBegins(this);
    }

    void IDrag.OnDrag(PointerData pointer)
    {
        if (!IsDragging)
            return;
        fingerPlace = pointer.Position;
        if (OtherFinger == null || pointer.IsCancelled)
            Transform.Anchored = PlaceOf(fingerPlace) + dragOffset;
        isOverBoard = Controller.IsOverBoard(fingerPlace);
        SetAlpha(isOverBoard ? 1 : FadedAlpha);
        Controller.StampDragContinues(fingerPlace);
    }

    void IEndDrag.OnEndDrag(PointerData pointer)
    {
        if (IsDragging)
            LetGo(isOverBoard || pointer.IsCancelled && IsPlaced);
    }

    protected override void OnFrame()
    {
        if (!IsDragging)
            return;
        if (OtherFinger is not { } other)
        {
            lastTurn = null;
            return;
        }
        var way = PlaceOf(other) - PlaceOf(fingerPlace);
        var turn = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        if (lastTurn is { } last && turn != last)
            Turn(turn - last);
        lastTurn = turn;
        // It stays where it is when one of them lifts.
        dragOffset = Transform.Anchored - PlaceOf(fingerPlace);
    }

    protected override void OnDisable()
    {
        if (IsDragging && isOverBoard)
            Controller.KeepHeld(this);
    }

    void LetGo(bool stays)
    {
        (IsDragging, finger) = (false, null);
        SetAlpha(1);
        Lift(1);
        Controller.StampDragEnds(this, stays);
    }

    /// <summary>
    /// The first one that came after the finger with the piece and holds none itself. One that was there before only rests.
    /// </summary>
    Vector2? OtherFinger
    {
        get
        {
            foreach (var touch in Input.Touches.SkipWhile(touch => touch.Finger != finger))
            {
                if (touch.Phase is not (TouchPhase.Ended or TouchPhase.Cancelled) && !Controller.IsHolding(touch.Finger))
                    return touch.Position;
            }
            return null;
        }
    }

    Vector2 PlaceOf(Vector2 screenPoint) => Controller.Hand.Transform.FromScreen(screenPoint);

    void Lift(float scale)
    {
        lift?.Cancel();
        lift = Tween.Scale(Object, scale, LiftSeconds).Ease(Ease.OutCirc);
    }
}
