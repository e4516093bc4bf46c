namespace Engine;

/// <summary>The <see cref="Player"/> could not go on; the message says why and what was on the screen.</summary>
public sealed class PlayException(string message) : Exception(message);
