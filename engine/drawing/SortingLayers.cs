namespace Engine;

/// <summary>
/// Named depths, from the farthest to the nearest. Most pictures need none: they lie in "Default", by their order.
/// </summary>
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

    /// <summary>What lies in a layer that nobody has named lies in the default one.</summary>
    internal static int PlaceOf(string name) =>
        Array.IndexOf(names, name) is var place && place >= 0 ? place : Array.IndexOf(names, Default);
}
