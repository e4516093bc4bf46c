using Engine;

namespace KVT.VornPlatform.Bridge;

/// <content>Help for apps that lead their loads themselves, or bring their scenes in packs.</content>
public partial class AppController
{
    const string PlayerScene = "Player";

    /// <summary>Shown by whoever loads something long.</summary>
    public Blueprint? _loadingModal;

    public ModalController? LoadingModalController { get; private set; }

    /// <summary>Tells the followers of scene changes of one moment in a load: "loadStarted", "loaded" and so on.</summary>
    public void LevelLoaderProcessEvent(string targetEvent, string scene)
    {
        switch (targetEvent)
        {
            case "loadStarted": sceneLoadStarted.Raise(scene); break;
            case "loaded": sceneLoaded.Raise(scene); break;
            case "readyForTransition": sceneReadyForTransition.Raise(scene); break;
            case "ready": sceneReady.Raise(scene); break;
        }
    }

    public void LoadPlayer() => Scenes.Load(PlayerScene, LoadMode.Additive);

    public bool IsWeb() => false;

    /// <summary>Where a scene's pack would lie among what came with the app.</summary>
    public string GetAssetBundlePath(string sceneName) =>
        Path.Combine(Resources.Home, "content") + "/AssetBundles/iOS/" + sceneName.ToLowerInvariant();
}
