using Engine;

namespace QUIB.Framework;

/// <summary>Tells all drawers that a child has chosen or pulled out one of their items, so that they stop running on.</summary>
public static class PulledOut
{
    public static Signal AnItem = new();

    /// <summary>For stamps, stickers and whatever else lies in a drawer.</summary>
    public static void Tell() => AnItem.Raise();
}
