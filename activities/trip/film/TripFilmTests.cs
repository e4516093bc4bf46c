using System.Numerics;
using App.Tests;
using Engine;

namespace QUIB.Activities.Motorhome.Film;

public class TripFilmTests : AppTest
{
    static List<DragAndDroppable> Placed => Scenes.FindAll<DragAndDroppable>();

    static void Open()
    {
        Enter(TripFilmScene.Name);
        Player.WaitForEnd("Blocker");
        Player.Wait(0.5f);
    }

    /// <summary>A sticker is pulled out, placed, turned round, moved, and thrown away.</summary>
    [Fact]
    public void AStickerLivesOnTheSetUntilItIsPutBack()
    {
        Open();
        var place = Screen.Size / 2 + new Vector2(100, 50);
        // The app is left before it is placed.
        Player.Press(Player.PlaceOf("Tray/rocket"));
        Player.Move(place, 0.3f);
        LookAway();
        Player.Wait(0.5f);
        Assert.Empty(Placed);
        Player.Drag("Tray/rocket", place);
        var rocket = Placed.Single();
        Assert.InRange(Vector2.Distance(place, Player.PlaceOf(rocket.Object)), 0, 1);
        Assert.True(Player.Sees("Tray"));
        Player.Wait(0.3f);
        Player.Tap(rocket.Object);
        Player.Wait(0.4f);
        Assert.Equal(-1, rocket.Transform.LocalScale.X);
        // Left in its own, mirrored units: on the screen it still falls to the right.
        Assert.True(rocket.Get<Image>()!.Shadow.X < 0);

        // Its shadow in the tray only scrolls.
        Player.Drag("Tray/rocket", Screen.Size / 2);
        Assert.Single(Placed);
        Player.Wait(1);

        Player.Press(Player.PlaceOf(rocket.Object));
        Player.Move(new(Screen.Width, Screen.Height / 2));
        Player.Wait(0.4f);
        Assert.InRange(Player.PlaceOf(rocket.Object).X, 0, Screen.Width - 50);
        Assert.True(Player.CanReach("Bin"));
        Player.Move(new(Screen.Width / 2, 60));
        Player.Release();
        Player.Wait(0.5f);
        Assert.Empty(Placed);
        Player.Drag("Tray/castle", Screen.Size / 2);
        Assert.Single(Placed);
        Assert.Empty(Errors);
    }

    /// <summary>A taller window also shows what lies below the stage.</summary>
    [Fact]
    public void AStickerLetGoAtTheFootOfATallWindowGoesBackToo()
    {
        Open();
        Screen.Fill(4 / 3f);
        Player.Drag("Tray/rocket", Screen.Size / 2);
        Player.Wait(0.5f);
        Player.Drag(Placed.Single().Object, new Vector2(Screen.Width / 2, 20 - Screen.Beyond));
        Player.Wait(0.5f);
        Assert.Empty(Placed);
    }

    [Fact]
    public void WhoFollowsTheHandMakesAFilm()
    {
        Open();
        FollowTheHand("Arrival", within: 90);
        Assert.Empty(Errors);
    }
}
