/*
 * Writes small SVG drawings into a temporary project, builds them with TextureBuild and looks at
 * single pixels of the PNG files that come out. Draw may be called again with the same name to
 * change a drawing, and Build starts a new TextureBuild over the same folders, so a test can
 * build, change and build again. The drawings are 20 units wide and high, and the tests read a
 * pixel at the same coordinates as the unit it shows.
 */
using SkiaSharp;
using Zorla.Art;

namespace Art.Tests;

public sealed class TextureBuildTests : IDisposable
{
    readonly ProjectFolders project = new(Directory.CreateTempSubdirectory("zorla-art-").FullName);

    public void Dispose() => Directory.Delete(project.Root, recursive: true);

    void Draw(string name, string content)
    {
        var file = Path.Combine(project.Sources, name + ".svg");
        // The temporary project starts out empty, so the first drawing has to bring its folder
        // with it.
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, $"""<svg xmlns="http://www.w3.org/2000/svg" width="20" height="20">{content}</svg>""");
    }

    TextureBuild.Result Build() => new TextureBuild(project).Run();

    SKColor Pixel(string name, int x, int y)
    {
        using var texture = SKBitmap.Decode(Path.Combine(project.Textures, name + ".png"));
        return texture.GetPixel(x, y);
    }

    [Fact]
    public void APartTakesTheColourSetByWhoeverUsesIt()
    {
        Draw("part", """<rect width="20" height="20" fill="var(--main, #ff0000)"/>""");
        Draw("pair", """<use href="part.svg" style="--main: var(--left, #0000ff)"/>""");
        // The plain part falls back to red. The pair hands its own fallback, blue, down as --main.
        // Inside the group --left is set, so the same pair turns green: the value passes through
        // two files. Each use fills one quarter of the scene, and the pixels below lie in the
        // middle of those quarters.
        Draw("scene", """
            <use href="part.svg" width="10" height="10"/>
            <use href="pair.svg" x="10" width="10" height="10"/>
            <g style="--left: #00ff00"><use href="pair.svg" y="10" width="10" height="10"/></g>
            """);

        Assert.Empty(Build().Problems);

        Assert.Equal((SKColors.Red, SKColors.Blue, SKColors.Lime),
            (Pixel("scene", 5, 5), Pixel("scene", 15, 5), Pixel("scene", 5, 15)));
    }

    [Theory]
    [InlineData("")]
    [InlineData("translate(20 0) scale(-1 1)")]
    [InlineData("rotate(180 10 10)")]
    public void TheLightComesFromTheUpperLeftHoweverAShapeIsTurned(string transform)
    {
        // Each transform lays the circle onto itself, the mirroring for example by x to 20 - x, so
        // only the shading could move. Light that turned with the shape would put the bright side
        // at the wrong one of the two outer points.
        Draw("ball", $"""<g transform="{transform}"><circle cx="10" cy="10" r="10" fill="#808080" shade="4" light="4"/></g>""");

        Build();

        var (bright, plain, dark) = (Pixel("ball", 4, 4).Green, Pixel("ball", 10, 10).Green, Pixel("ball", 15, 16).Green);
        Assert.True(bright > plain && plain > dark, $"{bright} {plain} {dark}");
    }

    [Fact]
    public void ASilhouetteIsOneFlatColourAndGrowsByItsSpreadAtAnySize()
    {
        Draw("part", """<rect x="8" y="8" width="4" height="4" fill="#ff0000" opacity=".5"/><circle cx="10" cy="10" r="1" fill="#00ff00"/>""");
        // At half size the square from 8 to 12 lies from 4 to 6. A spread of 3 in units of the
        // scene makes that 1 to 9, so pixel 2 is blue and pixel 9 empty. Were the spread halved
        // with the part, the square would begin at 2.5 and pixel 2 would not be fully covered. The
        // half opaque red and the green dot must not show either.
        Draw("scene", """<use href="part.svg" width="10" height="10" silhouette="#0000ff" spread="3"/>""");

        Assert.Empty(Build().Problems);

        Assert.Equal((SKColors.Blue, SKColors.Blue, 0), (Pixel("scene", 5, 5), Pixel("scene", 2, 5), Pixel("scene", 9, 5).Alpha));
    }

    [Fact]
    public void ATableStandsOnItsShadowAndAMirrorHangsBeforeIts()
    {
        Draw("table", """<path d="M5 2 H15 M6 2 V16 M14 2 V16" fill="none" stroke="#f00" stroke-width="2" ground="below"/>""");
        Draw("mirror", """<g transform="rotate(180 10 10)"><circle cx="10" cy="10" r="4" fill="#f00" ground="behind"/></g>""");

        Assert.Empty(Build().Problems);

        // Between the legs, which end at y 16, there is shadow near the feet but none at y 12, and
        // none to the left of the table.
        Assert.True(Pixel("table", 10, 15).Alpha > 0);
        Assert.Equal((0, 0), (Pixel("table", 10, 12).Alpha, Pixel("table", 1, 15).Alpha));
        Assert.Equal(SKColors.Red, Pixel("mirror", 10, 10));
        // The half turn leaves the circle where it was. Its shadow must still fall to the lower
        // right; one that turned along would show at the upper left, where the next check finds
        // nothing.
        Assert.True(Pixel("mirror", 15, 17).Alpha > 0);
        Assert.Equal(0, Pixel("mirror", 4, 4).Alpha);
    }

    [Fact]
    public void FeltKeepsItsColoursAndWhatShinesThrough()
    {
        const string Shape = """<rect width="20" height="20" fill="#ff0000"/><circle cx="10" cy="10" r="8" fill="#ffffff" opacity=".2"/>""";
        Draw("paper", Shape);
        Draw("felt", $"""<g felt="0">{Shape}</g>""");

        Assert.Empty(Build().Problems);

        // White at an opacity of .2 over red gives a green of about 51. Felt that lost the circle
        // would give 0, and felt that made it opaque 255.
        Assert.Equal(Pixel("paper", 10, 10).Green, Pixel("felt", 10, 10).Green);
    }

    [Fact]
    public void AChangedPartRedrawsExactlyThePicturesThatShowIt()
    {
        Draw("part", """<rect width="20" height="20" fill="#ff0000"/>""");
        Draw("with", """<use href="part.svg"/>""");
        Draw("without", """<rect width="20" height="20" fill="#ff0000"/>""");
        Assert.Equal(3, Build().Drawn);
        Assert.Equal(0, Build().Drawn);

        Draw("part", """<rect width="20" height="20" fill="#00ff00"/>""");

        // The part itself and the picture that uses it make two. The third has the same look as
        // the old part but does not refer to it, so it stays as it is.
        Assert.Equal(2, Build().Drawn);
        Assert.Equal(SKColors.Lime, Pixel("with", 10, 10));
    }

    [Fact]
    public void ARemovedPictureLeavesNothingBehind()
    {
        Draw("gone", "");
        Build();
        // Looks like a texture that was never finished. It has to go along with the picture, and
        // so does whatever the build of the broken drawing leaves.
        File.WriteAllText(Path.Combine(project.Textures, "gone.png.ready1"), "");
        Draw("gone", "<rect");
        Build();
        File.Delete(Path.Combine(project.Sources, "gone.svg"));

        Build();

        Assert.Empty(Directory.GetFiles(project.Textures));
    }

    /// <summary>
    /// A tag that never ends, a part that does not exist, a picture that uses itself, and a fill
    /// that refers to nothing. Each must give one problem on one line, and the other picture must
    /// still be drawn.
    /// </summary>
    [Theory]
    [InlineData("<rect")]
    [InlineData("""<use href="missing.svg"/>""")]
    [InlineData("""<use href="broken.svg"/>""")]
    [InlineData("""<rect width="20" height="20" fill="url(#none)" shade="3"/>""")]
    public void ABrokenPictureIsNamedAndHoldsUpNoOther(string content)
    {
        Draw("broken", content);
        Draw("sound", """<rect width="20" height="20" fill="#ff0000"/>""");

        var problem = Assert.Single(Build().Problems);

        Assert.StartsWith("broken.svg: ", problem);
        Assert.DoesNotContain('\n', problem);
        Assert.Equal(SKColors.Red, Pixel("sound", 10, 10));
    }
}
