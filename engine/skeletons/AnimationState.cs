namespace Engine;

/// <summary>Plays the animations of one skeleton, on numbered tracks of which the higher ones win.</summary>
/// <remarks>Every callback may set or queue animations and clear tracks.</remarks>
public sealed class AnimationState(SkeletonData data)
{
    /// <summary>How long a new animation takes to take over from the pose before it.</summary>
    const float BlendSeconds = 0.12f;

    readonly List<TrackEntry?> tracks = [];
    readonly float[] blendFrom = new float[data.Rig.ChannelCount];
    bool blendStarts;
    bool isPosed;
    float blendLeft;

    /// <summary>An animation begins: state, track.</summary>
    public event Action<AnimationState, int>? Start;

    /// <summary>An animation ends, or a looping one ends a round: state, track, number of rounds so far.</summary>
    public event Action<AnimationState, int, int>? Complete;

    /// <summary>An animation reaches a named moment: state, track, name.</summary>
    public event Action<AnimationState, int, string>? Event;

    public float TimeScale { get; set; } = 1;

    /// <summary>How long the figure has lived, which moves what runs underneath all animations, such as blinking.</summary>
    public double Age { get; set; } = data.Name.Sum(letter => letter) * 0.37f % 7; // so that a group does not blink in step

    /// <summary>Nothing plays on any track.</summary>
    public bool IsEmpty => tracks.TrueForAll(entry => entry is null);

    /// <summary>Whether no clip that plays now needs the eyes, or the head, for itself.</summary>
    internal bool LeavesFree(GazePart part)
    {
        foreach (var entry in tracks)
        {
            if (entry != null && (entry.Clip.LeavesFree(data.Rig) & part) == 0)
                return false;
        }
        return true;
    }

    /// <summary>Whether any track plays that clip, by whatever name it was asked for.</summary>
    internal bool Plays(string clip)
    {
        foreach (var entry in tracks)
        {
            if (entry?.Clip.Name == clip)
                return true;
        }
        return false;
    }

    public TrackEntry? GetCurrent(int track) => track < tracks.Count ? tracks[track] : null;

    /// <summary>Plays an animation at once and forgets what was queued on the track.</summary>
    /// <exception cref="ArgumentException">The skeleton has no such animation; nothing has changed.</exception>
    public TrackEntry SetAnimation(int track, string name, bool loop)
    {
        var entry = data.MakeEntry(name, loop, delay: 0);
        Begin(track, entry);
        return entry;
    }

    /// <summary>
    /// Plays an animation after those already on the track: with a delay, so many seconds after the one before it began; without,
    /// when that one ends or its running round does. On an empty track it begins at once.
    /// </summary>
    /// <exception cref="ArgumentException">The skeleton has no such animation; nothing has changed.</exception>
    public TrackEntry AddAnimation(int track, string name, bool loop, float delay = 0)
    {
        var entry = data.MakeEntry(name, loop, delay);
        var last = GetCurrent(track);
        while (last?.Next is { } next)
            last = next;
        if (last is null || (last.IsComplete && delay <= 0))
            Begin(track, entry);
        else
            last.Next = entry;
        return entry;
    }

    /// <summary>Plays an animation once at once, and then another one for as long as nothing else comes.</summary>
    public void PlayOnce(string name, string then)
    {
        SetAnimation(0, name, loop: false);
        AddAnimation(0, then, loop: true);
    }

    /// <summary>Stops a track. When none is left, the skeleton keeps the pose it has.</summary>
    public void ClearTrack(int track)
    {
        if (GetCurrent(track) is null)
            return;
        tracks[track] = null;
        blendStarts = true;
    }

    public void ClearTracks()
    {
        for (var track = 0; track < tracks.Count; track++)
            ClearTrack(track);
    }

    /// <summary>Plays what another state of the same character plays, from the same moment on, without its queue.</summary>
    internal void Follow(AnimationState other)
    {
        TimeScale = other.TimeScale;
        Age = other.Age;
        for (var track = 0; track < other.tracks.Count; track++)
            if (other.tracks[track] is { } entry)
            {
                var same = SetAnimation(track, entry.Name, entry.Loop);
                same.Time = entry.Time;
                same.TimeScale = entry.TimeScale;
            }
        blendStarts = false;
    }

    public void Update(float seconds)
    {
        seconds *= TimeScale;
        Age += seconds;
        blendLeft = MathF.Max(0, blendLeft - seconds);
        for (var track = 0; track < tracks.Count; track++)
            if (tracks[track] is { } entry)
                Advance(track, entry, seconds);
    }

    void Begin(int track, TrackEntry entry)
    {
        while (tracks.Count <= track)
            tracks.Add(null);
        tracks[track] = entry;
        blendStarts = true;
        Start.Raise(this, track);
    }

    void Advance(int track, TrackEntry entry, float seconds)
    {
        entry.SinceStart += seconds;
        double left = seconds * entry.TimeScale;
        while (!entry.IsComplete)
        {
            var from = entry.Time;
            var roundEnd = entry.RoundEnd;
            entry.MoveTo(Math.Min(from + left, roundEnd));
            left -= entry.Time - from;
            RaiseCues(track, entry, from);
            if (tracks[track] != entry)
                return;
            if (entry.Time < roundEnd)
                break;

            entry.CountRound();
            var ends = entry.Time >= entry.End || entry.Next is { Delay: <= 0 };
            Complete.Raise(this, track, entry.Rounds);
            if (tracks[track] != entry)
                return;
            entry.IsComplete = ends || entry.Next is { Delay: <= 0 };
        }

        if (entry.Next is { } next)
        {
            var late = next.Delay > 0 ? entry.SinceStart - next.Delay : entry.IsComplete ? (float)left : -1;
            if (late < 0)
                return;
            Begin(track, next);
            if (tracks[track] == next)
                Advance(track, next, late);
        }
        else if (entry.IsComplete && track > 0)
            ClearTrack(track);
    }

    /// <summary>
    /// Tells the moments from <paramref name="from"/> up to now, and the clip's very last one when the round is over.
    /// </summary>
    void RaiseCues(int track, TrackEntry entry, double from)
    {
        var begin = from - entry.RoundStart;
        var end = entry.Time - entry.RoundStart;
        foreach (var cue in entry.Clip.Cues)
        {
            if (cue.Time < begin || (cue.Time >= end && end < entry.Duration))
                continue;
            Event.Raise(this, track, data.CueName(cue.Name));
            if (tracks[track] != entry)
                return;
        }
    }

    internal void SkipBlend()
    {
        blendStarts = false;
        blendLeft = 0;
    }

    /// <summary>Poses the skeleton as the tracks stand now.</summary>
    internal void Apply(float[] channels, string[] pictures)
    {
        if (blendStarts)
        {
            channels.CopyTo(blendFrom, 0);
            blendLeft = isPosed ? BlendSeconds : 0;
            blendStarts = false;
        }

        if (IsEmpty)
            return;
        isPosed = true;

        Array.Clear(channels);
        for (var slot = 0; slot < pictures.Length; slot++)
            pictures[slot] = data.Rig.Slots[slot].Shown;
        if (data.Rig.Undertone is { } undertone)
            undertone.Apply((float)(Age % undertone.Length), channels, pictures);
        foreach (var entry in tracks)
            entry?.Clip.Apply(entry.ClipTime, channels, pictures);

        if (blendLeft <= 0)
            return;
        var old = blendLeft / BlendSeconds;
        old = old * old * (3 - 2 * old);
        for (var i = 0; i < channels.Length; i++)
            channels[i] += (blendFrom[i] - channels[i]) * old;
    }
}
