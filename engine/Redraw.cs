namespace Engine;

/// <summary>Whether anything visible has changed since the last drawing; when nothing has, nothing is drawn.</summary>
public static class Redraw
{
    static long drawn = -1;

    /// <summary>Grows with every visible change.</summary>
    public static long Version { get; private set; }

    /// <summary>Grows when other things show than before, or in another order.</summary>
    internal static long OrderVersion { get; private set; }

    public static bool IsDue => drawn != Version;

    /// <summary>Something looks different or stands elsewhere.</summary>
    public static void Request() => Version++;

    /// <summary>Something came, went, or changed its place in the drawing order.</summary>
    internal static void RequestOrder()
    {
        OrderVersion++;
        Version++;
    }

    /// <summary>The picture on the screen shows this version.</summary>
    internal static void Done(long version) => drawn = version;
}
