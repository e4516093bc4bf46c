namespace QUIB.Framework;

public interface IEngineRandomizer
{
    int Range(int min, int maxExclusive);
}

public sealed class EngineRandomizer : IEngineRandomizer
{
    public int Range(int min, int maxExclusive) => Random.Shared.Next(min, maxExclusive);
}
