namespace QUIB.Framework;

/// <summary>
/// Several ways to say or show one thing, by chance and never the same twice running:
/// <c>praise = new(bank.VOwell, bank.VOyes, bank.VOgreat)</c>, then <c>praise.Next()?.Play()</c>.
/// </summary>
public sealed class Variety<T>(params IReadOnlyList<T> ways)
{
    int last = -1;

    /// <summary>Nothing when there is no way at all.</summary>
    public T? Next()
    {
        if (ways.Count == 0)
            return default;
        // Any but the last one: the others are one fewer, and those from the last one on move up.
        var next = Random.Shared.Next(last < 0 || ways.Count == 1 ? ways.Count : ways.Count - 1);
        if (last >= 0 && next >= last && ways.Count > 1)
            next++;
        return ways[last = next];
    }
}
