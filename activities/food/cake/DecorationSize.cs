using System.Numerics;
using Engine;

namespace QUIB.Activities.Cake;

/// <summary>
/// Remembers how large a decoration is made, whatever became of it on the cake, and lets it swell as it is put there.
/// </summary>
public sealed class DecorationSize : Component
{
    const float PopSeconds = 0.18f;

    float size;
    Tween? pop;

    protected override void OnCreate() => size = Transform.UniformScale;

    public static float Of(SceneObject it) => it.GetOrAdd<DecorationSize>().size;

    public static void Pop(SceneObject it)
    {
        var own = it.Get<DecorationSize>()!;
        own.pop?.Cancel();
        own.pop = Tween.Value(it, 0.35f, 1, PopSeconds, part => it.Transform.Squeeze = new Vector2(part)).Ease(Ease.OutBack);
    }
}
