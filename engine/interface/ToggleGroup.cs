namespace Engine;

/// <summary>Toggles of which at most one is on. They join by <see cref="Toggle.Group"/>.</summary>
public sealed class ToggleGroup : Component
{
    readonly List<Toggle> toggles = [];

    /// <summary>Whether a tap can turn the one that is on off again.</summary>
    public bool AllowsNone { get; set; }

    /// <summary>All that belong to the group, in the order in which they joined.</summary>
    public IReadOnlyList<Toggle> Toggles
    {
        get
        {
            toggles.RemoveAll(toggle => toggle.IsDestroyed);
            return toggles;
        }
    }

    /// <summary>The one that is on.</summary>
    public Toggle? Active => toggles.Find(toggle => toggle is { IsOn: true, IsDestroyed: false });

    /// <summary>Turns all toggles off, also where a tap could not.</summary>
    public void TurnAllOff()
    {
        var before = AllowsNone;
        AllowsNone = true;
        foreach (var toggle in Toggles.ToArray())
            toggle.IsOn = false;
        AllowsNone = before;
    }

    internal void Join(Toggle toggle)
    {
        toggles.Add(toggle);
        if (toggle.IsOn)
            TurnOthersOff(toggle);
    }

    internal void Leave(Toggle toggle) => toggles.Remove(toggle);

    /// <summary>Whether the toggle must stay on because no other is.</summary>
    internal bool Needs(Toggle toggle) => !AllowsNone && !Toggles.Any(other => other != toggle && other.IsOn);

    internal void TurnOthersOff(Toggle toggle)
    {
        foreach (var other in Toggles.ToArray())
        {
            if (other != toggle)
                other.IsOn = false;
        }
    }
}
