using Engine;

namespace QUIB.Framework;

/// <summary>
/// Somebody who looks on over the edge of a table, and feels with the child. Each game derives its own, which hears of its
/// events. The head rises above the lower edge of the parent, which hides the rest with a <see cref="Mask"/>.
/// </summary>
public abstract class Onlooker : Component
{
    const string Watching = "look-down";

    /// <summary>The part of a figure above the edge: the head, with the chin on the table.</summary>
    const float HeadShare = 0.62f;

    SkeletonGraphic figure = null!;

    /// <summary>A character of the cast.</summary>
    public required string Who;

    /// <summary>Of the whole figure.</summary>
    public required float Height;

    /// <summary>
    /// Where they look on: all that lies above the edge of a table, also the part that only taller windows show, so that nobody
    /// who jumps for joy loses the top of the head.
    /// </summary>
    /// <param name="edge">How far below the top of the screen the table begins.</param>
    public static SceneObject PlaceBehind(SceneObject table, string name, float width, float edge) =>
        table.Child(name).At(Anchor.Top, 0, Screen.MostBeyond).Sized(width, edge + Screen.MostBeyond).With<Mask>();

    protected override void OnCreate() =>
        Object.At(Anchor.Bottom, Transform.AnchoredX, (HeadShare - 1) * Height).Sized(Height, Height)
            .Figure(Who, out figure, Watching);

    protected void React(string clip)
    {
        figure.AnimationState!.PlayOnce(clip, Watching);
    }
}
