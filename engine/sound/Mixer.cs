namespace Engine;

/// <summary>
/// All sound of the app. Playing is counted in steps of the game, with or without a device; a device takes what is heard of it
/// through <see cref="Fill"/>, on a thread of its own.
/// </summary>
public static class Mixer
{
    /// <summary>Samples per second of the mixed sound.</summary>
    public const int Rate = 44100;

    const int MostVoices = 32;
    const float Release = 4f / Rate;
    const float VolumeRamp = 50f / Rate;

    /// <summary>In the order in which they began, or went on after a pause.</summary>
    static readonly List<Voice> Voices = [];

    static readonly List<ISounding> Heard = [];
    static volatile bool isHeard;
    static volatile bool isPaused;
    static float volume = 1;
    static float level = 1;
    static float room = 1;

    /// <summary>Loudness of everything, 0 to 1.</summary>
    public static float Volume
    {
        get => volume;
        set => volume = Math.Clamp(value, 0, 1);
    }

    /// <summary>Sound stands still while the app is minimised.</summary>
    public static bool IsPaused
    {
        get => isPaused;
        set => isPaused = value;
    }

    /// <summary>Advances all sounds by one step of the game.</summary>
    public static void Step(double seconds)
    {
        for (int i = 0, left = Voices.Count; left > 0; left--)
        {
            var voice = Voices[i];
            voice.Advance(seconds);
            // Who begins now has moved to the end.
            if (Voices[i] == voice)
                i++;
        }
        for (var i = Voices.Count - 1; i >= 0; i--)
        {
            if (Voices[i].IsOver)
                Remove(i);
        }
        Manners.Step(Voices, (float)seconds);
    }

    /// <summary>Whatever tune plays now fades and is not heard again, also where nobody stops it.</summary>
    public static void EndTunes() => Voices.FindAll(voice => voice.Source.IsTune).ForEach(tune => tune.IsHushed = true);

    /// <summary>Mixes the next samples, left and right in turn.</summary>
    public static void Fill(Span<float> stereo)
    {
        isHeard = true;
        stereo.Clear();
        var goal = isPaused ? 0 : volume;
        if (isPaused && level == 0)
            return;
        lock (Heard)
        {
            for (var i = Heard.Count - 1; i >= 0; i--)
            {
                if (!Heard[i].AddTo(stereo))
                    Heard.RemoveAt(i);
            }
        }
        for (var i = 0; i < stereo.Length; i += 2)
        {
            level += Math.Clamp(goal - level, -VolumeRamp, VolumeRamp);
            var (left, right) = (stereo[i] * level, stereo[i + 1] * level);
            // Many loud sounds together are turned down for a moment instead of being cut off.
            room = Math.Min(room + Release, 1 / Math.Max(1, Math.Max(Math.Abs(left), Math.Abs(right))));
            stereo[i] = left * room;
            stereo[i + 1] = right * room;
        }
    }

    /// <summary>Whether a device takes the sound; without one only time is counted.</summary>
    internal static bool IsHeard => isHeard;

    /// <summary>Also for a voice that is there already: it becomes the newest.</summary>
    internal static void Add(Voice voice)
    {
        Voices.Remove(voice);
        // The faintest of the short sounds gives way; clips that belong to the game's course never do.
        if (Voices.Count >= MostVoices)
            Voices.Where(IsShot).MinBy(shot => shot.Scale * shot.Source.Volume)?.Stop();
        Voices.Add(voice);
        Manners.Step(Voices, 0);
    }

    static void Remove(int index)
    {
        var clip = Voices[index].Clip;
        Voices.RemoveAt(index);
        if (!Voices.Exists(voice => voice.Clip == clip))
            clip.Rest();
    }

    internal static void Hear(ISounding sounding)
    {
        lock (Heard)
            Heard.Add(sounding);
    }

    internal static void Reset()
    {
        Voices.Clear();
        lock (Heard)
            Heard.Clear();
        isPaused = isHeard = false;
        volume = level = room = 1;
    }

    static readonly Func<Voice, bool> IsShot = voice => voice.IsShot;
}
