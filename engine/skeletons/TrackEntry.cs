namespace Engine;

/// <summary>One animation on a track of an <see cref="AnimationState"/>, playing or waiting for its turn.</summary>
public sealed class TrackEntry
{
    // A loop may run for days, and a step would be lost in so large a number of single precision.
    double time;
    float? endTime;

    internal TrackEntry(string name, SkeletonClip clip, bool loop, float delay)
    {
        Name = name;
        Clip = clip;
        Loop = loop;
        Delay = delay;
    }

    /// <summary>The name it was asked for by, which may be an alias of the clip.</summary>
    public string Name { get; }

    public bool Loop { get; set; }

    /// <summary>Seconds played, earlier rounds included. Setting it raises no events for what is skipped.</summary>
    public double Time
    {
        get => time;
        set
        {
            time = value;
            Rounds = (int)(value / Duration);
        }
    }

    public float TimeScale { get; set; } = 1;

    /// <summary>Length of one round in seconds.</summary>
    public float Duration => Clip.Length;

    /// <summary>When the entry ends: after one round, and a looping one not at all, unless a time was set.</summary>
    public float EndTime
    {
        get => endTime ?? Duration;
        set => endTime = value;
    }

    public bool IsComplete { get; internal set; }

    internal SkeletonClip Clip { get; }
    internal float Delay { get; }
    internal TrackEntry? Next { get; set; }
    internal float SinceStart { get; set; }
    internal int Rounds { get; private set; }

    internal float End => Loop && endTime is null ? float.PositiveInfinity : EndTime;
    internal double RoundStart => Loop ? (double)Rounds * Duration : 0;
    internal double RoundEnd => Loop ? Math.Min(End, (Rounds + 1.0) * Duration) : End;
    internal float ClipTime => (float)(Loop ? time % Duration : Math.Min(time, Duration));

    internal void MoveTo(double newTime) => time = newTime;
    internal void CountRound() => Rounds++;
}
