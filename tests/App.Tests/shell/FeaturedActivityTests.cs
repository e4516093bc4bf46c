/*
 * Opens the featured activity over the map twice: first without any data, until it goes away by
 * itself, then with an entry whose card leads into the game. The local Open waits until the
 * controller exists and no transition runs, so what follows can use the controller at once.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace App.Tests.Shell;

public class FeaturedActivityTests : ShellTest
{
    [Fact]
    public void AFeaturedActivityComesOnceItIsNamedAndElseLeavesUnseen()
    {
        StartToMap();
        Open();
        // Without data the map stays within reach after 5 seconds, and after 11 the overlay is
        // gone.
        Player.Wait(5);
        Assert.True(Player.CanReach("To Gallery"));
        Player.Wait(6);
        Assert.Null(Scenes.Find<ContentFeatureSceneController>());

        var feature = Open();
        feature.Run(feature.InitalizeWithCalendarData(
            new(new() { ["title_line1"] = "New today", ["activity_link"] = FirstActivity })));
        Player.Wait(1);
        Assert.Equal("New today", Player.Find<Text>("Featured/Card/Title").Content);
        Player.Tap("Featured/Card/Activity/GalleryTile");
        Arrive(Game);
        // Entering the game through the card counts as one visit in the session, kept as text.
        Assert.Equal("1", App.session["activity_count_" + FirstActivity]);
        Assert.Empty(Errors);

        static ContentFeatureSceneController Open()
        {
            App.JumpToScene(ContentFeatureSceneController.SceneName);
            Player.WaitUntil(() => Scenes.Find<ContentFeatureSceneController>() != null
                && !AppController.sceneTransitionInProgress);
            return Scenes.Find<ContentFeatureSceneController>()!;
        }
    }
}
