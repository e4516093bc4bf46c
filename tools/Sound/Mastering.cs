namespace Zorla.Sound;

/// <summary>Gives every sound clean ends and the loudness of its kind, so that nothing is too soft and nobody jumps.</summary>
public static class Mastering
{
    const double HighestPeak = 0.84;

    /// <summary>A sound that comes without a warning must not crack, however short it is.</summary>
    const double HighestPeakOfEffects = 0.43;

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
        var gain = Clip.Gain(Target(recipe.Kind) + recipe.Level - loudness);
        clip.Amplify(Math.Min(gain, (recipe.Kind == Kind.Effect ? HighestPeakOfEffects : HighestPeak) / clip.Peak));
        return clip;
    }
}
