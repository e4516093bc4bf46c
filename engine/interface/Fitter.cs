using System.Numerics;

namespace Engine;

/// <summary>A component that has a say in the size of its object.</summary>
public abstract class Fitter : LayoutPart, IFit
{
    public abstract Vector2 Fit(Vector2 size, Vector2 parentSize);
}
