/*
 * Plays the mud track by tapping, and checks the score that is counted in the jump and that the
 * tutorial's hand leads to the eagle. Both runs must end without errors.
 */
using App.Tests;
using Engine;

namespace QUIB.Activities.Motorhome.Mud;

public class TripMudTests : AppTest
{
    static MonsterTruckController Track => Scenes.Find<MonsterTruckController>()!;

    /// <summary>The more taps, the more is counted in the air.</summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(3, 3)]
    [InlineData(9, 5)]
    public void TheJumpIsAsLongAsTheTruckIsFast(int taps, int score)
    {
        Enter(TripMudScene.Name);
        var counted = 0;
        // Keeps just the latest number, which is the final score once the jump is over.
        MonsterTruck.OnScoreCount.FollowAlways(count => counted = count);
        Player.Wait(3);
        // Too early.
        Player.Tap("Touch");
        // The tap above comes before this state, so the expected score rests on the taps in the
        // loop; nine of them still give 5.
        Player.WaitUntil(() => Track.State == GameState.Driving);
        for (var tap = 0; tap < taps; tap++)
        {
            Player.Tap("Touch");
            Player.Wait(0.2f);
        }
        Player.WaitUntil(() => Track.State == GameState.Airborne, within: 30);
        Player.Wait(1);
        Player.Tap("Touch");
        Player.WaitUntil(() => Track.State == GameState.Jumping, within: 12);
        Assert.Equal(score, counted);
        Assert.Empty(Errors);
    }

    [Fact]
    public void WhoFollowsTheHandSeesTheEagle()
    {
        Enter(TripMudScene.Name);
        FollowTheHand("Eagle", within: 90);
        Assert.Empty(Errors);
    }
}
