/*
 * Holds the content of one smoothie activity, read from its JSON record. InitializeWithJson fills
 * the colours and names and marks which pictures to keep; the image properties then look up their
 * addresses through the base class. An ingredient is taken only when it is complete, which keeps
 * the lists of its kind in step.
 */
using System.Numerics;
using KVT.VornPlatform.Core;
using Newtonsoft.Json.Linq;

namespace QUIB.Framework;

public interface IGameTemplateSmoothieMakerObject : IGameTemplateDataObject;

/// <summary>The lists of one kind of ingredient have the same order, so one number finds all that belongs together.</summary>
public class GameTemplateSmoothieMakerObject : GameTemplateDataObject, IGameTemplateSmoothieMakerObject, INeedsContent
{
    public const string Kind = "game_template_smoothie_maker";
    public const string Scene = "SmoothieMaker";

    const int IngredientsOfAKind = 10;

    /// <summary>Colours are "#RRGGBB".</summary>
    public string FramedBGColour = "";

    /// <summary>
    /// The text and its vector are both set in InitializeWithJson; changing the text later leaves
    /// the vector as it was.
    /// </summary>
    public string CharacterHatOffset = "";
    public Vector2 CharacterHatOffsetVector;
    public string QuenbyHatOffset = "";
    public Vector2 QuenbyHatOffsetVector;

    public readonly List<string> FoodColours = [];
    public readonly List<string> FoodNames = [];
    public readonly List<string> LiquidColours = [];
    public readonly List<string> LiquidNames = [];
    public readonly List<string> DecorNames = [];

    public string MainBGImage => GetUrl("main_bg");
    public string MainBoothImage => GetUrl("main_booth");
    public string MainBannerImage => GetUrl("main_banner");
    public string FramedTable => GetUrl("framed_table");
    public string BuntingImage => GetUrl("bunting");
    public string CharacterHatImage => GetUrl("character_hat");
    public string QuenbyHatImage => GetUrl("quenby_hat");

    /// <summary>
    /// These lists are asked for anew at each access, so keep the result when going through one in
    /// a loop.
    /// </summary>
    public List<string> FoodBaseItems => GetUrlsAsList("food_ingredient_base_");
    public List<string> FoodDragItems => GetUrlsAsList("food_ingredient_drag_");
    public List<string> LiquidBaseItems => GetUrlsAsList("liquid_ingredient_base_");
    public List<string> DecorationBaseItems => GetUrlsAsList("decor_ingredient_base_");
    public List<string> DecorationDragItems => GetUrlsAsList("decor_ingredient_drag_");

    /// <summary>
    /// Names stand for whole ingredients here, as one is added only for a complete ingredient.
    /// Decorations may be missing altogether.
    /// </summary>
    public string? Lacks => FoodNames.Count == 0 || LiquidNames.Count == 0 ? "ingredients" : null;

    /// <summary>
    /// The lists are added to and never emptied, so call this once per object.
    /// </summary>
    public override void InitializeWithJson(JObject json)
    {
        base.InitializeWithJson(json);
        var reader = new RecordReader(this, json);

        reader.KeepImagesWhenPresent("main_bg", "main_booth", "main_banner", "framed_table", "bunting",
            "character_hat", "quenby_hat");
        FramedBGColour = GetColorString(reader, "framed_bg_color");
        CharacterHatOffset = reader.Text("character_hat_offset");
        CharacterHatOffsetVector = GetVector2DFromStrings(CharacterHatOffset);
        QuenbyHatOffset = reader.Text("quenby_hat_offset");
        QuenbyHatOffsetVector = GetVector2DFromStrings(QuenbyHatOffset);

        // Numbers in the record start at 1 and may have gaps. If 1 and 3 are complete but 2 lacks
        // its drag picture, number 3 ends up at index 1.
        for (var number = 1; number <= IngredientsOfAKind; number++)
        {
            var colour = GetColorString(reader, "food_ingredient_colour_" + number);

            // The colour is tested first, so without one KeepAll does not run and no picture is
            // kept that would have no name beside it.
            if (colour != "" && KeepAll("food_ingredient_base_" + number, "food_ingredient_drag_" + number))
            {
                FoodColours.Add(colour);
                FoodNames.Add(reader.Text("food_ingredient_name_" + number));
            }
        }

        for (var number = 1; number <= IngredientsOfAKind; number++)
        {
            // A liquid has a base picture only, with none to drag.
            var colour = GetColorString(reader, "liquid_ingredient_colour_" + number);

            if (colour != "" && KeepAll("liquid_ingredient_base_" + number))
            {
                LiquidColours.Add(colour);
                LiquidNames.Add(reader.Text("liquid_ingredient_name_" + number));
            }
        }

        for (var number = 1; number <= IngredientsOfAKind; number++)
        {
            // Decorations need no colour; their two pictures decide.
            if (KeepAll("decor_ingredient_base_" + number, "decor_ingredient_drag_" + number))
                DecorNames.Add(reader.Text("decor_ingredient_name_" + number));
        }

        // An ingredient that lacks one of its pictures is left out altogether.
        bool KeepAll(params string[] keys)
        {
            // All keys are checked before any is kept. Otherwise half a pair could stay behind and
            // shift one picture list against the other.
            if (keys.Any(key => string.IsNullOrEmpty(reader.Image(key))))
                return false;

            reader.KeepImagesWhenPresent(keys);
            return true;
        }
    }

    /// <summary>
    /// "ff8800" becomes "#ff8800", and text that has a "#" stays as it is. Empty text gets none,
    /// because the loops above take it to mean that there is no such ingredient.
    /// </summary>
    static string GetColorString(RecordReader reader, string key)
    {
        var colour = reader.Text(key);
        return colour == "" || colour.Contains('#') ? colour : "#" + colour;
    }

    /// <summary>"x,y" as a point; what does not read as a number counts as 0.</summary>
    static Vector2 GetVector2DFromStrings(string text)
    {
        // Needs at least two parts and ignores those after them: "12,-30" gives (12, -30), "12"
        // gives zero, and "a,5" gives (0, 5).
        if (text.Split(',') is not [var x, var y, ..])
            return Vector2.Zero;

        float.TryParse(x, out var right);
        float.TryParse(y, out var up);
        return new(right, up);
    }
}
