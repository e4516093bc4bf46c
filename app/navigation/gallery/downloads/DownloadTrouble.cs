using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Finds out, for grown-ups, why something could not be fetched.</summary>
public static class DownloadTrouble
{
    const long BytesPerMegabyte = 1024 * 1024;

    /// <summary>
    /// What came of an unfinished file has been deleted again, so there is some room even on a disk that was full.
    /// </summary>
    const long FewMegabytes = 200;

    public static string Reason =>
        !ZorlaAppController.IsOnline ? "there is no internet connection."
        : FreeMegabytes is < FewMegabytes and var free ? free == 0 ? "the disk is full." : $"only {free} MB are free on the disk."
        : "the connection broke off. Please try again.";

    static long? FreeMegabytes
    {
        get
        {
            try
            {
                return new DriveInfo(AppFolders.Root).AvailableFreeSpace / BytesPerMegabyte;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
            {
                return null;
            }
        }
    }
}
