namespace Engine;

/// <summary>
/// Says when it was tapped. Other handlers on the same object hear the tap too, also while the button is not interactable.
/// </summary>
public class Button : Control, IPointerClick
{
    /// <summary>Listeners are called in the order in which they were added.</summary>
    public event Action? Clicked;

    /// <summary>Does what a tap does, whether or not the button is interactable.</summary>
    public void Click() => Clicked.Raise();

    /// <summary>Drops all listeners of <see cref="Clicked"/>.</summary>
    public void Forget() => Clicked = null;

    public virtual void OnPointerClick(PointerData pointer)
    {
        if (Reacts)
            Click();
    }
}
