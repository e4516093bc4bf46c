using System.Numerics;

namespace QUIB.Framework;

/// <summary>Reads places that a record gives as text.</summary>
public static class ContentPoints
{
    /// <summary>
    /// All points of a text such as "[120,80] [64.5px, 300px]", in its own units. What is no point is left out.
    /// </summary>
    public static List<Vector2> Read(string? text)
    {
        var points = new List<Vector2>();
        foreach (var part in (text ?? "").Replace("px", "").Split(']'))
        {
            var numbers = part[(part.LastIndexOf('[') + 1)..].Split(',');
            if (numbers is [var x, var y] && float.TryParse(x, out var across) && float.TryParse(y, out var down))
                points.Add(new(across, down));
        }
        return points;
    }
}
