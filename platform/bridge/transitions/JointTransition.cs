/*
 * Passes each reveal and conceal on to its parts, after the base has updated its own state.
 */
namespace KVT.VornPlatform.Bridge;

/// <summary>Lets several transitions act as one.</summary>
public sealed class JointTransition : Transition
{
    public Transition[] parts = [];

    /// <summary>
    /// Otherwise OnStart would conceal this one and, through it, every part.
    /// </summary>
    public JointTransition() => startConcealed = false;

    public override void Reveal(bool instant = false)
    {
        base.Reveal(instant);
        foreach (var part in parts)
            part.Reveal(instant);
    }

    public override void Conceal(bool instant = false)
    {
        base.Conceal(instant);
        foreach (var part in parts)
            part.Conceal(instant);
    }
}
