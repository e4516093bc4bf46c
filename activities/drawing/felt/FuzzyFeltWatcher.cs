/*
 * Subscribes to two static signals of the felt game when it starts; praise brings a cheer only
 * when the counter allows, the garbage button surprise each time.
 */
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

/// <summary>Somebody who looks on while the board fills.</summary>
public sealed class FuzzyFeltWatcher : Onlooker
{
    readonly NowAndThen cheering = new(1, 3);

    protected override void OnStart()
    {
        FuzzyFeltGameController.CongratsVO += Cheer;
        FuzzyFeltGameController.garbageButtonPressed += Wonder;
    }

    void Cheer()
    {
        if (cheering.Comes())
            React("cheer");
    }

    void Wonder() => React("surprise");
}
