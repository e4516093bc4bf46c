namespace KVT.VornPlatform.Core;

/// <summary>Events by name, where a name is a value of any enumeration.</summary>
public interface IEventManager
{
    void AddListener(Enum eventName, Action<Dictionary<string, object?>> listener);
    void RemoveListener(Enum eventName, Action<Dictionary<string, object?>> listener);
    void TriggerEvent(Enum eventName, Dictionary<string, object?> args);
}
