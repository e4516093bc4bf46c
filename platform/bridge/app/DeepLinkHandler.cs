using System.Collections.Specialized;
using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>
/// Takes the link that the app was started or called with, and hands its address and query to every parser once the
/// platform is ready.
/// </summary>
public sealed class DeepLinkHandler : BehaviourSingletonDoNotDestroy<DeepLinkHandler>
{
    bool _isPlatformInitializationCompleted;

    /// <summary>The parsers, called in the order in which they were added.</summary>
    public Action<string, NameValueCollection>? ProcessDeepLink { get; set; }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (this.Exists())
            AppController.Instance!.VornPlatformInitializeCallback.AddListener(OnPlatformInitialized);
    }

    protected override void OnStart() => TakeLink();

    protected override void OnPause(bool paused)
    {
        if (!paused)
            TakeLink();
    }

    public void OnDeepLinkActivated(string url)
    {
        if (string.IsNullOrWhiteSpace(url))
            return;
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address))
        {
            Log.Warning($"The link \"{url}\" is no address and was dropped.");
            return;
        }
        Run(TriggerDeepLinkParsers(url, ReadQuery(address)));
    }

    IEnumerator<Wait> TriggerDeepLinkParsers(string deepLinkUrl, NameValueCollection query)
    {
        while (!_isPlatformInitializationCompleted)
            yield return Wait.Frame;
        if (ProcessDeepLink == null)
            Log.Warning($"No process deepLink parser attached, so {deepLinkUrl} leads nowhere.");
        ProcessDeepLink.Raise(deepLinkUrl, query);
    }

    /// <summary>A link is taken once, whatever becomes of it.</summary>
    void TakeLink()
    {
        string link = LaunchLink.Take();
        OnDeepLinkActivated(link);
    }

    void OnPlatformInitialized(bool isReady) => _isPlatformInitializationCompleted = true;

    /// <summary>Values stay as they are written in the address.</summary>
    static NameValueCollection ReadQuery(Uri address)
    {
        var query = new NameValueCollection();
        foreach (string piece in address.Query.TrimStart('?').Split('&'))
        {
            var parts = piece.Split('=');
            query.Add(parts[0], parts.Length == 2 ? parts[1] : "");
        }
        return query;
    }
}
