using Engine;

namespace QUIB.Framework;

/// <summary>Kelto scoots there, rests, and scoots back.</summary>
public sealed class MapKelto : Component
{
    public float _AmountToScootX = 3;
    public float _ScootSpeed = 2.5f;
    public float _MinDelay = 5;
    public float _MaxDelay = 10;

    bool _GoingRight;
    SkeletonGraphic _Animator = null!;

    protected override void OnStart()
    {
        _Animator = Object.Find<SkeletonGraphic>()!;
        Scoot();
    }

    void Scoot()
    {
        _Animator.Loop = true;
        _Animator.AnimationName = "Kelto_Scootering";
        var to = _GoingRight ? -_AmountToScootX : Transform.AnchoredX + _AmountToScootX;
        Tween.LocalX(Object, to, _ScootSpeed).OnComplete(Rest);
        _GoingRight = !_GoingRight;
    }

    void Rest()
    {
        Transform.LocalScale = Transform.LocalScale with { X = -Transform.LocalScale.X };
        _Animator.Loop = false;
        _Animator.AnimationName = "Kelto_Idle";
        Delay(MinMax.Between(_MinDelay, _MaxDelay), Scoot);
    }
}
