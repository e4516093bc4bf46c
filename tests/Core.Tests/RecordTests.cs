using Newtonsoft.Json.Linq;
using QUIB.Framework;

namespace KVT.VornPlatform.Core.Tests;

/// <summary>Games find what belongs together by one number in several lists, so gaps in the catalogue must not shift them.</summary>
public sealed class RecordTests : IDisposable
{
    readonly TestPlatform platform = new();

    public void Dispose() => platform.Dispose();

    [Fact]
    public void ColouringPagesEndAtTheFirstIncompleteOne()
    {
        var record = Read<GameTemplateColouringObject>(Pictures("image", "outline_image", "image_2", "outline_image_2", "image_3"),
            """{"colours":["#aabbcc",""],"colours_2":["#112233","","#445566"],"colours_3":["#000000"]}""");

        Assert.Equal(["image_2"], record.OptionalImages);
        Assert.Equal(["outline_image_2"], record.OptionalOutlines);
        Assert.Equal(["#aabbcc", ""], record.colours);
        Assert.Equal([["#112233", "#445566"]], record.OptionalColours);
    }

    [Fact]
    public void MemoryCardsEndAtTheFirstGap()
    {
        var record = Read<GameTemplateMatchingObject>(Pictures("card_back", "matching_item_0", "matching_item_1", "matching_item_3"));

        Assert.Equal(["matching_item_0", "matching_item_1"], record.matchingItems);
        Assert.Equal(("card_back", ""), (record.cardBack, record.cardFront));
    }

    [Fact]
    public void JigsawClipsStandBesideTheirPictures()
    {
        var record = Read<GameTemplatePuzzleObject>(Pictures("image", "image1", "image_complete_video_1"));

        Assert.Equal(["image", "image1"], record.images);
        Assert.Equal([null, "image_complete_video_1"], record.videos);
    }

    [Fact]
    public void WoodBlocksKeepTheirSoundsByNumber()
    {
        var record = Read<GameTemplateRandomWoodBlockPuzzleObject>(Pictures("background_image",
            "puzzle_piece_1_background", "puzzle_piece_1_foreground", "puzzle_piece_2_background",
            "puzzle_piece_4_background", "puzzle_piece_4_foreground", "puzzle_piece_4_audio_clip"));

        Assert.Equal(["puzzle_piece_1_background", "puzzle_piece_4_background"], record.puzzlePieceBackgrounds);
        Assert.Equal(["puzzle_piece_1_foreground", "puzzle_piece_4_foreground"], record.puzzlePieceForegrounds);
        Assert.Equal(["", "", "", "puzzle_piece_4_audio_clip", "", "", "", "", "", ""], record.audioClips);
    }

    [Fact]
    public void WoodBlockWithoutAPlaceIsLeftOut()
    {
        var record = Read<GameTemplateWoodBlockPuzzleObject>(
            Pictures("puzzle_piece_0", "puzzle_piece_2", "puzzle_piece_2_audio_clip", "puzzle_piece_9", "puzzle_piece_9_audio_clip"),
            """{"puzzle_coordinates_0":"[1,2]","puzzle_coordinates_1":"[3,4]","puzzle_coordinates_9":"[5,6]"}""");

        Assert.Equal(["puzzle_piece_0", "puzzle_piece_9"], record.puzzlePieceImages);
        Assert.Equal(["[1,2]", "[5,6]"], record.puzzlePieceCoordinates);
        Assert.Equal(["", "puzzle_piece_9_audio_clip"], record.audioClips);
    }

    [Fact]
    public void DotsWithoutAPictureAreLeftOut()
    {
        var record = Read<GameTemplateConnectTheDotsObject>(
            Pictures("foreground_image_2", "foreground_image_3", "foreground_image_12", "foreground_image_voiceover_12"),
            """
            {"foreground_image_data_1":"[0,0]","foreground_image_data_2":"[1,1]","foreground_image_data_12":"[2,2]",
             "foreground_image_name_2":"kite","foreground_number_override_12":"[1,90]","random_order":"Randomized"}
            """);

        Assert.Equal(["foreground_image_2", "foreground_image_12"], record.puzzleForegrounds);
        Assert.Equal(["[1,1]", "[2,2]"], record.puzzleData);
        Assert.Equal(["", "[1,90]"], record.puzzleAngleOverrides);
        Assert.Equal(["", "foreground_image_voiceover_12"], record.puzzleAudio);
        Assert.Equal(["kite", null], record.puzzleTitles);
        Assert.False(record.randomOrder);
    }

    [Fact]
    public void ClothesAndFeltFillTheirOwnDrawers()
    {
        var wardrobe = Read<GameTemplateDressUpObject>(Pictures("background_image", "hat_3", "torso_0", "shoe_19"),
            """{"torso_in_front_1":true,"torso_in_front_19":"true"}""");
        Assert.Equal(["hat_3", "torso_0", "shoe_19"], [.. wardrobe.hats, .. wardrobe.torsos, .. wardrobe.shoes]);
        Assert.Equal([19], Enumerable.Range(0, 20).Where(number => wardrobe.torsoInFront[number]));

        var felt = Read<GameTemplateFuzzyFeltObject>(
            Pictures("background_0", "background_2", "drawer_icon_1", "drawer_1_0", "drawer_1_4", "drawer_3_2"));
        Assert.Equal(["background_0"], felt.backgroundImages);
        Assert.Equal(("", "drawer_icon_1"), (felt.drawer1Icon, felt.drawer2Icon));
        Assert.Equal((0, 2, 0, 1),
            (felt.drawer1Images.Count, felt.drawer2Images.Count, felt.drawer3Images.Count, felt.drawer4Images.Count));
    }

    [Fact]
    public void ShadowPoolsEndAtTheFirstMissingPicture()
    {
        var record = Read<GameTemplateShadowObject>(Pictures("alt_1", "pool_1_item_2_image",
            "pool_2_item_1_image", "pool_2_item_2_image", "pool_2_item_2_audio"));

        Assert.Equal(["alt_1"], record.altImages);
        Assert.Empty(record.poolImages1);
        Assert.Equal(["pool_2_item_1_image", "pool_2_item_2_image"], record.poolImages2);
        Assert.Equal(["", "pool_2_item_2_audio"], record.poolSounds2);
    }

    [Fact]
    public void SmoothieIngredientWithoutColourIsLeftOut()
    {
        var record = Read<GameTemplateSmoothieMakerObject>(
            Pictures("food_ingredient_base_1", "food_ingredient_drag_1", "food_ingredient_base_3", "food_ingredient_drag_3"),
            """{"food_ingredient_colour_3":"e8534c","food_ingredient_name_3":"strawberry","character_hat_offset":"1.5,x"}""");

        Assert.Equal(["food_ingredient_base_3"], record.FoodBaseItems);
        Assert.Equal(["#e8534c"], record.FoodColours);
        Assert.Equal(["strawberry"], record.FoodNames);
        Assert.Equal(new(1.5f, 0), record.CharacterHatOffsetVector);
    }

    [Fact]
    public void LaundryIsSortedByWhatItsKeySays()
    {
        var record = Read<GameTemplateLaundryObject>(
            Pictures("sortBasket_colour1", "easy_item1", "med_item1", "hard_item1", "hard_item2"));

        Assert.Equal(new("colour1", "none", "none", "sortBasket_colour1"), record.BasketKeyFilterPairs["sortBasket_colour1"]);
        Assert.Equal(
            [new("colour1", "none", "none", "easy_item1"), new("none", "none", "type1", "med_item1"),
                new("none", "pattern1", "none", "hard_item1"), new("none", "pattern2", "none", "hard_item2")],
            record.ItemKeyFilterPairs.Values);
    }

    [Fact]
    public void HotspotsThatAreNoPointsArePassedOver() =>
        Assert.Equal([new(10.5f, 20)],
            Read<GameTemplateDifferenceObject>([], """{"hotspots":["10.5,20","7","a,b",""]}""").hotspots);

    [Theory]
    [InlineData("Halloween", CharacterClothingTheme.Halloween)]
    [InlineData("halloween", CharacterClothingTheme.Normal)]
    [InlineData("3", CharacterClothingTheme.Halloween)]
    [InlineData("17", CharacterClothingTheme.Normal)]
    public void HidersWearTheClothesOfTheSeason(string text, CharacterClothingTheme theme) =>
        Assert.Equal(theme, Read<GameTemplateHideAndSeekObject>([], $$"""{"character_clothes":"{{text}}"}""").CharacterClothesTheme);

    [Fact]
    public void ShoppingItemMustBeComplete() =>
        Assert.Throws<ArgumentNullException>(
            () => Read<GameTemplateShoppingObject>(Pictures("item1", "item1box", "item1singularaudio")));

    [Theory]
    [InlineData("")]
    [InlineData("soon")]
    [InlineData("1e18")]
    [InlineData("-1e300")]
    [InlineData("253402300799999")]
    public void OnlyATimeThatACalendarHasMakesAnActivityNew(string published)
    {
        Assert.True(Published(platform.Hub.Utils.DateTimeToUnixTimeStampAsString(DateTime.Now)).IsActivityNewForTheUser());
        Assert.False(Published(published).IsActivityNewForTheUser());

        var theme = platform.Hub.DataObjectsFactory.GetNewThemeCustomizationDataObject();
        theme.ParseJson(new() { ["publishtime"] = published });
        Assert.Equal(DateTime.MinValue, theme.PublishTime);

        ActivityDataObject Published(string time) => Read<ActivityDataObject>(new() { ["publishtime"] = time });
    }

    /// <summary>Each key leads to an address that is spelled like it.</summary>
    static JObject Pictures(params string[] keys) => new(keys.Select(key => new JProperty(key, new JObject { ["https"] = key })));

    TRecord Read<TRecord>(JObject pictures, string others = "{}") where TRecord : ActivityDataObject, new()
    {
        var record = new TRecord();
        record.InjectionMethod(platform.Hub);
        pictures.Merge(JObject.Parse(others));
        record.InitializeWithJson(pictures);
        return record;
    }
}
