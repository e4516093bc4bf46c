/*
 * Feeds a PicturePace made-up drawing times and counts the steps it shows. Play does what a game
 * loop would: enliven, ask whether the step is due, show it, and report the time if Show asks for
 * it.
 */
namespace Engine.Tests;

public class PicturePaceTests
{
    /// <summary>How many of so many steps are shown when each picture takes as long as the function says.</summary>
    static int Play(PicturePace pace, int steps, Func<int, double> seconds, int from = 0, bool isLively = true)
    {
        var pictures = 0;
        // Step numbers run on between calls, so each from must be the sum of the steps played
        // before on the same pace.
        for (var step = from + 1; step <= from + steps; step++)
        {
            if (isLively)
                pace.Enliven(step);
            if (!pace.IsDue(step))
                continue;
            pictures++;
            if (pace.Show(step))
                pace.Measured(seconds(step));
        }
        return pictures;
    }

    [Fact]
    public void ASlowMachineShowsEverySecondStepUntilDrawingIsQuickAgain()
    {
        var pace = new PicturePace();
        Assert.Equal(600, Play(pace, 600, _ => 0.004));
        // These 300 steps are not counted: they give the pace time to change.
        Play(pace, 300, _ => 0.012, from: 600);
        Assert.Equal(300, Play(pace, 600, _ => 0.012, from: 900));
        Play(pace, 300, _ => 0.002, from: 1500);
        Assert.Equal(600, Play(pace, 600, _ => 0.002, from: 1800));
    }

    [Fact]
    public void SingleLongPicturesChangeNothing() =>
        Assert.Equal(6000, Play(new(), 6000, step => step % 100 == 0 ? 0.2 : 0.003));

    [Fact]
    public void WhereNothingMovesFastFewerPicturesAreEnoughUntilAFingerComes()
    {
        var pace = new PicturePace();
        Play(pace, 60, _ => 0.001);
        Play(pace, 120, _ => 0.001, from: 60, isLively: false);
        // After 120 quiet steps every second one is shown, after 3600 more every third. Lively
        // steps bring back all 60 at once.
        Assert.Equal(300, Play(pace, 600, _ => 0.001, from: 180, isLively: false));
        Play(pace, 3600, _ => 0.001, from: 780, isLively: false);
        Assert.Equal(200, Play(pace, 600, _ => 0.001, from: 4380, isLively: false));
        Assert.Equal(60, Play(pace, 60, _ => 0.001, from: 4980));
    }
}
