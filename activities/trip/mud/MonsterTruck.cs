using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Mud;

/// <summary>
/// The truck. It stays where it is, and the track passes below it: each tap makes it faster, up to the ramp; in the mud each tap
/// lets it hop.
/// </summary>
public sealed class MonsterTruck : Component
{
    const float acceleration = 2;
    const float deceleration = 1.5f;
    const float minSpeed = 10;
    const float maxSpeed = 20;

    /// <summary>How much harder it brakes when it comes down.</summary>
    const float Braking = 8;

    const float FarLeft = -1500;
    const float DriveInSeconds = 2.6f;
    const float JumpHeight = 430;
    const float DescentSeconds = 2;
    const float HopSeconds = 0.5f;

    /// <summary>For each number that is counted in the air.</summary>
    const float SecondsACount = 0.75f;

    static readonly ParticleLook Mud = ParticleLook.Splash with
    {
        Colours = ["#7a5233", "#8f6340", "#64432a"],
        Area = new(420, 20),
        Burst = 40,
        Size = (26, 80)
    };

    /// <summary>So much smaller its shadow is at the top of the jump.</summary>
    const float ShadowShrinks = 0.55f;

    bool isFlying;
    bool hasLanded;
    bool hopQueued;
    bool isBraking;
    float ground;
    float place;

    public required Vehicle Vehicle;

    /// <summary>The dust behind its wheels.</summary>
    public required SceneObject Dust;

    /// <summary>Stays on the ground.</summary>
    public required SceneObject shadow;

    /// <summary>Taps make it faster from now on, up to the jump.</summary>
    public bool MayDrive;

    public static Signal OnTruckDrive = new();

    /// <summary>A tap has reached the driver; carries how fast he drives, up to 1.</summary>
    public static Signal<float> OnFaster = new();

    public static Signal OnTruckJump = new();
    public static Signal OnTruckLand = new();
    public static Signal OnTruckStop = new();
    public static Signal OnTruckHop = new();
    public static Signal OnMudSplash = new();

    /// <summary>Carries each number that is counted in the air.</summary>
    public static Signal<int> OnScoreCount = new();

    /// <summary>In units of the track, of which a second has 64 canvas units.</summary>
    public float Speed { get; private set; }

    public bool IsAtFullSpeed => Speed >= maxSpeed;

    public bool IsHopping { get; private set; }

    /// <summary>As many taps as it took to be so fast, 5 at the most; at the jump it is counted.</summary>
    public int Score { get; private set; }

    protected override void OnStart()
    {
        (place, ground) = (Transform.AnchoredX, Transform.AnchoredY);
        Transform.AnchoredX = FarLeft;
        Vehicle.Figure.Skeleton!.Wear("shadow", Skeleton.Nothing);
    }

    /// <summary>Comes from the left to its place.</summary>
    public Routine DriveIn() => Run(Arrive());

    IEnumerator<Wait> Arrive()
    {
        Vehicle.Figure.AnimationName = "drive";
        Tween.AnchoredX(Object, place, DriveInSeconds).Ease(Ease.OutSine);
        yield return Wait.Seconds(DriveInSeconds);
        Stand();
    }

    /// <summary>Somebody has tapped anywhere.</summary>
    public void Interact()
    {
        if (hasLanded)
            Hop();
        else if (MayDrive && !isFlying)
            Accelerate();
    }

    protected override void OnFrame()
    {
        if (isFlying)
            Speed = MathF.Max(0, Speed - (isBraking ? deceleration * Braking : deceleration / 2) * Game.StepSeconds);
        if (Speed > 0)
            Vehicle.Figure.TimeScale = MathF.Max(0.5f, Speed / maxSpeed) * 1.6f;
        Dust.SetActive(Speed > 0 && !isFlying);
    }

    protected override void OnLateFrame()
    {
        shadow.Transform.AnchoredX = Transform.AnchoredX;
        shadow.Transform.UniformScale = 1 - ShadowShrinks * (Transform.AnchoredY - ground) / JumpHeight;
    }

    void Accelerate()
    {
        if (Speed == 0)
        {
            Vehicle.Figure.AnimationName = "drive";
            OnTruckDrive.Raise();
        }
        Speed = Speed < minSpeed ? minSpeed : MathF.Min(Speed + acceleration, maxSpeed);
        OnFaster.Raise(Speed / maxSpeed);
        PressAnimation.SquashAndStretch(Object);
    }

    int GetScore() => Math.Clamp((int)((Speed - minSpeed) / acceleration) + 1, 1, 5);

    public void Jump() => Run(Fly());

    IEnumerator<Wait> Fly()
    {
        isFlying = true;
        Score = GetScore();
        OnTruckJump.Raise();
        var rise = maxSpeed / Speed * 0.8f;
        Tween.RotateTo(Object, 22, rise / 2).Ease(Ease.InOutQuad);
        Tween.AnchoredY(Object, ground + JumpHeight, rise).Ease(Ease.OutQuad);
        yield return Wait.Seconds(rise);
        Tween.RotateTo(Object, 4, Score * SecondsACount);
        for (var count = 1; count <= Score; count++)
        {
            OnScoreCount.Raise(count);
            yield return Wait.Seconds(SecondsACount);
        }

        isBraking = true;
        Tween.RotateTo(Object, 0, DescentSeconds / 2).Ease(Ease.InSine);
        Tween.AnchoredY(Object, ground, DescentSeconds).Ease(Ease.OutBounce);
        // The first time that it touches the ground.
        yield return Wait.Seconds(DescentSeconds * 0.36f);
        Splash();
        OnTruckLand.Raise();
        Vehicle.Figure.Skeleton!.SetSkin("Muddy");
        foreach (var rider in Vehicle.Riders)
            rider.Skeleton!.SetSkin("Muddy");
        yield return Wait.Seconds(DescentSeconds * 0.64f);
        (Speed, isFlying, hasLanded) = (0, false, true);
        Stand();
        OnTruckStop.Raise();
    }

    /// <summary>Taps during a hop make one more.</summary>
    void Hop()
    {
        if (IsHopping)
            hopQueued = true;
        else
            Run(HopAround());
    }

    IEnumerator<Wait> HopAround()
    {
        IsHopping = true;
        do
        {
            hopQueued = false;
            OnTruckHop.Raise();
            Vehicle.Figure.AnimationState!.PlayOnce("hop", "idle");
            yield return Wait.Seconds(HopSeconds);
            Splash();
            OnMudSplash.Raise();
            yield return Wait.Seconds(0.3f);
        }
        while (hopQueued);
        IsHopping = false;
    }

    void Splash()
    {
        var mud = Object.Parent!.Child("Mud").At(Anchor.Bottom, Transform.AnchoredX, ground + 30);
        mud.Emits(Mud).Destroy(2);
    }

    void Stand()
    {
        Vehicle.Figure.TimeScale = 1;
        Vehicle.Figure.AnimationName = "idle";
    }
}
