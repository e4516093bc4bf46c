using Engine;

namespace QUIB.Framework;

public interface IEngineRandomizer
{
    int Range(int min, int maxExclusive);
}

public sealed class EngineRandomizer : IEngineRandomizer
{
    public int Range(int min, int maxExclusive) => Game.Chance.Next(min, maxExclusive);
}
