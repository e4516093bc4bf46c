/*
 * Turns the memory game's static signals into reactions: a found pair cheers, a mismatch
 * surprises, and showing all faces, also at the start, pleases.
 */
using QUIB.Framework;

namespace QUIB.Activities.Memory;

public sealed class CardWatcher : Onlooker
{
    protected override void OnStart()
    {
        MatchingGameController.correctCard += Cheer;
        MatchingGameController.incorrectCard += Wonder;
        MatchingGameController.hintShown += LookUp;
    }

    void Cheer() => React("cheer");

    void Wonder() => React("surprise");

    void LookUp() => React("happy");
}
