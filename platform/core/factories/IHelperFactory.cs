using Newtonsoft.Json.Linq;

namespace KVT.VornPlatform.Core;

/// <summary>Makes the objects that the file store uses once each.</summary>
public interface IHelperFactory
{
    IDownloadVideoAssetHelper GetDownloadVideoAssetHelperObject(string activityId, string videoUrl);
    IDownloadedActivityFileMetaData GetNewDownloadedActivityFileMetaData(
        DirectoryInfo directoryInfo, List<string> assetList, long downloadedBytes, JObject? activityJson);
}
