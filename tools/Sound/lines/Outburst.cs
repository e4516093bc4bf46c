namespace Zorla.Sound;

/// <summary>What people utter without words, written in round brackets: (giggle).</summary>
/// <param name="Sounds">In the symbols of words.txt.</param>
/// <param name="Melody">Half tones above the speaker's middle, spread evenly over the time; none if it is only breath.</param>
public sealed record Outburst(string Sounds, double[]? Melody)
{
    public static readonly IReadOnlyDictionary<string, Outburst> All = new Dictionary<string, Outburst>
    {
        ["(giggle)"] = new("hˈɪhɪhɪhɪhɪhɪ", [5, 8, 6, 4, 1]),
        ["(laugh)"] = new("hˈahahahahaha", [4, 7, 5, 2, -1]),
        ["(chuckle)"] = new("hˈʌhʌhʌhʌhʌ", [2, 4, 1, -2]),
        ["(whee)"] = new("wˈiiiiiiiii", [2, 7, 10, 9, 4]),
        ["(ooh)"] = new("ˈuuuuuuu", [1, 4, 5, 1]),
        ["(cry)"] = new("wˈɑɑɑɑɑ hɑɑɑɑ hɑɑɑ", [4, 6, 5, 7, 4, 6, 3, 6, 4, 5, 2, 4, 1]),
        ["(gasp)"] = new("hˈɑɑ", null),
    };
}
