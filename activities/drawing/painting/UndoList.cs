using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>What was on the page before each of the last changes.</summary>
public sealed class UndoList(Texture page)
{
    const int MostStates = 11;

    readonly List<byte[]> before = [];
    readonly List<byte[]> after = [];

    // Their memory is used again: to ask for new one takes longer than to copy the page.
    readonly Stack<byte[]> spare = [];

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
        var state = spare.TryPop(out var used) ? used : new byte[page.Rows.Length];
        page.Rows.CopyTo(state);
        return state;
    }

    void Drop(List<byte[]> states)
    {
        states.ForEach(spare.Push);
        states.Clear();
    }
}
