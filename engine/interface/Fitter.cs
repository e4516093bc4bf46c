using System.Numerics;

namespace Engine;

/// <summary>A component that has a say in the size of its object.</summary>
public abstract class Fitter : Component, IFit
{
    public abstract Vector2 Fit(Vector2 size, Vector2 parentSize);

    /// <summary>Sets a field on which the size depends; the new size counts at once.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        if (Object != null!)
            Object.Transform.ArrangeAgain();
    }
}
