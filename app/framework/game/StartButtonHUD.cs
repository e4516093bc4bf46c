using Engine;

namespace QUIB.Framework;

/// <summary>A single button over the board. The first tap starts the game and takes the display away.</summary>
public sealed class StartButtonHUD : Component
{
    const float SecondsToEnd = 0.1f;

    protected override void OnStart()
    {
        if (Object.Find<Button>() is { } button)
        {
            button.Clicked += WaitAndDestroySelf;
            return;
        }
        Log.Error($"{Object.Path}: there is no button among the children of the start display; it goes away.");
        Delay(SecondsToEnd, DestroyMe);
    }

    public void WaitAndDestroySelf()
    {
        // A double tap must not start the game twice.
        Object.Find<Button>()?.Forget();
        CancelDelays();
        Delay(SecondsToEnd, DestroyMe);
    }

    public void DestroyMe() => Object.Destroy();
}
