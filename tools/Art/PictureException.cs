namespace Zorla.Art;

/// <summary>A picture that cannot be drawn; the message names it and says why, in one line.</summary>
public sealed class PictureException(string picture, string reason)
    : Exception($"{picture}: {reason.ReplaceLineEndings(" ")}");
