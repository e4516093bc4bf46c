/*
 * Base for tests of the main gallery, which are given a catalogue made by the test itself. The
 * constructor registers an empty map and an empty game and enters the map, so that the gallery has
 * a place to come from and its tiles one to lead to. A test then builds records with Some, hands
 * them to Catalogue and enters with Open, in this order. Go wraps each change of scene and returns
 * when the new one has settled.
 */
using Engine;
using KVT.VornPlatform.Core;
using Newtonsoft.Json.Linq;
using QUIB.Framework;

namespace App.Tests.Navigation;

/// <summary>Comes from a map to the main gallery, with a catalogue of the test's own.</summary>
public abstract class GalleryTest : AppTest
{
    protected const string Game = "Some Game";

    const string Map = "A small " + AppObjects.MapScene;

    protected GalleryTest()
    {
        Scenes.Register(Map, _ => { });
        Scenes.Register(Game, _ => { });
        Go(() => Enter(Map));
    }

    protected static ZuveDedodivListController Strip => Scenes.Find<ZuveDedodivListController>()!;

    /// <summary>Records for the catalogue, of which each is called by its category and number: "play 1", "play 2".</summary>
    protected static IEnumerable<JObject> Some(int count, string category) =>
        Enumerable.Range(1, count).Select(number => new JObject
        {
            ["id"] = $"{category} {number}",
            ["title"] = $"{category} {number}",
            ["__type"] = "game_custom",
            ["game_id"] = Game,
            ["build"] = "1.0",
            ["updatetime"] = "1",
            ["new_tag"] = "no",
            ["category"] = new JArray(category),
            ["thumbnail"] = Picture("thumbs/memory-" + (number % 3 + 1)),
        });

    /// <summary>
    /// Gives the same address for every size, so it does not matter which one a tile picks.
    /// </summary>
    protected static JObject Picture(string path) =>
        new(new[] { "https", "http", "small", "medium", "large",
            "xlarge" }.Select(size => new JProperty(size, BundledContent.BaseUrl + path)));

    /// <summary>
    /// Fills the full list first and then one list for each category. A record with two categories
    /// lands in both lists, and a category without records gets an empty one.
    /// </summary>
    protected static void Catalogue(params IEnumerable<JObject>[] records)
    {
        var catalogue = (DataManager)App.DataManager;
        var all = new JArray(records.SelectMany(some => some));
        Assert.True(catalogue.ParseAllActivities(all.ToString()));
        foreach (var category in new[] { "play", "watch", "create" })
        {
            var own = all.Where(record => record["category"]!.Values<string>().Contains(category));
            catalogue.ParseFilteredActivities(category, new JArray(own).ToString());
        }
    }

    /// <summary>Enters the gallery by the place of a category.</summary>
    protected static void Open(string category)
    {
        // Stands for the tap on a place of the map, and has to be set before the scene opens.
        ZorlaAppController.SelectedGallery.Value = category;
        Go(() => App.NavigateTo(ZuveDedodivSceneController.SceneName));
        Assert.Equal(ZuveDedodivSceneController.SceneName, Scenes.Current.Name);
    }

    /// <summary>
    /// The way must start the transition before it returns, or the wait could end at once. The
    /// second after it leaves time for what moves in.
    /// </summary>
    protected static void Go(Action way)
    {
        way();
        Player.WaitUntil(() => !ZorlaAppController.sceneTransitionInProgress, what: "the scene is there");
        Player.Wait(1);
    }

    protected static SceneObject Tile(string id) => Player.Find($"ThumbnailContainer({id})/GalleryTile");
}
