using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Diner;

/// <summary>A tap on a plate serves the egg that is ready.</summary>
public sealed class DinerPlate : Component, IPointerDown
{
    public required DinerEgg egg;

    public event Action? Tapped;

    /// <summary>Slides along the counter.</summary>
    public Tween MoveTo(float x, float seconds) => Tween.AnchoredX(Object, x, seconds).Ease(Ease.InOutSine);

    public void SetEgg(bool isOverEasy)
    {
        egg.Object.SetActive(true);
        if (isOverEasy)
            egg.OverEasy();
        else
            egg.SunnySideUp();
        PressAnimation.SquashAndStretch(Object);
    }

    /// <summary>Bite by bite.</summary>
    public void Empty(float seconds) => Tween.Scale(egg.Object, Vector3.Zero, seconds);

    void IPointerDown.OnPointerDown(PointerData pointer)
    {
        PressAnimation.SquashAndStretch(Object);
        Tapped.Raise();
    }
}
