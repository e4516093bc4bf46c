using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Leads to a scene that is meant for grown-ups.</summary>
public sealed class NavigationButton : Component
{
    public void Navigate(string scene)
    {
        var app = AppController.Instance!;
        app.ParentalAgeGate?.RevealForOneTimeVerification(() => app.NavigateTo(scene), null);
    }
}
