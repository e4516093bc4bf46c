using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>
/// A lamp, a fire or the moon that shines on everybody below its object, and on the object's own picture:
/// <c>family.With(new Light { From = fire })</c>. Whoever walks round a fire is lit from the other side.
/// </summary>
public sealed class Light : Component
{
    /// <summary>How near the light comes from the front instead of from a side, as a part of a thing's height.</summary>
    const float Near = 0.35f;

    public required SceneObject From;

    /// <summary>What multiplies the colours of the side toward the light; a fire's unless it is set.</summary>
    public Colour Bright = "#ffeed0";

    /// <summary>The same for the other side; a blue night's unless it is set.</summary>
    public Colour Dark = "#c6cefa";

    /// <summary>Whoever comes into view is lit before its first late step.</summary>
    protected override void OnStart() => OnLateFrame();

    protected override void OnLateFrame()
    {
        if (Get<Image>() is { } picture)
            Fall(picture);
        FallBelow(Object);
    }

    protected override void OnDisable()
    {
        foreach (var graphic in Object.FindAll<Graphic>(inactive: true))
            graphic.Light = null;
    }

    void FallBelow(SceneObject it)
    {
        if (!it.ActiveSelf)
            return;
        foreach (var component in it.Components)
        {
            if (component is SkeletonGraphic figure)
                Fall(figure);
        }
        foreach (var child in it.Children)
            FallBelow(child);
    }

    void Fall(Graphic on)
    {
        var place = on.Transform;
        var way = place.ToLocal(From.Transform.WorldCenter) - new Vector3(place.Rect.Center, 0);
        var flat = new Vector2(way.X, -way.Y);
        on.Light = new(flat / (flat.Length() + Near * place.Height), Bright, Dark);
    }
}
