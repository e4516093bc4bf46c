using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine;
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
    const byte BadWindow = 3;
    const byte BadDrawable = 9;

    static nuint ownWindow;

    /// <summary>
    /// Asks the window manager to show a window, wherever it is. SDL maps it by itself and waits until that has happened, which
    /// never does for one on another desktop.
    /// </summary>
    /// <returns>False when this is no window of X11, or nobody there understands the question.</returns>
    public static bool Activate(SDL_Window* window)
    {
        var display = DisplayOf(window);
        var id = IdOf(window);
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
        // Older ones don't know the request.
        if (XScreenSaverQueryVersion(display, out var major, out var minor) == 0 || (major, minor).CompareTo((1, 1)) < 0)
            return;
        XScreenSaverSuspend(display, 0);
        XFlush(display);
    }

    /// <summary>
    /// By itself the library would end the app on the spot, and with it whatever is still to be saved: when SDL asks about a
    /// frame that the window manager has just taken down, and when a log-out takes the screen away.
    /// </summary>
    public static void OutliveErrors(SDL_Window* window)
    {
        if (DisplayOf(window) == 0)
            return;
        ownWindow = IdOf(window);
        XSetErrorHandler(&HearRefusal);
        XSetIOErrorHandler(&HearEnd);
    }

    /// <param name="error">Xlib's XErrorEvent. Its fields take the room of a pointer each, but for the bytes at its end.</param>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int HearRefusal(nint display, nuint* error)
    {
        var (about, reason, request) = (error[2], (byte)error[4], (byte)(error[4] >> 8));
        // The windows of others come and go. Without its own one nobody could end the app, and the graphics driver would go on
        // with a size that it never got.
        if (reason is not (BadWindow or BadDrawable))
            Log.ErrorOnce($"The screen refuses request {request} with error {reason}.");
        else if (about == ownWindow)
            LostWindow.End();
        return 0;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int HearEnd(nint display)
    {
        LostWindow.End();
        return 0;
    }

    static nint DisplayOf(SDL_Window* window) =>
        SDL_GetPointerProperty(SDL_GetWindowProperties(window), "SDL.window.x11.display"u8, 0);

    static nuint IdOf(SDL_Window* window) =>
        (nuint)SDL_GetNumberProperty(SDL_GetWindowProperties(window), "SDL.window.x11.window"u8, 0);

    [DllImport(Saver)] static extern int XScreenSaverQueryVersion(nint display, out int major, out int minor);
    [DllImport(Saver)] static extern void XScreenSaverSuspend(nint display, int suspend);
    [DllImport(X11)] static extern nuint XDefaultRootWindow(nint display);
    [DllImport(X11)] static extern nuint XInternAtom(nint display, string name, int onlyIfExists);
    [DllImport(X11)] static extern int XSendEvent(nint display, nuint window, int propagate, nint mask, nint* message);
    [DllImport(X11)] static extern int XFlush(nint display);
    [DllImport(X11)] static extern nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, nuint*, int> handler);
    [DllImport(X11)] static extern nint XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);
    [DllImport(X11)] static extern int XFree(void* data);
    [DllImport(X11)]
    static extern int XGetWindowProperty(nint display, nuint window, nuint name, nint offset, nint length, int delete,
        nuint type, out nuint actualType, out int format, out nuint count, out nuint left, out nint* value);
}
