using System.Numerics;
using Engine;

namespace QUIB.Activities.Dots;

/// <summary>
/// What a picture does once it is drawn: how it moves, what is heard of it, and where in the scenery it goes to stay.
/// </summary>
/// <param name="Call">A sound.</param>
/// <param name="Home">From the middle of the screen.</param>
public sealed record PictureLife(string Call, Vector2 Home)
{
    /// <summary>At home, as a share of that on the board.</summary>
    public float Size { get; init; } = 0.3f;

    /// <summary>Leaps on the way home, and how high they are.</summary>
    public int Leaps { get; init; } = 1;

    public float LeapHeight { get; init; } = 160;

    /// <summary>At home it stands, rolls or hops on the grass.</summary>
    public bool Stands { get; init; }

    /// <summary>What flies up where it arrives.</summary>
    public ParticleLook? Lands { get; init; }

    /// <summary>What it leaves behind on the way.</summary>
    public ParticleLook? Trail { get; init; }

    /// <summary>
    /// How far it rocks to each side, in degrees, and goes up and down and to and fro, in pixels of the picture.
    /// </summary>
    public float Rocks { get; init; } = 4;

    public float Bobs { get; init; } = 20;
    public float Roams { get; init; }

    public PicturePart[] Parts { get; init; } = [];

    static readonly ParticleLook Splash = ParticleLook.Splash with { Colours = ["#ffffff", "#e3f3fb", "#a9def5"] };

    /// <summary>By the name that an activity gives.</summary>
    public static readonly IReadOnlyDictionary<string, PictureLife> All = new Dictionary<string, PictureLife>
    {
        ["kite"] = new("dots/kiteCall", new(820, 350))
        {
            LeapHeight = 30, Rocks = 9, Bobs = 60, Roams = 90,
            Parts = [new("dots/kite-tail", new(400, 690), new(0.5f, 1)) { Swings = 16, IsBehind = true }],
        },
        ["cat"] = new("animals/cat", new(-560, -440))
        {
            Leaps = 3, Lands = ParticleLook.DustPuff, Rocks = 5, Bobs = 0, Stands = true,
            Parts = [new("dots/cat-tail", new(590, 640), new(0.15f, 0.16f)) { Swings = 12, IsBehind = true }],
        },
        ["car"] = new("dots/carCall", new(560, -450))
        {
            Size = 0.36f, LeapHeight = 90, Lands = ParticleLook.DustPuff, Rocks = 1, Bobs = 0, Roams = 330, Stands = true,
            Parts = [new("dots/wheel", new(212, 534)) { Rolls = true }, new("dots/wheel", new(596, 534)) { Rolls = true }],
        },
        ["boat"] = new("dots/boatCall", new(-530, -410)) { Size = 0.34f, Lands = Splash, Rocks = 6, Bobs = 12, Roams = 200 },
        ["fish"] = new("dots/fishCall", new(345, -505))
        {
            Size = 0.26f, Leaps = 2, Lands = Splash, Rocks = 10, Bobs = 20, Roams = 160,
            Parts = [new("dots/fish-fin", new(400, 430), new(0.1f, 0.7f)) { Swings = 24, Seconds = 0.6f }],
        },
        ["duck"] = new("animals/duck", new(660, -430))
        {
            Leaps = 2, Lands = Splash, Rocks = 5, Bobs = 14, Roams = 160,
            Parts = [new("dots/duck-wing", new(268, 490), new(0.06f, 0.83f)) { Swings = 14, Seconds = 0.7f }],
        },
        ["rocket"] = new("dots/rocketCall", new(-700, 330))
        {
            LeapHeight = 60, Trail = ParticleLook.SparkleTrail, Rocks = 4, Bobs = 50,
            Parts = [new("dots/rocket-flame", new(400, 640), new(0.5f, 1)) { Stretches = 0.2f, Seconds = 0.3f, IsBehind = true }],
        },
        ["owl"] = new("animals/owl", new(-590, -440))
        {
            Leaps = 2, Lands = ParticleLook.DustPuff, Rocks = 4, Bobs = 0, Stands = true,
            Parts =
            [
                new("dots/owl-wing", new(140, 400), new(0.45f, 0.92f)) { Swings = 22, Seconds = 0.8f },
                new("dots/owl-wing", new(660, 400), new(0.45f, 0.92f)) { Swings = 22, Seconds = 0.8f, IsMirrored = true },
            ],
        },
        ["balloon"] = new("dots/balloonCall", new(800, 190)) { Size = 0.34f, LeapHeight = 100, Rocks = 4, Bobs = 50, Roams = 30 },
        ["star"] = new("dots/starCall", new(590, -440))
        {
            Trail = ParticleLook.SparkleTrail, Leaps = 3, Rocks = 14, Bobs = 30, Stands = true,
        },
    };
}

/// <summary>A part of a picture that moves by itself.</summary>
/// <param name="Place">Of its joint, in pixels of the picture from the upper left.</param>
/// <param name="Joint">In the part, from 0 to 1; its middle if left out.</param>
public sealed record PicturePart(string Picture, Vector2 Place, Vector2? Joint = null)
{
    /// <summary>Degrees to each side.</summary>
    public float Swings { get; init; }

    /// <summary>How much longer and shorter it grows, as a share.</summary>
    public float Stretches { get; init; }

    /// <summary>Of one swing there and back.</summary>
    public float Seconds { get; init; } = 1.4f;

    /// <summary>Turns as a wheel does when the picture moves.</summary>
    public bool Rolls { get; init; }

    public bool IsBehind { get; init; }
    public bool IsMirrored { get; init; }
}
