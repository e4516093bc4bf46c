using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>For what children, who press everything, shall not do: <c>GrownUps.Only(Game.Quit)</c>.</summary>
public static class GrownUps
{
    /// <summary>Asks at the gate first, if there is one.</summary>
    public static void Only(Action then)
    {
        if (AppController.Instance.OrNone()?.ParentalAgeGate is { } gate)
            gate.RevealForOneTimeVerification(then, null);
        else
            then();
    }
}
