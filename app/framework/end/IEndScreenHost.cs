using Engine;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>What the end screen asks of the app around the games: its controller is one.</summary>
public interface IEndScreenHost
{
    /// <summary>An <see cref="ActivityTile"/>.</summary>
    Blueprint Tile { get; }

    /// <summary>What may come after the current activity.</summary>
    List<IActivityDataObject> FindNext(int most);

    void NavigateToActivityScene(IActivityDataObject? record, bool overrideAvailabilityCheck, bool bypassSameSceneCheck);
}
