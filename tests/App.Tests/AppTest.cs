using System.Numerics;
using Engine;
using Engine.Tests;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;
using Newtonsoft.Json.Linq;
using QUIB.Activities;
using QUIB.Activities.Dots;
using QUIB.Framework;
using Screen = Engine.Screen;

namespace App.Tests;

/// <summary>Plays the real app: its scenes, its content and its services, on an empty folder that goes with the test.</summary>
public abstract class AppTest : IDisposable
{
    readonly List<ErrorLine> errors = [];

    protected AppTest()
    {
        Restart();
        Log.Written += Listen;
    }

    /// <summary>Begins anew, as after the start of the app.</summary>
    protected static void Restart(int seed = 0)
    {
        Game.Reset(seed);
        AppScenes.Register();
        GameScenes.Register();
    }

    protected static ZorlaAppController App => ZorlaAppController.Instance!;

    /// <summary>Every error line since the start; most tests end with none.</summary>
    protected IReadOnlyList<ErrorLine> Errors => errors;

    /// <summary>Opens one scene by itself, with an activity that is played there.</summary>
    protected static void Enter(string scene, string? activity = null)
    {
        SceneTrial.Open(scene, activity);
        Player.WaitUntil(() => Scenes.Current.Name == scene, within: 10, what: $"the scene \"{scene}\" is there");
    }

    /// <summary>
    /// Leaves the play gallery with a few known games, for roads that lead through it: the app's own come and go.
    /// </summary>
    protected static void OfferOnly(params string[] activities)
    {
        var few = new JArray(activities.Select(id => new JObject { ["id"] = id }));
        Assert.True(((DataManager)App.DataManager).ParseFilteredActivities("play", few.ToString()));
    }

    /// <summary>From now on, games and films count as fetched from somewhere, and there are pages and buttons for that.</summary>
    protected static void UseAService() => App.DataManager.BaseProdUrl = "https://service.invalid/";

    /// <summary>Begins a game at "easy", "medium" or "hard", as a child does: touch to choose, touch again to start.</summary>
    protected static void StartAt(string level)
    {
        Player.WaitFor("Difficulty Chooser");
        Player.Wait(0.2f);
        Player.Tap(level);
        Player.Wait(0.3f);
        if (level != "easy")
            Player.Tap(level);
        Player.WaitForEnd("Difficulty Chooser");
    }

    /// <summary>Waits for the end of a game, and starts it anew.</summary>
    protected static void PlayAgain(float within)
    {
        Player.WaitFor("ReplayButton", within);
        Player.Wait(1);
        Player.Tap("ReplayButton");
    }

    /// <summary>Plays an activity that no catalogue has, in the scene that is open.</summary>
    protected static void PlayNew<TActivity>(JObject activity) where TActivity : class, IActivityDataObject
    {
        var record = App.Container.Resolve<IZorlaDataObjectsFactory>().GetNew<TActivity>();
        record.InitializeWithJson(activity);
        App.DataManager.CurrentActivity = record;
        App.ReplayActivity();
        Player.Wait(3);
    }

    /// <summary>How an activity names a picture of content/pictures.</summary>
    protected static JObject Address(string picture) => new() { ["https"] = $"https://content.invalid/{picture}" };

    /// <summary>Answers the gate's question as somebody of that age.</summary>
    protected static void Answer(int age = 40)
    {
        Player.WaitFor("Parental Gate/Card");
        Player.Wait(1);
        foreach (var digit in (DateTime.Now.Year - age).ToString())
            Player.Tap("Parental Gate/Card/" + digit);
        Player.Wait(1.5f);
    }

    protected static bool IsHeard(string sound) => Player.Find<AudioSource>("Sounds/" + sound).IsPlaying;

    /// <summary>Who only taps a thing that wants to be dragged sees a hand drag it after the third tap.</summary>
    protected static void AssertTapsCallTheHand(SceneObject thing)
    {
        var hand = Scenes.Find<GestureHand>()!;
        for (var tap = 0; tap < 3; tap++)
        {
            Assert.False(hand.IsShowing);
            Player.Tap(thing);
            Player.Wait(0.6f);
        }
        Assert.True(hand.IsShowing);
    }

    /// <summary>
    /// Makes every move that the tutorial would show now, until something comes into view: by itself, the end of the game.
    /// </summary>
    protected static void FollowTheHand(string to = "ReplayButton", float within = 300) =>
        FollowTheHand(() => Player.Sees(to), $"\"{to}\"", within);

    protected static void FollowTheHand(Func<bool> isThere, string to, float within)
    {
        const float QuickMove = 0.4f;
        for (var end = Game.Time + within; !isThere(); Player.Wait(0.4f))
        {
            Assert.True(Game.Time < end, $"The hand does not lead to {to}. Next: {NextMove}\n{Player.DescribeScreen()}");
            // No finger reaches what is outside the screen.
            if (NextMove is { } move && PathOf(move) is var way && way[0] == Screen.Inside(way[0]))
                Player.Drag(move is Way.Hold or Way.Rub ? move.Seconds : QuickMove, way);
        }
    }

    /// <summary>What a child is shown when it waits: by the hand, or by the dots themselves.</summary>
    protected static Way? NextMove => Scenes.Find<Tutorial>()?.NextMove
        ?? (Scenes.Find<ConnectTheDotsGameController>() is { activeDots: [_, _, ..] dots } game
            ? new Way.Drag(dots[game.dotIndex % dots.Count].Object, dots[(game.dotIndex + 1) % dots.Count].Object)
            : null);

    /// <summary>Where a finger goes that makes a move.</summary>
    protected static Vector2[] PathOf(Way move)
    {
        const int Points = 24;
        return [.. Enumerable.Range(0, Points + 1).Select(i => Camera.Main.ToScreen(move.At((float)i / Points)))];
    }

    /// <summary>The window is hidden for a moment, whatever the hands are doing.</summary>
    protected static void LookAway()
    {
        Game.Pause(true);
        Game.Pause(false);
    }

    /// <summary>For hands that touch everything: nobody leaves the game.</summary>
    protected static void TakeMenuAway() => MenuController.instance!.Object.SetActive(false);

    protected static void Press(Key key)
    {
        Input.SetKey(key, true);
        Player.Wait(0.05f);
        Input.SetKey(key, false);
        Player.Wait(0.15f);
    }

    protected static void PressBackKey()
    {
        Input.SetKey(Key.Back, true);
        Game.Step();
        Input.SetKey(Key.Back, false);
    }

    /// <summary>
    /// Until the next start, the files of activities have to be fetched first, as if they had not come with the app.
    /// </summary>
    protected static void TakeFilesAway() => BundledContent.Installed = new(Path.Combine(Path.GetTempPath(), "nothing"));

    /// <summary>From the next start on, the content's server refuses every request.</summary>
    protected static void LoseTheServer() => Scenes.Register(StartSceneController.SceneName, root =>
    {
        StartScene.Build(root);
        root.Find<ZorlaAppController>(inactive: true)!._baseProdUrl = "http://127.0.0.1:9/";
    });

    public virtual void Dispose()
    {
        Log.Written -= Listen;
        Game.Reset();
        GC.SuppressFinalize(this);
    }

    void Listen(string level, string text)
    {
        if (level != "error")
            return;
        lock (errors)
            errors.Add(new(text));
    }
}
