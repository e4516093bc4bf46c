using System.Numerics;
using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>
/// Three children with balloons. At a touch the balloons fly away, and the children cry until the truck has passed.
/// </summary>
public sealed class FiretruckPartyKids : FiretruckCollectible
{
    const float FlightHeight = 50;
    const float FlightSeconds = 10;

    List<Vector3> balloonPositions = [];
    bool trackDistance;

    public required List<SceneObject> balloons;
    public required List<SkeletonGraphic> children;

    public static Signal OnCryStart = new();
    public static Signal OnCryFade = new();

    /// <summary>Carries how near they are: 1 beside the truck, 0 at the horizon.</summary>
    public static Signal<float> OnCryUpdate = new();

    protected override void OnCreate() => balloonPositions = [.. balloons.Select(balloon => balloon.Transform.LocalPosition)];

    protected override void OnFrame()
    {
        // Behind the truck this switches them off.
        base.OnFrame();
        if (!trackDistance)
            return;
        if (Depth <= Passed || Spawner.SchoolReached)
        {
            trackDistance = false;
            OnCryFade.Raise();
        }
        else
        {
            OnCryUpdate.Raise(Depth > 0 ? 1 - Depth / Horizon : 1 + Depth / 10);
        }
    }

    public override void Init()
    {
        for (var i = 0; i < balloons.Count; i++)
        {
            Tween.CancelAll(balloons[i]);
            balloons[i].Transform.LocalPosition = balloonPositions[i];
        }
        PlayAllAnimation("Idle Happy");
    }

    public override void Play()
    {
        foreach (var balloon in balloons)
            Tween.LocalY(balloon, balloon.Transform.LocalY + FlightHeight, FlightSeconds).Ease(Ease.InSine);
        PlayAllAnimation("Idle Crying");
        OnCryStart.Raise();
        trackDistance = true;
    }

    void PlayAllAnimation(string name) => children.ForEach(child => child.Play(name, loop: true));
}
