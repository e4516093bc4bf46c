using Engine;

namespace QUIB.Activities.Garage;

/// <summary>A hood that opens at one tap and closes at the next.</summary>
public sealed class HobbardGarageCarHood : Component, IPointerClick
{
    const float OpenAngle = 45;

    public bool isOpened { get; private set; }

    public void OnPointerClick(PointerData pointer)
    {
        isOpened = !isOpened;
        Tween.RotateTo(Object, isOpened ? OpenAngle : 0, 1).Ease(Ease.InOutSine);
    }
}
