using Engine;

namespace QUIB.Framework;

/// <summary>The colours that words and plain surfaces have on every screen.</summary>
public static class Palette
{
    public static readonly Colour Ink = "#3a2b33";

    /// <summary>For words that explain what stands above them.</summary>
    public static readonly Colour SoftInk = "#6b5a62";

    public static readonly Colour Paper = "#f7f1e3";
}
