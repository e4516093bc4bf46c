/*
 * Writes figures about the use of the app into a text and shows or hides the object that holds it.
 * The text is composed once, in OnStart, so opening the container again shows the figures of that
 * moment.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>Shows testers how often and when the app was opened, and how long children wait in it.</summary>
public sealed class InternalAnalyticsTestButton : Component
{
    public required SceneObject displayContainer;
    public required Text displayAnalyticsText;

    protected override void OnStart()
    {
        var app = ZorlaAppController.Instance!;
        var preferences = app.PlayerPrefsManager;
        // Dates and the opening time follow the current culture's short forms, the time after
        // conversion to local time. Waits have one decimal, so 12.34 becomes "12.3 s".
        displayAnalyticsText.Content = " <> These values driven by our code <> \n"
            + $"User app open count:    ...   {preferences.GetUserAppOpenCount}\n"
            + $"User first app open date:    ...   {preferences.UserFirstAppOpenDate:d}\n"
            + $"User recent app open date:    ...   {preferences.UserLastAppOpenDate:d}\n"
            + $"Open since:    ...   {app.AppOpenTime.ToLocalTime():t}\n"
            + $"Waited for activities:    ...   {app.TotalWaitTime:0.0} s, {app.LastWaitTime:0.0} s for the last one\n";
    }

    public void ShowContainer() => displayContainer.SetActive(true);

    public void HideContainer() => displayContainer.SetActive(false);
}
