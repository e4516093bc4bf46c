/*
 * Draws a night scene into a small picture, once with the fire on the right and once on the left,
 * and compares the two halves. It covers a still picture with its own light and a figure lit
 * through its parent, both plain and mirrored.
 */
using Engine;
using QUIB.Framework;
using SkiaSharp;

namespace App.Tests.Framework;

public class LightTests : AppTest
{
    /// <summary>How much brighter the right half of what stands in the middle is than the left one.</summary>
    static int Brighter()
    {
        using var picture = new SKBitmap(320, 180);
        using var canvas = new SKCanvas(picture);
        Drawing.ToScreen(canvas, picture.Width, picture.Height);
        var difference = 0;
        // Red is added on the right half and subtracted on the left, over the whole picture, so a
        // positive sum means a brighter right side.
        for (var x = 0; x < picture.Width; x++)
            for (var y = 0; y < picture.Height; y++)
                difference += picture.GetPixel(x, y).Red * (x < picture.Width / 2 ? -1 : 1);
        return difference;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFireLightsTheSideThatIsTurnedToIt(bool isMirrored)
    {
        SceneObject fire = null!;
        Scenes.Register("Camp", root =>
        {
            var camp = root.Child("Camp").With<Canvas>();
            camp.Child("Night").Stretched().Plain(Colour.Black);
            fire = camp.Child("Fire").At(700, 0);
            camp.Child("Snowman").Sized(400, 400).Picture("library/nature/snowman").With(new Light { From = fire });
            camp.Child("Family").At(0, -100).With(new Light { From = fire })
                .Child("Mr Gribble").Sized(500, 500).Figure("MrGribble").Transform.LocalScale = new(isMirrored ? -1 : 1, 1, 1);
        });
        Player.Enter("Camp");
        Player.Wait(0.5f);
        var fromTheRight = Brighter();
        // Moving the fire and comparing two drawings cancels out what is unevenly coloured in the
        // pictures themselves. The sum must fall by more than 20000, about a third of a step for
        // each of the 57600 pixels.
        fire.At(-700, 0);
        Player.Wait(0.1f);
        Assert.True(fromTheRight > Brighter() + 20000, "The fire's side is not the brighter one.");
    }
}
