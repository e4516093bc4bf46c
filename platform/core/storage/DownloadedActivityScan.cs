using Newtonsoft.Json.Linq;

namespace KVT.VornPlatform.Core;

/// <summary>
/// Lists the activities whose files are on the device, and on the way frees the room taken by activities that left
/// the catalogue or were not played for a long time.
/// </summary>
sealed class DownloadedActivityScan(
    IStorageControllerCore storage, IDataManager dataManager, IPlayerPrefsManager playerPrefs,
    IHelperFactory factory, IErrorLoggingService errorLog)
{
    static readonly string[] ThumbnailKeys = ["thumbnail", "new_thumbnail", "foreground_thumbnail"];
    static readonly string[] SizeKeys = ["small", "medium", "large", "xlarge", "https", "http"];

    public List<IDownloadedActivityFileMetaData> Run(DirectoryInfo activityFolder)
    {
        var thumbnails = FindThumbnailPaths();
        var recent = new List<IDownloadedActivityFileMetaData>();
        var old = new List<IDownloadedActivityFileMetaData>();
        var unknown = new List<DirectoryInfo>();

        foreach (var (folder, record) in Find(activityFolder, unknown))
        {
            var files = folder.GetFiles("*", SearchOption.AllDirectories);
            if (record is IAssetBundleDataObject or IVideoDataObject || files.All(file => thumbnails.Contains(file.FullName)))
                continue;
            (IsOld(record) ? old : recent).Add(Describe(folder, files));
        }

        recent.ForEach(activity => activity.PurgeOldData());
        old.ForEach(activity => activity.DeleteDownloadedData());
        foreach (var folder in unknown)
        {
            // A game that comes back is not here, whatever is noted of it.
            playerPrefs.RemoveActivityFromAvailableOffline(folder.Name);
            folder.Refresh();
            if (folder.Exists)
                folder.Delete(recursive: true);
        }
        return recent;
    }

    /// <summary>
    /// The folders of activities, which hosts may keep deeper down. One without an activity in it is of no use any more if it is
    /// known to have held one, or lies directly here and is called like one.
    /// </summary>
    List<(DirectoryInfo, IActivityDataObject)> Find(DirectoryInfo above, List<DirectoryInfo> unknown, bool isDeeper = false)
    {
        List<(DirectoryInfo, IActivityDataObject)> found = [];
        foreach (var folder in above.GetDirectories())
        {
            var mayBeOne = char.IsDigit(folder.Name[^1]);
            if (mayBeOne && dataManager.GetActivityDataObject(folder.Name) is { } record)
            {
                found.Add((folder, record));
                continue;
            }
            var below = Find(folder, unknown, isDeeper: true);
            found.AddRange(below);
            if (mayBeOne && below.Count == 0 && (!isDeeper || playerPrefs.GetUpdateTimeOfActivity(folder.Name) != ""))
                unknown.Add(folder);
        }
        return found;
    }

    HashSet<string> FindThumbnailPaths()
    {
        var addresses = new HashSet<string?>();
        foreach (var entry in dataManager.ActivitiesJson!.OfType<JObject>())
            foreach (string key in ThumbnailKeys)
                if (entry[key] is JObject sizes)
                    addresses.UnionWith(SizeKeys.Select(sizes.TextOf));
        return storage.FindFiles(addresses);
    }

    /// <summary>A day that is yet to come tells of a clock that was set back, not of a long time.</summary>
    bool IsOld(IActivityDataObject record) =>
        (DateTime.Now - playerPrefs.GetActivityLastPlayedDate(record)).TotalDays >= StorageControllerCore.DaysForPurge;

    IDownloadedActivityFileMetaData Describe(DirectoryInfo folder, FileInfo[] files)
    {
        var json = dataManager.GetActivityJson(folder.Name);
        var assets = json is null ? [] : dataManager.GetActivityAssetList(json);
        return factory.GetNewDownloadedActivityFileMetaData(folder, assets, files.Sum(SizeOf), json);
    }

    long SizeOf(FileInfo file)
    {
        try
        {
            return file.Length;
        }
        catch (IOException)
        {
            errorLog.LogException(
                $"[StorageControllerCore][GetDownloadedActivityData]  File:{file.FullName} could not be found");
            return 0;
        }
    }
}
