using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using Engine;
using SkiaSharp;

namespace Zorla.Art;

/// <summary>One character at one moment of a clip.</summary>
static class CastStill
{
    const float Step = 1 / 60f;
    const float LeadIn = 0.5f;
    const float SecondsToTurn = 1.5f;
    const float FarAway = 400;
    static readonly Vector2 Eyes = new(0, -196);

    /// <summary>
    /// Draws with the feet at the canvas's origin. The clip is played up to the moment, so ears and tails swing as they would.
    /// </summary>
    public static void Draw(
        SKCanvas canvas, SkeletonData character, string clip, float time, string? skin = null, bool standsOnGround = true,
        SideLight? light = null, Vector2? look = null)
    {
        var skeleton = new Skeleton(character) { Light = light, LooksAt = Eyes + look * FarAway };
        if (skin != null && character.HasSkin(skin))
        {
            skeleton.SetSkin(skin);
        }
        else if (skin?.Split(' ') is [var own, .. var clothes])
        {
            skeleton.SetSkin(own);
            foreach (var garment in clothes)
                skeleton.PutOn(garment);
        }
        if (!standsOnGround)
            skeleton.Wear("shadow", Skeleton.Nothing);
        var clips = clip.Split('+');
        var entry = skeleton.State.SetAnimation(0, clips[0], loop: false);
        for (var track = 1; track < clips.Length; track++)
            skeleton.State.SetAnimation(track, clips[track], loop: true);
        // A clip rests at its end.
        time = MathF.Min(time, entry.EndTime);
        entry.TimeScale = 0;
        entry.Time = MathF.Max(0, time - LeadIn);
        skeleton.Update(LeadIn);
        // A head takes its time to turn.
        for (var turned = 0f; look is not null && turned < SecondsToTurn; turned += Step)
            skeleton.Update(Step);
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
    /// how tall it is, its natural size if none is given; skin="Winter" dresses it, and so do the names of
    /// clothes behind it; shadow="none" lets it stand on nothing;
    /// light="1,0 #ffc27a #7080c8" falls from the right, with the colours of the bright and the dark side; look="1,0.5" looks to
    /// the right and a little down.
    /// </summary>
    public static void PutIn(XElement use, CastSources cast, string picture)
    {
        var (name, clip, time) = Read(use.Attribute("href")!.Value, picture);
        var scale = use.TakeNumber("scale")!.Value;
        // Two sharpnesses serve all sizes, so that a character's parts are drawn at most twice for all pictures.
        var character = cast.Load(name, 2);
        var size = use.TakeNumber("height") is { } height ? height / character.Rig.Box.Y : character.Size;
        var sharpness = size * scale > 2 ? 4 : 2;
        character = cast.Load(name, sharpness);
        var pixels = Math.Clamp(size * scale * 1.25f, sharpness / 2f, sharpness);

        var field = CharacterPainter.Field;
        var info = new SKImageInfo((int)(field.Width * pixels), (int)(field.Height * pixels), SKColorType.Rgba8888);
        using var whole = new SKBitmap(info);
        using var canvas = new SKCanvas(whole);
        canvas.Scale(pixels);
        canvas.Translate(-field.Left, -field.Top);
        try
        {
            Draw(canvas, character, clip, time, use.Take("skin"), use.Take("shadow") != "none",
                use.Take("light") is { } light ? ReadLight(light, picture) : null,
                use.Take("look") is { } look ? ReadPoint(look, picture) : null);
        }
        catch (ArgumentException problem)
        {
            throw new PictureException(picture, problem.Message);
        }

        var painted = SKRectI.Intersect(CharacterPainter.Painted(whole), whole.Info.Rect);
        using var figure = new SKBitmap();
        whole.ExtractSubset(figure, painted);
        using var data = figure.PeekPixels().Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.NoFilters, 1))!;
        use.Name = use.Name.Namespace + "image";
        use.SetAttributeValue("href", "data:image/png;base64," + Convert.ToBase64String(data.Span));
        use.SetAttributeValue("x", (use.TakeNumber("x") ?? 0) + (field.Left + painted.Left / pixels) * size);
        use.SetAttributeValue("y", (use.TakeNumber("y") ?? 0) + (field.Top + painted.Top / pixels) * size);
        use.SetAttributeValue("width", painted.Width / pixels * size);
        use.SetAttributeValue("height", painted.Height / pixels * size);
    }

    /// <summary>What the character is made of, for comparing.</summary>
    public static string Describe(XElement use, CastSources cast, string picture) =>
        cast.Fingerprint(Read(use.Attribute("href")!.Value, picture).Name);

    static SideLight ReadLight(string words, string picture) =>
        words.Split(' ') is [var way, var bright, var dark] && Colour.Parse(bright) is { } light && Colour.Parse(dark) is { } shade
            ? new(ReadPoint(way, picture), light, shade)
            : throw new PictureException(picture, $"light=\"{words}\" should look like \"1,0 #ffc27a #7080c8\"");

    static Vector2 ReadPoint(string words, string picture) =>
        words.Split(',') is [var x, var y] && float.TryParse(x, CultureInfo.InvariantCulture, out var right)
        && float.TryParse(y, CultureInfo.InvariantCulture, out var down)
            ? new(right, down)
            : throw new PictureException(picture, $"\"{words}\" should be a way to the right and down, such as \"1,0.5\"");

    static (string Name, string Clip, float Time) Read(string address, string picture)
    {
        var parts = address["cast:".Length..].Split('/', '@');
        return parts.Length is 2 or 3 && (parts.Length == 2 || float.TryParse(parts[2], CultureInfo.InvariantCulture, out _))
            ? (parts[0], parts[1], parts.Length == 3 ? float.Parse(parts[2], CultureInfo.InvariantCulture) : 0)
            : throw new PictureException(picture, $"{address} should look like cast:Zorla/wave@0.5");
    }
}
