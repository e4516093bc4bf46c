namespace KVT.VornPlatform.Core;

/// <summary>An event that needs a listener has none.</summary>
public sealed class NoListenerException(string message) : Exception(message);
