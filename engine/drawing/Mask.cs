using SkiaSharp;

namespace Engine;

/// <summary>
/// Clips everything below it in the tree, for drawing and for touch: by its rectangle, or by the shape of a picture.
/// </summary>
public sealed class Mask : Component
{
    Sprite? shape;
    float cornerRadius;

    /// <summary>The picture whose opacity clips; none for the plain rectangle.</summary>
    public Sprite? Shape
    {
        get => shape;
        set
        {
            shape = value;
            Redraw.Request();
        }
    }

    /// <summary>Rounds the corners of the plain rectangle, in own units; fingers do not mind.</summary>
    public float CornerRadius
    {
        get => cornerRadius;
        set
        {
            cornerRadius = value;
            Redraw.Request();
        }
    }

    internal void ClipTo(SKCanvas canvas)
    {
        if (cornerRadius <= 0)
        {
            canvas.ClipRect(Area, antialias: true);
            return;
        }
        using var rounded = new SKRoundRect(Area, cornerRadius);
        canvas.ClipRoundRect(rounded, antialias: true);
    }

    /// <summary>How it clipped in the last frame.</summary>
    internal ClipLook? LastLook { get; set; }

    internal SKRect Area => Graphic.ToSkia(Transform.Rect);

    /// <summary>The shape in the mask's own units.</summary>
    internal SKShader? Shader(SKMatrix toDrawing)
    {
        if (!shape.Exists())
            return null;
        var area = Area;
        var part = shape.Part;
        var place = toDrawing.PreConcat(SKMatrix.CreateTranslation(area.Left, area.Top))
            .PreConcat(SKMatrix.CreateScale(area.Width / part.Size.X, area.Height / part.Size.Y))
            .PreConcat(SKMatrix.CreateTranslation(-part.Min.X, -(shape.Texture.Height - part.Max.Y)));
        return shape.Texture.Image.ToShader(SKShaderTileMode.Decal, SKShaderTileMode.Decal, Paints.Smooth, place);
    }

    protected internal override Component CopyLook() => new Mask { shape = shape, cornerRadius = cornerRadius };
}
