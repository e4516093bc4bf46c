/*
 * Builds sound from frames in two layers that are added into the same samples: AddTones sums the
 * harmonics of the pitch, AddAir filters noise. Both ask Colour how strong a frequency is, and Air
 * decides how they share it: in a frame with pitch the tones get 1 - Air of the power and the
 * noise gets Air, so that together they keep the level of the frame. Without pitch, the noise
 * carries everything.
 */
using System.Numerics;

namespace Zorla.Sound;

/// <summary>Makes speech frames audible: clear tones low down, more and more air towards the top, as in a real voice.</summary>
static class Throat
{
    const double ToneTop = 9000;
    const double AirStart = 2500, AirFull = 9500;
    const double Presence = 0.8;
    const int Window = 512, Hop = 128;

    public static Clip Speak(SpeechFrames speech, Voice voice)
    {
        var sound = new Clip(1, Clip.Samples(speech.Count * SpeechFrames.Seconds) + Window);
        AddTones(speech, voice, sound.Channels[0]);
        AddAir(speech, voice, sound.Channels[0]);
        return sound;
    }

    /// <summary>Share of air at a frequency while the voice sings.</summary>
    static double Air(double hertz, double breath)
    {
        // A smooth rise from AirStart to AirFull. At 6000 Hz x is 0.5 and so is the curve, which
        // gives 0.375 for a breath of 0 and 0.75 for a breath of 1.
        var x = Math.Clamp((hertz - AirStart) / (AirFull - AirStart), 0, 1);
        return Math.Min(1, breath * 0.25 + x * x * (3 - 2 * x) * (0.75 + breath * 0.25));
    }

    /// <summary>The speaker's throat, shortened or lengthened, with the consonants' range lifted: small speakers swallow it.</summary>
    static (double Strength, double Phase) Colour(SpeechFrames speech, int frame, double hertz, Voice voice)
    {
        // With a Size of 0.8, a tone at 1000 Hz takes the colour found at 800 Hz, so the
        // resonances move up and the throat seems shorter.
        var (strength, phase) = SpeechFrames.At(speech.Colour[frame], hertz * voice.Size);
        // Rises from 900 Hz, is full from about 3600 to 4000 Hz and is gone at 8000 Hz. The 0.01
        // and the 1 keep the logarithm and the division defined at 0 Hz.
        var presence = Math.Clamp(Math.Log2(hertz / 900 + 0.01), 0, 2) / 2 * Math.Clamp(Math.Log2(8000 / (hertz + 1)), 0, 1);
        return (strength + Presence * presence, phase);
    }

    static void AddTones(SpeechFrames speech, Voice voice, float[] sound)
    {
        var pitch = Bridge(speech.Pitch);
        // The lowest pitch needs the most tones: 100 Hz makes 90. Frames with a higher pitch leave
        // their upper ones at strength 0.
        var tones = (int)(ToneTop / pitch.Min());
        var (strength, phase) = (new double[speech.Count][], new double[speech.Count][]);
        for (var i = 0; i < speech.Count; i++)
        {
            (strength[i], phase[i]) = (new double[tones + 1], new double[tones + 1]);
            for (var k = 1; k <= tones && k * pitch[i] < ToneTop; k++)
            {
                var hertz = k * pitch[i];
                var (level, angle) = Colour(speech, i, hertz, voice);
                phase[i][k] = angle;
                // Only strength depends on there being a pitch; the angle is kept for silent
                // frames too, so a tone fades in without its phase sweeping up from 0. The root of
                // the pitch makes up for a high voice having fewer tones to share the power.
                if (speech.Pitch[i] > 0)
                    strength[i][k] = 2 * Math.Exp(level) * Math.Sqrt(pitch[i] / (2 * SpeechFrames.Band) * (1 - Air(hertz, voice.Breath)));
            }
        }

        var turn = 0.0;
        for (var n = 0; n < sound.Length; n++)
        {
            var place = n / (Clip.Rate * SpeechFrames.Seconds);
            var i = (int)place;
            if (i + 1 >= speech.Count)
                break;
            var part = place - i;
            turn += 2 * Math.PI * (pitch[i] + (pitch[i + 1] - pitch[i]) * part) / Clip.Rate;
            // Skipped only after turn has moved on, so the phase runs through unvoiced stretches
            // without a jump.
            if (speech.Pitch[i] <= 0 && speech.Pitch[i + 1] <= 0)
                continue;
            var sum = 0.0;
            for (var k = 1; k <= tones; k++)
            {
                var level = strength[i][k] + (strength[i + 1][k] - strength[i][k]) * part;
                if (level > 0)
                    sum += level * Math.Cos(k * turn + phase[i][k] + (phase[i + 1][k] - phase[i][k]) * part);
            }
            sound[n] += (float)sum;
        }
    }

    /// <summary>Gives every frame a pitch, so that a tone that begins or ends does not slide.</summary>
    static double[] Bridge(double[] pitch)
    {
        // Gaps keep the last pitch, except that the frame just before a new tone takes the pitch
        // of that tone: 0, 200, 0, 0, 220 becomes 200, 200, 200, 220, 220. Without any tone, all
        // frames get 200.
        var bridged = (double[])pitch.Clone();
        var last = pitch.FirstOrDefault(hertz => hertz > 0, 200);
        for (var i = 0; i < pitch.Length; i++)
            bridged[i] = last = pitch[i] > 0 ? pitch[i] : last;
        for (var i = pitch.Length - 2; i >= 0; i--)
            if (pitch[i] <= 0 && pitch[i + 1] > 0)
                bridged[i] = bridged[i + 1];
        return bridged;
    }

    static void AddAir(SpeechFrames speech, Voice voice, float[] sound)
    {
        // A fixed seed gives the same noise for the same line on each run.
        var random = new Random(7);
        var noise = new double[sound.Length + Window];
        for (var i = 0; i < noise.Length; i++)
            noise[i] = (random.NextDouble() * 2 - 1) * Math.Sqrt(3 * Clip.Rate / 2 / SpeechFrames.Band);

        // Twice the window, with the noise in the middle, so that what the filter smears to either
        // side has room and does not wrap round.
        var bins = new Complex[Window * 2];
        for (var middle = 0; middle < sound.Length; middle += Hop)
        {
            var frame = (int)(middle / (Clip.Rate * SpeechFrames.Seconds));
            if (frame >= speech.Count)
                break;
            Array.Clear(bins);
            for (var i = 0; i < Window; i++)
                bins[i + Window / 2] = noise[middle + i] * (0.5 - 0.5 * Math.Cos(2 * Math.PI * i / Window));
            Fourier.Forward(bins);
            for (var b = 0; b <= Window; b++)
            {
                var hertz = (double)b * Clip.Rate / bins.Length;
                var level = Math.Exp(Colour(speech, frame, hertz, voice).Strength);
                if (speech.Pitch[frame] > 0)
                    level *= Math.Sqrt(Air(hertz, voice.Breath));
                bins[b] *= level;
                // The mirrored half gets the same factor, which keeps the result real.
                if (b > 0 && b < Window)
                    bins[^b] *= level;
            }
            Fourier.Back(bins);
            // Bin Window, the peak of the noise window, lands on middle. Away from the ends four
            // windows overlap and add up to 2, which the factor of 0.5 undoes.
            for (var i = Math.Max(0, Window - middle); i < bins.Length && middle - Window + i < sound.Length; i++)
                sound[middle - Window + i] += (float)(bins[i].Real * Hop / Window * 2);
        }
    }
}
