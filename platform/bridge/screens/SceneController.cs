/*
 * Hands the screen's menu configuration to the shared menu at start, or, while there is no menu
 * yet, looks for one again after each frame for a limited time.
 */
using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>A screen's controller that also says which buttons of the top menu the screen shows.</summary>
public abstract class SceneController : SceneControllerBase
{
    const int FramesToWaitForMenu = 60;

    /// <summary>
    /// Has to be set before OnStart to count there; later changes need a ManageDisplay call.
    /// </summary>
    public MenuController.MenuConfiguration menuConfiguration = new();

    protected override void OnStart()
    {
        base.OnStart();
        if (!menuConfiguration.applyConfigurationOnSceneStart)
            return;
        if (MenuController.instance.Exists())
            MenuController.instance.ManageDisplay(menuConfiguration);
        else
            Run(ApplyWhenThereIsAMenu());
    }

    IEnumerator<Wait> ApplyWhenThereIsAMenu()
    {
        // Looks up to 60 times, waiting a frame before each look, then gives up without applying
        // anything.
        for (var frame = 0; frame < FramesToWaitForMenu; frame++)
        {
            yield return Wait.Frame;
            if (!MenuController.instance.Exists())
                continue;
            MenuController.instance.ManageDisplay(menuConfiguration);
            yield break;
        }
    }
}
