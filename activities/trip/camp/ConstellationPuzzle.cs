using System.Numerics;

namespace QUIB.Activities.Motorhome.Camp;

/// <summary>A picture in the sky.</summary>
/// <param name="Title">Shown, and the name of its spoken line.</param>
/// <param name="Picture">What the stars become.</param>
/// <param name="DotPositions">The stars in their order, as parts of the picture's width and height from its upper left.</param>
/// <param name="FinalDotIndex">Where the line ends after the last star: 0 closes the figure, the last one leaves it open.</param>
public sealed record ConstellationPuzzle(string Title, string Picture, Vector2[] DotPositions, int FinalDotIndex = 0)
{
    /// <summary>
    /// For numbers that would lie badly: by star, to which side of it they stand, in degrees from the right towards above.
    /// </summary>
    public Dictionary<int, float> TextAngleOverrides { get; init; } = [];

    /// <summary>The stars are counted from the picture's middle, to the right and up.</summary>
    public bool FromMiddle { get; init; }

    /// <summary>The stars as parts of the picture's size, seen from its middle, to the right and up.</summary>
    public IEnumerable<Vector2> Places =>
        FromMiddle ? DotPositions : DotPositions.Select(place => new Vector2(place.X - 0.5f, 0.5f - place.Y));

    public static readonly ConstellationPuzzle[] All =
    [
        new("Fish", "trip/camp/fish",
            [new(0.04f, 0.5f), new(0.45f, 0.1f), new(0.97f, 0.17f), new(0.97f, 0.84f), new(0.45f, 0.9f)]),
        new("House", "trip/camp/house",
            [new(0.5f, 0.06f), new(0.94f, 0.46f), new(0.94f, 0.95f), new(0.06f, 0.95f), new(0.06f, 0.46f)]),
        new("Crown", "trip/camp/crown",
            [new(0.07f, 0.25f), new(0.28f, 0.47f), new(0.5f, 0.1f), new(0.73f, 0.47f), new(0.93f, 0.25f), new(0.86f, 0.84f),
                new(0.13f, 0.84f)]),
        new("Rocket", "trip/camp/rocket",
            [new(0.5f, 0.03f), new(0.68f, 0.42f), new(0.83f, 0.83f), new(0.5f, 0.98f), new(0.17f, 0.83f), new(0.32f, 0.42f)])
            { TextAngleOverrides = new() { [1] = 20, [5] = 160 } },
        new("Boat", "trip/camp/boat",
            [new(0.48f, 0.03f), new(0.97f, 0.74f), new(0.78f, 0.97f), new(0.22f, 0.97f), new(0.03f, 0.74f)]),
        new("Kite", "trip/camp/kite",
            [new(0.14f, 0.95f), new(0.27f, 0.71f), new(0.31f, 0.24f), new(0.86f, 0.04f), new(0.82f, 0.53f)], 1),
        new("Pan", "trip/camp/pan",
            [new(0.94f, 0.44f), new(0.67f, 0.37f), new(0.04f, 0.35f), new(0.2f, 0.79f), new(0.51f, 0.79f)], 1),
        new("Worm", "trip/camp/worm",
            [new(-0.39f, -0.31f), new(-0.27f, -0.1f), new(-0.09f, -0.22f), new(0.07f, 0.05f), new(0.29f, 0.29f)], 4)
            { FromMiddle = true },
    ];
}
