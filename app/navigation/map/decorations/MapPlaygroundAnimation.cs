/*
 * Repeats one skeleton animation through a chain of delays: the start queues the first Play, and
 * each Play queues the next.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>A child who plays with a ball again and again.</summary>
public sealed class MapPlaygroundAnimation : Component
{
    public SkeletonGraphic? mySkeleton;
    public string characterName = "";
    public float minWait = 3;
    public float maxWait = 6;

    /// <summary>
    /// By default the first wait is 0 to 3 seconds, later ones 3 to 6.
    /// </summary>
    protected override void OnStart() => Delay(MinMax.Between(0, minWait), Play);

    void Play()
    {
        mySkeleton!.AnimationState!.PlayOnce(characterName + "_Ball", "ball-wait");
        Delay(MinMax.Between(minWait, maxWait), Play);
    }
}
