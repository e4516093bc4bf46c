/*
 * Swipes through drawers of eight items and checks that no gap shows, which drags pull an item
 * out, and when a drawer that hides by itself does so. Open builds an upright or a lying drawer
 * with an endless scroller and enters its scene; the tests for the scroll view and the hiding
 * drawer register their own. AssertFilled probes the view in the middle of the screen and relies
 * on items named "Item" and a number.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace App.Tests.Framework;

/// <summary>Drawers that hold more than they show.</summary>
public class DrawerTests : AppTest
{
    const int Items = 8;

    readonly List<string> heard = [];
    SceneObject drawer = null!;

    /// <summary>Shows four and a half of eight squares, of 100 each.</summary>
    void Open(bool upright)
    {
        Scenes.Register("Drawer", root =>
        {
            var board = root.Child("Board").With<Canvas>();
            drawer = board.Child("Drawer").Sized(upright ? 100 : 450, upright ? 450 : 100).Plain(Colour.White).Touchable();
            var items = drawer.Child("Items").At(upright ? Anchor.Top : Anchor.Left).Sized(100, 100);
            var grid = items.Add<Grid>(it => it.Cell = new(100));
            (grid.Columns, grid.Rows) = upright ? (1, 0) : (0, 1);
            for (var i = 0; i < Items; i++)
            {
                // The way out lies across the drawer: sideways when it is upright, up when it
                // lies.
                grid.Object.Child($"Item {i}").Plain(Colour.White).Touchable()
                    .With<DragViewCustom>(it => it.WayOut = upright ? new(50, 0) : new(0, 50));
            }
            drawer.With(upright ? new InfinityScroller { _Grid = grid } : new InfinityScrollerHorizontal { grid = grid });
        });
        Player.Enter("Drawer");
        Player.Wait(0.1f);
    }

    /// <summary>Every place of the view shows an item, in their order.</summary>
    void AssertFilled(bool upright)
    {
        var shown = new List<int>();
        // Six probes from -220 to 220, just inside a view that ends at 225. They are 88 apart and
        // an item is 100 long, so none can be stepped over.
        for (var place = -220; place <= 220; place += 88)
        {
            // An upright drawer is read from the top down, hence the minus.
            var at = Screen.Size / 2 + (upright ? new(0, -place) : new(place, 0));
            var item = Player.FindAll("Items").Single().Children.FirstOrDefault(it => it.Transform.IsUnder(at));
            Assert.NotNull(item);
            shown.Add(int.Parse(item.Name[5..]));
        }
        // Neighbouring probes meet the same item or the next one. After item 7 comes item 0: (0 -
        // 7 + 8) % 8 is 1.
        Assert.All(shown.Zip(shown.Skip(1)), pair => Assert.Contains((pair.Second - pair.First + Items) % Items, new[] { 0, 1 }));
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(true, -1)]
    [InlineData(false, 1)]
    [InlineData(false, -1)]
    public void ADrawerWithoutAnEndIsFilledWhereverItStops(bool upright, int way)
    {
        Open(upright);
        for (var swipe = 0; swipe < 6; swipe++)
        {
            // Six swipes of 400 go well beyond the 800 that the items take up. The view is checked
            // as soon as the finger is up and again after a pause that grows from 0 to 1 second,
            // so it is caught at various stages of coming to rest.
            Player.Drag(0.15f, Screen.Size / 2, Screen.Size / 2 + way * (upright ? new Vector2(0, 400) : new(400, 0)));
            AssertFilled(upright);
            Player.Wait(0.2f * swipe);
            AssertFilled(upright);
        }
    }

    [Fact]
    public void AScrollViewGoesOnAboveItsFirstRowAndEndsBelowItsLast()
    {
        Scenes.Register("Drawer", root =>
        {
            drawer = root.Child("Board").With<Canvas>().Child("Drawer").Sized(100, 450).Plain(Colour.White);
            var grid = drawer.Child("Items").At(Anchor.Top).Sized(100, Items * 100)
                .Add<Grid>(it => (it.Cell, it.Columns) = (new(100), 1));
            for (var i = 0; i < Items; i++)
                grid.Object.Child($"Item {i}").Plain(Colour.White).Touchable().With<DragViewport>();
            drawer.With<ScrollRectInifiniteScroll>(it => it.IsHorizontal = false);
        });
        Player.Enter("Drawer");
        Player.Wait(0.1f);
        // Down by 1200 in all, up by 2000, and a bit down again. Only 350 of the 800 lie outside
        // the view, so both ends are well overrun.
        foreach (var way in new[] { -400, -400, -400, 400, 400, 400, 400, 400, -400 })
        {
            Player.Drag(0.15f, Screen.Size / 2, Screen.Size / 2 + new Vector2(0, way));
            AssertFilled(upright: true);
            Player.Wait(0.3f);
            AssertFilled(upright: true);
        }
    }

    [Fact]
    public void AnItemIsPulledOutAcrossTheDrawerAndNeverWhileItScrolls()
    {
        Open(upright: true);
        foreach (var view in Scenes.FindAll<DragViewCustom>())
            view.Pulled += _ => heard.Add(view.Object.Name);
        var first = Player.PlaceOf("Item 2");

        // Along the drawer first, then out of it.
        Player.Drag(0.5f, first, first + new Vector2(0, 120), first + new Vector2(300, 120));
        // The finger went 300 sideways in the end, but the drag had begun along the drawer and
        // stays a scroll.
        Assert.Empty(heard);
        Player.Wait(0.5f);
        first = Player.PlaceOf("Item 2");
        Player.Drag(0.5f, first, first + new Vector2(0, -120), first + new Vector2(300, -120));
        Assert.Equal("Item 2", Assert.Single(heard));

        // One way is nearly straight, the others go 2.5 times as far along the drawer as across
        // it, and all of them must pull the item out.
        foreach (var way in new Vector2[] { new(300, 10), new(160, 400), new(160, -400) })
        {
            Player.Wait(0.5f);
            heard.Clear();
            Player.Drag("Item 3", Player.PlaceOf("Item 3") + way);
            Assert.Equal("Item 3", Assert.Single(heard));
        }
        // Pulling must leave no movement behind in the drawer: an item that stayed in it is at
        // exactly the same place a second later.
        var rest = Player.PlaceOf("Item 4");
        Player.Wait(1);
        Assert.Equal(rest, Player.PlaceOf("Item 4"));
    }

    [Fact]
    public void ADrawerThatHidesItselfWaitsAgainWhenItIsCalledAgain()
    {
        Scenes.Register("Drawer",
            root => drawer = root.Child("Board").With<Canvas>().Child("Drawer").At(40, 0).With<ItemDrawer>());
        Player.Enter("Drawer");
        var panel = drawer.Get<ItemDrawer>()!;
        panel.Reveal(autohide: true);
        Player.Wait(1.5f);
        // Three seconds after the first call the drawer must still be open at 40, and a second
        // later hidden at 200. Were the first wait still running, it would have closed before the
        // first look.
        panel.Reveal(autohide: true, () => heard.Add("open"));
        Player.Wait(1.5f);
        Assert.Equal("open", Assert.Single(heard));
        Assert.Equal(40, drawer.Transform.AnchoredX);
        Player.Wait(1);
        Assert.Equal(200, drawer.Transform.AnchoredX);
    }
}
