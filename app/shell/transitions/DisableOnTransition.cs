/*
 * Waits for any of three static signals that an activity is over, then deactivates its object
 * after delayTime seconds.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Switches its object off at the end of an activity.</summary>
public sealed class DisableOnTransition : Component
{
    public float delayTime = 1;

    protected override void OnStart()
    {
        GameController.gameCompleted += Disable;
        ReadalongBookEvents.bookCompleted += Disable;
        ActivityCompleteController.revealed += Disable;
    }

    protected override void OnDestroy()
    {
        // The signals are static and outlive this component, so without this they would go on
        // calling a destroyed object.
        GameController.gameCompleted -= Disable;
        ReadalongBookEvents.bookCompleted -= Disable;
        ActivityCompleteController.revealed -= Disable;
    }

    public void Disable()
    {
        if (Object.IsActive)
            Delay(delayTime, DisableInstant);
    }

    public void DisableInstant() => Object.SetActive(false);
}
