using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using KVT.VornPlatform.Bridge;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zorla.Desktop;

/// <summary>The app's window: brings its events to the game, and the game's steps and pictures to the monitor.</summary>
sealed unsafe class Window : IDisposable
{
    const ulong Mouse = ulong.MaxValue;

    /// <summary>Whoever waits longer for the next picture notices it.</summary>
    const double LongestPause = 0.25;

    /// <summary>No finger clicks again so soon, but worn mice do, and slow window managers hand on a click twice.</summary>
    const ulong EchoNanoseconds = 40_000_000;

    static readonly (int Width, int Height) SmallWindow = (1280, 720);

    /// <summary>How much of the screen a small window takes at most, frame and task bar aside.</summary>
    const float MostOfScreen = 0.9f;

    /// <summary>A log-out may ask twice, also while the last drawing is being written: they hold until the very end.</summary>
    static PosixSignalRegistration[] endings = [];

    readonly SDL_Window* window;
    readonly GpuCanvas canvas;
    readonly Fingers fingers = new();
    readonly StepClock clock = new();
    readonly PicturePace pace = new();
    ulong lastClick;
    bool mustDraw = true;
    bool hasShown;
    bool hasSizeOfItsOwn;

    /// <summary>There nobody is told that a window was minimised, only that none of it shows.</summary>
    readonly bool isOnWayland;
    volatile bool mustEnd;

    public Window((int Width, int Height)? size, bool waitForMonitor = true)
    {
        SDL_SetAppMetadata("Zorla", null, "zorla");
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_VIDEO_MINIMIZE_ON_FOCUS_LOSS, "0"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new PlatformNotSupportedException($"There is no display: {SDL_GetError()}");
        isOnWayland = SDL_GetCurrentVideoDriver() == "wayland";
        GpuCanvas.Prepare();
        var flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
            | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        if (size == null)
            flags |= SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;
        // Where no window manager makes it as large as the screen, it is so from the beginning.
        var (width, height) = size ?? ScreenSize;
        hasSizeOfItsOwn = size != null;
        window = SDL_CreateWindow("Zorla", width, height, flags);
        if (window == null)
            throw new PlatformNotSupportedException($"No window opens: {SDL_GetError()}");
        canvas = new GpuCanvas(window, waitForMonitor);
        Computer.Graphics = canvas.Name;
        Computer.CopyText = text => SDL_SetClipboardText(text);
        // A log-out or a closed terminal ends the app like its close button, so that nothing is lost.
        endings = [.. new[] { PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP }.Select(End)];
        X11Window.OutliveErrors(window);
        WaylandWindow.EndWithScreen(window);
    }

    /// <summary>Comes once, as soon as the first picture is on the monitor: what can wait begins then.</summary>
    public event Action? Shown;

    static (int, int) ScreenSize => SDL_GetDesktopDisplayMode(SDL_GetPrimaryDisplay()) is var mode && mode != null
        ? (mode->w, mode->h) : SmallWindow;

    static double Now => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    /// <summary>Plays until the game or the user ends it.</summary>
    public void Play()
    {
        clock.Skip(Now);
        while (!Game.IsQuitting)
        {
            try
            {
                GoOn();
            }
            catch (Exception error)
            {
                // Better one step lost than a child's drawing.
                Log.Error("A step went wrong; the app goes on", error);
            }
        }
    }

    /// <summary>Draws the game as it is now and brings it to the monitor.</summary>
    public void Draw()
    {
        // What a window manager has uncovered or resized is drawn as a whole.
        Drawing.CanvasKeepsPicture = canvas.KeepsPicture && !mustDraw;
        mustDraw = false;
        var start = Now;
        canvas.Draw(Game.Draw);
        if (pace.Show(Game.StepNumber))
        {
            canvas.Finish();
            pace.Measured(Now - start);
        }
        canvas.Show();
        // The first picture of a scene takes longer, for its textures go to the graphics card.
        if (Game.HasJustLoaded || Game.ShowsNewThings)
            clock.Skip(Now);
        Game.ShowsNewThings = false;
        // On a slow disk the window is there before the first scene.
        if (hasShown || Scenes.Current.Root.Children.Count == 0)
            return;
        hasShown = true;
        Shown?.Invoke();
    }

    /// <summary>Waits until all drawing has been done.</summary>
    public void Finish() => canvas.Finish();

    /// <summary>Shows a picture for the app in task bars and lists of windows.</summary>
    public void SetIcon(string path)
    {
        if (Resources.FindFile(path) is not { } file)
            return;
        using var decoded = SKBitmap.Decode(file);
        using var picture = decoded?.Copy(SKColorType.Rgba8888);
        if (picture == null)
            return;
        const SDL_PixelFormat Rgba = SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888;
        var icon = SDL_CreateSurfaceFrom(picture.Width, picture.Height, Rgba, picture.GetPixels(), picture.RowBytes);
        SDL_SetWindowIcon(window, icon);
        SDL_DestroySurface(icon);
    }

    /// <summary>Brings the window before all others.</summary>
    public void ComeToFront()
    {
        if (!X11Window.Activate(window) && Is(SDL_WindowFlags.SDL_WINDOW_MINIMIZED))
            SDL_RestoreWindow(window);
        SDL_RaiseWindow(window);
    }

    public void Dispose()
    {
        canvas.Dispose();
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    PosixSignalRegistration End(PosixSignal signal) => PosixSignalRegistration.Create(signal, context =>
    {
        context.Cancel = true;
        mustEnd = true;
    });

    void GoOn()
    {
        TakeEvents();
        if (mustEnd)
            Game.Quit();
        var start = Now;
        var isFirstPicture = !hasShown;
        if (Game.IsPaused)
        {
            Doze();
            return;
        }
        if (!Advance())
        {
            Rest();
            return;
        }
        if (Input.IsTouched || Drawing.IsLively)
            pace.Enliven(Game.StepNumber);
        if (mustDraw || Game.NeedsDrawing && pace.IsDue(Game.StepNumber))
            Draw();
        // How long the first picture took is noted by itself.
        if (Now - start > LongestPause && !isFirstPicture)
            Log.Warning($"The screen stood still for {1000 * (Now - start):0} ms in {Scenes.Current.Name}");
    }

    /// <summary>Runs the steps that are due; false when there was none.</summary>
    bool Advance()
    {
        var steps = clock.Advance(Now);
        for (var i = 0; i < steps && !Game.IsQuitting; i++)
        {
            Game.Step();
            if (!Game.HasJustLoaded && !Game.ShowsNewThings)
                continue;
            if (Game.HasJustLoaded)
                canvas.Forget();
            clock.Skip(Now);
            break;
        }
        FollowTyping();
        return steps > 0;
    }

    /// <summary>Takes letters only while there is something to type them into.</summary>
    void FollowTyping()
    {
        var isWanted = TextInput.Focused != null || Input.WantsText;
        if (isWanted == (bool)SDL_TextInputActive(window))
            return;
        if (isWanted)
            SDL_StartTextInput(window);
        else
            SDL_StopTextInput(window);
    }

    /// <summary>Sleeps until the next step is due or something happens.</summary>
    void Rest()
    {
        var seconds = clock.Wait(Now);
        if (seconds >= 0.001)
            SDL_WaitEventTimeout(null, (int)(seconds * 1000));
        else
            SDL_DelayNS((ulong)(seconds * 1e9));
    }

    /// <summary>While the app is minimised, the computer may go to sleep.</summary>
    void Pause(bool isMinimised)
    {
        Game.Pause(isMinimised);
        if (isMinimised)
        {
            SDL_EnableScreenSaver();
            X11Window.AllowScreenSaver(window);
        }
        else
        {
            SDL_DisableScreenSaver();
        }
    }

    /// <summary>Minimised: no time passes, but awaited calls still come back.</summary>
    void Doze()
    {
        SDL_WaitEventTimeout(null, 100);
        Game.Step();
        clock.Skip(Now);
    }

    void TakeEvents()
    {
        SDL_Event it;
        while (SDL_PollEvent(&it))
            Take(it);
    }

    void Take(in SDL_Event it)
    {
        switch (it.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                Game.Quit();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
            case SDL_EventType.SDL_EVENT_WINDOW_OCCLUDED when isOnWayland:
                Pause(true);
                fingers.LoseFocus();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
                Pause(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                fingers.LoseFocus();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED or SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                mustDraw = true;
                if (isOnWayland)
                    Pause(false);
                break;

            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when it.button.Button == SDLButton.SDL_BUTTON_LEFT:
                if (it.button.clicks > 1 && it.button.timestamp < lastClick + EchoNanoseconds)
                    break;
                fingers.Press(Mouse, Place(it.button.x, it.button.y), Ratio);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                fingers.Move(Mouse, Place(it.motion.x, it.motion.y), Ratio);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when it.button.Button == SDLButton.SDL_BUTTON_LEFT:
                lastClick = it.button.timestamp;
                fingers.Release(Mouse, Place(it.button.x, it.button.y), Ratio);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Input.Wheel(it.wheel.y);
                break;

            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                fingers.Press((ulong)it.tfinger.fingerID, new(it.tfinger.x, it.tfinger.y), Ratio);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                fingers.Move((ulong)it.tfinger.fingerID, new(it.tfinger.x, it.tfinger.y), Ratio);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                fingers.Release((ulong)it.tfinger.fingerID, new(it.tfinger.x, it.tfinger.y), Ratio);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                fingers.Cancel((ulong)it.tfinger.fingerID);
                break;

            case SDL_EventType.SDL_EVENT_KEY_DOWN when it.key.key == SDL_Keycode.SDLK_F11 && !it.key.repeat:
                SwitchFullScreen();
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when it.key.key == SDL_Keycode.SDLK_V
                && (it.key.mod & SDL_Keymod.SDL_KMOD_CTRL) != 0 && TextInput.Focused != null:
                // What is copied often ends with a space, which nobody sees and no address has.
                Input.Type(SDL_GetClipboardText()?.Trim() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                if (KeyOf(it.key.key) is { } key)
                    Input.SetKey(key, it.key.down && (key != Key.SelectAll || (it.key.mod & SDL_Keymod.SDL_KMOD_CTRL) != 0));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Input.Type(it.text.GetText() ?? "");
                break;
        }
    }

    float Ratio
    {
        get
        {
            int width, height;
            SDL_GetWindowSize(window, &width, &height);
            return (float)width / height;
        }
    }

    /// <summary>A point of the window as fractions of its size.</summary>
    Vector2 Place(float x, float y)
    {
        int width, height;
        SDL_GetWindowSize(window, &width, &height);
        return new(x / width, y / height);
    }

    void SwitchFullScreen()
    {
        var isFull = Is(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
        SDL_SetWindowFullscreen(window, !isFull);
        // Otherwise it would still be as large as the screen.
        if (!isFull || hasSizeOfItsOwn)
            return;
        hasSizeOfItsOwn = true;
        SDL_Rect room;
        var scale = SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(window), &room)
            ? Math.Min(1, MostOfScreen * Math.Min((float)room.w / SmallWindow.Width, (float)room.h / SmallWindow.Height)) : 1;
        SDL_SetWindowSize(window, (int)(SmallWindow.Width * scale), (int)(SmallWindow.Height * scale));
        SDL_SetWindowPosition(window, (int)SDL_WINDOWPOS_CENTERED, (int)SDL_WINDOWPOS_CENTERED);
    }

    bool Is(SDL_WindowFlags flag) => (SDL_GetWindowFlags(window) & flag) != 0;

    static Key? KeyOf(SDL_Keycode code) => code switch
    {
        SDL_Keycode.SDLK_ESCAPE => Key.Back,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_DELETE => Key.Delete,
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        SDL_Keycode.SDLK_TAB => Key.Tab,
        SDL_Keycode.SDLK_SPACE => Key.Space,
        SDL_Keycode.SDLK_A => Key.SelectAll,
        _ => null,
    };
}
