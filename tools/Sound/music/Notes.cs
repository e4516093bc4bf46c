namespace Zorla.Sound;

/// <summary>Reads notes by name: c, f#, eb; a ' behind it is an octave higher, a comma an octave lower.</summary>
static class Notes
{
    /// <summary>Half tones above c.</summary>
    public static int Step(string name)
    {
        var step = "c d ef g a b".IndexOf(name[0]);
        if (step < 0 || name[0] == ' ' || name.Length > 1 && name[1..] is not ("#" or "b"))
            throw new FormatException($"{name} is no note");
        return step + (name.Length == 1 ? 0 : name[1] == '#' ? 1 : -1);
    }

    /// <param name="lowest">The key of c in the octave that plain letters mean.</param>
    public static int Key(string name, int lowest)
    {
        var letters = name.TrimEnd('\'', ',');
        return lowest + Step(letters) + 12 * name[letters.Length..].Sum(mark => mark == '\'' ? 1 : -1);
    }

    /// <summary>A note with the number of its octave, as in c5.</summary>
    public static int Key(string name) => Key(name[..^1], Lowest(name[^1] - '0'));

    public static int Lowest(int octave) => 12 * (octave + 1);
}
