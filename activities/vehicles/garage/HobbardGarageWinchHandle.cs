using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>
/// Each tap winds the cable a little further, once the car is on it. Who takes the handle and turns it winds on and on.
/// </summary>
public sealed class HobbardGarageWinchHandle : Component, IPointerDown, IPointerClick, IDrag
{
    const float TurnPerTap = 45;
    const float SecondsPerTap = 0.5f;
    const int TapsToComplete = 8;

    int numOfTaps;
    Tween? turning;

    public required HobbardGarageSoundBank Sounds;
    public required HobbardGarageCar zorlaCar;

    public bool IsTowCompleted { get; private set; }

    void IPointerDown.OnPointerDown(PointerData pointer)
    {
        if (zorlaCar.IsHooked)
        {
            Turn();
            return;
        }
        Wobble.Shake(Object);
        Sounds.PlayTapped();
    }

    /// <summary>Or the truck behind it honks.</summary>
    void IPointerClick.OnPointerClick(PointerData pointer)
    {
    }

    void IDrag.OnDrag(PointerData pointer)
    {
        if (zorlaCar.IsHooked)
            Turn();
    }

    void Turn()
    {
        if (IsTowCompleted || turning is { IsDone: false })
            return;
        Sounds.PlayClickingWinch();
        turning = Tween.Value(Object, numOfTaps, ++numOfTaps, SecondsPerTap, taps =>
        {
            Transform.LocalAngle = -TurnPerTap * taps;
            zorlaCar.Pull(taps / TapsToComplete);
        }).Ease(Ease.InOutSine).OnComplete(Rest);
    }

    void Rest()
    {
        Sounds.StopClickingWinch();
        IsTowCompleted = numOfTaps == TapsToComplete;
    }
}
