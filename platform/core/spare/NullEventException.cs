namespace KVT.VornPlatform.Core;

/// <summary>An event was named that the event manager does not know.</summary>
public sealed class NullEventException(string message) : Exception(message);
