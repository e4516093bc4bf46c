namespace KVT.VornPlatform.Core;

/// <summary>Small operations that need the device or a fixed text form.</summary>
public interface IUtils
{
    /// <summary>Milliseconds since 1970 UTC, as local time.</summary>
    DateTime UnixTimeStampToDateTime(double unixTimeStamp);

    DateTime UnixTimeStampToDateTime(string unixTimeStamp);
    long DateTimeToUnixTimeStampAsLong(DateTime dateTime);
    string DateTimeToUnixTimeStampAsString(DateTime dateTime);
    string DateToString(DateTime dateTime);
    string DateTimeStampToString(DateTime dateTime);
    DateTime StringToDateTime(string? dateString, DateTime defaultDateTimeValue);
    bool IsDeviceLowEnd();
    Screen Screen { get; }
    string GetDownloadedVideoAssetPath(string videoId);

    /// <summary>The path of an address as it is written there, without its leading slashes.</summary>
    string GetResourcePath(string assetUrl);

    string DictToString(IReadOnlyDictionary<string, object?> dictionary);
    string ListToString(IReadOnlyList<object?> list);
}
