using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>Closes its <see cref="ExpandToFitContent"/> once something in it was chosen.</summary>
public sealed class ContractToFitContentOnToggleSelect : Component
{
    public required ToggleGroup toggleGroup;

    protected override void OnStart()
    {
        foreach (var toggle in toggleGroup.Toggles)
            toggle.Changed += Contract;
    }

    void Contract(bool isOn) => Get<ExpandToFitContent>()!.Contract();
}
