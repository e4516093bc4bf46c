using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Shopping;

/// <summary>Gives a key of the register the sound of the app's buttons, and tells which one it was.</summary>
public sealed class ShoppingCheckoutButtonController : ButtonController
{
    public static Signal<int> buttonClicked = new();

    public override void OnPointerClick(PointerData pointer)
    {
        base.OnPointerClick(pointer);
        if (Get<ShoppingChckoutButton>() is { } btn)
            buttonClicked.Raise(btn.mIndex);
    }
}
