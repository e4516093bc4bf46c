using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Shows testers how often and when the app was opened.</summary>
public sealed class InternalAnalyticsTestButton : Component
{
    public required SceneObject displayContainer;
    public required Text displayAnalyticsText;

    protected override void OnStart()
    {
        var preferences = AppController.Instance!.PlayerPrefsManager;
        displayAnalyticsText.Content = " <> These values driven by our code <> \n"
            + $"User app open count:    ...   {preferences.GetUserAppOpenCount}\n"
            + $"User first app open date:    ...   {preferences.UserFirstAppOpenDate:d}\n"
            + $"User recent app open date:    ...   {preferences.UserLastAppOpenDate:d}\n";
    }

    public void ShowContainer() => displayContainer.SetActive(true);

    public void HideContainer() => displayContainer.SetActive(false);
}
