using System.Globalization;
using SkiaSharp;

namespace Engine;

/// <summary>The clock and the order of one step. Whoever runs the app calls <see cref="Step"/> and then draws.</summary>
public static class Game
{
    /// <summary>Game time of one step, whatever the monitor does.</summary>
    public const float StepSeconds = 1 / 60f;

    internal const float HalfStep = StepSeconds / 2;

    static readonly AwaitedCalls Calls = new();
    static Random chance = new(0);
    static bool frameOpen;

    /// <summary>Seconds of game time since the start.</summary>
    public static double Time => StepNumber / 60.0;

    public static long StepNumber { get; private set; }

    /// <summary>Counts how often the game began anew in this process.</summary>
    internal static int Run { get; private set; }

    /// <summary>True in a window: files load beside the game. False in tests: game time waits for them.</summary>
    public static bool IsRealTime { get; set; }

    public static bool IsPaused { get; private set; }

    public static bool IsQuitting { get; private set; }

    /// <summary>A scene came to life in the last step; the time it took is not caught up.</summary>
    public static bool HasJustLoaded { get; private set; }

    /// <summary>
    /// Set it when much is about to be drawn for the first time, as when a page turns. Until that is done no time is caught up,
    /// or all that moves would leap.
    /// </summary>
    public static bool ShowsNewThings { get; set; }

    /// <summary>
    /// Whatever happens by chance asks here, so that a play can be had again: the same seed and the same touches
    /// make the same game.
    /// </summary>
    public static Random Chance => SceneLoad.Chance ?? chance;

    public static bool NeedsDrawing => Redraw.IsDue;

    /// <summary>The app was minimised (true) or restored (false).</summary>
    public static event Action<bool>? Paused;

    /// <summary>The app is asked to end; comes once.</summary>
    public static event Action? Quitting;

    /// <summary>Comes at the end of each step, for services that write or send at most once per step.</summary>
    public static event Action? Stepped;

    /// <summary>
    /// Asks for work beside the game, such as transfers; without a window, game time waits until there is none.
    /// </summary>
    public static event Func<bool>? WorkUnderWay;

    /// <summary>Lets everything that keeps state for the whole run forget it: a new run begins in this process.</summary>
    public static event Action? WasReset;

    /// <summary>Starts from nothing: no scenes, no time, default screen. Scenes stay registered.</summary>
    /// <param name="seed">Another one shuffles the cards in another way.</param>
    public static void Reset(int seed = 0)
    {
        chance = new(seed);
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        SynchronizationContext.SetSynchronizationContext(Calls);
        Scenes.Reset();
        Routines.Reset();
        DelayedCalls.Reset();
        Tween.Reset();
        World.Reset();
        Contacts.Reset();
        Simulation.Reset();
        Input.Reset();
        Screen.Reset();
        Drawing.Reset();
        Mixer.Reset();
        Particles.Reset();
        SortingLayers.Set();
        Calls.Clear();
        Log.Reset();
        Run++;
        StepNumber = 0;
        IsPaused = IsQuitting = HasJustLoaded = ShowsNewThings = frameOpen = false;
        Paused = null;
        Quitting = null;
        Stepped = null;
        WorkUnderWay = null;
        WasReset.Raise();
        Redraw.Request();
    }

    /// <summary>Advances the game by one fixed step.</summary>
    public static void Step()
    {
        if (SynchronizationContext.Current != Calls)
            SynchronizationContext.SetSynchronizationContext(Calls);
        EndFrame();
        if (IsPaused)
        {
            Calls.Run();
            return;
        }
        StepNumber++;
        frameOpen = true;
        HasJustLoaded = false;

        Calls.Run();
        while (!IsRealTime && IsWorkUnderWay())
        {
            Thread.Sleep(1);
            Calls.Run();
        }
        Mixer.Step(StepSeconds);
        Input.Deliver();
        Contacts.Advance();
        Simulation.Advance();
        Routines.Advance(Wait.Kind.Physics);
        Scenes.Advance();
        World.StartNew();
        World.Visit(FrameStep);
        Routines.Advance(Wait.Kind.Frame);
        DelayedCalls.Advance();
        Tween.Advance(StepSeconds);
        World.Visit(LateStep);
        World.Visit(AnimateStep);
        World.BuryDoomed();
        World.StartNew();
        Stepped.Raise();
    }

    /// <summary>Draws the current state into a canvas of any size and closes the step.</summary>
    public static void Draw(SKCanvas canvas, int width, int height)
    {
        Drawing.ToScreen(canvas, width, height);
        EndFrame();
    }

    /// <summary>Closes the step after its drawing, or unseen when the next one begins.</summary>
    public static void EndFrame()
    {
        if (!frameOpen)
            return;
        frameOpen = false;
        Routines.Advance(Wait.Kind.EndOfFrame);
    }

    /// <summary>The window was minimised or restored: first the notice, then held fingers end, then time stands still.</summary>
    public static void Pause(bool paused)
    {
        if (paused == IsPaused)
            return;
        if (!paused)
            IsPaused = false;
        World.Visit(component => component.PauseStep(paused));
        Paused.Raise(paused);
        if (paused)
            Input.LoseFocus();
        IsPaused = Mixer.IsPaused = paused;
        Redraw.Request();
    }

    public static void Quit()
    {
        if (IsQuitting)
            return;
        IsQuitting = true;
        Quitting.Raise();
    }

    internal static void SceneEntered() => HasJustLoaded = true;

    static bool IsWorkUnderWay()
    {
        foreach (var isUnderWay in Delegate.EnumerateInvocationList(WorkUnderWay))
        {
            if (isUnderWay())
                return true;
        }
        return false;
    }

    static readonly Action<Component> FrameStep = component => component.FrameStep();
    static readonly Action<Component> LateStep = component => component.LateStep();
    static readonly Action<Component> AnimateStep = component => component.AnimateStep(StepSeconds);
}
