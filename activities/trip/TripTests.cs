using System.Numerics;
using App.Tests;
using Engine;
using QUIB.Activities.Motorhome.Camp;
using QUIB.Activities.Motorhome.Canyon;
using QUIB.Activities.Motorhome.City;
using QUIB.Activities.Motorhome.Diner;
using QUIB.Activities.Motorhome.Film;
using QUIB.Activities.Motorhome.Mud;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome;

public class TripTests : AppTest
{
    const float SecondsToMap = 30;

    static readonly string[] Stops = [TripDinerScene.Name, TripCanyonScene.Name, TripMudScene.Name, TripCampScene.Name];
    static readonly string[] Family = ["Bramwick", "Kelto", "Zorla", "Odrey"];

    static MotorhomeGameController Trip => MotorhomeGameController.Instance!;

    static void Land()
    {
        Enter(MotorhomeGameScene.Name);
        Player.WaitFor("MapCanvas", SecondsToMap);
    }

    /// <summary>Drives to a place on the map.</summary>
    static void Visit(string place, string touched = "")
    {
        Player.Tap("MapCanvas/" + place + touched);
        Player.WaitUntil(() => Scenes.Current.Name == place, within: 3);
        Player.Wait(1);
    }

    static void Return()
    {
        Player.Tap("Map Button");
        Player.WaitFor("MapCanvas", within: 3);
        Player.Wait(0.5f);
    }

    [Fact]
    public void AWholeJourneyThroughFourStopsAndHome()
    {
        Land();
        foreach (var stop in Stops)
        {
            Assert.False(Player.Sees("OutroButton"));
            Visit(stop);
            Return();
            // Film town and city are open all the time, and do not count.
            foreach (var place in new[] { TripFilmScene.Name, TripCityScene.Name })
            {
                Visit(place);
                Return();
            }
        }
        Assert.Equal(Stops, Trip.MasterData.Visited);
        Assert.Equal(Stops.Length, Player.FindAll("Tick").Count);

        Player.Tap("OutroButton");
        Player.WaitFor("Departure");
        Player.WaitUntil(() => Scenes.Find<Tutorial>()!.NextMove != null);
        AssertTapsCallTheHand(Player.Find("Departure/Kelto"));
        foreach (var who in Family)
        {
            // Beside the aeroplane nobody gets in, and whoever is aboard stays there.
            Player.Drag("Departure/" + who, Screen.Size * 0.1f);
            Player.Wait(0.5f);
            Player.Drag("Departure/" + who, "Departure/Hull");
            Player.Wait(0.5f);
        }
        PlayAgain(within: 25);
        Player.WaitFor("Arrival");
        Assert.Empty(Trip.MasterData.Visited);
        // Now the child knows how it goes on.
        Player.Wait(0.5f);
        Player.Tap("Arrival/Motorhome");
        Player.WaitFor("MapCanvas", within: 3);
        Assert.Empty(Errors);
    }

    [Fact]
    public void TheCityIsTickedOffWithoutBeingAStop()
    {
        Land();
        Player.Wait(0.5f);
        // The houses are as good as the sign beside them.
        Visit(TripCityScene.Name, "/Place");
        Player.Wait(8);
        Return();
        Player.WaitFor(TripCityScene.Name + "/Tick", within: 1);
        Assert.Empty(Trip.MasterData.Visited);
        Assert.False(Player.Sees("MapCanvas/" + Stops[1]));
    }

    /// <summary>The journey goes on, and the stop can be tried once more.</summary>
    [Fact]
    public void AStopThatCannotBeOpenedHoldsNobodyUp()
    {
        Land();
        Scenes.Register(Stops[0], _ => throw new InvalidOperationException("Nothing fits"));
        Player.Tap("MapCanvas/" + Stops[0]);
        Player.WaitFor("MapCanvas/" + Stops[1], within: 4);
        Assert.Single(Errors);
        GameScenes.Register();
        Player.Wait(1);
        Visit(Stops[0]);
        Return();
        Visit(Stops[1]);
        Assert.Single(Errors);
    }

    [Fact]
    public void WhoFollowsTheHandTravelsFromTheFirstAirportHome()
    {
        Enter(MotorhomeGameScene.Name);
        FollowTheHand(within: 900);
        Assert.Equal(Stops, Trip.MasterData.Visited);
        Assert.Empty(Errors);
    }

    /// <summary>What leads the trip outlives its scenes. It must not live on when the child has gone elsewhere.</summary>
    [Fact]
    public void ATripLeftFromInsideAStopBeginsAnewAtTheAirport()
    {
        Land();
        Visit(Stops[0]);
        PressBackKey();
        Player.WaitUntil(() => Scenes.Current.Name == AppObjects.MapScene);
        Assert.Null(MotorhomeGameController.Instance);

        Player.Wait(2);
        App.NavigateTo(MotorhomeGameScene.Name);
        Player.WaitFor("Arrival");
        Player.WaitFor("MapCanvas", SecondsToMap);
        Assert.Empty(Player.FindAll("Tick"));
        Visit(Stops[0]);
        Assert.Empty(Errors);
    }

    /// <summary>The trip's own way back comes to the map a little late. It must not come to a stop that opens just then.</summary>
    [Fact]
    public void WhoTravelsOnAtOnceFindsTheWayToTheMap()
    {
        Land();
        Visit(Stops[0]);
        Return();
        Player.Wait(0.3f);
        Visit(Stops[1]);
        Return();
    }

    [Fact]
    public void FromTheSecondAirportAChildCanGoBackToTheMap()
    {
        Land();
        Trip.MasterData.Visited.AddRange(Stops);
        Visit(Stops[0]);
        Return();
        Player.Tap("OutroButton");
        Player.WaitFor("Departure");
        Player.Tap("Departure/Map Button");
        Player.WaitFor("MapCanvas");
        // A second tap at the same place does not end the trip, whose own way back comes there a little later.
        Player.Wait(1);
        Player.Tap(new Vector2(100, Screen.Height - 100));
        Player.WaitUntil(() => Player.Sees("Top Menu/Home") || Player.Sees("Top Menu/Back"), within: 2);
        Visit(Stops[2]);
        Return();
        Player.Tap("OutroButton");
        Player.WaitFor("Departure", within: 0.5f);
        FollowTheHand(within: 60);
        Assert.Empty(Errors);
    }
}
