using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Switches its object off at the end of an activity, and on again should that begin anew in the same scene.</summary>
public sealed class DisableOnTransition : Component
{
    public float delayTime = 1;

    bool isOff;

    protected override void OnStart()
    {
        GameController.gameCompleted += Disable;
        ReadalongBookEvents.bookCompleted += Disable;
        ActivityCompleteController.revealed += Disable;
        GameController.gameStarted += EnableAgain;
        ReadalongBookEvents.bookStarted += EnableAgain;
    }

    public void Disable()
    {
        if (Object.IsActive)
            Delay(delayTime, DisableInstant);
    }

    public void DisableInstant()
    {
        isOff = true;
        Object.SetActive(false);
    }

    void EnableAgain()
    {
        CancelDelays();
        if (isOff)
            Object.SetActive(true);
        isOff = false;
    }
}
