using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Light that falls on one side of a thing, such as that of a fire at night. It multiplies the thing's colours.</summary>
/// <param name="Way">Toward the light, y down, at most 1 long: the shorter, the more it comes from the front.</param>
/// <param name="Bright">What the side toward the light looks like.</param>
/// <param name="Dark">What the other side looks like.</param>
public readonly record struct SideLight(Vector2 Way, Colour Bright, Colour Dark)
{
    /// <param name="place">From the thing's middle, where 1 is its edge.</param>
    public Colour At(Vector2 place) => Colour.Mix(Dark, Bright, Math.Clamp(0.65f + 0.75f * Vector2.Dot(place, Way), 0, 1));

    /// <summary>The same light over a whole rectangle.</summary>
    internal SKShader Over(SKRect area)
    {
        var way = Way.Length() < 0.01f ? new(0.01f, 0) : Way;
        var middle = new Vector2(area.MidX, area.MidY);
        var reach = way / way.Length() * MathF.Max(area.Width, area.Height) / 2;
        var (from, to) = (middle - reach, middle + reach);
        return SKShader.CreateLinearGradient(new SKPoint(from.X, from.Y), new SKPoint(to.X, to.Y),
            [At(-way / way.Length()), At(way / way.Length())], SKShaderTileMode.Clamp);
    }
}
