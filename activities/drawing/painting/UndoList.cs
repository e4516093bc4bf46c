using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>What was on the page before each of the last changes.</summary>
/// <param name="stickers">Goes with the page.</param>
public sealed class UndoList(Texture page, byte[] stickers)
{
    readonly List<byte[]> before = [];
    readonly List<byte[]> after = [];

    // Memory that is used for the first time takes much longer than to copy the page. So what is free is used again, and the next
    // piece is made ready beside the game.
    readonly Stack<byte[]> spare = [];
    Task<byte[]> fresh = Task.Run(() => MakeState(page, stickers));

    /// <summary>Each takes five megabytes.</summary>
    public int MostStates { get; set; } = 11;

    public event Action? Changed;

    /// <summary>The page is about to change: what still spreads over it, or lands there, comes to its end now.</summary>
    public event Action? Changing;

    /// <summary>How many changes are still on their way to the page. They can be taken back already.</summary>
    public int Coming
    {
        get;
        set
        {
            field = value;
            Changed.Raise();
        }
    }

    /// <summary>Goes up with each change: who remembers it knows later whether another one has followed.</summary>
    public int Kept { get; private set; }

    public bool HasUndo => before.Count + Coming > 0;

    public bool HasRedo => after.Count > 0 && Coming == 0;

    /// <summary>Brings all that is under way on the page to its end.</summary>
    public void Settle() => Changing.Raise();

    /// <summary>Called right before the page changes.</summary>
    public void Keep()
    {
        Settle();
        Drop(after);
        while (before.Count >= MostStates)
        {
            spare.Push(before[0]);
            before.RemoveAt(0);
        }
        before.Add(CopyPage());
        Kept++;
        Changed.Raise();
    }

    public void Undo()
    {
        Settle();
        Step(before, after);
    }

    public void Redo()
    {
        Settle();
        Step(after, before);
    }

    /// <summary>Makes the last change one that never was.</summary>
    public void Disown()
    {
        Step(before, after);
        Drop(after);
        Changed.Raise();
    }

    /// <summary>Another page begins.</summary>
    public void Forget()
    {
        Drop(before);
        Drop(after);
        Changed.Raise();
    }

    void Step(List<byte[]> from, List<byte[]> to)
    {
        if (from.Count == 0)
            return;
        to.Add(CopyPage());
        var state = from[^1];
        from.RemoveAt(from.Count - 1);
        page.Paint(_ => state.AsSpan(stickers.Length).CopyTo(page.Rows));
        state.AsSpan(0, stickers.Length).CopyTo(stickers);
        spare.Push(state);
        Changed.Raise();
    }

    byte[] CopyPage()
    {
        if (!spare.TryPop(out var state))
        {
            state = fresh.Result;
            fresh = Task.Run(() => MakeState(page, stickers));
        }
        stickers.CopyTo(state, 0);
        page.Rows.CopyTo(state.AsSpan(stickers.Length));
        return state;
    }

    void Drop(List<byte[]> states)
    {
        states.ForEach(spare.Push);
        states.Clear();
    }

    static byte[] MakeState(Texture page, byte[] stickers)
    {
        var state = new byte[stickers.Length + page.Width * page.Height * 4];
        Array.Fill(state, byte.MaxValue);
        return state;
    }
}
