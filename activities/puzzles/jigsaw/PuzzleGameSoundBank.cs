using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Jigsaw;

public sealed class PuzzleGameSoundBank : GameSoundBank<PuzzlesGameSceneController>
{
    const float InstructionDelay = 1.5f;
    const float ScatterDelay = 0.5f;
    const float FadeSeconds = 1;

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
        PuzzlesGameController.pieceInCorrectPosition += PieceInCorrectPosition;
        PuzzlesGameController.pieceInIncorrectPosition += PieceInIncorrectPosition;
        PuzzlesGameController.piecesAnimationPlayed += PiecesScattered;
        PuzzlesGameController.piecePickedUp += PiecePickedup;
        PuzzlesGameController.showCompletedPuzzle += PuzzleCompleted;
        PuzzlesGameController.muteMusicVolume += MuteMusic;
        PuzzlesGameController.unmuteMusicVolume += UnmuteMusic;
    }

    protected override void StopListening()
    {
        base.StopListening();
        PuzzlesGameController.pieceInCorrectPosition -= PieceInCorrectPosition;
        PuzzlesGameController.pieceInIncorrectPosition -= PieceInIncorrectPosition;
        PuzzlesGameController.piecesAnimationPlayed -= PiecesScattered;
        PuzzlesGameController.piecePickedUp -= PiecePickedup;
        PuzzlesGameController.showCompletedPuzzle -= PuzzleCompleted;
        PuzzlesGameController.muteMusicVolume -= MuteMusic;
        PuzzlesGameController.unmuteMusicVolume -= UnmuteMusic;
    }

    protected override void SceneStarted()
    {
        base.SceneStarted();
        musicStartVolume = music.Volume;
    }

    protected override void GameStarted() => VOpuzzle.PlayDelayed(InstructionDelay);

    void PieceInCorrectPosition() => pieceCorrect.Play();

    void PieceInIncorrectPosition() => pieceIncorrect.Play();

    void PiecesScattered() => piecesScatter.PlayDelayed(ScatterDelay);

    void PiecePickedup() => pickupPiece.Play();

    void PuzzleCompleted() => Sparkle.Play();

    void MuteMusic() => Tween.Value(Object, musicStartVolume, 0, FadeSeconds, volume => music.Volume = volume);

    void UnmuteMusic() => Tween.Value(Object, 0, musicStartVolume, FadeSeconds, volume => music.Volume = volume);
}
