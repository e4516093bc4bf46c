namespace Engine;

/// <summary>Named depths of a scene, from the farthest to the nearest.</summary>
public static class SortingLayers
{
    public const string Default = "Default";

    // Replaced as a whole, since a scene that is built in the background may be reading it.
    static string[] names = [Default];

    /// <summary>Names all layers anew, back to front; "Default" stays known.</summary>
    public static void Set(params string[] backToFront)
    {
        names = backToFront.Contains(Default) ? [.. backToFront] : [Default, .. backToFront];
        Redraw.RequestOrder();
    }

    internal static int PlaceOf(string name) => Math.Max(0, Array.IndexOf(names, name));
}
