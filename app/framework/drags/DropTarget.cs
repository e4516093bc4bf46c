using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>
/// A place that takes things which a child drags onto it: <c>basket.With&lt;DropTarget&gt;(it => it.Takes = IsFruit)</c>. It
/// rocks while one hovers over it, and shakes when it does not take it.
/// </summary>
public sealed class DropTarget : Component
{
    int hovering;

    /// <summary>How far beside it a thing still counts as above it, in pixels of the screen: small hands let go early.</summary>
    public float Reach = 70;

    /// <summary>Whether a thing belongs here; everything does when not set.</summary>
    public Func<DragOnto, bool>? Takes;

    /// <summary>What it takes glides to the middle of this and stays. Without it, the game goes on with the thing.</summary>
    public SceneObject? Spot;

    /// <summary>
    /// Moves as its <see cref="Wobble"/> says. Games that show in another way what goes on listen to the events.
    /// </summary>
    public bool Wobbles = true;

    public event Action<DragOnto>? Entered;
    public event Action<DragOnto>? Left;
    public event Action<DragOnto>? Took;
    public event Action<DragOnto>? Refused;

    internal bool Accepts(DragOnto thing) => Takes == null || Takes(thing);

    /// <summary>From a point of the screen to the edge, 0 inside, and to the middle.</summary>
    internal (float Gap, float ToMiddle) DistanceTo(Vector2 screenPoint)
    {
        var rect = Transform.Rect;
        var camera = Camera.Showing(Object);
        var edge = Vector2.Clamp(Transform.FromScreen(screenPoint), rect.Min, rect.Max);
        return (From(edge), From(rect.Center));

        float From(Vector2 own) => Vector2.Distance(camera.ToScreen(Transform.ToWorld(own)), screenPoint);
    }

    internal void Enter(DragOnto thing)
    {
        hovering++;
        ShowHovering();
        Entered.Raise(thing);
    }

    internal void Leave(DragOnto thing)
    {
        hovering--;
        ShowHovering();
        Left.Raise(thing);
    }

    internal void Take(DragOnto thing) => Took.Raise(thing);

    internal void Refuse(DragOnto thing)
    {
        if (Wobbles)
            Wobble.Shake(Object);
        Refused.Raise(thing);
    }

    void ShowHovering()
    {
        if (Wobbles)
            Object.GetOrAdd<Wobble>().IsHovered = hovering > 0;
    }
}
