using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>A place in the cab that the hints can mark.</summary>
public sealed class FiretruckHintTarget : Component
{
    public required FiretruckHintType Type;

    /// <summary>Scale of the marker here.</summary>
    public float Size = 1;

    /// <summary>Marked now.</summary>
    public bool Active { get; private set; }

    static FiretruckHintSystem Hints => FiretruckGameController.Instance.HintSystem;

    public void Activate()
    {
        Active = true;
        Hints.FireHintActivateEvent(this);
    }

    /// <summary>Somebody has used what is marked.</summary>
    public void Interacted()
    {
        if (!Active)
            return;
        Active = false;
        Hints.Interacted(this);
    }
}
