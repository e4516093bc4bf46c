using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Zorla.Desktop;

/// <summary>
/// What SDL does not do for a window of X11. It speaks through the library that SDL has loaded for it; elsewhere nothing happens.
/// </summary>
static unsafe class X11Window
{
    const string X11 = "libX11.so.6";
    const string Saver = "libXss.so.1";
    const int ClientMessage = 33;
    const nint ToWindowManager = 1 << 20 | 1 << 19;
    const nint FromUser = 2;

    /// <summary>
    /// Asks the window manager to show a window, wherever it is. SDL maps it by itself and waits until that has happened, which
    /// never does for one on another desktop.
    /// </summary>
    /// <returns>False when this is no window of X11, or nobody there understands the question.</returns>
    public static bool Activate(SDL_Window* window)
    {
        var display = DisplayOf(window);
        var id = (nuint)SDL_GetNumberProperty(SDL_GetWindowProperties(window), "SDL.window.x11.window"u8, 0);
        if (display == 0 || id == 0)
            return false;
        var root = XDefaultRootWindow(display);
        if (Read(root, "_NET_SUPPORTING_WM_CHECK") == null)
            return false;
        if (Read(id, "_NET_WM_DESKTOP") is { } desktop)
            Send(root, "_NET_CURRENT_DESKTOP", desktop);
        Send(id, "_NET_ACTIVE_WINDOW", FromUser);
        XFlush(display);
        return true;

        nuint Atom(string name) => XInternAtom(display, name, 0);

        nint? Read(nuint of, string name)
        {
            if (XGetWindowProperty(display, of, Atom(name), 0, 1, 0, 0, out _, out _, out var count, out _, out var value) != 0 || value == null)
                return null;
            nint? read = count > 0 ? *value : null;
            XFree(value);
            return read;
        }

        void Send(nuint about, string what, nint value)
        {
            // Xlib's XClientMessageEvent, in the room of the largest event. Each field takes that of a pointer: type, serial number,
            // whether it was sent, display, window, what it says, the bits of a value, and up to five values.
            var message = stackalloc nint[24];
            (message[0], message[4], message[5], message[6], message[7]) = (ClientMessage, (nint)about, (nint)Atom(what), 32, value);
            XSendEvent(display, root, 0, ToWindowManager, message);
        }
    }

    /// <summary>
    /// Lets the screen saver begin again. Where no service of the desktop holds it back, SDL does so itself and never takes it back.
    /// </summary>
    public static void AllowScreenSaver(SDL_Window* window)
    {
        var display = DisplayOf(window);
        if (display == 0 || !NativeLibrary.TryLoad(Saver, out _))
            return;
        // Older ones don't know the request, and that would end the app.
        if (XScreenSaverQueryVersion(display, out var major, out var minor) == 0 || (major, minor).CompareTo((1, 1)) < 0)
            return;
        XScreenSaverSuspend(display, 0);
        XFlush(display);
    }

    static nint DisplayOf(SDL_Window* window) =>
        SDL_GetPointerProperty(SDL_GetWindowProperties(window), "SDL.window.x11.display"u8, 0);

    [DllImport(Saver)] static extern int XScreenSaverQueryVersion(nint display, out int major, out int minor);
    [DllImport(Saver)] static extern void XScreenSaverSuspend(nint display, int suspend);
    [DllImport(X11)] static extern nuint XDefaultRootWindow(nint display);
    [DllImport(X11)] static extern nuint XInternAtom(nint display, string name, int onlyIfExists);
    [DllImport(X11)] static extern int XSendEvent(nint display, nuint window, int propagate, nint mask, nint* message);
    [DllImport(X11)] static extern int XFlush(nint display);
    [DllImport(X11)] static extern int XFree(void* data);
    [DllImport(X11)]
    static extern int XGetWindowProperty(nint display, nuint window, nuint name, nint offset, nint length, int delete,
        nuint type, out nuint actualType, out int format, out nuint count, out nuint left, out nint* value);
}
