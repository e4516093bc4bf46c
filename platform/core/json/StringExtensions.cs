using System.Text.RegularExpressions;
using Newtonsoft.Json;

namespace KVT.VornPlatform.Core;

/// <summary>Checks on downloaded or cached texts, and help with words.</summary>
public static partial class StringExtensions
{
    const int LongestQuote = 300;

    /// <summary>Whether the text holds one JSON object or array. What only looks like one is reported on the console.</summary>
    public static bool IsAValidJson(this string? value)
    {
        var text = value?.Trim();

        if (text is not (['{', .., '}'] or ['[', .., ']']))
            return false;

        try
        {
            JsonText.Check(text);
            return true;
        }
        catch (JsonReaderException exception)
        {
            Console.WriteLine($"The given string \"{text.Shorten()}\" is not a valid json. "
                + $"The exception thrown is:: {exception.Message.Shorten()}.");
            return false;
        }
    }

    /// <summary>Whether the text is no JSON at all, or JSON without any content.</summary>
    public static bool IsEmptyJson(this string? value) => !value.IsAValidJson() || !Content().IsMatch(value!);

    /// <summary>For the log: what a service sends may be quoted, but not in full length.</summary>
    public static string Shorten(this string text) => text.Length > LongestQuote ? text[..LongestQuote] + " …" : text;

    public static string FirstCharToUpper(this string input)
    {
        ArgumentNullException.ThrowIfNull(input);

        if (input.Length == 0)
            throw new ArgumentException("input cannot be empty", nameof(input));

        return char.ToUpper(input[0]) + input[1..].ToLower();
    }

    [GeneratedRegex("[a-zA-Z0-9]+")]
    private static partial Regex Content();
}
