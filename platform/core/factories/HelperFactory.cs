/*
 * Resolves a helper from the container and passes it the values of one activity before handing it
 * out, since the container supplies only the services.
 */
using KVT.VornPlatform.Core.IoC;
using Newtonsoft.Json.Linq;

namespace KVT.VornPlatform.Core;

public sealed class HelperFactory(Container container) : IHelperFactory, IVornFactory
{
    public Container Container { get; private set; } = container;

    /// <summary>
    /// Only later requests resolve from the new container; objects already handed out are not
    /// touched.
    /// </summary>
    public void InjectContainer(Container container) => Container = container;

    public IDownloadVideoAssetHelper GetDownloadVideoAssetHelperObject(string activityId, string videoUrl)
    {
        var transfer = Container.Resolve<IDownloadVideoAssetHelper>();
        transfer.Init(activityId, videoUrl);
        return transfer;
    }

    public IDownloadedActivityFileMetaData GetNewDownloadedActivityFileMetaData(
        DirectoryInfo directoryInfo, List<string> assetList, long downloadedBytes, JObject? activityJson)
    {
        var files = Container.Resolve<IDownloadedActivityFileMetaData>();
        files.InitializeFileHelper(assetList, downloadedBytes, activityJson, directoryInfo);
        return files;
    }
}
