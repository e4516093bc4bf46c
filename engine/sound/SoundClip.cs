namespace Engine;

/// <summary>
/// A sound. Its length is known and it can be played at once; its samples are decoded beside the game, short sounds ahead of
/// their first play.
/// </summary>
public sealed class SoundClip
{
    const float DecodedAhead = 8;

    static readonly Dictionary<string, WeakReference<SoundClip>> Files = [];

    readonly short[] samples;
    int decoding;
    volatile int ready;

    /// <summary>A sound made by code; stereo samples alternate left and right.</summary>
    public SoundClip(string name, int rate, int channels, short[] samples)
        : this(name, rate, channels, samples.Length / channels, samples) => ready = Frames;

    SoundClip(string name, int rate, int channels, int frames, short[] samples)
    {
        Name = name;
        Rate = rate;
        Channels = channels;
        Frames = frames;
        this.samples = samples;
    }

    public string Name { get; }

    /// <summary>Seconds from the first sample to the end of the last.</summary>
    public float Length => (float)Frames / Rate;

    /// <summary>When each word of a spoken line begins, in milliseconds; empty for other sounds.</summary>
    public IReadOnlyList<int> Words { get; private init; } = [];

    internal int Rate { get; }

    internal int Channels { get; }

    /// <summary>Samples per channel.</summary>
    internal int Frames { get; }

    /// <summary>How many of them can be heard so far.</summary>
    internal int Ready => ready;

    internal short[] Samples => samples;

    /// <summary>The sound of an Ogg Vorbis file, shared by all who ask; null with one log line when it is damaged.</summary>
    public static SoundClip? FromFile(string file)
    {
        lock (Files)
        {
            if (Files.TryGetValue(file, out var known) && known.TryGetTarget(out var clip))
                return clip;
            if (OggHeader.Read(file) is not { } header)
            {
                Log.Error($"The sound {file} is damaged and counts as missing.");
                return null;
            }
            clip = new(file, header.Rate, header.Channels, header.Frames, new short[header.Frames * header.Channels]) { Words = header.Words };
            Files[file] = new(clip);
            if (IsWanted && clip.Length <= DecodedAhead)
                SoundDecoder.Prepare(clip);
            return clip;
        }
    }

    /// <summary>Sees to it that the samples come, now rather than when their turn is.</summary>
    internal void Hurry()
    {
        if (IsWanted && decoding == 0)
            Task.Run(Decode);
    }

    /// <summary>Without a window or a listener, samples would only cost time.</summary>
    static bool IsWanted => Game.IsRealTime || Mixer.IsHeard;

    internal void Decode()
    {
        if (ready == Frames || Interlocked.Exchange(ref decoding, 1) == 1)
            return;
        if (!SoundDecoder.Decode(Name, samples, decoded => ready = decoded / Channels))
            Log.Error($"The sound {Name} is damaged and stays silent after {(float)ready / Rate:0.0} s.");
        ready = Frames;
    }
}
