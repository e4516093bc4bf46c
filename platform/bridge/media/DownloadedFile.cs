using Engine;

namespace KVT.VornPlatform.Bridge;

static class DownloadedFile
{
    /// <summary>
    /// A damaged download would stay for good, as nothing on the device is fetched again. Answers whether one was deleted; what
    /// came with the app stays.
    /// </summary>
    public static bool Drop(string file)
    {
        var downloads = Path.GetFullPath(AppFolders.Content) + Path.DirectorySeparatorChar;
        if (!Path.GetFullPath(file).StartsWith(downloads, StringComparison.Ordinal))
            return false;
        try
        {
            File.Delete(file);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The damaged file {file} cannot be deleted: {error.Message}");
            return false;
        }
    }
}
