using Engine;

namespace QUIB.Framework;

/// <summary>Shows the state of a setting: a switch with a word below it.</summary>
public abstract class SettingSwitch : Component
{
    /// <summary>The switch in its place for "on"; it covers the one for "off".</summary>
    public SceneObject? on;

    protected void Show(bool isOn, Text? label, string word)
    {
        on.OrNone()?.SetActive(isOn);
        if (label.Exists())
            label.Content = word;
    }
}

public sealed class CellularButtonController : SettingSwitch
{
    public Text? statusText;
    public string dataOnString = "On";
    public string dataOffString = "Off";

    public void UpdateState(bool on) => Show(on, statusText, on ? dataOnString : dataOffString);
}

public sealed class AutoplayConfigurationButtonController : SettingSwitch
{
    const string ON_STATE_TEXT = "On";
    const string OFF_STATE_TEXT = "Off";

    public Text? TextBox;

    public void UpdateState(bool state) => Show(state, TextBox, state ? ON_STATE_TEXT : OFF_STATE_TEXT);
}

public sealed class BackButtonButtonController : SettingSwitch
{
    const string ON_STATE_TEXT = "On";
    const string OFF_STATE_TEXT = "Off";

    public Text? TextBox;

    public void UpdateState(bool state) => Show(state, TextBox, state ? ON_STATE_TEXT : OFF_STATE_TEXT);
}
