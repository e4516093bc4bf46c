/*
 * Builds the book of spoken lines in one go. Read takes words.txt first, then voices.txt, then
 * each lines.txt, because Add looks up both the speaker's voice and the rows of our own words that
 * a line uses. Voices and lines go through ReadRows, which keeps a row's SoundException in
 * Problems and reads on, so a caller must look at Problems as well as at Lines.
 */
namespace Zorla.Sound;

/// <summary>
/// All spoken lines: every lines.txt in the folders of content/sounds, with the voices and words that they need.
/// </summary>
public sealed class LineBook
{
    readonly Dictionary<string, Line> lines = [];
    readonly Dictionary<string, Voice> voices = [];
    readonly List<SoundException> problems = [];

    LineBook() { }

    public IReadOnlyCollection<Line> Lines => lines.Values;

    /// <summary>Rows that are not written as they should be, each with its place.</summary>
    public IReadOnlyList<SoundException> Problems => problems;

    /// <summary>How our own words are said, in rows as <see cref="Pronunciation"/> reads them.</summary>
    public IReadOnlyList<string> OwnWords { get; private init; } = [];

    public static LineBook Read(string folder)
    {
        var book = new LineBook
        {
            OwnWords = [.. Source.Rows(Path.Combine(folder, "words.txt"))
            .Select(row => string.Join('\t', Source.Words(row.Text)))]
        };
        book.ReadRows(Path.Combine(folder, "voices.txt"), row =>
        {
            var voice = Voice.Read(row.Text);
            if (!book.voices.TryAdd(voice.Name, voice))
                throw new FormatException($"there is already a voice {voice.Name}");
        });
        var own = book.OwnWords.ToLookup(row => row.Split('\t')[0]);
        // GetFiles promises no order; sorting keeps lines and problems in the same order on every
        // run.
        foreach (var file in Directory.GetFiles(folder, "lines.txt", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            // A lines.txt in the subfolder zoo gives the bank "zoo"; one in the folder itself
            // gives ".", so its lines are called "./hello" and the like.
            var bank = Path.GetRelativePath(folder, Path.GetDirectoryName(file)!).Replace('\\', '/');
            book.ReadRows(file, row => book.Add(bank, row, own));
        }
        return book;
    }

    void Add(string bank, Source.Row row, ILookup<string, string> own)
    {
        if (Source.Words(row.Text, 3) is not [var name, var who, var text])
            throw new FormatException("a line is a name, who speaks, and the words");
        if (!voices.TryGetValue(who, out var voice))
            throw new FormatException($"voices.txt has no {who}");
        // Holds only the rows that may touch this text, so a change to some other word leaves it
        // as it was. A word without a row adds nothing.
        var needed = string.Join(' ', Pronunciation.KeysIn(text).SelectMany(word => own[word]));
        // A name must be unique only within its bank; of two alike, the first stays.
        if (!lines.TryAdd($"{bank}/{name}", new($"{bank}/{name}", row.Place, voice, text, needed)))
            throw new FormatException($"there is already a line {name}");
    }

    void ReadRows(string file, Action<Source.Row> read)
    {
        foreach (var row in Source.Rows(file))
            try
            {
                Source.Read(row, () => read(row));
            }
            catch (SoundException problem)
            {
                problems.Add(problem);
            }
    }
}
