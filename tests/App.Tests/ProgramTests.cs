using System.Diagnostics;
using Engine;
using Engine.Tests;

namespace App.Tests;

/// <summary>
/// Starts the program itself on a screen that nobody sees, and plays by mouse. All other tests play its scenes without it: this
/// one sees window, fingers, loudspeakers, a second start and the end.
/// </summary>
public sealed class ProgramTests : IDisposable
{
    /// <summary>For busy machines; on others it takes a quarter of a minute.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(120);

    /// <summary>Some slow frames in a busy machine's software drawing are no fault.</summary>
    const string SlowFrame = "The screen stood still";

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("zorla-");
    readonly Process screen;
    readonly string display;

    public ProgramTests()
    {
        screen = Start("Xvfb", "-displayfd", "1", "-screen", "0", "640x360x24", "-nolisten", "tcp");
        display = ":" + screen.StandardOutput.ReadLine();
    }

    public void Dispose()
    {
        screen.Kill();
        screen.WaitForExit();
        folder.Delete(recursive: true);
    }

    [FactWithScreen]
    public void TheProgramPlaysFromItsStartToItsEnd()
    {
        using var program = StartProgram();
        try
        {
            Await("The map may begin");
            Await("ZuveDedodiv is ready", between: () => Tap(0.5, 0.5));
            // The ball leads to the games.
            Await(" is ready", between: () =>
            {
                Tap(0.4, 0.09);
                Thread.Sleep(1500);
                Tap(0.45, 0.4);
            });

            using var second = StartProgram("zorla://open?activity=memory-1");
            Assert.True(second.WaitForExit(Patience));
            Assert.Equal(0, second.ExitCode);
            Await("MemoryPairs is ready");

            using var end = Start("kill", program.Id.ToString());
            Assert.True(program.WaitForExit(Patience));
            Assert.Equal(0, program.ExitCode);
            Assert.Empty(Told().Where(IsTrouble).Select(line => new ErrorLine(line)));
        }
        finally
        {
            program.Kill();
        }
    }

    static bool IsTrouble(string line) =>
        line.Contains(" error ") || line.Contains(" warning ") && !line.Contains(SlowFrame);

    Process StartProgram(params string[] arguments) =>
        Start(Path.Combine(Resources.Home, "desktop/bin/Release/net10.0/Zorla"), ["--window", "640x360", .. arguments]);

    void Tap(double x, double y)
    {
        using var hand = Start("xdotool", "mousemove", $"{640 * x:0}", $"{360 * y:0}", "click", "1");
        hand.WaitForExit();
    }

    /// <summary>Waits for something new in the log of the run, and does something now and then until it comes.</summary>
    void Await(string line, Action? between = null)
    {
        var known = Told().Count(it => it.Contains(line));
        for (var began = Stopwatch.GetTimestamp(); Told().Count(it => it.Contains(line)) == known; Thread.Sleep(100))
        {
            Assert.True(Stopwatch.GetElapsedTime(began) < Patience, $"\"{line}\" does not come:\n{string.Join('\n', Told())}");
            between?.Invoke();
        }
    }

    string[] Told()
    {
        var log = Path.Combine(folder.FullName, "Zorla/logs/zorla.log");
        return File.Exists(log) ? File.ReadAllLines(log) : [];
    }

    Process Start(string program, params string[] arguments) => Process.Start(new ProcessStartInfo(program, arguments)
    {
        RedirectStandardOutput = true,
        RedirectStandardError = true,
        Environment =
        {
            ["DISPLAY"] = display, ["SDL_AUDIODRIVER"] = "dummy", ["SDL_VIDEODRIVER"] = "x11", ["LP_NUM_THREADS"] = "1",
            ["XDG_DATA_HOME"] = folder.FullName, ["XDG_RUNTIME_DIR"] = folder.FullName,
        },
    })!;
}

/// <summary>A test that is left out where there is no screen that nobody sees, or no hand for it.</summary>
public sealed class FactWithScreenAttribute : FactAttribute
{
    public FactWithScreenAttribute() =>
        Skip = Array.TrueForAll(["Xvfb", "xdotool"], IsInstalled) ? null : "needs the packages xvfb and xdotool";

    static bool IsInstalled(string program) => (Environment.GetEnvironmentVariable("PATH") ?? "").Split(Path.PathSeparator)
        .Any(folder => File.Exists(Path.Combine(folder, program)));
}
