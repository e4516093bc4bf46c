using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>A chapter of the garage's story.</summary>
public abstract class HobbardGaragePhase : GamePhase
{
    public enum Phases { Intro, TorvinPhoneCall, Drive, Attach, DriveBack, Fix, Wash, End }

    public required Phases phase;
    public required Tutorial tutorial;
    public required HobbardGarageSoundBank Sounds;

    protected override bool StaysInView => true;

    /// <summary>
    /// Lets whoever speaks come to the end first. The child can play already meanwhile, and may have done what the line asks for.
    /// </summary>
    protected void SayNext(Action line, Func<bool>? isDone = null) => Run(WaitToSay(line, isDone));

    IEnumerator<Wait> WaitToSay(Action line, Func<bool>? isDone)
    {
        yield return Wait.Until(() => !Sounds.IsSpeaking);
        if (isDone?.Invoke() != true)
            line();
    }
}
