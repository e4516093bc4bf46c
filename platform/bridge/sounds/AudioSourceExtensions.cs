using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Volume fades at a fixed rate: a full change takes the fade time, half of it half as long.</summary>
public static class AudioSourceExtensions
{
    public static void FadeOut(this AudioSource source, float fadeTime = 1) => Fade(source, 0, fadeTime);

    public static void FadeIn(this AudioSource source, float fadeTime = 1) => Fade(source, 1, fadeTime);

    public static void FadeToTarget(this AudioSource source, float targetVolume, float fadeTime = 1)
    {
        if (targetVolume is < 0 or > 1)
            throw new ArgumentOutOfRangeException(nameof(targetVolume),
                "[AudioSourceExtensions.FadeToTarget]: targetVolume was not between 0 and 1.");
        Fade(source, targetVolume, fadeTime);
    }

    /// <summary>Fades don't cancel each other. One that reaches silence stops the source.</summary>
    static void Fade(AudioSource source, float target, float fadeTime)
    {
        var way = MathF.Abs(source.Volume - target);
        if (way == 0)
        {
            Finish();
            return;
        }
        var falls = source.Volume > target;
        var rate = fadeTime <= 0 ? float.PositiveInfinity : Game.StepSeconds / fadeTime;
        // A plain timer, as a fade steps from whatever volume there is now. It belongs to nobody, so that whoever ends the
        // movements of the object does not leave its sound half-way.
        Tween? steps = null;
        steps = Tween.Value(null, 0, 1, float.MaxValue, _ =>
        {
            if (!source.Exists())
            {
                steps!.Cancel();
                return;
            }
            var next = falls ? MathF.Max(target, source.Volume - rate) : MathF.Min(target, source.Volume + rate);
            source.Volume = next;
            if (next != target)
                return;
            steps!.Cancel();
            Finish();
        }).AcrossScenes();

        void Finish()
        {
            if (target == 0)
                source.Stop();
        }
    }
}
