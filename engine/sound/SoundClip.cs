namespace Engine;

/// <summary>
/// A sound. Its length is known and it can be played at once; its samples are decoded beside the game, short sounds ahead of
/// their first play.
/// </summary>
public sealed class SoundClip
{
    const float DecodedAhead = 8;

    static readonly Dictionary<string, WeakReference<SoundClip>> Files = [];

    readonly Lock change = new();
    SoundSamples? samples;
    Action? damaged;

    /// <summary>A sound made by code; stereo samples alternate left and right.</summary>
    public SoundClip(string name, int rate, int channels, short[] samples)
        : this(name, rate, channels, samples.Length / channels) => this.samples = new(samples) { Ready = Frames };

    SoundClip(string name, int rate, int channels, int frames)
    {
        Name = name;
        Rate = rate;
        Channels = channels;
        Frames = frames;
    }

    public string Name { get; }

    /// <summary>Seconds from the first sample to the end of the last.</summary>
    public float Length => (float)Frames / Rate;

    /// <summary>When each word of a spoken line begins, in milliseconds; empty for other sounds.</summary>
    public IReadOnlyList<int> Words { get; init; } = [];

    /// <summary>Somebody says it, or laughs, or cries.</summary>
    public bool IsVoice { get; init; }

    internal int Rate { get; }

    internal int Channels { get; }

    /// <summary>Samples per channel.</summary>
    internal int Frames { get; }

    /// <summary>The sound of an Ogg Vorbis file, shared by all who ask; null with one log line when it is damaged.</summary>
    /// <param name="damaged">Called beside the game when that shows only later: the rest of the sound is silent then.</param>
    public static SoundClip? FromFile(string file, Action? damaged = null)
    {
        lock (Files)
        {
            if (Files.TryGetValue(file, out var known) && known.TryGetTarget(out var clip))
                return clip;
            if (OggHeader.Read(file) is not { } header)
            {
                Log.ErrorOnce($"The sound {file} is damaged and counts as missing.");
                return null;
            }
            clip = new(file, header.Rate, header.Channels, header.Frames)
            {
                IsFile = true, IsVoice = header.Words != null, Words = header.Words ?? [], damaged = damaged,
            };
            Files[file] = new(clip);
            if (IsWanted && clip.Length <= DecodedAhead)
                SoundDecoder.Prepare(clip);
            return clip;
        }
    }

    /// <summary>Sees to it that the samples come, now rather than when their turn is.</summary>
    internal void Hurry()
    {
        if (IsWanted)
            Fetch();
    }

    /// <summary>The samples, of which more and more can be heard.</summary>
    internal SoundSamples Fetch()
    {
        var (found, isNew) = Find();
        if (isNew)
            Task.Run(() => Decode(found));
        return found;
    }

    /// <summary>Decodes ahead of the first play.</summary>
    internal void Prepare()
    {
        var (found, isNew) = Find();
        if (isNew)
            Decode(found);
    }

    /// <summary>
    /// Nobody plays it any more: music and long tales give their memory back, and are decoded again when needed.
    /// </summary>
    internal void Rest()
    {
        if (Length <= DecodedAhead || !IsFile)
            return;
        lock (change)
            samples = null;
    }

    /// <summary>Without a window or a listener, samples would only cost time.</summary>
    static bool IsWanted => Game.IsRealTime || Mixer.IsHeard;

    bool IsFile { get; init; }

    (SoundSamples Samples, bool IsNew) Find()
    {
        lock (change)
        {
            var isNew = samples == null;
            return (samples ??= new(new short[Frames * Channels]), isNew);
        }
    }

    void Decode(SoundSamples into)
    {
        if (!SoundDecoder.Decode(Name, into.Data, decoded => into.Ready = decoded / Channels))
        {
            Log.ErrorOnce($"The sound {Name} is damaged and stays silent after {(float)into.Ready / Rate:0.0} s.");
            Interlocked.Exchange(ref damaged, null)?.Invoke();
        }
        into.Ready = Frames;
    }
}

/// <summary>What a sound is made of; stereo samples alternate left and right.</summary>
sealed class SoundSamples(short[] data)
{
    volatile int ready;

    public short[] Data => data;

    /// <summary>How many samples per channel can be heard so far.</summary>
    public int Ready
    {
        get => ready;
        set => ready = value;
    }
}
