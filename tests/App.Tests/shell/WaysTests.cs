/*
 * Walks between the map, the gallery, the games and the overlays by button, back key and direct
 * call. The constructor brings each test to the map and then takes the files away, so that the
 * first play has to pass the loading scene. Tests compare the growing list `ready` with the
 * expected path, or check which scene is current and which things can be seen. Many wait a second
 * before the first tap, because StartToMap returns as soon as the map is entered, when the cover
 * may still be there.
 */
using System.Numerics;
using Engine;
using Kestova.Framework;
using QUIB.Framework;

namespace App.Tests.Shell;

public class WaysTests : ShellTest
{
    public WaysTests()
    {
        StartToMap();
        TakeFilesAway();
    }

    void GoToGame()
    {
        Player.Wait(1);
        Player.Tap("To Gallery");
        Arrive(Gallery);
        Player.Tap("To Game");
        Arrive(Game);
    }

    [Fact]
    public void TheFirstPlayGoesThroughTheLoadingScreenAndTheNextOnesDoNot()
    {
        GoToGame();
        Assert.Equal([Map, Gallery, PreloaderSceneController.SceneName, Game], ready);
        Player.Tap("Back");
        Arrive(Gallery);
        Player.Tap("To Game");
        Arrive(Game);
        // The list keeps growing, so the first four names are skipped. Playing the same activity
        // again adds the gallery and the game, with no loading scene between them.
        Assert.Equal([Gallery, Game], ready[4..]);
        Assert.Empty(Errors);
    }

    [Fact]
    public void HastyFingersTakeOneStepAtATime()
    {
        Player.Wait(1);
        Player.DoubleTap("To Gallery");
        Arrive(Gallery);
        Player.DoubleTap("To Game");
        Arrive(Game);
        Player.DoubleTap("Again");
        Arrive(Game);
        Player.DoubleTap("Back");
        Arrive(Gallery);
        Player.DoubleTap("Home");
        Arrive(Map);
        // Each double tap may add just one step. The game stands here twice because it is ready
        // once on the way from the gallery and once more after Again.
        Assert.Equal([Map, Gallery, PreloaderSceneController.SceneName, Game, Game, Gallery, Map], ready);
    }

    [Fact]
    public void BackDuringAnySceneChangeNeitherBreaksItNorLeavesTheScreenBlack()
    {
        Player.Wait(1);
        // Fifteen rounds, from 0.05 to about 2.15 seconds after the tap, place the back key at
        // different points in and after the scene change.
        for (var moment = 0.05f; moment < 2.2f; moment += 0.15f)
        {
            Player.Tap("To Gallery");
            Player.Wait(moment);
            PressBackKey();
            Player.Wait(0.1f);
            PressBackKey();
            Player.WaitUntil(() => IsClear);
            Assert.False(Player.Sees("Quit"));
            // Depending on the moment, the back key may or may not have undone the change, so both
            // scenes are allowed here. From the gallery one more press leads to the map, where the
            // next round must begin.
            if (Scenes.Current.Name == Gallery)
                PressBackKey();
            Arrive(Map);
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void BackFromANextActivityLeadsToTheGallery()
    {
        GoToGame();
        Player.Wait(1);
        App.NavigateToActivityScene(Record(OtherActivity), overrideAvailabilityCheck: false, bypassSameSceneCheck: true);
        // Map, gallery, loading scene and game make four, so six means that two more scenes became
        // ready for the other activity. Waiting for the scene name alone would not do, because the
        // game scene is already the current one.
        Player.WaitUntil(() => App.CurrentActivityData!.Id == OtherActivity && ready.Count == 6);
        Arrive(Game);
        PressBackKey();
        Arrive(Gallery);
    }

    [Fact]
    public void ARefusedActivityLeavesEverythingAsItWas()
    {
        GoToGame();
        Player.Tap("Back");
        Arrive(Gallery);
        // The first activity was played while there was still a network, the other one never was.
        // Offline, only the other is refused: the refusal is reported once, and scene and current
        // activity stay as they were.
        App.simulateOffline = true;
        var refused = 0;
        ZorlaAppController.OfflineContentRequested.FollowAlways(() => refused++);

        App.NavigateToActivityScene(Record(OtherActivity), false, false);
        Player.Wait(2);
        Assert.Equal(1, refused);
        Assert.Equal(Gallery, Scenes.Current.Name);
        Assert.Equal(FirstActivity, App.CurrentActivityData!.Id);

        // What is on the device can still be played.
        Player.Tap("To Game");
        Arrive(Game);
    }

    [Fact]
    public void NothingLeadsBackToTheStartScreen()
    {
        GoToGame();
        // As an activity does whose scene the catalogue names so.
        App.NavigateTo(StartSceneController.SceneName, bypassSameSceneCheck: true);
        Arrive(Map);
        Assert.Empty(Errors);
    }

    [Fact]
    public void AnOverlayLiesOnTheMapAndLeavesItAsItWas()
    {
        App.JumpToScene(WelcomeBackSceneController.SceneName);
        Player.WaitFor("Close");
        Player.Wait(1.5f);
        Player.DoubleTap("Close");
        Player.WaitForEnd("Welcome Back");
        Player.Wait(2);
        // The overlay would be a third name in this list if it had not been unloaded.
        Assert.Equal(["Kept", Map], Scenes.Loaded.Select(scene => scene.Name));
        Assert.Empty(Errors);
    }

    [Fact]
    public void AnOpenOverlayHidesBeforeTheNextOneComes()
    {
        // Each overlay has a child with the scene's own name, so Sees can tell which of the two is
        // up.
        foreach (var scene in new[] { "First", "Second" })
            Scenes.Register(scene, root => root.Child(scene).With<AdditiveSceneController>());
        App.AdditiveLoad("First");
        Player.WaitFor("First");
        Player.Wait(1);
        App.AdditiveLoad("Second");
        // The second overlay has to appear between 1.9 and 2.9 seconds after it was asked for. Up
        // to the first of these times the old one is still seen, and when the new one comes the
        // old one is gone.
        Player.Wait(1.9f);
        Assert.True(Player.Sees("First"));
        Assert.False(Player.Sees("Second"));
        Player.WaitFor("Second", within: 1);
        Assert.False(Player.Sees("First"));
    }

    [Fact]
    public void EachKindOfActivityPlaysInItsScene()
    {
        var factory = App.Container.Resolve<IZorlaDataObjectsFactory>();
        // Goes through the whole list of kinds, so a kind added there without a matching scene in
        // GetSceneFromDataType fails here.
        Assert.All(ActivityKinds.All, kind => Assert.Equal(kind.Scene, App.GetSceneFromDataType(kind.NewRecord(factory))));
    }

    [Fact]
    public void TheBackKeyAsksOnTheMapAndAnswersItsOwnQuestion()
    {
        Player.Wait(1);
        PressBackKey();
        Player.WaitFor("Quit");
        Player.Wait(1);
        // While the question is open the back key closes it and does not quit.
        PressBackKey();
        Player.WaitForEnd("Quit");
        Assert.False(Engine.Game.IsQuitting);

        // A tap beside the question means no.
        PressBackKey();
        Player.WaitFor("Quit");
        Player.Wait(1);
        Player.DoubleTap(new Vector2(100, 100));
        Player.WaitForEnd("Quit");
        Assert.False(Engine.Game.IsQuitting);

        PressBackKey();
        Player.WaitFor("Quit");
        Player.Wait(1);
        Player.DoubleTap("Quit/Close");
        // The tap on its own does not end the app. That happens only after Answer.
        Assert.False(Engine.Game.IsQuitting);
        Answer();
        Assert.True(Engine.Game.IsQuitting);
    }

    [Theory]
    [InlineData("Quit/Sign")]
    [InlineData("Quit/Zorla")]
    public void WhoTapsTheQuestionHearsItAgain(string asked)
    {
        Player.Wait(1);
        PressBackKey();
        Player.WaitFor("Quit");
        var voice = Scenes.Find<VoiceOverPlayer>()!;
        // The question is first spoken unasked. Waiting for its beginning and its end makes sure
        // that the speech heard after the tap comes from the tap.
        Player.WaitUntil(() => voice.IsSpeaking);
        Player.WaitUntil(() => !voice.IsSpeaking);
        Player.Tap(asked);
        Player.WaitUntil(() => voice.IsSpeaking, within: 0.5f);
        Assert.True(Player.Sees("Quit"));
    }

    /// <summary>
    /// The first press falls either 0.1 or 1.5 seconds after the gate was called up. In both cases
    /// three presses must add up to exactly one refusal.
    /// </summary>
    [Theory]
    [InlineData(0.1f)]
    [InlineData(1.5f)]
    public void TheBackKeyClosesTheGateAndNothingBehindIt(float seconds)
    {
        Player.Wait(1);
        Player.Tap("To Gallery");
        Arrive(Gallery);
        var refused = 0;
        App.ParentalAgeGate!.RevealForOneTimeVerification(null, () => refused++);
        Player.Wait(seconds);
        PressBackKey();
        Player.Wait(1.5f);
        PressBackKey();
        Player.Wait(0.1f);
        PressBackKey();
        Player.Wait(1.5f);
        Assert.Equal(1, refused);
        Assert.False(Player.Sees("Card"));
    }

    [Fact]
    public void TheBackKeyKeepsTheFilmThatItIsAskedAbout()
    {
        App.NavigateTo(GalleryItemController.DownloadGallery);
        Arrive(GalleryItemController.DownloadGallery);
        // The same dialog is shown twice with fresh counters, so an answer left over from the
        // first round would show in the second. The back key counts as keeping, and the scene
        // stays.
        for (var time = 0; time < 2; time++)
        {
            var (removed, kept) = (0, 0);
            DeleteConfirmationModal.instance!.ShowDeleteConfirmation(() => removed++, () => kept++);
            Player.Wait(1);
            PressBackKey();
            Player.Wait(1);
            Assert.Equal((0, 1), (removed, kept));
            Assert.Equal(GalleryItemController.DownloadGallery, Scenes.Current.Name);
        }
        // With no question open, the same key leaves the gallery for the map.
        PressBackKey();
        Arrive(Map);
    }

    [Fact]
    public void WildTappingAlwaysEndsOnAScreenThatLeadsOn()
    {
        // The fixed seed gives the same sequence of choices and pauses in each run, so a failure
        // can be repeated.
        var random = new Random(7);
        string[] things = ["Back", "Home", "To Gallery", "To Game", "Again", "NextButton"];
        for (var tap = 0; tap < 400; tap++)
        {
            var thing = things[random.Next(things.Length)];
            if (random.Next(6) == 0)
                PressBackKey();
            else if (Player.Sees(thing))
                Player.Tap(Player.PlaceOf(thing));
            // Pauses stay below half a second, so that taps also fall into running scene changes.
            Player.Wait(random.NextSingle() * 0.5f);
        }
        Player.WaitUntil(() => IsClear);
        // Each bare scene has one of these three buttons, so seeing one means that the walk did
        // not end on an empty or covered screen.
        Assert.True(Player.Sees("To Gallery") || Player.Sees("To Game") || Player.Sees("Again"));
        Assert.Empty(Errors);
    }
}
