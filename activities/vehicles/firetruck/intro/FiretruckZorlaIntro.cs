using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Firetruck;

/// <summary>Zorla beside the truck, whom a tap lets climb in.</summary>
public sealed class FiretruckZorlaIntro : Component, IPointerDown
{
    bool tapped;

    public required FiretruckHintTarget Hint;

    public event Action? Tapped;

    void IPointerDown.OnPointerDown(PointerData pointer)
    {
        Tapped.Raise();
        if (!tapped)
            Burst.At(Object);
        tapped = true;
    }
}
