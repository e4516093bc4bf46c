using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TidyUp;

/// <summary>Somebody who plays along: jumps as the toys fly, and laughs.</summary>
public sealed class TidyUpFriend : Component
{
    const string JumpClip = "jump";

    /// <summary>Bends towards the basket.</summary>
    public const string Idle = "lean-in";

    /// <summary>The part of a jump after which the feet meet the floor.</summary>
    const float Landing = 0.4f;

    public required SkeletonGraphic figure;
    public required SkeletalAnimationAction action;

    /// <summary>Dust under the feet.</summary>
    public required Particles puff;

    public static Signal<string> Tickled = new();

    protected override void OnStart() => figure.AnimationState!.Start += RaiseDust;

    /// <summary>Somebody who is in the air already finishes that jump first.</summary>
    public void Jump(int times, string then = Idle)
    {
        var isJumping = figure.AnimationState!.GetCurrent(0)?.Name == JumpClip;
        action.PlayAnimationSequence([.. Enumerable.Repeat(JumpClip, isJumping ? 0 : times), then], loopEnd: true);
    }

    public void Jump() => Jump(1);

    public void Laugh() => action.PlayAnimationSequence(["laugh", Idle], loopEnd: true);

    public void Tickle()
    {
        Tickled.Raise(Object.Name);
        Laugh();
    }

    public void Wave() => action.PlayAnimationSequence(["wave", Idle], loopEnd: true);

    void RaiseDust(AnimationState state, int track)
    {
        if (state.GetCurrent(track) is { Name: JumpClip } jump)
            Delay(jump.Duration * Landing, puff.Play);
    }
}
