using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Activities.Jigsaw;

public sealed class PuzzlesGameSceneController : SceneController
{
    public static new event Action? started;

    protected override void OnStart()
    {
        base.OnStart();
        started.Raise();
    }
}
