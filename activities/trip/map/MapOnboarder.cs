using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome;

/// <summary>Helps whoever looks at the map for a while without choosing where to go.</summary>
public sealed class MapOnboarder : Component
{
    const float SecondsToHelp = 5;

    /// <summary>Whoever comes back from a stop has just been asked where to go next.</summary>
    const float SecondsToAskAgain = 9;

    SceneObject? next;

    public required MotorhomeMiniGameList Map;
    public required Tutorial Tutorial;

    public static Signal Waiting = new();

    protected override void OnEnable() => Tutorial.Guide(new GameStep
    {
        NextMove = () => Map.NextPlace is { } place ? new Way.Tap(place) : null,
        Say = Waiting.Raise,
        SecondsToHelp = MotorhomeGameController.Instance!.HasBeenRun() ? SecondsToAskAgain : SecondsToHelp,
    });

    protected override void OnDisable()
    {
        if (Tutorial.Exists())
            Tutorial.End();
    }

    protected override void OnFrame()
    {
        if (Map.NextPlace == next)
            return;
        Beckon(false);
        next = Map.NextPlace;
        Beckon(true);
    }

    /// <summary>The sign of the next place rocks a little.</summary>
    void Beckon(bool beckons)
    {
        if (!next.Exists())
            return;
        var wobble = next.GetOrAdd<Wobble>();
        (wobble.Growth, wobble.Angle, wobble.IsHovered) = (1.08f, 4, beckons);
    }
}
