using SkiaSharp;

namespace Engine;

public enum FontWeight { Regular = 400, Medium = 500, SemiBold = 600, Bold = 700 }

/// <summary>One weight of the app's typeface, with the letters' measures at size 1.</summary>
sealed class TextFont
{
    static readonly Dictionary<FontWeight, Lazy<TextFont>> Fonts =
        Enum.GetValues<FontWeight>().ToDictionary(weight => weight, weight => new Lazy<TextFont>(() => new(weight)));

    // Glyphs are measured large, where rounding no longer shows.
    const float MeasuredSize = 1000;

    readonly SKTypeface face;
    readonly Dictionary<char, (ushort Glyph, float Advance)> letters = [];

    TextFont(FontWeight weight)
    {
        using var file = typeof(TextFont).Assembly.GetManifestResourceStream($"fredoka-{(int)weight}.woff")!;
        face = SKTypeface.FromStream(file);
        using var font = At(MeasuredSize);
        var metrics = font.Metrics;
        Ascent = -metrics.Ascent / MeasuredSize;
        Descent = metrics.Descent / MeasuredSize;
    }

    public float Ascent { get; }

    public float Descent { get; }

    public static TextFont Of(FontWeight weight) => Fonts[weight].Value;

    public SKFont At(float size) => new(face, size)
    {
        Subpixel = true, LinearMetrics = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias,
    };

    /// <summary>A letter's glyph, 0 when the typeface lacks it, and how far it moves the next one.</summary>
    public (ushort Glyph, float Advance) this[char letter]
    {
        get
        {
            lock (letters)
            {
                if (letters.TryGetValue(letter, out var known))
                    return known;
                using var font = At(MeasuredSize);
                var glyph = font.GetGlyph(letter);
                return letters[letter] = (glyph, glyph == 0 ? 0 : font.GetGlyphWidths([glyph])[0] / MeasuredSize);
            }
        }
    }
}
