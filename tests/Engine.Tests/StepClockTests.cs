/*
 * Feeds a StepClock invented times and counts the game steps it hands back, at sixty to the
 * second. Skip sets the moment from which the next Advance counts, so each clock gets a Skip
 * before its first Advance.
 */
namespace Engine.Tests;

public class StepClockTests
{
    /// <summary>Steps given out in each of the frames that a monitor shows, each a little early or late.</summary>
    static List<int> Play(double rate, double seconds)
    {
        var clock = new StepClock();
        // The fixed seed repeats the same delays, up to a tenth of a frame, in each run.
        var random = new Random(1);
        clock.Skip(100);
        return Enumerable.Range(1, (int)(rate * seconds))
            .Select(frame => clock.Advance(100 + (frame + 0.1 * random.NextDouble()) / rate))
            .ToList();
    }

    [Theory]
    [InlineData(59.94)]
    [InlineData(60)]
    [InlineData(60.1)]
    public void AMonitorNearTheGamesOwnRateShowsOneStepInEachPicture(double rate) =>
        Assert.All(Play(rate, seconds: 60), steps => Assert.Equal(1, steps));

    [Theory]
    [InlineData(30)]
    [InlineData(50)]
    [InlineData(75)]
    [InlineData(120)]
    [InlineData(144)]
    [InlineData(165)]
    public void GameTimeKeepsUpWithinOnePercentOnAnyMonitor(double rate) =>
        Assert.Equal(3600, Play(rate, seconds: 60).Sum(), 30.0);

    [Fact]
    public void AStandstillIsCaughtUpByAQuarterOfASecondAtMostAndALoadNotAtAll()
    {
        var clock = new StepClock();
        clock.Skip(100);
        // Three seconds would be 180 steps; the cap leaves 15.
        Assert.Equal(15, clock.Advance(103));
        // Skip drops the seven seconds since 103, so a sixtieth later just one step is due.
        clock.Skip(110);
        Assert.Equal(1, clock.Advance(110 + 1 / 60.0));
    }
}
