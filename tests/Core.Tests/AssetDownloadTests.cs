/*
 * Downloads lists of files and single files through the storage controller of a TestPlatform, from
 * a local FileServer. The constructor puts ten pictures on the server and writes the progress and
 * ready events of the store down as lines of text, so tests can compare their order as well as
 * their content. Frames plays a caller with a thread of its own, which shows what goes on without
 * that thread and what waits for it.
 */
using System.Collections.Concurrent;

namespace KVT.VornPlatform.Core.Tests;

public sealed class AssetDownloadTests : IDisposable
{
    /// <summary>
    /// Only a limit for waits that end as soon as their condition holds, so it costs time only when
    /// a test fails.
    /// </summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(60);

    readonly FileServer server = new();
    readonly TestPlatform run = new();
    readonly List<string> events = [];

    public AssetDownloadTests()
    {
        for (int number = 0; number < 10; number++)
            server[$"activity/1/{number}.png"] = "picture " + number;
        Store.AssetListProgress += (id, fraction) => events.Add($"{id} {fraction:0.##}");
        // The flag tells of any missing file, while the response of the list forgives a few. A
        // list can therefore be Successful and still be ready only in part.
        Store.AssetListReady += (id, hasFailed) => events.Add($"{id} ready {(hasFailed ? "in part" : "in full")}");
    }

    IStorageControllerCore Store => run.Hub.StorageControllerCore;

    public void Dispose()
    {
        server.Dispose();
        run.Dispose();
    }

    [Fact]
    public async Task OnlyMissingFilesAreFetchedAndEachOfThemOnce()
    {
        var first = Pictures(0, 1, 2, 3, 4);
        // Eleven addresses, but five files: each is given twice, and the query at the end of the
        // last one does not make it another file.
        await Store.GetAssetList([.. first, .. first, first[0] + "?h=256"], "first");
        Assert.Equal(5, server.Requests.Count);
        Assert.Equal("picture 3", File.ReadAllText(Store.GetFullPath(first[3])));

        events.Clear();
        await Store.GetAssetList(Pictures(0, 1, 2, 3, 4, 5, 6, 7, 8, 9), "1");
        // Five of the ten files are there already. Progress counts only what is fetched now but
        // measures it against the whole list, so it ends at 5 / 10 before the list is ready.
        Assert.Equal(["1 0.1", "1 0.2", "1 0.3", "1 0.4", "1 0.5", "1 ready in full"], events);
        Assert.Equal(10, Store.EverythingDownloaded.Count);
        Assert.Equal(0, Store.ConcurrentConnections);
    }

    [Fact]
    public async Task FilesArriveWhileTheCallerIsBusyAndAreToldOnItsThread()
    {
        var frames = new Frames();
        var addresses = Pictures(0, 1, 2, 3, 4, 5, 6, 7, 8, 9);
        var list = frames.Begin(() => Store.GetAssetList(addresses, "1"));

        // This blocks the thread of the caller without drawing a frame, so the files have to
        // arrive without any call that waits in Frames. The events are among those calls, which is
        // why there are none yet.
        Assert.True(SpinWait.SpinUntil(() => addresses.All(address => File.Exists(Store.GetFullPath(address))), patience));
        Assert.Empty(events);

        // Every round draws a frame first and only then looks whether the list is done, because
        // its last steps run inside Draw.
        Assert.True(SpinWait.SpinUntil(() => frames.Draw() && list.IsCompleted, patience));
        Assert.Equal([.. Enumerable.Range(1, 10).Select(count => $"1 {count / 10f:0.##}"), "1 ready in full"], events);
        Assert.Equal(ResponseType.Successful, (await list).ResponseType);
    }

    [Theory]
    [InlineData(3, ResponseType.Successful)]
    [InlineData(4, ResponseType.Error)]
    public async Task AListForgivesThreeFailedFilesButNeverCallsItselfComplete(int missing, ResponseType outcome)
    {
        // The server has no such files. Three of them still count as success and a fourth makes
        // the list an error, but in both cases it is ready only in part.
        var lost = Enumerable.Range(0, missing).Select(number => server.Url + "missing/" + number);
        string[] addresses = [.. Pictures(0, 1), .. lost];

        Assert.Equal(outcome, (await Store.GetAssetList(addresses, "1")).ResponseType);
        Assert.Equal("1 ready in part", events[^1]);

        // What has used up its attempts is not asked for again, and has not arrived either.
        int requests = server.Requests.Count;
        Assert.Equal(outcome, (await Store.GetAssetList(addresses, "1")).ResponseType);
        Assert.Equal("1 ready in part", events[^1]);
        Assert.Equal(requests, server.Requests.Count);
    }

    [Fact]
    public async Task ABrokenTransferLeavesNoFileAndIsTriedAgain()
    {
        string picture = Pictures(0)[0];
        server.CutShort.Add("activity/1/0.png");
        Assert.Equal(ResponseType.Error, (await Store.DownloadAsset(picture)).ResponseType);
        // The pattern ends in a star so that a partial file with something added to its name would
        // be found too.
        Assert.Empty(Directory.GetFiles(run.Folder, "*.png*", SearchOption.AllDirectories));
        var report = Assert.Single(run.ErrorLog.Reports);
        Assert.Contains(picture, report);
        // A line of a stack trace begins like this, so the report must say where the transfer
        // broke and not only that it did.
        Assert.Contains("at " + typeof(VornHttpClient).FullName, report);

        server.CutShort.Clear();
        Assert.Equal(ResponseType.Successful, (await Store.DownloadAsset(picture)).ResponseType);
    }

    [Fact]
    public async Task APictureWithoutAnEndIsAskedForOnce()
    {
        // 33 << 20 is 34,603,008 bytes, which has to be beyond what the store accepts for a
        // picture. Unlike a broken transfer this is final: the second call fails without a
        // request.
        server.Files["activity/1/0.png"] = new byte[33 << 20];
        Assert.Equal(ResponseType.Error, (await Store.DownloadAsset(Pictures(0)[0])).ResponseType);
        await Store.DownloadAsset(Pictures(0)[0]);
        Assert.Single(server.Requests);
    }

    [Theory]
    [InlineData("")]
    [InlineData("thumb/1.png")]
    [InlineData("/etc/hostname")]
    [InlineData("file:///etc/hostname")]
    [InlineData("ftp://127.0.0.1/activity/1/9.png")]
    [InlineData("http://127.0.0.1:1/%2E%2E/%2E%2E/outside.png")]
    [InlineData("http://127.0.0.1:1/..\\..\\outside.png")]
    [InlineData("data:image/png,../../../outside.png")]
    public async Task WhatIsNoAddressOfTheContentFailsAlone(string address)
    {
        // An address that led to it would count as downloaded.
        File.WriteAllText(Path.Combine(run.Folder, "outside.png"), "a drawing");

        // One failure is within the three that a list forgives, so the answer is Successful. That
        // the list is ready only in part shows that the odd address was counted as failed, and the
        // picture after it must still arrive.
        Assert.Equal(ResponseType.Successful, (await Store.GetAssetList([address, .. Pictures(0)], "1")).ResponseType);

        Assert.Equal("1 ready in part", events[^1]);
        Assert.True(File.Exists(Store.GetFullPath(Pictures(0)[0])));
    }

    [Fact]
    public async Task WhatCameWithTheAppNeedsNoRoomOnAFullDisk()
    {
        string folder = Path.Combine(run.Folder, "installed");
        NewFile.Write(Path.Combine(folder, "activity/1/0.png"), "picture");
        NewFile.Write(Path.Combine(folder, "activity/1/1.png"), "picture");
        // Installed is static, so the platform made next finds the pictures there without being
        // handed the folder.
        BundledContent.Installed = new(folder);
        var fullRun = new TestPlatform(Path.Combine(run.Folder, "full"));
        string root = fullRun.Device.GetPersistantDataPath();
        NewFile.Write(root + "/activity", "A file in the place of the folder fails as a full disk does.");

        // Starts as null so that the check below also fails when the event never comes.
        bool? hasFailed = null;
        fullRun.Hub.StorageControllerCore.AssetListReady += (_, isInPart) => hasFailed = isInPart;
        string address = BundledContent.BaseUrl + "activity/1/";
        await fullRun.Hub.StorageControllerCore.GetAssetList([address + "0.png", address + "1.png"], "1");

        Assert.False(hasFailed);
        // Neither of the two pictures can be stored, but that is reported once and not for every
        // file.
        Assert.Single(fullRun.ErrorLog.Reports);
    }

    [Fact]
    public async Task DeletingEverythingKeepsTheCatalogueAndForgetsWhatWasStored()
    {
        Assert.False(Store.DeletePersistentData());

        await Store.GetAssetList(Pictures(0, 1), "1");
        Store.SaveLocalJson("all", "[]");
        run.Hub.PlayerPrefsManager.SetUpdateTimeOfActivity("1", "5");
        // Each file holds nine characters, so the size is 18; the copy of the catalogue is not
        // part of it.
        Assert.Equal("picture 0picture 1".Length, Store.GetActivityDirectoryFileSize());

        Assert.True(Store.DeletePersistentData());
        Assert.Equal(0, Store.GetActivityDirectoryFileSize());
        // The update time has to go with the files, or the activity would still pass for stored.
        Assert.Equal("", run.Hub.PlayerPrefsManager.GetUpdateTimeOfActivity("1"));
        Assert.Equal("[]", Store.GetLocalJson("all"));
        // The name becomes part of a path, so one that leads out of the folder of the copies is
        // refused before anything is written.
        Assert.Throws<ArgumentException>(() => Store.SaveLocalJson("../all", "[]"));
    }

    string[] Pictures(params int[] numbers) => [.. numbers.Select(number => $"{server.Url}activity/1/{number}.png")];

    /// <summary>A caller whose awaited calls come back only when it draws a frame.</summary>
    sealed class Frames : SynchronizationContext
    {
        readonly ConcurrentQueue<Action> waiting = new();

        /// <summary>
        /// The context is set only while the call runs up to its first real wait. Awaits inside it
        /// remember this context, while those of the test must not: nobody would draw the frames
        /// that bring them back.
        /// </summary>
        public T Begin<T>(Func<T> call)
        {
            var before = Current;
            SetSynchronizationContext(this);
            try
            {
                return call();
            }
            finally
            {
                SetSynchronizationContext(before);
            }
        }

        /// <summary>
        /// Comes from whatever thread finished the work, hence the concurrent queue. Nothing runs
        /// here; it waits for Draw.
        /// </summary>
        public override void Post(SendOrPostCallback call, object? state) => waiting.Enqueue(() => call(state));

        /// <summary>
        /// Also runs what is added while it is at work. The answer is always true so that it can
        /// stand before &amp;&amp; in a wait.
        /// </summary>
        public bool Draw()
        {
            while (waiting.TryDequeue(out var call))
                call();
            return true;
        }
    }
}
