/*
 * Speeds up pure tones and checks their length, strength and pitch. Tone makes one second of a
 * sine at half strength, and Crossings counts its changes of sign to measure the pitch.
 */
namespace Zorla.Sound.Tests;

public class ClipTests
{
    [Theory]
    [InlineData(440, 2, 880)]
    [InlineData(440, 0.5, 220)]
    [InlineData(15000, 2, 0)] // Nobody could hear 30 kHz, and folded back it would squeak.
    public void ASoundPlayedFasterIsShorterAndHigher(double hertz, double times, double expected)
    {
        var faster = Tone(hertz).Faster(times);
        Assert.Equal(1 / times, faster.Seconds, 0.001);

        // Only the middle half is measured, which keeps both ends out of the result.
        var middle = faster.Cut(faster.Length / 4, faster.Length / 2);
        Assert.InRange(middle.Peak, expected == 0 ? 0 : 0.48, expected == 0 ? 0.01 : 0.52);
        if (expected > 0)
            Assert.Equal(expected, Crossings(middle) / 2 / middle.Seconds, 5.0);
    }

    static Clip Tone(double hertz) =>
        new([.. Enumerable.Range(0, Clip.Rate).Select(i => 0.5f * (float)Math.Sin(2 * Math.PI * hertz * i / Clip.Rate))]);

    static int Crossings(Clip clip) =>
        clip.Channels[0].Zip(clip.Channels[0].Skip(1)).Count(pair => pair.First < 0 != pair.Second < 0);
}
