/*
 * Plays films in the two player scenes, one for streams and one for downloaded files, and checks
 * controls, succession, failures and the way back. Choose opens a film as the app would, and
 * WaitForFilm waits until that film is really running; other tests enter a player scene directly.
 * Controls lie on a panel that a tap on the film brings up, so tests tap, wait 0.6 seconds and
 * only then use a button. Tests that need the system's video library carry the attributes that
 * skip them without it.
 */
using System.Numerics;
using Engine;
using Engine.Tests;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;
using QUIB.Framework;

namespace App.Tests.Videos;

public class VideoPlayerTests : AppTest
{
    const string Streams = VideoPlayerScene.Name;
    const string PlaysFiles = DownloadVideoPlayerScene.Name;

    static VideoPlayer Film => Player.Find<VideoPlayer>("Film");

    static float PosterAlpha => Player.Find<CanvasGroup>("Poster").Alpha;

    /// <summary>
    /// The panel counts as shown when its stage lies above the zero line, so this reads its
    /// position, not its visibility.
    /// </summary>
    static bool PanelShows => Player.PlaceOf("Stage").Y > 0;

    static void Download(params string[] ids)
    {
        foreach (var id in ids)
        {
            var done = false;
            _ = App.DataManager.DownloadVideo((IVimeoDataObject)App.DataManager.GetActivityDataObject(id)!, null,
                isThere => done = isThere);
            // Films are fetched one after the other. `done` turns true only when the callback
            // reports that the file is there, so a failed download does not pass this wait.
            Player.WaitUntil(() => done);
        }
    }

    static void Choose(string id)
    {
        // Lets a running scene change finish first, so that the request does not fall into the
        // middle of it.
        Player.WaitUntil(() => !AppController.sceneTransitionInProgress);
        App.NavigateToActivityScene(App.DataManager.GetActivityDataObject(id), false, false);
    }

    /// <summary>
    /// Checks the id as well, so that the film before, which may still be running, does not count.
    /// Half a second of played time shows that the film moves and has not merely been told to play.
    /// </summary>
    static void WaitForFilm(string id) => Player.WaitUntil(() => !AppController.sceneTransitionInProgress
        && App.CurrentActivityData?.Id == id && Player.Sees("Film") && Film is { IsPlaying: true, Time: > 0.5f });

    [TheoryWithVideo]
    [InlineData(Streams)]
    [InlineData(PlaysFiles)]
    public void AFilmIsWatchedHeldMovedAndSeenToItsEnd(string scene)
    {
        Enter(scene, "video-2");
        Assert.Equal(1, PosterAlpha);
        WaitForFilm("video-2");
        Player.Wait(2.5f);
        Assert.Equal(0, PosterAlpha);
        Assert.False(PanelShows);

        Player.Tap("Film/Touch");
        Player.Wait(0.6f);
        Assert.True(PanelShows);
        // The rail's place is its middle, so the handle lands at half the film. The next line
        // allows a twentieth of the length either way.
        Player.Drag("Handle", Player.PlaceOf("Rail"));
        Assert.Equal(Film.Length / 2, Film.Time, Film.Length / 20);
        Player.Tap("Stage/Pause");
        var held = Film.Time;
        // Five seconds on, the time must be exactly the same, and the panel must have gone
        // although the film is paused.
        Player.Wait(5);
        Assert.Equal(held, Film.Time);
        Assert.False(PanelShows);

        Player.Tap("Big Play");
        Player.WaitFor("ReplayButton", within: 14);
        Assert.Empty(Errors);
    }

    [TheoryWithVideo]
    [InlineData("video-2", true, true)]
    [InlineData("video-2", false, false)]
    // After the last film come books.
    [InlineData("video-3", true, false)]
    public void OnlyAFilmBeginsByItselfAfterAFilmAndIfParentsLetIt(string film, bool mayFollow, bool follows)
    {
        // What comes next is known in the gallery.
        Enter("ZuveDedodiv");
        Scenes.Find<ZuveDedodivSceneController>()!.SetPreviousActivityList("watch");
        App.PlayerPrefsManager.CanAutoPlayVideo = mayFollow;
        Choose(film);
        WaitForFilm(film);
        Player.Tap("Film/Touch");
        Player.Wait(0.6f);
        // The middle plus 0.45 of the width is 95% of the rail, so only about the last twentieth
        // of the film has to be played.
        Player.Drag("Handle", Player.PlaceOf("Rail") + new Vector2(Player.Find("Rail").Transform.Width * 0.45f, 0));
        Player.WaitFor("ReplayButton", within: 14);
        // Half a minute gives the next film time to begin, and in the other cases shows that none
        // does.
        Player.Wait(30);
        Assert.Equal(follows, App.CurrentActivityData?.Id != film);
    }

    [FactWithVideo]
    public void AFilmThatArrivesWhileItIsWatchedIsNoWayBack()
    {
        Enter("ZuveDedodiv");
        Choose("video-2");
        WaitForFilm("video-2");
        // The film was opened as a stream, and now a file lies at its download path. Back from the
        // next film must still lead to the gallery and not into a player scene.
        NewFile.Write(App.Utils.GetDownloadedVideoAssetPath("video-2"), "film");
        Player.Wait(1);
        Choose("video-3");
        WaitForFilm("video-3");
        Player.Tap("Top Menu/Back");
        Player.WaitUntil(() => !AppController.sceneTransitionInProgress);
        Assert.Equal("ZuveDedodiv", Scenes.Current.Name);
    }

    [TheoryWithVideo]
    [InlineData(Streams)]
    [InlineData(PlaysFiles)]
    public void AWheelTurnsWhileMoreOfAFilmHasYetToCome(string scene)
    {
        Enter(scene, "video-2");
        WaitForFilm("video-2");
        Player.Wait(2);
        Assert.Equal(0, Player.Find<CanvasGroup>("Distractor").Alpha);
        // A speed of 0 holds the picture still without a pause, as if more data had yet to come.
        // The wheel then has to show, while the large play button, which belongs to a pause, must
        // not.
        Film.Speed = 0;
        Player.Wait(1.5f);
        Assert.Equal(1, Player.Find<CanvasGroup>("Distractor").Alpha);
        Assert.False(Player.Sees("Big Play"));
        Film.Speed = 1;
        Player.Wait(2);
        Assert.Equal(0, Player.Find<CanvasGroup>("Distractor").Alpha);
    }

    [TheoryWithVideo]
    [InlineData(Streams, false)]
    [InlineData(PlaysFiles, true)]
    public void TheButtonsLeadRoundThroughAllFilms(string scene, bool areDownloaded)
    {
        Enter(AppObjects.MapScene);
        // With all three films on the device, each step round must stay in the scene for files.
        // Without them the steps stay in the scene for streams.
        if (areDownloaded)
            Download("video-1", "video-2", "video-3");
        Choose("video-1");
        WaitForFilm("video-1");
        Assert.Equal(scene, Scenes.Current.Name);
        // Prev from the first film wraps round to the third, and Next from the third comes back to
        // the first.
        Press("Prev");
        WaitForFilm("video-3");
        Press("Next");
        WaitForFilm("video-1");
        Press("Next");
        WaitForFilm("video-2");
        Assert.Equal(scene, Scenes.Current.Name);
        Assert.Empty(Errors);

        static void Press(string button)
        {
            Player.Tap("Film/Touch");
            Player.Wait(0.6f);
            Player.Tap("Stage/" + button);
        }
    }

    /// <summary>
    /// The first case overwrites a finished download with 5000 empty bytes, the second gives the
    /// record an id that the host does not know. Both must end in the apology and then on the map,
    /// where the film was chosen.
    /// </summary>
    [TheoryWithVideo]
    [InlineData("damaged")]
    [InlineData("unknown to the video host")]
    public void AFilmThatCannotBePlayedIsFollowedByAnApologyAndTheWayBack(string how)
    {
        Enter(AppObjects.MapScene);
        if (how == "damaged")
        {
            Download("video-1");
            File.WriteAllBytes(App.Utils.GetDownloadedVideoAssetPath("video-1"), new byte[5000]);
        }
        else
        {
            ((VimeoDataObject)App.DataManager.GetActivityDataObject("video-1")!).VimeoId = "nothing";
        }
        Choose("video-1");
        Player.WaitFor("Sorry");
        Assert.True(Player.Find<AudioSource>("videoBroken").IsPlaying);
        Player.WaitUntil(() => Scenes.Current.Name == AppObjects.MapScene);
        Player.Wait(1);
        Assert.False(Player.Sees("ReplayButton"));
        // It can be fetched anew.
        Assert.False(App.StorageController.StorageControllerCore.IsVideoAssetDownloaded("video-1"));
    }

    [Fact]
    public void AFilmThatNeverBeginsLeadsBackToo()
    {
        Enter(Streams, "video-1");
        // The video host never answers.
        Player.Find<VimeoPlayer>("Film").StopRoutines();
        // One second before the patience runs out the player must still be there; after that the
        // app leaves by itself.
        Player.Wait(VideoRescue.PatienceSeconds - 1);
        Assert.Equal(Streams, Scenes.Current.Name);
        Player.WaitUntil(() => Scenes.Current.Name == AppObjects.MapScene);
    }

    [TheoryWithVideo]
    [InlineData(Streams)]
    [InlineData(PlaysFiles)]
    public void OnlyWhatWasPlayingGoesOnAfterTheAppWasMinimised(string scene)
    {
        Enter(scene, "video-1");
        WaitForFilm("video-1");
        // A running film goes on after the interruption. The second half pauses first, and the
        // same interruption must not set the film going again.
        LookAway();
        Assert.True(Film.IsPlaying);

        Player.Tap("Film/Touch");
        Player.Wait(0.6f);
        Player.Tap("Stage/Pause");
        LookAway();
        Assert.False(Film.IsPlaying);
    }
}
