using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Canyon;

/// <summary>
/// The motor-home arrives, and everybody gets out, walks round the great rock to the helicopter, and leaps in. Who has seen it
/// before can tap either of the two, and the flight begins at once.
/// </summary>
public sealed class GrandCanyonIntroPhase : GrandCanyonPhase
{
    const float ParkedX = -1760;
    const float DriveSeconds = 2.5f;
    const float LeaveSeconds = 2.5f;

    /// <summary>After that the last one is behind the great rock.</summary>
    const float SecondsToRock = 1.6f;

    /// <summary>How much later each of the family sets off than the one before.</summary>
    const float Later = 0.5f;

    /// <summary>In the world, beyond the left edge.</summary>
    const float GoneX = -12;

    /// <summary>In canvas units a second, for big and small, so that nobody overtakes.</summary>
    const float WalkingSpeed = 330;

    const float LeapSeconds = 0.4f;
    const float SizeInside = 0.45f;
    const float LeapHeight = 170;

    /// <summary>How far the helicopter rises, and out of sight.</summary>
    const float Rise = 1100;

    const float RiseSeconds = 0.9f;

    const float PanSeconds = 0.9f;
    const float PanWidth = 2048;

    /// <summary>Carries the motor-home across the screen.</summary>
    public required SceneObject motorhomeContainer;

    public required Vehicle motorhome;

    /// <summary>Those who get out, and the same four where the helicopter waits.</summary>
    public required Walker zorlaMotorhome, keltoMotorhome, odreyMotorhome, bramwickMotorhome;

    public required Walker zorlaOutside, keltoOutside, odreyOutside, bramwickOutside;

    /// <summary>Its people are hidden until they are aboard.</summary>
    public required Vehicle helicopter;

    /// <summary>Both places side by side, the helicopter's on the left.</summary>
    public required SceneObject ground;

    public static Signal OnActivityIntro = new();
    public static Signal OnMotorhomeDrive = new();
    public static Signal OnMotorhomeStop = new();
    public static Signal OnMotorhomeDoorOpen = new();

    /// <summary>Somebody has leapt into the helicopter.</summary>
    public static Signal OnBoarded = new();

    public static Signal OnTakeOff = new();

    /// <summary>Also from an earlier trip.</summary>
    static bool IsKnown
    {
        get => AppController.Instance!.PlayerPrefsManager.HasActivityBeenViewed(TripCanyonScene.Name);
        set => AppController.Instance!.PlayerPrefsManager.SetActivityBeenViewed(TripCanyonScene.Name, value);
    }

    protected override IEnumerator<Wait> Play()
    {
        foreach (var vehicle in new[] { motorhome, helicopter })
            vehicle.Object.GetOrAdd<EventTrigger>().On(PointerKind.Click, _ => FlyAtOnce());
        OnActivityIntro.Raise();
        OnMotorhomeDrive.Raise();
        motorhome.Figure.AnimationName = "Driving";
        Tween.AnchoredX(motorhomeContainer, ParkedX, DriveSeconds).Ease(Ease.InSine).OnComplete(Stop);
        yield return Wait.Seconds(DriveSeconds + 0.5f);
        yield return Run(DeboardMotorhome());
        yield return Wait.Seconds(0.1f);
        yield return Run(EnterScene());
        yield return Run(TakeOff());
        IsKnown = true;
        EndPhase();
    }

    void FlyAtOnce()
    {
        if (!IsKnown || !IsUnderWay)
            return;
        StopRoutines();
        Tween.CancelAll(motorhomeContainer);
        EndPhase();
    }

    /// <summary>It comes fast, and rocks on its springs.</summary>
    void Stop()
    {
        OnMotorhomeStop.Raise();
        motorhome.Figure.AnimationState!.PlayOnce("Braking Quickly", "Idle");
    }

    IEnumerator<Wait> DeboardMotorhome()
    {
        OnMotorhomeDoorOpen.Raise();
        motorhome.Figure.AnimationName = "Boarding";
        Walker[] family = [zorlaMotorhome, keltoMotorhome, odreyMotorhome, bramwickMotorhome];
        foreach (var who in family)
        {
            yield return Wait.Seconds(Later);
            motorhome.Riders.First(rider => rider.Character == who.Object.Name).Object.SetActive(false);
            who.Object.SetActive(true);
            var gone = who.Object.Parent!.Transform.ToLocal(new(GoneX, who.Transform.Y, 0));
            who.To(new(gone.X, who.Transform.AnchoredY), LeaveSeconds);
        }
        yield return Wait.Seconds(SecondsToRock);
        foreach (var who in family)
            who.Object.SetActive(false);
    }

    /// <summary>The view goes along, and they come out from behind the rock.</summary>
    IEnumerator<Wait> EnterScene()
    {
        Tween.AnchoredX(ground, PanWidth, PanSeconds).Ease(Ease.InOutSine);
        // In the order in which they got out, each to a place before the next one's.
        Come(zorlaOutside, 330, 0.2f);
        Come(keltoOutside, 460, 0.7f);
        Come(odreyOutside, 620, 1.2f);
        Come(bramwickOutside, 810, 1.9f);
        yield return Wait.Until(() => bramwickOutside.IsWalking);
        yield return Wait.Until(() => !bramwickOutside.IsWalking && !zorlaOutside.IsWalking);
    }

    IEnumerator<Wait> TakeOff()
    {
        foreach (var who in new[] { zorlaOutside, keltoOutside, odreyOutside, bramwickOutside })
        {
            // On the far side they come down behind it, and are seen again at their windows.
            who.Object.MoveToBack();
            Leap.To(who.Object, helicopter.Transform.LocalPosition + new Vector3(60, 100, 0), LeapSeconds, LeapHeight)
                .OnComplete(() => Board(who));
            // Behind the windows they look smaller.
            Tween.Scale(who.Object, who.Transform.LocalScale * SizeInside, LeapSeconds).Ease(Ease.InSine);
            yield return Wait.Seconds(LeapSeconds / 2);
        }
        yield return Wait.Seconds(LeapSeconds);
        OnTakeOff.Raise();
        helicopter.Figure.AnimationName = "idle";
        Tween.AnchoredY(helicopter.Object, helicopter.Transform.AnchoredY + Rise, RiseSeconds).Ease(Ease.InSine);
        yield return Wait.Seconds(RiseSeconds);
    }

    void Board(Walker who)
    {
        who.Object.SetActive(false);
        var rider = helicopter.Riders.First(rider => rider.Character == who.Object.Name).Object;
        rider.SetActive(true);
        Burst.At(rider, Burst.Click);
        OnBoarded.Raise();
    }

    static void Come(Walker who, float x, float after) =>
        Tween.Delay(who.Object, after, () => who.To(new Vector2(x, who.Transform.AnchoredY),
            MathF.Abs(x - who.Transform.AnchoredX) / WalkingSpeed));
}
