namespace Zorla.Sound;

public enum Kind { Line, Effect, Ambience, Music }

/// <summary>How one sound is made.</summary>
/// <param name="Name">Bank and name, as the game asks for it: "map/mapBtn".</param>
/// <param name="Text">All that decides how it sounds. If this changes, it is made again.</param>
/// <param name="Level">Decibels above or below what is usual for its kind.</param>
/// <param name="Loops">Its end leads into its beginning.</param>
/// <param name="Words">What is said, if it is a line.</param>
public sealed record Recipe(string Name, Kind Kind, string Text, double Level, bool Loops, Func<Clip> Make, string? Words = null)
{
    /// <summary>
    /// A name that begins with _ is only an ingredient of other sounds. Lines lie in files even then, for others to take.
    /// </summary>
    public bool IsIngredient => Words == null && Path.GetFileName(Name)[0] == '_';
}
