namespace KVT.VornPlatform.Core;

/// <summary>A part of the platform could not start.</summary>
public sealed class InitializationException(string message) : Exception(message);
