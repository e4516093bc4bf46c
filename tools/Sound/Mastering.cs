namespace Zorla.Sound;

/// <summary>Gives every sound clean ends and the loudness of its kind, so that nothing is too soft and nobody jumps.</summary>
public static class Mastering
{
    const double HighestPeak = 0.84;

    /// <summary>A sound that comes without a warning must not crack, however short it is.</summary>
    const double HighestPeakOfEffects = 0.43;

    /// <summary>A loud word beside soft sounds stays as loud as words are elsewhere.</summary>
    const double LoudestWord = -15;

    /// <summary>Small children hear much higher than those who make sounds for them.</summary>
    const double HissStarts = 9000;

    static double Target(Kind kind) => kind switch
    {
        Kind.Line => -19,
        Kind.Effect => -23,
        Kind.Ambience => -38,
        _ => -30,
    };

    public static Clip Finish(Clip clip, Recipe recipe)
    {
        if (recipe.Kind != Kind.Line)
            clip = Filter.Soften(clip, HissStarts, recipe.Loops);
        if (!recipe.Loops)
        {
            clip = clip.Trim(decibels: -52, breath: 0.06);
            clip.FadeIn(recipe.Kind == Kind.Line ? 0.008 : 0.002);
            clip.FadeOut(recipe.Kind == Kind.Music ? 0.6 : 0.05);
        }
        if (clip.Peak == 0)
            throw new SoundException(recipe.Name, "this sound is silent");
        var loudness = recipe.Kind == Kind.Effect ? Loudness.Greatest(clip) : Loudness.Typical(clip);
        if (recipe.Kind == Kind.Line)
            loudness = Math.Max(loudness, Loudness.Greatest(clip) + Target(Kind.Line) - LoudestWord);
        var gain = Clip.Gain(Target(recipe.Kind) + recipe.Level - loudness);
        if (recipe.Kind == Kind.Effect)
            gain = (float)Math.Min(gain, HighestPeakOfEffects / clip.Peak);
        clip.Amplify(gain);
        if (clip.Peak > HighestPeak)
            HoldDown(clip);
        return clip;
    }

    /// <summary>
    /// Turns single peaks down for a few thousandths of a second, which nobody hears; all else stays as loud as it is.
    /// </summary>
    static void HoldDown(Clip clip)
    {
        const int reach = Clip.Rate / 200;
        var needed = new float[clip.Length];
        Array.Fill(needed, 1);
        for (var i = 0; i < clip.Length; i++)
        {
            var peak = clip.Channels.Max(channel => MathF.Abs(channel[i]));
            if (peak > HighestPeak)
                for (var near = Math.Max(0, i - reach); near <= Math.Min(clip.Length - 1, i + reach); near++)
                    needed[near] = Math.Min(needed[near], (float)HighestPeak / peak);
        }
        var sum = (double)(reach + 1) + needed.Take(reach).Sum();
        for (var i = 0; i < clip.Length; i++)
        {
            sum += At(i + reach) - At(i - reach - 1);
            foreach (var channel in clip.Channels)
                channel[i] *= (float)(sum / (2 * reach + 1));
        }

        float At(int i) => i < 0 || i >= needed.Length ? 1 : needed[i];
    }
}
