using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>
/// A figure that walks to places and waits there: <c>zorla.With&lt;Walker&gt;()</c>, then
/// <c>walker.To(new(300, -200)).OnComplete(Greet)</c>.
/// </summary>
public sealed class Walker : Component
{
    /// <summary>How far the feet carry a figure in a second, as a part of its height.</summary>
    const float HeightsPerSecond = 0.48f;

    Tween? walk;

    public string WalkAnimation = "walk";
    public string IdleAnimation = "idle";

    public bool IsWalking => walk is { IsDone: false };

    /// <summary>
    /// Goes to a place seen from the figure's anchor, in its natural time or with quicker or slower steps in the given seconds.
    /// Figures look to the right; on the way to the left this one turns round, and stays so.
    /// </summary>
    public Tween To(Vector2 place, float? seconds = null)
    {
        walk?.Cancel();
        var way = place - Transform.Anchored;
        var natural = way.Length() / (HeightsPerSecond * Transform.Height * MathF.Abs(Transform.LocalScale.Y));
        if (way.X != 0)
            Transform.LocalScale = Transform.LocalScale with { X = MathF.CopySign(Transform.LocalScale.X, way.X) };
        Show(WalkAnimation, natural > 0 ? natural / (seconds ?? natural) : 1);
        return walk = Tween.Anchored(Object, place, seconds ?? natural).OnComplete(Arrive);
    }

    void Arrive() => Show(IdleAnimation, 1);

    void Show(string animation, float speed)
    {
        if (Get<SkeletonGraphic>() is not { } figure)
            return;
        figure.TimeScale = speed;
        if (figure.AnimationName != animation)
            figure.AnimationName = animation;
    }
}
