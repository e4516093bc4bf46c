namespace QUIB.Framework;

/// <summary>
/// The rules of the advent calendar: each entry keeps an activity out of the galleries until its day in December.
/// </summary>
public static class AdventCalendarController
{
    const int November = 11;
    const int December = 12;

    public static bool IsAdventCalendarActive() => IsAdventCalendarActive(GetAdventCalendarData(), GetCurrentDateTime());

    public static bool IsActivityOwnedByAdventCalendar(string activityID) =>
        GetAdventCalendarData().Exists(entry => entry.activityLinkID == activityID);

    public static bool IsActivityLockedByAdventCalendar(string activityID) =>
        IsActivityLockedByAdventCalendar(activityID, GetAdventCalendarData(), GetCurrentDateTime());

    public static DateTime GetCurrentDateTime() => DateTime.UtcNow;

    /// <summary>The content service has no such entries yet.</summary>
    public static List<CalendarDataObject> GetAdventCalendarData() => [];

    /// <summary>Whether today is the day of an entry.</summary>
    public static bool IsAdventCalendarActive(List<CalendarDataObject> entries, DateTime today) =>
        today.Month == December && entries.Exists(entry => entry.startTimeDate.Day == today.Day);

    public static bool IsActivityLockedByAdventCalendar(string activityID, List<CalendarDataObject> entries, DateTime today) =>
        entries.FindAll(entry => entry.activityLinkID == activityID) is { Count: > 0 } own && today.Month switch
        {
            November => true,
            December => own.Exists(entry => entry.startTimeDate.Day > today.Day),
            _ => false,
        };
}
