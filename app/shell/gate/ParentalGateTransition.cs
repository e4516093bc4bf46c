using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Slides the gate in from the side and out again.</summary>
public sealed class ParentalGateTransition : Transition
{
    /// <summary>Whether the panel is switched off while it is hidden.</summary>
    public bool EnableDisableObject;

    /// <summary>Where the panel rests while hidden.</summary>
    public Vector2 startPosition;

    Vector2 _targetPosition;

    protected override void OnStart()
    {
        _targetPosition = Transform.Anchored;
        Transform.Anchored = startPosition;
        if (EnableDisableObject)
            Object.SetActive(false);
    }

    public override void Reveal(bool instant = false)
    {
        Object.SetActive(true);
        Transform.Anchored = startPosition;
        Slide(_targetPosition.X);
    }

    public override void Conceal(bool instant = false) => Slide(startPosition.X).OnComplete(OnConcealComplete);

    protected override void OnConcealComplete()
    {
        base.OnConcealComplete();
        if (EnableDisableObject)
            Object.SetActive(false);
    }

    Tween Slide(float x)
    {
        Tween.CancelAll(Object);
        return Tween.AnchoredX(Object, x, transitionTime).Ease(Ease.InOutCubic).AcrossScenes();
    }
}
