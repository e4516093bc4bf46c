/*
 * Checks how AppController moves between scenes, by way of its requests, its static events and the
 * scenes that end up loaded. The constructor registers empty scenes, starts the app and only then
 * attaches listeners that note each event in said, so the start itself leaves no notes. Most
 * requests go through Go, which lets the change finish, because a request made during a change is
 * refused.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core.Tests;

namespace App.Tests.Platform;

public class NavigationTests : PlatformTest
{
    readonly List<string> said = [];
    readonly AppController app;

    public NavigationTests()
    {
        foreach (string scene in new[] { "Map", "Gallery", "Game", "Overlay" })
            Scenes.Register(scene, _ => { });
        // "Map" is both the first scene and the base scene, the one that failed or unknown targets
        // fall back to.
        app = Start(it => it.sceneToLoadOnStart = it.baseScene = "Map");
        AppController.sceneLoadStarted.FollowAlways(scene => said.Add($"started {scene}"));
        AppController.sceneLoaded.FollowAlways(scene => said.Add($"loaded {scene}"));
        AppController.sceneReadyForTransition.FollowAlways(scene => said.Add($"ready for transition {scene}"));
        AppController.sceneReady.FollowAlways(scene => said.Add($"ready {scene}"));
    }

    [Fact]
    public void ASceneChangeTellsItsStepsInOrderAndRefusesOthersMeanwhile()
    {
        app.NavigateTo("Gallery");
        // Comes while the change to "Gallery" is running and must leave no trace in the notes.
        app.NavigateTo("Game");
        Assert.True(AppController.sceneTransitionInProgress);
        Seconds(1);

        Assert.Equal(["started Gallery", "loaded Gallery", "ready for transition Gallery", "ready Gallery"], said);
        Assert.Equal("Gallery", Scenes.Current.Name);
        Assert.False(AppController.sceneTransitionInProgress);
    }

    [Fact]
    public void BackFollowsTheHistoryAndAnUnknownSceneLeadsToTheBaseScene()
    {
        Go(() => app.NavigateTo("Gallery"));
        Go(() => app.NavigateTo("Game"));
        Assert.Equal("Gallery", AppController.GetLastSceneInHistory());
        Go(app.NavigateBack);
        Assert.Equal("Gallery", Scenes.Current.Name);
        // The history now names "Start", but the next step back leads to the base scene "Map"
        // instead.
        Assert.Equal("Start", AppController.GetLastSceneInHistory());
        Go(app.NavigateBack);
        Assert.Equal("Map", Scenes.Current.Name);

        Go(() => app.NavigateTo("Gallery"));
        Go(() => app.NavigateTo("Nowhere"));
        Assert.Equal("Map", Scenes.Current.Name);
    }

    [Fact]
    public void TheFirstSceneIsReadyOnlyAfterTheStartButtonAndTheCatalogue()
    {
        using var server = new FileServer();
        server["all.json"] = """[{"id":"1","__type":"base_activity_data","build":"1.0"}]""";
        server["play.json"] = """[{"id":"1"}]""";
        // Has to point to the local server before Initialize asks for the catalogue.
        app.DataManager.BaseProdUrl = server.Url;

        app.LoadFirstScene();
        // The button alone is not enough: the scene is loaded and current but not reported ready
        // until the catalogue has come too.
        app.OnStartButtonPressed();
        Seconds(1);
        Assert.Equal("Map", Scenes.Current.Name);
        Assert.DoesNotContain("ready Map", said);

        app.DataManager.Initialize(null, ["play"]);
        Seconds(1);
        Assert.Contains("ready Map", said);
    }

    [Fact]
    public void AFailingListenerOrSceneNeverBlocksNavigation()
    {
        Scenes.Register("Broken", _ => throw new InvalidOperationException("This scene cannot be built."));
        // Stays attached for the rest of the test, so each later change has to get past it.
        AppController.sceneLoadStarted.FollowAlways(_ => throw new InvalidOperationException("This listener always fails."));

        Go(() => app.NavigateTo("Gallery"));
        Assert.Equal("Gallery", Scenes.Current.Name);

        Go(() => app.NavigateTo("Broken"));
        Assert.Equal("Map", Scenes.Current.Name);
        // The id kept by the application has to follow the fallback and not stay at the scene that
        // failed.
        Assert.Equal("Map", app.Application.CurrentSceneId);
        // Shows that the failure did not leave a transition in progress, which would refuse this
        // request.
        Go(() => app.NavigateTo("Gallery"));
        Assert.Equal("Gallery", Scenes.Current.Name);
    }

    [Fact]
    public void AnAdditiveSceneReplacesTheOneThatIsOpen()
    {
        var closed = new List<string>();
        AppController.additiveUnloadCompleted.FollowAlways(closed.Add);
        Go(() => app.AdditiveLoad("Overlay"));
        // Asking for the scene that is already open closes nothing; only the different one below
        // does.
        Go(() => app.AdditiveLoad("Overlay"));
        Assert.Empty(closed);
        Go(() => app.AdditiveLoad("Game"));
        Assert.Equal(["Overlay"], closed);
        // The additive scene lies on top of "Start", which stays loaded.
        Assert.Equal(["Kept", "Start", "Game"], Scenes.Loaded.Select(scene => scene.Name));
    }

    [Fact]
    public void APopUpIsHandedOverBeforeItsFirstFrameAndReportsItsEnd()
    {
        Scene? open = null;
        bool hasClosed = false;
        Go(() => app.DisplayPopUpScene("Overlay", scene => open = scene, () => hasClosed = true));
        Assert.Equal("Overlay", open?.Name);
        Assert.False(hasClosed);
        // The pop-up is unloaded directly and not through the app, and its end is still reported.
        Scenes.Unload(open!);
        Steps(2);
        Assert.True(hasClosed);

        bool wasRefused = false;
        // A pop-up that cannot open reports its end as well, so a caller waiting for it can go on.
        Go(() => app.DisplayPopUpScene("Nowhere", null, () => wasRefused = true));
        Assert.True(wasRefused);
    }

    static void Go(Action request)
    {
        // One second is sixty steps, time enough for a change to finish.
        request();
        Seconds(1);
    }
}
