/*
 * Listens to the toggles found below toggleGroup at the start, and shows the background at the
 * same position as the toggle that is on.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>Lets its picture follow the toggle that is on.</summary>
public sealed class DrawerBackgroundSwitcher : Component
{
    List<Toggle> toggles = [];
    int lastIndex;
    Image? image;

    public required SceneObject toggleGroup;

    /// <summary>One for each toggle.</summary>
    public List<Sprite?> backgrounds = [];

    protected override void OnStart()
    {
        toggles = toggleGroup.FindAll<Toggle>();
        image = Get<Image>();
        foreach (var toggle in toggles)
            toggle.Changed += Switch;
    }

    protected override void OnDestroy()
    {
        foreach (var toggle in toggles)
            toggle.Changed -= Switch;
    }

    void Switch(bool isOn)
    {
        // With no toggle on, -1 becomes 0, the first background; with several on, the last counts.
        var index = Math.Max(0, toggles.FindLastIndex(toggle => toggle.IsOn));
        if (index != lastIndex && image != null && index < backgrounds.Count && backgrounds[index] is { } background)
            image.Sprite = background;
        // Remembered even where no background was set, in which case the former picture stays.
        lastIndex = index;
    }
}
