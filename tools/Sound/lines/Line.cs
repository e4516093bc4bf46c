namespace Zorla.Sound;

/// <summary>Something that one of the cast says: a row of a lines.txt.</summary>
/// <param name="Place">Where its row stands.</param>
/// <param name="OwnWords">Rows of content/sounds/words.txt that it needs; if one changes, the line is said anew.</param>
public sealed record Line(string Name, string Place, Voice Voice, string Text, string OwnWords)
{
    public Recipe Recipe(string folder) =>
        new(Name, Kind.Line, $"{Voice} {Text} {OwnWords}", 0, false, () => Finished(folder), Text);

    /// <summary>Sounds that mix a line into theirs take it as it was spoken.</summary>
    Clip Finished(string folder)
    {
        var file = Path.Combine(folder, Name + ".ogg");
        return File.Exists(file)
            ? Vorbis.Read(file)
            : throw new SoundException(Name, "this line has not been spoken yet; please run tools/Speech first");
    }
}
