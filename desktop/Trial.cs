using System.Diagnostics;
using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;
using SkiaSharp;

namespace Zorla.Desktop;

/// <summary>Runs a scene without waiting, to look at it or to measure it.</summary>
static class Trial
{
    const int MostStepsToLoad = 600;

    /// <summary>Draws a scene into a file, as it looks some seconds after its start. Needs no display.</summary>
    public static int Shoot(Options options, string file)
    {
        var (width, height) = options.Window ?? (1280, 720);
        Screen.Fill((float)width / height);
        if (Load(options) == null)
            return 1;
        Pass(options.At);
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        Game.Draw(surface.Canvas, width, height);
        using var image = surface.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, quality: 100);
        try
        {
            using var output = File.Create(file);
            data.SaveTo(output);
            return 0;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The picture cannot be written: {error.Message}");
            return 1;
        }
    }

    /// <summary>Draws a scene in a window as fast as it goes and prints one line of figures.</summary>
    public static int Measure(Options options)
    {
        using var window = new Window(options.Window ?? (1280, 720), waitForMonitor: false);
        if (Load(options) is not { } load)
            return 1;
        var first = Draw(window);
        Pass(options.At);

        var frames = new double[options.Bench];
        for (var i = 0; i < frames.Length; i++)
        {
            if (options.Swipes)
                Swipe(i);
            var start = Stopwatch.GetTimestamp();
            Game.Step();
            Draw(window);
            frames[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(frames);
        Console.WriteLine(
            $"median {frames[frames.Length / 2]:0.0} ms, 99th percentile {frames[frames.Length * 99 / 100]:0.0} ms, "
            + $"load {load.TotalMilliseconds:0} ms, first picture {first.TotalMilliseconds:0} ms, "
            + $"memory {Environment.WorkingSet >> 20} MB");
        return 0;
    }

    /// <summary>Answers how long it takes until the graphics card is done, too.</summary>
    static TimeSpan Draw(Window window)
    {
        var start = Stopwatch.GetTimestamp();
        window.Draw();
        window.Finish();
        return Stopwatch.GetElapsedTime(start);
    }

    /// <summary>One swipe a second, each as fast as a child's: four to the left, then four to the right.</summary>
    static void Swipe(int frame)
    {
        const int Frames = 12;
        var (swipe, at) = Math.DivRem(frame, 60);
        if (at > Frames)
            return;
        var way = swipe % 8 < 4 ? -1 : 1;
        var place = new Vector2(Screen.Width * (0.5f + way * 0.35f * (2f * at / Frames - 1)), Screen.Height * 0.5f);
        if (at == 0)
            Input.Press(0, place);
        else if (at < Frames)
            Input.Move(0, place);
        else
            Input.Release(0, place);
    }

    /// <summary>Lets game time pass.</summary>
    public static void Pass(double seconds)
    {
        for (var left = (long)Math.Round(seconds * 60); left > 0; left--)
            Game.Step();
    }

    /// <summary>
    /// Steps until the scene has come to life and answers how long that took, without the start of the app before it; null, after
    /// a log line, when it did not.
    /// </summary>
    public static TimeSpan? Load(Options options)
    {
        var scene = options.Scene ?? AppScenes.First;
        if (!Scenes.CanLoad(scene))
        {
            Log.Error($"There is no scene \"{scene}\"; --scenes names them all.");
            return null;
        }
        var start = Stopwatch.GetTimestamp();
        AppController.sceneLoadStarted.FollowAlways(_ => start = Stopwatch.GetTimestamp());
        SceneTrial.Open(scene);
        for (var step = 0; step < MostStepsToLoad; step++)
        {
            Game.Step();
            if (Scenes.Current.Name == scene)
                return Stopwatch.GetElapsedTime(start);
        }
        Log.Error($"The scene \"{scene}\" did not come.");
        return null;
    }
}
