using System.Globalization;
using Newtonsoft.Json.Linq;

namespace QUIB.Framework;

/// <summary>An event of the yearly calendar: from one day of the year to another, both included.</summary>
public sealed class CalendarDataObject
{
    /// <summary>Stands for every year, and has a 29 February.</summary>
    const int AnyYear = 2000;

    /// <summary>First and last day, as in "12-24".</summary>
    public readonly string? startTime;
    public readonly string? endTime;

    public readonly string titleLine1;
    public readonly string titleLine2;

    // Addresses.
    public readonly string leftImage;
    public readonly string rightImage;
    public readonly string audioClip;

    /// <summary>The activity that the event points to.</summary>
    public readonly string activityLinkID;

    /// <summary>Empty for a plain event.</summary>
    public readonly string eventType;

    public CalendarDataObject(JObject json)
    {
        startTime = Text(json, "date_start");
        endTime = Text(json, "date_end");
        titleLine1 = Text(json, "title_line1") ?? "";
        titleLine2 = Text(json, "title_line2") ?? "";
        leftImage = Address(json, "image_left");
        rightImage = Address(json, "image_right");
        audioClip = Address(json, "audio_clip");
        activityLinkID = Text(json, "activity_link") ?? "";
        eventType = Text(json, "event_type") ?? "";
    }

    public DateTime startTimeDate => ParseMMDDFormat(startTime, isStartTime: true);

    public DateTime endTimeDate => ParseMMDDFormat(endTime, isStartTime: false);

    /// <summary>The beginning or end of a day, written as month and day: two digits each, with anything in between.</summary>
    public static DateTime ParseMMDDFormat(string? text, bool isStartTime)
    {
        if (text is not { Length: >= 5 })
            throw new FormatException($"\"{text}\" is no month and day.");
        var day = new DateTime(AnyYear, Number(text[..2]), Number(text[3..5]));
        return isStartTime ? day : day.AddDays(1).AddSeconds(-1);

        static int Number(string digits) => int.Parse(digits, CultureInfo.InvariantCulture);
    }

    /// <summary>Whether a plain event is on.</summary>
    public bool IsEventOn(DateTime now) => eventType == "" && IsWithin(now);

    /// <summary>Whether an event of that type is on.</summary>
    public bool IsEventOn(DateTime now, string eventType) => this.eventType != "" && this.eventType == eventType && IsWithin(now);

    bool IsWithin(DateTime now)
    {
        var (start, end) = (startTimeDate, endTimeDate);
        var moment = new DateTime(AnyYear, now.Month, now.Day, now.Hour, now.Minute, now.Second);
        if (end < start)
        {
            // Over the new year.
            end = end.AddYears(1);
            if (moment.Month < start.Month)
                moment = moment.AddYears(1);
        }
        return moment >= start && moment <= end;
    }

    static string? Text(JObject json, string key)
    {
        jObjectUtility.GetStringFromJson(json, key, out var text);
        return text;
    }

    static string Address(JObject json, string key) => json[key] is JObject file ? Text(file, "http") ?? "" : "";
}
