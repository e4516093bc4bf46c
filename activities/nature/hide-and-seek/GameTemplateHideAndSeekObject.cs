/*
 * Holds the content of one hide-and-seek game, read from a JSON record. InitializeWithJson keeps
 * pictures under the keys of the record, and the URL properties look them up by the same keys,
 * while spots, coordinates and clothing go into fields. Lacks then tells whether there is enough
 * to play.
 */
using KVT.VornPlatform.Core;
using Newtonsoft.Json.Linq;

namespace QUIB.Framework;

public interface IGameTemplateHideAndSeekObject : IGameTemplateDataObject;

/// <summary>
/// Records give these by name or number, so renaming or renumbering one changes what an existing
/// record means.
/// </summary>
public enum CharacterClothingTheme
{
    Normal = 0,
    Easter = 1,
    Autumn = 2,
    Halloween = 3,
    Winter = 4,
    Christmas = 5,
}

public class GameTemplateHideAndSeekObject : GameTemplateDataObject, IGameTemplateHideAndSeekObject, INeedsContent
{
    public const string Kind = "game_template_hide_and_seek";
    public const string Scene = "HideAndSeek";

    public string BookendLeftCoordinates = "";
    public string BookendRightCoordinates = "";

    // Where somebody can hide, "[x,y,rx,ry]" on a picture of 2048 x 2048.
    public List<string>? CenterHidingRevealingSpots;
    public List<string>? LeftHidingRevealingSpots;
    public List<string>? RightHidingRevealingSpots;

    public CharacterClothingTheme CharacterClothesTheme;

    public string BackgroundCenter => GetUrl("background_center");
    public string BackgroundLeft => GetUrl("background_left");
    public string BackgroundRight => GetUrl("background_right");
    public string ForegroundCenter => GetUrl("foreground_center");
    public string ForegroundLeft => GetUrl("foreground_left");
    public string ForegroundRight => GetUrl("foreground_right");
    public string BookendLeft => GetUrl("bookend_bush_left");
    public string BookendRight => GetUrl("bookend_bush_right");
    public List<string> RandomObjects => GetUrlsAsList("random_object_");

    /// <summary>
    /// Only the centre has to offer places: null and an empty list both count as lacking, while
    /// left and right are not checked.
    /// </summary>
    public string? Lacks => CenterHidingRevealingSpots is not { Count: > 0 } ? "places to hide" : null;

    public override void InitializeWithJson(JObject json)
    {
        base.InitializeWithJson(json);
        var reader = new RecordReader(this, json);

        // Each key has to match the one in its property above, or that property will not find the
        // picture.
        foreach (var key in (string[])["background_center", "background_left", "background_right",
            "foreground_center", "foreground_left", "foreground_right"])
        {
            reader.KeepUnlessBlank(key, reader.Background(key));
        }

        reader.KeepImagesUnlessBlank("bookend_bush_left", "bookend_bush_right");
        BookendLeftCoordinates = reader.Text("bookend_bush_left_coordinates");
        BookendRightCoordinates = reader.Text("bookend_bush_right_coordinates");

        CenterHidingRevealingSpots = reader.Texts("center_hiding_revealing_spots");
        LeftHidingRevealingSpots = reader.Texts("left_hiding_revealing_spots");
        RightHidingRevealingSpots = reader.Texts("right_hiding_revealing_spots");

        // TryParse also accepts numbers: "2" gives Autumn, while "9" parses but is turned away by
        // IsDefined. Case counts, so "autumn" fails. On failure the theme keeps its value, which
        // is Normal at first.
        if (Enum.TryParse(reader.Text("character_clothes"), out CharacterClothingTheme theme) && Enum.IsDefined(theme))
            CharacterClothesTheme = theme;

        reader.KeepImageRun("random_object_", first: 1);
    }
}
