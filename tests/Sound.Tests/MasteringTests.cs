/*
 * Finishes a quiet two-second tone with one full-strength sample in its middle, to check that the
 * sample is held down while the tone around it still reaches its loudness.
 */
namespace Zorla.Sound.Tests;

public class MasteringTests
{
    [Fact]
    public void ASingleCrackDoesNotMakeAWholeLineSoft()
    {
        var line = new Clip([.. Enumerable.Range(0, 2 * Clip.Rate).Select(i => 0.1f * MathF.Sin(i * 0.05f))]);
        line.Channels[0][Clip.Rate] = 1;

        var finished = Mastering.Finish(line, new("memory/VOmatch", Kind.Line, "", 0, false, () => line));

        Assert.InRange(finished.Peak, 0.5, 0.85);
        Assert.Equal(-19, Loudness.Typical(finished), 0.3);
    }
}
