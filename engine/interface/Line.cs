/*
 * Stacks children along one axis, chosen by isUpright, at the sizes they already have. Block adds
 * up their lengths and takes the largest breadth; Measure adds the padding to that, while Arrange
 * aligns the block as a whole and then moves a corner from child to child.
 */
using System.Numerics;

namespace Engine;

/// <summary>What <see cref="Row"/> and <see cref="Column"/> share.</summary>
public abstract class Line(bool isUpright) : LayoutGroup
{
    float spacing;

    /// <summary>Room between the children; less than 0 lets them overlap.</summary>
    public float Spacing
    {
        get => spacing;
        set => Change(ref spacing, value);
    }

    public override Vector2 Measure(float width) =>
        Block(Children) + new Vector2(Padding.Left + Padding.Right, Padding.Bottom + Padding.Top);

    public override void Arrange()
    {
        var children = Children;
        var block = Block(children);
        var corner = CornerOf(block);
        var align = Building.PlaceOf(Alignment);
        foreach (var child in children)
        {
            var size = child.Transform.OwnSize;
            if (isUpright)
            {
                // Across the line each child is aligned within the block: 100 wide in a block of
                // 300, centred, it starts 100 in.
                Put(child, corner + new Vector2((block.X - size.X) * align.X, 0), size);
                corner.Y += size.Y + spacing;
            }
            else
            {
                Put(child, corner + new Vector2(0, (block.Y - size.Y) * (1 - align.Y)), size);
                corner.X += size.X + spacing;
            }
        }
    }

    Vector2 Block(List<SceneObject> children)
    {
        var block = Vector2.Zero;
        foreach (var child in children)
        {
            var size = child.Transform.OwnSize;
            block = isUpright
                ? new(MathF.Max(block.X, size.X), block.Y + size.Y)
                : new(block.X + size.X, MathF.Max(block.Y, size.Y));
        }
        // Three children have two gaps; the lower bound keeps an empty line from counting minus
        // one.
        var gaps = Math.Max(0, children.Count - 1) * spacing;
        return block + (isUpright ? new Vector2(0, gaps) : new(gaps, 0));
    }
}
