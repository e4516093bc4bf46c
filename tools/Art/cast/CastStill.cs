using System.Globalization;
using System.Xml.Linq;
using Engine;
using SkiaSharp;

namespace Zorla.Art;

/// <summary>One character at one moment of a clip.</summary>
static class CastStill
{
    const float Step = 1 / 60f;
    const float LeadIn = 0.5f;

    /// <summary>Draws with the feet at the canvas's origin. The clip is played up to the moment, so ears and tails swing as they would.</summary>
    public static void Draw(SKCanvas canvas, SkeletonData character, string clip, float time, string? skin = null)
    {
        var skeleton = new Skeleton(character);
        if (skin is not null)
            skeleton.SetSkin(skin);
        var entry = skeleton.State.SetAnimation(0, clip, loop: false);
        entry.TimeScale = 0;
        entry.Time = MathF.Max(0, time - LeadIn);
        skeleton.Update(LeadIn);
        entry.TimeScale = 1;
        while (entry.Time < time - Step / 2)
            skeleton.Update(Step);
        // Nobody blinks in a picture.
        skeleton.State.Age = 0;
        skeleton.Pose();
        skeleton.Draw(canvas, SKColors.White);
    }

    /// <summary>
    /// Turns <c>use href="cast:Zorla/wave@0.5"</c> into a picture. x and y are the point where the character stands; height is
    /// how tall it is, its natural size if none is given; skin="Winter" dresses it.
    /// </summary>
    public static void PutIn(XElement use, CastSources cast, string picture)
    {
        var (name, clip, time) = Read(use.Attribute("href")!.Value, picture);
        var scale = Number(Take(use, "scale")!);
        // Two sharpnesses serve all sizes, so that a character is drawn at most twice for all pictures.
        var character = cast.Load(name, 2);
        var size = Take(use, "height") is { } height ? Number(height) / character.Rig.Box.Y : character.Size;
        var sharpness = size * scale > 2 ? 4 : 2;
        character = cast.Load(name, sharpness);

        var field = CharacterPainter.Field;
        using var surface = SKSurface.Create(new SKImageInfo(field.Width * sharpness, field.Height * sharpness, SKColorType.Rgba8888));
        surface.Canvas.Scale(sharpness);
        surface.Canvas.Translate(-field.Left, -field.Top);
        try
        {
            Draw(surface.Canvas, character, clip, time, Take(use, "skin"));
        }
        catch (ArgumentException problem)
        {
            throw new PictureException(picture, problem.Message);
        }

        using var pixels = surface.PeekPixels();
        using var data = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.NoFilters, 1))!;
        use.Name = use.Name.Namespace + "image";
        use.SetAttributeValue("href", "data:image/png;base64," + Convert.ToBase64String(data.Span));
        use.SetAttributeValue("x", Number(Take(use, "x") ?? "0") + field.Left * size);
        use.SetAttributeValue("y", Number(Take(use, "y") ?? "0") + field.Top * size);
        use.SetAttributeValue("width", field.Width * size);
        use.SetAttributeValue("height", field.Height * size);
    }

    /// <summary>What the character is made of, for comparing.</summary>
    public static string Describe(XElement use, CastSources cast, string picture) =>
        cast.Fingerprint(Read(use.Attribute("href")!.Value, picture).Name);

    static (string Name, string Clip, float Time) Read(string address, string picture)
    {
        var parts = address["cast:".Length..].Split('/', '@');
        return parts.Length is 2 or 3 && (parts.Length == 2 || float.TryParse(parts[2], CultureInfo.InvariantCulture, out _))
            ? (parts[0], parts[1], parts.Length == 3 ? Number(parts[2]) : 0)
            : throw new PictureException(picture, $"{address} should look like cast:Zorla/wave@0.5");
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    static string? Take(XElement use, string name)
    {
        var value = use.Attribute(name)?.Value;
        use.SetAttributeValue(name, null);
        return value;
    }
}
