namespace QUIB.Activities.Drawing;

/// <summary>How a tool marks the paper. This one leaves a line with a clean edge.</summary>
/// <param name="name">Sounds and menus know it by this name.</param>
/// <param name="width">In pixels of the page.</param>
public class PaintBrush(string name, float width)
{
    // Smooth also on a small screen.
    const float EdgeWidth = 1.6f;

    public static readonly PaintBrush Brush = new SoftBrush("Brush Tool", 40);
    public static readonly PaintBrush Crayon = new CrayonBrush("Crayon Tool", 32);
    public static readonly PaintBrush Ink = new("Ink Tool", 14);
    public static readonly PaintBrush Eraser = new("Eraser Tool", 64);

    public string Name => name;

    public float Radius { get; } = width / 2;

    public bool TakesColour => this != Eraser;

    /// <summary>How strongly the tool presses at a distance from the middle of its line, from 0 to 1.</summary>
    public virtual float PressAt(float distance) => Math.Clamp((Radius - distance) / EdgeWidth + 0.5f, 0, 1);

    /// <summary>How much of the paper's pixel the colour covers where the tool pressed so strongly, from 0 to 1.</summary>
    public virtual float Cover(float press, int x, int y) => press;
}

/// <summary>Wet paint, thinner toward its edge.</summary>
sealed class SoftBrush(string name, float width) : PaintBrush(name, width)
{
    const float FirmPart = 0.8f;

    public override float PressAt(float distance)
    {
        var toEdge = Math.Clamp((1 - distance / Radius) / (1 - FirmPart), 0, 1);
        return toEdge * toEdge * (3 - 2 * toEdge);
    }
}

/// <summary>Wax, which stays on the hills of rough paper and leaves its valleys white, more so at the edge.</summary>
sealed class CrayonBrush(string name, float width) : PaintBrush(name, width)
{
    const int Size = 256;
    const float Softness = 3.6f;
    const float Densest = 0.94f;

    static readonly float[] Valleys = MakePaper();

    public override float PressAt(float distance)
    {
        var part = distance / Radius;
        return part >= 1 ? 0 : 0.98f - 0.5f * part * part * part;
    }

    public override float Cover(float press, int x, int y) =>
        Math.Clamp((press - Valleys[x % Size + y % Size * Size]) * Softness, 0, Densest);

    /// <summary>The depth of each pixel of a piece of paper that goes on without a seam.</summary>
    static float[] MakePaper()
    {
        var random = new Random(5);
        var paper = new float[Size * Size];
        // Coarse hills, fine ones, and fibres that lie along the sheet.
        foreach (var (width, height, depth) in new[] { (8, 8, 0.26f), (4, 4, 0.46f), (2, 2, 0.42f) })
        {
            var (columns, rows) = (Size / width, Size / height);
            var points = new float[columns * rows];
            for (var i = 0; i < points.Length; i++)
                points[i] = random.NextSingle() * depth;
            for (var i = 0; i < paper.Length; i++)
            {
                var (x, y) = (i % Size / (float)width, i / Size / (float)height);
                var (left, top) = ((int)x, (int)y);
                var (right, bottom) = ((left + 1) % columns, (top + 1) % rows);
                paper[i] += float.Lerp(
                    float.Lerp(points[left + top * columns], points[right + top * columns], x - left),
                    float.Lerp(points[left + bottom * columns], points[right + bottom * columns], x - left), y - top);
            }
        }
        return paper;
    }
}
