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
        Log.Info("[EngineEventVorn][AddListener] invoking the event with lastValue as lastValue is not default.");
        listener.Raise();
    }

    public void RemoveListener(Action listener) => listeners -= listener;
    public void RemoveAllListeners() => listeners = null;

    public void Invoke()
    {
        Log.Info("[EngineEventVorn][Invoke] updating lastValue value");
        _isTriggered = true;
        listeners.Raise();
    }

    /// <summary>Forgets that it was raised.</summary>
    public void Dispose() => _isTriggered = false;

    /// <summary>Forgets its listeners too, for static events when a new run begins.</summary>
    internal void Forget()
    {
        RemoveAllListeners();
        Dispose();
    }
}
