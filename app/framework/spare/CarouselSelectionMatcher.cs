using Engine;

namespace QUIB.Framework;

/// <summary>Turns a carousel to the page of the toggle that is on, among those below its object.</summary>
public sealed class CarouselSelectionMatcher : Component
{
    List<Toggle> toggles = [];
    int lastIndex;

    public required Carousel rotator;

    protected override void OnStart()
    {
        toggles = Object.FindAll<Toggle>();
        foreach (var toggle in toggles)
            toggle.Changed += Follow;
    }

    protected override void OnDestroy()
    {
        foreach (var toggle in toggles)
            toggle.Changed -= Follow;
    }

    void Follow(bool isOn)
    {
        // Some may have come or gone since the start.
        var index = Math.Max(0, Object.FindAll<Toggle>().FindLastIndex(toggle => toggle.IsOn));
        if (index != lastIndex)
            rotator.StepTo(index);
        lastIndex = index;
    }
}
