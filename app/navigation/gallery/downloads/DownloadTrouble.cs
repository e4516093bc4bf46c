using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Finds out, for grown-ups, why something could not be fetched.</summary>
public static class DownloadTrouble
{
    const long LeastFreeBytes = 20 * 1024 * 1024;

    public static string Reason =>
        !ZorlaAppController.IsOnline ? "there is no internet connection."
        : IsDiskFull ? "the disk is full."
        : "the connection broke off. Please try again later.";

    static bool IsDiskFull
    {
        get
        {
            try
            {
                return new DriveInfo(AppFolders.Root).AvailableFreeSpace < LeastFreeBytes;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
            {
                return false;
            }
        }
    }
}
