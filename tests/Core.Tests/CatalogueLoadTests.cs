/*
 * Loads the catalogue into a TestPlatform from a local FileServer and checks the events, the
 * galleries and the error reports when the service works, fails or is slow. The constructor
 * publishes two jigsaws, a video and their thumbnails. A typical test loads firstRun, which leaves
 * copies on the disk, then spoils something on the server and starts a second platform that
 * continues from the first. The last event says how the start ended and whether the data came from
 * the server or from the copies. Patience is shortened where a test has to wait for it to run out.
 */
using Newtonsoft.Json.Linq;

namespace KVT.VornPlatform.Core.Tests;

public sealed class CatalogueLoadTests : IDisposable
{
    /// <summary>
    /// The events of a load that uses nothing but copies. They are all there is without a network,
    /// and they follow the events of a failed load from the server.
    /// </summary>
    static readonly string[] runningFromCopies =
        ["parsed True Internal", "parsed True Internal", "app Complete Internal"];

    readonly FileServer server = new();
    readonly TestPlatform firstRun = new();

    public CatalogueLoadTests()
    {
        server["all.json"] = new JArray(Jigsaw("jigsaw-1"), Jigsaw("jigsaw-2"), Video("video-1")).ToString();
        // The order is the reverse of that in all.json and the last id has no entry there. A
        // gallery therefore has to follow its own list and pass over what it does not know.
        server["play.json"] = """[{"id":"jigsaw-2"},{"id":"jigsaw-1"},{"id":"unknown-1"}]""";
        server["watch.json"] = """[{"id":"video-1"}]""";
        server["create.json"] = """[{"id":"jigsaw-1"}]""";

        foreach (var id in (string[])["jigsaw-1", "jigsaw-2", "video-1"])
            server[$"thumb/{id}.png"] = "picture of " + id;
    }

    public void Dispose()
    {
        server.Dispose();
        firstRun.Dispose();
    }

    [Fact]
    public async Task SecondStartFetchesOnlyTheCatalogue()
    {
        var events = await firstRun.Load(server.Url);

        Assert.Equal(["parsed True Server", "parsed True Server", "app Complete Server"], events);
        Assert.Equal(["jigsaw-2", "jigsaw-1"], Gallery(firstRun, "play"));

        var requestsBefore = server.Requests.Count;
        var secondRun = new TestPlatform(continues: firstRun);
        await secondRun.Load(server.Url);

        // No thumbnail is among them, since the first run stored those. Distinct allows a list to
        // be asked for more than once, while the order of the first requests still counts.
        Assert.Equal(["map_customization.json", "all.json", "play.json", "watch.json", "create.json"],
            server.Requests[requestsBefore..].Distinct());
    }

    /// <summary>
    /// Each cause is applied after a good first load, so there are copies to go back to. The empty
    /// category is the last one on purpose: a category that fails earlier is forgiven when a later
    /// one loads.
    /// </summary>
    public static TheoryData<string, Action<FileServer>> Troubles => new()
    {
        { "refused", server => server.Dispose() },
        { "missing", server => server.Files.Remove("all.json") },
        { "cut short", server => server.CutShort.Add("all.json") },
        { "no JSON", server => server["all.json"] = "<html>Please sign in</html>" },
        { "half a JSON", server => server["all.json"] = """[{"id":"jigsaw-1" """ },
        { "no array", server => server["all.json"] = """{"id":"jigsaw-1"}""" },
        { "repeated id", server => server["all.json"] = """[{"id":"a"},{"id":"a"}]""" },
        { "last category empty", server => server["create.json"] = "[]" },
    };

    [Theory]
    [MemberData(nameof(Troubles))]
    public async Task TroubleWithTheServiceLeavesWhatWasLoadedBefore(string trouble, Action<FileServer> cause)
    {
        await firstRun.Load(server.Url);
        cause(server);

        var secondRun = new TestPlatform(continues: firstRun);
        var events = await secondRun.Load(server.Url);

        Assert.True(secondRun.DataManager.IsFallingBackToInternalData, trouble);
        // The first line comes even when the server is gone, so it is no sign that anything
        // arrived. After the error the whole sequence of a load from copies has to follow.
        Assert.Equal(
            ["parsed True Server", "parsed False Server", "parsed False Server", "app Error Server", .. runningFromCopies],
            events);
        Assert.Equal(["jigsaw-2", "jigsaw-1"], Gallery(secondRun, "play"));
        Assert.Contains(secondRun.ErrorLog.Reports, report => report.Contains("Activities"));
    }

    [Theory]
    [InlineData("thumb/jigsaw-2.png", "app Complete Server")]
    [InlineData("all.json", "app Complete Internal")]
    [InlineData("map_customization.json", "app Complete Server")]
    public async Task WhatNeverArrivesHoldsUpNobody(string file, string end)
    {
        await firstRun.Load(server.Url);
        server["all.json"] = new JArray(Jigsaw("jigsaw-1"), Jigsaw("jigsaw-2"), Video("video-1")).ToString();
        server["map_customization.json"] = "[]";
        server.Stalling.Add(file);
        // The first run has stored this picture. Unless it is deleted the second run would not ask
        // for it, and the stalling would go unnoticed.
        if (file.StartsWith("thumb"))
            File.Delete(Directory.EnumerateFiles(firstRun.Folder, "jigsaw-2.png", SearchOption.AllDirectories).Single());

        var secondRun = new TestPlatform(continues: firstRun);
        secondRun.DataManager.Patience = TimeSpan.FromSeconds(1);
        var began = DateTime.UtcNow;
        var events = await secondRun.Load(server.Url);

        Assert.Equal(end, events[^1]);
        // Ten seconds are far more than the Patience of one, which leaves room for a slow machine
        // but not for a wait without end.
        Assert.InRange((DateTime.UtcNow - began).TotalSeconds, 0, 10);
        Assert.Equal(["jigsaw-2", "jigsaw-1"], Gallery(secondRun, "play"));
    }

    [Fact]
    public async Task TheFirstStartDoesWithoutAThemeThatNeverArrives()
    {
        // There is no earlier run here and so no copy of the theme to use instead; the start has
        // to go on without one.
        server["map_customization.json"] = "[]";
        server.Stalling.Add("map_customization.json");
        firstRun.DataManager.Patience = TimeSpan.FromSeconds(1);
        var began = DateTime.UtcNow;
        Assert.Equal("app Complete Server", (await firstRun.Load(server.Url))[^1]);
        Assert.InRange((DateTime.UtcNow - began).TotalSeconds, 0, 10);
    }

    [Fact]
    public async Task ASlowListIsUsedBehindTheGame()
    {
        await firstRun.Load(server.Url);
        server["all.json"] = new JArray(Jigsaw("jigsaw-1"), Jigsaw("jigsaw-2"), Jigsaw("jigsaw-3")).ToString();
        server["play.json"] = """[{"id":"jigsaw-3"}]""";
        server.Trickling.Add("all.json");

        var secondRun = new TestPlatform(continues: firstRun);
        secondRun.DataManager.Patience = TimeSpan.FromSeconds(1.5);
        var events = await secondRun.Load(server.Url);

        // Slow is not failed: the game begins with the copies, without an error and without the
        // mark of falling back.
        Assert.DoesNotContain("app Error Server", events);
        Assert.Equal("app Complete Internal", events[^1]);
        Assert.False(secondRun.DataManager.IsFallingBackToInternalData);
        Assert.Equal(["jigsaw-2", "jigsaw-1"], Gallery(secondRun, "play"));
        // Loading is the load that goes on behind the game. The gallery has to be looked at before
        // this wait, as the new list replaces the old one when it is done.
        await secondRun.DataManager.Loading;
        Assert.Equal(["jigsaw-3"], Gallery(secondRun, "play"));
    }

    /// <summary>
    /// Without copies, a list that misses its time can only end in an error. The download goes on
    /// all the same, and the start has to complete when it arrives, whether or not the player tries
    /// again meanwhile.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task AListThatComesLateBeginsTheFirstStart(bool triesAgain)
    {
        server.Trickling.Add("all.json");
        firstRun.DataManager.Patience = TimeSpan.FromSeconds(0.1);
        firstRun.DataManager.PreloadingApp += (_, progress) =>
        {
            if (progress.Status != PreLoadingStatus.Error)
                return;
            // Raised as soon as the error is told, so that the rest of the load is not held to a
            // tenth of a second.
            firstRun.DataManager.Patience = TimeSpan.FromSeconds(10);
            if (triesAgain)
                firstRun.DataManager.TryAgain();
        };
        Assert.Equal("app Error Internal", (await firstRun.Load(server.Url))[^1]);
        // Load has returned with the error by now, so what follows is read from Events and not
        // from its result.
        await firstRun.DataManager.Loading;
        Assert.Equal("app Complete Server", firstRun.Events[^1]);
        // Trying again must join the download under way; a second request for the list would fail
        // here.
        Assert.Single(server.Requests, "all.json");
        Assert.Equal(["jigsaw-2", "jigsaw-1"], Gallery(firstRun, "play"));
    }

    [Fact]
    public async Task ALongListLeavesTheOthersTheirTime()
    {
        server.Held["all.json"] = server.Held["play.json"] = true;
        firstRun.DataManager.Patience = TimeSpan.FromSeconds(2);
        var load = firstRun.Load(server.Url);
        foreach (var list in (string[])["all.json", "play.json"])
        {
            // Each wait is longer than the Patience of two seconds, and the second list is let go
            // only after about seven. The start still has to end with the data of the server, so
            // the time one list takes must not be charged to the next.
            await Task.Delay(3500);
            server.Held.Remove(list, out _);
        }
        Assert.Equal("app Complete Server", (await load)[^1]);
        Assert.Equal(["jigsaw-2", "jigsaw-1"], Gallery(firstRun, "play"));
    }

    [Fact]
    public async Task AnUnusableListEmptiesNoGalleryWhileTheNextOneIsWaitedFor()
    {
        await firstRun.Load(server.Url);
        server["play.json"] = "[]";
        server.Stalling.Add("create.json");

        var secondRun = new TestPlatform(continues: firstRun);
        secondRun.DataManager.Patience = TimeSpan.FromSeconds(0.5);
        await secondRun.Load(server.Url);
        // Gives the load behind the game time to meet the empty list while create.json is still
        // outstanding. The gallery must keep its old content in that state too.
        await Task.Delay(300);
        Assert.Equal(["jigsaw-2", "jigsaw-1"], Gallery(secondRun, "play"));
    }

    [Fact]
    public async Task PicturesThatComeOneByOneAreNotWaitedForTogether()
    {
        await firstRun.Load(server.Url);
        var many = Enumerable.Range(0, 200).Select(number => $"jigsaw-{number}").ToList();
        server["all.json"] = new JArray(many.Select(Jigsaw)).ToString();
        foreach (var id in many)
        {
            server[$"thumb/{id}.png"] = "!";
            server.Trickling.Add($"thumb/{id}.png");
        }

        var secondRun = new TestPlatform(continues: firstRun);
        secondRun.DataManager.Patience = TimeSpan.FromSeconds(1.5);
        var events = await secondRun.Load(server.Url);

        Assert.Equal("app Complete Server", events[^1]);
        // Some pictures are still on their way although the start is complete, which proves that
        // it did not wait for all 200.
        Assert.NotEqual(0, secondRun.Hub.StorageControllerCore.ConcurrentConnections);
    }

    [Fact]
    public async Task GamesWithoutTheirPicturesAreThereAllTheSame()
    {
        // Of these nine only jigsaw-1 and jigsaw-2 have a picture on the server. Seven are
        // missing, more than the three a list of files forgives, and still the start must not
        // fail.
        var many = Enumerable.Range(0, 9).Select(number => $"jigsaw-{number}").ToList();
        server["all.json"] = new JArray(many.Select(Jigsaw)).ToString();

        Assert.Equal("app Complete Server", (await firstRun.Load(server.Url))[^1]);
        Assert.Equal(["jigsaw-2", "jigsaw-1"], Gallery(firstRun, "play"));
    }

    [Fact]
    public async Task AnUnusableListIsToldOnceAndNotInFull()
    {
        await firstRun.Load(server.Url);
        server["all.json"] = "<html>" + new string('x', 100_000);

        var secondRun = new TestPlatform(continues: firstRun);
        await secondRun.Load(server.Url);

        // The answer is 100,006 characters long. The report may quote some of it but has to stay
        // within 1000, and there must be no second one.
        Assert.InRange(Assert.Single(secondRun.ErrorLog.Reports).Length, 0, 1000);
    }

    [Fact]
    public async Task WhatComesLateDoesNotReopenTheStart()
    {
        server["thumb/jigsaw-2.png"] = "late";
        server.Trickling.Add("thumb/jigsaw-2.png");
        var last = PreLoadingStatus.InProgress;
        // Overwritten with every event, so in the end it holds the status that was told last.
        firstRun.DataManager.PreloadingApp += (_, progress) => last = progress.Status;
        firstRun.DataManager.Patience = TimeSpan.FromSeconds(0.2);
        await firstRun.Load(server.Url);
        // Load returns before the slow picture is there. Only when no connection is left has its
        // arrival had the chance to tell a wrong status.
        while (firstRun.Hub.StorageControllerCore.ConcurrentConnections > 0)
            await Task.Delay(20);
        Assert.Equal(PreLoadingStatus.Complete, last);
    }

    [Fact]
    public async Task FailedCategoryIsForgivenWhenALaterOneLoadsAndItsCopyServes()
    {
        await firstRun.Load(server.Url);
        // create.json is loaded after this one and succeeds, which is enough for the start to
        // complete from the server.
        server.Files.Remove("watch.json");

        var secondRun = new TestPlatform(continues: firstRun);
        var events = await secondRun.Load(server.Url);

        Assert.Equal("app Complete Server", events[^1]);
        Assert.Equal(["video-1"], Gallery(secondRun, "watch"));
        // The failed answer must not have replaced the good copy, or the next start would lose the
        // gallery.
        Assert.Contains("video-1", secondRun.Hub.StorageControllerCore.GetLocalJson("watch"));
    }

    [Fact]
    public async Task WithoutNetworkTheCopiesAreUsed()
    {
        firstRun.Device.Reachability = InternetReachabilityStatus.Offline;
        // Nothing has been stored yet, so the error is the only event. The second run then has a
        // network and makes the copies that the third one needs.
        Assert.Equal(["app Error Internal"], await firstRun.Load(server.Url));

        var secondRun = new TestPlatform(continues: firstRun);
        await secondRun.Load(server.Url);

        var thirdRun = new TestPlatform(continues: secondRun);
        // A mobile connection that may not be used for data counts like none at all. As this is no
        // trouble with the service, the third run is not marked as falling back.
        thirdRun.Device.Connection = NetworkReachability.ReachableViaCarrierDataNetwork;
        thirdRun.Device.IsCellularDataAllowed = false;

        Assert.Equal(runningFromCopies, await thirdRun.Load(server.Url));
        Assert.False(thirdRun.DataManager.IsFallingBackToInternalData);
        Assert.Equal(["jigsaw-1"], Gallery(thirdRun, "create"));
    }

    /// <summary>
    /// Only the list of all activities is needed to play. A damaged theme or category is reported
    /// and passed over.
    /// </summary>
    [Theory]
    [InlineData("map_customization", true)]
    [InlineData("watch", true)]
    [InlineData("all", false)]
    public async Task DamagedCopiesEndTheLoadAndAreMendedByTheNextOne(string copy, bool isPlayable)
    {
        await firstRun.Load(server.Url);
        firstRun.Hub.StorageControllerCore.SaveLocalJson(copy, "[{\"id\":");

        var offlineRun = new TestPlatform(continues: firstRun);
        offlineRun.Device.Reachability = InternetReachabilityStatus.Offline;
        var events = await offlineRun.Load(server.Url);

        Assert.Equal(isPlayable ? "app Complete Internal" : "app Error Internal", events[^1]);
        // Playable means that both jigsaws are in the gallery; with a damaged main list they must
        // not be.
        Assert.Equal(isPlayable, Gallery(offlineRun, "play").Count == 2);
        Assert.Contains(offlineRun.ErrorLog.Reports, report => report.Contains("Copy of " + copy));

        // Continues from firstRun and so meets the same damaged copy, which must not stand in the
        // way when the server can be reached.
        var onlineRun = new TestPlatform(continues: firstRun);
        Assert.Equal("app Complete Server", (await onlineRun.Load(server.Url))[^1]);
    }

    [Fact]
    public async Task CopiesThatCannotBeWrittenDoNotStopTheStart()
    {
        // A file where the folder of the copies belongs fails like a full disk.
        Directory.CreateDirectory(firstRun.Device.GetPersistantDataPath());
        File.WriteAllText(Path.Combine(firstRun.Device.GetPersistantDataPath(), "JSON"), "");

        Assert.Equal("app Complete Server", (await firstRun.Load(server.Url))[^1]);
        // The gallery has to come from the data in memory, as no copy could be written.
        Assert.Equal(["jigsaw-1"], Gallery(firstRun, "create"));
        Assert.Contains(firstRun.ErrorLog.Reports, report => report.Contains("Copy of all"));
    }

    [Theory]
    [InlineData("jigsaw-1", true)]
    [InlineData("jigsaw-2", false)]
    public async Task ActivityIsMarkedAsStoredOnlyWithAllItsFiles(string id, bool isComplete)
    {
        // Both jigsaws name such a file, but only this one is on the server.
        server["activity/jigsaw-1/one.png"] = "the picture";
        await firstRun.Load(server.Url);

        await firstRun.DataManager.PreloadActivityAsync(id);

        // Complete comes in both cases, so it does not tell whether every file arrived. Only the
        // record's own answer does.
        Assert.Contains($"activity {id} Complete", firstRun.Events);
        Assert.Equal(isComplete, firstRun.DataManager.GetActivityDataObject(id)!.IsAvailableOffline());
    }

    [Fact]
    public async Task ActivityWithoutFilesIsReadyAtOnce()
    {
        // The entry names neither a picture nor a thumbnail. With nothing to fetch, the activity
        // must count as stored and not wait for a download that never begins.
        server["all.json"] = new JArray(Jigsaw("jigsaw-1"), Jigsaw("jigsaw-2"), new JObject
        {
            ["id"] = "memory-1", ["__type"] = "game_template_matching", ["build"] = "1.0", ["updatetime"] = "5",
        }).ToString();
        await firstRun.Load(server.Url);

        await firstRun.DataManager.PreloadActivityAsync("memory-1");

        Assert.Contains("activity memory-1 Complete", firstRun.Events);
        Assert.True(firstRun.DataManager.GetActivityDataObject("memory-1")!.IsAvailableOffline());
    }

    [Fact]
    public async Task VideoStaysOnTheDeviceUntilItIsDeleted()
    {
        // Four dollar signs, because the JSON closes with three braces in a row. Of the three
        // sizes only the one 1280 wide is put on the server below, so choosing another makes the
        // download fail.
        server["video/42/config"] = $$$$"""
            {"request":{"files":{"progressive":[
                {"width":3840,"url":"{{{{server.Url}}}}wide.mp4"},
                {"width":1280,"url":"{{{{server.Url}}}}fitting.mp4"},
                {"width":640,"url":"{{{{server.Url}}}}small.mp4"}]}}}
            """;
        server["fitting.mp4"] = "moving pictures";
        await firstRun.Load(server.Url);

        // The outcome is given to the callback, so the test waits for that as well as for the call
        // itself.
        var completed = new TaskCompletionSource<bool>();
        await firstRun.DataManager.DownloadVideo(VideoIn(firstRun), null, completed.SetResult);
        Assert.True(await completed.Task);
        Assert.True(VideoIn(firstRun).IsAvailableOffline());

        // Damaged preferences forget the day of the download.
        firstRun.Device.Preferences.SetString("UserData", "{\"video_downloaded");

        // The catalogue drops the video; the copy on the device keeps it in its gallery.
        server["all.json"] = new JArray(Jigsaw("jigsaw-1"), Jigsaw("jigsaw-2")).ToString();
        var secondRun = new TestPlatform(continues: firstRun);
        await secondRun.Load(server.Url);
        Assert.Equal(["video-1"], Gallery(secondRun, "watch"));
        Assert.True(VideoIn(secondRun).IsAvailableOffline());

        // Galleries ask for every video again when one was deleted.
        var answers = new List<bool>();
        // Asks at the very moment of the event: the video must be gone before it is told. The
        // single answer below also shows that the event came once.
        secondRun.Hub.StorageControllerCore.VideoDeleted += (_, _) => answers.Add(VideoIn(secondRun).IsAvailableOffline());
        secondRun.Hub.StorageControllerCore.DeleteDownloadedVideo("video-1");

        Assert.Equal([false], answers);
        Assert.Empty(secondRun.DataManager.DownloadedVideosActivityData);
    }

    /// <summary>
    /// Keeps the order of the gallery, on which the comparisons in the tests rely.
    /// </summary>
    static List<string> Gallery(TestPlatform run, string category) =>
        run.DataManager.GetFilteredActivitiesForCategory(category).ConvertAll(record => record.Id);

    static IVimeoDataObject VideoIn(TestPlatform run) => (IVimeoDataObject)run.DataManager.GetActivityDataObject("video-1")!;

    JObject Jigsaw(string id) => Entry(id, "game_template_puzzle", "play", new("image", Address($"activity/{id}/one.png")));

    JObject Video(string id) => Entry(id, "video", "watch", new("vimeo", "42"));

    /// <summary>
    /// What all entries share; special is the one property that sets the kinds apart, a picture for
    /// a jigsaw and a video id for a video. The thumbnail follows from the id, so a test decides
    /// whether it can be found by what it puts on the server.
    /// </summary>
    JObject Entry(string id, string type, string category, JProperty special) => new(
        new JProperty("id", id),
        new JProperty("__type", type),
        new JProperty("build", "1.0"),
        new JProperty("updatetime", "1735689600000"),
        new JProperty("category", new JArray(category)),
        new JProperty("thumbnail", Address($"thumb/{id}.png")),
        special);

    JObject Address(string path) => new() { ["https"] = server.Url + path };
}
