using Engine;

namespace QUIB.Framework;

/// <summary>Skates from one end of the way to the other, pushes off and comes back.</summary>
public sealed class ScrollingMapSkatingCharacters : Component
{
    const string Twin = "Holda";

    public string _StartAnimation = "";
    public string _LoopAnimation = "";
    public float _Distance;
    public float _Speed = 1;
    public bool FlipOnStart;

    /// <summary>Part of the way after which the skater pushes off for the way back.</summary>
    public float kickOffBeforeTurnValue = 0.7f;

    /// <summary>Part of the push at whose end the skater has turned round.</summary>
    public float timeBeforeTurnAround = 0.4f;

    static int holdaCount;

    SkeletonGraphic? _Animator;
    float OriginalXPos;
    bool InOrinalPos = true;

    protected override void OnStart()
    {
        // Two Holdas in one scene look in opposite directions: the second one comes from the other end of the way.
        if (Object.Name == Twin)
        {
            if (holdaCount == 0)
            {
                holdaCount = 1;
            }
            else
            {
                Transform.AnchoredX -= _Distance;
                (_Distance, FlipOnStart) = (-_Distance, !FlipOnStart);
            }
        }
        OriginalXPos = Transform.AnchoredX;
        if (FlipOnStart)
            Flip();
        _Animator = Object.Find<SkeletonGraphic>();
        if (_Animator == null)
            return;
        _Animator.AnimationState!.SetAnimation(0, _LoopAnimation, loop: true);
        Skate();
    }

    protected override void OnDestroy() => holdaCount = 0;

    void Skate()
    {
        var to = InOrinalPos ? OriginalXPos - _Distance : OriginalXPos;
        InOrinalPos = !InOrinalPos;
        var seconds = MathF.Abs(_Distance / _Speed);
        Tween.LocalX(Object, to, seconds).OnComplete(Skate);
        Delay(seconds * kickOffBeforeTurnValue, KickOff);
    }

    void KickOff()
    {
        _Animator!.AnimationState!.ClearTrack(0);
        var push = _Animator.AnimationState.SetAnimation(0, _StartAnimation, loop: true);
        Delay(push.Duration * timeBeforeTurnAround, TurnAround);
    }

    void TurnAround()
    {
        _Animator!.AnimationState!.SetAnimation(0, _LoopAnimation, loop: true);
        Flip();
    }

    void Flip() => Transform.LocalScale = Transform.LocalScale with { X = -Transform.LocalScale.X };
}
