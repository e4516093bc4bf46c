using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>The screen at the end of an activity, with replay and what may come next.</summary>
public class ActivityCompleteController : StandardController
{
    public static event Action? revealed;
    public static event Action? replayPressed;

    protected static void RaiseRevealed() => revealed.Raise();

    protected static void RaiseReplayPressed() => replayPressed.Raise();
}
