/*
 * Plays the app from the start scene through map, gallery and games, once with the server and once
 * without, and then through a hundred random scene changes. The helpers form a chain: WaitForMap
 * leads to GoToNextPlace, which ends in the gallery, where PlayMemoryPairs and GoHome begin. Each
 * waits until its scene has settled, so they only work in that order. Files go to a temporary
 * folder that lasts for one test, and ready lists the scenes in the order in which they reported
 * themselves ready.
 */
using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Activities.Jigsaw;
using QUIB.Activities.Memory;
using QUIB.Framework;
using Screen = Engine.Screen;

namespace App.Tests.Shell;

/// <summary>Goes the road that every child goes, with nothing left out.</summary>
public class JourneyTests : AppTest
{
    const string Map = AppObjects.MapScene;
    const string Gallery = ZuveDedodivSceneController.SceneName;

    static readonly Vector2 Middle = Screen.Size / 2;

    /// <summary>The way home or back, whichever the screen has.</summary>
    static readonly Vector2 MenuButton = new(116, Screen.Height - 116);

    /// <summary>
    /// It stays the same over the Game.Reset within a test, so the second day finds what the first
    /// one stored.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("Zorla-").FullName;
    readonly List<string> ready = [];

    public JourneyTests()
    {
        AppFolders.Root = folder;
        AppController.sceneReady.FollowAlways(ready.Add);
    }

    public override void Dispose()
    {
        AppController.sceneReady -= ready.Add;
        // The base class cleans up while the root still points to the folder. Only then is the
        // root let go and the folder deleted.
        base.Dispose();
        AppFolders.Root = null;
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void TheWholeRoadIsOpenWithAndWithoutTheNetwork()
    {
        Scenes.Load(StartSceneController.SceneName);
        WaitForMap();
        foreach (var category in new[] { "play", "create", "watch" })
        {
            // Each drag moves the map on by one place, so the galleries come in the order of this
            // array.
            GoToNextPlace();
            Assert.Equal(category, ZuveDedodivListController.cachedGalleryName.Value);
            GoHome();
        }

        GoToNextPlace();
        // Forgets the scenes on the way here, so that the list below holds the two games alone. A
        // preloader in between would show up in it.
        ready.Clear();
        PlayMemoryPairs();
        // Nobody touches anything, and the next game comes.
        var played = App.CurrentActivityData;
        Player.WaitUntil(() => App.CurrentActivityData != played, within: 20);
        Arrive(JigsawScene.Name);
        // Their files came with the app, so nobody waits for them.
        Assert.Equal([MemoryPairsScene.Name, JigsawScene.Name], ready);
        Player.Tap("Top Menu/Back");
        Arrive(Gallery);
        GoHome();
        Assert.Empty(Errors);

        // The next day the server refuses every request, but what has been played can be played again.
        Game.Reset();
        // This comes after the reset and before the start scene, so the second day has no server
        // from its first moment.
        LoseTheServer();
        Scenes.Load(StartSceneController.SceneName);
        Player.WaitFor("Old Content");
        Player.Wait(1);
        Player.Tap("Old Content/NextButton");
        WaitForMap();
        GoToNextPlace();
        PlayMemoryPairs();
        Player.Tap("Top Menu/Back");
        Arrive(Gallery);
        GoHome();
    }

    [Fact]
    public void AHundredHastySceneChangesEndOnAWorkingMap()
    {
        Scenes.Load(StartSceneController.SceneName);
        WaitForMap();
        // The fixed seed gives the same sequence of choices in each run.
        var random = new Random(3);
        // Scenes that became ready are counted, not taps, since many taps fall into a running
        // change and lead to nothing.
        while (ready.Count < 100)
        {
            Player.Tap(Middle);
            Player.Wait(3 * random.NextSingle());
            // About one round in three uses the back key twice, the others tap the menu button
            // twice.
            if (random.Next(3) == 0)
            {
                PressBackKey();
                Player.Wait(0.1f);
                PressBackKey();
            }
            else
                Player.DoubleTap(MenuButton);
            Player.Wait(random.NextSingle());
        }

        Player.WaitUntil(() => !AppController.sceneTransitionInProgress);
        Player.Wait(3);
        // The last change may have ended in any scene. Back is pressed only outside the map, where
        // it would ask whether to quit.
        while (!IsIn(Map))
        {
            PressBackKey();
            Player.Wait(5);
        }
        GoToNextPlace();
        GoHome();
        Assert.Empty(Errors);
    }

    static void GoToNextPlace()
    {
        // Dragging 800 to the left brings the next place to the middle, where the tap then finds
        // it.
        Player.Drag(0.3f, Middle + new Vector2(400, 0), Middle - new Vector2(400, 0));
        Player.Wait(1);
        Player.Tap(Middle);
        Arrive(Gallery);
    }

    static void PlayMemoryPairs()
    {
        // First throws if no memory tile is in sight, which ends the test here instead of at a tap
        // on nothing.
        var tile = Scenes.FindAll<GalleryItemController>()
            .First(it => it.data is GameTemplateMatchingObject && IsInSight(it.Object));
        Player.Tap(Player.PlaceOf(tile.Object));
        Arrive(MemoryPairsScene.Name);
        Assert.Equal(tile.data, App.CurrentActivityData);
        MemoryPairsTests.Begin(0);
        MemoryPairsTests.FindAllPairs();
        Player.WaitFor("End Screen/Screen");
        Player.Wait(1);
    }

    static void WaitForMap()
    {
        // The map's name alone is too early, because its first run still moves the map.
        Player.WaitUntil(() => IsIn(Map) && !MapController.firstRun.Value, within: 20);
        Player.Wait(1);
        // With a known offer the test can tell which game follows: after memory-1 comes the
        // jigsaw.
        OfferOnly("memory-1", "jigsaw-1", "memory-2");
    }

    static void GoHome()
    {
        Player.Tap("Top Menu/Home");
        Arrive(Map);
        // The map comes nearer first.
        Player.Wait(1);
    }

    /// <summary>
    /// A tile close to an edge may be partly hidden, so its place has to keep 200 away from the
    /// sides.
    /// </summary>
    static bool IsInSight(SceneObject tile) =>
        Player.PlaceOf(tile) is { X: > 200, Y: > 200 } place && place.X < Screen.Width - 200;

    static void Arrive(string scene)
    {
        Player.WaitUntil(() => IsIn(scene), within: 15, what: $"{scene} is there");
        Player.Wait(1);
    }

    /// <summary>
    /// The name can change while the transition still runs, so both have to be asked.
    /// </summary>
    static bool IsIn(string scene) => Scenes.Current.Name == scene && !AppController.sceneTransitionInProgress;
}
