/*
 * Rings on a tap, and again and again while a finger drags the bell about. FiretruckHeld does the
 * dragging and calls Lifted, Shaken and FlyBack; all ringing goes through Ring, which paces itself
 * with bellAnimating. The container tilts while held, and the bell swings inside it.
 */
using System.Numerics;
using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>A hand bell: a tap rings it, and it can be picked up and shaken.</summary>
public sealed class FiretruckBell : FiretruckHeld
{
    const float downRot = 90, upRot = 120;
    const float TiltAngle = 15;
    const float TiltSeconds = 0.25f;

    bool up;
    bool bellAnimating;
    Tween? tilt;

    /// <summary>Swings within its container.</summary>
    public required SceneObject bell;

    public override void OnClick()
    {
        Ring();
        TellHint();
    }

    protected override void Lifted() => TiltTo(TiltAngle);

    protected override void Shaken() => Ring();

    protected override Tween FlyBack(Vector2 home)
    {
        TiltTo(0);
        return Tween.Anchored(container, home, TiltSeconds).Ease(Ease.OutBack);
    }

    void TiltTo(float angle)
    {
        // Lifting and letting go both turn the container, so the earlier turn must end first.
        tilt?.Cancel();
        tilt = Tween.RotateTo(container, angle, TiltSeconds).Ease(Ease.OutBounce);
    }

    void Ring()
    {
        // Shaken comes with every drag step; this lets one ring through per half second.
        if (bellAnimating)
            return;
        bellAnimating = true;
        up = !up;
        Controller.PlayBell();
        Tween.RotateTo(bell, up ? upRot : downRot, 0.3f).Ease(Ease.OutBack);
        Tween.Delay(bell, 0.5f, () => bellAnimating = false);
    }
}
