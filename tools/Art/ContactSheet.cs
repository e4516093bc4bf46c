/*
 * Draws a folder of SVG pictures, or a single one, as a grid with names and saves it as one image.
 * Draw collects and sorts the files, works out the grid, lets a PictureComposer and PicturePainter
 * make each picture, and passes it to DrawInto, which fits it into its cell. It returns the number
 * of pictures.
 */
using SkiaSharp;

namespace Zorla.Art;

/// <summary>Shows many pictures side by side with their names, to judge whether they belong together.</summary>
public static class ContactSheet
{
    const int SheetWidth = 1560;
    const int Gap = 12;
    const int NameHeight = 22;

    /// <param name="sources">A folder or a single picture, relative to content/pictures.</param>
    public static int Draw(ProjectFolders project, string sources, string target)
    {
        var start = Path.Combine(project.Sources, sources);
        var files = File.Exists(start) ? [start]
            : Directory.Exists(start) ? Directory.GetFiles(start, "*.svg", SearchOption.AllDirectories)
            : throw new PictureException(sources, "no such folder or picture");
        // Ordinal order does not depend on the language of the machine, so the sheet keeps its
        // arrangement.
        Array.Sort(files, StringComparer.Ordinal);

        // More columns than rows: 40 files give the root of 64, so 8 columns of 195 pixels and 5
        // rows.
        var columns = Math.Clamp((int)Math.Round(Math.Sqrt(files.Length * 1.6)), 1, 10);
        var cell = SheetWidth / columns;
        // Rounds up, so that a last row that is not full still gets its place.
        var rows = (files.Length + columns - 1) / columns;
        using var surface = SKSurface.Create(new SKImageInfo(cell * columns, (cell + NameHeight) * rows));
        surface.Canvas.Clear(SKColor.Parse("#cfe3ea"));

        var composer = new PictureComposer(project);
        using var face = SKTypeface.FromFile(Path.Combine(project.Fonts, "fredoka-latin-500-normal.woff"));
        using var font = new SKFont(face, 15);
        using var ink = new SKPaint { Color = SKColor.Parse("#3a2b33"), IsAntialias = true };
        for (var i = 0; i < files.Length; i++)
        {
            var name = project.NameOf(files[i]);
            using var picture = PicturePainter.Read(name, composer.PutInCharacters(name, composer.Compose(name)));
            // The remainder gives the column, the quotient the row; each row is taller than its
            // cell by the strip for the name.
            var box = SKRect.Create(i % columns * cell, i / columns * (cell + NameHeight), cell, cell);
            box.Inflate(-Gap, -Gap);
            DrawInto(surface.Canvas, picture.Picture!, box);
            // The box ends 12 above the edge of its cell, so the baseline lies 10 below that edge,
            // within the strip.
            surface.Canvas.DrawText(Path.GetFileNameWithoutExtension(name), box.MidX, box.Bottom + NameHeight,
                SKTextAlign.Center, font, ink);
        }
        PicturePainter.Save(surface, target);
        return files.Length;
    }

    static void DrawInto(SKCanvas canvas, SKPicture picture, SKRect box)
    {
        var place = box.AspectFit(picture.CullRect.Size);
        canvas.Save();
        canvas.ClipRect(place);
        canvas.Translate(place.Left, place.Top);
        // The fitted box has the picture's own proportions, so the scale of the width serves for
        // the height as well.
        canvas.Scale(place.Width / picture.CullRect.Width);
        canvas.DrawPicture(picture);
        canvas.Restore();
    }
}
