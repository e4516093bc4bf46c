namespace Engine;

/// <summary>One playing of a clip, counted in steps of the game; what is heard of it follows.</summary>
sealed class Voice(AudioSource source, SoundClip clip, double delay = 0)
{
    /// <summary>How far the heard sound may be from the counted one before it jumps there.</summary>
    const double MostApart = 0.25;

    /// <summary>Whoever waits for a clip's end stops it a little early; this much still rings out.</summary>
    const double RingsOut = 0.1;

    double delay = delay;
    Sounding? heard;
    float? lastVolume;

    public AudioSource Source => source;

    public SoundClip Clip => clip;

    /// <summary>A short sound over the source's clip, with a loudness of its own.</summary>
    public bool IsShot { get; init; }

    public float Scale { get; init; } = 1;

    /// <summary>What the device hears of it, 0 to 1.</summary>
    public float Loudness => Math.Clamp(lastVolume ?? source.Volume, 0, 1) * Scale * Room;

    public bool Loops { get; set; }

    /// <summary>Seconds from the clip's start; at the clip's length once it has ended by itself.</summary>
    public double Position { get; private set; }

    public bool IsPaused { get; private set; }

    /// <summary>The share of its loudness that the others leave it: see <see cref="Manners"/>.</summary>
    public float Room { get; set; }

    /// <summary>It has just begun or gone on, and takes its room without a fade.</summary>
    public bool IsNew { get; set; }

    /// <summary>So many seconds it stays as soft as it was under speech.</summary>
    public float ListensFor { get; set; }

    /// <summary>Plays on unheard, until it ends or goes on after a pause.</summary>
    public bool IsHushed { get; set; }

    /// <summary>So many seconds it stays before it fades for good; nothing for who has not been told to leave.</summary>
    public float? StaysFor { get; set; }

    public bool IsLeaving => StaysFor != null;

    /// <summary>Will begin after some time.</summary>
    public bool IsWaiting => delay > 0;

    /// <summary>Came to its end, or was stopped.</summary>
    public bool IsOver { get; private set; }

    public bool IsPlaying => !IsOver && !IsPaused;

    public void Begin(double from)
    {
        clip.Hurry();
        Position = from;
        Enter();
    }

    public void Advance(double seconds)
    {
        if (!IsPlaying)
            return;
        if (delay > 0)
        {
            delay -= seconds;
            if (delay < Game.HalfStep)
            {
                delay = 0;
                Enter();
            }
            return;
        }
        Position += seconds * Math.Max(0, source.Pitch);
        if (Position >= clip.Length && !Loops)
        {
            Position = clip.Length;
            IsOver = true;
            return;
        }
        Position %= clip.Length;
        // A loop may be heard earlier or later than it is counted: nobody can tell, and a jump would be heard.
        if (heard == null || !Loops && Position - heard.Position > MostApart)
            Sound();
        // The device has played on while the game stood still: nobody wants to hear that again.
        else if (!Loops && heard.Position - Position > MostApart)
            Position = Math.Min(heard.Position, clip.Length);
    }

    public void MoveTo(double position)
    {
        Position = position;
        Sound();
    }

    public void Pause()
    {
        IsPaused = true;
        heard?.End();
    }

    public void Resume()
    {
        if (!IsPaused)
            return;
        (IsPaused, IsHushed) = (false, false);
        Enter();
    }

    public void Stop()
    {
        IsOver = true;
        if (Loops || Position < clip.Length - RingsOut)
            heard?.End();
    }

    /// <summary>Fades out without its source, which may begin something else.</summary>
    public void Leave()
    {
        lastVolume = source.Volume;
        StaysFor = 0;
    }

    /// <summary>From now on this voice counts as the newest.</summary>
    void Enter()
    {
        IsNew = true;
        Mixer.Add(this);
        Sound();
    }

    /// <summary>Lets the device hear this voice from where it is now, and no longer from where it was.</summary>
    void Sound()
    {
        heard?.End();
        if (!IsPlaying || delay > 0 || !Mixer.IsHeard)
            return;
        heard = new Sounding(this, Position);
        Mixer.Hear(heard);
    }
}
