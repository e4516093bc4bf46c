using Engine;

namespace QUIB.Framework;

public interface IEngineRandomizer
{
    int Range(int min, int maxExclusive);
}

/// <summary>Gives no number twice running: nobody wants to hear the same sentence again at once.</summary>
public sealed class EngineRandomizer : IEngineRandomizer
{
    int? last;

    public int Range(int min, int maxExclusive)
    {
        var drawn = Game.Chance.Next(min, maxExclusive);
        if (drawn == last)
            drawn = drawn + 1 < maxExclusive ? drawn + 1 : min;
        last = drawn;
        return drawn;
    }
}
