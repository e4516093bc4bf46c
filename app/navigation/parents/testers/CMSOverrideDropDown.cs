/*
 * Offers the given options by their labels and keeps the address of the chosen one in the
 * preferences. OnStart finds the drop-down, fills it and then selects the stored choice, so the
 * options must be set before it runs.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Lets testers choose the content service that the next start reads from.</summary>
public sealed class CMSOverrideDropDown : Component
{
    const string Key = "override_cms_url";

    /// <summary>A service by its label and base address.</summary>
    public readonly record struct DropDownOptions(string OptionKey, string OptionValue);

    public DropDown? dropdown;
    public DropDownOptions[] options = [];

    protected override void OnStart()
    {
        dropdown ??= Object.Find<DropDown>(inactive: true);
        // Without a drop-down there is nothing to operate, so the whole object goes, not only this
        // component.
        if (dropdown == null)
        {
            Object.DestroyNow();
            return;
        }
        SetupDropDown();
        SetupDefaultValue();
    }

    public void SetupDropDown()
    {
        dropdown!.Add(options.Select(option => option.OptionKey));
        dropdown.Changed += OptionSelected;
    }

    public void SetupDefaultValue()
    {
        var stored = AppController.Instance!.PlayerPrefsManager.GetString(Key, "");
        // The index is -1 when no option has the stored address, and the drop-down then keeps the
        // selection it has.
        var index = Array.FindIndex(options, option => option.OptionValue == stored);
        if (index >= 0)
            dropdown!.Index = index;
    }

    public void OptionSelected(int index)
    {
        // The address is looked up by label. A label that no option bears stores nothing; if two
        // options share one, the later address stays.
        foreach (var option in options.Where(option => option.OptionKey == dropdown!.Options[index]))
            AppController.Instance!.PlayerPrefsManager.SetString(Key, option.OptionValue);
    }
}
