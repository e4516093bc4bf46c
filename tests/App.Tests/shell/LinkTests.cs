/*
 * Sends deep links into the running app at awkward moments and checks which scene it ends on and
 * in what state the map is left. Follow hands an address straight to the handler. Tests that look
 * at the map's own controller register MapScene.Build before Start, because the builder has to be
 * known when the map is loaded.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace App.Tests.Shell;

/// <summary>Links that come while the app runs, at moments that suit nobody.</summary>
public class LinkTests : ShellTest
{
    static void Follow(string query) => DeepLinkHandler.Instance.OnDeepLinkActivated("zorla://play?" + query);

    [Theory]
    [InlineData("activity=no-such-activity")]
    [InlineData("scene=Nowhere")]
    public void ALinkToNowhereJustBeforeTheMapBeginsLeavesTheMapAsItIs(string query)
    {
        Scenes.Register(Map, MapScene.Build);
        Start();
        Player.WaitUntil(() => Scenes.Current.Name == Map);
        // The map is the current scene but has not been entered yet, and the link falls into just
        // this gap.
        Assert.Equal(0, entered);
        Follow(query);
        Player.WaitUntil(() => entered == 1);
        Player.Wait(2);
        // At 0 the map has not scrolled towards anything.
        Assert.Equal(0, Scenes.Find<ScrollingMapController>()!.SceneContainer!.Transform.LocalX);
    }

    [Theory]
    [InlineData("scene=Jigsaw")]
    [InlineData("activity=jigsaw-1")]
    public void ALinkThatComesWhileTheMapIsBuiltOpensItsGameAfterIt(string query)
    {
        Scenes.Register(Map, MapScene.Build);
        Start();
        // The link comes in the middle of the change and has to wait until that is over.
        Player.WaitUntil(() => AppController.sceneTransitionInProgress);
        Follow(query);
        Arrive(Game);
        PressBackKey();
        Arrive(Map);
        Player.Wait(2);
        // Opening a game brings the map nearer. A scale of 1 shows that it has gone back.
        Assert.Equal(1, Scenes.Find<ScrollingMapController>()!.SceneContainer!.Transform.UniformScale, 0.01f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void AMapThatTheStartDidNotLeadToBeginsByItself(float secondsAfterTheStart)
    {
        Scenes.Register(Map, MapScene.Build);
        // This start goes to the game and passes the map by, so the map has to begin without being
        // told to by the start scene.
        Start("zorla://try?scene=Jigsaw");
        Arrive(Game);
        Player.Wait(secondsAfterTheStart);
        Follow("scene=" + Map);
        Arrive(Map);
        Player.Wait(2);
        Assert.Equal(0, Scenes.Find<ScrollingMapController>()!.SceneContainer!.Transform.LocalX);
    }

    [Fact]
    public void ALinkToAnOverlayShowsItOverTheMapAlsoFromElsewhere()
    {
        StartToMap();
        Player.Tap("To Gallery");
        Arrive(Gallery);
        Follow("scene=" + WelcomeBackSceneController.SceneName);
        Player.WaitFor("Welcome Back");
        Arrive(Map);
    }

    [Fact]
    public void AnOverlayWithoutAnythingToShowLeavesTheMenuAlone()
    {
        StartToMap();
        MenuController.instance!.Reveal();
        MenuController.instance.ManageDisplay(new(displayConfigButton: true));
        Follow("scene=" + ContentFeatureSceneController.SceneName);
        // The overlay gets no data and goes away by itself after some seconds. Looking once a
        // second covers the time before, during and after that.
        for (var second = 0; second < 15; second++)
        {
            Player.Wait(1);
            Assert.True(Player.CanReach("Config"));
        }
    }

    [Fact]
    public void ALinkWaitsForTheAnswerToAQuestion()
    {
        StartToMap();
        PressBackKey();
        Player.WaitFor("Quit");
        Player.Wait(1);
        // While the question is open the link is held back. The answer that keeps the child in the
        // app lets it go on to its game.
        Follow("activity=jigsaw-1");
        Player.Wait(3);
        Assert.Equal(Map, Scenes.Current.Name);
        Player.Tap("Quit/NextButton");
        Arrive(Game);
    }
}
