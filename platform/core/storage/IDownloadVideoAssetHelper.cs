/*
 * Lets the video store start, follow and cancel one transfer, with Init called before
 * StartDownload reads the id and address.
 */
namespace KVT.VornPlatform.Core;

/// <summary>The transfer of one video.</summary>
public interface IDownloadVideoAssetHelper
{
    void AddProgressCallback(Action<float>? callback);
    void AddCompleteCallback(Action<bool, string>? callback);
    void Init(string videoId, string videoUrl);
    void ProgressCallback(float progress);
    void CompleteCallback(bool status);
    void StartDownload();
    void CancelDownload();
}
