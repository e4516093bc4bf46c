using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Shows and hides by the states of an animator, which also says how long that takes.</summary>
public class AnimatorTransition : Transition
{
    public Animator? anim;
    public string revealParameter = "Revealed";

    /// <summary>
    /// Stays set once it was set; leave it empty where the flag of <see cref="revealParameter"/> drives both ways.
    /// </summary>
    public string concealedParameter = "Concealed";

    /// <summary>Sets flags; otherwise triggers.</summary>
    public bool useBooleans = true;

    protected override void SetupProps()
    {
        base.SetupProps();
        anim ??= target!.Get<Animator>();
    }

    public override void Reveal(bool instant = false)
    {
        var wasRevealed = revealed;
        base.Reveal(instant);
        if (wasRevealed)
            return;
        if (useBooleans)
            anim!.SetFlag(revealParameter, true);
        else
            anim!.SetTrigger(revealParameter);
    }

    public override void Conceal(bool instant = false)
    {
        var wasRevealed = revealed;
        base.Conceal(instant);
        if (!wasRevealed)
            return;
        if (instant && concealPositionOffset != default)
        {
            target!.Transform.LocalPosition = originPosition + concealPositionOffset;
            return;
        }
        if (!useBooleans)
        {
            anim!.SetTrigger(concealedParameter);
            return;
        }
        if (concealedParameter != "")
            anim!.SetFlag(concealedParameter, true);
        anim!.SetFlag(revealParameter, false);
    }
}
