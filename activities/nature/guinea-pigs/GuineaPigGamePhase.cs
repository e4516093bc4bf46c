using Engine;
using QUIB.Framework;

namespace QUIB.Activities.GuineaPigs;

/// <summary>One part of the day. Its object is there only while it lasts.</summary>
public abstract class GuineaPigGamePhase : Component
{
    bool isUnderWay;

    public required Day Day;

    protected GuineaPigGameSoundBank soundBank => Day.Bank;

    protected Tutorial Tutorial => Day.Tutorial;

    /// <summary>The next phase starts within the call.</summary>
    public event Action? PhaseEnded;

    public virtual void StartPhase()
    {
        isUnderWay = true;
        Object.SetActive(true);
        Day.Curtain.Open();
    }

    public virtual void EndPhase()
    {
        Object.SetActive(false);
        PhaseEnded.Raise();
    }

    /// <summary>Ends the phase behind the curtain; only the first of several ways out counts.</summary>
    protected void Leave()
    {
        if (!isUnderWay)
            return;
        isUnderWay = false;
        Tutorial.End();
        Day.Curtain.Close(EndPhase);
    }
}
