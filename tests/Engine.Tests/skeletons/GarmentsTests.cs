/*
 * Dresses a figure in garments that overlap and checks by colour which garment each part shows.
 * The atlas holds white, red and blue squares for the bare figure, the coat and the cloak; Look
 * draws the figure and reads one pixel from the body and one from the arm. The single test puts
 * garments on and takes them off in sequence, so each assertion depends on the steps before it.
 */
using SkiaSharp;

namespace Engine.Tests;

/// <summary>A coat and a cloak on a figure of two dots, a body and an arm. Each garment has a colour.</summary>
public class GarmentsTests
{
    const string Dots = """
        box 20,20
        bone body - 1,0
        bone arm - 5,0
        slot body body
        slot arm arm
        clip still 1 loop
          body.x 0
        """;

    /// <summary>
    /// The fourth number from the end is the column in the atlas: 0 is white, 2 red and 4 blue. The
    /// cloak has a body but no arm, so it can cover only part of the coat.
    /// </summary>
    const string Description = "rig\tdots\nskin\tdefault\nskin\tcoat\nskin\tcloak\n"
        + "picture\tdefault\tbody\t\t0\t-1\t2\t2\t0\t0\t2\t2\npicture\tdefault\tarm\t\t4\t-1\t2\t2\t0\t0\t2\t2\n"
        + "picture\tcoat\tbody\t\t0\t-1\t2\t2\t2\t0\t2\t2\npicture\tcoat\tarm\t\t4\t-1\t2\t2\t2\t0\t2\t2\n"
        + "picture\tcloak\tbody\t\t0\t-1\t2\t2\t4\t0\t2\t2\n";

    readonly Skeleton figure = new(SkeletonData.Read("Zorla", Description, RigReader.Read(("dots.rig", Dots)), Atlas()));

    static SKImage Atlas()
    {
        using var surface = SKSurface.Create(new SKImageInfo(6, 2));
        SKColor[] colours = [SKColors.White, SKColors.Red, SKColors.Blue];
        for (var i = 0; i < colours.Length; i++)
        {
            using var paint = new SKPaint { Color = colours[i] };
            surface.Canvas.DrawRect(2 * i, 0, 2, 2, paint);
        }
        return surface.Snapshot();
    }

    /// <summary>The colours of the body and the arm.</summary>
    (SKColor Body, SKColor Arm) Look()
    {
        using var picture = new SKBitmap(8, 4);
        using var canvas = new SKCanvas(picture);
        canvas.Translate(0, 2);
        figure.Draw(canvas, SKColors.White);
        // The body covers columns 0 and 1, the arm 4 and 5, so each pixel lies within its own
        // part.
        return (picture.GetPixel(1, 2), picture.GetPixel(5, 2));
    }

    [Fact]
    public void AGarmentBringsAllItsPartsAndTakesOnlyItsOwnAway()
    {
        figure.PutOn("coat");
        Assert.Equal((SKColors.Red, SKColors.Red), Look());
        figure.PutOn("cloak");
        // The garment put on last wins where both have a part; the arm stays with the coat.
        Assert.Equal((SKColors.Blue, SKColors.Red), Look());
        figure.TakeOff("coat");
        // Taking off the coat underneath bares the arm but leaves the cloak.
        Assert.Equal((SKColors.Blue, SKColors.White), Look());
        figure.TakeOff("cloak");
        Assert.Equal((SKColors.White, SKColors.White), Look());
        Assert.Throws<ArgumentException>(() => figure.PutOn("hat"));
    }
}
