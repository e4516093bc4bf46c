using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Shopping;

/// <summary>One of the three parts of the game, with the tutorial hand that shows how it goes.</summary>
public abstract class ShoppingPhase : Component
{
    /// <summary>Starts the tutorial as soon as everybody has walked in.</summary>
    public bool AutoOnboardAfterIntro;

    public Onboarding? Onboarding;

    public abstract ShoppingPhaseType Type { get; }

    /// <summary>The child knows how it goes.</summary>
    public bool Onboarded { get; protected set; }

    /// <summary>From now on little hints help, not the tutorial.</summary>
    public bool AllowHints { get; protected set; }

    public static Signal<ShoppingPhaseType> OnIntroAnimationComplete = new();
    public static Signal<ShoppingPhaseType> OnOutroAnimationComplete = new();

    /// <summary>Called once, before the scene starts; the phase may still be switched off.</summary>
    public virtual void Initialize()
    {
    }

    public abstract void StartPhase();

    public abstract void EndPhase();

    public void EndIntroAnimation()
    {
        OnIntroAnimationComplete.Raise(Type);
        if (AutoOnboardAfterIntro && !Onboarded)
            StartOnboarding();
    }

    public void EndOuttroAnimation() => OnOutroAnimationComplete.Raise(Type);

    /// <summary>Both places are in the world, the offsets in units of the canvas.</summary>
    public void SetupOnboarding(Vector3 start, Vector3 end, SceneObject item, SceneObject?[] highlightItems,
        float startPosOffsetX = 0, float startPosOffsetY = 0, float endPosOffsetX = 0, float endPosOffsetY = 0)
    {
        if (!Onboarding.Exists())
            return;
        Onboarding.Object.SetActive(true);
        Onboarding.SetStartLocation(start, startPosOffsetX, startPosOffsetY);
        Onboarding.SetEndLocation(end, endPosOffsetX, endPosOffsetY);
        Onboarding.SetHighlightItems(highlightItems);
        Onboarding.SetDraggedItem(item);
    }

    public void StartOnboarding()
    {
        if (!Onboarded && Onboarding.Exists() && !Onboarding.IsOnboardingRunning())
            Onboarding.StartOnboarding();
    }

    public void EndOnboarding() => Onboarding.OrNone()?.EndOnboarding();

    /// <summary>The child has found out how this phase goes.</summary>
    public void CompleteOnboarding()
    {
        Onboarded = Onboarding.Exists();
        AllowHints = true;
    }
}
