using Newtonsoft.Json.Linq;

namespace KVT.VornPlatform.Core;

/// <summary>The files of one activity on the device.</summary>
public interface IDownloadedActivityFileMetaData
{
    /// <summary>The activity's folder; its name is the activity's id.</summary>
    DirectoryInfo DirectoryInfo { get; set; }

    IActivityDataObject ActivityDataObject { get; set; }
    List<string> AssetList { get; set; }
    long DownloadedBytes { get; set; }
    JObject? ActivityJson { get; set; }

    void InitializeFileHelper(List<string> assetList, long downloadedBytes, JObject? activityJson, DirectoryInfo directoryInfo);

    /// <summary>Deletes everything but the activity's thumbnails and takes its offline mark away.</summary>
    void DeleteDownloadedData();

    /// <summary>Deletes files that the activity no longer uses.</summary>
    void PurgeOldData();
}
