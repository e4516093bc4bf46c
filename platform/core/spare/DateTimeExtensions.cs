namespace KVT.VornPlatform.Core;

public static class DateTimeExtensions
{
    /// <summary>The moment moved back to its full minute; what lies below one second stays.</summary>
    public static DateTime RemoveSeconds(this DateTime dateTime) => dateTime.AddSeconds(-dateTime.Second);
}
