using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>
/// Leads the scene of one game, and says when just that scene has started; screens that open on top of it start too. Each game
/// derives its own: <c>class PuzzlesGameSceneController : GameSceneController&lt;PuzzlesGameSceneController&gt;</c>.
/// </summary>
public abstract class GameSceneController<T> : SceneController where T : GameSceneController<T>
{
    public static new Signal started = new();

    protected override void OnStart()
    {
        base.OnStart();
        started.Raise();
    }
}
