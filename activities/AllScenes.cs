using Engine;
using QUIB.Activities.Readalong;
using QUIB.Framework;

namespace QUIB.Activities;

/// <summary>
/// Makes all scenes of the app known by their names. Those of the games are found by themselves: every <c>…Scene.cs</c> below this
/// folder is one, with a <c>Name</c> and a <c>Build</c>. Those of the books are their folders.
/// </summary>
public static partial class AllScenes
{
    /// <summary>The scene in which the app begins.</summary>
    public const string First = StartSceneController.SceneName;

    public static void Register()
    {
        Scenes.Register(StartSceneController.SceneName, StartScene.Build);
        Scenes.Register(AppObjects.MapScene, MapScene.Build);
        Scenes.Register(PreloaderSceneController.SceneName, PreloaderScene.Build);
        Scenes.Register(WelcomeBackSceneController.SceneName, WelcomeBackScene.Build);
        Scenes.Register(ContentFeatureSceneController.SceneName, ContentFeatureScene.Build);
        Scenes.Register(ZuveDedodivSceneController.SceneName, ZuveDedodivScene.Build);
        Scenes.Register(GalleryItemController.DownloadGallery, DownloadGalleryScene.Build);
        Scenes.Register(ConfigurationSceneController.SceneName, ConfigurationScene.Build);
        Scenes.Register(VideoPlayerScene.Name, VideoPlayerScene.Build);
        Scenes.Register(DownloadVideoPlayerScene.Name, DownloadVideoPlayerScene.Build);

        var names = new HashSet<string>();
        foreach (var (name, build) in Games.Concat(ReadalongBook.All()))
        {
            if (!names.Add(name))
                throw new InvalidOperationException($"Two games call their scene \"{name}\".");
            Scenes.Register(name, build);
        }
    }
}
