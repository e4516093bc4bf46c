/*
 * Drives a dialog through its transitions: Reveal and Conceal start them together, and the end of
 * the slowest conceal raises concealComplete and may destroy the object. Confirming and cancelling
 * both just conceal unless a subclass adds to them.
 */
using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>A dialog made of one or more transitions that come and go together.</summary>
public class ModalController : StandardController
{
    const float SecondsToReveal = 0.5f;

    public Transition[] transitions = [];
    public bool revealOnStart;

    /// <summary>Whether the dialog removes itself once it is hidden.</summary>
    public bool destroyOnComplete;

    public event Action? concealComplete;

    protected override void SetupProps()
    {
        base.SetupProps();
        // A list set beforehand is kept; only an empty one is filled by searching the object.
        if (transitions.Length == 0)
            transitions = [.. Object.FindAll<Transition>()];
    }

    protected override void OnStart()
    {
        base.OnStart();
        if (revealOnStart)
            Delay(SecondsToReveal, Reveal);
        // The slowest one decides when the dialog is gone.
        if (transitions.MaxBy(transition => transition.transitionTime) is { } slowest)
            slowest.concealCompleted += ConcealComplete;
    }

    public virtual void OnConfirmationPressed() => Conceal();

    public virtual void OnCancelPressed() => Conceal();

    public virtual void Reveal()
    {
        // A caller may reveal before OnStart has run, and the loop below needs the list filled.
        SetupProps();
        if (Object.Get<Canvas>() is { } canvas)
            canvas.Enabled = true;
        foreach (var transition in transitions)
            transition.Reveal();
        if (Object.Get<CanvasGroup>() is { } group)
            group.IsInteractable = true;
    }

    /// <summary>
    /// Input is switched off at once, while the canvas stays enabled so that the movement out can
    /// be seen.
    /// </summary>
    public virtual void Conceal()
    {
        foreach (var transition in transitions)
            transition.Conceal();
        if (Object.Get<CanvasGroup>() is { } group)
            group.IsInteractable = false;
    }

    /// <summary>
    /// Listeners hear of the end before the object is destroyed.
    /// </summary>
    protected virtual void ConcealComplete()
    {
        concealComplete.Raise();
        if (destroyOnComplete)
            DestroySelf();
    }

    public void DestroySelf() => Object.Destroy();
}
