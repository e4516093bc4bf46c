using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Firetruck;

/// <summary>Zorla beside the truck, whom a tap lets climb in.</summary>
public sealed class FiretruckZorlaIntro : Component, IPointerDown
{
    bool tapped;

    public required FiretruckHintTarget Hint;

    void IPointerDown.OnPointerDown(PointerData pointer)
    {
        FiretruckGameController.Instance.IntroScene.GetOnBus();
        if (!tapped)
            Burst.At(Object);
        tapped = true;
    }
}
