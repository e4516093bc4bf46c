using Engine;

namespace KVT.VornPlatform.Bridge;

public enum SceneState { Loaded, Loading }

/// <summary>
/// Leads an activity of several scenes and outlives them. Its loads are its own: they leave no trace in the history and raise
/// none of the app's scene events.
/// </summary>
public class ActivitySceneController : SceneController
{
    const float SecondsToDestruction = 2;

    string currentlyLoadingScene = "";

    public static ActivitySceneController? Instance { get; private set; }

    public static Signal<string> OnMinigameSceneLoading = new();
    public static Signal<string> OnMinigameSceneLoaded = new();

    public List<string> MinigameScenes { get; } = [];

    public SceneState SceneState { get; private set; }

    public string CurrentScene { get; private set; } = "";

    protected override void OnCreate()
    {
        if (Instance.Exists() && Instance != this)
        {
            Object.Destroy();
            return;
        }
        Instance = this;
        Object.KeepAcrossScenes();
    }

    protected override void OnStart()
    {
        base.OnStart();
        CurrentScene = Scenes.Current.Name;
        SceneState = SceneState.Loaded;
    }

    public void AddScene(string name)
    {
        if (!MinigameScenes.Contains(name))
            MinigameScenes.Add(name);
    }

    public void LoadScene(string name)
    {
        if (SceneState != SceneState.Loaded)
            Log.Info("[ActivitySceneController] LoadScene Aborted: Already loading scene: " + currentlyLoadingScene);
        else if (MinigameScenes.Contains(name))
            Run(Load(name));
    }

    public void ManageDisplay() => MenuController.instance.OrNone()?.ManageDisplay(menuConfiguration);

    public void ToggleMenuConfigurationsDisplayBackButton(bool shows) => menuConfiguration.displayBackButton = shows;

    /// <summary>Ends the controller a little later, when the activity is over.</summary>
    public void DestroySelf() => Object.Destroy(SecondsToDestruction);

    /// <summary>Runs while the next scene is built. The old one goes only after that.</summary>
    protected virtual IEnumerator<Wait> Cover()
    {
        yield break;
    }

    IEnumerator<Wait> Load(string name)
    {
        OnMinigameSceneLoading.Raise(name);
        SceneState = SceneState.Loading;
        currentlyLoadingScene = name;
        if (Scenes.Load(name) is { } load)
        {
            // Before the new scene is first drawn, so that its listeners can still set the picture up.
            // One that could not be built leaves everybody where they are.
            load.Completed += _ => Finish(load.HasFailed ? CurrentScene : name);
            load.AllowActivation = false;
            yield return Run(Cover());
            load.AllowActivation = true;
            while (!load.IsDone)
                yield return Wait.Frame;
        }
        else
        {
            SceneState = SceneState.Loaded;
        }
    }

    void Finish(string name)
    {
        SceneState = SceneState.Loaded;
        CurrentScene = name;
        OnMinigameSceneLoaded.Raise(name);
    }
}
