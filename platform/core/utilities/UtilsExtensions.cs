namespace KVT.VornPlatform.Core;

public static class UtilsExtensions
{
    // The span of the calendar, less the day by which local time can differ.
    static readonly double earliest = (DateTime.MinValue.AddDays(1) - DateTime.UnixEpoch).TotalMilliseconds;
    static readonly double latest = (DateTime.MaxValue.AddDays(-1) - DateTime.UnixEpoch).TotalMilliseconds;

    /// <summary>
    /// A time of the catalogue, in milliseconds since 1970 UTC, as local time; none when the text is no number or lies beyond
    /// the calendar.
    /// </summary>
    public static DateTime? ReadUnixTime(this IUtils utils, string? text) =>
        double.TryParse(text, out var milliseconds) && milliseconds >= earliest && milliseconds <= latest
            ? utils.UnixTimeStampToDateTime(milliseconds) : null;
}
