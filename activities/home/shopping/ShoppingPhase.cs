using Engine;

namespace QUIB.Activities.Shopping;

/// <summary>One of the three parts of the game.</summary>
public abstract class ShoppingPhase : Component
{
    public abstract ShoppingPhaseType Type { get; }

    public static Signal<ShoppingPhaseType> OnIntroAnimationComplete = new();
    public static Signal<ShoppingPhaseType> OnOutroAnimationComplete = new();

    /// <summary>Called once, before the scene starts; the phase may still be switched off.</summary>
    public virtual void Initialize()
    {
    }

    public abstract void StartPhase();

    public abstract void EndPhase();

    public void EndIntroAnimation() => OnIntroAnimationComplete.Raise(Type);

    public void EndOuttroAnimation() => OnOutroAnimationComplete.Raise(Type);
}
