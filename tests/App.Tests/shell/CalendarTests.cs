/*
 * Checks the date rules of calendar data without starting the app: when the advent calendar locks
 * an activity or is active, and when an event counts as on. Event wraps four JSON fields in a
 * CalendarDataObject for both theories. Each test passes the moment in as an argument, so the rows
 * give the same result on any day.
 */
using Newtonsoft.Json.Linq;
using QUIB.Framework;

namespace App.Tests.Shell;

public class CalendarTests
{
    static readonly List<CalendarDataObject> Advent = [Event("12-10", "12-10", link: "cake-1"),
        Event("12-24", "12-24", link: "trip-1")];

    /// <summary>
    /// On 12-09 cake-1 is still locked, on 12-10 it is free and the calendar is active. On 12-11
    /// the calendar is not active, though 12-24 is still to come. In October nothing is locked yet.
    /// </summary>
    [Theory]
    [InlineData("2026-10-31", false, false)]
    [InlineData("2026-11-05", true, false)]
    [InlineData("2026-12-09", true, false)]
    [InlineData("2026-12-10", false, true)]
    [InlineData("2026-12-11", false, false)]
    public void AnActivityOfTheAdventCalendarWaitsForItsDay(string today, bool isLocked, bool isActive)
    {
        var day = DateTime.Parse(today);
        Assert.Equal(isLocked, AdventCalendarController.IsActivityLockedByAdventCalendar("cake-1", Advent, day));
        // An activity that no entry links to is not locked on any of these days.
        Assert.False(AdventCalendarController.IsActivityLockedByAdventCalendar("jigsaw-1", Advent, day));
        Assert.Equal(isActive, AdventCalendarController.IsAdventCalendarActive(Advent, day));
    }

    /// <summary>
    /// Both end days count in full, up to 23:59:59. A last day that lies before the first, as in
    /// 12-20 to 01-05, runs over into January.
    /// </summary>
    [Theory]
    [InlineData("12-01", "12-24", "2026-12-01 00:00:00", true)]
    [InlineData("12-01", "12-24", "2026-12-24 23:59:59", true)]
    [InlineData("12-01", "12-24", "2026-12-25 00:00:00", false)]
    [InlineData("12-20", "01-05", "2026-12-31 12:00:00", true)] // over the new year
    [InlineData("12-20", "01-05", "2027-01-02 12:00:00", true)]
    [InlineData("12-20", "01-05", "2027-01-10 12:00:00", false)]
    [InlineData("02-01", "03-01", "2028-02-29 12:00:00", true)]
    public void AnEventIsOnFromItsFirstDayToItsLast(string first, string last, string now, bool isOn)
    {
        var moment = DateTime.Parse(now);
        Assert.Equal(isOn, Event(first, last).IsEventOn(moment));

        var special = Event(first, last, type: "birthday");
        // An event with a type is on only for a caller that names this type.
        Assert.False(special.IsEventOn(moment));
        Assert.Equal(isOn, special.IsEventOn(moment, "birthday"));
    }

    static CalendarDataObject Event(string first, string last, string link = "", string type = "") => new(new JObject
    {
        ["date_start"] = first, ["date_end"] = last, ["activity_link"] = link, ["event_type"] = type,
    });
}
