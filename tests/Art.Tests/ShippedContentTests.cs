/*
 * Builds the catalogue into a temporary folder and loads it through a TestPlatform whose requests
 * are answered out of that folder. A second platform then continues from the first with a handler
 * that only throws, so it has to manage with the copies the first one left. Both runs must show
 * the same galleries.
 */
using KVT.VornPlatform.Core;
using KVT.VornPlatform.Core.Tests;
using Newtonsoft.Json.Linq;
using Zorla.Art;
using Zorla.Catalogue;

namespace Art.Tests;

/// <summary>
/// One wrong entry takes the whole catalogue down, so the content that ships is loaded here as the app loads it.
/// </summary>
public sealed class ShippedContentTests : IDisposable
{
    static readonly string[] galleries = ["play", "watch", "create"];

    readonly string folder = Directory.CreateTempSubdirectory("zorla-content-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task EverythingThatShipsCanBeShownAndPlayed()
    {
        // The pictures are those of the last build; ./test begins with one.
        var catalogue = new CatalogueBuild(ProjectFolders.Find(), new ContentFolder(folder, BundledContent.BaseUrl),
            scenes: null);
        Assert.Empty(catalogue.Run().Problems);
        // The build has to have run by now: this folder and the scene names below are read from
        // the files it wrote.
        var content = new BundledContent(folder);

        var scenes = ScenesNamedIn(folder);

        using var firstRun = new TestPlatform(http: new BundledContentHandler(content, new NoNetwork()), scenes: scenes);
        Assert.Equal("app Complete Server", (await firstRun.Load())[^1]);
        Assert.Empty(firstRun.ErrorLog.Reports);

        // A list that parses is not enough: an entry can still end up without a record, or name a
        // file that was not built.
        foreach (var (id, entry) in firstRun.DataManager.ActivityDataObjectInfoAndIndicies)
        {
            Assert.True(entry.ActivityDataObject != null, $"{id} has no record");
            Assert.All(AddressesIn(entry.Json),
                address => Assert.True(content.FindFile(address) != null, $"{address} leads nowhere"));
        }

        foreach (var gallery in galleries)
        {
            var listed = JArray.Parse(File.ReadAllText(Path.Combine(folder, gallery + ".json")))
                .Select(entry => (string)entry["id"]!);
            // The order counts too: a gallery shows its records as its list has them, and an id
            // that is listed but not shown fails here.
            Assert.Equal(listed, Gallery(firstRun, gallery));
        }

        var laterRun = new TestPlatform(firstRun, new NoNetwork(), scenes);
        Assert.Equal("app Complete Internal", (await laterRun.Load())[^1]);
        Assert.All(galleries, gallery => Assert.Equal(Gallery(firstRun, gallery), Gallery(laterRun, gallery)));
    }

    static List<string> Gallery(TestPlatform run, string category) =>
        run.DataManager.GetFilteredActivitiesForCategory(category).ConvertAll(record => record.Id);

    /// <summary>
    /// Any text with :// in it, at any depth of the entry, is taken for an address. One that cannot
    /// be parsed throws and fails the test as well.
    /// </summary>
    static IEnumerable<Uri> AddressesIn(JObject entry) => entry.Descendants().OfType<JValue>()
        .Select(value => value.ToString())
        .Where(text => text.Contains("://"))
        .Select(text => new Uri(text));

    /// <summary>Whether the app has them is for the tests of the app to say.</summary>
    static string[] ScenesNamedIn(string folder) => [.. JArray.Parse(File.ReadAllText(Path.Combine(folder, "all.json")))
        .Select(entry => (string?)(entry["game_id"] ?? entry["read_id"])).OfType<string>()];

    /// <summary>
    /// Throws what HttpClient itself throws when a connection fails, so the caller meets an
    /// ordinary network error.
    /// </summary>
    sealed class NoNetwork : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
            throw new HttpRequestException("There is no network.");
    }
}
