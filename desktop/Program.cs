/*
 * Starts the app as its command line asks and ends with an exit code: 2 without usable options,
 * also after --help, 1 when pictures, a scene or OpenGL are missing. The engine is reset and the
 * scenes are registered first, because what follows looks them up by name. Then it names them,
 * hands over to Trial, or plays until the game quits.
 */
using System.Diagnostics;
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Activities;
using QUIB.Framework;
using Zorla.Desktop;

var options = Options.Read(args);
if (options == null)
    return 2;

AppDomain.CurrentDomain.UnhandledException += (_, end) => Log.Error($"The app has to end: {end.ExceptionObject}");
TaskScheduler.UnobservedTaskException += (_, lost) => Log.Error("Work beside the game failed", lost.Exception);
NativeHeap.ReturnLargeBlocks();
// Pictures and measurements can be had again; each play is new.
Game.Reset(seed: options.Shot != null || options.Bench > 0 ? 0 : Environment.TickCount);
AppController.IsForTesters = options.IsForTesters;
Drawing.Bars = Palette.Ink;
AppScenes.Register();
GameScenes.Register();
Samples.Register();
if (!options.NamesScenes && !Directory.Exists(Path.Combine(Resources.Home, "build/content")))
{
    Console.Error.WriteLine("The app's pictures are yet to be drawn. Please start it with ./run, which does that first.");
    return 1;
}
try
{
    // The first match wins: --shot together with --bench only draws the file.
    return options switch
    {
        { NamesScenes: true } => NameScenes(),
        { Shot: { } file } => Trial.Shoot(options, file),
        { Bench: > 0 } => Trial.Measure(options),
        _ => Play(),
    };
}
catch (PlatformNotSupportedException error)
{
    Log.Error(error.Message);
    return 1;
}

static int NameScenes()
{
    foreach (var name in Scenes.Names)
        Console.WriteLine(name);
    return 0;
}

string FirstScene()
{
    if (options.Scene == null || Scenes.CanLoad(options.Scene))
        return options.Scene ?? AppScenes.First;
    Log.Error($"There is no scene \"{options.Scene}\" (--scenes names them all); the app begins as always.");
    return AppScenes.First;
}

int Play()
{
    // A scene that is started for itself may run beside the app.
    using var copy = options.Scene == null ? OnlyCopy.Claim(options.Link) : null;
    // Without --scene, null means that another copy has taken the link; with it, null is expected.
    if (copy == null && options.Scene == null)
        return 0;

    LaunchLink.Set(options.Link ?? "");
    Game.IsRealTime = options.At == 0;
    // Open leaves the loading to the window's steps. Load steps until the scene is there, so the
    // seconds of --at count from then.
    if (options.At == 0)
        SceneTrial.Open(FirstScene());
    else if (Trial.Load(options) == null)
        return 1;
    // At 60 steps a second, 2.5 makes 150 steps and 0 makes none.
    Trial.Pass(options.At);
    Game.IsRealTime = true;

    StartSceneController.enterMapRequested.FollowAlways(() => Report("The map may begin"));
    SoundDevice? sound = null;
    using var window = new Window(options.Window);
    window.Shown += () =>
    {
        Report("First picture");
        sound = new();
        window.SetIcon("ui/app.png");
        copy?.Listen(link =>
        {
            window.ComeToFront();
            DeepLinkHandler.Instance.OnDeepLinkActivated(link);
        });
    };
    window.Play();
    // Null if no picture was ever shown. The window goes after the sound, then the copy.
    sound?.Dispose();
    return 0;
}

static void Report(string moment) =>
    Log.Info($"{moment} {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds:0} ms after the start");
