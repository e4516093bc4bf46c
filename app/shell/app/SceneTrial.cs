using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>
/// Opens one scene by itself, as the app would: with all services, and with the content of an activity that is played there.
/// </summary>
public sealed class SceneTrial : Component
{
    const string SceneName = "Trial";

    string scene = "";
    string? activity;

    /// <summary>
    /// The scene comes a few steps later, with an activity of its kind: that of the given id, or else the first one.
    /// </summary>
    public static void Open(string scene, string? activity = null)
    {
        if (scene == StartSceneController.SceneName)
        {
            Scenes.Load(scene);
            return;
        }
        var isFirst = !ZorlaAppController.Instance.Exists();
        Scenes.Register(SceneName, root =>
        {
            if (isFirst)
                AddApp(root);
            root.Child(SceneName).With(new SceneTrial { scene = scene, activity = activity });
        });
        Scenes.Load(SceneName);
    }

    static void AddApp(SceneObject root)
    {
        AppObjects.AddTo(root);
        // Nobody leads the child to the map, where the menu would come in.
        foreach (var transition in root.Find<MenuController>()!.transitions)
            transition.startConcealed = false;
    }

    protected override void OnStart() => Run(OpenOnceReady());

    IEnumerator<Wait> OpenOnceReady()
    {
        var app = ZorlaAppController.Instance!;
        yield return Wait.Until(() => app.LastPreloadStatus == PreLoadingStatus.Complete);
        if (FindActivity(app) is { } record)
        {
            var files = app.DataManager.PreloadActivityAsync(record.Id);
            yield return Wait.Until(() => files.IsCompleted);
            app.activityData = app.DataManager.CurrentActivity = record;
        }
        // Nobody has led the child to the map, which would wait for that at its first visit.
        MapController.firstRun.Value = false;
        app.sceneToLoadOnStart = scene;
        app.OnStartButtonPressed();
        app.LoadFirstScene();
    }

    IActivityDataObject? FindActivity(ZorlaAppController app) => activity != null
        ? app.DataManager.GetActivityDataObject(activity)
        : app.DataManager.GetActivityDataObjects().FirstOrDefault(record => app.GetSceneFromDataType(record) == scene
            // No film is downloaded yet; this player can stream one as well.
            || scene == app.downloadVideoPlayerScene && record is VideoDataObject);
}
