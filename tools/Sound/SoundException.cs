namespace Zorla.Sound;

/// <summary>A sound cannot be made; the message says which one and what to mend.</summary>
public sealed class SoundException(string what, string problem) : Exception($"{what}: {problem}");
