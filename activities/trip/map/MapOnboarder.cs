using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome;

/// <summary>Helps whoever looks at the map for a while without choosing where to go.</summary>
public sealed class MapOnboarder : Component
{
    const float SecondsToHelp = 5;

    public required MotorhomeMiniGameList Map;
    public required Tutorial Tutorial;

    public static Signal Waiting = new();

    protected override void OnEnable() => Tutorial.Guide(new GameStep
    {
        NextMove = () => Map.NextPlace is { } place ? new Way.Tap(place) : null,
        Say = Waiting.Raise,
        SecondsToHelp = SecondsToHelp,
    });

    protected override void OnDisable()
    {
        if (Tutorial.Exists())
            Tutorial.End();
    }
}
