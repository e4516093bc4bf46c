using Engine;

namespace QUIB.Framework;

/// <summary>Sways gently to the left and back.</summary>
public sealed class MapAutoAnimate : Component
{
    public float _DistanceX = 50;
    public float _TimeItTakes = 2;

    protected override void OnStart() =>
        Tween.LocalX(Object, Transform.LocalX - _DistanceX, _TimeItTakes).Ease(Ease.OutCubic).PingPong();
}
