using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>Shows the picture of the toggle that is on, and nothing while none is.</summary>
public sealed class ShowToggleImageSelection : Component
{
    public required ToggleGroup toggleGroup;
    public required Image image;

    protected override void OnStart()
    {
        foreach (var toggle in toggleGroup.Toggles)
            toggle.Changed += UnitChanged;
        UnitChanged(true);
    }

    void UnitChanged(bool isOn)
    {
        var chosen = toggleGroup.Active?.Get<Image>();
        image.Sprite = chosen?.Sprite;
        image.Colour = chosen?.Colour ?? Colour.White.Fade(0);
    }
}
