using Engine;
using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>Runs one activity: takes the record that the child chose, and says when the game starts and ends.</summary>
public abstract class GameController : StandardController
{
    /// <summary>The record of the activity being played; none when a scene is started by itself without content.</summary>
    public IActivityDataObject? activityData;

    /// <summary>The record of the game that started before, by which a replay is told from a new activity.</summary>
    public static readonly PerRun<IActivityDataObject?> previousActivityData = new();

    public static Signal gameStarted = new();
    public static Signal gameCompleted = new();

    protected override void OnCreate()
    {
        activityData = AppController.Instance.OrNone()?.DataManager.CurrentActivity;
        base.OnCreate();
    }

    public virtual void StartGame() => gameStarted.Raise();

    public virtual void EndGame() => gameCompleted.Raise();
}
