namespace Engine;

/// <summary>Whether anything visible has changed since the last drawing; when nothing has, nothing is drawn.</summary>
public static class Redraw
{
    static long drawn = -1;

    /// <summary>Grows with every visible change.</summary>
    public static long Version { get; private set; }

    public static bool IsDue => drawn != Version;

    public static void Request() => Version++;

    /// <summary>The picture on the screen shows this version.</summary>
    internal static void Done(long version) => drawn = version;
}
