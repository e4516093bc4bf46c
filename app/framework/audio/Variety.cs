using Engine;

namespace QUIB.Framework;

/// <summary>
/// Several ways to say or show one thing, by chance: <c>praise = new(bank.VOwell, bank.VOyes, bank.VOgreat)</c>, then
/// <c>praise.Next()?.Play()</c>. All of them come before one comes again, and none comes twice running.
/// </summary>
public sealed class Variety<T>(params IReadOnlyList<T> ways)
{
    /// <summary>The order of this round.</summary>
    int[] round = [];

    int next;

    /// <summary>Nothing when there is no way at all.</summary>
    public T? Next()
    {
        if (ways.Count == 0)
            return default;
        if (next == round.Length)
            BeginRound();
        return ways[round[next++]];
    }

    void BeginRound()
    {
        var last = round.LastOrDefault(-1);
        round = [.. Enumerable.Range(0, ways.Count)];
        Game.Chance.Shuffle(round);
        if (round[0] == last)
            (round[0], round[^1]) = (round[^1], round[0]);
        next = 0;
    }
}
