using Engine;
using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>Finds out where a video can be played from.</summary>
public static class VideoSource
{
    const int Attempts = 3;

    /// <summary>The file of a downloaded video; none while it is not on the device.</summary>
    public static string? FindFile(string? activityId)
    {
        if (activityId == null || AppController.Instance.OrNone()?.Utils.GetDownloadedVideoAssetPath(activityId) is not { } path)
            return null;
        return File.Exists(path) ? path : null;
    }

    /// <summary>
    /// Asks the video host for a file that suits this screen; answers none when there is none or nobody replies.
    /// </summary>
    public static IEnumerator<Wait> Find(string? vimeoId, Action<string?> answer)
    {
        var link = Ask(AppController.Instance!, vimeoId);
        yield return Wait.Until(() => link.IsCompleted);
        answer(link.Result);
    }

    static async Task<string?> Ask(AppController app, string? vimeoId)
    {
        try
        {
            var response = await app.VornHttpClient.HttpsGetAsync(app.DataManager.GetVideoConfigurationUrl(vimeoId), Attempts);
            if (response.ResponseType != ResponseType.Successful)
                return null;
            if (app.DataManager.GetDownloadLinkFromVimeoJson(response.Response) is not { } link)
            {
                Log.Error("The video host's answer holds no link that can be played.");
                return null;
            }
            // Videos that came with the app are files already.
            return Uri.TryCreate(link, UriKind.Absolute, out var address)
                ? BundledContent.Installed.FindFile(address) ?? link
                : link;
        }
        catch (Exception error)
        {
            Log.Error("The video host could not be asked for a video", error);
            return null;
        }
    }
}
