using System.Numerics;

namespace Engine;

/// <summary>Tells how large its object wants to be, in layout groups and everywhere else.</summary>
public sealed class LayoutElement : Fitter
{
    Vector2 smallest;
    bool isIgnored;

    public float MinWidth
    {
        get => smallest.X;
        set => Change(ref smallest, smallest with { X = value });
    }

    public float MinHeight
    {
        get => smallest.Y;
        set => Change(ref smallest, smallest with { Y = value });
    }

    /// <summary>Layout groups leave the object where it is.</summary>
    public bool IsIgnored
    {
        get => isIgnored;
        set => Change(ref isIgnored, value);
    }

    public override Vector2 Fit(Vector2 size, Vector2 parentSize) => Vector2.Max(smallest, size);
}
