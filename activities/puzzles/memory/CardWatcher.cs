using Engine;

namespace QUIB.Activities.Memory;

/// <summary>Looks on from behind the table, and feels with the child.</summary>
public sealed class CardWatcher : Component
{
    const string Watching = "look-down";

    public required SkeletonGraphic figure;

    protected override void OnStart()
    {
        MatchingGameController.correctCard += Cheer;
        MatchingGameController.incorrectCard += Wonder;
        MatchingGameController.hintShown += LookUp;
    }

    protected override void OnDestroy()
    {
        MatchingGameController.correctCard -= Cheer;
        MatchingGameController.incorrectCard -= Wonder;
        MatchingGameController.hintShown -= LookUp;
    }

    void Cheer() => React("cheer");

    void Wonder() => React("surprise");

    void LookUp() => React("happy");

    void React(string clip)
    {
        figure.AnimationState!.SetAnimation(0, clip, false);
        figure.AnimationState.AddAnimation(0, Watching, true, 0);
    }
}
