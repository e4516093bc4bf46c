/*
 * Keeps one combined delegate per enum value, which TriggerEvent passes to Raise; only AddListener
 * creates an entry, so removing from or triggering a value that never had a listener throws
 * NullEventException.
 */
namespace KVT.VornPlatform.Core;

public sealed class EventManager : IEventManager
{
    readonly Dictionary<Enum, Action<Dictionary<string, object?>>?> events = [];

    public void AddListener(Enum eventName, Action<Dictionary<string, object?>> listener)
    {
        if (listener is null)
            throw new ArgumentNullException(nameof(listener),
                "The Action passed as 'listener' to EventManager.AddListener was null.");
        // A missing entry reads as null, and null + listener is the listener; one added twice runs
        // twice.
        events[eventName] = events.GetValueOrDefault(eventName) + listener;
    }

    public void RemoveListener(Enum eventName, Action<Dictionary<string, object?>> listener)
    {
        if (listener is null)
            throw new ArgumentNullException(nameof(listener),
                "The Action passed as 'listener' to EventManager.RemoveListener was null.");
        if (!events.TryGetValue(eventName, out var listeners))
            throw new NullEventException("The accessed event does not exist.");
        // Taking off the last listener stores null but keeps the key, so a later trigger does
        // nothing rather than throw.
        events[eventName] = listeners - listener;
    }

    public void TriggerEvent(Enum eventName, Dictionary<string, object?> args)
    {
        if (args is null)
            throw new ArgumentNullException(nameof(args),
                "The Dictionary object passed as 'args' to EventManager.TriggerEvent was null.");
        if (!events.TryGetValue(eventName, out var listeners))
            throw new NullEventException("The triggered event does not exist.");
        listeners.Raise(args);
    }
}
