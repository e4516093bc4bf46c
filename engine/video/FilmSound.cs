namespace Engine;

/// <summary>
/// The sound of a film on its way from the decoder, which hands it over ahead of time, to the device, which hears each sample
/// when it is due.
/// </summary>
sealed class FilmSound : ISounding
{
    const int MostSeconds = 4;
    const float Ramp = 0.001f;

    readonly short[] ring = new short[2 * MostSeconds * Mixer.Rate];
    int first;
    int count;
    bool isOver;
    float level;

    /// <summary>While false, the device hears nothing and the samples wait.</summary>
    public bool IsPlaying { get; set; }

    public float Volume { get; set; } = 1;

    /// <summary>Takes samples that are due after some seconds.</summary>
    public void Add(ReadOnlySpan<short> stereo, double due)
    {
        lock (ring)
        {
            // After a pause in the stream, silence leads up to the moment at which it goes on.
            if (count == 0)
                count = Math.Clamp((int)(due * Mixer.Rate) * 2, 0, ring.Length / 2);
            var end = (first + count) % ring.Length;
            if (count + stereo.Length > ring.Length)
                return;
            var atEnd = Math.Min(stereo.Length, ring.Length - end);
            stereo[..atEnd].CopyTo(ring.AsSpan(end));
            stereo[atEnd..].CopyTo(ring);
            count += stereo.Length;
        }
    }

    public void Clear()
    {
        lock (ring)
        {
            Array.Clear(ring);
            first = count = 0;
        }
    }

    public void End() => isOver = true;

    public bool AddTo(Span<float> stereo)
    {
        lock (ring)
        {
            var goal = IsPlaying ? Volume : 0;
            for (var i = 0; i < stereo.Length && count > 0 && (goal > 0 || level > 0 || IsPlaying); i++)
            {
                level += Math.Clamp(goal - level, -Ramp, Ramp);
                stereo[i] += ring[first] / 32768f * level;
                ring[first] = 0;
                first = (first + 1) % ring.Length;
                count--;
            }
        }
        return !isOver;
    }
}
