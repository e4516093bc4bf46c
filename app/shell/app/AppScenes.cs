/*
 * Pairs scene names with the methods that build them, so that navigation and links can open a
 * scene by name alone; Register must run before any of these names is loaded.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>Makes the scenes around the games known by their names.</summary>
public static class AppScenes
{
    /// <summary>The scene in which the app begins.</summary>
    public const string First = StartSceneController.SceneName;

    public static void Register()
    {
        Scenes.Register(StartSceneController.SceneName, StartScene.Build);
        Scenes.Register(AppObjects.MapScene, MapScene.Build);
        Scenes.Register(PreloaderSceneController.SceneName, PreloaderScene.Build);
        // This scene and the next are overlays: JumpToScene loads them additively, over the scene
        // below.
        Scenes.Register(WelcomeBackSceneController.SceneName, WelcomeBackScene.Build);
        Scenes.Register(ContentFeatureSceneController.SceneName, ContentFeatureScene.Build);
        Scenes.Register(ZuveDedodivSceneController.SceneName, ZuveDedodivScene.Build);
        Scenes.Register(GalleryItemController.DownloadGallery, DownloadGalleryScene.Build);
        Scenes.Register(ConfigurationSceneController.SceneName, ConfigurationScene.Build);
        // Sing-along films open under this name too, until they are downloaded.
        Scenes.Register(VideoPlayerScene.Name, VideoPlayerScene.Build);
        Scenes.Register(DownloadVideoPlayerScene.Name, DownloadVideoPlayerScene.Build);
    }
}
