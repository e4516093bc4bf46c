/*
 * Reads a spot-the-difference record from JSON: three levels of picture pairs, the points where
 * each pair differs and a sound for each point. InitializeWithJson hands every level to
 * LoopThroughHotspotsDifficulty, which adds to the points and the names together, so one index
 * serves both lists. It only appends, so it is meant to run once for each object.
 */
using System.Numerics;
using KVT.VornPlatform.Core;
using Newtonsoft.Json.Linq;

namespace QUIB.Framework;

public interface IGameTemplateDifferenceObject : IGameTemplateDataObject;

public class GameTemplateDifferenceObject : GameTemplateDataObject, IGameTemplateDifferenceObject, INeedsContent, IComesOften
{
    public const string Kind = "game_template_difference";
    public const string Scene = "SpotTheDifference";

    // Where the differences are, in pixels of the picture from its top left corner.
    public readonly List<Vector2> hotspots = [];
    public readonly List<Vector2> hotspotsMedium = [];
    public readonly List<Vector2> hotspotsHard = [];

    /// <summary>What is said of each difference, one address for each place of the same level; empty where nothing is.</summary>
    public readonly List<string> names = [];

    public readonly List<string> namesMedium = [];
    public readonly List<string> namesHard = [];

    public string image => GetUrl("image");
    public string differenceImage => GetUrl("difference_image");
    public string imageMedium => GetUrl("image_medium");
    public string differenceImageMedium => GetUrl("difference_image_medium");
    public string imageHard => GetUrl("image_hard");
    public string differenceImageHard => GetUrl("difference_image_hard");

    /// <summary>
    /// One point in any level is enough here; the pictures are not looked at.
    /// </summary>
    public string? Lacks => hotspots.Count + hotspotsMedium.Count + hotspotsHard.Count == 0 ? "differences" : null;

    public override void InitializeWithJson(JObject json)
    {
        base.InitializeWithJson(json);
        var reader = new RecordReader(this, json);

        reader.KeepImagesWhenPresent("image", "difference_image", "image_medium", "difference_image_medium",
            "image_hard", "difference_image_hard");

        LoopThroughHotspotsDifficulty(reader, "hotspots", hotspots, names);
        LoopThroughHotspotsDifficulty(reader, "hotspots_medium", hotspotsMedium, namesMedium);
        LoopThroughHotspotsDifficulty(reader, "hotspots_hard", hotspotsHard, namesHard);
    }

    /// <summary>
    /// The number counts each text, even one that is passed over, so sounds keep the numbering of
    /// the record. With "765,365", "?" and "149,915" two points are kept, and the second takes its
    /// sound from hotspots_3_audio.
    /// </summary>
    static void LoopThroughHotspotsDifficulty(RecordReader reader, string key, List<Vector2> points, List<string> names)
    {
        var number = 0;
        foreach (var text in reader.Texts(key) ?? [])
        {
            number++;
            if (ToVector2(text) is not { } point)
                continue;
            points.Add(point);
            names.Add(reader.KeepSoundWhenPresent($"{key}_{number}_audio"));
        }
    }

    /// <summary>
    /// Wants exactly two parts that are both numbers: "10.5,20" gives (10.5, 20), while "7" and
    /// "a,b" give null.
    /// </summary>
    static Vector2? ToVector2(string? text) =>
        text?.Split(',') is [var x, var y] && float.TryParse(x, out var left) && float.TryParse(y, out var top)
            ? new Vector2(left, top)
            : null;
}
