/*
 * Holds the record of a game with three levels, which have a pair of pictures and a list of points
 * apiece. InitializeWithJson lets the base class read first, then keeps the pictures and turns the
 * hotspot texts into points. Picture addresses are looked up through GetUrl at each read instead
 * of being stored. The lists are added to and not emptied, so a record is meant to be filled once.
 */
using System.Numerics;
using KVT.VornPlatform.Core;
using Newtonsoft.Json.Linq;

namespace QUIB.Framework;

public interface IGameTemplateDifferenceObject : IGameTemplateDataObject;

public class GameTemplateDifferenceObject : GameTemplateDataObject, IGameTemplateDifferenceObject
{
    // Where the differences are, in pixels of the picture from its top left corner.
    public readonly List<Vector2> hotspots = [];
    public readonly List<Vector2> hotspotsMedium = [];
    public readonly List<Vector2> hotspotsHard = [];

    public string image => GetUrl("image");
    public string differenceImage => GetUrl("difference_image");
    public string imageMedium => GetUrl("image_medium");
    public string differenceImageMedium => GetUrl("difference_image_medium");
    public string imageHard => GetUrl("image_hard");
    public string differenceImageHard => GetUrl("difference_image_hard");

    public override void InitializeWithJson(JObject json)
    {
        base.InitializeWithJson(json);
        var reader = new RecordReader(this, json);

        reader.KeepImagesWhenPresent("image", "difference_image", "image_medium", "difference_image_medium",
            "image_hard", "difference_image_hard");

        LoopThroughHotspotsDifficulty(reader.Texts("hotspots"), hotspots);
        LoopThroughHotspotsDifficulty(reader.Texts("hotspots_medium"), hotspotsMedium);
        LoopThroughHotspotsDifficulty(reader.Texts("hotspots_hard"), hotspotsHard);
    }

    static void LoopThroughHotspotsDifficulty(List<string>? texts, List<Vector2> points)
    {
        // A level without hotspots gives null here, which counts as an empty list and leaves its
        // points empty.
        foreach (var text in texts ?? [])
        {
            // Texts that cannot be read are skipped, so a point's index may be lower than that of
            // its text.
            if (ToVector2(text) is { } point)
                points.Add(point);
        }
    }

    /// <summary>
    /// Needs exactly two numbers: "120,45" gives (120, 45), while null, "120" and "1,2,3" give
    /// null.
    /// </summary>
    static Vector2? ToVector2(string? text) =>
        text?.Split(',') is [var x, var y] && float.TryParse(x, out var left) && float.TryParse(y, out var top)
            ? new Vector2(left, top)
            : null;
}
