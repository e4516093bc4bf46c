using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Engine;

namespace QUIB.Activities.Readalong;

/// <summary>
/// A book is a folder of content/sounds with a pages.txt: <c>lines.txt</c> holds its words, <c>pages.txt</c> what stands on each
/// page.
/// </summary>
public static partial class BookFolder
{
    const string Pages = "pages.txt";
    const string Lines = "lines.txt";

    /// <summary>The last row of a book after which nobody celebrates.</summary>
    const string Quietly = "ends quietly";

    /// <summary>The names of all books, which are those of their scenes.</summary>
    public static IEnumerable<string> All() => Resources.Folders.Where(Directory.Exists).SelectMany(Directory.GetDirectories)
        .Where(folder => File.Exists(Path.Combine(folder, Pages))).Select(folder => Path.GetFileName(folder))
        .Order(StringComparer.Ordinal);

    /// <exception cref="FormatException">Names the row that nobody understands.</exception>
    public static List<BookPage> Read(string book)
    {
        var pages = new List<BookPage>();
        foreach (var (place, text) in Rows(book, Pages))
        {
            try
            {
                if (text.Split(' ') is ["page", var page])
                    pages.Add(new(LinesOf(book, page), []));
                else if (text == Quietly)
                    pages[^1] = pages[^1] with { EndsQuietly = true };
                else
                    pages[^1].Parts.Add(BookPart.Read(text));
            }
            catch (Exception problem)
                when (problem is FormatException or ArgumentOutOfRangeException or InvalidOperationException)
            {
                throw new FormatException(
                    $"{place}: \"{text}\" is neither \"page NAME\" nor something that stands on one.", problem);
            }
        }
        return pages;
    }

    /// <summary>What is said on a page. Lines 3a and 3b belong to page 3.</summary>
    public static List<BookLine> LinesOf(string folder, string page) =>
    [
        .. Rows(folder, Lines).Select(row => row.Text.Split(' ', 3)).Where(row => row[0].TrimEnd(Letters) == page)
            .Select(row => new BookLine($"{folder}/{row[0]}", Print(row[^1]))),
    ];

    /// <summary>Outbursts are uttered, not written. Books have better quotation marks and apostrophes than keyboards.</summary>
    static string Print(string words) =>
        Quotes().Replace(Outbursts().Replace(words, "").Trim(), "“$1”").Replace('\'', '’');

    static readonly char[] Letters = [.. Enumerable.Range('a', 26).Select(letter => (char)letter)];

    static IEnumerable<(string Place, string Text)> Rows(string book, string file) =>
        File.ReadLines(Resources.FindFile($"{book}/{file}") ?? throw new FormatException($"The book {book} has no {file}."))
            .Select((row, i) => ($"content/sounds/{book}/{file}:{i + 1}", Spaces().Replace(row.Split('#')[0], " ").Trim()))
            .Where(row => row.Item2 != "");

    [GeneratedRegex(@"\([a-z]+\) ?")]
    private static partial Regex Outbursts();

    [GeneratedRegex("\"([^\"]*)\"")]
    private static partial Regex Quotes();

    [GeneratedRegex(@"\s+")]
    private static partial Regex Spaces();
}

/// <param name="Parts">From the back to the front.</param>
/// <param name="EndsQuietly">Somebody has gone to sleep here: no celebration follows.</param>
public sealed record BookPage(List<BookLine> Lines, List<BookPart> Parts, bool EndsQuietly = false);

/// <summary>Words that are printed and read aloud.</summary>
public sealed record BookLine(string Sound, string Words);

/// <summary>A picture or a figure on a page.</summary>
/// <param name="Clip">What a figure does while somebody reads; empty for a picture.</param>
/// <param name="Place">Of its feet, or of the middle of its lower edge, in pixels from the upper left corner of the page.</param>
/// <param name="Size">Of a figure a factor, of a picture its height; 0 for a picture that fills the page.</param>
/// <param name="More">What else is said about it, each by a word and its value.</param>
public sealed record BookPart(string What, string Clip, Vector2 Place, float Size, Dictionary<string, string> More)
{
    /// <summary>"weather rain" lets it rain on all that stands before it in the list.</summary>
    public const string Weather = "weather";

    /// <summary>"light lamp" and a place let a lamp shine from there on all figures; its size says how dark it is elsewhere.</summary>
    public const string Light = "light";

    static readonly string[] Known = ["then", "sound", "on", "wears", "shadow", "turned", "mirrored", "watched"];

    public bool IsPicture => Clip == "";

    public string? this[string word] => More.GetValueOrDefault(word);

    public static BookPart Read(string text)
    {
        var words = new Queue<string>(text.Split(' '));
        var what = words.Dequeue();
        var clip = what.Contains('/') ? "" : words.Dequeue();
        if (words.Count == 0)
            return new(what, clip, default, 0, []);
        float Number() => float.Parse(words.Dequeue(), CultureInfo.InvariantCulture);
        var part = new BookPart(what, clip, new(Number(), Number()), Number(), []);
        while (words.TryDequeue(out var word))
        {
            if (!Known.Contains(word))
                throw new FormatException($"nobody knows what \"{word}\" means");
            part.More.Add(word, word is "mirrored" or "watched" ? "" : words.Dequeue());
        }
        return part;
    }
}
