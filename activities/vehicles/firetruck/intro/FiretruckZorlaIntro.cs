using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Firetruck;

/// <summary>Zorla, whom a tap lets climb in once the truck is there. Before that she only feels it.</summary>
public sealed class FiretruckZorlaIntro : Component, IPointerDown
{
    public required FiretruckHintTarget Hint;

    public event Action? Tapped;

    void IPointerDown.OnPointerDown(PointerData pointer)
    {
        Tapped.Raise();
        Burst.At(Object);
    }
}
