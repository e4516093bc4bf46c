using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>The scarecrow leaps across the road, once. A tap makes him laugh on the way.</summary>
public sealed class FiretruckMrGribble : FiretruckCollectible
{
    /// <summary>Where he comes from, beside the road.</summary>
    const float Side = 9;

    /// <summary>In a second: across the road, and then, faster, out of sight.</summary>
    const float CrossingSpeed = 1.8f, LeavingSpeed = 9;

    /// <summary>Beside a row of houses he goes round its back.</summary>
    const float BehindHouses = 9.6f;

    float way;

    public override void Init()
    {
        base.Init();
        var isGoingRight = AreaType == FiretruckAreaType.Countryside;
        Transform.LocalX = isGoingRight ? -Side : Side;
        var scale = anim!.Transform.LocalScale;
        anim.Transform.LocalScale = scale with { X = isGoingRight ? scale.Y : -scale.Y };
        way = -MathF.Sign(Transform.LocalX);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!Spawned || way == 0)
            return;
        var side = Transform.LocalX * way;
        Transform.LocalX += way * (side < Side ? CrossingSpeed : LeavingSpeed) * Game.StepSeconds;
        if (AreaType == FiretruckAreaType.City && side > BehindHouses)
            Object.Get<SortingGroup>()!.Order = RoadBuilder.FarOrder;
        // The windscreen shows as much to each side as it is deep.
        if (side > Side + Depth - Passed)
            Vanish();
    }

    public override void Play()
    {
        anim!.AnimationState?.PlayOnce(animName, idleName);
        Greet();
    }

    void Vanish()
    {
        way = 0;
        Collect();
        Object.SetActive(false);
    }
}
