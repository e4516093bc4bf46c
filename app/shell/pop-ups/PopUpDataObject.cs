/*
 * Reads one message from JSON into fixed fields and answers whether it may be shown. The
 * constructor copies the texts, turns yes-or-no texts into flags and, for a delayed message, also
 * stores a first cool-down in the preferences. InAppEventTriggerController counts that cool-down
 * down and matches triggerEvent, while PopUpController reads the picture, sound and actions.
 * IsEventOn joins the checks of date, platform and version, each of which can also be asked alone.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;
using Newtonsoft.Json.Linq;

namespace QUIB.Framework;

/// <summary>A message for grown-ups: when it may come, its picture and sound, and one or two buttons.</summary>
public sealed class PopUpDataObject
{
    /// <summary>
    /// Has to stand in publishPlatformInclusions letter for letter for the platform check to pass.
    /// </summary>
    const string Platform = "Google Play";
    const string Yes = "yes";

    /// <summary>Dates are written as in "2026-12-24".</summary>
    static readonly CultureInfo DateCulture = CultureInfo.InvariantCulture;

    public readonly string Id;
    public readonly string startTime;
    public readonly string endTime;
    public readonly List<string> publishPlatformInclusions;
    public readonly string? minimumAppVersion;
    public readonly string? maximumAppVersion;

    /// <summary>What has to happen for the message to come.</summary>
    public readonly string triggerEvent;

    /// <summary>How many starts of the app lie between two showings.</summary>
    public readonly int triggerFrequency;

    /// <summary>Whether as many starts pass before the first one.</summary>
    public readonly bool triggerIsDelayed;

    // Addresses.
    public readonly string? backingImage;
    public readonly string? displayAudio;

    public readonly string? actionType1;
    public readonly string? actionValue1;
    public readonly string? actionText1;
    public readonly bool action1KillsPopUp;
    public readonly string? actionType2;
    public readonly string? actionValue2;
    public readonly string? actionText2;
    public readonly string action2TextColor;
    public readonly bool action2KillsPopUp;
    public readonly bool action2IsText;

    public PopUpDataObject(JObject json)
    {
        Id = Text("id") ?? "";
        startTime = Text("date_start") ?? "";
        endTime = Text("date_end") ?? "";
        jObjectUtility.GetListFromJson(json, "platform_include", out publishPlatformInclusions);
        minimumAppVersion = Text("min_build");
        maximumAppVersion = Text("max_build");
        triggerEvent = Text("trigger_event") ?? "";
        // A missing or unreadable number gives 0, and with a cool-down of 0 the message is ready
        // again at its next trigger.
        _ = int.TryParse(Text("trigger_frequency"), out triggerFrequency);
        triggerIsDelayed = Text("frequency_delay") == "delayed";
        backingImage = Address("backing_image");
        displayAudio = Address("display_audio");
        actionType1 = Text("action_1_type");
        actionValue1 = Text("action_1_value");
        actionText1 = Text("action_1_text");
        // Anything but exactly "yes" counts as no, a missing entry included.
        action1KillsPopUp = Text("action_1_kills_popup") == Yes;
        actionType2 = Text("action_2_type");
        actionValue2 = Text("action_2_value");
        actionText2 = Text("action_2_text");
        action2TextColor = Text("action_2_text_color") ?? "FFFFFFFF";
        action2KillsPopUp = Text("action_2_kills_popup") == Yes;
        action2IsText = Text("action_2_use_text") == Yes;

        // Needs Id and triggerFrequency, so it comes after them. With a frequency of 3 the count
        // starts at 3 and is ready once Initialize has lowered it three times. The test for a
        // stored count keeps a record made anew at a later start from setting it back to 3.
        if (triggerIsDelayed && !Preferences.HasPopupCoolDown(Id))
            Preferences.SetPopUpCoolDown(Id, triggerFrequency);

        string? Text(string key)
        {
            jObjectUtility.GetStringFromJson(json, key, out var text);
            return text;
        }

        // The address lies one level down, under "http" in an object of its own. A missing key or
        // a plain text in its place gives null, and PopUpController refuses a message whose
        // picture is null.
        string? Address(string key) => (json[key] as JObject)?.Value<string>("http");
    }

    /// <summary>
    /// Throws on an unreadable date, whereas IsRestrictedByDate takes such a date as a restriction.
    /// </summary>
    public DateTime startTimeDate => DateTime.Parse(startTime, DateCulture);

    /// <summary>
    /// A day written without a time means the midnight at which it begins, so as an end it closes
    /// the span at that moment.
    /// </summary>
    public DateTime endTimeDate => DateTime.Parse(endTime, DateCulture);

    static IPlayerPrefsManager Preferences => AppController.Instance!.PlayerPrefsManager;

    /// <summary>Whether the message may be shown now, as far as each restriction is asked for.</summary>
    public bool IsEventOn(DateTime now, bool restrictDate, bool restrictPlatform, bool restrictVersion)
    {
        // The first restriction that applies gives the reason, in the order date, platform,
        // minimum, maximum. A check that isn't asked for is skipped, so with all three flags false
        // the message is on.
        var reason = restrictDate && IsRestrictedByDate(now) ? "DATE"
            : restrictPlatform && IsRestrictedByPlatform() ? "PLATFORM"
            : restrictVersion && !CheckMinimumVersionCompatibility(minimumAppVersion) ? "MININMUM APP VERSION"
            : restrictVersion && !CheckMaximumVersionCompatibility(maximumAppVersion) ? "MAXIMUM APP VERSION"
            : null;
        if (reason != null)
            Log.Info("Pop Up is OFF because " + reason);
        return reason == null;
    }

    /// <summary>A message without readable dates is on no day.</summary>
    public bool IsRestrictedByDate(DateTime now) =>
        !DateTime.TryParse(startTime, DateCulture, out var start) || !DateTime.TryParse(endTime, DateCulture, out var end)
        || now < start || now > end;

    /// <summary>
    /// An empty list restricts too, since it doesn't contain the platform.
    /// </summary>
    public bool IsRestrictedByPlatform() => !publishPlatformInclusions.Contains(Platform);

    /// <summary>
    /// Without a version the answer is false, so IsEventOn turns the message off when versions are
    /// restricted. The app's own version goes first here and second in the maximum check;
    /// exchanging the sides would turn the limit round.
    /// </summary>
    public bool CheckMinimumVersionCompatibility(string? version) =>
        HasValue(version) && DataManager.CompareStringListsByIntValue(OwnVersion, version.Split('.'));

    public bool CheckMaximumVersionCompatibility(string? version) =>
        HasValue(version) && DataManager.CompareStringListsByIntValue(version.Split('.'), OwnVersion);

    static string[] OwnVersion => AppController.Instance!.MiscNativeSupport.GetApplicationVersion().Split('.');

    /// <summary>
    /// The attribute tells the compiler that version is not null after a true answer, which is what
    /// allows the Split calls behind it.
    /// </summary>
    static bool HasValue([NotNullWhen(true)] string? version)
    {
        if (version == null)
            Log.Error("PopUpDataObject :: version is null");
        return version != null;
    }
}
