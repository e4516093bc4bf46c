using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Says that the start has taken too long, and ends the app.</summary>
public sealed class StartSceneTimedOutModal : ModalController
{
    public override void OnConfirmationPressed()
    {
        base.OnConfirmationPressed();
        ResetApp();
    }

    public void ResetApp() => Game.Quit();

    /// <summary>Only for grown-ups.</summary>
    public void GoToURL(string url) =>
        AppController.Instance.OrNone()?.ParentalAgeGate.OrNone()?.RevealForOneTimeVerification(() => Browser.Open(url), null);
}
