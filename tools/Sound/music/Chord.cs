namespace Zorla.Sound;

/// <summary>A chord as it is written above a song: C, Am, G7, Fmaj7, C/G.</summary>
sealed class Chord
{
    static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["7"] = [0, 4, 7, 10], ["maj7"] = [0, 4, 7, 11], ["m7"] = [0, 3, 7, 10],
        ["6"] = [0, 4, 7, 9], ["m6"] = [0, 3, 7, 9], ["add9"] = [0, 4, 7, 14], ["9"] = [0, 4, 7, 10, 14],
        ["sus4"] = [0, 5, 7], ["sus2"] = [0, 2, 7], ["7sus4"] = [0, 5, 7, 10], ["dim"] = [0, 3, 6], ["dim7"] = [0, 3, 6, 9],
        ["m7b5"] = [0, 3, 6, 10], ["aug"] = [0, 4, 8],
    };

    readonly int root, bass;
    readonly int[] tones;

    public Chord(string name)
    {
        var (body, below) = name.Split('/') is [var left, var right] ? (left, right) : (name, "");
        var letters = body.Length > 1 && body[1] is '#' or 'b' ? 2 : 1;
        root = Notes.Step(body[..letters].ToLowerInvariant());
        bass = below == "" ? root : Notes.Step(below.ToLowerInvariant());
        tones = Kinds.TryGetValue(body[letters..], out var kind) ? kind : throw new FormatException($"unknown chord {name}");
    }

    /// <summary>Number 1 is the bass note, 3, 5 and 7 the notes above the root, 8 and more the same an octave higher.</summary>
    public int Tone(int number, int lowest)
    {
        if (number == 1)
            return lowest + bass;
        var (octave, place) = ((number - 1) / 7, (number - 1) % 7);
        return lowest + root + 12 * octave + place switch
        {
            0 => 0,
            2 => tones[1],
            4 => tones[2],
            6 => tones.Length > 3 ? tones[3] : 12,
            _ => throw new FormatException($"{number} is no note of a chord"),
        };
    }

    /// <summary>All notes within the octave above the lowest, so that neighbouring chords move little.</summary>
    public IEnumerable<int> Close(int lowest) =>
        tones.Select(tone => lowest + (root + tone) % 12).Order();
}
