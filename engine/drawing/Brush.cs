using SkiaSharp;

namespace Engine;

/// <summary>What a graphic needs to know of its surroundings while it draws.</summary>
/// <param name="Alpha">Product of all canvas groups above.</param>
/// <param name="Shape">A picture whose shape clips the graphic, as a shader in the graphic's own units; null for most.</param>
/// <param name="Scale">How many pixels of the screen one own unit takes.</param>
/// <param name="Limits">The part of the graphic, in own units with y down, beyond which such a shape shows nothing.</param>
public readonly record struct Brush(float Alpha, SKShader? Shape, float Scale = 1, SKRect Limits = default)
{
    /// <summary>The rectangle up to which the picture's outermost rows go on; empty for most.</summary>
    public SKRect Onward { get; init; }
}
