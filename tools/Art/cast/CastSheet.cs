using Engine;
using SkiaSharp;

namespace Zorla.Art;

/// <summary>Shows characters side by side at moments of clips.</summary>
public static class CastSheet
{
    const float Scale = 1;
    const int Cell = 250;
    const int RowHeight = 330;

    /// <summary>One row for each clip, or, for a single character, one column for each moment of the clip.</summary>
    public static int Draw(ProjectFolders project, string names, string clips, string target)
    {
        var cast = new CastFolder(project);
        var characters = names == "all" ? [.. cast.Names] : names.Split(',');
        var moments = clips.Split(',').SelectMany(clip => clip.Split('@') is [var name, var times]
            ? times.Contains('*') ? Enumerable.Range(0, int.Parse(times.Trim('*'))).Select(i => (name, At: cast.Rig.Clips[name].Length * i / int.Parse(times.Trim('*'))))
                : times.Split('+').Select(time => (name, At: float.Parse(time)))
            : [(clip, 0f)]).ToArray();
        var columns = characters.Length > 1 ? Math.Min(characters.Length, 7) : Math.Min(moments.Length, 7);
        var cells = moments.SelectMany(moment => characters.Select(character => (character, moment))).ToArray();
        if (characters.Length > 1)
            cells = [.. cells];
        var rows = (cells.Length + columns - 1) / columns;
        using var surface = SKSurface.Create(new SKImageInfo(columns * Cell, rows * RowHeight));
        surface.Canvas.Clear(SKColor.Parse("#a5da7b"));
        using var line = new SKPaint { Color = SKColor.Parse("#82c65c") };
        for (var row = 0; row < rows; row++)
            surface.Canvas.DrawRect(0, row * RowHeight + RowHeight - 60, columns * Cell, 60, line);
        for (var i = 0; i < cells.Length; i++)
        {
            var (character, (clip, time)) = cells[i];
            surface.Canvas.Save();
            surface.Canvas.Translate((i % columns + 0.5f) * Cell, i / columns * RowHeight + RowHeight - 30);
            CastStill.Draw(surface.Canvas, cast.Load(character, 2), clip, time, Scale);
            surface.Canvas.Restore();
        }

        PicturePainter.Save(surface, target);
        return cells.Length;
    }
}
