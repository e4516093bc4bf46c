namespace QUIB.Framework;

/// <summary>
/// Counts the taps on things that are meant to be dragged. Who only taps has not seen yet how they move, so every third tap asks
/// for somebody to show it: <c>if (taps.AskForHelp()) ShowWay()</c>.
/// </summary>
public sealed class VainTaps
{
    const int UntilHelp = 3;

    int taps;

    /// <summary>Called with each tap.</summary>
    public bool AskForHelp() => ++taps % UntilHelp == 0;

    /// <summary>The child has dragged something.</summary>
    public void Restart() => taps = 0;
}
