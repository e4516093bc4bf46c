/*
 * Converts between SVG transform text and Skia matrices. Parse finds the steps by pattern and
 * multiplies them into one matrix; Write gives a matrix back as a single matrix(...) step that
 * Parse can read.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Zorla.Art;

/// <summary>Reads and writes the transform texts of SVG.</summary>
public static partial class Transforms
{
    public static SKMatrix Parse(string text)
    {
        // Text without any known step yields the identity.
        var matrix = SKMatrix.Identity;
        foreach (Match step in Step().Matches(text))
        {
            var n = Numbers(step.Groups["numbers"].Value);
            // PreConcat makes the last step act on a point first, as SVG demands: "translate(10 0)
            // scale(2)" takes x = 1 to 2 and then to 12.
            matrix = matrix.PreConcat(step.Groups["kind"].Value switch
            {
                "translate" => SKMatrix.CreateTranslation(n[0], n.Length > 1 ? n[1] : 0),
                "scale" => SKMatrix.CreateScale(n[0], n.Length > 1 ? n[1] : n[0]),
                "rotate" => n.Length > 2 ? SKMatrix.CreateRotationDegrees(n[0], n[1], n[2])
                    : SKMatrix.CreateRotationDegrees(n[0]),
                "skewX" => SKMatrix.CreateSkew(MathF.Tan(n[0] * MathF.PI / 180), 0),
                "skewY" => SKMatrix.CreateSkew(0, MathF.Tan(n[0] * MathF.PI / 180)),
                _ => new SKMatrix(n[0], n[2], n[4], n[1], n[3], n[5], 0, 0, 1),
            });
        }
        return matrix;
    }

    /// <summary>
    /// SVG lists the matrix column by column, so SkewY comes before SkewX.
    /// </summary>
    public static string Write(SKMatrix m) =>
        string.Create(CultureInfo.InvariantCulture, $"matrix({m.ScaleX} {m.SkewY} {m.SkewX} {m.ScaleY} {m.TransX} {m.TransY})");

    /// <summary>
    /// Numbers needn't be separated: "10-5" gives 10 and -5, and "1.5.5" gives 1.5 and 0.5.
    /// </summary>
    public static float[] Numbers(string text) =>
        [.. Number().Matches(text).Select(match => float.Parse(match.Value, CultureInfo.InvariantCulture))];

    [GeneratedRegex(@"(?<kind>translate|scale|rotate|skewX|skewY|matrix)\s*\((?<numbers>[^)]*)\)")]
    private static partial Regex Step();

    [GeneratedRegex(@"[-+]?(\d+\.?\d*|\.\d+)([eE][-+]?\d+)?")]
    private static partial Regex Number();
}
