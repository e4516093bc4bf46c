using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>One of the little pictures that a wand strews.</summary>
public sealed record FXStamps(Texture Sprite)
{
    /// <summary>How it lands, with a <see cref="StampAnimation"/>; without one it only drops.</summary>
    public Blueprint? StampAnime { get; init; }

    /// <summary>What flies up around it, its first picture in the colour of <see cref="AdditionalStampTint"/>.</summary>
    public Blueprint? AdditionalStampAnimation { get; init; }

    public Colour AdditionalStampTint { get; init; } = Colour.White;
}
