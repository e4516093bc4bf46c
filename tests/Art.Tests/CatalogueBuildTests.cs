/*
 * Builds a catalogue from small descriptions and pictures in a temporary project and checks the
 * reported problems and the files that come out. The constructor writes a valid theme and one
 * valid game, good-1, so that a build has something to keep while a test adds or replaces entries
 * with Describe and Draw. Build then runs the catalogue build and returns its problems. Two tests
 * also load the result into a test platform that reads from the built folder, to show that the app
 * still starts with what is left.
 */
using Engine;
using KVT.VornPlatform.Core;
using KVT.VornPlatform.Core.Tests;
using Newtonsoft.Json.Linq;
using Zorla.Art;
using Zorla.Catalogue;

namespace Art.Tests;

public sealed class CatalogueBuildTests : IDisposable
{
    const int TilesOfAPage = 8;

    readonly ProjectFolders project = new(Directory.CreateTempSubdirectory("zorla-catalogue-").FullName);
    readonly string built;

    public CatalogueBuildTests()
    {
        built = Path.Combine(project.Root, "built");
        Describe("theme", """{"id":"theme-1","pictures":{}}""");
        Draw("thumbs/good-1");
        Describe("good", $"[{Entry("good-1")}]");
    }

    public void Dispose() => Directory.Delete(project.Root, recursive: true);

    /// <summary>
    /// Each case gives the content of bad.json and the beginning of the first problem. They go from
    /// text that is no JSON, or no list, through entries without an id, to entries whose values or
    /// files do not suit their type. In the last case bad.json takes the id good-1 first, so the
    /// entry of good.json is the one left out, and the app still finds one good-1.
    /// </summary>
    [Theory]
    [InlineData("", "bad.json is left out")]
    [InlineData("""{"id":"bad-1"}""", "bad.json is left out")]
    [InlineData("""[{"id":"bad-1" "type":"game_template_matching"}]""", "bad.json is left out")]
    [InlineData("[7]", "Entry 1 of bad.json is left out: it is no object")]
    [InlineData("""[{"type":"game_template_matching"}]""", "Entry 1 of bad.json is left out: it has no \"id\"")]
    [InlineData("""
        [{"id":"bad-1","type":"game_template_puzzle","gallery":"play","title":"Bad","pictures":{"image":"apple"},"difficulty":"hard"}]
        """, "bad-1 of bad.json is left out: the app cannot read its \"difficulty\"")]
    [InlineData("""
        [{"id":"bad-1","type":"game_template_shopping","gallery":"play","title":"Bad","pictures":{"item1":"apple"}}]
        """, "bad-1 of bad.json is left out: the app cannot read its \"item1\": a picture or sound that belongs to it is missing")]
    [InlineData("""[{"id":"bad-1","type":"game_template_dress","gallery":"play","title":"Bad"}]""",
        "bad-1 of bad.json is left out: the app cannot read it: a picture or sound that belongs to it is missing")]
    [InlineData("""
        [{"id":"bad-1","type":"game_template_matching","gallery":"play","title":"Bad","pictures":{"card_back":"nobody"}}]
        """, "bad-1 of bad.json is left out: the picture nobody is missing")]
    [InlineData("""[{"id":"bad-1","type":"game_template_matching","gallery":"play","title":"Bad","pictures":["apple"]}]""",
        "bad-1 of bad.json is left out: its \"pictures\" do not name a file for each key")]
    [InlineData("""
        [{"id":"bad-1","type":"game_template_matching","gallery":"play","title":"Bad","pictures":{"item{1}":"apple"}}]
        """, "bad-1 of bad.json is left out: its \"item{1}\" is no list")]
    [InlineData("""
        [{"id":"bad-1","type":"game_template_matching","gallery":"play","title":"Bad","pictures":{"card_back":"apple"}}]
        """, "bad-1 of bad.json is left out: it has no pictures to match")]
    [InlineData("""[{"id":"bad-1","type":"game_template_teaparty","gallery":"play","title":"Bad"}]""",
        "bad-1 of bad.json is left out: it has no files")]
    [InlineData("""[{"id":"good-1","type":"game_template_paint_with_zorla","gallery":"play","title":"Other"}]""",
        "good-1 of good.json is left out: another activity has the same id")]
    public async Task WhatTheAppCannotReadIsNamedAndTheRestPlays(string descriptions, string problem)
    {
        // The thumbnail and the apple exist in each case, so that their absence does not hide the
        // fault that the case is about.
        Draw("thumbs/bad-1");
        Draw("apple");
        Describe("bad", descriptions);

        var problems = Build();

        // Only the beginning is compared, as more detail may follow. After it exactly the two
        // empty galleries may be named; "play" is not among them, since good-1 fills it.
        Assert.StartsWith(problem, problems[0]);
        Assert.Equal(["The gallery \"watch\" is empty.", "The gallery \"create\" is empty."], problems[1..]);
        using var app = new TestPlatform(http: new BundledContentHandler(new(built), new HttpClientHandler()));
        Assert.Equal("app Complete Server", (await app.Load())[^1]);
        Assert.Equal("good-1", Assert.Single(app.DataManager.GetFilteredActivitiesForCategory("play")).Id);
    }

    /// <summary>
    /// The three faults are broken JSON, a missing id, and pictures that are text where an object
    /// is needed.
    /// </summary>
    [Theory]
    [InlineData("""{"id":"theme-1" """)]
    [InlineData("""{"pictures":{}}""")]
    [InlineData("""{"id":"theme-1","pictures":"theme"}""")]
    public async Task AFaultyThemeIsNamedAndTheGamesPlay(string theme)
    {
        Describe("theme", theme);

        Assert.StartsWith("theme.json is left out: ", Build()[0]);
        using var app = new TestPlatform(http: new BundledContentHandler(new(built), new HttpClientHandler()));
        Assert.Equal("app Complete Server", (await app.Load())[^1]);
    }

    [Fact]
    public void EachPageOfAGalleryOffersDifferentGames()
    {
        for (var game = 0; game < 40; game++)
        {
            // Sizes run from 1 to 10 and repeat four times over the 40 games. The part of an id
            // before the dash names its game: game 27 has eight entries, b27-0 to b27-7.
            var ids = Enumerable.Range(0, 1 + game % 10).Select(number => $"{(char)('a' + game % 26)}{game}-{number}").ToList();
            ids.ForEach(id => Draw("thumbs/" + id));
            Describe("game-" + game, $"[{string.Join(",", ids.Select(Entry))}]");
        }
        Build();

        var gallery = JArray.Parse(File.ReadAllText(Path.Combine(built, "play.json")))
            .Select(entry => (string)entry["id"]!).ToList();

        // Four times 55 entries make 220, and good-1 from the constructor is the last one.
        Assert.Equal(221, gallery.Count);
        Assert.All(gallery.Chunk(TilesOfAPage), page => Assert.Distinct(page.Select(id => id.Split('-')[0])));
        // Within a game the entries keep their order however they are spread over the pages.
        // Numbers end at 9, so sorting them as text equals sorting them by number.
        Assert.All(gallery.GroupBy(id => id.Split('-')[0]), game => Assert.Equal(game.Order(), game));
    }

    [Fact]
    public void TheAppNeedNotDecodeTheBundledPictures()
    {
        var picture = Path.Combine(project.Textures, "thumbs/good-1.png");
        // This test needs a real picture, 3 pixels wide, in place of the plain text that Draw
        // writes.
        File.WriteAllBytes(picture, Texture.Create(3, 2).ToPng());
        Texture.Prepare(picture);
        Build();
        // The second build runs over the finished output of the first, and what was prepared must
        // survive that too.
        Build();

        var bundled = Assert.Single(Directory.GetFiles(Path.Combine(built, "thumb"), "*.png"));
        using (var damaged = File.OpenWrite(bundled))
            damaged.SetLength(0);
        // Emptying the file changed its time, so it is set to that of the source picture. The file
        // now holds no image, so the width of 3 can only come from the prepared form.
        File.SetLastWriteTimeUtc(bundled, File.GetLastWriteTimeUtc(picture));
        Assert.Equal(3, Texture.FromFile(bundled)?.Width);
    }

    List<string> Build() =>
        [.. new CatalogueBuild(project, new ContentFolder(built, BundledContent.BaseUrl), scenes: null).Run().Problems];

    void Describe(string game, string descriptions) =>
        NewFile.Write(Path.Combine(project.Root, "content", "catalogue", game + ".json"), descriptions);

    /// <summary>
    /// Writes the word "picture", not an image. That is enough where a build only needs the file to
    /// exist.
    /// </summary>
    void Draw(string picture) => NewFile.Write(Path.Combine(project.Textures, picture + ".png"), "picture");

    static string Entry(string id) => $$"""{"id":"{{id}}","type":"game_template_paint_with_zorla","gallery":"play","title":"{{id}}"}""";
}
