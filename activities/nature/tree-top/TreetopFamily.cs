using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TreeTop;

/// <summary>Kelto, who cries for his toys until the first one comes back, and Bramwick, who looks up the tree with him.</summary>
public sealed class TreetopFamily : Component
{
    static readonly MinMax BetweenLooks = new(5, 9);

    public required SkeletonGraphic Kelto;
    public required SkeletonGraphic Bramwick;

    protected override void OnCreate() => TreetopGameController.itemCollected += Cheer;

    protected override void OnStart() => Run(LookUp());

    void Cheer() => Kelto.AnimationState!.PlayOnce("cheer", "happy");

    IEnumerator<Wait> LookUp()
    {
        while (true)
        {
            yield return Wait.Seconds(BetweenLooks.Draw());
            Bramwick.AnimationState!.PlayOnce("look-up", "idle");
        }
    }
}
