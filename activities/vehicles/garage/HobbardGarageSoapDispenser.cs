/*
 * Starts foam and sound on Seize and stops them by a delayed call after the finger has gone. While
 * isShootingBubble holds and the car is near, each frame puts bubbles on it.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>Sprays foam as long as a finger holds it, and a moment longer after a short tap.</summary>
public sealed class HobbardGarageSoapDispenser : HobbardGarageWashStation, IPointerUp
{
    const float LeastSeconds = 1.2f;

    double since;

    public required Particles bubbleParticles;

    public bool isShootingBubble { get; private set; }

    public override Way Move => new Way.Hold(Object, LeastSeconds);

    protected override float CheckDistance => 575;

    protected override void Seize()
    {
        // A stop still pending from the last tap would otherwise cut this spray short.
        CancelDelays();
        since = Game.Time;
        isShootingBubble = true;
        bubbleParticles.Play();
        Sounds.PlayWaterSpraying();
    }

    /// <summary>
    /// A tap of 0.3 seconds leaves 0.9 to wait; after 1.2 or more the wait is 0.
    /// </summary>
    void IPointerUp.OnPointerUp(PointerData pointer) =>
        Delay(MathF.Max(0, LeastSeconds - (float)(Game.Time - since)), StopBubbles);

    protected override void OnFrame()
    {
        base.OnFrame();
        if (isShootingBubble && IsNear)
            washCar.ShowBubbles();
    }

    protected override void OnDisable() => StopBubbles();

    void StopBubbles()
    {
        isShootingBubble = false;
        bubbleParticles.Stop();
        Sounds.StopWaterSpraying();
    }
}
