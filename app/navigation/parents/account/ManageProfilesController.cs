/*
 * Fills three notes from the preferences and the favourites whenever the page is enabled, and
 * wipes the plays on request. The forget button is on only while the toggle is on and the
 * agreement is ticked: MarkAsUpdated and ToggleTnC each set one of these flags and then refresh
 * the button. Enabling clears both, so a choice from an earlier visit does not carry over.
 * Forgetting and cancelling both lead back to the previous menu.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>Shows what the app has noted about a family, and lets a parent wipe out which games were played.</summary>
public sealed class ManageProfilesController : Component
{
    const int MostFavourites = 3;

    bool informationUpdated;
    bool agreedToTnC;

    public required ConfigurationSceneController sceneController;

    /// <summary>The page to return to.</summary>
    public required SceneObject previousMenu;

    public required Text useText;
    public required Text favouritesText;
    public required Text emailText;
    public required Button updateInformationButton;
    public required Button cancelButton;
    public required Toggle forgetPlays;
    public required SceneObject checkMarkCheckedButtonGO;
    public required SceneObject checkMarkUncheckedButtonGO;

    static IPlayerPrefsManager Preferences => AppController.Instance!.PlayerPrefsManager;

    protected override void OnStart()
    {
        forgetPlays.Changed += MarkAsUpdated;
        updateInformationButton.Clicked += HandleUpdateInformationButton;
        cancelButton.Clicked += HandleCancelButton;
    }

    protected override void OnEnable()
    {
        ShowNotes();
        forgetPlays.Show(false);
        // Cleared by hand, so that the flag matches the toggle whether or not Show raises Changed.
        informationUpdated = false;
        // Comes last, because it also refreshes the button from both flags.
        ToggleTnC(false);
    }

    public void ToggleTnC(bool agreed)
    {
        agreedToTnC = agreed;
        checkMarkCheckedButtonGO.SetActive(agreed);
        checkMarkUncheckedButtonGO.SetActive(!agreed);
        ToggleButtonInteractibility();
    }

    public void ToggleButtonInteractibility() => updateInformationButton.IsInteractable = informationUpdated && agreedToTnC;

    public void HandleCancelButton() => sceneController.ShowMenu(previousMenu);

    public void HandleUpdateInformationButton()
    {
        ZorlaAppController.Instance!.ForgetPlays();
        sceneController.ShowMenu(previousMenu);
        AdvancedSettingsController.changedBirthdays = true;
    }

    void MarkAsUpdated(bool wantsToForget)
    {
        // Follows the toggle both ways, so switching it off again turns the button off.
        informationUpdated = wantsToForget;
        ToggleButtonInteractibility();
    }

    void ShowNotes()
    {
        var since = Preferences.UserFirstAppOpenDate;
        // DateTime.MinValue is taken to mean that no first opening is noted, and then the count is
        // left out too. Otherwise the date is turned into local time first.
        useText.Content = since == DateTime.MinValue
            ? "Since today"
            : $"Since {since.ToLocalTime():d MMMM yyyy}, opened {Times(Preferences.GetUserAppOpenCount)}";
        // Keeps the order that GetFavourites gives; fewer than three games, or none, are fine.
        var favourites = ZorlaAppController.Instance!.GetFavourites().Take(MostFavourites).Select(game => game.Title);
        favouritesText.Content = string.Join(", ", favourites) is { Length: > 0 } titles ? titles : "Nothing yet";
        emailText.Content = Preferences.EmailAddress is { Length: > 0 } address ? address : "None";
    }

    /// <summary>
    /// Gives "0 times", "once" and "2 times" for 0, 1 and 2.
    /// </summary>
    static string Times(int count) => count == 1 ? "once" : $"{count} times";
}
