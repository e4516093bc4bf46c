using System.Numerics;

namespace Engine;

/// <summary>Makes its object as large as the text or layout group on it needs.</summary>
public sealed class ContentFitter : Fitter
{
    bool width = true;

    public bool FitsWidth
    {
        get => width;
        set => Change(ref width, value);
    }

    public override Vector2 Fit(Vector2 size, Vector2 parentSize)
    {
        foreach (var component in Object.Components)
        {
            if (component is not IMeasure { Enabled: true, IsDestroyed: false } content)
                continue;
            // A text that may choose its width does not wrap.
            var needed = content.Measure(width ? 0 : size.X);
            return new(width ? needed.X : size.X, needed.Y);
        }
        return size;
    }
}
