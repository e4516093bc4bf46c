using Newtonsoft.Json.Linq;

namespace QUIB.Framework;

/// <summary>A picture to be laid over the tiles of one kind of activities.</summary>
public sealed class ForegroundImageDataObject(JObject json)
{
    public readonly string? activityType = json.Value<string>("activity_type");

    /// <summary>Its address.</summary>
    public readonly string? foregroundImage = (json["foreground_image"] as JObject)?.Value<string>("http");
}
