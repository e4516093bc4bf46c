using System.Numerics;
using Engine;

namespace QUIB.Activities.Smoothie;

/// <summary>Stands on the counter by itself: it follows the finger at once, and slides back if it is dropped elsewhere.</summary>
public abstract class SmoothieMakerLoosePiece : SmoothieMakerIngredient
{
    const float ReturnSeconds = 0.35f;

    /// <summary>Where it stands, in its parent.</summary>
    protected Vector3 originPosition;

    protected override void OnCreate()
    {
        base.OnCreate();
        originPosition = Transform.LocalPosition;
    }

    protected override void DragBegins(PointerData pointer)
    {
        // It may be caught on its way back.
        Tween.CancelAll(Object);
        Object.Scaled(1);
        pickedUp = true;
    }

    /// <summary>It may be caught again before it is there.</summary>
    protected override void PutBackItem()
    {
        pickedUp = false;
        Tween.MoveLocal(Object, originPosition, ReturnSeconds).Ease(Ease.InOutBack);
    }
}
