using System.Globalization;

namespace Zorla.Desktop;

/// <summary>What the app was asked for on its command line; see README.md.</summary>
sealed record Options
{
    const string Usage = """
        Zorla [--window 1280x720] [LINK]                      plays, full screen or in a window
        Zorla --scene NAME [--at SECONDS] [--shot FILE.png]   plays one scene, or draws it at that moment
        Zorla [--scene NAME] [--at SECONDS] --bench FRAMES    measures drawing; with --swipe, under a finger that swipes
        Zorla --scenes                                        names all scenes
        Any of these with --testers                           shows the tools of testers in the parents' area
        """;

    /// <summary>The scene to begin with instead of the start screen.</summary>
    public string? Scene { get; private init; }

    /// <summary>Game time that passes, without waiting, before anything is shown.</summary>
    public double At { get; private init; }

    /// <summary>Where to write a picture; the app ends after it.</summary>
    public string? Shot { get; private init; }

    /// <summary>How many frames to measure; the app ends after them.</summary>
    public int Bench { get; private init; }

    /// <summary>Whether a finger swipes to and fro while drawing is measured.</summary>
    public bool Swipes { get; private init; }

    /// <summary>Whether the tools of testers show.</summary>
    public bool IsForTesters { get; private init; }

    /// <summary>Whether to name all scenes, one a line, and end.</summary>
    public bool NamesScenes { get; private init; }

    /// <summary>The size of the window; null means the whole screen.</summary>
    public (int Width, int Height)? Window { get; private init; }

    /// <summary>An address that names what to show.</summary>
    public string? Link { get; private init; }

    /// <summary>Null, after telling why, when the arguments make no sense.</summary>
    public static Options? Read(string[] arguments)
    {
        var options = new Options();
        for (var i = 0; i < arguments.Length; i++)
        {
            var name = arguments[i];
            if (name == "--scenes")
            {
                options = options with { NamesScenes = true };
                continue;
            }
            if (name == "--swipe")
            {
                options = options with { Swipes = true };
                continue;
            }
            if (name == "--testers")
            {
                options = options with { IsForTesters = true };
                continue;
            }
            if (!name.StartsWith("--"))
            {
                options = options with { Link = name };
                continue;
            }
            var value = ++i < arguments.Length ? arguments[i] : "";
            var next = name switch
            {
                "--scene" when value != "" => options with { Scene = value },
                "--shot" when value != "" => options with { Shot = value },
                "--at" when double.TryParse(value, CultureInfo.InvariantCulture, out var at) && at >= 0 =>
                    options with { At = at },
                "--bench" when int.TryParse(value, out var frames) && frames > 0 => options with { Bench = frames },
                "--window" when Size(value) is { } size => options with { Window = size },
                _ => null,
            };
            if (next == null)
            {
                Console.Error.WriteLine(name == "--help" ? Usage : $"Cannot make sense of {name} {value}\n{Usage}");
                return null;
            }
            options = next;
        }
        return options;
    }

    static (int, int)? Size(string text) =>
        text.Split('x') is [var width, var height] && int.TryParse(width, out var w) && int.TryParse(height, out var h)
            && w is >= 160 and <= 16384 && h is >= 90 and <= 16384
            ? (w, h)
            : null;
}
