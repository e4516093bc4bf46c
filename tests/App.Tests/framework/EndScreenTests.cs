/*
 * Plays a game that ends at once and checks the end screen that follows: when its buttons accept a
 * touch, when it opens another activity by itself, and what taps and drags on its row do. Open
 * builds the scene, enters it as jigsaw-1 and reports completion, so the waits of a test add up
 * from that moment. The tests see a launch by Activity no longer being jigsaw-1. Game and screen
 * are kept in fields, because the tests drive both directly as well as through the player's
 * finger.
 */
using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;
using Newtonsoft.Json.Linq;
using QUIB.Framework;

namespace App.Tests.Framework;

public class EndScreenTests : AppTest
{
    /// <summary>
    /// The same instance is put into the scene by Open, so a test can end or start the game without
    /// searching for it.
    /// </summary>
    readonly ShortGame game = new();
    /// <summary>
    /// Filled while the scene is being built, so it is null until Open has entered the scene.
    /// </summary>
    ActivityCompleteController screen = null!;

    sealed class ShortGame : GameController;

    /// <summary>The gallery from which the child came.</summary>
    sealed class LastGallery : GallerySceneController
    {
        /// <summary>
        /// Sets the list that the gallery controller keeps, without a gallery scene having to be
        /// entered first.
        /// </summary>
        public static void Show(IEnumerable<IActivityDataObject> activities) => lastActivities.Value = [.. activities];
    }

    /// <summary>An activity that ends at once, opened from a gallery that shows so many others.</summary>
    void Open(int others, params string[] suggestions)
    {
        // The played activity is in the gallery too: others = 2 gives jigsaw-1, jigsaw-2 and
        // jigsaw-3, and others = 0 gives jigsaw-1 alone.
        Scenes.Register("Short Game", root =>
        {
            root.Child("Board").With<Canvas>();
            root.Child("Game").With(game);
            // Chosen by name: what else the catalogue offers changes with every new game.
            LastGallery.Show(Enumerable.Range(1, others + 1).Select(i => App.DataManager.GetActivityDataObject($"jigsaw-{i}")!));
            if (suggestions.Length > 0)
                App.activityData = Suggesting(suggestions);
            screen = EndScreen.AddTo(root);
        });
        Enter("Short Game", "jigsaw-1");
        // The game runs for a second first, to show that the buttons stay hidden until completion
        // is reported.
        Player.Wait(1);
        Assert.False(Player.Sees("ReplayButton"));
        screen.OnGameCompleted();
    }

    /// <summary>
    /// The record must carry the id under which Open enters the scene, since the tests compare
    /// against jigsaw-1 afterwards.
    /// </summary>
    static IActivityDataObject Suggesting(string[] others)
    {
        var record = App.Container.Resolve<IZorlaDataObjectsFactory>().GetNewGameCustomDataObject();
        record.InitializeWithJson(new JObject { ["id"] = "jigsaw-1", ["suggested_activities"] = new JArray(others) });
        return record;
    }

    static string Activity => App.CurrentActivityData!.Id;

    [Fact]
    public void LeftAloneItOpensTheNextActivity()
    {
        // Summed up, the buttons are visible but locked at 0.9 s and open at 1.1 s. Play is
        // missing at 8.6 s and there at 9.4 s. The activity is the old one at 15.2 s and another
        // at 16.4 s. A change to any of these delays has to stay within those bounds.
        Open(others: 2);
        Player.Wait(0.9f);
        Assert.True(Player.Sees("ReplayButton"));
        Assert.False(screen.replayButton.IsInteractable);
        Player.Wait(0.2f);
        Assert.True(screen.replayButton.IsInteractable);
        Player.Wait(7.5f);
        Assert.False(Player.Sees("Play"));
        Player.Wait(0.8f);
        Assert.True(Player.Sees("Play"));
        Player.Wait(5.8f);
        Assert.Equal("jigsaw-1", Activity);
        Player.Wait(1.2f);
        Assert.NotEqual("jigsaw-1", Activity);
    }

    [Fact]
    public void WhoTakesTimeToChooseHearsMusicOnceTheVictoryTuneIsOver()
    {
        Open(others: 0);
        // Held in a local, because the last line asks whether this very object still exists after
        // Replay has been tapped.
        var music = screen.music;
        Player.Wait(15);
        Assert.Equal(0, music.Position);
        Player.Wait(60);
        Assert.True(music is { IsPlaying: true, Position: > 0 });
        Player.Tap("ReplayButton");
        Player.WaitUntil(() => !music.Exists(), within: 3);
    }

    /// <summary>The clock has chosen already, and its choice is about to open.</summary>
    [Fact]
    public void ATouchInTheLastMomentWinsAndTheCountdownBeginsAnew()
    {
        Open(others: 4);
        // 15.8 s lies within the 15.2 to 16.4 s in which the launch is due. Had the tap not
        // stopped it, the activity would have changed during the next three seconds.
        Player.Wait(15.8f);
        Player.Tap("Next");
        Player.Wait(3);
        Assert.Equal("jigsaw-1", Activity);
        Assert.True(Player.Sees("Prev"));

        // After one step the second frame holds what the new countdown will open. Its id is read
        // before the launch, and the launch must come 14 to 17 s after the tap.
        var offered = screen.nextActivityContainers[1].thumbnailParent.Tile!.data!.Id;
        Player.Wait(11);
        Assert.Equal("jigsaw-1", Activity);
        Player.WaitUntil(() => Activity != "jigsaw-1", within: 3);
        Assert.Equal(offered, Activity);
    }

    /// <summary>An offline activity, or the lock after a launch, must not leave a screen with dead buttons.</summary>
    [Fact]
    public void AfterARefusedLaunchTheChildCanChooseAgain()
    {
        Open(others: 1);
        Player.Wait(1.2f);
        TakeFilesAway();
        App.simulateOffline = true;

        Player.Tap("NextButton");
        // The tap locks the buttons at once, even though the launch is going to be refused.
        Assert.False(screen.replayButton.IsInteractable);
        Player.Wait(0.7f);
        Assert.Equal("jigsaw-1", Activity);

        // The sign hangs over the frame's edge, and takes a tap there, too.
        App.simulateOffline = false;
        Player.Tap(Player.PlaceOf("ReplayButton/Replay") - new Vector2(0, 60));
        // A transition can begin only if the refusal has unlocked the buttons again, so this
        // covers the recovery as well as the place of the tap.
        Player.WaitUntil(() => AppController.sceneTransitionInProgress, within: 1);
    }

    [Fact]
    public void ADragMovesTheRowAndATapOpensWhatTheFrameShows()
    {
        Open(others: 4);
        Player.Wait(1.2f);
        var second = screen.nextActivityContainers[1];
        // Read before the row moves; the frame must still open this activity after the drag.
        var shown = second.thumbnailParent.Tile!.data!.Id;

        // A thumb may rest on the row meanwhile.
        Player.Press(Player.PlaceOf(screen.nextActivityContainers[0].Object), finger: 1);
        Player.Wait(1);
        // A quick pull of 500 to the left has to move the row, with no launch, although another
        // finger is resting on it.
        Player.Drag(0.4f, Player.PlaceOf(second.Object) with { X = 1500 }, Player.PlaceOf(second.Object) with { X = 1000 });
        Player.Wait(1);
        Assert.Equal("jigsaw-1", Activity);
        Assert.True(Player.Sees("Prev"));

        // Small children press long, and slide as they let go.
        Player.Drag(0.8f, Player.PlaceOf(second.Object), Player.PlaceOf(second.Object) + new Vector2(35, 0));
        // A slide of 35 during 0.8 s still counts as a tap. Not five seconds have passed since the
        // buttons opened, so the countdown cannot be what launches.
        Player.WaitUntil(() => Activity != "jigsaw-1", within: 1);
        Assert.Equal(shown, Activity);
    }

    [Fact]
    public void SuggestionsComeFirstAndThoseThatAreGoneLeaveNoGap()
    {
        Open(others: 4, "gone-1", "memory-2", "jigsaw-4");
        Player.Wait(1.2f);
        var shown = screen.nextActivityContainers.Where(frame => frame.Object.ActiveSelf)
            .Select(frame => frame.thumbnailParent.Tile!.data!.Id).ToList();
        // gone-1 takes no frame, so memory-2 moves up to the first place. jigsaw-4 is suggested
        // and also in the gallery, yet four different activities are shown.
        Assert.Equal(["memory-2", "jigsaw-4"], shown.Take(2));
        Assert.Equal(4, shown.Distinct().Count());

        screen.OnNextPressed(1);
        Player.WaitUntil(() => Activity != "jigsaw-1", within: 1);
        Assert.Equal("jigsaw-4", Activity);
    }

    [Fact]
    public void WhatHasBeenPlayedRestsUntilItStartsAgain()
    {
        Open(others: 1);
        game.EndGame();
        Player.WaitFor("ReplayButton");
        Player.Wait(1);
        Assert.False(Player.Sees("Board"));
        game.StartGame();
        Assert.True(Player.Sees("Board"));
        // Waits on, so that a hiding still pending from the end of the game would be noticed.
        Player.Wait(2);
        Assert.True(Player.Sees("Board"));
    }

    [Fact]
    public void AGameThatStartsAgainIsLeftInPeace()
    {
        Open(others: 1);
        // 12 s is before the launch falls due and 22 s is well after it, so the countdown must
        // have been stopped by the start of the game.
        Player.Wait(12);
        screen.OnGameStarted();
        Player.Wait(10);
        Assert.Equal("jigsaw-1", Activity);
    }
}
