/*
 * Paints strokes straight into the texture of a page, with the outline picture lying above it so
 * that its lines stay visible. In each frame Pen clears the page if the wheel has turned, then
 * takes every touch through ToPage into pixels and lets Draw join it to that finger's last point.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace Zorla.Desktop;

/// <summary>A page that is painted on with all fingers. A wheel's turn clears it.</summary>
static class LookPainting
{
    const int PageSize = 1024;

    public static void Build(SceneObject root)
    {
        var board = root.Child("Board").With<Canvas>();
        board.Child("Background").Stretched().Picture("drawing/background");
        board.Child("Page").Sized(PageSize, PageSize)
            .With<Image>(image => image.Sprite = new(Texture.Paper(PageSize, PageSize)))
            .With<Pen>();
        board.Child("Lines").Sized(PageSize, PageSize).Picture("colouring/zorla-outline");
    }

    sealed class Pen : Component
    {
        const float Width = 36;

        static readonly SKColor[] Colours = [new(0xffe8534c), new(0xff5fc3e3), new(0xff78b74c), new(0xfff3a8c7), new(0xff8a63b8)];

        /// <summary>
        /// The last painted point of each finger, in pixels of the page. Draw reads it without
        /// asking, so it must be set when a touch begins.
        /// </summary>
        readonly Dictionary<int, Vector2> last = [];
        Texture page = null!;

        protected override void OnStart() => page = Get<Image>()!.Sprite!.Texture;

        protected override void OnFrame()
        {
            if (Input.WheelTurn != 0)
                page.Paint(canvas => canvas.Clear(SKColors.White));
            foreach (var touch in Input.Touches)
            {
                // Starting at the touch's own first point keeps a new stroke from being joined to
                // the finger's previous one.
                if (touch.Phase == TouchPhase.Began)
                    last[touch.Finger] = ToPage(touch.Way[0]);
                foreach (var place in touch.Way)
                    Draw(touch.Finger, ToPage(place));
            }
        }

        void Draw(int finger, Vector2 to)
        {
            var from = last[finger];
            last[finger] = to;
            using var paint = new SKPaint
            {
                IsAntialias = true, IsStroke = true, StrokeCap = SKStrokeCap.Round, StrokeWidth = Width,
                Color = Colours[finger % Colours.Length],
            };
            // A stroke can run left or up, so the corners are put in order first. The margin of 36
            // is more than the 18 by which the line reaches out.
            var area = new SKRect(from.X, from.Y, to.X, to.Y).Standardized;
            area.Inflate(Width, Width);
            page.Paint(canvas => canvas.DrawLine(from.X, from.Y, to.X, to.Y, paint), area);
        }

        Vector2 ToPage(Vector2 screenPoint)
        {
            // From the middle with y upwards to the top left corner with y downwards: (0, 0)
            // becomes (512, 512).
            var own = Transform.ToLocal(Camera.Main.ToWorld(screenPoint));
            return new(own.X + PageSize / 2, PageSize / 2 - own.Y);
        }
    }
}
