namespace KVT.VornPlatform.Bridge;

/// <summary>The link that the app was started with, or that a second start handed over.</summary>
public static class LaunchLink
{
    static string waiting = "";

    public static void Set(string link) => waiting = link;

    /// <summary>The link, which is then gone; the empty text when there is none.</summary>
    public static string Take()
    {
        string link = waiting;
        waiting = "";
        return link;
    }
}
