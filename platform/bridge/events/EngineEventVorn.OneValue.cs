using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>
/// An event that remembers its last value: whoever listens later is called at once with it, unless it is the type's
/// default (false, 0, none).
/// </summary>
public sealed class EngineEventVorn<T> : IDisposable
{
    Action<T>? listeners;
    T? _lastValue;

    public void AddListener(Action<T>? listener)
    {
        listeners += listener;
        if (EqualityComparer<T?>.Default.Equals(_lastValue, default))
            return;
        listener.Raise(_lastValue!);
    }

    public void RemoveListener(Action<T> listener) => listeners -= listener;
    public void RemoveAllListeners() => listeners = null;

    public void Invoke(T value)
    {
        _lastValue = value;
        listeners.Raise(value);
    }

    public void Dispose() => _lastValue = default;
}
