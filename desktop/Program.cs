using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Activities;
using Zorla.Desktop;

var options = Options.Read(args);
if (options == null)
    return 2;

Game.Reset();
AllScenes.Register();
Samples.Register();
if (options.NamesScenes)
{
    foreach (var name in Scenes.Names)
        Console.WriteLine(name);
    return 0;
}
if (options.Shot is { } file)
    return Trial.Shoot(options, file);
if (options.Bench > 0)
    return Trial.Measure(options);

using var copy = OnlyCopy.Claim(options.Link);
if (copy == null)
    return 0;

Game.IsRealTime = options.At == 0;
LaunchLink.Set(options.Link ?? "");
if (options.Scene == null || Scenes.Load(options.Scene) == null)
    Scenes.Load(AllScenes.First);
Trial.Pass(options.At);
Game.IsRealTime = true;

using var window = new Window(options.Window);
using var sound = new SoundDevice();
copy.Listen(link =>
{
    window.ComeToFront();
    if (link == "")
        return;
    // The app looks for a link each time it comes back to the front.
    LaunchLink.Set(link);
    Game.Pause(true);
    Game.Pause(false);
});
window.Play();
return 0;
