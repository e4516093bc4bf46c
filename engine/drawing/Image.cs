using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using SkiaSharp;

namespace Engine;

public enum ImageStyle
{
    /// <summary>The picture fills the rectangle.</summary>
    Simple,

    /// <summary>The sprite's border keeps its size, the middle is stretched.</summary>
    Sliced,

    /// <summary>The picture repeats at its own size.</summary>
    Tiled,
}

public enum FillWay { None, Horizontal, HorizontalFromRight, Vertical, VerticalFromTop, Radial }

/// <summary>
/// Shows a sprite in its rectangle. An image that never got a sprite is a plain rectangle in its colour; one whose sprite was
/// destroyed draws nothing.
/// </summary>
public class Image : Graphic
{
    Sprite? sprite;
    ImageStyle style;
    FillWay fill;
    float fillAmount = 1;
    bool keepsRatio;
    bool isGrey;
    float cornerRadius;
    Vector2 shadow;
    Colour shadowColour = new(0.23f, 0.17f, 0.2f, 0.25f);
    float nearness;

    // Only while the window is taller than the screen.
    float height;
    int notedIn = int.MinValue;
    bool risesOrSinks;

    public Sprite? Sprite
    {
        get => sprite;
        set => Set(ref sprite, value);
    }

    public ImageStyle Style
    {
        get => style;
        set => Set(ref style, value);
    }

    /// <summary>A rectangle in one colour.</summary>
    internal bool IsPlain => sprite == null && fill == FillWay.None && cornerRadius == 0;

    public FillWay Fill
    {
        get => fill;
        set => Set(ref fill, value);
    }

    /// <summary>How much of the image shows, from 0 to 1; a radial fill runs with the clock from the top.</summary>
    public float FillAmount
    {
        get => fillAmount;
        set => Set(ref fillAmount, Math.Clamp(value, 0, 1));
    }

    /// <summary>Fits the whole picture into the rectangle instead of stretching it.</summary>
    public bool KeepsRatio
    {
        get => keepsRatio;
        set => Set(ref keepsRatio, value);
    }

    public bool IsGrey
    {
        get => isGrey;
        set => Set(ref isGrey, value);
    }

    /// <summary>Rounds the corners of a plain rectangle or a simple picture, in own units.</summary>
    public float CornerRadius
    {
        get => cornerRadius;
        set => Set(ref cornerRadius, value);
    }

    /// <summary>Distance of a drop shadow, in own units; (0, 0) for none.</summary>
    public Vector2 Shadow
    {
        get => shadow;
        set => Set(ref shadow, value);
    }

    public Colour ShadowColour
    {
        get => shadowColour;
        set => Set(ref shadowColour, value);
    }

    /// <summary>
    /// How near a thing is to the ground, on which it casts a soft shadow below its lowest edge: 1 for what stands there, less
    /// for what rises, 0 for what casts none.
    /// </summary>
    public float NearGround
    {
        get => nearness;
        set => Set(ref nearness, Math.Clamp(value, 0, 1));
    }

    /// <summary>
    /// A thing and no scenery: where it happens to lie at the edge of the screen, it ends there in a taller window as well.
    /// </summary>
    public bool IsLoose { get; set; }

    /// <summary>Gives the object the size of the picture.</summary>
    public void SetNativeSize()
    {
        if (sprite.Exists())
            Transform.Size = sprite.Size;
    }

    /// <summary>The rectangle that the picture takes, y up.</summary>
    public Box PictureBox
    {
        get
        {
            var rect = Transform.Rect;
            if (!keepsRatio || !sprite.Exists() || sprite.Size.X == 0 || sprite.Size.Y == 0)
                return rect;
            var size = sprite.Size * MathF.Min(rect.Size.X / sprite.Size.X, rect.Size.Y / sprite.Size.Y);
            return new(rect.Center - size / 2, size);
        }
    }

    protected internal override long? Looks =>
        sprite == null ? Changes : sprite.IsDestroyed ? null : (long)Changes << 32 | (uint)sprite.Texture.Changes;

    protected internal override IEnumerable<SKRect>? ChangedSince(long looks)
    {
        if (looks >> 32 != Changes || style != ImageStyle.Simple || shadow != Vector2.Zero || nearness > 0 || !sprite.Exists())
            return null;
        var area = ToSkia(PictureBox);
        var (x, y) = (area.Width / sprite.Part.Size.X, area.Height / sprite.Part.Size.Y);
        var (left, top) = (area.Left - sprite.Part.Min.X * x, area.Top - (sprite.Texture.Height - sprite.Part.Max.Y) * y);
        // Smoothing carries a pixel's colour one pixel further.
        return sprite.Texture.PaintedSince((int)looks)?.Select(part => new SKRect(
            left + (part.Left - 1) * x, top + (part.Top - 1) * y, left + (part.Right + 1) * x, top + (part.Bottom + 1) * y));
    }

    protected internal override SKRect? Reach
    {
        get
        {
            var area = ToSkia(PictureBox);
            var all = StandsSomewhere ? SKRect.Union(area, GroundShadow.Reach(sprite, area, nearness, Transform.Up)) : area;
            if (shadow == Vector2.Zero)
                return all;
            area.Offset(shadow.X, -shadow.Y);
            return SKRect.Union(all, area);
        }
    }

    /// <summary>
    /// A picture as wide as the screen that reaches its upper or lower edge goes on to that of a taller window.
    /// </summary>
    /// <param name="stage">The screen, in pixels of the frame.</param>
    /// <param name="whole">What the window shows.</param>
    /// <returns>The rectangle that it fills then, in own units with y down; empty when it is no such picture.</returns>
    internal SKRect Onward(in SKMatrix place, SKRect stage, SKRect whole)
    {
        const float Near = 4;
        // What has swayed may come to rest a hair's breadth from upright.
        const float Upright = 1e-4f;
        if (IsLoose || style == ImageStyle.Sliced || cornerRadius > 0 || shadow != Vector2.Zero || nearness > 0
            || MathF.Abs(place.SkewX) > Upright || MathF.Abs(place.SkewY) > Upright)
            return default;
        if (place.Persp0 != 0 || place.Persp1 != 0 || !place.TryInvert(out var toOwn))
            return default;
        var (inner, outer) = (toOwn.MapRect(SKRect.Inflate(stage, 0, -Near)), toOwn.MapRect(SKRect.Inflate(stage, 0, Near)));
        whole = toOwn.MapRect(whole);
        var area = ToSkia(PictureBox);
        var isWide = area.Width >= inner.Width / 2;
        var passes = !isWide && RisesOrSinks();
        var onward = area;
        if (area.Top <= inner.Top && area.Bottom > inner.Top && (isWide || area.Top >= outer.Top && !passes))
            onward.Top = MathF.Min(area.Top, whole.Top);
        if (area.Bottom >= inner.Bottom && area.Top < inner.Bottom && (isWide || area.Bottom <= outer.Bottom && !passes))
            onward.Bottom = MathF.Max(area.Bottom, whole.Bottom);
        return onward == area ? default : onward;
    }

    /// <summary>
    /// Whether it does so from one picture of the screen to the next, and an edge that it touches is only on its way.
    /// </summary>
    bool RisesOrSinks()
    {
        var now = Transform.Matrix.M42;
        if (notedIn != Drawing.Pictures)
            (risesOrSinks, height, notedIn) = (notedIn == Drawing.Pictures - 1 && now != height, now, Drawing.Pictures);
        return risesOrSinks;
    }

    protected internal override Component CopyLook() => Like(new Image
    {
        sprite = sprite, style = style, fill = fill, fillAmount = fillAmount, keepsRatio = keepsRatio, isGrey = isGrey,
        cornerRadius = cornerRadius, shadow = shadow, shadowColour = shadowColour, IsLoose = IsLoose,
    });

    protected internal override void Draw(SKCanvas canvas, in Brush brush)
    {
        if (sprite is { IsDestroyed: true } || fill != FillWay.None && fillAmount <= 0)
            return;
        var area = ToSkia(PictureBox);
        if (area.Width == 0 || area.Height == 0)
            return;

        if (StandsSomewhere && brush.Shape == null)
            GroundShadow.Draw(canvas, GroundShadow.Below(sprite, area, nearness), nearness * Alpha * brush.Alpha);
        var clipped = fill != FillWay.None && fillAmount < 1;
        if (clipped)
        {
            canvas.Save();
            ClipToFill(canvas, area);
        }
        if (shadow != Vector2.Zero)
        {
            canvas.Save();
            canvas.Translate(shadow.X, -shadow.Y);
            Paint(canvas, brush, area, shadowColour.Fade(Alpha), asShadow: true);
            canvas.Restore();
        }
        Paint(canvas, brush, area, Colour, asShadow: false);
        if (clipped)
            canvas.Restore();
    }

    [MemberNotNullWhen(true, nameof(sprite))]
    bool StandsSomewhere => nearness > 0 && sprite.Exists() && !sprite.Foot.IsEmpty;

    void Paint(SKCanvas canvas, in Brush brush, SKRect area, Colour tint, bool asShadow)
    {
        tint = tint.Fade(brush.Alpha);
        if (tint.A <= 0)
            return;
        if (sprite == null)
        {
            var plain = Paints.Plain(tint, brush.Shape);
            if (cornerRadius > 0)
                canvas.DrawRoundRect(area, cornerRadius, cornerRadius, plain);
            else
                canvas.DrawRect(brush.Onward.IsEmpty ? area : brush.Onward, plain);
            return;
        }

        var source = sprite.Source;
        if (brush.Shape != null || style == ImageStyle.Tiled || cornerRadius > 0 || Light != null && !asShadow)
        {
            DrawAsShader(canvas, brush, area, source, tint);
            return;
        }
        var paint = Paints.Picture(tint, isGrey, asShadow);
        if (style == ImageStyle.Sliced)
            DrawSliced(canvas, sprite.Texture.Image, source, area, paint);
        else if (IsWhole(source) && sprite.Texture.Ready is { } ready)
            DrawReady(canvas, ready, source, area, brush, paint);
        else
        {
            canvas.DrawImage(sprite.Texture.Image, source, area, Paints.Smooth, paint);
            if (!brush.Onward.IsEmpty)
                DrawOnward(canvas, sprite.Texture.Image, source, area, brush.Onward, paint);
        }
    }

    bool IsWhole(SKRect source) => source.Width == sprite!.Texture.Width && source.Height == sprite.Texture.Height;

    static void DrawReady(SKCanvas canvas, ReadyPicture ready, SKRect source, SKRect area, in Brush brush, SKPaint paint)
    {
        var (x, y) = (area.Width / source.Width, area.Height / source.Height);
        if (ready.For(canvas, brush.Scale * MathF.Min(x, y)) is not { } picture)
            return;
        var seen = ready.Seen;
        paint.IsAntialias = !ready.HasSoftEdges && brush.Onward.IsEmpty;
        var place = SKRect.Create(area.Left + seen.Left * x, area.Top + seen.Top * y, seen.Width * x, seen.Height * y);
        canvas.DrawImage(picture, place, Paints.Smooth, paint);
        if (!brush.Onward.IsEmpty)
        {
            // An empty margin goes on as emptiness.
            var onward = brush.Onward with { Left = place.Left, Right = place.Right };
            if (place.Top > area.Top)
                onward.Top = place.Top;
            if (seen.Bottom < source.Height)
                onward.Bottom = place.Bottom;
            DrawOnward(canvas, picture, picture.Info.Rect, place, onward, paint);
        }
        paint.IsAntialias = true;
    }

    /// <summary>Lets the outermost rows of a picture go on to the edges of a taller window.</summary>
    static void DrawOnward(SKCanvas canvas, SKImage picture, SKRect source, SKRect area, SKRect onward, SKPaint paint)
    {
        if (onward.Top < area.Top)
            canvas.DrawImage(picture, source with { Bottom = source.Top + 1 }, onward with { Bottom = area.Top }, Paints.Smooth,
                paint);
        if (onward.Bottom > area.Bottom)
            canvas.DrawImage(picture, source with { Top = source.Bottom - 1 }, onward with { Top = area.Bottom }, Paints.Smooth,
                paint);
    }

    void DrawAsShader(SKCanvas canvas, in Brush brush, SKRect area, SKRect source, Colour tint)
    {
        var tiled = style == ImageStyle.Tiled;
        var place = tiled
            ? SKMatrix.CreateTranslation(area.Left, area.Top)
            : SKMatrix.CreateScale(area.Width / source.Width, area.Height / source.Height)
                .PostConcat(SKMatrix.CreateTranslation(area.Left, area.Top))
                .PreConcat(SKMatrix.CreateTranslation(-source.Left, -source.Top));
        var mode = tiled ? SKShaderTileMode.Repeat : SKShaderTileMode.Clamp;
        var shown = !brush.Onward.IsEmpty ? brush.Onward : brush.Shape == null ? area : SKRect.Intersect(area, brush.Limits);
        if (shown.IsEmpty)
            return;
        // A picture that is seen much smaller than it is comes from a smaller copy.
        var scale = brush.Scale * area.Width / source.Width;
        var texture = sprite!.Texture;
        var isSmall = !tiled && scale < 0.5f;
        var fitting = isSmall ? texture.Ready?.ShaderFor(canvas, scale) : null;
        using var own = fitting?.WithLocalMatrix(place) ?? texture.Image.ToShader(mode, mode, Paints.Smooth, place);
        using var over = Light?.Over(area);
        using var lit = over == null ? null : SKShader.CreateCompose(own, over, SKBlendMode.Modulate);
        using var both = brush.Shape == null ? null : SKShader.CreateCompose(lit ?? own, brush.Shape, SKBlendMode.DstIn);
        var paint = Paints.Picture(tint, isGrey, asShadow: false);
        paint.Shader = both ?? lit ?? own;
        if (cornerRadius > 0)
            canvas.DrawRoundRect(area, cornerRadius, cornerRadius, paint);
        else
            canvas.DrawRect(shown, paint);
        paint.Shader = null;
    }

    void DrawSliced(SKCanvas canvas, SKImage picture, SKRect source, SKRect area, SKPaint paint)
    {
        var border = sprite!.Border;
        // A frame wider than the rectangle shrinks instead of crossing itself.
        var frame = new SKSize(MathF.Max(1, border.X + border.Z), MathF.Max(1, border.Y + border.W));
        var shrink = MathF.Min(1, MathF.Min(area.Width / frame.Width, area.Height / frame.Height));
        Span<float> fromX = [source.Left, source.Left + border.X, source.Right - border.Z, source.Right];
        Span<float> fromY = [source.Top, source.Top + border.W, source.Bottom - border.Y, source.Bottom];
        Span<float> toX = [area.Left, area.Left + border.X * shrink, area.Right - border.Z * shrink, area.Right];
        Span<float> toY = [area.Top, area.Top + border.W * shrink, area.Bottom - border.Y * shrink, area.Bottom];
        // Soft edges would let a line of the background show between the pieces.
        paint.IsAntialias = false;
        for (var y = 0; y < 3; y++)
        {
            for (var x = 0; x < 3; x++)
            {
                var from = new SKRect(fromX[x], fromY[y], fromX[x + 1], fromY[y + 1]);
                var to = new SKRect(toX[x], toY[y], toX[x + 1], toY[y + 1]);
                if (from.Width > 0 && from.Height > 0 && to.Width > 0 && to.Height > 0)
                    canvas.DrawImage(picture, from, to, Paints.Smooth, paint);
            }
        }
        paint.IsAntialias = true;
    }

    void ClipToFill(SKCanvas canvas, SKRect area)
    {
        switch (fill)
        {
            case FillWay.Horizontal:
                canvas.ClipRect(area with { Right = area.Left + area.Width * fillAmount });
                break;
            case FillWay.HorizontalFromRight:
                canvas.ClipRect(area with { Left = area.Right - area.Width * fillAmount });
                break;
            case FillWay.Vertical:
                canvas.ClipRect(area with { Top = area.Bottom - area.Height * fillAmount });
                break;
            case FillWay.VerticalFromTop:
                canvas.ClipRect(area with { Bottom = area.Top + area.Height * fillAmount });
                break;
            case FillWay.Radial:
                using (var outline = new SKPathBuilder())
                {
                    var reach = area.Width + area.Height;
                    outline.MoveTo(area.MidX, area.MidY);
                    var round = SKRect.Create(area.MidX - reach, area.MidY - reach, reach * 2, reach * 2);
                    outline.ArcTo(round, -90, 360 * fillAmount, false);
                    outline.Close();
                    using var slice = outline.Detach();
                    canvas.ClipPath(slice, antialias: true);
                }
                break;
        }
    }
}
