using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Activities.Memory;

public sealed class MatchingGameSceneController : SceneController
{
    public static new event Action? started;

    protected override void OnStart()
    {
        base.OnStart();
        started.Raise();
    }
}
