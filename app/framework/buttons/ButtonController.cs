using Engine;

namespace QUIB.Framework;

/// <summary>
/// Tells the whole app which of its buttons was tapped, so that one place gives them their sounds.
/// </summary>
public class ButtonController : Component, IPointerClick, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    /// <summary>A finger that is still down from the screen before shall not press what appears under it.</summary>
    const float SecondsToWait = 0.1f;

    public bool debug;

    protected Button? button;

    /// <summary>Carries the class of the button and the name of its object.</summary>
    public static Signal<Type, string> clicked = new();

    protected override void OnStart()
    {
        button = Object.GetOrAdd<Button>();
        // What its screen has switched off stays so.
        if (!button.IsInteractable)
            return;
        button.IsInteractable = false;
        Tween.Delay(Object, SecondsToWait, () => button.IsInteractable = true);
    }

    public virtual void OnPointerClick(PointerData pointer)
    {
        if (debug)
            Log.Info("MenuButtonController.OnPointerClick " + Object.Name);
        if (button is not { Reacts: false })
            clicked.Raise(GetType(), Object.Name);
    }

    public virtual void OnPointerDown(PointerData pointer) => Trace("OnPointerDown");

    public virtual void OnPointerUp(PointerData pointer) => Trace("OnPointerUp");

    public virtual void OnPointerEnter(PointerData pointer) => Trace("OnPointerEnter");

    public virtual void OnPointerExit(PointerData pointer) => Trace("OnPointerExit");

    void Trace(string what)
    {
        if (debug)
            Log.Info("MenuButtonController." + what);
    }
}
