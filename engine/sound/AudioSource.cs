namespace Engine;

/// <summary>
/// Plays one clip at a time, and any number of short sounds over it. It falls silent when its object is switched off.
/// </summary>
public sealed class AudioSource : Component
{
    const float Inaudible = 0.003f;

    readonly List<Voice> shots = [];
    Voice? voice;
    SoundClip? clip;
    float start;
    bool loop;

    /// <summary>Another clip stops the one that plays.</summary>
    public SoundClip? Clip
    {
        get => clip;
        set
        {
            if (clip == value)
                return;
            StopClip();
            clip = value;
        }
    }

    /// <summary>0 to 1; a source at 0 plays on unheard.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>Speed and height of the sound; at 0 it holds where it is and still counts as playing.</summary>
    public float Pitch { get; set; } = 1;

    /// <summary>From -1, left, to 1, right.</summary>
    public float Pan { get; set; }

    public bool Loop
    {
        get => loop;
        set
        {
            loop = value;
            if (voice != null)
                voice.Loops = value;
        }
    }

    /// <summary>Music. Of all tunes only the newest is heard; one that is stopped fades.</summary>
    public bool IsTune { get; set; }

    /// <summary>Plays by itself each time its object is switched on.</summary>
    public bool PlayOnEnable { get; set; }

    /// <summary>Also true while a delayed play waits, and while a one-shot of this source sounds.</summary>
    public bool IsPlaying => voice is { IsPlaying: true, IsLeaving: false } || shots.Exists(shot => shot.IsPlaying);

    /// <summary>
    /// Seconds from the clip's start. After the clip's end it stays there until the next play or stop. Set on a silent source,
    /// it is where the next play begins.
    /// </summary>
    public float Position
    {
        get => voice != null ? (float)voice.Position : start;
        set
        {
            value = Math.Clamp(value, 0, clip?.Length ?? 0);
            if (voice is { IsOver: false })
                voice.MoveTo(value);
            else
                (voice, start) = (null, value);
        }
    }

    /// <summary>Plays the clip from its start, or goes on where it was paused or is about to fade.</summary>
    public void Play()
    {
        if (voice is { IsLeaving: true, IsOver: false })
            voice.StaysFor = null;
        else if (voice is { IsPaused: true, IsOver: false })
            Resume();
        else
            PlayDelayed(0);
    }

    /// <summary>Plays the clip from its start after some seconds of game time.</summary>
    public void PlayDelayed(float seconds)
    {
        var from = voice == null ? start : 0;
        StopClip();
        if (clip == null || !CanPlay)
            return;
        voice = new Voice(this, clip, seconds) { Loops = loop };
        voice.Begin(from);
    }

    /// <summary>Plays a short sound over whatever else this source plays.</summary>
    public void PlayOneShot(SoundClip? sound, float volume = 1)
    {
        shots.RemoveAll(shot => shot.IsOver);
        if (sound == null || !CanPlay || volume * Volume < Inaudible)
            return;
        var shot = new Voice(this, sound) { IsShot = true, Scale = volume };
        shots.Add(shot);
        shot.Begin(0);
    }

    public void Pause()
    {
        voice?.Pause();
        shots.ForEach(shot => shot.Pause());
    }

    /// <summary>Goes on after a pause; does nothing otherwise.</summary>
    public void Resume()
    {
        voice?.Resume();
        shots.ForEach(shot => shot.Resume());
    }

    /// <summary>Silences the clip and every one-shot; the position goes back to the start.</summary>
    public void Stop()
    {
        StopClip();
        shots.ForEach(shot => shot.Stop());
        shots.Clear();
    }

    /// <summary>
    /// Lets the clip fade after a moment. If it is played again before, it goes on: a loop that follows a hand outlasts the hand's
    /// short pauses.
    /// </summary>
    public void StopSoftly()
    {
        const float MomentSeconds = 0.3f;
        if (voice is { IsLeaving: false })
            voice.StaysFor = MomentSeconds;
    }

    protected override void OnEnable()
    {
        if (PlayOnEnable && !IsPlaying)
            Play();
    }

    protected override void OnDisable() => Stop();

    // Other components may play a source in their creation step, before its own.
    bool CanPlay => !IsDestroyed && Enabled && Object.IsActive;

    void StopClip()
    {
        if (IsTune && Volume > Inaudible)
            voice?.Leave();
        else
            voice?.Stop();
        (voice, start) = (null, 0);
    }
}
