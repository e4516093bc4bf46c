using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.City;

/// <summary>A window in which a tap puts the light on or out.</summary>
public sealed class BillboardWindow : TapInteraction
{
    public required Image Light;

    public static Signal Toggled = new();

    protected override void Register()
    {
        base.Register();
        OnTap += Toggle;
    }

    public void Toggle()
    {
        Light.Alpha = Light.Alpha > 0 ? 0 : 1;
        Toggled.Raise();
    }
}
