namespace Zorla.Sound;

/// <summary>Turns calm reading into telling: a livelier melody, questions that rise, clearer vowels.</summary>
static class Delivery
{
    const double Clarity = 0.25;
    const double QuestionHalfTones = 5, QuestionSeconds = 0.35;
    const double CallHalfTones = 1.2, CallSpeed = 0.85;
    const int LongestCall = 4;

    // What tells a child something to do or to know is said slowly, with time to think afterwards.
    const double TellingSpeed = 0.84, TellingPause = 0.4;
    const int ShortestTelling = 5;
    const double Pause = 0.22;

    /// <summary>A short call such as "You did it!" is drawn out, and a long sentence is told slowly.</summary>
    public static double SpeedOf(string sentence, Voice voice) => voice.Speed
        * (Tells(sentence) ? TellingSpeed : sentence.EndsWith('!') && sentence.Split(' ').Length <= LongestCall ? CallSpeed : 1);

    public static double PauseAfter(string sentence) => Tells(sentence) ? TellingPause : Pause;

    static bool Tells(string sentence) => sentence.Split(' ').Length >= ShortestTelling;

    public static SpeechFrames Shape(SpeechFrames read, Voice voice, char ending) =>
        new([.. read.Colour.Select(Clear)], Melody(read.Pitch, voice, ending));

    /// <summary>Sharpens the peaks of the spectrum, which the model has smoothed.</summary>
    static float[] Clear(float[] colour)
    {
        var clear = colour.Select((c, m) => m < 2 ? c : c * (float)(1 + Clarity)).ToArray();
        clear[0] += (float)(Loudness(colour) - Loudness(clear));
        return clear;
    }

    static double Loudness(float[] colour)
    {
        var power = 0.0;
        for (var hertz = 150; hertz < 6000; hertz += 150)
            power += Math.Exp(2 * SpeechFrames.At(colour, hertz).Strength);
        return Math.Log(power) / 2;
    }

    static double[] Melody(double[] pitch, Voice voice, char ending)
    {
        pitch = Steady(pitch);
        var sung = pitch.Where(hertz => hertz > 0).Select(hertz => Math.Log(hertz)).ToArray();
        if (sung.Length == 0)
            return pitch;
        var middle = sung.Average();
        var last = Array.FindLastIndex(pitch, hertz => hertz > 0);
        var lift = voice.Pitch + (ending == '!' ? CallHalfTones : 0);
        return [.. pitch.Select((hertz, i) =>
        {
            if (hertz <= 0)
                return 0.0;
            var rise = ending != '?' ? 0 : Math.Max(0, 1 - (last - i) * SpeechFrames.Seconds / QuestionSeconds);
            return Math.Exp(middle + (Math.Log(hertz) - middle) * voice.Lively)
                * Math.Pow(2, (lift + QuestionHalfTones * rise * rise) / 12);
        })];
    }

    /// <summary>Takes out single frames that jump away from their neighbours; a lively melody would make them squeak.</summary>
    static double[] Steady(double[] pitch)
    {
        const int reach = 3;
        return [.. pitch.Select((hertz, i) =>
        {
            if (hertz <= 0)
                return 0;
            var near = pitch[Math.Max(0, i - reach)..Math.Min(pitch.Length, i + reach + 1)].Where(other => other > 0).Order().ToArray();
            return near[near.Length / 2];
        })];
    }
}
