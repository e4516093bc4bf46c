using System.Numerics;
using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>
/// Shows and hides a piece of the interface in a short movement, and says when that has ended. What outlives its scene must not
/// stop half-way when scenes change below it, so these movements go on then.
/// </summary>
public abstract class Transition : StandardController
{
    bool revealAskedBeforeStart;

    /// <summary>What moves; the transition's own object when none is set.</summary>
    public SceneObject? target;

    /// <summary>Where the target rests while hidden, seen from its own place.</summary>
    public Vector3 concealPositionOffset;

    public float transitionTime = 1;
    public Ease easing = Ease.OutSine;
    public bool startConcealed = true;

    protected Vector3 originPosition;
    protected bool originSet;

    public bool revealed { get; protected set; } = true;

    protected bool HasStarted { get; private set; }

    public event Action? concealCompleted;
    public event Action? revealCompleted;

    protected override void SetupProps()
    {
        base.SetupProps();
        target ??= Object;
        if (!originSet)
            originPosition = target.Transform.LocalPosition;
        originSet = true;
    }

    protected override void OnStart()
    {
        base.OnStart();
        if (startConcealed)
            Conceal(instant: true);
        HasStarted = true;
        // Somebody may copy a dialog and show it in one breath; hiding at the start must not undo that.
        if (revealAskedBeforeStart && startConcealed)
            Reveal();
        revealAskedBeforeStart = false;
    }

    public virtual void Reveal(bool instant = false)
    {
        revealAskedBeforeStart |= !HasStarted;
        Begin(reveal: true);
    }

    public virtual void Conceal(bool instant = false)
    {
        revealAskedBeforeStart &= HasStarted || instant;
        Begin(reveal: false);
    }

    protected virtual void OnRevealComplete() => revealCompleted.Raise();

    protected virtual void OnConcealComplete() => concealCompleted.Raise();

    /// <summary>Remembers a reveal that comes before the start, for transitions that leave out the base's steps.</summary>
    protected void NoteReveal() => revealAskedBeforeStart |= !HasStarted;

    void Begin(bool reveal)
    {
        if (!this.Exists() || !Enabled)
            return;
        SetupProps();
        Tween.CancelAll(target);
        revealed = reveal;
    }
}
