using Engine;

namespace QUIB.Framework;

/// <summary>A button that also says when a finger comes down on it and when it lifts.</summary>
public sealed class ButtonEvents : Button
{
    public event Action? PointerDown;
    public event Action? PointerUp;

    public override void OnPointerDown(PointerData pointer) => PointerDown.Raise();

    public override void OnPointerUp(PointerData pointer) => PointerUp.Raise();
}
