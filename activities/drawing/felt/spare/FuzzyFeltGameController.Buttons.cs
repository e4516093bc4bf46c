using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Activities.Drawing;

public sealed partial class FuzzyFeltGameController
{
    /// <summary>All that lies around the board.</summary>
    public SceneObject[] UICanvas = [];

    /// <summary>Leaves nothing to see but the board, or shows the rest again.</summary>
    public void ToggleUI(bool state)
    {
        foreach (var it in UICanvas)
            it.SetActive(state);
        MenuController.instance?.backButton?.SetActive(state);
    }
}
