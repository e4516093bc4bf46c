using Engine;
using QUIB.Activities.Jigsaw;
using QUIB.Activities.Memory;
using QUIB.Framework;

namespace QUIB.Activities;

/// <summary>The list of all scenes of the app. A new scene gets its line here and can then be loaded by its name.</summary>
public static class AllScenes
{
    /// <summary>The scene in which the app begins.</summary>
    public const string First = StartSceneController.SceneName;

    public static void Register()
    {
        Scenes.Register(StartSceneController.SceneName, StartScene.Build);
        Scenes.Register(AppObjects.MapScene, MapScene.Build);
        Scenes.Register(PreloaderSceneController.SceneName, PreloaderScene.Build);
        Scenes.Register(WelcomeBackSceneController.SceneName, WelcomeBackScene.Build);
        Scenes.Register(ZuveDedodivSceneController.SceneName, ZuveDedodivScene.Build);
        Scenes.Register(GalleryItemController.DownloadGallery, DownloadGalleryScene.Build);
        Scenes.Register(VideoPlayerScene.Name, VideoPlayerScene.Build);
        Scenes.Register(DownloadVideoPlayerScene.Name, DownloadVideoPlayerScene.Build);

        // The games
        Scenes.Register(JigsawScene.Name, JigsawScene.Build);
        Scenes.Register(MemoryPairsScene.Name, MemoryPairsScene.Build);
    }
}
