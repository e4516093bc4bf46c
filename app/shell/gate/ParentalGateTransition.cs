using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Slides the gate in from the side and out again.</summary>
public sealed class ParentalGateTransition : Transition
{
    /// <summary>Where the panel rests while hidden.</summary>
    public Vector2 startPosition;

    Vector2 _targetPosition;

    protected override void OnStart()
    {
        _targetPosition = Transform.Anchored;
        Transform.Anchored = startPosition;
        Log.Info($"[PARENTAL_GATE] :: startPosition {startPosition}");
        Log.Info($"[PARENTAL_GATE] :: _targetPosition {_targetPosition}");
        Log.Info($"[PARENTAL_GATE] :: localPosition {Transform.LocalPosition}");
    }

    public override void Reveal(bool instant = false)
    {
        Transform.Anchored = startPosition;
        Slide(_targetPosition.X);
    }

    public override void Conceal(bool instant = false) => Slide(startPosition.X);

    void Slide(float x)
    {
        Tween.CancelAll(Object);
        Tween.AnchoredX(Object, x, transitionTime).Ease(Ease.InOutCubic).AcrossScenes();
    }
}
