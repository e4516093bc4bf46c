using System.Numerics;
using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Lets the controls of a film jump into view and out of it.</summary>
public sealed class VideoControlUITransition : Transition
{
    Transform? rectTransform;

    /// <summary>Where the controls are while hidden.</summary>
    public Vector2 startPosition;

    /// <summary>Where they are while they show.</summary>
    public Vector2 _targetPosition;

    public bool EnableDisableObject;

    public bool IsVideoControlsRevealed { get; private set; }

    protected override void OnStart()
    {
        rectTransform = Transform;
        rectTransform.Anchored = startPosition;
    }

    public override void Reveal(bool instant = false) => Jump(reveals: true, _targetPosition);

    public override void Conceal(bool instant = false) => Jump(reveals: false, startPosition);

    protected override void OnConcealComplete()
    {
        base.OnConcealComplete();
        if (EnableDisableObject)
            Object.SetActive(false);
    }

    void Jump(bool reveals, Vector2 place)
    {
        if (rectTransform == null || reveals && IsVideoControlsRevealed)
            return;
        IsVideoControlsRevealed = reveals;
        rectTransform.AnchoredY = place.Y;
    }
}
