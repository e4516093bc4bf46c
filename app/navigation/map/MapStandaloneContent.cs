using Engine;

namespace QUIB.Framework;

/// <summary>Shows only when the child comes back to the map, not when the app has just started.</summary>
public sealed class MapStandaloneContent : Component
{
    protected override void OnStart()
    {
        if (MapSceneController.SceneBefore == StartSceneController.SceneName)
            Object.Destroy();
    }
}
