/*
 * Plays whole visits to the camp with taps, drags and waits, and checks how far they come and
 * which errors are logged. Finger reads the tutorial's next move, so no test needs to know where
 * the stars lie. The waits lean on the timings in ConstellationSceneController and have to follow
 * when those change.
 */
using System.Numerics;
using App.Tests;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Camp;

public class TripCampTests : AppTest
{
    /// <summary>
    /// 0 is where the shown move begins and 1 where it ends. There must be a next move when this is
    /// called.
    /// </summary>
    static Vector2 Finger(float part) => Camera.Main.ToScreen(Scenes.Find<Tutorial>()!.NextMove!.At(part));

    /// <summary>One in eight can be shown: with it or without, the visit comes to its end.</summary>
    [Fact]
    public void PicturesWithoutAnImageAreLeftOut()
    {
        var all = ConstellationPuzzle.All;
        // All is a static array shared with other tests, so the copy is written back even when an
        // assert fails.
        ConstellationPuzzle[] whole = [.. all];
        try
        {
            // Fish alone keeps its image. Four of the eight are drawn, so at least three are left
            // out and logged.
            for (var i = 1; i < all.Length; i++)
                all[i] = all[i] with { Picture = "nothing" };
            Enter(TripCampScene.Name);
            FollowTheHand("Arrival", within: 40);
            Assert.NotEmpty(Errors);
        }
        finally
        {
            whole.CopyTo(all, 0);
        }
    }

    [Fact]
    public void ALineThatIsLetGoComesBackAndATapJoinsStarsToo()
    {
        Enter(TripCampScene.Name);
        Player.Wait(2.5f);
        Player.Tap("Telescope");
        // The sky comes on about 4.4 seconds after the tap: 2 for the walk, 1.4 for the look and 1
        // for the frame.
        Player.WaitFor("Sky", within: 6);
        Player.Wait(1);
        var joined = 0;
        ConstellationController.OnDotConnected.FollowAlways(() => joined++);

        Player.Drag(0.5f, Finger(0), Finger(0.6f), Screen.Size / 2);
        Player.Drag(0.5f, Finger(0), Finger(0.5f));
        Assert.Equal(0, joined);
        Player.Tap(Finger(1));
        Assert.Equal(1, joined);
        // NextMove turns null once the last star is joined, which ends the loop after one picture.
        while (Scenes.Find<Tutorial>()!.NextMove != null)
        {
            Player.Tap(Finger(1));
            Player.Wait(0.1f);
        }
        // Worm sets the lower bound: five stars and an open line make four joins, while the others
        // need five or more.
        Assert.True(joined >= 4);
        Assert.Empty(Errors);
    }

    [Fact]
    public void WhoOnlyTapsAboutSeesTheHandAtTheTelescopeAndAmongTheStars()
    {
        Enter(TripCampScene.Name);
        Player.Wait(2.5f);
        TapAbout(new(Screen.Width / 2, Screen.Height - 40));
        Player.Tap("Telescope");
        Player.WaitFor("Sky", within: 6);
        TapAbout(new(100, 100));

        static void TapAbout(Vector2 place)
        {
            var tutorial = Scenes.Find<Tutorial>()!;
            // Twelve taps are the limit, so a hand that stays away fails the test instead of
            // hanging it.
            for (var tap = 0; !tutorial.IsOnboardingRunning(); tap++)
            {
                Assert.True(tap < 12);
                Player.Tap(place);
                Player.Wait(0.3f);
            }
        }
    }

    [Fact]
    public void WhoFollowsTheHandReadsTheSkyAndDrivesOn()
    {
        Enter(TripCampScene.Name);
        FollowTheHand("Arrival", within: 120);
        Assert.Empty(Errors);
    }

    /// <summary>The welcome is still under way then.</summary>
    [Fact]
    public void WhoTapsTheTelescopeAtOnceSeesTheFamilyWalkThere()
    {
        Enter(TripCampScene.Name);
        Player.Wait(0.5f);
        Player.Tap("Telescope");
        // Now 2.2 seconds have passed since entering, more than the welcome's wait of 2, but fewer
        // than 2 since the tap, when "happy" would replace "walk".
        Player.Wait(1.7f);
        Assert.Equal("walk", Player.Find("Camp/Zorla").Get<SkeletonGraphic>()!.AnimationName);
    }
}
