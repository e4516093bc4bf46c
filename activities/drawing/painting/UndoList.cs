using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>What was on the page before each of the last changes.</summary>
public sealed class UndoList(Texture page)
{
    const int MostStates = 11;

    readonly List<byte[]> before = [];
    readonly List<byte[]> after = [];

    // Memory that is used for the first time takes much longer than to copy the page. So what is free is used again, and the next
    // piece is made ready beside the game.
    readonly Stack<byte[]> spare = [];
    Task<byte[]> fresh = Task.Run(MakeState);

    public event Action? Changed;

    public bool HasUndo => before.Count > 0;

    public bool HasRedo => after.Count > 0;

    /// <summary>Called right before the page changes.</summary>
    public void Keep()
    {
        Drop(after);
        if (before.Count == MostStates)
        {
            spare.Push(before[0]);
            before.RemoveAt(0);
        }
        before.Add(CopyPage());
        Changed.Raise();
    }

    public void Undo() => Step(before, after);

    public void Redo() => Step(after, before);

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
        page.Paint(_ => state.CopyTo(page.Rows));
        spare.Push(state);
        Changed.Raise();
    }

    byte[] CopyPage()
    {
        if (!spare.TryPop(out var state))
        {
            state = fresh.Result;
            fresh = Task.Run(MakeState);
        }
        page.Rows.CopyTo(state);
        return state;
    }

    void Drop(List<byte[]> states)
    {
        states.ForEach(spare.Push);
        states.Clear();
    }

    static byte[] MakeState()
    {
        var state = new byte[ZorlaCanvasController.PageSize * ZorlaCanvasController.PageSize * 4];
        Array.Fill(state, byte.MaxValue);
        return state;
    }
}
