namespace KVT.VornPlatform.Core;

/// <summary>
/// The content that ships with the app: a folder that stands for the content service at a reserved address, so that
/// catalogue, downloads and players need not know where the content comes from.
/// </summary>
public sealed class BundledContent(string folder)
{
    /// <summary>The base address of the bundled content. No network ever answers for this host.</summary>
    public const string BaseUrl = "https://content.invalid/";

    static readonly string host = new Uri(BaseUrl).Host;

    readonly string root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)) + Path.DirectorySeparatorChar;

    /// <summary>What is installed: the folder "content" beside the program, unless set otherwise at the start.</summary>
    public static BundledContent Installed { get; set; } = new(Path.Combine(AppContext.BaseDirectory, "content"));

    public static bool IsFor(Uri address) => address.Host == host;

    /// <summary>The file behind an address; none when there is no such file or another host is meant.</summary>
    public string? FindFile(Uri address)
    {
        if (!IsFor(address))
            return null;

        var file = Path.GetFullPath(Path.Join(root, Uri.UnescapeDataString(address.AbsolutePath)));
        return file.StartsWith(root, StringComparison.Ordinal) && File.Exists(file) ? file : null;
    }
}
