/*
 * Checks how the preloader ends: with the right download complete, with none ever ending and with
 * one that failed. The first test calls OnDownload itself, so it decides which activity each
 * report belongs to and when it comes. The constructor counts sequenceComplete in full, which
 * shows whether the screen went on to a game or only led back.
 */
using Engine;
using KVT.VornPlatform.Core;
using Newtonsoft.Json.Linq;
using QUIB.Framework;

namespace App.Tests.Shell;

public class PreloaderTests : ShellTest
{
    int full;

    public PreloaderTests() => PreloaderSceneController.sequenceComplete.FollowAlways(CountFull);

    public override void Dispose()
    {
        PreloaderSceneController.sequenceComplete -= CountFull;
        base.Dispose();
    }

    [Fact]
    public void TheEndOfAnotherDownloadOpensNothing()
    {
        Enter(PreloaderSceneController.SceneName);
        Arrive(PreloaderSceneController.SceneName);
        // The screen now waits for this activity, so reports about any other one are not its
        // concern.
        App.activityData = Record(OtherActivity);
        var screen = Scenes.Find<PreloaderSceneController>()!;
        // The test adds the text itself, to be able to read what the screen writes into it.
        screen.statusText = screen.Object.Child("Status").Add<Text>();

        screen.OnDownload(null, new(FirstActivity, PreLoadingStatus.InProgress, DataSource.Server, 0.9f));
        screen.OnDownload(null, new(FirstActivity, PreLoadingStatus.Complete, DataSource.Server, 0));
        Assert.Equal("", screen.statusText.Content);
        // Even a completed download of the other activity must not open anything later, so some
        // time has to pass before the count is read.
        Player.Wait(6);
        Assert.Equal(0, full);

        screen.OnDownload(null, new(OtherActivity, PreLoadingStatus.InProgress, DataSource.Server, 0.5f));
        Assert.Equal("Asset download progress 65.0%", screen.statusText.Content);
        // A lower value that comes late does not take the display back from 65.
        screen.OnDownload(null, new(OtherActivity, PreLoadingStatus.InProgress, DataSource.Server, 0.1f));
        Assert.Equal("Asset download progress 65.0%", screen.statusText.Content);
        screen.OnDownload(null, new(OtherActivity, PreLoadingStatus.Complete, DataSource.Server, 0));
        Arrive(Game);
        Assert.Equal(1, full);
    }

    [Fact]
    public void ADownloadThatNeverEndsOffersTheWayBack()
    {
        Enter(PreloaderSceneController.SceneName);
        // The button may exist from the beginning, but until it is offered it is either unseen or
        // takes no touch.
        Assert.False(Player.Sees("Back") && Player.Find("Back").FindAbove<CanvasGroup>()!.BlocksTouch);
        Player.Wait(11.5f);
        Assert.Equal(0, full);
        // Two quick taps must lead back just once.
        Player.DoubleTap("Back");
        Arrive(Map);
    }

    [Fact]
    public void ADownloadThatFailedIsExcusedAndLeadsBack()
    {
        StartToMap();
        Player.Tap("To Gallery");
        Arrive(Gallery);
        // The activity is known to the app, but its picture cannot be fetched, so the download
        // itself is what fails.
        var picture = new JObject { ["https"] = BundledContent.BaseUrl + "gone.png" };
        ((DataManager)App.DataManager).ParseAllActivities(new JArray(new JObject
        {
            ["id"] = "gone-1", ["title"] = "Gone", ["__type"] = "game_template_puzzle", ["build"] = "1.0", ["updatetime"] = "1",
            ["thumbnail"] = picture, ["image"] = picture,
        }).ToString());
        App.NavigateToActivityScene(Record("gone-1"), false, false);
        Player.WaitFor("Sorry");
        Assert.Equal("offline", Path.GetFileNameWithoutExtension(Scenes.Find<VoiceOverPlayer>()!.CurrentClip!.Name));
        Player.Wait(3);
        // The excuse stays for at least 3 seconds. After that the way leads to the gallery the
        // child came from, not to the map.
        Assert.Equal(PreloaderSceneController.SceneName, Scenes.Current.Name);
        Arrive(Gallery);
        Assert.Equal(0, full);
    }

    void CountFull() => full++;
}
