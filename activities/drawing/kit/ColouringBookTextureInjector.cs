using System.Numerics;
using Engine;
using SkiaSharp;

namespace QUIB.Activities.Drawing;

/// <summary>Brings finished pictures into the drawing.</summary>
public sealed class ColouringBookTextureInjector : Component
{
    public required ZorlaCanvasController Canvas;

    /// <summary>Prints a picture, its middle at a place of the page.</summary>
    /// <param name="isOwnStep">Undo takes back just this; otherwise also what was printed before it.</param>
    public void StampTexture(Texture texture, Vector2 position, float scale = 1, bool isOwnStep = true)
    {
        if (isOwnStep)
            Canvas.UndoList.Keep();
        var size = new Vector2(texture.Width, texture.Height) * scale;
        var corner = position - size / 2;
        var area = SKRect.Create(corner.X, corner.Y, size.X, size.Y);
        Canvas.Page.Paint(canvas =>
        {
            canvas.Translate(corner.X, corner.Y);
            canvas.Scale(scale);
            texture.DrawOn(canvas, 0, 0);
        }, SKRect.Inflate(area, 1, 1));
        RememberSticker(texture, corner, scale);
        Canvas.MarkChanged();
    }

    void RememberSticker(Texture texture, Vector2 corner, float scale)
    {
        const byte Seen = 128;
        var (width, height) = (Canvas.Page.Width, Canvas.Page.Height);
        var pixels = texture.Pixels;
        for (var y = Math.Max(0, (int)corner.Y); y < MathF.Min(height, corner.Y + texture.Height * scale); y++)
        {
            // The picture's own rows run from below.
            var row = texture.Height - 1 - Math.Clamp((int)((y - corner.Y) / scale), 0, texture.Height - 1);
            for (var x = Math.Max(0, (int)corner.X); x < MathF.Min(width, corner.X + texture.Width * scale); x++)
            {
                var column = Math.Clamp((int)((x - corner.X) / scale), 0, texture.Width - 1);
                if (pixels[4 * (row * texture.Width + column) + 3] >= Seen)
                    Canvas.Stickers[y * width + x] = byte.MaxValue;
            }
        }
    }
}
