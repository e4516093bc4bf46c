/*
 * Turns a string into letters with glyph, advance and style, breaks them into lines and shapes
 * those into text blobs. The constructor reads the letters once; Break can then run again and
 * again, replacing the lines and Size. Place uses what the last Break left, so it has to follow
 * one and be given the same scale. Draw and Bounds read just the blobs, so another Break for
 * measuring leaves the placed picture alone.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A text broken into lines for one width. Letters stand where they stand whatever their colour.</summary>
sealed class TextLayout : IDisposable
{
    readonly record struct Letter(char Char, ushort Glyph, float Advance, TextStyle Style);

    /// <summary>Letters from one place to another; <paramref name="Width"/> leaves out spaces at a broken end.</summary>
    readonly record struct Line(int Start, int End, float Width, float Ascent, float Height);

    // Typefaces and widths are no exact science: a text just as wide as its box must not wrap.
    const float Tolerance = 0.01f;

    readonly List<Letter> letters = [];
    readonly List<Line> lines = [];
    readonly List<(Colour? Colour, SKTextBlob Shapes)> drawn = [];
    readonly TextStyle plain;

    public TextLayout(string text, TextStyle plain, bool isRich)
    {
        this.plain = plain;
        if (isRich)
        {
            TextMarkup.Read(text, plain, Add);
            return;
        }
        foreach (var letter in text)
            Add(letter, plain);
    }

    public Vector2 Size { get; private set; }

    /// <summary>A word was too long for a line of its own.</summary>
    public bool HasBrokenWord { get; private set; }

    /// <summary>Breaks the text anew; an endless width keeps each line whole.</summary>
    public void Break(float width, float scale = 1)
    {
        lines.Clear();
        HasBrokenWord = false;
        // Advances are kept at scale 1, so the limit grows instead: width 100 at scale 0.5 allows
        // 202 units.
        width = (width + width * Tolerance) / scale;
        var start = 0;
        var space = -1;
        var reached = 0f;
        for (var i = 0; i < letters.Count; i++)
        {
            var letter = letters[i];
            reached += letter.Advance;
            if (letter.Char == '\n')
            {
                End(i, i + 1);
            }
            else if (letter.Char == ' ')
            {
                space = i;
            }
            else if (reached > width && i > start)
            {
                // Without a space since the line began, a single word fills it and is cut before
                // this letter. The test i > start leaves a line at least one letter, so even a
                // very narrow box cannot stall the loop.
                var isWord = space < start;
                HasBrokenWord |= isWord;
                var next = isWord ? i : space + 1;
                End(next, next);
                // Letters after the last space count again for the new line: if "abc def"
                // overflows at "e", next is 4 and i becomes 3, which the loop raises to 4.
                i = next - 1;
            }
        }
        // Runs even without letters, so Max below finds a line; a final line feed leaves an empty
        // line after it.
        End(letters.Count, letters.Count);
        Size = new Vector2(lines.Max(line => line.Width), lines.Sum(line => line.Height)) * scale;

        void End(int end, int next)
        {
            // Only a wrapped line loses its trailing spaces: a line feed passes next = end + 1,
            // and the text's end passes the letter count.
            var isBroken = end == next && end < letters.Count;
            var last = end;
            while (isBroken && last > start && letters[last - 1].Char == ' ')
                last--;
            lines.Add(Measure(start, last));
            start = next;
            space = -1;
            reached = 0;
        }
    }

    /// <summary>Where the letter of that number begins on the first line, for a writing mark.</summary>
    public float PlaceOf(int letter)
    {
        var place = 0f;
        for (var i = 0; i < letter && i < letters.Count; i++)
            place += letters[i].Advance;
        return place;
    }

    /// <summary>Shapes the lines for a box of that size, measured from its upper left corner with y down.</summary>
    public void Place(Vector2 box, Vector2 align, float scale)
    {
        Forget();
        // A blob is drawn with a single paint, hence one blob per colour; null stands for the
        // text's own.
        var colours = letters.Select(letter => letter.Style.Colour).Distinct().ToList();
        foreach (var colour in colours)
        {
            using var builder = new SKTextBlobBuilder();
            // align.Y points up while y runs down: 1 gives top 0, and 0.5 with text 60 high in a
            // box of 100 gives 20.
            var top = (box.Y - Size.Y) * (1 - align.Y);
            foreach (var line in lines)
            {
                var left = (box.X - line.Width * scale) * align.X;
                Shape(builder, line, colour, left, top + line.Ascent * scale, scale);
                top += line.Height * scale;
            }
            if (builder.Build() is { } shapes)
                drawn.Add((colour, shapes));
        }
    }

    public void Draw(SKCanvas canvas, SKPoint corner, Colour colour, float alpha)
    {
        foreach (var (own, shapes) in drawn)
        {
            var ink = own is { } other ? other.Fade(colour.A) : colour;
            canvas.DrawText(shapes, corner.X, corner.Y, Paints.Plain(ink.Fade(alpha), null));
        }
    }

    /// <summary>Where the placed letters leave ink, as seen from the upper left corner of their box.</summary>
    public SKRect Bounds
    {
        get
        {
            // The first blob replaces the empty rectangle, since a union with it would pull in the
            // corner (0, 0).
            var bounds = SKRect.Empty;
            foreach (var (_, shapes) in drawn)
                bounds = bounds.IsEmpty ? shapes.Bounds : SKRect.Union(bounds, shapes.Bounds);
            return bounds;
        }
    }

    public void Dispose() => Forget();

    void Add(char letter, TextStyle style)
    {
        // Dropped, so that a carriage return with a line feed makes one break.
        if (letter == '\r')
            return;
        var font = TextFont.Of(style.Weight);
        var (glyph, advance) = letter == '\n' ? default : font[letter];
        letters.Add(new(letter, glyph, advance * style.Size, style));
    }

    /// <summary>
    /// Ascent and descent are maximised separately, so letters of different sizes share a baseline.
    /// An empty line takes its height from the plain style.
    /// </summary>
    Line Measure(int start, int end)
    {
        float width = 0, ascent = 0, descent = 0;
        for (var i = start; i < end; i++)
        {
            var (font, size) = (TextFont.Of(letters[i].Style.Weight), letters[i].Style.Size);
            width += letters[i].Advance;
            ascent = MathF.Max(ascent, font.Ascent * size);
            descent = MathF.Max(descent, font.Descent * size);
        }
        if (start >= end)
            (ascent, descent) = (TextFont.Of(plain.Weight).Ascent * plain.Size, TextFont.Of(plain.Weight).Descent * plain.Size);
        return new(start, end, width, ascent, ascent + descent);
    }

    /// <summary>
    /// Walks the whole line for one colour; skipped letters still move left on, which keeps the
    /// colours' blobs in step.
    /// </summary>
    void Shape(SKTextBlobBuilder builder, Line line, Colour? colour, float left, float baseline, float scale)
    {
        var glyphs = new List<ushort>();
        var places = new List<float>();
        for (var i = line.Start; i < line.End; i++)
        {
            var letter = letters[i];
            if (letter.Style.Colour == colour && letter.Glyph != 0 && letter.Char != ' ')
            {
                glyphs.Add(letter.Glyph);
                places.Add(left);
            }
            left += letter.Advance * scale;
            // A run has one font, so glyphs gather while the next letter has the same style and
            // are written when it changes or the line ends.
            if (glyphs.Count == 0 || i + 1 < line.End && letters[i + 1].Style == letter.Style)
                continue;
            using var font = TextFont.Of(letter.Style.Weight).At(letter.Style.Size * scale);
            if (letter.Style.IsSlanted)
                font.SkewX = -0.2f;
            builder.AddHorizontalRun(glyphs.ToArray(), font, places.ToArray(), baseline);
            glyphs.Clear();
            places.Clear();
        }
    }

    void Forget()
    {
        foreach (var (_, shapes) in drawn)
            shapes.Dispose();
        drawn.Clear();
    }
}
