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
        Canvas.MarkChanged();
    }
}
