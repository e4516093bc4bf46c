using System.Numerics;

namespace Engine;

/// <summary>
/// How particles come, fly and go. Lengths are in canvas units (in the world, 100 of them are one unit), angles in degrees
/// against the clock from the right, times in seconds.
/// </summary>
public sealed record ParticleLook
{
    /// <summary>A picture of <see cref="Columns"/> by <see cref="Rows"/> cells.</summary>
    public string Picture { get; init; } = "ui/particles";

    public int Columns { get; init; } = 4;

    public int Rows { get; init; } = 2;

    /// <summary>Cells of the picture, counted from the upper left; each particle takes one by chance.</summary>
    public int[] Cells { get; init; } = [0];

    public Colour[] Colours { get; init; } = [Colour.White];

    /// <summary>How many come at once when it begins.</summary>
    public int Burst { get; init; }

    /// <summary>How many come per second after that.</summary>
    public float Rate { get; init; }

    /// <summary>How long particles keep coming; endless ones begin anew then.</summary>
    public float Duration { get; init; } = 1;

    public bool IsEndless { get; init; }

    /// <summary>Begins as if it had been running for a while.</summary>
    public bool IsUnderWay { get; init; }

    /// <summary>Particles stay where they are when their object moves on.</summary>
    public bool StaysBehind { get; init; }

    public (float Least, float Most) Life { get; init; } = (1, 1);

    /// <summary>The area in which particles come, around the object's own rectangle.</summary>
    public Vector2 Area { get; init; }

    public float Direction { get; init; } = 90;

    /// <summary>How far the directions fan out; 360 for all around.</summary>
    public float Spread { get; init; } = 360;

    public (float Least, float Most) Speed { get; init; }

    /// <summary>Pulls down, in units per second squared; negative lets particles rise.</summary>
    public float Gravity { get; init; }

    /// <summary>The share of its speed that a particle loses per second.</summary>
    public float Drag { get; init; }

    /// <summary>How far a particle sways from side to side.</summary>
    public float Sway { get; init; }

    public (float Least, float Most) Size { get; init; } = (40, 40);

    /// <summary>Size over the life from 0 to 1, as a factor.</summary>
    public Curve Growth { get; init; } = new((0, 1), (1, 1));

    /// <summary>Opacity over the life from 0 to 1.</summary>
    public Curve Fade { get; init; } = new((0, 1), (0.7f, 1), (1, 0));

    /// <summary>First angle, to either side.</summary>
    public float Tilt { get; init; }

    /// <summary>Points the way it flies instead, with its tip in front.</summary>
    public bool FacesItsWay { get; init; }

    /// <summary>Degrees per second, to either side.</summary>
    public float Spin { get; init; }

    /// <summary>How often per second a particle turns over, like falling paper.</summary>
    public float Tumble { get; init; }

    // What the games use again and again

    const int Star = 0, Sparkle = 1, Dot = 2, Bubble = 3, Flake = 4, Paper = 5, Puff = 6, Drop = 7;

    static readonly Curve Pop = new((0, 0.2f), (0.15f, 1.1f), (0.3f, 1), (0.75f, 0.9f), (1, 0));

    /// <summary>Stars that fly apart: something went well.</summary>
    public static readonly ParticleLook StarBurst = new()
    {
        Cells = [Star, Star, Star, Dot], Colours = ["#ffd95a", "#ffc83d", "#fff3c4", "#ff9f45", "#f7f1e3"],
        Burst = 22, Duration = 0.8f, Life = (0.6f, 1.05f), Speed = (260, 900), Drag = 0.94f, Gravity = 420,
        Size = (26, 74), Growth = Pop, Tilt = 180, Spin = 200, StaysBehind = true,
    };

    /// <summary>Twinkles that something leaves behind as it moves.</summary>
    public static readonly ParticleLook SparkleTrail = new()
    {
        Cells = [Sparkle, Sparkle, Dot], Colours = ["#ffffff", "#ffe89a", "#ffd95a"],
        Rate = 34, IsEndless = true, Life = (0.4f, 0.9f), Area = new(46), Speed = (10, 60), Gravity = 90,
        Size = (14, 46), Growth = new((0, 0), (0.3f, 1), (1, 0)), Tilt = 20, StaysBehind = true,
    };

    /// <summary>Stars that come and go around something that wants to be touched.</summary>
    public static readonly ParticleLook Twinkle = new()
    {
        Cells = [Star, Sparkle], Colours = ["#ffd95a", "#ffffff", "#ffe89a"],
        Rate = 7, IsEndless = true, Life = (0.7f, 1.2f), Area = new(60), Speed = (4, 20),
        Size = (26, 58), Growth = new((0, 0), (0.4f, 1), (0.6f, 1), (1, 0)), Fade = new((0, 1), (1, 1)), Tilt = 25, Spin = 40,
    };

    public static readonly ParticleLook SoapBubbles = new()
    {
        Cells = [Bubble], Colours = ["#ffffff", "#e3f6ff", "#f3e6ff", "#e4fff6"],
        Rate = 10, IsEndless = true, Life = (1.6f, 3), Area = new(60, 20), Speed = (60, 190), Spread = 90, Drag = 0.35f,
        Gravity = -70, Sway = 16, Size = (24, 92), Growth = new((0, 0.2f), (0.2f, 1), (0.94f, 1.05f), (1, 1.35f)),
        Fade = new((0, 1), (0.93f, 0.95f), (1, 0)), Tilt = 12, StaysBehind = true,
    };

    /// <summary>Falls from the object's whole width.</summary>
    public static readonly ParticleLook Snow = new()
    {
        Cells = [Flake, Flake, Dot], Rate = 20, IsEndless = true, IsUnderWay = true, Life = (11, 14), Direction = -90, Spread = 16,
        Speed = (95, 170), Sway = 34, Size = (12, 36), Fade = new((0, 0), (0.05f, 0.95f), (0.9f, 0.9f), (1, 0)),
        Tilt = 180, Spin = 40,
    };

    /// <summary>A shower of coloured paper from the object's whole width.</summary>
    public static readonly ParticleLook Confetti = new()
    {
        Cells = [Paper, Paper, Dot], Colours = ["#e8663f", "#35b6a6", "#ffc83d", "#7d63c6", "#f28bb0", "#7cc9f0"],
        Burst = 40, Rate = 60, Duration = 1.5f, Life = (2.4f, 4), Direction = -90, Spread = 70, Speed = (120, 520), Drag = 0.5f,
        Gravity = 330, Sway = 26, Size = (22, 44), Fade = new((0, 1), (0.85f, 1), (1, 0)), Tilt = 180, Spin = 160, Tumble = 1.3f,
        StaysBehind = true,
    };

    /// <summary>A small cloud where something lands or vanishes.</summary>
    public static readonly ParticleLook DustPuff = new()
    {
        Cells = [Puff, Dot], Colours = ["#f7f1e3", "#efe6d4", "#ffffff"],
        Burst = 13, Duration = 0.5f, Life = (0.35f, 0.7f), Area = new(50, 10), Spread = 190, Speed = (80, 330), Drag = 0.97f,
        Gravity = -40, Size = (40, 110), Growth = new((0, 0.3f), (0.4f, 1), (1, 1.15f)),
        Fade = new((0, 0.95f), (0.45f, 0.8f), (1, 0)), Tilt = 20, Spin = 40, StaysBehind = true,
    };

    /// <summary>Drops that leap up out of water, or of mud once they are coloured.</summary>
    public static readonly ParticleLook Splash = new()
    {
        Cells = [Drop, Drop, Dot], Colours = ["#ffffff", "#e3f3fb", "#cdeaf8"],
        Burst = 20, Duration = 0.5f, Life = (0.5f, 0.9f), Area = new(90, 10), Spread = 110, Speed = (350, 950), Gravity = 1900,
        Size = (18, 56), Growth = new((0, 0.5f), (0.2f, 1), (1, 0.7f)), FacesItsWay = true, StaysBehind = true,
    };
}
