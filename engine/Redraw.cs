namespace Engine;

/// <summary>Whether anything visible has changed since the last drawing; when nothing has, nothing is drawn.</summary>
public static class Redraw
{
    static long drawn = -1;

    // Scenes that are built in the background count here too.
    static long version;
    static long orderVersion;

    /// <summary>Grows with every visible change.</summary>
    public static long Version => Volatile.Read(ref version);

    /// <summary>Grows when other things show than before, or in another order.</summary>
    internal static long OrderVersion => Volatile.Read(ref orderVersion);

    public static bool IsDue => drawn != Version;

    /// <summary>Something looks different or stands elsewhere.</summary>
    public static void Request() => Interlocked.Increment(ref version);

    /// <summary>Something came, went, or changed its place in the drawing order.</summary>
    internal static void RequestOrder()
    {
        Interlocked.Increment(ref orderVersion);
        Interlocked.Increment(ref version);
    }

    /// <summary>The picture on the screen shows this version.</summary>
    internal static void Done(long version) => drawn = version;
}
