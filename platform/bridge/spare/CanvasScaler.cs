using System.Numerics;
using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>
/// Lets a canvas keep its width in units (0), its height (1), or something between them on screens of another shape.
/// </summary>
public sealed class CanvasScaler : Component
{
    float match;

    public Vector2 referenceResolution = new(2048, 1152);

    public float matchWidthOrHeight
    {
        get => match;
        set
        {
            match = value;
            Apply();
        }
    }

    protected override void OnCreate() => Apply();

    void Apply()
    {
        var (wide, high) = (Screen.Width / referenceResolution.X, Screen.Height / referenceResolution.Y);
        if (Get<Canvas>() is { } canvas)
            canvas.ReferenceWidth = Screen.Width / (MathF.Pow(wide, 1 - match) * MathF.Pow(high, match));
    }
}
