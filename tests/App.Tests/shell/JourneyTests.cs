using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Activities.Jigsaw;
using QUIB.Framework;

namespace App.Tests.Shell;

public class JourneyTests : AppTest
{
    [Fact]
    public void AChildFindsAGameAndTheWayHome()
    {
        Scenes.Load(StartSceneController.SceneName);
        // The map is a place to touch all over, and its middle is the door.
        Player.WaitUntil(() => Scenes.Current.Name == AppObjects.MapScene && !ScrollingMapController.animating, within: 20);
        Player.Wait(1);
        Player.Tap(new System.Numerics.Vector2(Screen.Width / 2f, Screen.Height / 2f));
        Player.WaitUntil(() => IsIn(ZuveDedodivSceneController.SceneName));

        Player.Wait(2);
        var tile = Scenes.FindAll<GalleryItemController>().First(it => it.data is GameTemplatePuzzleObject && IsInSight(it.Object));
        Player.Tap(Player.PlaceOf(tile.Object));
        Player.WaitUntil(() => IsIn(JigsawScene.Name), within: 15);
        Assert.Equal(tile.data, App.CurrentActivityData);

        Player.Wait(1);
        Player.Tap("Top Menu/Back");
        Player.WaitUntil(() => IsIn(ZuveDedodivSceneController.SceneName));
        Player.Wait(1);
        Player.Tap("Top Menu/Home");
        Player.WaitUntil(() => IsIn(AppObjects.MapScene));
        Assert.Empty(Errors);
    }

    static bool IsInSight(SceneObject tile) => Player.PlaceOf(tile) is { X: > 200, Y: > 200 } place && place.X < Screen.Width - 200;

    static bool IsIn(string scene) => Scenes.Current.Name == scene && !AppController.sceneTransitionInProgress;
}
