/*
 * Streams one video from the web into a file and tells the registered listeners how far it is and
 * how it ended. Init has to come before StartDownload, which reads the id and the address.
 * Download writes into a NewFile that takes its final name only on Complete, and the file is
 * closed again before the complete callbacks run. CancelDownload trips the token shared with the
 * request, after which StartDownload neither logs nor calls back.
 */
namespace KVT.VornPlatform.Core;

/// <summary>
/// The transfer of one video into its file. Everybody who follows it hears how it ends once the file is complete or
/// given up, except after a cancellation, which nobody hears of.
/// </summary>
public sealed class DownloadVideoAssetHelper(
    IVornHttpClient httpClient, IFileSystem fileSystem, IUtils utils, IErrorLoggingService errorLoggingService)
    : IDownloadVideoAssetHelper
{
    readonly List<Action<float>> progressCallbacks = [];
    readonly List<Action<bool, string>> completeCallbacks = [];
    readonly CancellationTokenSource cancellation = new();
    string videoId = "";
    string videoUrl = "";
    bool hasCompleted;

    public void Init(string videoId, string videoUrl)
    {
        this.videoId = videoId;
        this.videoUrl = videoUrl;
    }

    public void AddProgressCallback(Action<float>? callback)
    {
        if (callback is not null)
            progressCallbacks.Add(callback);
    }

    public void AddCompleteCallback(Action<bool, string>? callback)
    {
        // Once the end has been told, a late callback is dropped. This also keeps the list
        // unchanged while CompleteCallback walks through it.
        if (callback is not null && !hasCompleted)
            completeCallbacks.Add(callback);
    }

    public async void StartDownload()
    {
        bool hasArrived = false;
        try
        {
            hasArrived = await Download();
        }
        catch (Exception error)
        {
            // Nobody can await an async void method, so an exception has to end here.
            if (!cancellation.IsCancellationRequested)
                ReportFailure(error.ToString());
        }
        if (!cancellation.IsCancellationRequested)
            CompleteCallback(hasArrived);
    }

    public void CancelDownload() => cancellation.Cancel();

    public void ProgressCallback(float progress)
    {
        // The copy lets a callback register another one while the loop runs.
        foreach (var callback in progressCallbacks.ToArray())
            callback.Raise(progress);
    }

    public void CompleteCallback(bool status)
    {
        hasCompleted = true;
        foreach (var callback in completeCallbacks)
            callback.Raise(status, videoId);
    }

    async Task<bool> Download()
    {
        using var file = fileSystem.CreateFile(utils.GetDownloadedVideoAssetPath(videoId));
        var response = await httpClient.HttpsGetAsync(
            videoUrl, ProgressCallback, null, cancellation.Token, cancellation, file.Content);
        // A cancelled request may also return normally. Throwing here skips Complete, so disposing
        // the file deletes the unfinished part.
        cancellation.Token.ThrowIfCancellationRequested();
        if (response.ResponseType != ResponseType.Successful)
        {
            ReportFailure(response.Response);
            return false;
        }
        file.Complete();
        return true;
    }

    void ReportFailure(string reason) =>
        errorLoggingService.LogException(reason, [$"issue downloading video from Gallery. URL: {videoUrl}"]);
}
