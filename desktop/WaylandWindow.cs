using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Zorla.Desktop;

/// <summary>
/// What SDL does not do for a window of Wayland. It speaks through the library that SDL has loaded for it; elsewhere nothing happens.
/// </summary>
static unsafe class WaylandWindow
{
    /// <summary>
    /// Ends the app when a log-out takes the screen away. SDL tells the game of it, which then ends by itself; but often SDL waits
    /// for the screen for ever, while the sound goes on.
    /// </summary>
    public static void EndWithScreen(SDL_Window* window)
    {
        var display = SDL_GetPointerProperty(SDL_GetWindowProperties(window), "SDL.window.wayland.display"u8, 0);
        if (display == 0)
            return;
        var connection = wl_display_get_fd(display);
        new Thread(() => EndAfter(connection)) { IsBackground = true }.Start();
    }

    static void EndAfter(int connection)
    {
        // The system's pollfd. It names no event to wait for, so only the end is told.
        var watched = stackalloc int[] { connection, 0 };
        while (poll(watched, 1, -1) != 1)
            continue;
        LostWindow.End();
    }

    [DllImport("libwayland-client.so.0")] static extern int wl_display_get_fd(nint display);
    [DllImport("libc")] static extern int poll(int* watched, nuint count, int milliseconds);
}
