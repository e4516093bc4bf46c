using Engine;

namespace QUIB.Activities.Stacking;

/// <summary>Looks in from the garden, speaks and laughs, and is then still again: in a quiet room nothing has to be drawn.</summary>
public sealed class FriendAtWindow : Component
{
    const string Watching = "look-down";
    const float SecondsUntilStill = 4;

    public required SkeletonGraphic figure;

    public void Speak() => React("talk");

    public void Giggle() => React("giggle");

    protected override void OnStart() => React(Watching);

    void React(string clip)
    {
        figure.TimeScale = 1;
        figure.AnimationState!.SetAnimation(0, clip, false);
        figure.AnimationState.AddAnimation(0, Watching, false);
        CancelDelay(nameof(BeStill));
        Delay(SecondsUntilStill, BeStill);
    }

    void BeStill() => figure.TimeScale = 0;
}
