using Engine;

namespace QUIB.Framework;

/// <summary>Lets the toggles of one group show what is chosen in another, one by one in their order.</summary>
public sealed class ToggleGroupMatcher : Component
{
    public required ToggleGroup matchToggleGroup;

    /// <summary>The group that follows; the one on the own object when none is set.</summary>
    public ToggleGroup? localToggleGroup;

    /// <summary>Seconds until it follows.</summary>
    public float delay;

    /// <summary>The toggles that are followed; all of the group when none are set.</summary>
    public List<Toggle> targetToggles { get; set; } = [];

    public List<Toggle> toggles { get; set; } = [];

    protected override void OnStart()
    {
        if (targetToggles.Count == 0)
            targetToggles = TogglesOf(matchToggleGroup);
        if (toggles.Count == 0 && (localToggleGroup ?? Get<ToggleGroup>()) is { } own)
            toggles = TogglesOf(own);
        foreach (var toggle in targetToggles)
            toggle.Changed += Follow;
    }

    protected override void OnDestroy()
    {
        foreach (var toggle in targetToggles)
            toggle.Changed -= Follow;
    }

    static List<Toggle> TogglesOf(ToggleGroup group) =>
        group.Object.FindAll<Toggle>(inactive: true).FindAll(toggle => toggle.Group == group);

    void Follow(bool isOn)
    {
        if (delay == 0)
            UpdateState();
        else
            Delay(delay, UpdateState);
    }

    void UpdateState()
    {
        foreach (var (target, own) in targetToggles.Zip(toggles))
            own.IsOn = target.IsOn;
    }
}
