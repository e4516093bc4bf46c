namespace Engine.Tests;

public class PicturePaceTests
{
    /// <summary>How many of so many steps are shown when each picture takes as long as the function says.</summary>
    static int Play(PicturePace pace, int steps, Func<int, double> seconds, int from = 0)
    {
        var pictures = 0;
        for (var step = from + 1; step <= from + steps; step++)
        {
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
        Play(pace, 300, _ => 0.012, from: 600);
        Assert.Equal(300, Play(pace, 600, _ => 0.012, from: 900));
        Play(pace, 300, _ => 0.002, from: 1500);
        Assert.Equal(600, Play(pace, 600, _ => 0.002, from: 1800));
    }

    [Fact]
    public void SingleLongPicturesChangeNothing() =>
        Assert.Equal(6000, Play(new(), 6000, step => step % 100 == 0 ? 0.2 : 0.003));
}
