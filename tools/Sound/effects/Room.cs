/*
 * Each channel has its own delay lines, a little longer in the second so that the sides differ;
 * their dulled echoes are mixed, fed back and added to the dry sound.
 */
namespace Zorla.Sound;

/// <summary>A small friendly room around a dry sound: four echoes that feed one another and grow duller.</summary>
static class Room
{
    public const double Seconds = 0.7;
    const double Dullness = 0.35;

    static readonly int[] Walls = [1117, 1409, 1693, 2029];

    /// <param name="share">How much of the answer is heard, 0 to 1.</param>
    public static Clip Answer(Clip dry, double share, bool wrap)
    {
        var wet = new Clip(dry.Channels.Length, dry.Length);
        for (var c = 0; c < dry.Channels.Length; c++)
        {
            var lines = Walls.Select(length => new double[length + 37 * c]).ToArray();
            var dull = new double[Walls.Length];
            // With wrap, the first round fills the lines and the second overwrites its output, so
            // the end of a loop echoes into its beginning.
            for (var round = wrap ? -1 : 0; round < 1; round++)
                for (var i = 0; i < dry.Length; i++)
                {
                    var sum = 0.0;
                    for (var w = 0; w < Walls.Length; w++)
                    {
                        var echo = lines[w][Place(i, round, dry.Length, lines[w].Length)];
                        dull[w] += (echo - dull[w]) * (1 - Dullness);
                        sum += dull[w];
                    }
                    for (var w = 0; w < Walls.Length; w++)
                    {
                        // Longer lines lose more each pass, so that all fall by 60 dB in Seconds.
                        var fading = Math.Pow(10, -3.0 * lines[w].Length / Clip.Rate / Seconds);
                        // Taking off half the sum keeps the energy only with four lines: 1, 0, 0,
                        // 0 becomes 0.5, -0.5, -0.5, -0.5.
                        lines[w][Place(i, round, dry.Length, lines[w].Length)] =
                            dry.Channels[c][i] + fading * (dull[w] - sum / 2);
                    }
                    wet.Channels[c][i] = (float)(dry.Channels[c][i] + share * 0.35 * sum);
                }
        }
        return wet;
    }

    static int Place(int i, int round, int length, int line) => (int)(((long)(round + 1) * length + i) % line);
}
