using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Writes in its rectangle, in the app's typeface. Marks in the text change colour, size and weight, see
/// <see cref="TextMarkup"/>. Lines are broken and shaped once and kept until something changes.
/// </summary>
public sealed class Text : Graphic, IMeasure
{
    const float SmallestShare = 0.3f;

    // Finer steps of shrinking cannot be told apart.
    const int ShrinkSteps = 8;

    string content = "";
    float fontSize = 48;
    FontWeight weight = FontWeight.Medium;
    Anchor alignment = Anchor.Center;
    bool wraps = true;
    bool shrinks;
    bool isRich = true;

    TextLayout? layout;
    Vector2 placedIn = Nowhere;
    (float Width, Vector2 Size) unbroken = (float.NaN, default);
    (float Width, Vector2 Size) measured = (float.NaN, default);

    static readonly Vector2 Nowhere = new(float.NaN);

    public string Content
    {
        get => content;
        set => Reshape(ref content, value ?? "");
    }

    /// <summary>Height of the letters in the object's units.</summary>
    public float FontSize
    {
        get => fontSize;
        set => Reshape(ref fontSize, value);
    }

    public FontWeight Weight
    {
        get => weight;
        set => Reshape(ref weight, value);
    }

    /// <summary>Where in the rectangle the text stands.</summary>
    public Anchor Alignment
    {
        get => alignment;
        set => Reshape(ref alignment, value);
    }

    /// <summary>Breaks lines that are wider than the rectangle.</summary>
    public bool Wraps
    {
        get => wraps;
        set => Reshape(ref wraps, value);
    }

    /// <summary>Writes smaller, as far as legible, when the text does not fit into the rectangle.</summary>
    public bool ShrinksToFit
    {
        get => shrinks;
        set => Reshape(ref shrinks, value);
    }

    /// <summary>Off: angle brackets are letters like all others.</summary>
    public bool IsRich
    {
        get => isRich;
        set => Reshape(ref isRich, value);
    }

    /// <summary>Width of the longest line when none is broken.</summary>
    public float PreferredWidth => Measured(ref unbroken, float.PositiveInfinity).X;

    /// <summary>Height of the text in the rectangle's present width.</summary>
    public float PreferredHeight => Measure(Transform.Width).Y;

    public Vector2 Measure(float width) => new(PreferredWidth, Measured(ref measured, LineWidth(width)).Y);

    /// <summary>How far from the left edge of an unbroken line the letter of that number begins.</summary>
    internal float PlaceOf(int letter) => Layout.PlaceOf(letter);

    protected internal override Component CopyLook() => Like(new Text
    {
        content = content, fontSize = fontSize, weight = weight, alignment = alignment, wraps = wraps,
        shrinks = shrinks, isRich = isRich,
    });

    protected internal override long? Looks => Changes;

    protected internal override SKRect? Reach
    {
        get
        {
            if (content.Length == 0)
                return SKRect.Empty;
            var box = Transform.Size;
            if (placedIn != box)
                Place(box);
            var reach = Layout.Bounds;
            reach.Offset(Area.Left, Area.Top);
            return reach;
        }
    }

    protected internal override void Draw(SKCanvas canvas, in Brush brush)
    {
        if (content.Length == 0)
            return;
        var area = Area;
        Layout.Draw(canvas, new(area.Left, area.Top), Colour, brush.Alpha);
    }

    protected override void OnDestroy()
    {
        layout?.Dispose();
        layout = null;
    }

    TextLayout Layout => layout ??= new(content, new(weight, fontSize, IsSlanted: false, Colour: null), isRich);

    Vector2 Measured(ref (float Width, Vector2 Size) last, float width)
    {
        if (last.Width != width)
        {
            Layout.Break(width);
            last = (width, Layout.Size);
        }
        return last.Size;
    }

    // An object without a size lets the text run free.
    float LineWidth(float width) => wraps && width > 0 ? width : float.PositiveInfinity;

    void Place(Vector2 box)
    {
        var width = LineWidth(box.X);
        var scale = 1f;
        Layout.Break(width);
        if (shrinks && !Fits(box))
        {
            // Halve the span between what fits and what does not.
            var (fitting, tooLarge) = (SmallestShare, 1f);
            for (var i = 0; i < ShrinkSteps; i++)
            {
                scale = (fitting + tooLarge) / 2;
                Layout.Break(width, scale);
                if (Fits(box))
                    fitting = scale;
                else
                    tooLarge = scale;
            }
            scale = fitting;
            Layout.Break(width, scale);
        }
        Layout.Place(box, Building.PlaceOf(alignment), scale);
        placedIn = box;
    }

    bool Fits(Vector2 box) => !Layout.HasBrokenWord && Layout.Size.X <= box.X && Layout.Size.Y <= box.Y;

    void Reshape<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        layout?.Dispose();
        layout = null;
        placedIn = Nowhere;
        unbroken.Width = measured.Width = float.NaN;
        if (Object != null!)
            Transform.ArrangeAgain();
        ChangeLook();
    }
}
