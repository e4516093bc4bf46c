/*
 * Calls its listeners through Events and drops a component's listener when its Buried is raised.
 */
namespace Engine;

public sealed class Signal<T>
{
    Action<T>? listeners;

    public void operator +=(Action<T> listener)
    {
        listeners += listener;
        if (listener.Target is Component owner)
            owner.Buried += () => listeners -= listener;
    }

    /// <summary>
    /// A listener added twice stays once.
    /// </summary>
    public void operator -=(Action<T> listener) => listeners -= listener;

    public void Raise(T value) => listeners.Raise(value);
}
