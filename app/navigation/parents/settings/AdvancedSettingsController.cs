/*
 * Keeps three switches in step with the player preferences, and reports what was changed in the
 * parents' area as one log event. OnStart copies each preference into a field and shows it on its
 * button; a toggle flips the field, redraws the button and writes the preference back. The static
 * flags are shared with other classes, such as StorageModalController, which sets one of them.
 * They gather until this component is destroyed, then they are logged and cleared.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>The settings that only grown-ups reach. Each is kept as soon as it is changed.</summary>
public sealed class AdvancedSettingsController : Component
{
    /// <summary>
    /// Copies of the preferences, taken in OnStart. The toggles flip these and do not read the
    /// preference again.
    /// </summary>
    bool cellularData;
    bool autoplay;
    bool androidBackButton;

    // What was changed on any page of the area since it was entered.
    public static bool changedBirthdays { get; set; }
    public static bool updateEmail { get; set; }
    public static bool deleteActivites { get; set; }

    public required CellularButtonController cellButton;
    public required AutoplayConfigurationButtonController autoplayButton;
    public required BackButtonButtonController backButtonButton;

    /// <summary>
    /// The flags are static and so outlive a reset of the game unless they are cleared here. A
    /// static constructor runs once, so there is one subscription however many pages are built.
    /// </summary>
    static AdvancedSettingsController() => Game.WasReset += ForgetChanges;

    static IPlayerPrefsManager Preferences => AppController.Instance!.PlayerPrefsManager;

    protected override void OnStart()
    {
        cellButton.UpdateState(cellularData = Preferences.IsCellularDataAllowed);
        autoplayButton.UpdateState(autoplay = Preferences.CanAutoPlayVideo);
        backButtonButton.UpdateState(androidBackButton = Preferences.IsAndroidBackButtonAllowed);
    }

    protected override void OnDestroy() => SendSettingsEvent();

    public void ToggleCellularData()
    {
        cellButton.UpdateState(cellularData = !cellularData);
        Preferences.IsCellularDataAllowed = cellularData;
    }

    public void ToggleAutoplay()
    {
        autoplayButton.UpdateState(autoplay = !autoplay);
        Preferences.CanAutoPlayVideo = autoplay;
    }

    public void ToggleBackButton()
    {
        backButtonButton.UpdateState(androidBackButton = !androidBackButton);
        Preferences.IsAndroidBackButtonAllowed = androidBackButton;
    }

    public void GoToUrl(string url)
    {
        // The address is opened from the gate's callback, so the browser waits for the gate.
        AppController.Instance!.ParentalAgeGate!.RevealForOneTimeVerification(() => Browser.Open(url), null);
    }

    public void DeleteStoredActivities() => AppController.Instance!.DataManager.DeletePersistentData();

    /// <summary>Notes in the log what was changed. Nobody else hears of it.</summary>
    public void SendSettingsEvent()
    {
        // The app controller may already be gone when this is called from OnDestroy. Then nothing
        // is logged, but the flags are cleared all the same.
        AppController.Instance.OrNone()?.AnalyticsManager.LogEvent("Update Settings", new()
        {
            ["Update Emails"] = updateEmail.ToString(),
            ["Delete All Activities"] = deleteActivites.ToString(),
        }, AnalyticsEventType.GameActivity);
        ForgetChanges();
    }

    static void ForgetChanges() => changedBirthdays = updateEmail = deleteActivites = false;
}
