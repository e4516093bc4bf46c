/*
 * Fills one canvas from back to front with three painted layers, wandering pictures, animated
 * figures and snow. Each layer has a texture of the full screen size, so large areas are blended
 * over each other. Every picture has its own Wander, which sets place and angle anew in each frame
 * and so keeps them all changing.
 */
using Engine;
using SkiaSharp;

namespace Zorla.Desktop;

/// <summary>
/// As much as any game shows at once: three full layers, 150 moving pictures, ten figures and some 200 particles. Meant for
/// <c>--bench</c>.
/// </summary>
static class Stress
{
    const int Pictures = 150;
    const int Figures = 10;

    static readonly string[] Things = ["fruit/apple", "fruit/pear", "fruit/banana", "vegetables/carrot", "toys/ball"];

    public static void Build(SceneObject root)
    {
        var board = root.Child("Board").With<Canvas>();
        Layer(board, "Far", "#7cc9f0", 0);
        Layer(board, "Middle", "#a5da7b", 480);
        Layer(board, "Near", "#69b04b", 800);
        for (var i = 0; i < Pictures; i++)
        {
            board.Child($"Thing {i}").Picture($"library/{Things[i % Things.Length]}").Sized(150, 150)
                .With<Wander>(wander => wander.Phase = i);
        }
        // The figures stand 200 apart from -900 to 900, in turn at -100 walking and at -300
        // waving.
        for (var i = 0; i < Figures; i++)
            board.Child($"Zorla {i}").At(-900 + 200 * i, -100 - 200 * (i % 2)).Figure("Zorla", i % 2 == 0 ? "walk" : "wave");
        board.Child("Snow").At(Anchor.Top, 0, 40).Sized(2048, 10).Emits(ParticleLook.Snow);
    }

    /// <summary>A picture as large as the screen, empty down to its hills.</summary>
    static void Layer(SceneObject board, string name, Colour colour, int top)
    {
        var picture = Texture.Create(Screen.Width, Screen.Height);
        picture.Paint(canvas =>
        {
            using var paint = new SKPaint { Color = colour, IsAntialias = true };
            // Zero means a full area. Otherwise the hills are ovals centred on the lower edge,
            // whose tops reach up to this many pixels from the upper one; 840 wide and 512 apart,
            // they overlap without gaps.
            if (top == 0)
                canvas.Clear(colour);
            else
                for (var x = 0; x <= Screen.Width; x += 512)
                    canvas.DrawOval(x, Screen.Height, 420, Screen.Height - top, paint);
        });
        board.Child(name).Stretched().With<Image>(image => image.Sprite = new(picture));
    }

    sealed class Wander : Component
    {
        public float Phase;

        protected override void OnFrame()
        {
            var time = (float)Game.Time * 0.5f;
            // Phase, the picture's number, shifts each wave differently, so the pictures spread
            // out instead of moving as one.
            Object.At(900 * MathF.Sin(time + Phase * 1.7f), 480 * MathF.Sin(1.3f * time + Phase))
                .Turned(40 * MathF.Sin(time + Phase));
        }
    }
}
