using Engine;

namespace QUIB.Framework;

/// <summary>Whoever is touched hops for joy. What the touch does to the map or gallery below stays as it is.</summary>
public sealed class TouchGreeting : Component, IPointerDown
{
    const float Height = 34;
    const float Seconds = 0.16f;

    /// <summary>On top of what the figure does by itself.</summary>
    const int Track = 1;

    static readonly string[] HandsFree = ["idle", "Idle", "Zorla_Idle", "Kelto_Idle"];

    /// <summary>Holds all figures.</summary>
    public SceneObject? friends;

    public void OnPointerDown(PointerData pointer)
    {
        var touched = friends!.FindAll<SkeletonGraphic>()
            .Where(figure => figure.Transform.IsUnder(pointer.Position))
            .MaxBy(figure => figure.SortingOrder);
        if (touched == null || Tween.IsTweening(touched.Object))
            return;
        var ground = touched.Transform.LocalY;
        Tween.LocalY(touched.Object, ground + Height, Seconds).Ease(Ease.OutQuad);
        Tween.LocalY(touched.Object, ground, Seconds).Ease(Ease.InQuad).After(Seconds);
        if (HandsFree.Contains(touched.AnimationName))
            touched.AnimationState!.SetAnimation(Track, "cheer", loop: false);
    }
}
