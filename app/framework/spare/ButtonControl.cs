using Engine;

namespace QUIB.Framework;

/// <summary>One wheel of a counter. When it comes past its end, it takes the next wheel along.</summary>
public sealed class ButtonControl : Component
{
    public ButtonControl? nextDigit;

    /// <summary>Marks that the wheel stands at its first or last digit.</summary>
    public required Toggle first;
    public required Toggle last;

    public required Carousel rotator;

    public void Move(bool forward)
    {
        if (nextDigit.Exists() && (forward ? last : first).IsOn)
            nextDigit.Move(forward);
        rotator.Step(forward);
    }
}
