/*
 * Checks that asking for the downloaded activities also deletes what is no longer needed, and what
 * that deletion must spare. The constructor prepares an earlier run with an old date for activity
 * 2 and a server with a catalogue of four jigsaws. Each test loads that catalogue, writes files
 * with Put, calls GetDownloadedActivityData and compares what Files still finds. Without a usable
 * catalogue the call gives null and deletes nothing.
 */
using Newtonsoft.Json.Linq;

namespace KVT.VornPlatform.Core.Tests;

/// <summary>The clean-up that comes with a look at the downloaded activities.</summary>
public sealed class DownloadedActivityTests : IDisposable
{
    static readonly long longAgo = DateTime.Now.AddDays(-30).Ticks;

    readonly FileServer server = new();
    readonly TestPlatform run;

    public DownloadedActivityTests()
    {
        var earlierRun = new TestPlatform();
        // The date is stored before the run under test begins, so activity 2 already counts as
        // long unused when its files are looked at.
        earlierRun.Hub.PlayerPrefsManager.CreateNewPlayerPrefs("UserData").SetString("activity_date_2", longAgo.ToString());
        run = new(continues: earlierRun);

        server["all.json"] = new JArray(Jigsaw("1"), Jigsaw("2"), Jigsaw("3"), Jigsaw("4")).ToString();
        server["play.json"] = server["watch.json"] = server["create.json"] = """[{"id":"1"}]""";
    }

    IStorageControllerCore Store => run.Hub.StorageControllerCore;

    public void Dispose()
    {
        server.Dispose();
        run.Dispose();
    }

    [Fact]
    public async Task WhatIsNoLongerNeededGoesAndTheRestStays()
    {
        // Null means that no catalogue is loaded yet; an empty list means that there is one but
        // nothing is downloaded.
        Assert.Null(Store.GetDownloadedActivityData());
        await run.Load(server.Url);
        Assert.Empty(Store.GetDownloadedActivityData()!);

        Put("activity/1/thumb.png", "activity/1/one.png", "activity/1/old.png", "activity/1/older.png");
        Put("activity/2/thumb.png", "activity/2/one.png");
        Put("activity/3/thumb.png");
        Put("activity/9/one.png", "activity/9/8/one.png", "activity/shared/one.png", "activity/shared/level-2/one.png");
        // Folders may lie one level deeper, below a year: activity 4 is found there and kept,
        // while jigsaw-7 is not in the catalogue and goes.
        Put("activity/2026/4/one.png", "activity/2026/jigsaw-7/one.png");
        foreach (var id in new[] { "2", "9", "jigsaw-7" })
            run.Hub.PlayerPrefsManager.SetUpdateTimeOfActivity(id, "5");

        var activities = Store.GetDownloadedActivityData()!.OrderBy(it => it.DirectoryInfo.Name).ToList();

        // Activity 2 lost its picture for its age and 3 only ever had a thumbnail, so neither
        // counts as downloaded.
        Assert.Equal(["1", "4"], activities.Select(it => it.DirectoryInfo.Name));
        var activity = activities[0];
        // Four files of 7 bytes make 28, so old.png and older.png are still in the sum although
        // the same call deletes them.
        Assert.Equal(4 * "content".Length, activity.DownloadedBytes);
        // Thumbnails of catalogue activities and everything below shared stay, even though shared
        // is no activity of the catalogue.
        Assert.Equal(
        [
            "activity/1/one.png", "activity/1/thumb.png", "activity/2/thumb.png", "activity/2026/4/one.png",
            "activity/3/thumb.png", "activity/shared/level-2/one.png", "activity/shared/one.png",
        ], Files());
        // The update time has to go together with the files, or an activity would pass for up to
        // date with nothing on the disk.
        foreach (var id in new[] { "2", "9", "jigsaw-7" })
            Assert.Equal("", run.Hub.PlayerPrefsManager.GetUpdateTimeOfActivity(id));

        activity.DeleteDownloadedData();
        Assert.DoesNotContain("activity/1/one.png", Files());
    }

    [Fact]
    public async Task NothingIsDeletedWithoutAFolderOfActivities()
    {
        await run.Load(server.Url);
        Put("video/77/77.mp4", "thumb/2024/1.png");

        Assert.Empty(Store.GetDownloadedActivityData()!);
        Assert.Equal(2, Files().Count());
    }

    [Fact]
    public async Task NothingIsDeletedWithoutAUsableCatalogue()
    {
        // The same id twice makes the catalogue unusable. Clean-up against it would take every
        // folder for an unknown one, so the file has to survive.
        server["all.json"] = new JArray(Jigsaw("1"), Jigsaw("1")).ToString();
        await run.Load(server.Url);
        Put("activity/1/one.png");

        Assert.Null(Store.GetDownloadedActivityData());
        Assert.Single(Files());
    }

    void Put(params string[] paths)
    {
        foreach (string path in paths)
            NewFile.Write(Path.Combine(Store.LocalDataDirectoryPath, path), "content");
    }

    /// <summary>
    /// Slashes are made the same on all systems, and the JSON folder is left out so that only files
    /// from Put are compared. The result is sorted, so expected lists must be in that order too.
    /// </summary>
    IEnumerable<string> Files() =>
        Directory.GetFiles(Store.LocalDataDirectoryPath, "*", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(Store.LocalDataDirectoryPath, file).Replace('\\', '/'))
            .Where(file => !file.StartsWith("JSON/"))
            .Order();

    JObject Jigsaw(string id) => new()
    {
        ["id"] = id,
        ["__type"] = "game_template_puzzle",
        ["build"] = "1.0",
        ["updatetime"] = "5",
        ["thumbnail"] = new JObject { ["https"] = $"{server.Url}activity/{id}/thumb.png" },
        ["image"] = new JObject { ["https"] = $"{server.Url}activity/{id}/one.png" },
    };
}
