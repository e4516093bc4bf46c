using KVT.VornPlatform.Core;
using Newtonsoft.Json.Linq;

namespace QUIB.Framework;

/// <summary>
/// Reads a catalogue object into a game's record. Addresses go into the record's table under their key, and the table
/// keeps that order, so a record reads its keys in the order in which its lists are to be.
/// </summary>
sealed class RecordReader(GameTemplateDataObject record, JObject json)
{
    readonly bool isDeviceLowEnd = record.ApplicationCore.Utils.IsDeviceLowEnd();

    public bool Has(string key) => json.HasKey(key);

    public string? Image(string key) => json.GetImage(key, isDeviceLowEnd);
    public string? MediumImage(string key) => json.GetMediumImage(key, isDeviceLowEnd);
    public string? Background(string key) => json.GetBackground(key, isDeviceLowEnd);

    /// <summary>A key that is there must lead to an address.</summary>
    public bool KeepImageWhenPresent(string key) => Has(key) && record.AddUrlKey(key, Image(key));

    public bool KeepBackgroundWhenPresent(string key) => Has(key) && record.AddUrlKey(key, Background(key));

    public bool KeepImageUnlessBlank(string key) => KeepUnlessBlank(key, Image(key));

    public bool KeepUnlessBlank(string key, string? address) =>
        !string.IsNullOrWhiteSpace(address) && record.AddUrlKey(key, address);

    public void KeepImagesWhenPresent(params ReadOnlySpan<string> keys)
    {
        foreach (var key in keys)
            KeepImageWhenPresent(key);
    }

    public void KeepImagesUnlessBlank(params ReadOnlySpan<string> keys)
    {
        foreach (var key in keys)
            KeepImageUnlessBlank(key);
    }

    /// <summary>Keeps numbered images up to the first one that is missing.</summary>
    public void KeepImageRun(string prefix, int first, int count = int.MaxValue)
    {
        for (var offset = 0; offset < count; offset++)
        {
            if (!KeepImageUnlessBlank(prefix + (first + offset)))
                return;
        }
    }

    /// <summary>As <see cref="KeepImageWhenPresent"/>; answers the address, or the empty text for a missing key.</summary>
    public string KeepSoundWhenPresent(string key)
    {
        KeepImageWhenPresent(key);
        return record.GetUrl(key);
    }

    /// <summary>The empty text when there is none.</summary>
    public string Text(string key) => json.TextOf(key) ?? "";

    /// <summary>Whether it says true, with quotes or without.</summary>
    public bool Flag(string key) => bool.TryParse(Text(key), out var isSet) && isSet;

    public int Integer(string key)
    {
        jObjectUtility.GetGenericFromJson(json, key, out int number);
        return number;
    }

    /// <summary>A list taken as it stands; none when the key is absent.</summary>
    public List<string>? Texts(string key)
    {
        jObjectUtility.GetGenericFromJson(json, key, out List<string>? texts);
        return texts;
    }
}
