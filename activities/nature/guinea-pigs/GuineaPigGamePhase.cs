using QUIB.Framework;

namespace QUIB.Activities.GuineaPigs;

/// <summary>One part of the day.</summary>
public abstract class GuineaPigGamePhase : GamePhase
{
    public required Day Day;

    protected GuineaPigGameSoundBank soundBank => Day.Bank;

    protected Tutorial Tutorial => Day.Tutorial;

    public override void StartPhase()
    {
        Day.Curtain.Open();
        base.StartPhase();
    }

    /// <summary>Ends the phase behind the curtain; only the first of several ways out counts.</summary>
    protected void Leave()
    {
        if (!IsUnderWay)
            return;
        IsUnderWay = false;
        // What was still to be said belongs here.
        CancelDelays();
        Tutorial.End();
        Day.Curtain.Close(EndPhase);
    }
}
