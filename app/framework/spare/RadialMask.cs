using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Wipes its content in and out like the hand of a clock.</summary>
public sealed class RadialMask : Transition
{
    const float CLOSED_FILL_AMOUNT = 0.5f;

    Tween? wipe;

    /// <summary>A radially filled picture: half filled is closed, full is open.</summary>
    public Image? _MaskImage;

    /// <summary>Seconds for the whole way.</summary>
    public float _ShowSpeed = 1;

    protected override void OnCreate()
    {
        base.OnCreate();
        SetupProps();
        if (startConcealed)
            MoveAway();
    }

    public override void Reveal(bool instant = false)
    {
        base.Reveal(instant);
        target!.Transform.LocalPosition = originPosition;
        Wipe(1).OnComplete(OnRevealComplete);
    }

    public override void Conceal(bool instant = false)
    {
        base.Conceal(instant);
        Wipe(CLOSED_FILL_AMOUNT).OnComplete(OnConcealComplete);
    }

    protected override void OnConcealComplete()
    {
        MoveAway();
        base.OnConcealComplete();
    }

    Tween Wipe(float to)
    {
        // A wipe that is still under way would move the content away at its end.
        wipe?.Cancel();
        var from = _MaskImage!.FillAmount;
        var share = MathF.Abs(to - from) / (1 - CLOSED_FILL_AMOUNT);
        return wipe = Tween.Value(Object, from, to, _ShowSpeed * share, fill => _MaskImage.FillAmount = fill);
    }

    void MoveAway() => target!.Transform.LocalPosition = originPosition + concealPositionOffset;
}
