using Engine;

namespace QUIB.Framework;

/// <summary>A phase whose tutorial hand shows what to do when the child has not found out after a while.</summary>
public abstract class GuidedPhase : GamePhase
{
    Routine? waiting;

    public Onboarding? onboarding;

    /// <summary>In seconds.</summary>
    public float onboardingDelay = 7;

    /// <summary>The hand has been seen in this phase.</summary>
    protected bool onboardingPlayed;

    public override void StartPhase()
    {
        base.StartPhase();
        waiting = Run(DelayedOnboarding(onboardingDelay));
    }

    public override void EndPhase()
    {
        EndOnboarding();
        base.EndPhase();
    }

    protected virtual IEnumerator<Wait> DelayedOnboarding(float delay)
    {
        yield return Wait.Seconds(delay);
        ShowOnboarding();
    }

    /// <summary>Phases place their hand here and start it.</summary>
    public virtual void ShowOnboarding()
    {
        waiting?.Stop();
        onboardingPlayed = true;
    }

    /// <summary>The child has found out.</summary>
    public virtual void EndOnboarding()
    {
        onboarding.OrNone()?.EndOnboarding();
        waiting?.Stop();
    }

    /// <summary>The child has done one step; the next one may need the hand again.</summary>
    public virtual void EndOnboardingAndResetTimer() => EndOnboardingAndResetTimer(onboardingDelay);

    public void EndOnboardingAndResetTimer(float delay)
    {
        EndOnboarding();
        waiting = Run(DelayedOnboarding(delay));
    }
}
