using System.Globalization;
using Engine;
using Newtonsoft.Json.Linq;

namespace QUIB.Framework;

/// <summary>A notice that the computer is to show at a certain moment, whether the app runs or not.</summary>
public sealed class LocalNotificationDataObject
{
    const string Platform = "Google Play";

    /// <summary>Milliseconds since the beginning of 1970, in UTC.</summary>
    public readonly string notifyDate;

    public readonly string notificationTitle;
    public readonly string notificationBody;

    /// <summary>What opening it does, and with what.</summary>
    public readonly string actionType;
    public readonly string actionValue;

    public readonly List<string> publishPlatformInclusions = [];

    public LocalNotificationDataObject(JObject json)
    {
        notifyDate = Text("notify_date");
        notificationTitle = Text("notification_title");
        notificationBody = Text("notification_body");
        actionType = Text("notification_action");
        actionValue = Text("notification_value");
        LoopThroughInclusions(json, "platform_include", publishPlatformInclusions);

        string Text(string key)
        {
            jObjectUtility.GetStringFromJson(json, key, out var text);
            return text ?? "";
        }
    }

    /// <summary>In local time; the beginning of 1970 when the date cannot be read.</summary>
    public DateTime notifyDateTime =>
        UnixTimeStampToDateTime(double.TryParse(notifyDate, CultureInfo.InvariantCulture, out var moment) ? moment : 0);

    public static DateTime UnixTimeStampToDateTime(double milliseconds) =>
        DateTime.UnixEpoch.AddMilliseconds(milliseconds).ToLocalTime();

    public static void LoopThroughInclusions(JObject json, string key, List<string> list)
    {
        jObjectUtility.GetListFromJson(json, key, out var inclusions);
        list.AddRange(inclusions);
    }

    /// <summary>Whether it may be shown here, as far as each restriction is asked for.</summary>
    public bool IsNotificationValid(DateTime now, bool restrictDate, bool restrictPlatform)
    {
        var reason = restrictDate && IsRestrictedByDate(now) ? "DATE" : restrictPlatform && IsRestrictedByPlatform() ? "PLATFORM"
            : null;
        if (reason != null)
            Log.Info("Local Notification is OFF because " + reason);
        return reason == null;
    }

    /// <summary>A notice is for any day.</summary>
    public bool IsRestrictedByDate(DateTime now) => false;

    public bool IsRestrictedByPlatform() => !publishPlatformInclusions.Contains(Platform);
}
