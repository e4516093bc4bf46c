namespace QUIB.Activities.Dots;

/// <summary>One picture of the activity, as its record gives it.</summary>
/// <param name="puzzleData">The places of the dots, "[x,y][x,y]…" in pixels of the picture, from its upper left.</param>
/// <param name="puzzleAngleOverrides">Where numbers stand that not everything has room for: "[dot,angle]…".</param>
/// <param name="puzzleTitleVoiceover">The address of its spoken name.</param>
/// <param name="life">What it does once it is drawn: a name out of <see cref="PictureLife.All"/>.</param>
public sealed record ConnectTheDotsPuzzle(
    string puzzleData, string puzzleAngleOverrides, string puzzleImage, string? puzzleTitle, string puzzleTitleVoiceover,
    string life);
