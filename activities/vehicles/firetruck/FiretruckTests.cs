using App.Tests;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Firetruck;

public class FiretruckTests : AppTest
{
    static FiretruckGameController Truck => FiretruckGameController.Instance;

    static void GetIn()
    {
        Player.WaitUntil(() => Scenes.Find<FiretruckIntroScene>() is { tappable: true }, within: 15);
        Player.Tap("Zorla/Touch");
        Player.WaitUntil(() => Truck.IsDriving, within: 15);
        Player.Wait(1);
    }

    static void Drive()
    {
        Player.Drag(Truck.Lever.Ball, Truck.Lever.Fast);
        Assert.Equal(2, Truck.FiretruckSpeed, 0.05);
    }

    /// <summary>Taps each friend who waves, until all have got in and the school is reached.</summary>
    static void FetchEverybody()
    {
        for (var end = Game.Time + 400; !Truck.Spawner.SchoolReached; Player.Wait(0.3f))
        {
            Assert.True(Game.Time < end, "The school never came.");
            if (Truck.FriendMarker.Friend != null)
                Player.Tap(Player.PlaceOf(Truck.FriendMarker.Object));
        }
    }

    [Fact]
    public void EverybodyIsFetchedAndBroughtToSchoolAlsoTheSecondTime()
    {
        Enter("Firetruck", "firetruck-1");
        GetIn();
        Drive();
        FetchEverybody();
        PlayAgain(within: 30);
        GetIn();
        Drive();
        FetchEverybody();
        Player.WaitFor("ReplayButton", within: 30);
        Assert.Empty(Errors);
    }

    [Fact]
    public void TheHandLeadsToTheSchool()
    {
        Enter("Firetruck", "firetruck-1");
        FollowTheHand(within: 500);
        Assert.Empty(Errors);
    }
}
