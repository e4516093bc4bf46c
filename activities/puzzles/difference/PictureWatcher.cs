/*
 * Lets an onlooker react to the game's static events, which OnStart subscribes to: finds, hints
 * and wrong touches each bring another gesture.
 */
using QUIB.Framework;

namespace QUIB.Activities.Difference;

public sealed class PictureWatcher : Onlooker
{
    protected override void OnStart()
    {
        DifferenceGameController.differenceSelected += Cheer;
        DifferenceGameController.hintShown += LookUp;
        ClickImage.incorrectDifferenceSelected += Wonder;
    }

    void Cheer(int found) => React("cheer");

    void LookUp() => React("happy");

    void Wonder() => React("surprise");
}
