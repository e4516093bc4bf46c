using Engine;
using QUIB.Framework;
using static QUIB.Activities.Jigsaw.PuzzlesGameController;

namespace QUIB.Activities.Jigsaw;

public sealed class PuzzleGameSoundBank(SceneObject it) : GameSoundBank<PuzzlesGameSceneController>(it, "jigsaw")
{
    const float InstructionDelay = 1.5f;
    const float ScatterDelay = 0.5f;
    const float FadeSeconds = 1;

    public readonly AudioSource pieceCorrect =
        it.Sound("jigsaw/pieceCorrect", play => pieceInCorrectPosition += play, play => pieceInCorrectPosition -= play);

    public readonly AudioSource pieceIncorrect =
        it.Sound("jigsaw/pieceIncorrect", play => pieceInIncorrectPosition += play, play => pieceInIncorrectPosition -= play);

    public readonly AudioSource piecesScatter =
        it.Sound("jigsaw/piecesScatter", play => piecesAnimationPlayed += play, play => piecesAnimationPlayed -= play, after: ScatterDelay);

    public readonly AudioSource pickupPiece =
        it.Sound("jigsaw/pickupPiece", play => piecePickedUp += play, play => piecePickedUp -= play);

    public readonly AudioSource Sparkle =
        it.Sound("jigsaw/Sparkle", play => showCompletedPuzzle += play, play => showCompletedPuzzle -= play);

    /// <summary>The spoken instruction.</summary>
    public readonly AudioSource VOpuzzle = it.Sound("jigsaw/VOpuzzle");

    /// <summary>What the music comes back to after a film.</summary>
    public float musicStartVolume = 1;

    protected override void StartListening()
    {
        base.StartListening();
        muteMusicVolume += MuteMusic;
        unmuteMusicVolume += UnmuteMusic;
    }

    protected override void StopListening()
    {
        base.StopListening();
        muteMusicVolume -= MuteMusic;
        unmuteMusicVolume -= UnmuteMusic;
    }

    protected override void SceneStarted()
    {
        base.SceneStarted();
        musicStartVolume = music.Volume;
    }

    protected override void GameStarted() => VOpuzzle.PlayDelayed(InstructionDelay);

    void MuteMusic() => Tween.Value(Object, musicStartVolume, 0, FadeSeconds, volume => music.Volume = volume);

    void UnmuteMusic() => Tween.Value(Object, 0, musicStartVolume, FadeSeconds, volume => music.Volume = volume);
}
