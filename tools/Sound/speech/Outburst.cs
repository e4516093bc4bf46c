namespace Zorla.Sound;

/// <summary>
/// What people utter without words: giggling, gasping, crying. Each is one vowel in a row of puffs, with a melody
/// that runs through all of them.
/// </summary>
/// <param name="Vowel">A word that holds the vowel.</param>
/// <param name="Puff">Seconds from one puff to the next.</param>
/// <param name="Sung">Share of each puff in which the voice sounds; the rest is breath.</param>
/// <param name="Melody">Half tones above calm speech, spread evenly over the time.</param>
/// <param name="Trembling">How far the voice shakes, in half tones.</param>
sealed record Outburst(string Vowel, int Puffs, double Puff, double Sung, double[] Melody, double Trembling = 0)
{
    const double CalmHertz = 170;
    const double BreathLevel = -2.2;

    // An excited voice is brighter than a calm one, and breath alone is brighter still.
    const float Effort = 0.55f, Whisper = 1.1f;

    static readonly Dictionary<string, Outburst> All = new()
    {
        ["giggle"] = new("hen", 6, 0.155, 0.55, [8, 10, 8, 6, 3]),
        ["laugh"] = new("ha", 5, 0.19, 0.6, [6, 9, 6, 4, 1]),
        ["chuckle"] = new("hoe", 4, 0.25, 0.62, [2, 4, 1, -2]),
        ["gasp"] = new("ha", 1, 0.38, 0, [0]),
        ["whee"] = new("he", 1, 0.75, 0.94, [3, 9, 12, 11, 5]),
        ["ooh"] = new("who", 1, 0.55, 0.9, [3, 6, 7, 2]),
        ["cry"] = new("ha", 3, 0.62, 0.8, [5, 8, 6, 7, 4, 5, 1], Trembling: 0.7),
    };

    public static Outburst? Named(string name) => All.GetValueOrDefault(name);

    /// <param name="spoken">The vowel's word as the speaker reads it.</param>
    public SpeechFrames Utter(SpeechFrames spoken)
    {
        var vowel = spoken.Colour.Where((_, i) => spoken.Pitch[i] > 0).MaxBy(colour => colour[0])!;
        var frames = (int)(Puffs * Puff / SpeechFrames.Seconds);
        var (colours, pitch) = (new float[frames][], new double[frames]);
        for (var i = 0; i < frames; i++)
        {
            var time = i * SpeechFrames.Seconds;
            var (puff, within) = ((int)(time / Puff), time / Puff % 1);
            var sings = within > 1 - Sung;
            var strength = sings ? Swell((within - 1 + Sung) / Sung) : BreathLevel + Swell(within / (1 - Sung));
            var tiring = -0.9 * puff / Math.Max(1, Puffs - 1);
            colours[i] = [(float)(vowel[0] + strength + tiring), vowel[1] - (sings ? Effort : Whisper), .. vowel[2..]];
            if (sings)
                pitch[i] = CalmHertz * Math.Pow(2, (MelodyAt((double)i / frames) + Trembling * Math.Sin(time * 2 * Math.PI * 6.5)) / 12);
        }
        return new(colours, pitch);
    }

    double MelodyAt(double t)
    {
        var place = t * (Melody.Length - 1);
        var i = (int)place;
        var next = Melody[Math.Min(i + 1, Melody.Length - 1)];
        return Melody[i] + (next - Melody[i]) * (0.5 - 0.5 * Math.Cos(Math.PI * (place - i)));
    }

    /// <summary>Quickly up, slowly down, as a change of the logarithm of the strength.</summary>
    static double Swell(double t) => Math.Log(0.02 + Math.Min(1, t * 5) * Math.Pow(Math.Cos(Math.PI / 2 * Math.Max(0, t - 0.2) / 0.8), 1.4));
}
