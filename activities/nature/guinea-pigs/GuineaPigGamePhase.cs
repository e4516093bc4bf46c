using Engine;
using QUIB.Framework;

namespace QUIB.Activities.GuineaPigs;

/// <summary>One part of the day. Its object is there only while it lasts.</summary>
public abstract class GuineaPigGamePhase : Component
{
    bool isUnderWay;

    public required GuineaPigGameSoundBank soundBank;
    public required Tutorial Tutorial;
    public required Curtain Curtain;

    /// <summary>The next phase starts within the call.</summary>
    public event Action? PhaseEnded;

    public virtual void StartPhase()
    {
        isUnderWay = true;
        Object.SetActive(true);
        Curtain.Open();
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
        Curtain.Close(EndPhase);
    }
}
