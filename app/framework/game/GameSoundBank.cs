using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>
/// What is heard in every game: music and ambience from the start of its scene to the end screen, and the spoken instruction when
/// play begins. Each game's own bank adds its effects. Banks follow the games' events; games know nothing of them.
/// </summary>
/// <typeparam name="TScene">The scene to whose start it listens.</typeparam>
public abstract class GameSoundBank<TScene> : SoundController where TScene : GameSceneController<TScene>
{
    public AudioSource music = null!;
    public AudioSource ambience = null!;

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
        ambience.Play();
    }

    /// <summary>The child may touch the game now: time to say what to do.</summary>
    protected abstract void GameStarted();

    protected virtual void OnActivityComplete() => music.Stop();
}
