using Newtonsoft.Json.Linq;

namespace KVT.VornPlatform.Core;

/// <summary>One entry of the content catalogue: something a child can play, read, watch or make.</summary>
public interface IActivityDataObject : IBaseData
{
    string Title { get; }

    /// <summary>Milliseconds since 1970 UTC, as digits.</summary>
    string UpdateTime { get; }

    string? Thumbnail { get; }
    string? NewThumbnail { get; }
    string? NewForeground { get; }
    string? MinVersion { get; }
    string? MaxVersion { get; }
    List<string> CategoryList { get; }

    void InitializeWithParameters(string id, string title, string? thumbnail);
    void InitializeWithJson(JObject json);
    JObject GetActivityJson();

    /// <summary>Whether the files on the device are those of the current catalogue entry.</summary>
    bool IsAvailableOffline();

    bool IsActivityNewForTheUser();
    bool IsActivityUnpublishedByCountry(string countryCode);
}
