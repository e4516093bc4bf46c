using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Shopping;

/// <summary>One of the three parts of the game.</summary>
public abstract class ShoppingPhase : GamePhase
{
    public abstract ShoppingPhaseType Type { get; }

    public static Signal<ShoppingPhaseType> OnIntroAnimationComplete = new();
    public static Signal<ShoppingPhaseType> OnOutroAnimationComplete = new();

    /// <summary>Called once, before the scene starts; the phase may still be switched off.</summary>
    public virtual void Initialize()
    {
    }

    public void EndIntroAnimation() => OnIntroAnimationComplete.Raise(Type);

    public void EndOuttroAnimation() => OnOutroAnimationComplete.Raise(Type);
}
