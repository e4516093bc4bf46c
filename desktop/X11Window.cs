using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Zorla.Desktop;

/// <summary>What SDL does not do for a window of X11.</summary>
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
    /// <returns>False when this is no window of X11.</returns>
    public static bool Activate(SDL_Window* window)
    {
        var display = DisplayOf(window);
        var id = (nuint)SDL_GetNumberProperty(SDL_GetWindowProperties(window), "SDL.window.x11.window"u8, 0);
        if (display == 0 || id == 0)
            return false;
        var root = XDefaultRootWindow(display);
        if (XGetWindowProperty(display, id, Atom("_NET_WM_DESKTOP"), 0, 1, 0, 0, out _, out _, out var count, out _, out var desktop) == 0
            && desktop != null)
        {
            if (count > 0)
                Send(root, "_NET_CURRENT_DESKTOP", *desktop, 0);
            XFree(desktop);
        }
        Send(id, "_NET_ACTIVE_WINDOW", FromUser, 0);
        XFlush(display);
        return true;

        nuint Atom(string name) => XInternAtom(display, name, 0);

        void Send(nuint about, string what, nint first, nint second)
        {
            // The fields of Xlib's XClientMessageEvent, each in the room of a pointer.
            var message = stackalloc nint[24];
            (*(int*)message, message[4], message[5], *(int*)(message + 6)) = (ClientMessage, (nint)about, (nint)Atom(what), 32);
            (message[7], message[8]) = (first, second);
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
        XScreenSaverSuspend(display, 0);
        XFlush(display);
    }

    static nint DisplayOf(SDL_Window* window) =>
        SDL_GetPointerProperty(SDL_GetWindowProperties(window), "SDL.window.x11.display"u8, 0);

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
