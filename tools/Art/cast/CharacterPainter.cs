using System.Runtime.InteropServices;
using System.Text;
using System.Xml.Linq;
using Engine;
using SkiaSharp;
using static System.FormattableString;

namespace Zorla.Art;

/// <summary>Draws all parts of a character onto one atlas and describes where they belong.</summary>
/// <remarks>
/// In a drawing each group whose id is SLOT or SLOT.PICTURE is a part. "eyeL.open+half" serves two pictures, "earLR" is the left
/// one and, mirrored, the right one. A circle called "joint-BONE" moves that bone.
/// </remarks>
sealed class CharacterPainter(PictureComposer composer, string rigName, Rig rig, IReadOnlyDictionary<string, string> drawings)
{
    static readonly XNamespace Svg = "http://www.w3.org/2000/svg";

    /// <summary>The part of a drawing that is looked at: x and y of its corner, and its size.</summary>
    public static readonly SKRectI Field = SKRectI.Create(-300, -460, 600, 540);

    const int AtlasWidth = 1024;
    const int Margin = 2;
    const float Glance = 0.25f;

    sealed record PartSource(string Id, XElement Group, CharacterSource.Outfit Outfit, SKPoint[] Joints, bool IsMirrored);

    /// <param name="Place">Where it lies in the drawing, in units.</param>
    sealed record Part(string Skin, string Slot, string[] Pictures, SKBitmap Pixels, SKRect Place);

    internal sealed record Result(SKImage Atlas, string Description);

    public Result Paint(CharacterSource character, float pixelsPerUnit)
    {
        var joints = Rest();
        var painted = new List<Part>();
        foreach (var part in Gather(character, joints).GroupBy(source => source.Value, source => source.Key))
        {
            var (skin, slotName, _) = part.First();
            var slot = rig.FindSlot(slotName);
            if (slot < 0)
                throw new PictureException(character.Name, $"there is no slot \"{slotName}\"");
            var pictures = part.Select(names => names.Picture).Where(picture => IsUsed(slot, picture)).ToArray();
            if (pictures.Length == 0)
                continue;
            var (pixels, place) = Draw(part.Key, pixelsPerUnit);
            var bone = rig.Slots[slot].Bone;
            place.Offset(joints[bone] - part.Key.Joints[bone]);
            painted.Add(new(skin, slotName, pictures, pixels, place));
        }

        return Pack(character, painted, joints);
    }

    /// <summary>A slot that is empty at rest needs only what clips put there.</summary>
    bool IsUsed(int slot, string picture) => rig.Slots[slot].Shown != "none" || rig.Shows(slot, picture);

    SKPoint[] Rest() => [.. rig.Bones.Select(bone => new SKPoint(bone.Place.X, bone.Place.Y))];

    /// <summary>
    /// Finds the part for each picture; a later drawing replaces an earlier one. Moves the joints that drawings name.
    /// </summary>
    Dictionary<(string Skin, string Slot, string Picture), PartSource> Gather(CharacterSource character, SKPoint[] joints)
    {
        var found = new Dictionary<(string Skin, string Slot, string Picture), PartSource>();
        foreach (var outfit in character.Outfits)
        {
            foreach (var drawing in outfit.Drawings)
            {
                var file = drawings.GetValueOrDefault(drawing)
                    ?? throw new PictureException(character.Name, $"there is no drawing \"{drawing}\"");
                var own = Rest();
                foreach (var element in XDocument.Load(file).Root!.Elements())
                {
                    foreach (var (name, mirrored) in Sides(element.Attribute("id")?.Value))
                    {
                        if (name.StartsWith("joint-"))
                        {
                            var bone = Bone(drawing, name[6..]);
                            var x = (float)element.Attribute("cx")!;
                            own[bone] = joints[bone] = new(mirrored ? -x : x, (float)element.Attribute("cy")!);
                            continue;
                        }

                        var (slot, pictures) = name.Split('.') is [var first, var second] ? (first, second) : (name, "");
                        var part = new PartSource(name, element, outfit, own, mirrored);
                        foreach (var picture in pictures.Split('+'))
                            found[(outfit.Skin, slot, picture)] = part;
                    }
                }
            }
        }

        return found;
    }

    int Bone(string drawing, string name) =>
        rig.FindBone(name) is >= 0 and var bone ? bone : throw new PictureException(drawing, $"there is no bone \"{name}\"");

    static (string Name, bool Mirrored)[] Sides(string? id)
    {
        if (id is null)
            return [];
        var at = id.IndexOf("LR", StringComparison.Ordinal);
        return at < 0 ? [(id, false)] : [(id.Remove(at + 1, 1), false), (id.Remove(at, 1), true)];
    }

    (SKBitmap Pixels, SKRect Place) Draw(PartSource part, float pixelsPerUnit)
    {
        var copy = new XElement(part.Group);
        copy.SetAttributeValue("display", null);
        var picture = new XElement(Svg + "svg",
            new XAttribute("width", Field.Width), new XAttribute("height", Field.Height),
            new XAttribute("viewBox", $"{Field.Left} {Field.Top} {Field.Width} {Field.Height}"),
            part.Group.Parent!.Elements(Svg + "defs"),
            part.IsMirrored ? new XElement(Svg + "g", new XAttribute("transform", "scale(-1 1)"), copy) : copy);
        using var svg = PicturePainter.Read(part.Id, composer.Compose(part.Id, picture, part.Outfit.Colours));

        // Most parts fill little of the field, so a small copy tells where to look.
        var all = SKRectI.Create((int)(Field.Width * Glance), (int)(Field.Height * Glance));
        using var glance = Raster(svg.Picture!, all, Glance);
        var rough = Painted(glance);
        var grow = pixelsPerUnit / Glance;
        var around = new SKRectI((int)((rough.Left - 1) * grow), (int)((rough.Top - 1) * grow),
            (int)((rough.Right + 1) * grow), (int)((rough.Bottom + 1) * grow));
        using var close = Raster(svg.Picture!, around, pixelsPerUnit);

        var crop = Painted(close);
        var pixels = new SKBitmap(crop.Width, crop.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var cut = new SKCanvas(pixels);
        cut.DrawBitmap(close, -crop.Left, -crop.Top, SKSamplingOptions.Default);
        crop.Offset(around.Location);
        return (pixels, SKRect.Create(crop.Left / pixelsPerUnit + Field.Left, crop.Top / pixelsPerUnit + Field.Top,
            crop.Width / pixelsPerUnit, crop.Height / pixelsPerUnit));
    }

    /// <summary>Draws the given piece of the picture, in pixels of the given scale.</summary>
    static SKBitmap Raster(SKPicture picture, SKRectI piece, float scale)
    {
        var bitmap = new SKBitmap(new SKImageInfo(piece.Width, piece.Height, SKColorType.Rgba8888));
        using var canvas = new SKCanvas(bitmap);
        canvas.Translate(-piece.Left, -piece.Top);
        canvas.Scale(scale);
        canvas.DrawPicture(picture);
        return bitmap;
    }

    /// <summary>
    /// The painted part of a bitmap with one clear pixel around it, which keeps edges soft when they are drawn turned.
    /// </summary>
    internal static SKRectI Painted(SKBitmap bitmap)
    {
        var painted = PaintedArea.Find(MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan()), bitmap.Width, bitmap.Height);
        // An empty part is a clear pixel: a skin hides with it what the default skin shows.
        return painted.IsEmpty ? new(0, 0, 1, 1) : SKRectI.Inflate(painted, 1, 1);
    }

    /// <summary>Lays the parts in rows, tall ones first.</summary>
    Result Pack(CharacterSource character, List<Part> parts, SKPoint[] joints)
    {
        var text = new StringBuilder().Append(Invariant($"rig\t{rigName}\nsize\t{character.Size}\n"));
        foreach (var outfit in character.Outfits)
            text.Append($"skin\t{outfit.Skin}\n");
        for (var bone = 0; bone < joints.Length; bone++)
            if (joints[bone].X != rig.Bones[bone].Place.X || joints[bone].Y != rig.Bones[bone].Place.Y)
                text.Append(Invariant($"joint\t{rig.Bones[bone].Name}\t{joints[bone].X}\t{joints[bone].Y}\n"));
        foreach (var (kind, name, means) in character.Names)
            text.Append($"{kind}\t{name}\t{means}\n");

        var width = Math.Max(AtlasWidth, parts.Max(part => part.Pixels.Width) + Margin);
        var corners = new List<(Part Part, SKPointI Corner)>();
        var (x, y, rowHeight) = (0, 0, 0);
        foreach (var part in parts.OrderByDescending(part => part.Pixels.Height))
        {
            if (x + part.Pixels.Width > width)
                (x, y, rowHeight) = (0, y + rowHeight, 0);
            corners.Add((part, new(x, y)));
            foreach (var picture in part.Pictures)
                text.Append($"picture\t{part.Skin}\t{part.Slot}\t{picture}\t")
                    .Append(Invariant($"{part.Place.Left:0.##}\t{part.Place.Top:0.##}\t"))
                    .Append(Invariant($"{part.Place.Width:0.##}\t{part.Place.Height:0.##}\t"))
                    .Append(Invariant($"{x}\t{y}\t{part.Pixels.Width}\t{part.Pixels.Height}\n"));
            x += part.Pixels.Width + Margin;
            rowHeight = Math.Max(rowHeight, part.Pixels.Height + Margin);
        }

        using var surface = SKSurface.Create(new SKImageInfo(width, y + rowHeight, SKColorType.Rgba8888));
        foreach (var (part, corner) in corners)
        {
            surface.Canvas.DrawBitmap(part.Pixels, corner.X, corner.Y, SKSamplingOptions.Default);
            part.Pixels.Dispose();
        }

        return new(surface.Snapshot(), text.ToString());
    }
}
