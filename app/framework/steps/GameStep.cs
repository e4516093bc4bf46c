using Engine;

namespace QUIB.Framework;

/// <summary>
/// One thing that a child has to do: <c>yield return Tutorial.Guide(new GameStep { ... })</c> goes on when it is done. The game
/// tells what the next move is; when and how it is shown is the same everywhere.
/// </summary>
public sealed class GameStep
{
    /// <summary>Left out for what lasts until the next step begins, or the game ends.</summary>
    public Func<bool> IsDone = () => false;

    /// <summary>
    /// Nothing while the child can only look on. The hand goes as soon as this answers with another move. While a child holds
    /// something, it answers with the way of just that: the hand then shows only where it goes.
    /// </summary>
    public required Func<Way?> NextMove;

    /// <summary>Says what to do. It is not called while somebody speaks.</summary>
    public Action? Say;

    /// <summary>How long nobody touches anything before help comes.</summary>
    public float SecondsToHelp = 7;

    /// <summary>For what is new to the child: the first move is shown so soon, unless the child tries it first.</summary>
    public float? SecondsToLesson;

    /// <summary>Nothing waits for it, and every touch is as good as another: who only taps needs no help.</summary>
    public bool IsPlay;

    /// <summary>Called after each touch and each help that led to none: there may be something else to show now.</summary>
    internal Action? ThinkAgain { get; private init; }

    /// <summary>
    /// For places to play, where much can be done and nothing must: these ideas take turns, as far as their moves are open.
    /// </summary>
    public static GameStep AnyOf(params GameStep[] ideas)
    {
        var turn = 0;
        return new()
        {
            NextMove = () => Current()?.NextMove(), Say = () => Current()?.Say?.Invoke(),
            ThinkAgain = () =>
            {
                turn = Array.IndexOf(ideas, Current()) + 1;
                // It keeps its turn while it is open, whatever else becomes possible meanwhile.
                turn = Math.Max(Array.IndexOf(ideas, Current()), 0);
            },
            SecondsToLesson = ideas[0].SecondsToLesson, IsPlay = true,
        };

        // What a child has in its hand comes first.
        GameStep? Current() => (Input.IsTouched ? Array.Find(ideas, idea => idea.NextMove()?.Finger != null) : null)
            ?? ideas.Skip(turn).Concat(ideas.Take(turn)).FirstOrDefault(idea => idea.NextMove() != null);
    }
}
