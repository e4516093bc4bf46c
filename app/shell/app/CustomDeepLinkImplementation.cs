using System.Collections.Specialized;
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Follows links that name a scene, to try one out.</summary>
public sealed class CustomDeepLinkImplementation : BehaviourSingletonDoNotDestroy<CustomDeepLinkImplementation>
{
    protected override void OnStart() => DeepLinkHandler.Instance.ProcessDeepLink += ParseDeepLink;

    void ParseDeepLink(string deepLinkUrl, NameValueCollection query)
    {
        var scene = query["scene"];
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
        if (Scenes.Current.Name == StartSceneController.SceneName)
        {
            // Content comes first; then the start screen opens this scene in place of the map.
            app.sceneToLoadOnStart = scene;
            return;
        }
        if (Scenes.Load(scene) is { } load)
            load.Completed += _ => app.Application.CurrentSceneId = scene;
    }

    /// <summary>Behind it would be nothing else.</summary>
    static IEnumerator<Wait> ShowOverMap(string overlay)
    {
        var app = ZorlaAppController.Instance!;
        // The start screen leads to the map by itself.
        yield return Wait.Until(() => IsFree && Scenes.Current.Name != StartSceneController.SceneName);
        app.NavigateTo(AppObjects.MapScene);
        yield return Wait.Until(() => IsFree);
        MenuController.instance.OrNone()?.Conceal();
        app.JumpToScene(overlay);
        yield return Wait.Until(() => IsFree && app.Application.CurrentAdditiveSceneId == "");
        MenuController.instance.OrNone()?.Reveal();
    }

    static bool IsFree => !AppController.sceneTransitionInProgress;
}
