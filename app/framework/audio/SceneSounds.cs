using Engine;

namespace QUIB.Framework;

/// <summary>
/// Says all about a sound where a bank names it:
/// <c>public readonly AudioSource flip = it.Sound("memory/flip", cardFlipped);</c>
/// </summary>
public static class SceneSounds
{
    /// <summary>A source for a sound bank, as a child of its object.</summary>
    public static AudioSource Sound(this SceneObject it, string path, bool loops = false)
    {
        var name = path[(path.LastIndexOf('/') + 1)..];
        return it.Child(name).Add<AudioSource>(source => (source.Clip, source.Loop) = (Resources.Sound(path), loops));
    }

    /// <summary>The same for music, of which only the newest is heard.</summary>
    public static AudioSource Music(this SceneObject it, string path, bool loops = true)
    {
        var source = it.Sound(path, loops);
        source.IsTune = true;
        return source;
    }

    /// <summary>The same for a sound that plays whenever a signal comes, or some seconds after it.</summary>
    public static AudioSource Sound(this SceneObject it, string path, Signal on, float after = 0) =>
        it.Sound(path).PlaysOn(on, after);

    /// <summary>The same for a signal that says what it is about.</summary>
    public static AudioSource Sound<T>(this SceneObject it, string path, Signal<T> on, float after = 0) =>
        it.Sound(path).PlaysOn(on, after);

    /// <summary>One more signal with which a sound plays.</summary>
    public static AudioSource PlaysOn(this AudioSource source, Signal signal, float after = 0)
    {
        source.Object.With(new PlaysOnSignal(source, signal, after));
        return source;
    }

    public static AudioSource PlaysOn<T>(this AudioSource source, Signal<T> signal, float after = 0)
    {
        source.Object.With(new PlaysOnSignal<T>(source, signal, after));
        return source;
    }

    /// <summary>Sounds that are numbered from 1: <c>praise = new(it.Sounds("woodblock/VOyes0", 3))</c>.</summary>
    public static AudioSource[] Sounds(this SceneObject it, string path, int count) =>
        [.. Enumerable.Range(1, count).Select(number => it.Sound(path + number))];

    /// <summary>The same for lines that mean the same: <c>praise = Mouth(it, "Zorla").Ways("woodblock/VOyes0", 3)</c>.</summary>
    public static Variety<AudioSource> Ways(this SceneObject it, string path, int count) => new(it.Sounds(path, count));

    /// <summary>One of several ways to say something, by chance: "hello", "hello2", "hello3" and so on.</summary>
    public static SoundClip? AnyWay(string path, int ways) =>
        Resources.Sound(Game.Chance.Next(ways) is var way and > 0 ? path + (way + 1) : path);

    sealed class PlaysOnSignal(AudioSource source, Signal signal, float after) : Component
    {
        protected override void OnCreate() => signal += Play;

        void Play() => source.PlayDelayed(after);
    }

    sealed class PlaysOnSignal<T>(AudioSource source, Signal<T> signal, float after) : Component
    {
        protected override void OnCreate() => signal += Play;

        void Play(T about) => source.PlayDelayed(after);
    }
}
