using System.Text.RegularExpressions;
using Zorla.Sound;

namespace Zorla.Speech;

/// <summary>
/// Compares what was said with what was understood. Sounds count, not spelling: "3 grown-ups" are "three grown ups".
/// </summary>
sealed partial class Understanding(Pronunciation pronunciation)
{
    static readonly string[] Numbers =
    [
        "zero", "one", "two", "three", "four", "five", "six", "seven", "eight", "nine", "ten", "eleven", "twelve", "thirteen",
        "fourteen", "fifteen", "sixteen", "seventeen", "eighteen", "nineteen", "twenty",
    ];

    /// <summary>The share of a line that was misheard, 0 to 1. Laughter may be written down or not.</summary>
    public double Misheard(string said, string heard)
    {
        var words = Outbursts().Replace(said, "");
        if (SoundsOf(words) is not { Length: > 0 } wanted)
            return 0;
        var wrong = Math.Min(Distance(wanted, SoundsOf(heard)),
            Distance(SoundsOf(Laughter().Replace(words, "")), SoundsOf(Laughter().Replace(heard, ""))));
        return Math.Min(1, (double)wrong / wanted.Length);
    }

    string SoundsOf(string text) => string.Concat(Words().Matches(text.ToLowerInvariant()).Select(word =>
        int.TryParse(word.Value, out var number) && number < Numbers.Length ? Numbers[number] : word.Value).Select(SoundsOfWord));

    string SoundsOfWord(string word) => (pronunciation.Alone(word) ?? word).Replace("ˈ", "").Replace("ˌ", "");

    /// <summary>How many sounds must be changed, added or left out to make one text of the other.</summary>
    static int Distance(string one, string other)
    {
        var row = Enumerable.Range(0, other.Length + 1).ToArray();
        for (var i = 1; i <= one.Length; i++)
        {
            var corner = row[0];
            row[0] = i;
            for (var k = 1; k <= other.Length; k++)
                (corner, row[k]) =
                    (row[k], Math.Min(corner + (one[i - 1] == other[k - 1] ? 0 : 1), 1 + Math.Min(row[k], row[k - 1])));
        }
        return row[^1];
    }

    [GeneratedRegex(@"[\w']+")]
    private static partial Regex Words();

    [GeneratedRegex(@"\(\w+\)")]
    private static partial Regex Outbursts();

    [GeneratedRegex(@"\b((w?h[aeiou]+h?|[aeou]+[hw]|we+)+|\w*(\w\w)\3{2,}\w*)\b", RegexOptions.IgnoreCase)]
    private static partial Regex Laughter();
}
