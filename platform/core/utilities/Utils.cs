/*
 * Converts times, paths and collections to fixed forms and answers questions about the device. The
 * constructor reads screen, data folder and quality level once, so later calls return what held at
 * that moment. The overloads for time stamps lead to one conversion in each direction, both
 * counting milliseconds from 1970 UTC.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace KVT.VornPlatform.Core;

public sealed partial class Utils : IUtils
{
    public const string DateFormat = "yyyy-MM-dd";
    public const string DateTimeFormat = "yyyy-MM-dd h:mm:ss tt";
    public const string BulletPointUnicodeNumber = "2022";
    const int LowEndQualityLevel = 1;

    readonly string localPath;
    readonly bool isDeviceLowEnd;

    public Utils(IMiscNativeSupport nativeSupport)
    {
        Screen = nativeSupport.GetScreenInformation();
        localPath = nativeSupport.GetPersistantDataPath();
        isDeviceLowEnd = nativeSupport.GetQualityLevel() == LowEndQualityLevel;
    }

    public Screen Screen { get; }

    public bool IsDeviceLowEnd() => isDeviceLowEnd;

    public DateTime UnixTimeStampToDateTime(double unixTimeStamp) =>
        DateTime.UnixEpoch.AddMilliseconds(unixTimeStamp).ToLocalTime();

    public DateTime UnixTimeStampToDateTime(string unixTimeStamp) =>
        UnixTimeStampToDateTime(double.Parse(unixTimeStamp));

    /// <summary>
    /// A time of unspecified kind is taken as local. The division drops parts of a millisecond: 1.5
    /// seconds after the epoch gives 1500.
    /// </summary>
    public long DateTimeToUnixTimeStampAsLong(DateTime dateTime) =>
        (dateTime.ToUniversalTime() - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerMillisecond;

    public string DateTimeToUnixTimeStampAsString(DateTime dateTime) =>
        DateTimeToUnixTimeStampAsLong(dateTime).ToString();

    public string DateToString(DateTime dateTime) => dateTime.ToString(DateFormat);
    public string DateTimeStampToString(DateTime dateTime) => dateTime.ToString(DateTimeFormat);

    public DateTime StringToDateTime(string? dateString, DateTime defaultDateTimeValue) =>
        DateTime.TryParse(dateString, out var dateTime) ? dateTime : defaultDateTimeValue;

    public string GetDownloadedVideoAssetPath(string videoId)
    {
        if (videoId is null)
            throw new ArgumentNullException(nameof(videoId), "videoId parameter is null");
        // The id becomes both folder and file name, so it has to pass this check before it enters
        // the path.
        if (!FileNames.IsSafe(videoId))
            throw new ArgumentException($"The video id \"{videoId}\" cannot name a folder.", nameof(videoId));
        return $"{localPath}/video/{videoId}/{videoId}.mp4";
    }

    /// <summary>
    /// A query is left out and escapes stay: "/a/b%20c.png?x=1" gives "a/b%20c.png". A relative
    /// address throws UriFormatException.
    /// </summary>
    public string GetResourcePath(string assetUrl) => new Uri(assetUrl).AbsolutePath.TrimStart('/');

    public string DictToString(IReadOnlyDictionary<string, object?> dictionary) =>
        "{ \n " + string.Join(Environment.NewLine, dictionary.Select(entry => $"{entry.Key} : Id={entry.Value}")) + "\n } \n ";

    public string ListToString(IReadOnlyList<object?> list) =>
        "{ \n " + string.Join(Environment.NewLine, list) + "\n } \n";

    public static bool IsValidEmail(string emailAddress) => EmailPattern().IsMatch(emailAddress);

    /// <summary>
    /// Read as hexadecimal, "2022" is 8226, the code of the bullet; read as decimal it would give
    /// another character.
    /// </summary>
    public static char GetPasswordBulletChar() => (char)int.Parse(BulletPointUnicodeNumber, NumberStyles.HexNumber);

    [GeneratedRegex(
        @"\A[\w.-]+@(\[[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}\.|([\w-]+\.)+)([a-zA-Z]{2,4}|[0-9]{1,3})\]?\z",
        RegexOptions.None, matchTimeoutMilliseconds: 200)]
    private static partial Regex EmailPattern();
}
