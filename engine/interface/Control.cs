using System.Numerics;

namespace Engine;

/// <summary>
/// What all things to press share: they can be switched off, give way under the finger and spring back. The squash lies on top of
/// the object's scale, so games may tween that at the same time.
/// </summary>
public abstract class Control : Component, IPointerDown, IPointerUp
{
    // A spring that swings over once and is still after a third of a second.
    const float SpringPull = 900;
    const float SpringBrake = 28;

    static readonly Vector2 Squash = new(-0.03f, -0.1f);

    // Most controls are off for a moment when their screen opens; that shall not show.
    const float OffShowsAfter = 0.15f;
    const float OffFade = 0.1f;
    const float OffOpacity = 0.45f;

    PointerData? finger;
    float pressed;
    float speed;
    float offSeconds;

    /// <summary>Off: the control still catches fingers but does nothing.</summary>
    public bool IsInteractable { get; set; } = true;

    /// <summary>Gives way under the finger.</summary>
    public bool Squashes { get; set; } = true;

    /// <summary>Grows pale, with everything below it, while it is not interactable.</summary>
    public bool PalesWhenOff { get; set; } = true;

    /// <summary>Whether a finger has an effect now.</summary>
    public bool Reacts => IsRunning && IsInteractable && CanvasGroup.Allows(Object);

    /// <summary>Under a finger that may still become a tap: not once something else has taken it for a drag.</summary>
    protected bool IsPressed => finger != null && (!finger.IsDragging || finger.Dragged == null || finger.Dragged == Object);

    internal float Opacity => PalesWhenOff
        ? 1 - (1 - OffOpacity) * Math.Clamp((offSeconds - OffShowsAfter) / OffFade, 0, 1)
        : 1;

    public virtual void OnPointerDown(PointerData pointer) => finger = Reacts ? pointer : null;

    public virtual void OnPointerUp(PointerData pointer) => finger = null;

    protected override void OnCreate()
    {
        // A control that nothing lets a finger touch would be dead.
        if (Get<Graphic>() != null || !Object.FindAll<Graphic>(inactive: true).Exists(graphic => graphic.CatchesTouch))
            Object.Touchable();
    }

    protected override void OnAnimate(float seconds)
    {
        var before = Opacity;
        offSeconds = IsInteractable ? 0 : MathF.Min(offSeconds + seconds, OffShowsAfter + OffFade);
        if (Opacity != before)
            Redraw.RequestOrder();

        var goal = IsPressed && Squashes ? 1 : 0;
        if (pressed == goal && speed == 0)
            return;
        var shown = pressed;
        speed += ((goal - pressed) * SpringPull - speed * SpringBrake) * seconds;
        pressed += speed * seconds;
        if (MathF.Abs(pressed - goal) < 0.002f && MathF.Abs(speed) < 0.1f)
            (pressed, speed) = (goal, 0);
        Transform.Squeeze *= (Vector2.One + Squash * pressed) / (Vector2.One + Squash * shown);
    }

    protected override void OnDisable()
    {
        finger = null;
        Transform.Squeeze /= Vector2.One + Squash * pressed;
        (pressed, speed) = (0, 0);
    }
}
