using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Jigsaw;

/// <summary>The sounds of the jigsaw. They follow the game's events; the game knows nothing of them.</summary>
public sealed class PuzzleGameSoundBank : SoundController
{
    const float InstructionDelay = 1.5f;
    const float ScatterDelay = 0.5f;
    const float FadeSeconds = 1;

    public AudioSource music = null!;
    public AudioSource ambience = null!;
    public AudioSource pieceCorrect = null!;
    public AudioSource pieceIncorrect = null!;
    public AudioSource piecesScatter = null!;
    public AudioSource pickupPiece = null!;
    public AudioSource Sparkle = null!;

    /// <summary>The spoken instruction.</summary>
    public AudioSource VOpuzzle = null!;

    /// <summary>What the music comes back to after a film.</summary>
    public float musicStartVolume = 1;

    protected override void StartListening()
    {
        base.StartListening();
        PuzzlesGameSceneController.started += SceneStarted;
        GameController.gameStarted += GameStarted;
        PuzzlesGameController.pieceInCorrectPosition += PieceInCorrectPosition;
        PuzzlesGameController.pieceInIncorrectPosition += PieceInIncorrectPosition;
        PuzzlesGameController.piecesAnimationPlayed += PiecesScattered;
        PuzzlesGameController.piecePickedUp += PiecePickedup;
        PuzzlesGameController.showCompletedPuzzle += PuzzleCompleted;
        PuzzlesGameController.muteMusicVolume += MuteMusic;
        PuzzlesGameController.unmuteMusicVolume += UnmuteMusic;
        ActivityCompleteController.revealed += OnActivityComplete;
    }

    protected override void StopListening()
    {
        base.StopListening();
        PuzzlesGameSceneController.started -= SceneStarted;
        GameController.gameStarted -= GameStarted;
        PuzzlesGameController.pieceInCorrectPosition -= PieceInCorrectPosition;
        PuzzlesGameController.pieceInIncorrectPosition -= PieceInIncorrectPosition;
        PuzzlesGameController.piecesAnimationPlayed -= PiecesScattered;
        PuzzlesGameController.piecePickedUp -= PiecePickedup;
        PuzzlesGameController.showCompletedPuzzle -= PuzzleCompleted;
        PuzzlesGameController.muteMusicVolume -= MuteMusic;
        PuzzlesGameController.unmuteMusicVolume -= UnmuteMusic;
        ActivityCompleteController.revealed -= OnActivityComplete;
    }

    void SceneStarted()
    {
        music.Play();
        ambience.Play();
        musicStartVolume = music.Volume;
    }

    void GameStarted() => VOpuzzle.PlayDelayed(InstructionDelay);

    void PieceInCorrectPosition() => pieceCorrect.Play();

    void PieceInIncorrectPosition() => pieceIncorrect.Play();

    void PiecesScattered() => piecesScatter.PlayDelayed(ScatterDelay);

    void PiecePickedup() => pickupPiece.Play();

    void PuzzleCompleted() => Sparkle.Play();

    void MuteMusic() => Tween.Value(Object, musicStartVolume, 0, FadeSeconds, volume => music.Volume = volume);

    void UnmuteMusic() => Tween.Value(Object, 0, musicStartVolume, FadeSeconds, volume => music.Volume = volume);

    void OnActivityComplete() => music.Stop();
}
