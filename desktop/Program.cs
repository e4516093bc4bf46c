using System.Diagnostics;
using Engine;
using Zorla.Desktop;

var options = Options.Read(args);
if (options == null)
    return 2;
var t0 = (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds;
Log.Info($"main {t0}");
using var window = new Window(options.Window);
Log.Info($"window {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds}");
window.Play();
return 0;
