using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace App.Tests.Parents;

/// <summary>Goes about the area for grown-ups as a parent does, with a mouse.</summary>
public abstract class ParentsTest : AppTest
{
    /// <summary>Where parents come from, in an app with a service of its own.</summary>
    protected const string Outside = "Outside";

    protected static ConfigurationSceneController Area => Scenes.Find<ConfigurationSceneController>()!;

    protected static void EnterArea(bool hasService = true)
    {
        if (hasService)
        {
            Scenes.Register(Outside, _ => { });
            Enter(Outside);
            Player.WaitUntil(() => !AppController.sceneTransitionInProgress);
            UseAService();
        }
        Enter(ConfigurationSceneController.SceneName);
        Player.WaitUntil(() => !AppController.sceneTransitionInProgress);
        Player.Wait(1);
    }

    protected static void OpenSettings()
    {
        Player.Tap("ConfigMenu/Settings");
        Answer();
    }

    protected static void Open(string row)
    {
        Player.Tap("AdvancedSettingsMenu/" + row);
        Player.Wait(0.5f);
    }
}
