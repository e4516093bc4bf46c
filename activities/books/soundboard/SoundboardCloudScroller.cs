using System.Numerics;
using Engine;

namespace QUIB.Activities.SoundBoard;

/// <summary>Lets clouds drift by without an end: a second group, one step behind, shows the same ones.</summary>
public sealed class SoundboardCloudScroller : Component
{
    public required Transform onscreenGroup;
    public required Transform offscreenGroup;

    /// <summary>Seconds until the one stands where the other began.</summary>
    public float scrollTime = 15;

    Vector2 offset;
    float timer;

    protected override void OnStart() => offset = onscreenGroup.Anchored - offscreenGroup.Anchored;

    protected override void OnFrame()
    {
        timer += Game.StepSeconds;
        if (timer > scrollTime)
            timer -= scrollTime;
        var share = timer / scrollTime;
        onscreenGroup.Anchored = offset * share;
        offscreenGroup.Anchored = offset * (share - 1);
    }
}
