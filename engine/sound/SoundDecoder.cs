using System.Collections.Concurrent;
using NVorbis;
using NVorbis.Ogg;

namespace Engine;

/// <summary>Decodes sounds beside the game, one after the other, in the time that drawing leaves.</summary>
static class SoundDecoder
{
    static readonly BlockingCollection<WeakReference<SoundClip>> Waiting = [];
    static int started;

    public static void Prepare(SoundClip clip)
    {
        Waiting.Add(new(clip));
        if (Interlocked.Exchange(ref started, 1) == 0)
            new Thread(Work) { Name = "Sounds", IsBackground = true, Priority = ThreadPriority.BelowNormal }.Start();
    }

    /// <summary>Fills the samples and reports how many there are after each piece; false when the file is damaged.</summary>
    public static bool Decode(string path, short[] samples, Action<int> report)
    {
        try
        {
            using var file = new ContainerReader(File.OpenRead(path), closeOnDispose: true);
            NVorbis.Contracts.IPacketProvider? packets = null;
            file.NewStreamCallback = found => (packets ??= found) == found;
            if (!file.TryInit() || packets == null)
                return false;
            using var reader = new StreamDecoder(new WatchedPackets(packets)) { ClipSamples = true };
            var piece = new float[4096 * reader.Channels];
            var done = 0;
            while (done < samples.Length && reader.Read(piece, 0, Math.Min(piece.Length, samples.Length - done))
                is > 0 and var read)
            {
                for (var i = 0; i < read; i++)
                    samples[done + i] = (short)(piece[i] * short.MaxValue);
                report(done += read);
            }
            return done == samples.Length;
        }
        catch (Exception)
        {
            // Whatever a damaged file makes the decoder do, it is only this sound that is missing.
            return false;
        }
    }

    static void Work()
    {
        foreach (var waiting in Waiting.GetConsumingEnumerable())
        {
            if (waiting.TryGetTarget(out var clip))
                clip.Prepare();
        }
    }
}
