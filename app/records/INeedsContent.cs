namespace QUIB.Framework;

/// <summary>A record that can be read, and yet may lack what its game cannot be played without.</summary>
public interface INeedsContent
{
    /// <summary>What is missing, as whoever described the activity would call it; none when it can be played.</summary>
    string? Lacks { get; }
}
