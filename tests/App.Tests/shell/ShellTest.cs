/*
 * Registers three bare scenes under the names of the map, the gallery and a game, and gives
 * derived tests the steps to start the app and wait for a scene. The constructor subscribes to two
 * signals, so that `ready` gathers the names of scenes in the order they became ready and
 * `entered` counts the entries to the map. Start loads the start scene, and StartToMap and Arrive
 * then let time run until their condition holds.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;
using QUIB.Framework;

namespace App.Tests.Shell;

/// <summary>
/// Starts the whole app, with a bare map, gallery and games of one button each, so that only the ways between them count.
/// </summary>
public abstract class ShellTest : AppTest
{
    protected const string Map = AppObjects.MapScene;
    protected const string Gallery = "ZuveDedodiv";
    protected const string Game = "Jigsaw";
    protected const string FirstActivity = "jigsaw-1";
    protected const string OtherActivity = "jigsaw-2";

    protected readonly List<string> ready = [];
    protected int entered;

    protected ShellTest()
    {
        Bare(Map, "To Gallery", () => App.NavigateTo(Gallery));
        Bare(Gallery, "To Game", () => App.NavigateToActivityScene(Record(FirstActivity), false, false));
        Bare(Game, "Again", () => App.ReplayActivity());
        Follow();
    }

    /// <summary>Again after a reset, which forgets all who listened.</summary>
    protected void Follow()
    {
        AppController.sceneReady.FollowAlways(ready.Add);
        StartSceneController.enterMapRequested.FollowAlways(CountEntry);
    }

    public override void Dispose()
    {
        StartSceneController.enterMapRequested -= CountEntry;
        LaunchLink.Take();
        base.Dispose();
    }

    protected static IActivityDataObject Record(string id) => App.DataManager.GetActivityDataObject(id)!;

    protected static void Start(string link = "")
    {
        // The link has to be set before the start scene loads. The single step lets callers look
        // up the scene's objects right afterwards.
        LaunchLink.Set(link);
        Scenes.Load(StartSceneController.SceneName);
        Engine.Game.Step();
    }

    protected void StartToMap()
    {
        Start();
        // Waits for exactly 1, so a test that starts a second time must set `entered` back to 0
        // first.
        Player.WaitUntil(() => entered == 1);
    }

    /// <summary>Waits until a scene is ready and nothing covers it any more.</summary>
    protected static void Arrive(string scene)
    {
        Player.WaitUntil(() => Scenes.Current.Name == scene && IsClear, what: $"{scene} is there and uncovered");
    }

    protected static bool IsClear =>
        !AppController.sceneTransitionInProgress && !App.fadeTransitioning && App.fadePanel!.Get<CanvasGroup>()!.Alpha == 0;

    /// <summary>
    /// A cover counts while it is visible or still takes touches. Without a cover the value is
    /// null, which matches neither pattern.
    /// </summary>
    protected static bool IsCovered => Scenes.Find("Cover")?.Get<CanvasGroup>() is { Alpha: > 0 } or { BlocksTouch: true };

    static void Bare(string scene, string button, Action does) => Scenes.Register(scene, root =>
    {
        root.Child("Canvas").With<Canvas>().Child(button).Sized(400, 400).Plain("#ffc83d").OnTap(does);
        root.Child("Controller").With<BareScreen>(screen =>
            screen.menuConfiguration = new(displayBackButton: scene != Map, ensureMenuIsRevealed: true));
    });

    void CountEntry() => entered++;

    sealed class BareScreen : SceneController;
}
