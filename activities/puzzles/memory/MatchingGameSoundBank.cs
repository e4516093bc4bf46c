using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Memory;

public sealed class MatchingGameSoundBank : SoundController
{
    /// <summary>The faces are seen first, then Zorla explains.</summary>
    const float SecondsToInstruction = 2;

    public AudioSource music = null!;
    public AudioSource ambience = null!;
    public AudioSource matchSuccess = null!;
    public AudioSource matchwrong = null!;
    public AudioSource flip = null!;
    public AudioSource hint = null!;
    public AudioSource flipAll = null!;
    public AudioSource VOmatch = null!;

    protected override void StartListening()
    {
        base.StartListening();
        MatchingGameSceneController.started += SceneStarted;
        GameController.gameStarted += GameStarted;
        MatchingGameController.cardFlipped += cardFlipped;
        MatchingGameController.correctCard += correctCard;
        MatchingGameController.hintShown += hintShown;
        MatchingGameController.incorrectCard += incorrectCard;
        MatchingGameController.finalPairFlipped += finalFlip;
        ActivityCompleteController.revealed += OnActivityComplete;
    }

    protected override void StopListening()
    {
        base.StopListening();
        MatchingGameSceneController.started -= SceneStarted;
        GameController.gameStarted -= GameStarted;
        MatchingGameController.cardFlipped -= cardFlipped;
        MatchingGameController.correctCard -= correctCard;
        MatchingGameController.hintShown -= hintShown;
        MatchingGameController.incorrectCard -= incorrectCard;
        MatchingGameController.finalPairFlipped -= finalFlip;
        ActivityCompleteController.revealed -= OnActivityComplete;
    }

    void SceneStarted()
    {
        music.Play();
        ambience.Play();
    }

    void GameStarted() => VOmatch.PlayDelayed(SecondsToInstruction);

    void cardFlipped() => flip.Play();

    void correctCard() => matchSuccess.Play();

    void hintShown() => hint.Play();

    void incorrectCard() => matchwrong.Play();

    void finalFlip() => flipAll.Play();

    void OnActivityComplete() => music.Stop();
}
