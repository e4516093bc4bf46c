using App.Tests;
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Activities.Motorhome;

public class TripTests : AppTest
{
    const float MinutesOfAStop = 6;

    static readonly string[] Stops = ["TripDiner", "TripCanyon", "TripMud", "TripCamp"];

    static void Photo(string name)
    {
        if (Environment.GetEnvironmentVariable("TRIP_PICTURES") is { } folder)
            Player.TakePicture(Path.Combine(folder, name + ".png"), 1024);
    }

    public TripTests()
    {
        foreach (var stop in Stops.Where(stop => !Scenes.CanLoad(stop)))
            Scenes.Register(stop, root => MapButton.AddTo(root));
    }

    static void Land()
    {
        Enter(MotorhomeGameScene.Name);
        Player.WaitFor("MapCanvas", within: 30);
    }

    /// <summary>Drives to a place on the map.</summary>
    static void Visit(string place)
    {
        Player.Tap("MapCanvas/" + place);
        Player.WaitUntil(() => Scenes.Current.Name == place, within: 3);
    }

    static void Return()
    {
        Player.Tap("Map Button");
        Player.WaitFor("MapCanvas", within: 3);
    }

    [Fact]
    public void AWholeJourney()
    {
        Land();
        Photo("map-0");
        foreach (var stop in Stops)
        {
            Visit(stop);
            Player.Wait(1);
            Return();
            Player.Wait(2);
            Photo("map-" + stop);
        }
        Player.Tap("OutroButton");
        Player.Wait(1.5f);
        Photo("out-1");
        Player.Wait(3);
        Photo("out-2");
        foreach (var who in new[] { "Bramwick", "Kelto", "Zorla", "Odrey" })
        {
            Player.Drag("Departure/" + who, "Departure/Hull");
            Player.Wait(1);
            Photo("out-" + who);
        }
        Player.Wait(1);
        Photo("out-3");
        Player.Wait(1);
        Photo("out-4");
        PlayAgain(within: 20);
        Player.WaitFor("Arrival");
        Assert.Empty(Errors);
    }
}
