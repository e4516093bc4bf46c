namespace Zorla.Sound;

/// <summary>How one character sounds: everything that tells their voice from the others'.</summary>
/// <param name="Pitch">Half tones above the recorded speaker, a grown woman.</param>
/// <param name="Size">Length of the throat against hers: below 1 is a child, above 1 a big person.</param>
/// <param name="Speed">Words come faster above 1.</param>
/// <param name="Lively">How far the melody of speech swings; 1 is calm reading.</param>
/// <param name="Breath">Share of air in the voice, 0 to 1.</param>
public sealed record Voice(string Name, double Pitch, double Size, double Speed, double Lively, double Breath);
