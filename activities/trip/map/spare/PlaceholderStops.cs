using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome;

/// <summary>An empty screen in the trip's colour, to try the way to a new stop before there is a game.</summary>
public abstract class PlaceholderStop : MinigameController
{
    public required Image Background;

    protected override void OnStart()
    {
        base.OnStart();
        Background.Colour = MotorhomeGameController.Instance?.MasterData.BackgroundColour ?? Colour.Clear;
    }
}

public sealed class Minigame2Controller : PlaceholderStop;

public sealed class Minigame3Controller : PlaceholderStop;

public sealed class Minigame4Controller : PlaceholderStop;

public sealed class Minigame5Controller : PlaceholderStop;
