namespace Engine;

/// <summary>Something that the sound device hears.</summary>
interface ISounding
{
    /// <summary>Adds the next samples; false when there is nothing more to come.</summary>
    bool AddTo(Span<float> stereo);
}

/// <summary>What the sound device hears of a voice: samples read at its pace, with every change of loudness softened.</summary>
sealed class Sounding(Voice voice, double from) : ISounding
{
    /// <summary>A full change of loudness takes this long, so that nothing clicks.</summary>
    const float RampSeconds = 0.01f;

    const float Ramp = 1 / (RampSeconds * Mixer.Rate);

    readonly SoundClip clip = voice.Clip;
    readonly SoundSamples samples = voice.Clip.Fetch();
    readonly AudioSource source = voice.Source;

    double cursor = from * voice.Clip.Rate;
    float left;
    float right;
    bool isNew = true;
    volatile bool ends;

    /// <summary>Seconds from the clip's start to what the device takes next.</summary>
    public double Position => cursor / clip.Rate;

    /// <summary>Fades out at once and is gone.</summary>
    public void End() => ends = true;

    public bool AddTo(Span<float> stereo)
    {
        var loops = voice.Loops;
        var loudness = ends || source.Pitch <= 0 ? 0 : voice.Loudness;
        var goalLeft = loudness * Math.Min(1, 1 - source.Pan);
        var goalRight = loudness * Math.Min(1, 1 + source.Pan);
        if (isNew && cursor == 0)
            (left, right) = (goalLeft, goalRight);
        isNew = false;

        var pace = Math.Max(0, source.Pitch) * clip.Rate / (double)Mixer.Rate;
        if (left == 0 && right == 0 && goalLeft == 0 && goalRight == 0)
            cursor += pace * (stereo.Length / 2);
        else
        {
            var second = clip.Channels - 1;
            for (var i = 0; i < stereo.Length && (loops || cursor < clip.Frames); i += 2)
            {
                left += Math.Clamp(goalLeft - left, -Ramp, Ramp);
                right += Math.Clamp(goalRight - right, -Ramp, Ramp);
                var frame = (int)cursor;
                // Sound that is still being decoded is waited for.
                if (frame + 2 >= samples.Ready && samples.Ready < clip.Frames)
                    return !ends;
                var part = (float)(cursor - frame);
                stereo[i] += left * Sample(frame, part, 0);
                stereo[i + 1] += right * Sample(frame, part, second);
                cursor += pace;
                if (loops && cursor >= clip.Frames)
                    cursor -= clip.Frames;
            }
        }
        if (loops)
            cursor %= clip.Frames;
        return ends ? left > 0 || right > 0 : cursor < clip.Frames;
    }

    /// <summary>The wave between two samples, as a smooth curve through their neighbours.</summary>
    float Sample(int frame, float part, int channel)
    {
        var here = At(frame, channel);
        if (part == 0)
            return here;
        var before = At(frame - 1, channel);
        var next = At(frame + 1, channel);
        var after = At(frame + 2, channel);
        var slope = (next - before) / 2;
        var slopeNext = (after - here) / 2;
        var way = here - next;
        return here + part * (slope + part * (-3 * way - 2 * slope - slopeNext + part * (2 * way + slope + slopeNext)));
    }

    float At(int frame, int channel)
    {
        if ((uint)frame >= (uint)clip.Frames)
        {
            if (!voice.Loops)
                return 0;
            frame = (frame + clip.Frames) % clip.Frames;
        }
        return samples.Data[frame * clip.Channels + channel] / 32768f;
    }
}
