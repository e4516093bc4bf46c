using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using QUIB.Framework;
using SkiaSharp;

namespace QUIB.Activities.Drawing;

/// <summary>
/// One line, from a finger's press to its release. It is painted up to the finger at once, and round: each piece sets out in the
/// direction in which the last one arrived.
/// </summary>
/// <remarks>Painting twice over the same place within a stroke does not make it darker, so pieces meet without a seam.</remarks>
public sealed class Stroke
{
    // Nearer places than this only tell how the hand trembles.
    const float LeastWay = 7;

    // A finger that turns more sharply than this means a corner: the line would swing behind it.
    const float LeastAhead = 0.4f;

    // Less than 1, or a tremble would swing on from piece to piece.
    const float TurnsOn = 0.6f;

    const float PieceLength = 6;

    // One stroke at a time uses them.
    static uint[] under = [];
    static float[] pressed = [];

    readonly ZorlaCanvasController canvas;
    readonly Texture page;
    readonly LineConfig line;
    readonly PaintBrush brush;
    readonly (int X, int Y) grain = (Game.Chance.Next(256), Game.Chance.Next(256));
    Colour colour;
    Vector2 last;
    Vector2? heading;

    public Stroke(ZorlaCanvasController canvas, LineConfig line, Vector2 start)
    {
        (this.canvas, page, this.line, brush, last) = (canvas, canvas.Page, line, line.Brush, start);
        TakeColour();
        Paint([start, start]);
    }

    /// <summary>The first stroke of all would take a moment longer; so that one is drawn beside the page.</summary>
    public static void Practise(ZorlaCanvasController canvas) => new Stroke(canvas, new(), new(-100)).To(new(-200));

    /// <summary>Gives back the room that strokes need, until the next one.</summary>
    public static void GiveRoomBack() => (under, pressed) = ([], []);

    /// <summary>Goes on to a place of the page, in pixels from its upper left.</summary>
    public void To(Vector2 place, bool isEnd = false)
    {
        var way = place - last;
        var length = way.Length();
        if (length < (isEnd ? 0.5f : LeastWay))
            return;
        if (colour != WantedColour)
            TakeColour();

        var ahead = way / length;
        var from = heading is { } before && Vector2.Dot(before, ahead) > LeastAhead ? before : ahead;
        var turn = float.DegreesToRadians(from.DegreesTo(ahead)) * TurnsOn;
        var (sin, cos) = MathF.SinCos(turn);
        var arriving = new Vector2(ahead.X * cos - ahead.Y * sin, ahead.X * sin + ahead.Y * cos);

        var points = new Vector2[Math.Max(1, (int)(length / PieceLength)) + 1];
        var (leaves, comes) = (last + from * length / 3, place - arriving * length / 3);
        for (var i = 0; i < points.Length; i++)
        {
            var (t, u) = (i / (points.Length - 1f), 1 - i / (points.Length - 1f));
            points[i] = u * u * u * last + 3 * u * u * t * leaves + 3 * u * t * t * comes + t * t * t * place;
        }
        Paint(points);
        (last, heading) = (place, arriving);
    }

    Colour WantedColour => brush.TakesColour ? line.Colour : Colour.White;

    /// <summary>Another colour lies over what the stroke has painted so far.</summary>
    void TakeColour()
    {
        colour = WantedColour;
        var rows = MemoryMarshal.Cast<byte, uint>(page.Rows);
        if (under.Length != rows.Length)
            (under, pressed) = (new uint[rows.Length], new float[rows.Length]);
        rows.CopyTo(under);
        Array.Clear(pressed);
    }

    void Paint(Vector2[] points)
    {
        var reach = brush.Radius + 1;
        var area = new SKRect(points.Min(it => it.X), points.Min(it => it.Y), points.Max(it => it.X), points.Max(it => it.Y));
        area.Inflate(reach + 1, reach + 1);
        page.Paint(_ =>
        {
            for (var i = 1; i < points.Length; i++)
                PaintPiece(points[i - 1], points[i], reach);
        }, area);
    }

    void PaintPiece(Vector2 from, Vector2 to, float reach)
    {
        var rows = MemoryMarshal.Cast<byte, uint>(page.Rows);
        var (least, most) = (Vector2.Min(from, to) - new Vector2(reach), Vector2.Max(from, to) + new Vector2(reach));
        var (left, right) = (Math.Max(0, (int)least.X), Math.Min(page.Width - 1, (int)most.X));
        var (top, bottom) = (Math.Max(0, (int)least.Y), Math.Min(page.Height - 1, (int)most.Y));
        var way = to - from;
        var part = 1 / MathF.Max(way.LengthSquared(), 0.001f);
        for (var y = top; y <= bottom; y++)
        {
            for (var x = left; x <= right; x++)
            {
                var pixel = new Vector2(x + 0.5f, y + 0.5f) - from;
                var distance = (pixel - way * Math.Clamp(Vector2.Dot(pixel, way) * part, 0, 1)).Length();
                if (distance >= reach)
                    continue;
                var i = y * page.Width + x;
                var press = brush.PressAt(distance);
                if (press <= pressed[i])
                    continue;
                pressed[i] = press;
                canvas.Stickers[i] = 0;
                rows[i] = Mix(under[i], brush.Cover(press, x + grain.X, y + grain.Y), byte.MaxValue - canvas.Lines[i]);
            }
        }
    }

    /// <param name="light">What the page's lines let through of the colour, up to 255.</param>
    uint Mix(uint paper, float cover, int light)
    {
        return Channel(colour.R, 0) | Channel(colour.G, 8) | Channel(colour.B, 16) | 0xff000000;

        uint Channel(float paint, int shift) => (uint)(float.Lerp(paper >> shift & 255, paint * light, cover) + 0.5f) << shift;
    }
}
