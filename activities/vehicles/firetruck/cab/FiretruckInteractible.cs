using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>Something in the cab that a finger taps or drags. Each use is told to the hints.</summary>
public abstract class FiretruckInteractible : Component, IPointerClick, IBeginDrag, IDrag, IEndDrag
{
    public required FiretruckGameController Controller;
    public FiretruckHintTarget? hintTarget;

    /// <summary>Whether a drag does something else than a tap. Where it does not, a finger that slides a little taps.</summary>
    protected virtual bool HasDrag => false;

    public virtual void OnClick()
    {
    }

    public virtual void BeginDrag(PointerData pointer)
    {
    }

    public virtual void Drag(PointerData pointer)
    {
    }

    public virtual void EndDrag(PointerData pointer)
    {
    }

    protected void TellHint() => hintTarget.OrNone()?.Interacted();

    protected static Tween RotateTo(SceneObject it, float z, float time) =>
        Tween.Value(it, it.Transform.Angle, z, time, angle => it.Transform.Angle = angle).Ease(Ease.InOutBack);

    void IPointerClick.OnPointerClick(PointerData pointer)
    {
        if (!HasDrag || !pointer.IsDragging)
            OnClick();
    }

    void IBeginDrag.OnBeginDrag(PointerData pointer) => BeginDrag(pointer);

    void IDrag.OnDrag(PointerData pointer) => Drag(pointer);

    void IEndDrag.OnEndDrag(PointerData pointer) => EndDrag(pointer);
}
