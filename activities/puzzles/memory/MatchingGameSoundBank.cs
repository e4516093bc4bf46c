using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Memory;

public sealed class MatchingGameSoundBank : GameSoundBank<MatchingGameSceneController>
{
    /// <summary>The faces are seen first, then Zorla explains.</summary>
    const float InstructionDelay = 2;

    public AudioSource matchSuccess = null!;
    public AudioSource matchwrong = null!;
    public AudioSource flip = null!;
    public AudioSource hint = null!;
    public AudioSource flipAll = null!;

    /// <summary>The spoken instruction.</summary>
    public AudioSource VOmatch = null!;

    protected override void StartListening()
    {
        base.StartListening();
        MatchingGameController.cardFlipped += cardFlipped;
        MatchingGameController.correctCard += correctCard;
        MatchingGameController.hintShown += hintShown;
        MatchingGameController.incorrectCard += incorrectCard;
        MatchingGameController.finalPairFlipped += finalFlip;
    }

    protected override void StopListening()
    {
        base.StopListening();
        MatchingGameController.cardFlipped -= cardFlipped;
        MatchingGameController.correctCard -= correctCard;
        MatchingGameController.hintShown -= hintShown;
        MatchingGameController.incorrectCard -= incorrectCard;
        MatchingGameController.finalPairFlipped -= finalFlip;
    }

    protected override void GameStarted() => VOmatch.PlayDelayed(InstructionDelay);

    void cardFlipped() => flip.Play();

    void correctCard() => matchSuccess.Play();

    void hintShown() => hint.Play();

    void incorrectCard() => matchwrong.Play();

    void finalFlip() => flipAll.Play();
}
