using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>
/// The game of one stop in an activity of several scenes. It begins by itself with its scene, and <see cref="EndMinigame"/> leads
/// back to the activity. Whoever overrides one of its steps calls the base first.
/// </summary>
public abstract class MinigameController : Singleton<MinigameController>
{
    public static Signal OnStarted = new();
    public static Signal OnEnd = new();

    /// <summary>The activity that the stop belongs to; none for a stop that was opened by itself.</summary>
    public ActivityController? Parent { get; private set; }

    protected override void OnStart()
    {
        Parent = Scenes.Find<ActivityController>();
        StartMinigame();
    }

    public virtual void StartMinigame() => OnStarted.Raise();

    public virtual void EndMinigame()
    {
        OnEnd.Raise();
        if (Parent.Exists())
            ActivitySceneController.Instance.OrNone()?.LoadScene(Parent.SceneName);
    }

    /// <summary>Ends the game but stays in its scene, which leads back in its own time.</summary>
    public void EndGamePartial() => OnEnd.Raise();
}
