using Engine;

namespace QUIB.Framework;

/// <summary>Kelto scoots there, rests, and scoots back.</summary>
public sealed class MapKelto : Component
{
    /// <summary>Slow enough for a map that counts as calm: see <see cref="PicturePace"/>.</summary>
    const float ParkSeconds = 1;

    const float ParkingDistance = 100;

    public float _AmountToScootX = 3;
    public float _ScootSpeed = 2.5f;
    public float _MinDelay = 5;
    public float _MaxDelay = 10;

    /// <summary>Stands before him while he rests.</summary>
    public SceneObject? ParkedScooter;

    bool _GoingRight;
    SkeletonGraphic _Animator = null!;

    protected override void OnStart()
    {
        _Animator = Object.Find<SkeletonGraphic>()!;
        Scoot();
    }

    void Scoot()
    {
        ParkedScooter?.SetActive(false);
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
        // Then he looks about, and waits on.
        _Animator.AnimationState!.AddAnimation(0, "Kelto_Idle2", loop: false);
        _Animator.AnimationState!.AddAnimation(0, "Kelto_Idle", loop: true);
        Park();
        Delay(MinMax.Between(_MinDelay, _MaxDelay), Scoot);
    }

    /// <summary>The scooter rolls out from under him, the way that he goes next.</summary>
    void Park()
    {
        if (ParkedScooter is not { } scooter)
            return;
        scooter.SetActive(true);
        scooter.Transform.AnchoredX = 0;
        Tween.AnchoredX(scooter, ParkingDistance, ParkSeconds).Ease(Ease.OutQuad);
    }
}
