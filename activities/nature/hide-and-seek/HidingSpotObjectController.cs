using Engine;

namespace QUIB.Activities.HideAndSeek;

/// <summary>
/// A surprise where a friend might have been: a rabbit, a ball. It leaps out at each touch, and does not count.
/// </summary>
public sealed class HidingSpotObjectController : Component
{
    bool beenFound;

    public required AudioSource successSound;

    /// <summary>Answers once it has been found.</summary>
    public required AudioSource hopSound;

    public event Action<HidingSpotObjectController>? Reveal;

    public void Touch()
    {
        (beenFound ? hopSound : successSound).Play();
        beenFound = true;
        Reveal.Raise(this);
    }
}
