using Engine;

namespace QUIB.Framework;

public enum AudioType { Sound, Music, VoiceOver }

public enum AudioPlayOrder { PlayInOrder, PlayRandom }

/// <summary>
/// A sound that the app knows by name: one or more clips and the order in which they are played. It finds its player by itself.
/// An asset remembers where it is in its order, and what of it loops, so the same one is used wherever its sound is meant.
/// </summary>
public abstract class AudioClipAssetBase
{
    readonly string[] sounds;
    List<SoundClip>? _audioFiles;
    int _playIndex;

    /// <summary>Takes the paths of the clips, as in "app/sfxSwipe"; they are read when they are first needed.</summary>
    protected AudioClipAssetBase(params string[] sounds)
    {
        this.sounds = sounds;
        Name = sounds.Length > 0 ? Path.GetFileName(sounds[0]) : GetType().Name;
    }

    public string Name { get; init; }

    public AudioPlayOrder PlayOrder { get; init; } = AudioPlayOrder.PlayRandom;

    /// <summary>Names the asset in the log each time it is played.</summary>
    public bool LogAllUsesToConsole { get; init; }

    public IEngineRandomizer Randomizer { get => field ??= new EngineRandomizer(); init; }

    public List<SoundClip> AudioFiles => _audioFiles ??= [.. sounds.Select(Resources.Sound).OfType<SoundClip>()];

    /// <summary>The clip that was chosen last.</summary>
    public SoundClip? CurrentAudioClip { get; private set; }

    public abstract bool isLooping { get; set; }

    public abstract AudioType AudioType { get; }

    public abstract IPlaybackSession Play(float volume);

    public abstract void Stop();

    public SoundClip? GetNextClipInOrder()
    {
        if (LogAllUsesToConsole)
            Log.Warning($"[AUDIO] logged audio clip played {Name}played from scene {Scenes.Current.Name}");
        if (AudioFiles.Count < 2)
            return CurrentAudioClip = AudioFiles.FirstOrDefault();
        return CurrentAudioClip = PlayOrder switch
        {
            AudioPlayOrder.PlayRandom => AudioFiles[Randomizer.Range(0, AudioFiles.Count)],
            AudioPlayOrder.PlayInOrder => AudioFiles[_playIndex++ % AudioFiles.Count],
            _ => throw new NotImplementedException($"{Name} has no such play order: {PlayOrder}"),
        };
    }

    /// <summary>Length of the longest clip in seconds; 1 when there is nothing to hear.</summary>
    public float GetMaxDuration()
    {
        var longest = AudioFiles.Select(clip => clip.Length).DefaultIfEmpty().Max();
        return longest == 0 ? 1 : longest;
    }

    /// <summary>The player in use, or the first one in the loaded scenes; without any, the sound stays unheard.</summary>
    protected T? Find<T>(T? known) where T : class, IMortal
    {
        var player = known.OrNone() ?? Scenes.Find<T>();
        if (player == null)
            Log.Warning($"{Name} cannot be heard: there is no {typeof(T).Name} in the loaded scenes.");
        return player;
    }
}
