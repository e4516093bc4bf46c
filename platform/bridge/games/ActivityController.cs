using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>The game of an activity with several scenes: offers the way back only in the activity's own first scene.</summary>
public abstract class ActivityController : GameController
{
    /// <summary>The activity's own scene, to which its stops return.</summary>
    public string SceneName { get; private set; } = "";

    protected override void OnStart()
    {
        base.OnStart();
        SceneName = Scenes.Current.Name;
    }

    protected override void OnEnable()
    {
        ActivitySceneController.OnMinigameSceneLoading += OnMinigameLoading;
        ActivitySceneController.OnMinigameSceneLoaded += OnMinigameLoaded;
    }

    protected override void OnDisable()
    {
        ActivitySceneController.OnMinigameSceneLoading -= OnMinigameLoading;
        ActivitySceneController.OnMinigameSceneLoaded -= OnMinigameLoaded;
    }

    protected virtual void OnMinigameLoading(string scene) =>
        ActivitySceneController.Instance.OrNone()?.ToggleMenuConfigurationsDisplayBackButton(scene == SceneName);

    protected virtual void OnMinigameLoaded(string scene) => ActivitySceneController.Instance.OrNone()?.ManageDisplay();

    public void ToggleBackButton(bool shows)
    {
        ActivitySceneController.Instance.OrNone()?.ToggleMenuConfigurationsDisplayBackButton(shows);
        ActivitySceneController.Instance.OrNone()?.ManageDisplay();
    }
}
