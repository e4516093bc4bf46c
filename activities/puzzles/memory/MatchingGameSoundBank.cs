using Engine;
using QUIB.Framework;
using static QUIB.Activities.Memory.MatchingGameController;

namespace QUIB.Activities.Memory;

public sealed class MatchingGameSoundBank(SceneObject it) : GameSoundBank<MatchingGameSceneController>(it, "memory")
{
    /// <summary>The faces are seen first, then Zorla explains.</summary>
    const float InstructionDelay = 2;

    public readonly AudioSource matchSuccess = it.Sound("memory/matchSuccess", play => correctCard += play, play => correctCard -= play);
    public readonly AudioSource matchwrong = it.Sound("memory/matchwrong", play => incorrectCard += play, play => incorrectCard -= play);
    public readonly AudioSource flip = it.Sound("memory/flip", play => cardFlipped += play, play => cardFlipped -= play);
    public readonly AudioSource hint = it.Sound("memory/hint", play => hintShown += play, play => hintShown -= play);
    public readonly AudioSource flipAll = it.Sound("memory/flipAll", play => finalPairFlipped += play, play => finalPairFlipped -= play);

    /// <summary>The spoken instruction.</summary>
    public readonly AudioSource VOmatch = it.Sound("memory/VOmatch");

    protected override void GameStarted() => VOmatch.PlayDelayed(InstructionDelay);
}
