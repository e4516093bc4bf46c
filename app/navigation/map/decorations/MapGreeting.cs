using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>
/// Whoever is touched on the map hops for joy, and whatever is touched gives way. What the touch does to the map stays as it is.
/// </summary>
public sealed class MapGreeting : Component, IPointerDown
{
    const float HopHeight = 34;
    const float Squash = 0.84f;
    const float Seconds = 0.16f;

    /// <summary>On top of what the figure does by itself.</summary>
    const int Track = 1;

    static readonly string[] HandsFree = ["idle", "Idle", "Zorla_Idle", "Kelto_Idle"];

    /// <summary>Holds all that may be touched. Buildings answer in their own way.</summary>
    public SceneObject? map;

    public SceneObject? sun;

    readonly Dictionary<Graphic, Tween> answers = [];

    public void OnPointerDown(PointerData pointer)
    {
        if (FindTouched(pointer.Position) is not { } touched || answers.TryGetValue(touched, out var last) && !last.IsDone)
            return;
        answers[touched] = touched is SkeletonGraphic figure ? Hop(figure) : GiveWay(touched.Object);
    }

    Graphic? FindTouched(Vector2 place) => map!.FindAll<Graphic>()
        .Where(it => it.SortingOrder is > MapOrder.Buildings and < MapOrder.Touch || it.Object == sun)
        .Where(it => it.Transform.IsUnder(place))
        .MaxBy(it => it.SortingOrder);

    static Tween Hop(SkeletonGraphic figure)
    {
        var ground = figure.Transform.LocalY;
        Tween.LocalY(figure.Object, ground + HopHeight, Seconds).Ease(Ease.OutQuad);
        if (HandsFree.Contains(figure.AnimationName))
            figure.AnimationState!.SetAnimation(Track, "cheer", loop: false);
        return Tween.LocalY(figure.Object, ground, Seconds).Ease(Ease.InQuad).After(Seconds);
    }

    static Tween GiveWay(SceneObject thing)
    {
        var height = thing.Transform.LocalScale.Y;
        Tween.ScaleY(thing, height * Squash, Seconds / 2).Ease(Ease.OutQuad);
        return Tween.ScaleY(thing, height, 2 * Seconds).Ease(Ease.OutBack).After(Seconds / 2);
    }
}
