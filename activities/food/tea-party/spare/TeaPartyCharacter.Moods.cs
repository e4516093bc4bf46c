using Engine;

namespace QUIB.Activities.TeaParty;

// What else a guest could do at a table.
public sealed partial class TeaPartyCharacter
{
    public void IncrementMood() => SetMood((TeaPartyMood)Math.Min((int)TeaPartyMood.Cheer, (int)Mood + 1));

    /// <summary>Clears the place.</summary>
    public void ResetPlate()
    {
        SetPlateVisibility(false);
        SetPlateItemVisibility(false);
    }

    public Routine PlayCheerDelayed(float delay) => Run(CheerDelayed(delay));

    IEnumerator<Wait> CheerDelayed(float delay)
    {
        yield return Wait.Seconds(delay);
        CheerWithoutMood();
    }
}
