using QUIB.Framework;

namespace QUIB.Activities.Firetruck;

/// <summary>What else happens when a place is marked.</summary>
public delegate void FiretruckHintEvent();

/// <summary>A place in the cab that the hints can mark.</summary>
public sealed class FiretruckHintTarget : HintTarget
{
    public required FiretruckHintType Type;

    /// <summary>Scale of the marker here.</summary>
    public float Size = 1;

    public event FiretruckHintEvent? OnActivated;

    /// <summary>Marked now.</summary>
    public bool Active { get; private set; }

    public override void Activate()
    {
        Active = true;
        OnActivated?.Invoke();
    }

    public override void Deactivate() => Active = false;

    /// <summary>Somebody has used what is marked.</summary>
    public void Interacted()
    {
        if (Active)
            Complete();
    }
}
