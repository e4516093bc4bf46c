/*
 * Exercises video downloads from a local file server into a temporary platform folder. xUnit makes
 * a new instance for every case, so server, folder and completion source are fresh. A test starts
 * a transfer through Store, OnEnd turns the callback into "arrived" or "failed", and the test
 * awaits that word before it looks at files and requests.
 */
namespace KVT.VornPlatform.Core.Tests;

public sealed class VideoDownloadTests : IDisposable
{
    const string Id = "video-1";

    static readonly TimeSpan patience = TimeSpan.FromSeconds(10);

    readonly FileServer server = new();
    readonly TestPlatform run = new();
    readonly TaskCompletionSource<string> end = new(TaskCreationOptions.RunContinuationsAsynchronously);

    public VideoDownloadTests() => server["film.mp4"] = new string('x', 300_000);

    IStorageControllerCore Store => run.Hub.StorageControllerCore;
    /// <summary>
    /// Hides System.IO.File within this class, hence the full name elsewhere.
    /// </summary>
    string File => run.Hub.Utils.GetDownloadedVideoAssetPath(Id);

    public void Dispose()
    {
        // The server goes first, so that it sends nothing more into the folder that the platform
        // then deletes.
        server.Dispose();
        run.Dispose();
    }

    [Theory]
    [InlineData("film.mp4", false, "arrived")]
    [InlineData("film.mp4", true, "failed")]
    [InlineData("missing.mp4", false, "failed")]
    public async Task EveryFollowerHearsTheEndWhenTheFileIsThereOrGivenUp(string path, bool breaksOff, string expected)
    {
        if (breaksOff)
            server.CutShort.Add(path);
        var others = new List<float>();

        // Otherwise a busy computer may bring the file before the second one follows.
        server.Held[path] = true;
        // One caller follows the end, the next one the progress; both use the same id and must
        // share a single request.
        Store.DownloadVideoAsset(Id, server.Url + path, OnEnd, null);
        Store.DownloadVideoAsset(Id, server.Url + path, null, others.Add);
        server.Held.Clear();

        Assert.Equal(expected, await end.Task.WaitAsync(patience));
        // Read right after the end, so progress 1 has to be reported before the end callback, and
        // not at all after a failure.
        Assert.Equal(expected == "arrived", others.Contains(1));
        Assert.Equal(expected == "arrived", System.IO.File.Exists(File));
        // Partial files must be gone after a failure too.
        Assert.Empty(Directory.GetFiles(run.Folder, "*.part", SearchOption.AllDirectories));
        Assert.False(Store.IsVideoDownloading(Id));
        Assert.Single(server.Requests);
    }

    [Fact]
    public async Task ACancelledTransferIsSilentAndCanBeginAnew()
    {
        // Keeps the transfer from finishing, so that the cancellation meets a running one.
        server.Stalling.Add("film.mp4");
        // If this callback ran, it would settle the task with an exception and the await at the
        // end would throw.
        Store.DownloadVideoAsset(Id, server.Url + "film.mp4", (_, _) => end.TrySetException(new Exception("Called.")), null);
        Assert.True(Store.CancelDownloadingVideo(Id));
        Assert.False(Store.CancelDownloadingVideo(Id));

        server.Stalling.Clear();
        Store.DownloadVideoAsset(Id, server.Url + "film.mp4", OnEnd, null);
        Assert.Equal("arrived", await end.Task.WaitAsync(patience));
    }

    [Theory]
    [InlineData("../../outside")]
    [InlineData("..")]
    [InlineData("/tmp/outside")]
    [InlineData("C:\\outside")]
    public async Task AnIdThatIsAPathIsRefused(string id)
    {
        Store.DownloadVideoAsset(id, server.Url + "film.mp4", OnEnd, null);

        Assert.Equal("failed", await end.Task.WaitAsync(patience));
        Assert.False(Store.IsVideoAssetDownloaded(id));
        Assert.False(Store.DeleteDownloadedVideo(id));
        // The refusal has to come before anything is asked of the server.
        Assert.Empty(server.Requests);
    }

    /// <summary>
    /// The file is looked for during the callback, so it must already be in its final place by
    /// then. The first outcome stands.
    /// </summary>
    void OnEnd(bool hasArrived, string id) => end.TrySetResult(hasArrived && System.IO.File.Exists(File) ? "arrived" : "failed");
}
