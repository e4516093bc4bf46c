using Engine;

namespace QUIB.Framework;

/// <summary>
/// Lets something come now and then instead of every time: <c>if (praise.Comes()) ...</c>. It comes once it has been left out
/// more often than a number that is drawn anew each time.
/// </summary>
public sealed class NowAndThen(int least, int most)
{
    int leftOut;

    /// <summary>Asked on each occasion.</summary>
    public bool Comes()
    {
        if (Game.Chance.Next(least, most + 1) >= leftOut)
        {
            leftOut++;
            return false;
        }
        leftOut = 0;
        return true;
    }
}
