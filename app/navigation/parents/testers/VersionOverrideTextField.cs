/*
 * Keeps a version typed by a tester in the preferences, where the empty text means that there is
 * no override. OnStart finds the field, listens for the end of typing and then shows the stored
 * version or, without one, the app's own.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>Lets testers see the content of another version of the app.</summary>
public sealed class VersionOverrideTextField : Component
{
    const string Key = "OVERRIDE_VERSION";
    const int Parts = 3;

    public TextInput? inputField;

    static IPlayerPrefsManager Preferences => AppController.Instance!.PlayerPrefsManager;

    protected override void OnStart()
    {
        inputField ??= Object.Find<TextInput>(inactive: true);
        // Without a field the whole object is removed, and the preference stays as it is.
        if (inputField == null)
        {
            Object.DestroyNow();
            return;
        }
        SetupInputField();
        SetupDefaultValue();
    }

    public void SetupInputField() => inputField!.Ended += OnValueChanged;

    public void SetupDefaultValue() => inputField!.Content =
        Preferences.GetString(Key, "") is { Length: > 0 } version
            ? version
            : AppController.Instance!.MiscNativeSupport.GetApplicationVersion();

    /// <summary>Anything but three numbers ends the override.</summary>
    public void OnValueChanged(string value)
    {
        // "1.4.12" gives three numbers and is stored as typed. "1.4" has too few parts and "1.4.x"
        // a part that is no number, so both store the empty text and clear the field.
        var parts = value.Split('.');
        var isVersion = parts.Length == Parts && parts.All(part => int.TryParse(part, out _));
        Preferences.SetString(Key, isVersion ? value : "");
        if (!isVersion)
            inputField!.Content = "";
    }
}
