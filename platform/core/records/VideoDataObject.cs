/*
 * Adds a poster and a video type to an activity, both read from and written to JSON after the base
 * class has done the common fields.
 */
using Newtonsoft.Json.Linq;

namespace KVT.VornPlatform.Core;

public class VideoDataObject : ActivityDataObject, IVideoDataObject
{
    /// <summary>The address of the picture shown before the video plays.</summary>
    public string? Poster { get; protected set; }

    public string? VideoType { get; private set; }

    public override void InitializeWithJson(JObject json)
    {
        base.InitializeWithJson(json);
        Poster = json["poster"]?.FindFirstOrDefaultToken("http").AsText();
        VideoType = json.TextOf("video_type");
    }

    public virtual void InitializeWithParameters(string id, string title, string? thumbnail, string? poster)
    {
        InitializeWithParameters(id, title, thumbnail);

        // A blank poster leaves the one already held.
        if (!string.IsNullOrWhiteSpace(poster))
            Poster = poster;
    }

    public override JObject GetActivityJson()
    {
        var json = base.GetActivityJson();
        json["poster"] = new JObject { ["http"] = Poster };
        json["video_type"] = VideoType;
        return json;
    }

    /// <summary>
    /// Stored update times do not count for videos; VimeoDataObject goes by its own download date
    /// instead.
    /// </summary>
    public override bool IsAvailableOffline() => false;
}
