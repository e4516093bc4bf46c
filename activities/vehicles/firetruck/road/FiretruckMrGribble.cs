using System.Numerics;
using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>The scarecrow leaps across the road, once. A tap makes him laugh on the way.</summary>
public sealed class FiretruckMrGribble : FiretruckCollectible
{
    const float CrossingSeconds = 10;

    /// <summary>Where he comes from, and where he goes, beside the road.</summary>
    const float Side = 9;

    public override void Init()
    {
        base.Init();
        var isGoingRight = AreaType == FiretruckAreaType.Countryside;
        Transform.LocalX = isGoingRight ? -Side : Side;
        if (!isGoingRight)
            anim!.Transform.LocalScale *= new Vector3(-1, 1, 1);
        Tween.MoveX(Object, -Transform.LocalX, CrossingSeconds).OnComplete(Vanish);
    }

    public override void Play()
    {
        anim!.AnimationState?.PlayOnce(animName, idleName);
        Greet();
    }

    void Vanish()
    {
        Collect();
        Object.SetActive(false);
    }
}
