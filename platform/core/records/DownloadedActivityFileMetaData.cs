/*
 * Deletes the files of one activity from its folder, either all but the thumbnails or only those
 * no longer listed. InjectInterfaces has to come before InitializeFileHelper, which fills the
 * injected record when there is JSON. Both deletions list the folder, ask the storage controller
 * for the files to keep and hand the two sets to Delete.
 */
using Newtonsoft.Json.Linq;

namespace KVT.VornPlatform.Core;

public class DownloadedActivityFileMetaData : IDownloadedActivityFileMetaData
{
    IPlayerPrefsManager playerPrefs = null!;
    IStorageControllerCore storageControllerCore = null!;

    public DirectoryInfo DirectoryInfo { get; set; } = null!;

    /// <summary>The record whose thumbnails are never deleted.</summary>
    public IActivityDataObject ActivityDataObject { get; set; } = null!;

    public List<string> AssetList { get; set; } = [];
    public long DownloadedBytes { get; set; }
    public JObject? ActivityJson { get; set; }

    public void InjectInterfaces(IActivityDataObject activityDataObject, IPlayerPrefsManager playerPrefs,
        IStorageControllerCore storageControllerCore)
    {
        ActivityDataObject = activityDataObject;
        this.playerPrefs = playerPrefs;
        this.storageControllerCore = storageControllerCore;
    }

    public void InitializeFileHelper(List<string> assetList, long downloadedBytes, JObject? activityJson,
        DirectoryInfo directoryInfo)
    {
        AssetList = assetList;
        DownloadedBytes = downloadedBytes;
        ActivityJson = activityJson;
        DirectoryInfo = directoryInfo;

        if (activityJson != null)
            ActivityDataObject.InitializeWithJson(activityJson);
    }

    public void DeleteDownloadedData()
    {
        if (ListFiles() is not { } files)
            return;

        Delete(files, except: storageControllerCore.FindFiles(Thumbnails()));
        // An empty stamp is no number, so ActivityDataObject.IsAvailableOffline answers false
        // until a new one is stored.
        playerPrefs.SetUpdateTimeOfActivity(DirectoryInfo.Name, "");
    }

    /// <summary>
    /// With 10 assets listed, 11 files are left alone and 12 are sorted through. Thumbnails are
    /// kept even when AssetList does not name them.
    /// </summary>
    public void PurgeOldData()
    {
        // Up to one file more than the list is no reason to look closer.
        if (ListFiles() is not { } files || files.Length < AssetList.Count + 2)
            return;

        Delete(files, except: storageControllerCore.FindFiles([.. Thumbnails(), .. AssetList]));
    }

    /// <summary>
    /// Lists the folder itself without its subfolders. Null, for a missing folder or one that
    /// cannot be read, makes the callers do nothing.
    /// </summary>
    FileInfo[]? ListFiles()
    {
        try
        {
            return DirectoryInfo?.GetFiles();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Console.WriteLine($"The files of {DirectoryInfo.FullName} could not be listed; they stay. {error}");
            return null;
        }
    }

    string?[] Thumbnails() =>
        [ActivityDataObject.Thumbnail, ActivityDataObject.NewThumbnail, ActivityDataObject.NewForeground];

    static void Delete(FileInfo[] files, HashSet<string> except)
    {
        foreach (var file in files)
        {
            // Goes by full path, so the set has to hold full paths too.
            if (!except.Contains(file.FullName))
                file.Delete();
        }
    }
}
