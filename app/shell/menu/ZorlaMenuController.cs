using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>The app's top menu: it comes in when the map's first introduction has ended, and then stays.</summary>
public sealed class ZorlaMenuController : MenuController
{
    protected override void StartListening()
    {
        base.StartListening();
        ConfigurationSceneController.SubSceneEnter += OnSubSceneEnter;
        ConfigurationSceneController.SubSceneLeave += OnSubSceneLeave;
        ScrollingMapController.ScrollingMapIntroComplete += Reveal;
    }
}
