using System.Numerics;

namespace Engine;

public enum AspectMode
{
    WidthControlsHeight,
    HeightControlsWidth,

    /// <summary>As large as the parent allows.</summary>
    FitInParent,

    /// <summary>As small as covers the whole parent.</summary>
    CoverParent,
}

/// <summary>Keeps its object at one ratio of width to height. A new ratio counts at once.</summary>
public sealed class AspectFitter : Fitter
{
    float ratio = 1;
    AspectMode mode;

    public float Ratio
    {
        get => ratio;
        set => Change(ref ratio, Math.Clamp(value, 0.001f, 1000));
    }

    public AspectMode Mode
    {
        get => mode;
        set => Change(ref mode, value);
    }

    public override Vector2 Fit(Vector2 size, Vector2 parentSize) => mode switch
    {
        AspectMode.WidthControlsHeight => size with { Y = size.X / ratio },
        AspectMode.HeightControlsWidth => size with { X = size.Y * ratio },
        _ => parentSize.X < parentSize.Y * ratio == (mode == AspectMode.FitInParent)
            ? new(parentSize.X, parentSize.X / ratio)
            : new(parentSize.Y * ratio, parentSize.Y),
    };
}
