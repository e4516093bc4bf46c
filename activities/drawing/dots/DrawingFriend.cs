using Engine;

namespace QUIB.Activities.Dots;

/// <summary>Stands beside the board and is glad about every picture.</summary>
public sealed class DrawingFriend : Component
{
    public required SkeletonGraphic figure;

    /// <summary>What the figure does when a picture is done.</summary>
    public required string Joy;

    protected override void OnStart()
    {
        ConnectTheDotsGameController.OnImageRevealBegin += Rejoice;
        ConnectTheDotsGameController.otherDotTouched += Wonder;
    }

    void Rejoice(bool hasName)
    {
        Play(Joy);
        figure.AnimationState!.AddAnimation(0, "cheer", false, 0);
        figure.AnimationState.AddAnimation(0, "idle", true, 0);
    }

    void Wonder()
    {
        Play("surprise");
        figure.AnimationState!.AddAnimation(0, "idle", true, 0);
    }

    void Play(string clip) => figure.AnimationState!.SetAnimation(0, clip, false);
}
