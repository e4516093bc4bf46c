using Newtonsoft.Json.Linq;

namespace KVT.VornPlatform.Core;

public class VimeoDataObject : VideoDataObject, IVimeoDataObject
{
    public const string NotDownloadableKey = "notdownloadable";
    public const string Short = "Short";
    public const string Medium = "Medium";
    public const string Long = "Long";

    const int DaysUntilExpiry = 30;

    public string? VimeoId { get; set; }

    /// <summary>Whether the download galleries list the video.</summary>
    public bool IsDownloadable { get; set; }

    /// <summary>One of <see cref="Short"/>, <see cref="Medium"/> and <see cref="Long"/>.</summary>
    public string VideoDuration { get; private set; } = Short;

    public override void InitializeWithJson(JObject json)
    {
        base.InitializeWithJson(json);
        VimeoId = json.TextOf("vimeo");
        IsDownloadable = json.TextOf("downloadable") != NotDownloadableKey;

        var length = json.TextOf("video_length") ?? "";
        VideoDuration = new[] { Short, Medium, Long }.FirstOrDefault(length.Contains) ?? Short;
    }

    public void InitializeWithParameters(string id, string title, string? thumbnail, string? poster, string? vimeoId,
        bool isDownloadable)
    {
        InitializeWithParameters(id, title, thumbnail, poster);
        IsDownloadable = isDownloadable;

        if (!string.IsNullOrWhiteSpace(vimeoId))
            VimeoId = vimeoId;
    }

    public override JObject GetActivityJson()
    {
        var json = base.GetActivityJson();
        json["vimeo"] = VimeoId;
        json["downloadable"] = IsDownloadable ? "downloadable" : NotDownloadableKey;
        return json;
    }

    /// <summary>Whether a copy is on the device that is not too old. Asking about one that is too old deletes it.</summary>
    public override bool IsAvailableOffline()
    {
        if (ApplicationCore.DataManager.GetActivityJson(Id) == null)
            return false;

        if (!HasDownloadedVideoExpired())
            return true;

        // Galleries ask again whenever a video was deleted, so only a file that is there may be deleted. A transfer
        // that has just ended has its file before it has its date.
        var storage = ApplicationCore.StorageControllerCore;
        if (storage.IsVideoAssetDownloaded(Id) && !storage.IsVideoDownloading(Id))
            storage.DeleteDownloadedVideo(Id);

        return false;
    }

    public bool HasDownloadedVideoExpired() =>
        DateTime.Now > ApplicationCore.PlayerPrefsManager.GetVideoDownloadedDate(Id).AddDays(DaysUntilExpiry);
}
