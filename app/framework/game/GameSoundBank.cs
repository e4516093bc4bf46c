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
public abstract class GameSoundBank<TScene>(SceneObject it, string folder) : SoundController where TScene : GameSceneController<TScene>
{
    public readonly AudioSource music = it.Sound(folder + "/music", loops: true);

    public readonly AudioSource? ambience =
        Resources.HasSound(folder + "/ambience") ? it.Sound(folder + "/ambience", loops: true) : null;

    protected override void StartListening()
    {
        base.StartListening();
        GameSceneController<TScene>.started += SceneStarted;
        GameController.gameStarted += GameStarted;
        ActivityCompleteController.revealed += OnActivityComplete;
    }

    protected override void StopListening()
    {
        base.StopListening();
        GameSceneController<TScene>.started -= SceneStarted;
        GameController.gameStarted -= GameStarted;
        ActivityCompleteController.revealed -= OnActivityComplete;
    }

    protected virtual void SceneStarted()
    {
        music.Play();
        ambience?.Play();
    }

    /// <summary>The child may touch the game now: time to say what to do.</summary>
    protected abstract void GameStarted();

    protected virtual void OnActivityComplete() => music.Stop();
}
