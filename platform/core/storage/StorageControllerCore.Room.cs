/*
 * Measures the downloaded content, clears it and sweeps up unfinished files, working on the
 * folders directly below the data folder. Folders named in protectedDirectories are left out of
 * the size and are not deleted by DeletePersistentData. Activities are judged one by one in
 * DownloadedActivityScan, which needs a filled catalogue.
 */
namespace KVT.VornPlatform.Core;

/// <content>How much room the content takes, and how it is freed.</content>
public sealed partial class StorageControllerCore
{
    public const int DaysForPurge = 28;
    const string VideoFolder = "video";

    /// <summary>
    /// Compared with the bare names of the top folders, case included, so a path such as a/b would
    /// match nothing.
    /// </summary>
    readonly List<string> protectedDirectories = [JsonFolder];

    public event Action? PersistentDataDeleted;

    public void AddProtectedDirectory(string directoryName) => protectedDirectories.Add(directoryName);

    /// <summary>
    /// Null means that the catalogue is empty and nothing was scanned; an empty list means that no
    /// activity was found.
    /// </summary>
    public List<IDownloadedActivityFileMetaData>? GetDownloadedActivityData()
    {
        // Without a usable catalogue every activity would look like one that has left it.
        if (dataManager.GetActivityDataObjects().Count == 0)
            return null;
        var folder = fileSystem.GetDirectory(LocalDataDirectoryPath + "/activity");
        return folder.Exists
            ? new DownloadedActivityScan(this, dataManager, playerPrefsManager, iocFactory, errorLoggingService).Run(folder)
            : [];
    }

    public float GetActivityDirectoryFileSize()
    {
        // Summed as a long, because a float stops counting single bytes at 16,777,216: adding 1
        // there changes nothing. Only the finished sum is rounded to a float.
        long bytes = 0;
        foreach (var folder in ContentFolders())
        {
            if (protectedDirectories.Contains(folder.Name))
                continue;
            foreach (var file in folder.EnumerateFiles("*", SearchOption.AllDirectories))
            {
                try
                {
                    bytes += file.Length;
                }
                catch (IOException error)
                {
                    errorLoggingService.LogException($"[StorageControllerCore][GetActivityDirectoryFileSize] {error}");
                }
            }
        }
        return bytes;
    }

    public bool DeletePersistentData()
    {
        var folders = ContentFolders();
        // Without any folder nobody is told. Protected folders alone still give true and raise the
        // event.
        if (folders.Length == 0)
            return false;
        foreach (var folder in folders)
        {
            // The subfolder names are the ids under which the notes are kept, so they are read
            // before the folder goes.
            foreach (var activity in folder.GetDirectories())
            {
                playerPrefsManager.RemoveActivityFromAvailableOffline(activity.Name);
                if (folder.Name == VideoFolder)
                    ForgetVideoDate(activity.Name);
            }
            if (!protectedDirectories.Contains(folder.Name))
                folder.Delete(recursive: true);
        }
        PersistentDataDeleted.Raise();
        return true;
    }

    DirectoryInfo[] ContentFolders()
    {
        var root = fileSystem.GetDirectory(LocalDataDirectoryPath);
        return root.Exists ? root.GetDirectories() : [];
    }

    /// <summary>What a run that was ended in the middle of its downloads has left.</summary>
    void DeleteUnfinishedFiles()
    {
        // A file that cannot be deleted ends the sweep but not the start of the store.
        try
        {
            foreach (var folder in ContentFolders())
                foreach (var file in folder.EnumerateFiles("*" + NewFile.UnfinishedSuffix, SearchOption.AllDirectories))
                    file.Delete();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            errorLoggingService.LogException("Unfinished downloads could not be deleted", [error.ToString()]);
        }
    }
}
