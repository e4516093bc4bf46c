using System.Runtime.InteropServices;
using Engine;
using static SDL.SDL3;

namespace Zorla.Desktop;

/// <summary>The window may go before the app has ended, as when a log-out takes the screen away.</summary>
static class LostWindow
{
    /// <summary>
    /// Another thread may notice first, such as the sound's. The game's own does so a moment later and saves more safely, unless it
    /// waits for the screen for ever.
    /// </summary>
    static readonly TimeSpan HeadStart = TimeSpan.FromSeconds(2);

    /// <summary>Saves all and ends the app.</summary>
    public static void End()
    {
        if (!SDL_IsMainThread())
            Thread.Sleep(HeadStart);
        Log.Warning("The window has gone, so the app ends.");
        Game.Quit();
        // Once all is saved, the app ends on the spot: libraries that are taken down would ask the screen again and wait for ever.
        AppDomain.CurrentDomain.ProcessExit += (_, _) => EndNow(1);
        Environment.Exit(1);
    }

    [DllImport("libc", EntryPoint = "_exit")] static extern void EndNow(int code);
}
