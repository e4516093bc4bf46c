using System.Numerics;

namespace QUIB.Framework;

/// <summary>
/// Lets something that repeats come the first time, the second, the fourth, the eighth, and so on:
/// <c>if (reminder.Comes()) ...</c>. Who only looks on shall not be talked at.
/// </summary>
/// <param name="first">2 leaves out the first time.</param>
public sealed class EverRarer(int first = 1)
{
    int times;

    /// <summary>Asked on each occasion.</summary>
    public bool Comes() => ++times >= first && BitOperations.IsPow2(times);

    /// <summary>The child is busy again.</summary>
    public void Restart() => times = 0;
}
