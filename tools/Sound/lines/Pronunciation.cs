using System.Text.RegularExpressions;

namespace Zorla.Sound;

/// <summary>
/// Knows how words are said: a row each, the word, its sounds, and how it sounds at the end of a sentence if that differs.
/// </summary>
public sealed partial class Pronunciation(params IEnumerable<string> rows)
{
    const string Vowels = "AIOQWYaiuæɑɒɔəɛɜɪʊʌᵊᵻɐ";
    const string Marks = ".,!?;:…—";

    // Later rows win, so that our own words stand behind the dictionary.
    readonly Dictionary<string, string[]> words = rows.Select(row => row.Split('\t', StringSplitOptions.RemoveEmptyEntries))
        .GroupBy(row => row[0]).ToDictionary(same => same.Key, same => same.Last()[1..]);

    /// <summary>A word, a mark or an outburst, and how it is said.</summary>
    public readonly record struct Part(string Text, string Sounds)
    {
        public bool IsWord => char.IsLetterOrDigit(Text[0]);

        public bool IsMark => Marks.Contains(Text);

        public bool EndsSentence => Text is "." or "!" or "?" or "…";
    }

    [GeneratedRegex(@"\([a-z]+\)|[\w]+(?:['’-]\w+)*|\S")]
    private static partial Regex Pieces();

    static string[] Split(string text) =>
        [.. Pieces().Matches(text.Replace("\"", "")).Select(piece => piece.Value.ToLowerInvariant().Replace('’', '\''))];

    /// <summary>
    /// The rows that may decide how a text is said: those of its words, of their parts and of what they are the plural of.
    /// </summary>
    public static IEnumerable<string> KeysIn(string text) =>
        Split(text).SelectMany(word => word.Split('-').Append(word)).SelectMany(word => StemsOf(word).Prepend(word)).Distinct();

    /// <summary>What is said, or a <see cref="FormatException"/> that names all that nobody knows how to say.</summary>
    public List<Part> Say(string text)
    {
        var said = new List<Part>();
        var problems = new List<string>();
        var following = "";
        // How a word is said depends on what follows it.
        foreach (var piece in Split(text).Reverse())
        {
            var word = char.IsLetterOrDigit(piece[0]) ? SoundsOf(piece, following) : null;
            following = word ?? "";
            if (word != null || Marks.Contains(piece))
                said.Add(new(piece, word ?? piece));
            else if (Outburst.All.TryGetValue(piece, out var outburst))
                said.AddRange([new("!", "!"), new(piece, outburst.Sounds)]);
            else
                problems.Add(ProblemWith(piece));
        }
        if (problems.Count > 0)
            throw new FormatException(string.Join("; ", problems.Distinct().Reverse()));
        said.Reverse();
        return said;
    }

    static string ProblemWith(string piece) => piece[0] switch
    {
        '(' => $"nobody knows how to utter {piece}; there are {string.Join(' ', Outburst.All.Keys)}",
        >= '0' and <= '9' => $"please write {piece} in letters",
        var letter when char.IsLetter(letter) => $"how is \"{piece}\" said? Please add it to content/sounds/words.txt",
        _ => $"{piece} can't be said; please leave it out",
    };

    /// <summary>How a word is said by itself, or null if nobody knows.</summary>
    public string? Alone(string word) => SoundsOf(word, "");

    string? SoundsOf(string word, string following)
    {
        if (following != "" && Weak(word, Vowels.Contains(following.TrimStart('ˈ', 'ˌ')[0])) is { } weak)
            return weak;
        if (words.TryGetValue(word, out var known))
            return following == "" ? known[^1] : known[0];
        if (StemsOf(word).FirstOrDefault(words.ContainsKey) is { } stem)
        {
            var one = words[stem][0];
            return one + ("ptkfθ".Contains(one[^1]) ? "s" : "szʃʒʧʤ".Contains(one[^1]) ? "ᵻz" : "z");
        }
        string?[] parts = [.. word.Split('-').Select(part => part == word ? null : SoundsOf(part, "-"))];
        return parts.Contains(null) ? null : string.Concat(parts);
    }

    /// <summary>What a word may be the plural of, or belong to: "cherry" for "cherries", "dog" for "dog's".</summary>
    static IEnumerable<string> StemsOf(string word)
    {
        foreach (var (ending, stem) in new[] { ("'s", ""), ("ies", "y"), ("s", ""), ("es", "") })
            if (word.EndsWith(ending))
                yield return word[..^ending.Length] + stem;
    }

    static string? Weak(string word, bool beforeVowel) => word switch
    {
        "a" => "ɐ",
        "an" => "ɐn",
        "the" => beforeVowel ? "ði" : "ðə",
        "to" => beforeVowel ? "tʊ" : "tə",
        _ => null,
    };
}
