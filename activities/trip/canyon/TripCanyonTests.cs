/*
 * Plays the canyon trip through the engine's simulated player, from entering the scene until
 * "Arrival" is reached. The tests cover a whole trip led by the hand, wrong touches during the
 * search, a second visit that skips the drive, and a flight without any hiding places. They find
 * objects by the names that the scene gives them, so renaming one there breaks them here.
 */
using App.Tests;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Canyon;

public class TripCanyonTests : AppTest
{
    const float SecondsToFlight = 20;
    const float SecondsToNext = 20;

    /// <summary>
    /// The flight view is switched off until the arrival is over, so the search has to include
    /// inactive objects.
    /// </summary>
    static GrandCanyonFlyPhase Flight => Scenes.Find<GrandCanyonFlyPhase>(inactive: true)!;

    /// <summary>
    /// Only looks at x, and leaves out the edges themselves, since a tap beside the screen would
    /// prove nothing.
    /// </summary>
    static bool IsInView(GrandCanyonHiddenObject it) => Player.PlaceOf(it.Object).X is > 0 and var x && x < Screen.Width;

    [Fact]
    public void WhoFollowsTheHandFindsEverythingAndFliesHome()
    {
        Enter(TripCanyonScene.Name);
        FollowTheHand("Arrival", within: 150);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// For each thing to find it first taps all wrong ones in view, then holds the helicopter over
    /// the right one, and only then taps that.
    /// </summary>
    [Fact]
    public void WrongTouchesCountForNothingAndTheHelicopterIsNeverInTheWay()
    {
        Enter(TripCanyonScene.Name);
        Player.WaitFor("Flight", SecondsToFlight);
        var found = 0;
        GrandCanyonFlyPhase.OnItemFound.FollowAlways(() => found++);
        var toFind = Flight.objectsToSpawn;
        for (var before = 0; before < toFind; before++)
        {
            // The next round may begin only when the hand asks for a tap, which is when the new
            // objective can be found.
            Player.WaitUntil(() => Scenes.Find<Tutorial>()!.NextMove is Way.Tap, SecondsToNext);
            var next = Flight.currentObjective!;
            foreach (var other in Scenes.FindAll<GrandCanyonHiddenObject>().Where(it => it != next && IsInView(it)))
            {
                Player.Tap(Player.PlaceOf(other.Object));
                Player.Tap(Player.PlaceOf(other.Object));
            }
            var place = Player.PlaceOf(next.Object);
            Player.Press("Helicopter");
            Player.Move(place);
            Player.Wait(2);
            // Checks that the helicopter really covers the thing; otherwise the tap below would
            // not show that it goes through.
            Assert.True(Player.Find("Helicopter").Transform.IsUnder(place));
            Player.Release();
            Assert.Equal(before, found);

            // Two taps on the same thing must count once: from before = 0, found is 1 and not 2.
            Player.Tap(place);
            Player.Tap(place);
            Assert.Equal(before + 1, found);
        }
        Player.WaitFor("Arrival", within: 10);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Both visits tap the motorhome after two seconds. The first time the flight must not be there
    /// a second later; the second time it must come within one second, without the sounds of
    /// driving.
    /// </summary>
    [Fact]
    public void WhoHasSeenTheArrivalBeforeCanFlyAtOnce()
    {
        Enter(TripCanyonScene.Name);
        Player.Wait(2);
        Player.Tap("Motorhome");
        Player.Wait(1);
        Assert.False(Player.Sees("Flight"));
        Player.WaitFor("Flight", SecondsToFlight);
        Player.Tap("Map Button");
        Player.WaitFor("Arrival");
        Player.Wait(2);
        App.NavigateTo(TripCanyonScene.Name);
        Player.WaitFor("Canyon Arrival");
        Player.Wait(2);
        Player.Tap("Motorhome");
        Player.WaitFor("Flight", within: 1);
        Player.Wait(1);
        Assert.False(IsHeard("motorhomeDriving") || IsHeard("motorhomeStopping"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void WithoutAPlaceToHideAnythingTheTripGoesOn()
    {
        // The lists are emptied while the arrival still plays, so the flight begins with nowhere
        // to hide anything and must still end by itself.
        Enter(TripCanyonScene.Name);
        (Flight.hiddenCliffSpots, Flight.hiddenRiverSpots) = ([], []);
        Player.WaitFor("Flight", SecondsToFlight);
        Player.WaitFor("Arrival", within: 10);
    }
}
