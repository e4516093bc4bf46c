namespace Engine;

/// <summary>
/// An event that anybody may follow: <c>CardFlipped += Play</c>. A component that listens is forgotten when it ends.
/// </summary>
public sealed class Signal
{
    Action? listeners;

    public void operator +=(Action listener)
    {
        listeners += listener;
        if (listener.Target is Component owner)
            owner.Buried += () => listeners -= listener;
    }

    public void operator -=(Action listener) => listeners -= listener;

    public void Raise() => listeners.Raise();
}
