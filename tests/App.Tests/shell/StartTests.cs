/*
 * Follows the app from the start scene to what comes first: the map, the target of a link, a
 * greeting, or a dialog when content cannot be loaded. Tests call Start, set the conditions before
 * or just after it, and let time run until `entered`, `ready` or the current scene shows the
 * result. The server is lost before Start, while the greeting's date and the refusal of an
 * activity are arranged after the first step.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;
using QUIB.Framework;

namespace App.Tests.Shell;

public class StartTests : ShellTest
{
    [Fact]
    public void TheCoverGoesWhenTheMapIsThereAndTheMapBeginsOnce()
    {
        Start();
        Assert.True(IsCovered);
        Player.WaitUntil(() => entered == 1);
        // One more second gives a second entry time to happen, which the count below would then
        // show.
        Player.Wait(1);

        Assert.Equal(Map, Scenes.Current.Name);
        Assert.Equal(1, entered);
        Player.Tap("To Gallery");
        Arrive(Gallery);
        Assert.Null(Scenes.Find("Cover"));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The second value shows that the number is not simply rounded: 0.257 gives 25%, not 26%. 0.95
    /// already reads 100%, and at 0 the number is left out.
    /// </summary>
    [Theory]
    [InlineData("EVENT_MAP_PRELOAD_APP", 0.257f, "Finding Mr.Plonkus 25%")]
    [InlineData("EVENT_PRELOAD_APP", 0.5f, "Buttoning up Coats 50%")]
    [InlineData("EVENT_PRELOAD_APP", 0.95f, "Feeding The Chickens 100%")]
    [InlineData("EVENT_PRELOAD_APP", 0, "Buttoning up Coats")]
    public void TheStatusLineTellsWhatIsLoading(string content, float percent, string line)
    {
        Start();
        var screen = Scenes.Find<StartSceneController>()!;
        screen.UpdatePercent(content, percent);
        Assert.Equal(line, screen.appLoadStatusText!.Content);
    }

    [Fact]
    public void AfterDaysAwayTheGreetingComesBeforeTheMap()
    {
        Start();
        // The date is set after the first step and still brings the greeting, so it is read later
        // than that.
        App.PlayerPrefsManager.WelcomeBackAppOpenDate = DateTime.UtcNow.AddDays(-3.1);
        Player.WaitFor("Welcome Back");
        Player.WaitFor("Zorla Muddy");
        Assert.Equal(0, entered);

        Player.DoubleTap("Close");
        // The short limit ties the entry to the tap; a greeting that is left alone gets 15 seconds
        // in the next test.
        Player.WaitUntil(() => entered == 1, within: 2);
        Assert.False(Player.Sees("Welcome Back"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void TheGreetingGoesByItself()
    {
        Start();
        App.PlayerPrefsManager.WelcomeBackAppOpenDate = DateTime.UtcNow.AddDays(-30);
        Player.WaitFor("Welcome Back");
        Player.WaitUntil(() => entered == 1, within: 15);
        // Once shown, the greeting is no longer due, although the date was set 30 days back.
        Assert.False(WelcomeBackSceneController.ShowWelcomeBackScene());
    }

    [Theory]
    [InlineData("jigsaw-1", Game)]
    [InlineData("no-such-activity", Map)]
    public void ALinkOpensItsActivityOrElseTheMap(string activity, string scene)
    {
        Start($"zorla://play?activity={activity}");
        Arrive(scene);
        // Three idle seconds would bring out a cover that comes back after the scene has arrived.
        Player.Wait(3);
        Assert.False(IsCovered);

        if (scene == Map)
            return;
        // The map was never entered, but the ways out are there all the same.
        PressBackKey();
        Arrive(Map);
        PressBackKey();
        Player.WaitFor("Quit");
    }

    [Fact]
    public void ALinkThatIsRefusedLeadsToTheMap()
    {
        Start("zorla://play?activity=jigsaw-1");
        // Files and network go only after the first step, when the link is already set but not yet
        // followed. The activity can then not be opened, and the map is entered in its place.
        TakeFilesAway();
        App.simulateOffline = true;
        Player.WaitUntil(() => entered == 1);
        Assert.Equal(Map, Scenes.Current.Name);
    }

    [Theory]
    [InlineData("Jigsaw", Game)]
    [InlineData("Start", Map)]
    [InlineData("Nowhere", Map)]
    public void ALinkToASceneOpensItInPlaceOfTheMap(string name, string scene)
    {
        Start($"zorla://try?scene={name}");
        Arrive(scene);
        Player.Wait(3);
        Assert.False(IsCovered);
    }

    [Fact]
    public void ALinkToAnOverlayShowsItOverTheMap()
    {
        Start("zorla://try?scene=" + WelcomeBackSceneController.SceneName);
        Arrive(Map);
        // An overlay is loaded beside the map, so its name appears as the additive scene while the
        // current scene stays the map.
        Player.WaitUntil(() => App.Application.CurrentAdditiveSceneId == WelcomeBackSceneController.SceneName);
        Assert.Equal(Map, Scenes.Current.Name);
    }

    [Fact]
    public void ALinkInTheMiddleOfASceneChangeWaitsForItsEnd()
    {
        StartToMap();
        Player.Tap("To Gallery");
        // Half a second after the tap the change to the gallery is still running. The gallery must
        // become ready first, and only then may the linked game arrive.
        Player.Wait(0.5f);
        LaunchLink.Set("zorla://play?activity=jigsaw-1");
        LookAway();
        Player.WaitUntil(() => ready.Contains(Gallery));
        Arrive(Game);
        Assert.Equal("jigsaw-1", App.CurrentActivityData?.Id);
    }

    [Fact]
    public void WithoutAnyContentADialogSaysSoAndEndsTheApp()
    {
        LoseTheServer();
        Start();
        Player.WaitFor("No Content", within: 60);
        Player.Wait(3);
        Player.DoubleTap("Close");
        Assert.True(Engine.Game.IsQuitting);
    }

    [Fact]
    public void OnceTheInternetIsBackTheStartGoesOn()
    {
        LoseTheServer();
        Start();
        Player.WaitFor("No Content", within: 60);
        Player.Wait(1);
        // The address must be right again before the tap, since the retry loads from it without a
        // new start.
        App.DataManager.BaseProdUrl = BundledContent.BaseUrl;
        Player.Tap("Try Again");
        Player.WaitUntil(() => entered == 1, within: 60);
        Assert.False(Player.Sees("No Content"));
    }

    [Fact]
    public void WithContentOfAnEarlierStartTheAppGoesOn()
    {
        var folder = Directory.CreateTempSubdirectory("Zorla-").FullName;
        try
        {
            // A folder of its own lets the content of the first start outlive the reset, so that
            // the second start has something old to fall back on.
            AppFolders.Root = folder;
            StartToMap();
            Engine.Game.Reset();
            // The reset dropped the listeners, and `entered` still holds 1 from the first start.
            // Without both of these lines the wait for the second entry would prove nothing.
            Follow();
            entered = 0;
            LoseTheServer();
            Start();
            Player.WaitFor("Old Content", within: 60);
            Player.WaitUntil(() => entered == 1, within: 60);
            Player.Wait(1);
            // The back key answers the dialog, not the map below it.
            PressBackKey();
            Player.WaitForEnd("Old Content");
            Assert.False(Player.Sees("Quit"));
            Player.Tap("To Gallery");
            Arrive(Gallery);
        }
        finally
        {
            // The reset comes first, so that the app has let go of the folder before it is
            // deleted.
            Engine.Game.Reset();
            AppFolders.Root = null!;
            Directory.Delete(folder, recursive: true);
        }
    }
}
