using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>
/// What is heard in every game: music and ambience from the start of its scene to the end screen, and the spoken instruction when
/// play begins. Each game's own bank adds its effects. Banks follow the games' events; games know nothing of them.
/// </summary>
/// <typeparam name="TScene">The scene to whose start it listens.</typeparam>
/// <param name="it">The bank's own object; its sounds hang below.</param>
/// <param name="folder">The sounds' folder, with "music" in it, and "ambience" for a game that has one.</param>
public abstract class GameSoundBank<TScene>(SceneObject it, string folder) : SoundController
    where TScene : GameSceneController<TScene>
{
    /// <summary>How long a chime is listened to before somebody speaks.</summary>
    protected const float ChimeSeconds = 0.4f;

    public readonly AudioSource music = it.Music(folder + "/music");

    public readonly AudioSource? ambience =
        Resources.HasSound(folder + "/ambience") ? it.Sound(folder + "/ambience", loops: true) : null;

    protected override void StartListening()
    {
        base.StartListening();
        GameSceneController<TScene>.started += SceneStarted;
        GameController.gameStarted += GameStarted;
        ActivityCompleteController.revealed += OnActivityComplete;
    }

    protected virtual void SceneStarted()
    {
        music.Play();
        ambience?.Play();
    }

    /// <summary>The child may touch the game now: time to say what to do. Games in which others speak first leave it.</summary>
    protected virtual void GameStarted()
    {
    }

    protected virtual void OnActivityComplete() => music.Stop();

    /// <summary>Speaks a line. A dialog that speaks is not interrupted.</summary>
    public override void PlayVoiceOver(AudioSource? audioSource)
    {
        if (Scenes.Find<VoiceOverPlayer>() is not { IsSpeaking: true })
            base.PlayVoiceOver(audioSource);
    }

    /// <summary>For praise, or how many there are now: after the chime that the child has just earned.</summary>
    protected void PlayAfterChime(AudioSource line)
    {
        StopVoiceOver();
        line.PlayDelayed(ChimeSeconds);
        _currentVoiceOverSource = line;
    }

    /// <summary>
    /// Says what a tapped thing is called. It ends only the name before: nobody is interrupted for it, and quick fingers hear it
    /// to its end.
    /// </summary>
    protected void Name(AudioSource voice, SoundClip? name)
    {
        if (!IsSpeaking || _currentVoiceOverSource == voice && voice.Clip != name)
            Say(voice, name);
    }

    /// <summary>Several ways to say one thing through the same source: see <see cref="Say"/>.</summary>
    protected static Variety<SoundClip?> Lines(params string[] paths) => new([.. paths.Select(Resources.Sound)]);

    /// <summary>The same for lines that are numbered from 1.</summary>
    protected static Variety<SoundClip?> Lines(string path, int count) =>
        Lines([.. Enumerable.Range(1, count).Select(number => path + number)]);

    /// <summary>Speaks a line through a source, at once or some seconds later. Whoever speaks now falls silent.</summary>
    protected void Say(AudioSource voice, SoundClip? line, float after = 0)
    {
        StopVoiceOver();
        voice.Clip = line;
        voice.PlayDelayed(after);
        _currentVoiceOverSource = voice;
    }
}
