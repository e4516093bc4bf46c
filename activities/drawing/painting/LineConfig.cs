using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>What the next stroke looks like. The paper shares it with everything that a child chooses with.</summary>
public sealed class LineConfig
{
    public PaintBrush Brush { get; set; } = PaintBrush.Brush;

    public Colour Colour { get; set; } = "#e8534c";
}
