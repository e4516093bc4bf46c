using System.Numerics;

namespace Engine;

/// <summary>A component that places the children of its object: a grid, a row, a column.</summary>
public interface IArrange : IMeasure
{
    /// <summary>Sets places and sizes of the children; called only when something in the group has changed.</summary>
    void Arrange();
}

/// <summary>A component that decides the size of its own object, such as an aspect-ratio fitter.</summary>
public interface IFit : IMortal
{
    /// <summary>Answers the size that the object takes in place of the given one.</summary>
    Vector2 Fit(Vector2 size, Vector2 parentSize);

    bool Enabled { get; }
}

/// <summary>A component that knows how much room its content needs: a text, a layout group.</summary>
public interface IMeasure : IMortal
{
    /// <summary>The size that shows all of the content when the object is that wide.</summary>
    Vector2 Measure(float width);

    bool Enabled { get; }
}
