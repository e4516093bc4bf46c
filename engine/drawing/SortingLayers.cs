namespace Engine;

/// <summary>Named depths of a scene, from the farthest to the nearest.</summary>
public static class SortingLayers
{
    public const string Default = "Default";

    static readonly List<string> Names = [Default];

    /// <summary>Names all layers anew, back to front; "Default" stays known.</summary>
    public static void Set(params string[] backToFront)
    {
        Names.Clear();
        if (!backToFront.Contains(Default))
            Names.Add(Default);
        Names.AddRange(backToFront);
        Redraw.RequestOrder();
    }

    internal static int PlaceOf(string name) => name == Default && Names[0] == Default ? 0 : Math.Max(0, Names.IndexOf(name));
}
