/*
 * Follows the road from the start to a game and back, with an eye on waiting and sound. Waits are
 * measured in game time against LongestWait, either directly or by TapUntil, which keeps tapping
 * and fails when nothing happens in time. Music is read from the shared player through
 * SharedMusic, by the name of the clip. The last test holds up the building of a scene to see what
 * is shown meanwhile.
 */
using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Activities.Memory;
using QUIB.Framework;
using Screen = Engine.Screen;

namespace App.Tests.Shell;

/// <summary>
/// How the road from the start to a game and back feels: how long it keeps a child waiting, and what is heard on it.
/// </summary>
public class RoadTests : AppTest
{
    /// <summary>From a touch that leads on to the next one that does something.</summary>
    const double LongestWait = 1.5;

    const string Gallery = ZuveDedodivSceneController.SceneName;

    static readonly Vector2 Middle = Screen.Size / 2;
    static readonly Vector2 RightEdge = new(Screen.Width - 100, 500);

    static AudioSource? Music => Scenes.Find<MusicPlayer>()?.Get<AudioSource>();

    /// <summary>
    /// Gives an empty text if there is no player, if it is silent or if it has no clip, so a test
    /// can compare names without asking for each case.
    /// </summary>
    static string SharedMusic => Music is { IsPlaying: true, Clip: { } clip } ? Path.GetFileNameWithoutExtension(clip.Name) : "";

    static bool IsChanging => AppController.sceneTransitionInProgress;

    public override void Dispose()
    {
        // Takes away a link that a test has set, or the next start would follow it.
        LaunchLink.Take();
        base.Dispose();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ATouchIsNeverLongInVain(bool aThumbRestsOnTheScreen)
    {
        var mapIsOpen = false;
        void Open() => mapIsOpen = true;
        StartSceneController.enterMapRequested.FollowAlways(Open);
        Scenes.Load(StartSceneController.SceneName);
        // From this moment on a touch is supposed to work, so the impatient tapping starts here.
        Player.WaitUntil(() => mapIsOpen);
        StartSceneController.enterMapRequested -= Open;
        // This finger stays down for the rest of the test. The taps of the others must work all
        // the same.
        if (aThumbRestsOnTheScreen)
            Player.Press(new Vector2(Screen.Width / 2, 60), finger: 9);

        TapUntil(() => ScrollingMapController.animating && !MapController.firstRun.Value, () => RightEdge);
        Player.Wait(1);
        OfferOnly("memory-1", "jigsaw-1", "memory-2");
        Player.Tap(Middle);
        Player.WaitUntil(() => IsChanging);
        // The second round shows that a game opens just as fast after coming back from one.
        for (var play = 1; play <= 2; play++)
        {
            Player.WaitUntil(() => Scenes.Current.Name == Gallery && !IsChanging);
            TapUntil(() => IsChanging, FindTile);
            // The time runs from the start of the change until a difficulty can be chosen, not
            // merely until the scene is there.
            var chosen = Game.Time;
            Player.WaitUntil(() => Player.Sees("easy") && Player.CanReach("easy"));
            Assert.InRange(Game.Time - chosen, 0, LongestWait);
            Player.Wait(1);
            Player.Tap("Top Menu/Back");
            Player.WaitUntil(() => IsChanging);
        }
        Player.WaitUntil(() => Scenes.Current.Name == Gallery && !IsChanging);
        Player.Wait(1);
        Player.Tap("Top Menu/Home");
        TapUntil(() => !Player.Sees("Touch") && Scenes.Current.Name == AppObjects.MapScene, () => Middle);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ImpatientTapsOnATileChooseNothingInTheGameThatOpens()
    {
        Enter(Gallery);
        OfferOnly("memory-1");
        Player.Wait(1);
        // The first tap opens the game and the others follow within 0.6 seconds at the same place,
        // where the difficulty is chosen later.
        for (var tap = 0; tap < 4; tap++)
        {
            Player.Tap(Middle);
            Player.Wait(0.2f);
        }
        Player.Wait(1);
        Assert.Equal(0, Scenes.Find<DifficultyHUD>()!.DifficultyLevel);
        // The same tap now does choose, which proves that the earlier ones hit a real button and
        // were ignored.
        Player.Tap(Middle);
        Assert.Equal(1, Scenes.Find<DifficultyHUD>()!.DifficultyLevel);
    }

    /// <summary>As impatient children do.</summary>
    static void TapUntil(Func<bool> somethingHappens, Func<Vector2?> place)
    {
        var start = Game.Time;
        while (!somethingHappens())
        {
            // Without a place there is no tap, but the time goes on, so a tile that never appears
            // also fails the test.
            if (place() is { } there)
                Player.Tap(there);
            Player.Wait(0.05f);
            // The extra 0.3 makes up for the steps between the taps, so the limit is 1.8 seconds.
            Assert.InRange(Game.Time - start, 0, LongestWait + 0.3);
        }
    }

    static Vector2? FindTile()
    {
        foreach (var tile in Scenes.FindAll<GalleryItemController>())
        {
            if (tile.data is GameTemplateMatchingObject && Player.PlaceOf(tile.Object) is { X: > 300, Y: > 200 } place
                && place.X < Screen.Width - 300)
                return place;
        }
        return null;
    }

    [Fact]
    public void MusicEndsWithItsScreen()
    {
        // The link has to be set before the start scene loads, which then leads straight to the
        // game.
        LaunchLink.Set("zorla://play?activity=memory-1");
        Scenes.Load(StartSceneController.SceneName);
        Player.WaitUntil(() => SharedMusic == "zorlaTheme");
        Player.WaitUntil(() => Scenes.Current.Name == MemoryPairsScene.Name);
        Player.Wait(1);
        Assert.Equal("", SharedMusic);

        MemoryPairsTests.Begin(0);
        MemoryPairsTests.FindAllPairs();
        Player.WaitUntil(() => SharedMusic == "victoryMusic");
        Player.Wait(1);
        Player.Tap("ReplayButton");
        Player.WaitFor("Difficulty Chooser");
        // The victory music has to be gone once the choice is back, not only when the scene
        // changes.
        Assert.Equal("", SharedMusic);

        // The next screen finds the players as loud as ever.
        Player.Wait(1);
        Player.Tap("Top Menu/Back");
        // The game was opened by a link and not from a gallery, so the way back leads to the map.
        Player.WaitUntil(() => Scenes.Current.Name == AppObjects.MapScene && SharedMusic == "mapIntroMusic");
        Player.WaitUntil(() => Music!.Volume == 1, within: 3);
    }

    [Fact]
    public void AChangeOfSceneThatTakesLongShowsAPicture()
    {
        Enter(AppObjects.MapScene);
        Player.WaitUntil(() => !IsChanging);
        using var built = new ManualResetEventSlim();
        // The builder blocks until the event is set, so the change lasts as long as the test
        // wants. This only works because scenes are built on another thread.
        Scenes.Register("Large Game", _ => built.Wait());
        Game.IsRealTime = true;
        try
        {
            App.NavigateTo("Large Game");
            Player.Wait(2);
            Assert.True(Player.Sees("Rider"));
            Assert.Equal(1, Player.Find<CanvasGroup>("Loading").Alpha);
            built.Set();
            // The builder's thread finishes in its own time, so the game is stepped by hand with
            // short pauses until the scene is there.
            while (Scenes.Current.Name != "Large Game")
            {
                Game.Step();
                Thread.Sleep(1);
            }
            Player.Wait(1);
            Assert.False(Player.Sees("Rider"));
        }
        finally
        {
            // After a failed check the builder would still be waiting, so it is released here too.
            // Setting the event twice does no harm.
            built.Set();
            // The setting is static and would slow down the tests that follow.
            Game.IsRealTime = false;
        }
    }
}
