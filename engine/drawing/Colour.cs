using System.Globalization;
using SkiaSharp;

namespace Engine;

/// <summary>Red, green, blue and opacity, each from 0 to 1, not premultiplied.</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public static readonly Colour White = new(1, 1, 1);
    public static readonly Colour Black = new(0, 0, 0);
    public static readonly Colour Clear = new(0, 0, 0, 0);

    /// <summary>Reads "#RRGGBB", "#RRGGBBAA" or "#RGB", with or without "#"; anything else is null.</summary>
    public static Colour? Parse(string? text)
    {
        var digits = text.AsSpan().Trim().TrimStart('#');
        if (digits.Length == 3)
            digits = $"{digits[0]}{digits[0]}{digits[1]}{digits[1]}{digits[2]}{digits[2]}";
        if (digits.Length is not (6 or 8)
            || !uint.TryParse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var bits))
            return null;
        if (digits.Length == 6)
            bits = bits << 8 | 0xff;
        return new((bits >> 24) / 255f, (bits >> 16 & 255) / 255f, (bits >> 8 & 255) / 255f, (bits & 255) / 255f);
    }

    /// <summary>A colour of the code itself, which must be right.</summary>
    public static implicit operator Colour(string hex) =>
        Parse(hex) ?? throw new FormatException($"\"{hex}\" is no colour.");

    /// <summary>On the way from one to the other; t may lie beyond 0 and 1.</summary>
    public static Colour Mix(Colour from, Colour to, float t) =>
        new(from.R + (to.R - from.R) * t, from.G + (to.G - from.G) * t, from.B + (to.B - from.B) * t,
            from.A + (to.A - from.A) * t);

    public Colour Fade(float alpha) => this with { A = A * alpha };

    public static implicit operator SKColor(Colour it) => new(Byte(it.R), Byte(it.G), Byte(it.B), Byte(it.A));

    static byte Byte(float value) => (byte)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
}
