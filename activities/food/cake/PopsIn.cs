using Engine;

namespace QUIB.Activities.Cake;

/// <summary>Lets something appear with a little bounce when its stage begins.</summary>
public sealed class PopsIn : Component
{
    const float Seconds = 0.35f;

    public float After;

    protected override void OnStart()
    {
        var own = Transform.LocalScale;
        Transform.UniformScale = 0;
        Tween.Scale(Object, own, Seconds).After(After).Ease(Ease.OutBack);
    }
}
