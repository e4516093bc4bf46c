using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>As the event of one value; it calls a late listener when either value is not its type's default.</summary>
public sealed class EngineEventVorn<T1, T2> : IDisposable
{
    Action<T1, T2>? listeners;
    T1? _lastValue0;
    T2? _lastValue1;

    public void AddListener(Action<T1, T2>? listener)
    {
        listeners += listener;
        if (EqualityComparer<T1?>.Default.Equals(_lastValue0, default)
            && EqualityComparer<T2?>.Default.Equals(_lastValue1, default))
            return;
        listener.Raise(_lastValue0!, _lastValue1!);
    }

    public void RemoveListener(Action<T1, T2> listener) => listeners -= listener;
    public void RemoveAllListeners() => listeners = null;

    public void Invoke(T1 first, T2 second)
    {
        _lastValue0 = first;
        _lastValue1 = second;
        listeners.Raise(first, second);
    }

    public void Dispose()
    {
        _lastValue0 = default;
        _lastValue1 = default;
    }
}
