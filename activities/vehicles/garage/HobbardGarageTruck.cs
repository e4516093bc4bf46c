using Engine;

namespace QUIB.Activities.Garage;

/// <summary>
/// The tow truck stays where it is on the screen; road, hills and sky pass by, each at its own speed. Before a red light it
/// brakes by itself, and whoever presses the gas there drives on at green. All lengths are units of the canvas.
/// </summary>
public sealed class HobbardGarageTruck : Component
{
    // In a second.
    const float MaxSpeed = 540;
    const float Acceleration = 190;
    const float Deceleration = 640;

    // From the truck to a light.
    const float LightActivationDistance = 1150;
    const float WarningDistance = 1000;
    const float ForceBrakingMaxDistance = 420;
    const float ForceBrakingMinDistance = 60;

    /// <summary>At this speed the wheels turn as their clip shows it.</summary>
    const float SpeedOfClip = 520;

    int approachingTrafficLightIndex;
    bool isRedLightWarned;

    public required HobbardGarageSoundBank Sounds;

    /// <summary>All that stands at the roadside hangs under it.</summary>
    public required SceneObject road;
    public required SceneObject hills;
    public required SceneObject background;
    public float roadSpeedToHillsSpeedRatio = 0.5f;
    public float roadSpeedToBackgroundSpeedRatio = 0.2f;

    public required SceneObject destination;

    /// <summary>From its own middle to its front.</summary>
    public required float FrontLength;

    /// <summary>In the order in which they come.</summary>
    public required IReadOnlyList<HobbardGarageTrafficLight> trafficLights;

    /// <summary>The truck, and what it tows.</summary>
    public required IReadOnlyList<SkeletonGraphic> Figures;

    public required Particles dustParticles;

    /// <summary>The first red light comes near.</summary>
    public event Action? RedLightAhead;

    /// <summary>It may go on.</summary>
    public event Action? TurnedGreen;

    public float currentSpeed { get; private set; }

    /// <summary>The child wants to drive.</summary>
    public bool accelerating { get; private set; }

    public bool braking { get; private set; }
    public bool destinationReached { get; private set; }

    /// <summary>Stands, or will soon stand, before a light that is not green.</summary>
    public bool WaitsForGreen { get; private set; }

    /// <summary>Drives towards a light that is not green.</summary>
    public bool ShouldBrake => accelerating && currentSpeed > 0 && !WaitsForGreen && NextLight is { } light
        && !light.GetIsGreenLightOn() && Ahead(light.Object) - FrontLength is > 0 and <= WarningDistance;

    HobbardGarageTrafficLight? NextLight =>
        approachingTrafficLightIndex < trafficLights.Count ? trafficLights[approachingTrafficLightIndex] : null;

    public void Accelerate()
    {
        if (accelerating || destinationReached)
            return;
        (accelerating, braking) = (true, false);
        Sounds.PlayGiveGas();
        if (!WaitsForGreen)
            SetOff();
    }

    public void Decelerate()
    {
        accelerating = false;
        Sounds.StopGiveGas();
        Brake();
    }

    protected override void OnFrame()
    {
        if (NextLight is { } light)
            Heed(light);
        var change = WaitsForGreen || braking ? -Deceleration : accelerating ? Acceleration : 0;
        currentSpeed = Math.Clamp(currentSpeed + change * Game.StepSeconds, 0, MaxSpeed);
        if (currentSpeed > 0)
            Sounds.PlayCarDriving();
        else
            Sounds.StopCarDriving();
        Roll();
        if (!destinationReached && Ahead(destination) <= 0)
            Run(Arrive());
    }

    protected override void OnDisable() => Sounds.StopCarDriving();

    void Heed(HobbardGarageTrafficLight light)
    {
        var distance = Ahead(light.Object) - FrontLength;
        if (distance < 0)
        {
            light.DeactivateTrafficLight();
            approachingTrafficLightIndex++;
            return;
        }
        if (distance <= LightActivationDistance)
            light.ActivateTrafficLight();
        if (ShouldBrake && !isRedLightWarned)
        {
            isRedLightWarned = true;
            RedLightAhead.Raise();
        }

        var mustWait = !light.GetIsGreenLightOn()
            && (WaitsForGreen || distance is >= ForceBrakingMinDistance and <= ForceBrakingMaxDistance);
        if (mustWait == WaitsForGreen)
            return;
        WaitsForGreen = mustWait;
        if (mustWait)
        {
            Decelerate();
            return;
        }
        if (accelerating)
            SetOff();
        TurnedGreen.Raise();
    }

    void SetOff()
    {
        foreach (var figure in Figures)
            figure.AnimationName = "Driving";
        dustParticles.Play();
    }

    void Brake()
    {
        if (!braking && currentSpeed > 0)
        {
            foreach (var figure in Figures)
                figure.AnimationState!.PlayOnce("Braking Quickly", "Idle");
            Sounds.PlayBrake();
        }
        braking = true;
        dustParticles.Stop();
    }

    /// <summary>Lets the world pass by.</summary>
    void Roll()
    {
        var step = -currentSpeed * Game.StepSeconds;
        road.Transform.LocalX += step;
        hills.Transform.LocalX += step * roadSpeedToHillsSpeedRatio;
        background.Transform.LocalX += step * roadSpeedToBackgroundSpeedRatio;
        foreach (var figure in Figures)
            figure.TimeScale = figure.AnimationName == "Driving" ? currentSpeed / SpeedOfClip : 1;
    }

    IEnumerator<Wait> Arrive()
    {
        destinationReached = true;
        Decelerate();
        Sounds.PlayCarScreeching();
        yield return Wait.Until(() => currentSpeed == 0);
        Sounds.PlayAirBrakes();
    }

    /// <summary>As the truck sees it, which may drive to the left in a mirrored world.</summary>
    float Ahead(SceneObject it) => Transform.Parent!.ToLocal(it.Transform.Position).X - Transform.LocalX;
}
