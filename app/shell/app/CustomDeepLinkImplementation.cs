using System.Collections.Specialized;
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Follows links that name a scene, to try one out.</summary>
public sealed class CustomDeepLinkImplementation : BehaviourSingletonDoNotDestroy<CustomDeepLinkImplementation>
{
    Routine? waiting;

    protected override void OnStart() => DeepLinkHandler.Instance.ProcessDeepLink += ParseDeepLink;

    void ParseDeepLink(string deepLinkUrl, NameValueCollection query)
    {
        // Most links name an activity, and are not for here.
        if (query["scene"] is not { } scene)
            return;
        if (string.IsNullOrWhiteSpace(scene))
        {
            Log.Info("Scene Name is empty. Cannot load scene");
            return;
        }
        // The start screen leads on once only, so nothing would lead away from it again.
        if (!Scenes.CanLoad(scene) || scene == StartSceneController.SceneName)
        {
            Log.Warning($"The link to the scene \"{scene}\" leads nowhere.");
            return;
        }
        var app = ZorlaAppController.Instance!;
        if (ZorlaAppController.IsOverlay(scene))
        {
            Run(ShowOverMap(scene));
            return;
        }
        app.BringMenuIn();
        if (IsStarting && !AppController.sceneTransitionInProgress)
        {
            // Content comes first; then the start screen opens this scene in place of the map.
            app.sceneToLoadOnStart = scene;
            return;
        }
        // A later link takes the place of one that still waits.
        waiting?.Stop();
        waiting = Run(OpenWhenFree(scene));
    }

    static IEnumerator<Wait> OpenWhenFree(string scene)
    {
        yield return Wait.Until(IsFree);
        ZorlaAppController.Instance!.NavigateTo(scene, bypassSameSceneCheck: true);
    }

    /// <summary>Behind it would be nothing else.</summary>
    static IEnumerator<Wait> ShowOverMap(string overlay)
    {
        var app = ZorlaAppController.Instance!;
        yield return Wait.Until(IsFree);
        app.NavigateTo(AppObjects.MapScene);
        // The map brings the menu in with it.
        yield return Wait.Until(() => IsFree() && !ScrollingMapController.animating);
        app.JumpToScene(overlay);
        // One without anything to show leaves unseen, and has no need of the menu's place.
        yield return Wait.Until(() => HasGone() || Scenes.Find<OverlaySceneController>() is { transition.revealed: true });
        if (HasGone())
            yield break;
        MenuController.instance.OrNone()?.Conceal();
        yield return Wait.Until(HasGone);
        MenuController.instance.OrNone()?.Reveal();

        bool HasGone() => IsFree() && app.Application.CurrentAdditiveSceneId == "";
    }

    /// <summary>The start screen leads to the map by itself.</summary>
    static bool IsFree() => !IsStarting && ZorlaAppController.Instance!.MayFollowLink;

    static bool IsStarting => Scenes.Current.Name == StartSceneController.SceneName;
}
