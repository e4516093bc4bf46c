namespace Engine;

/// <summary>
/// A list of things to do when a finger meets the object, made and changed while the game runs. It takes only the kinds for
/// which it has entries; all others go to the objects above.
/// </summary>
public sealed class EventTrigger : Component
{
    readonly List<(PointerKind Kind, Action<PointerData> Call)> entries = [];

    public EventTrigger On(PointerKind kind, Action<PointerData> call)
    {
        entries.Add((kind, call));
        return this;
    }

    public void Remove(PointerKind kind, Action<PointerData> call) => entries.Remove((kind, call));

    public void Clear() => entries.Clear();

    internal bool Has(PointerKind kind)
    {
        foreach (var entry in entries)
        {
            if (entry.Kind == kind)
                return true;
        }
        return false;
    }

    internal void Call(PointerKind kind, PointerData pointer)
    {
        foreach (var entry in entries.ToArray())
        {
            if (entry.Kind == kind)
                entry.Call.Raise(pointer);
        }
    }
}
