/*
 * Draws a contact sheet of characters for looking at clips and skins. Draw loads the characters,
 * lets Moments turn the clip texts into names and times, and crosses these with skins and
 * characters into a flat list of cells. It then lays the cells out in a grid, has CastStill draw
 * each one, saves the image and returns the number of cells.
 */
using System.Globalization;
using Engine;
using SkiaSharp;

namespace Zorla.Art;

/// <summary>Shows characters side by side at moments of clips.</summary>
public static class CastSheet
{
    const int Cell = 280;
    const int RowHeight = 440;
    const int Columns = 7;

    /// <param name="names">Names parted by commas, or "all".</param>
    /// <param name="clips">
    /// Clips parted by commas. "walk@0.2+0.4" shows two moments of one, "walk@*7" seven spread over its length.
    /// </param>
    /// <param name="skins">What they wear, one after the other; see <see cref="CastStill.Draw"/>.</param>
    public static int Draw(ProjectFolders project, string names, string clips, string target, params string[] skins)
    {
        var cast = new CastSources(project);
        // Loading runs in parallel, but AsOrdered keeps the characters in the order asked for.
        var characters = (names == "all" ? cast.Names : names.Split(','))
            .AsParallel().AsOrdered().Select(name => cast.Load(name, 2)).ToArray();
        // The character varies fastest, so up to seven characters fill a row with the same moment
        // and skin. Without skins, DefaultIfEmpty supplies one null, which keeps the cells from
        // vanishing.
        var cells = (
            from clip in clips.Split(',')
            from moment in Moments(characters[0].Rig, clip)
            from skin in skins.DefaultIfEmpty()
            from character in characters
            select (Character: character, moment.Clip, moment.Time, Skin: skin)).ToArray();
        // A single character spreads its moments along the row; several get a column each, up to
        // the limit.
        var columns = characters.Length == 1 ? Math.Min(cells.Length, Columns) : Math.Min(characters.Length, Columns);
        // Rounds up: 15 cells in 7 columns need 21 / 7 = 3 rows.
        var rows = (cells.Length + columns - 1) / columns;

        using var surface = SKSurface.Create(new SKImageInfo(columns * Cell, rows * RowHeight));
        surface.Canvas.Clear(SKColor.Parse("#a5da7b"));
        using var ground = new SKPaint { Color = SKColor.Parse("#82c65c") };
        for (var row = 0; row < rows; row++)
            surface.Canvas.DrawRect(0, (row + 1) * RowHeight - 60, columns * Cell, 60, ground);
        for (var i = 0; i < cells.Length; i++)
        {
            surface.Canvas.Save();
            // Puts the origin, where the feet are, at the cell's centre and halfway up the 60
            // pixel ground. Cell 8 of 7 columns lands at x = 1.5 * 280 = 420 and y = 2 * 440 - 30
            // = 850.
            surface.Canvas.Translate((i % columns + 0.5f) * Cell, (i / columns + 1) * RowHeight - 30);
            surface.Canvas.Scale(cells[i].Character.Size);
            CastStill.Draw(surface.Canvas, cells[i].Character, cells[i].Clip, cells[i].Time, cells[i].Skin);
            surface.Canvas.Restore();
        }

        PicturePainter.Save(surface, target);
        return cells.Length;
    }

    static IEnumerable<(string Clip, float Time)> Moments(Rig rig, string clip)
    {
        // Without a time the whole text passes as the clip at 0, so "walk+wave" reaches CastStill
        // intact and plays both together.
        if (clip.Split('@') is not [var name, var times])
            return [(clip, 0)];
        // The end itself is left out: "*7" on a clip of 1.4 seconds gives 0, 0.2 and so on up to
        // 1.2.
        return times.StartsWith('*')
            ? Enumerable.Range(0, int.Parse(times[1..])).Select(i => (name, rig.Clips[name].Length * i / int.Parse(times[1..])))
            : times.Split('+').Select(time => (name, float.Parse(time, CultureInfo.InvariantCulture)));
    }
}
