namespace KVT.VornPlatform.Bridge;

public static class ApplicationVersion
{
    /// <summary>One number that grows with every release: 1.4.12 gives 10412.</summary>
    public static string GetApplicationBundleVersionCode()
    {
        var version = typeof(ApplicationVersion).Assembly.GetName().Version!;
        return (version.Major * 10000 + version.Minor * 100 + version.Build).ToString();
    }
}
