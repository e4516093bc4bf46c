/*
 * Checks where a grid puts its items and how other controls follow a group of toggles. AddGroup
 * builds the groups, one to choose from and one to follow, and a carousel with as many pages as
 * toggles hangs on the same choice.
 */
using Engine;
using QUIB.Framework;

namespace App.Tests.Framework;

public class LayoutTests : AppTest
{
    static SceneObject Root => Scenes.Current.Root;

    [Fact]
    public void AGridGoesOnWhereItStoppedAndKeepsItsRows()
    {
        var grid = new UIGrid();
        Root.Child("Canvas").With<Canvas>().Child("Grid").With(grid);
        // The grid takes the items over as its own children and names them by index, which is how
        // they are found again below.
        grid.PlaceItems([.. Enumerable.Range(0, 7).Select(_ => Root.Child("Item"))]);
        var places = Enumerable.Range(0, 7)
            .Select(i => grid.Object.Children.First(item => item.Name == $"{i}").Transform.Anchored);
        // Three items to a row, each 200 to the left of the one before. The first row begins at
        // 600 and the later ones at 650, so the seventh item stands alone at (650, 400).
        Assert.Equal([new(600, 0), new(400, 0), new(200, 0), new(650, 200), new(450, 200), new(250, 200), new(650, 400)], places);
    }

    [Fact]
    public void OtherTogglesAndACarouselFollowWhatIsChosen()
    {
        ToggleGroup chosen = null!, followers = null!;
        Carousel carousel = null!;
        Scenes.Register("Board", root =>
        {
            var board = root.Child("Board").With<Canvas>();
            chosen = AddGroup(board);
            followers = AddGroup(board);
            followers.Object.With(new ToggleGroupMatcher { matchToggleGroup = chosen, delay = 0.5f });

            var pages = board.Child("View").Sized(400, 300).Child("Pages").Sized(400, 300);
            for (var i = 0; i < 3; i++)
                pages.Child("Page").Sized(400, 300);
            carousel = pages.Parent!.With<ScrollView>(view => view.Content = pages).Add<Carousel>();
            chosen.Object.With(new CarouselSelectionMatcher { rotator = carousel });
        });
        Player.Enter("Board");

        chosen.Toggles[2].IsOn = true;
        // At 0.4 s the carousel has already turned while the other group, with its delay of 0.5 s,
        // still shows the first toggle. At 0.6 s it has followed.
        Player.Wait(0.4f);
        Assert.Equal(2, carousel.Index);
        Assert.Same(followers.Toggles[0], followers.Active);
        Player.Wait(0.2f);
        Assert.Same(followers.Toggles[2], followers.Active);
        chosen.TurnAllOff();
        // With nothing chosen the carousel goes back to its first page.
        Assert.Equal(0, carousel.Index);
    }

    static ToggleGroup AddGroup(SceneObject board)
    {
        var group = board.Child("Group").Add<ToggleGroup>();
        for (var i = 0; i < 3; i++)
            group.Object.Child("Toggle").Add<Toggle>().Group = group;
        // Toggles is filled by setting Group on each toggle, so the first can be switched on only
        // after the loop. Both groups therefore begin at index 0.
        group.Toggles[0].IsOn = true;
        return group;
    }
}
