/*
 * Changes sizes, parents and contents and reads the results back at once, so a layout that waited
 * for the next step would fail. Some tests build loose objects; others call Load for a root or
 * canvas. Places count from the parent's middle with y upwards, and expected values are left as
 * sums, such as left edge, widths before, half the own width.
 */
using System.Numerics;

namespace Engine.Tests;

/// <summary>Places and sizes are right whenever they are read, without a step in between.</summary>
public class LayoutTests : GameTest
{
    static SceneObject Sized(SceneObject parent, string name, float width, float height) =>
        parent.Child(name).Sized(width, height);

    static Vector2 Middle(SceneObject it) => new(it.Transform.LocalX, it.Transform.LocalY);

    [Fact]
    public void ATestMayPlayOnAnotherScreen()
    {
        Screen.Pretend(1024, 768);
        SceneObject corner = null!, side = null!;
        Load(root =>
        {
            // A reference width equal to the pretended 1024 gives the overlay a scale of 1, so its
            // top right corner lies at 1024, 768 in the world too.
            corner = root.Child("Overlay").With<Canvas>(canvas => (canvas.IsOverlay, canvas.ReferenceWidth) = (true, 1024))
                .Child("Corner").At(Anchor.TopRight);
            side = root.Child("Board").With<Canvas>().Child("Side").At(Anchor.Right);
        });
        Assert.Equal(new Vector3(1024, 768, 0), corner.Transform.Position);
        Assert.Equal(new Vector2(1024, 384), Camera.Main.ToScreen(side.Transform.Position));
    }

    [Fact]
    public void AnchorsSpanTheParentAndFollowIt()
    {
        var parent = new SceneObject("parent").Sized(400, 200);
        var bar = parent.Child("bar").Stretched(10);
        Assert.Equal(new(380, 180), bar.Transform.Size);
        parent.Transform.Size = new(1000, 200);
        Assert.Equal(980, bar.Transform.Width);
        // The right edge now lies 100 inside the parent's, the left still 10: 1000 - 10 - 100 =
        // 890. The bar spans -490 to 400, so its middle is at -45.
        bar.Transform.OffsetMax = new(-100, -10);
        Assert.Equal(new Vector2(890, 180), bar.Transform.Size);
        Assert.Equal(-45, bar.Transform.LocalX);
    }

    /// <summary>
    /// With no count given, a width of 330 holds three cells of 100, and the fourth child begins
    /// the second row.
    /// </summary>
    [Theory]
    [InlineData(0, 0, false, 0, "0,0 1,0 2,0 0,1 1,1")] // as many columns as fit
    [InlineData(2, 0, false, 0, "0,0 1,0 0,1 1,1 0,2")]
    [InlineData(0, 2, true, 0, "0,0 0,1 1,0 1,1 2,0")] // two rows, filled column by column
    [InlineData(4, 0, false, -20, "0,0 1,0 2,0 3,0 0,1")] // overlapping
    public void AGridPlacesItsChildrenInOrder(int columns, int rows, bool byColumns, float spacing, string cells)
    {
        var grid = new SceneObject("grid").Sized(330, 300).With<Grid>(it =>
        {
            (it.Cell, it.Spacing) = (new(100, 50), new(spacing));
            (it.Columns, it.Rows, it.ByColumns) = (columns, rows, byColumns);
        });
        for (var i = 0; i < 5; i++)
            grid.Child($"{i}");

        // Turns places back into cells: subtract the first cell's middle, divide by the pitch, and
        // negate y because rows run downwards.
        var pitch = new Vector2(100 + spacing, 50 + spacing);
        var found = grid.Children.Select(child => (Middle(child) - new Vector2(-165 + 50, 150 - 25)) / pitch);
        Assert.Equal(cells, string.Join(' ', found.Select(cell => $"{(int)MathF.Round(cell.X)},{(int)MathF.Round(-cell.Y)}")));
    }

    [Fact]
    public void AGroupFollowsEveryChangeAndKeepsPlacesWhileOff()
    {
        SceneObject row = null!;
        Load(root => row = root.Child("row").Sized(600, 100).With<Row>(it => it.Spacing = 10));
        SceneObject a = Sized(row, "a", 100, 50), b = Sized(row, "b", 100, 50), c = Sized(row, "c", 100, 50);
        Assert.Equal(-300 + 220 + 50, c.Transform.LocalX);

        // The 100 that b gains pushes c along. Without a, 200 + 10 remain before c, and without b
        // nothing does.
        b.Transform.SizeDelta = new(200, 50);
        Assert.Equal(-300 + 320 + 50, c.Transform.LocalX);
        a.Destroy();
        Assert.Equal(-300 + 210 + 50, c.Transform.LocalX);
        b.SetActive(false);
        Assert.Equal(-300 + 50, c.Transform.LocalX);

        var group = row.Get<Row>()!;
        group.Padding = new() { Left = 40 };
        // The padding is changed just before the group goes off and not read in between, yet it
        // must count: 40 + 50 = 90.
        group.Enabled = false;
        Assert.Equal(-300 + 90, c.Transform.LocalX);
        b.SetActive(true);
        c.MoveToBack();
        Assert.Equal(-300 + 90, c.Transform.LocalX);
        // Now c comes first and b follows: 40 of padding, 110 for c and the spacing, 100 for half
        // of b.
        group.Enabled = true;
        Assert.Equal(-300 + 90, c.Transform.LocalX);
        Assert.Equal(-300 + 40 + 110 + 100, b.Transform.LocalX);
    }

    [Fact]
    public void AChildMovedByHandStaysUntilTheGroupChanges()
    {
        var row = new SceneObject("row").Sized(600, 100).With<Row>();
        var a = Sized(row, "a", 100, 50);
        var home = a.Transform.Anchored;
        a.Transform.AnchoredX += 70;
        Assert.Equal(home.X + 70, a.Transform.AnchoredX);
        // A new sibling makes the row place its children again, which undoes the 70 moved by hand.
        Sized(row, "b", 100, 50);
        Assert.Equal(home, a.Transform.Anchored);
    }

    [Fact]
    public void FittersInsideFittersReachTheTop()
    {
        var column = new SceneObject("column").With<Column>(it => it.Padding = new(10)).With<ContentFitter>();
        var row = column.Child("row").With<Row>().With<ContentFitter>();
        var picture = Sized(row, "picture", 100, 0).With<AspectFitter>(it => it.Ratio = 2);
        var words = column.Child("words").Label("Hello", 40, Colour.White).With<ContentFitter>();
        var before = column.Transform.Size;

        // At a width of 100 the height goes from 50 to 200, and these 150 must pass through the
        // row to the column.
        picture.Get<AspectFitter>()!.Ratio = 0.5f;
        Assert.Equal(before.Y + 150, column.Transform.Height, 0.01f);
        words.Get<Text>()!.Content = "Hello, everybody who is here today";
        Assert.Equal(words.Get<Text>()!.PreferredWidth + 20, column.Transform.Width, 0.01f);
        Assert.True(column.Transform.Width > before.X);
    }

    [Fact]
    public void AParentChangeKeepsThePlaceOnTheScreen()
    {
        SceneObject mirrored = null!, turned = null!, it = null!;
        Load(root =>
        {
            mirrored = root.Child("mirrored").At(100, 50);
            mirrored.Transform.LocalScale = new(-2, 2, 1);
            turned = root.Child("turned").At(-30, 7).Turned(30).Scaled(0.5f);
            it = mirrored.Child("it").At(12, 8).Turned(20).Sized(10, 10);
        });
        var corners = it.Transform.WorldCorners;
        foreach (var parent in new[] { turned, null, mirrored })
        {
            // Comparing two opposite corners would show a shift, a turn or a change of size, also
            // under the mirrored parent.
            it.SetParent(parent);
            var now = it.Transform.WorldCorners;
            Assert.Equal(0, Vector3.Distance(corners.LowerLeft, now.LowerLeft), 0.001f);
            Assert.Equal(0, Vector3.Distance(corners.UpperRight, now.UpperRight), 0.001f);
        }
        Assert.Equal(20, it.Transform.LocalAngle, 0.001f);

        // Without keepWorld the numbers relative to the parent stay, and the place in the world
        // may change.
        it.SetParent(turned, keepWorld: false);
        Assert.Equal(12, it.Transform.AnchoredX, 0.001f);
    }
}
