using Engine;

namespace QUIB.Activities.DinoPark;

/// <summary>Starts and ends a ride that is animated as a whole.</summary>
public sealed class EquipmentAnimationController : Component
{
    public required Animator CharAnimator;

    public List<string> Triggers = [];

    /// <summary>Flags that are set for as long as the ride lasts.</summary>
    public List<string> Switches = [];

    /// <summary>Which of several rides it is.</summary>
    public int Mode;

    public void Play()
    {
        Triggers.ForEach(CharAnimator.SetTrigger);
        Switches.ForEach(flag => CharAnimator.SetFlag(flag, true));
        CharAnimator.SetFlag($"Mode {Mode}", true);
    }

    public void Stop() => Switches.ForEach(flag => CharAnimator.SetFlag(flag, false));
}
