using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Zorla.Art;

/// <summary>Turns composed SVG into pixels.</summary>
public static class PicturePainter
{
    /// <summary>Writes the texture at the picture's own size: one unit becomes one pixel.</summary>
    public static void Paint(string name, XElement svg, string texture)
    {
        using var picture = Read(name, svg);
        var size = picture.Picture!.CullRect.Size.ToSizeI();
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888));
        surface.Canvas.DrawPicture(picture.Picture);
        Save(surface, texture);
    }

    /// <summary>The picture ready to be drawn at any size; the caller disposes it.</summary>
    public static SKSvg Read(string name, XElement svg)
    {
        var picture = new SKSvg();
        try
        {
            if (picture.FromSvg(svg.ToString(SaveOptions.DisableFormatting)) is not null)
                return picture;
        }
        catch (Exception problem)
        {
            throw new PictureException(name, problem.Message);
        }
        throw new PictureException(name, "draws nothing");
    }

    // Textures are read at every start of the app and never sent anywhere: quick to unpack beats small.
    public static void Save(SKSurface surface, string file)
    {
        using var pixels = surface.PeekPixels();
        using var data = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.NoFilters, 1))!;
        if (Path.GetDirectoryName(file) is { Length: > 0 } folder)
            Directory.CreateDirectory(folder);
        using var stream = File.Create(file);
        data.SaveTo(stream);
    }
}
