using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Laundry;

/// <summary>Odrey and Zorla, who help: they walk in when their part begins, cheer, and make room for the machine.</summary>
public sealed class LaundryAnimationController : Component
{
    const float WalkSeconds = 2;
    public const float LeaveSeconds = 1.5f;

    /// <summary>How far they step aside.</summary>
    public const float WayOut = 455;

    const float BasketsAside = 100;

    /// <summary>From their middle to the gap in which Odrey is seen best.</summary>
    static readonly Vector2 BehindBaskets = new(222, 76);

    public required Walker OdreyWashing;
    public required Walker ZorlaWashing;
    public required Walker OdreySorting;

    protected override void OnCreate()
    {
        // She bends towards the machine, and to the baskets.
        OdreyWashing.IdleAnimation = OdreySorting.IdleAnimation = "lean-in";
        LaundryGameController.OnStateChanged += WalkIn;
        LaundryGameController.OnWashingCorrectDrop += CheerTogether;
        LaundryGameController.OnCorrectSort += CheerOutside;
    }

    public void MakeRoom()
    {
        OdreyWashing.To(new(OdreyWashing.Transform.AnchoredX - WayOut, OdreyWashing.Transform.AnchoredY), LeaveSeconds);
        ZorlaWashing.To(new(ZorlaWashing.Transform.AnchoredX + WayOut, ZorlaWashing.Transform.AnchoredY), LeaveSeconds);
    }

    /// <summary>
    /// Odrey cheers behind the baskets: if she stayed beside them, the card of who celebrates would cover one.
    /// </summary>
    public void GatherAround(SceneObject baskets)
    {
        var x = baskets.Transform.AnchoredX + BasketsAside;
        Tween.AnchoredX(baskets, x, LeaveSeconds).Ease(Ease.InOutSine);
        var behind = new Vector2(x, OdreySorting.Transform.AnchoredY) + BehindBaskets;
        Tween.Anchored(OdreySorting.Object, behind, LeaveSeconds).Ease(Ease.InOutSine);
    }

    void WalkIn(LaundryGameState state)
    {
        if (state == LaundryGameState.WashingIntro)
        {
            Enter(OdreyWashing, LaundryGameScene.OdreyX);
            Enter(ZorlaWashing, LaundryGameScene.ZorlaX);
        }
        else if (state == LaundryGameState.SortingIntro)
        {
            Enter(OdreySorting, LaundryGameScene.OdreyX);
        }
    }

    static void Enter(Walker who, float x) => who.To(new Vector2(x, who.Transform.AnchoredY), WalkSeconds);

    void CheerTogether()
    {
        React(OdreyWashing, "cheer");
        React(ZorlaWashing, "jump");
    }

    void CheerOutside() => React(OdreySorting, "cheer");

    /// <summary>Once, then they wait again. Who does it already comes to the end first.</summary>
    static void React(Walker who, string clip)
    {
        if (!who.IsWalking && who.Get<SkeletonGraphic>()!.AnimationState is { } state && state.GetCurrent(0)?.Name != clip)
            state.PlayOnce(clip, who.IdleAnimation);
    }
}
