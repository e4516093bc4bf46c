namespace Engine;

/// <summary>
/// Plays tracks along one time line that can be set, paused and resumed. While its object is off, the time line stands still and
/// keeps its state.
/// </summary>
public sealed class SequencePlayer : Component
{
    // Times added up in steps meet the ends of clips only nearly.
    const float Nearly = 0.001f;

    enum Moment { Start, Prepare, Process, Leave, Stop }

    /// <summary>A clip with what acts for it.</summary>
    sealed class Part(SequenceClip clip, SequenceBehaviour behaviour)
    {
        public readonly SequenceClip Clip = clip;
        public readonly SequenceBehaviour Behaviour = behaviour;
        public bool IsActive;
        public bool WasLeft;
    }

    readonly List<SequenceTrack> tracks = [];
    readonly List<(float At, Action Call)> marks = [];
    Part[]? parts;
    float length = float.NaN;
    float time;
    bool wasSet = true;
    bool wasOn;

    /// <summary>In the order in which they were added.</summary>
    public IReadOnlyList<SequenceTrack> Tracks => tracks;

    /// <summary>Begins to play when its object is first switched on.</summary>
    public bool StartsAtOnce { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>The end of the last clip or mark, in seconds.</summary>
    public float Length
    {
        get
        {
            if (!float.IsNaN(length))
                return length;
            length = 0;
            foreach (var (at, _) in marks)
                length = MathF.Max(length, at);
            foreach (var part in Parts)
                length = MathF.Max(length, part.Clip.End);
            return length;
        }
    }

    /// <summary>Seconds on the time line. What lies between two places is skipped when it is set.</summary>
    public float Time
    {
        get => time;
        set
        {
            time = value;
            wasSet = true;
        }
    }

    /// <summary>The time line has come to its end by itself.</summary>
    public event Action? Ended;

    public SequencePlayer Add(SequenceTrack track)
    {
        tracks.Add(track);
        parts = null;
        length = float.NaN;
        return this;
    }

    /// <summary>
    /// Calls something when the time line comes past a moment. Going on after a pause there does not call again.
    /// </summary>
    public SequencePlayer Mark(float at, Action call)
    {
        marks.Add((at, call));
        marks.Sort((one, other) => one.At.CompareTo(other.At));
        length = float.NaN;
        return this;
    }

    /// <summary>Stops by itself, exactly there, until it is resumed.</summary>
    public SequencePlayer PauseAt(params ReadOnlySpan<float> moments)
    {
        foreach (var at in moments)
            Mark(at, Pause);
        return this;
    }

    /// <summary>Plays on from where the time line stands, or from the beginning after its end.</summary>
    public void Play()
    {
        if (time >= Length && !IsPlaying)
            Time = 0;
        IsPlaying = true;
    }

    public void Resume() => IsPlaying = true;

    public void Pause() => Halt(Moment.Leave);

    /// <summary>Ends all clips and goes back to the beginning.</summary>
    public void Stop()
    {
        Halt(Moment.Stop);
        Time = 0;
    }

    protected override void OnEnable()
    {
        if (StartsAtOnce && !wasOn)
            Play();
        wasOn = true;
    }

    protected override void OnAnimate(float seconds)
    {
        if (!IsPlaying)
        {
            if (wasSet)
                Pose();
            wasSet = false;
            return;
        }

        var from = time;
        var to = time + seconds < Length - Nearly ? time + seconds : Length;
        var mark = NextMark(from, to);
        if (mark >= 0)
            to = marks[mark].At;
        wasSet = false;
        time = to;
        Evaluate(from);
        // A mark may pause, stop or set the time line; the rest of this step is not played.
        for (; mark >= 0 && mark < marks.Count && marks[mark].At == to; mark++)
            marks[mark].Call.Raise();
        if (!IsPlaying || time != to || wasSet || to < Length)
            return;
        Halt(Moment.Stop);
        Ended.Raise();
    }

    /// <summary>The first mark on the way, its end included, its beginning only if the time line was just set there.</summary>
    int NextMark(float from, float to)
    {
        for (var i = 0; i < marks.Count; i++)
        {
            if (marks[i].At <= to + Nearly && (marks[i].At > from || wasSet && marks[i].At == from))
                return i;
        }
        return -1;
    }

    /// <summary>Poses everything for the present time, without beginning or ending a clip.</summary>
    void Pose()
    {
        foreach (var part in Parts)
        {
            if (time >= part.Clip.Start && time < part.Clip.End)
                Act(part);
        }
    }

    void Evaluate(float from)
    {
        var all = Parts;
        // What is over acts once more, at its very end, and is left before anything new begins.
        foreach (var part in all)
        {
            part.WasLeft = part.IsActive && (IsOver(part) || !IsInside(part, from));
            if (!part.WasLeft)
                continue;
            if (from < part.Clip.End)
                Act(part);
            End(part, Moment.Leave);
        }
        foreach (var part in all)
        {
            if (part.IsActive || part.WasLeft || !IsInside(part, from))
                continue;
            part.IsActive = true;
            Tell(part, Moment.Start);
        }
        TellActive(all, Moment.Prepare);
        TellActive(all, Moment.Process);
        foreach (var part in all)
        {
            if (IsOver(part))
                End(part, Moment.Leave);
        }
    }

    bool IsInside(Part part, float from) => time >= part.Clip.Start - Nearly && from < part.Clip.End - Nearly;

    // The last clips end with the sequence.
    bool IsOver(Part part) => time >= part.Clip.End - Nearly && part.Clip.End < Length - Nearly;

    void Act(Part part)
    {
        Tell(part, Moment.Prepare);
        Tell(part, Moment.Process);
    }

    void TellActive(Part[] all, Moment moment)
    {
        foreach (var part in all)
        {
            if (part.IsActive)
                Tell(part, moment);
        }
    }

    void Halt(Moment how)
    {
        IsPlaying = false;
        foreach (var part in parts ?? [])
            End(part, how);
    }

    // What a clip does at its end may stop the sequence again.
    void End(Part part, Moment how)
    {
        if (!part.IsActive)
            return;
        part.IsActive = false;
        Tell(part, how);
    }

    void Tell(Part part, Moment moment)
    {
        var within = time >= part.Clip.End - Nearly ? part.Clip.Length : MathF.Max(0, time - part.Clip.Start);
        try
        {
            switch (moment)
            {
                case Moment.Start: part.Behaviour.OnClipStart(); break;
                case Moment.Prepare: part.Behaviour.OnPrepare(within); break;
                case Moment.Process: part.Behaviour.OnProcess(within); break;
                case Moment.Leave: part.Behaviour.OnClipStop(isStillPlaying: true); break;
                case Moment.Stop: part.Behaviour.OnClipStop(isStillPlaying: false); break;
            }
        }
        catch (Exception error)
        {
            Log.Error($"{this}: a {part.Clip.GetType().Name} failed", error);
        }
    }

    Part[] Parts =>
        parts ??= [.. from track in tracks from clip in track.Clips select new Part(clip, track.CreateBehaviour(clip))];
}
