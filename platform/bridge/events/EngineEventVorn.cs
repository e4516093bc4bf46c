using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>An event that remembers that it was raised: whoever listens later is called at once.</summary>
public sealed class EngineEventVorn : IDisposable
{
    Action? listeners;
    bool _isTriggered;

    public void AddListener(Action? listener)
    {
        listeners += listener;
        if (!_isTriggered)
            return;
        listener.Raise();
    }

    public void RemoveListener(Action listener) => listeners -= listener;
    public void RemoveAllListeners() => listeners = null;

    public void Invoke()
    {
        _isTriggered = true;
        listeners.Raise();
    }

    /// <summary>Forgets that it was raised.</summary>
    public void Dispose() => _isTriggered = false;
}
