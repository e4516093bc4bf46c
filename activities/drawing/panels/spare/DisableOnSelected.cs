using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>A toggle that is on cannot be pressed again.</summary>
public sealed class DisableOnSelected : Component
{
    protected override void OnStart()
    {
        var toggle = Get<Toggle>()!;
        toggle.Changed += isOn => toggle.IsInteractable = !isOn;
    }
}
