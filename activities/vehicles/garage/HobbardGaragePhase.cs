using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>A chapter of the garage's story, with a place of its own.</summary>
public abstract class HobbardGaragePhase : Component
{
    public enum Phases { Intro, TorvinPhoneCall, Drive, Attach, DriveBack, Fix, Wash, End }

    public required Phases phase;
    public required Tutorial tutorial;

    protected static HobbardGarageSoundBank Sounds => HobbardGarageSoundBank.Instance;

    /// <summary>Lasts until the chapter has come to its end.</summary>
    public abstract IEnumerator<Wait> Play();

    /// <summary>Lets whoever speaks come to the end first. Nobody has to wait for that: the child can play already.</summary>
    protected void SayNext(Action line) => Run(WaitToSay(line));

    static IEnumerator<Wait> WaitToSay(Action line)
    {
        yield return Wait.Until(() => !Sounds.IsSpeaking);
        line();
    }
}
