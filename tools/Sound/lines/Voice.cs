namespace Zorla.Sound;

/// <summary>How one of the cast speaks: a row of voices.txt, which explains the numbers.</summary>
/// <param name="Speaker">One manner of speaking, or several mixed: "af_heart+af_bella".</param>
public sealed record Voice(string Name, string Speaker, double Size, double Pitch, double Speed, double Lively)
{
    public static Voice Read(string row) =>
        Source.Words(row) is [var name, var speaker, var size, var pitch, var speed, var lively]
        ? new(name, speaker, Source.Number(size), Source.Number(pitch), Source.Number(speed), Source.Number(lively))
        : throw new FormatException("a voice is a name, a speaker and four numbers");
}
