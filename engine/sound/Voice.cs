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

    public AudioSource Source => source;

    public SoundClip Clip => clip;

    /// <summary>A short sound over the source's clip, with a loudness of its own.</summary>
    public bool IsShot { get; init; }

    public float Scale { get; init; } = 1;

    public bool Loops { get; set; }

    /// <summary>Seconds from the clip's start; at the clip's length once it has ended by itself.</summary>
    public double Position { get; private set; }

    public bool IsPaused { get; private set; }

    /// <summary>Came to its end, or was stopped.</summary>
    public bool IsOver { get; private set; }

    public bool IsPlaying => !IsOver && !IsPaused;

    public void Begin(double from)
    {
        clip.Hurry();
        MoveTo(from);
        Mixer.Add(this);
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
                Sound();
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
        if (heard == null || !Loops && Math.Abs(heard.Position - Position) > MostApart)
            Sound();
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
        IsPaused = false;
        Sound();
    }

    public void Stop()
    {
        IsOver = true;
        if (Loops || Position < clip.Length - RingsOut)
            heard?.End();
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
