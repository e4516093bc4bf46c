/*
 * Keeps a background object in step with the toggle on its own object, listening to that toggle
 * from the start until destruction.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>Shows something behind its toggle while that is on.</summary>
public sealed class ToggleSelectionDisplay : Component
{
    Toggle? toggle;

    public required SceneObject background;

    public bool showActive { get; private set; }

    protected override void OnStart()
    {
        toggle = Get<Toggle>();
        if (toggle == null)
            return;
        toggle.Changed += Show;
        // A toggle that is off leaves the background as it was until the first change.
        if (toggle.IsOn)
            background.SetActive(true);
    }

    protected override void OnDestroy()
    {
        if (toggle != null)
            toggle.Changed -= Show;
    }

    void Show(bool isOn)
    {
        showActive = isOn;
        background.SetActive(isOn);
    }
}
