namespace KVT.VornPlatform.Core;

/// <summary>A video on the video host, which may be kept on the device for a while.</summary>
public interface IVimeoDataObject : IVideoDataObject
{
    string? VimeoId { get; set; }
    bool IsDownloadable { get; set; }
    void InitializeWithParameters(string id, string title, string? thumbnail, string? poster, string? vimeoId,
        bool isDownloadable);
    bool HasDownloadedVideoExpired();
}
