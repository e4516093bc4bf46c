using System.Globalization;

namespace Engine;

/// <summary>How a stretch of text looks.</summary>
/// <param name="Size">Height of the letters in the text's units.</param>
/// <param name="Colour">Takes the place of the text's own colour; null for most.</param>
readonly record struct TextStyle(FontWeight Weight, float Size, bool IsSlanted, Colour? Colour);

/// <summary>
/// Reads the marks in a text: <c>&lt;color=#RRGGBB&gt;</c>, <c>&lt;size=40&gt;</c>, <c>&lt;size=120%&gt;</c>, <c>&lt;b&gt;</c>
/// and <c>&lt;i&gt;</c>, each with its end. Anything else between angle brackets stands as it is written.
/// </summary>
static class TextMarkup
{
    public static void Read(string text, TextStyle plain, Action<char, TextStyle> letter)
    {
        var open = new Stack<(string Name, TextStyle Before)>();
        var style = plain;
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == '<' && text.IndexOf('>', i) is var end and > 0
                && Apply(text.AsSpan(i + 1, end - i - 1), plain, ref style, open))
                i = end;
            else
                letter(text[i], style);
        }
    }

    static bool Apply(ReadOnlySpan<char> mark, TextStyle plain, ref TextStyle style, Stack<(string Name, TextStyle Before)> open)
    {
        if (mark.StartsWith("/"))
        {
            if (open.Count == 0 || !mark[1..].Equals(open.Peek().Name, StringComparison.OrdinalIgnoreCase))
                return false;
            style = open.Pop().Before;
            return true;
        }

        var equals = mark.IndexOf('=');
        var name = (equals < 0 ? mark : mark[..equals]).ToString().ToLowerInvariant();
        var value = equals < 0 ? "" : mark[(equals + 1)..].Trim('"');
        TextStyle? changed = name switch
        {
            "b" when equals < 0 => style with { Weight = FontWeight.Bold },
            "i" when equals < 0 => style with { IsSlanted = true },
            "color" when Colour.Parse(value.ToString()) is { } colour => style with { Colour = colour },
            "size" when value.EndsWith("%") && TryRead(value[..^1], out var share) =>
                style with { Size = plain.Size * share / 100 },
            "size" when TryRead(value, out var size) => style with { Size = size },
            _ => null,
        };
        if (changed == null)
            return false;
        open.Push((name, style));
        style = changed.Value;
        return true;
    }

    static bool TryRead(ReadOnlySpan<char> text, out float number) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && number > 0;
}
