using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>
/// The car goes through the new car wash by itself once the child has pressed the button. Soap, brush and cloth are there to play
/// with; at the end water rinses off whatever is left, and the family cheers in its clean car.
/// </summary>
public sealed class HobbardGarageWashPhase : HobbardGaragePhase
{
    // In a second.
    const float MovementSpeed = 130;
    const float DrivingSpeed = 210;

    const float BackgroundRatio = 0.2f;
    const float Zoomed = 1.12f;
    const float ZoomSeconds = 1.2f;
    const float SecondsToCheer = 3.5f;

    bool isWashing;

    public required SceneObject background;

    /// <summary>What passes the car, behind it and before it.</summary>
    public required IReadOnlyList<SceneObject> foreground;

    public required HobbardGarageShower Shower;
    public required SceneObject carStartDrivingLocation;
    public required SceneObject carEndLocation;

    public required HobbardGarageWashCar car;

    /// <summary>The button that starts it all.</summary>
    public required SceneObject controlMachine;

    /// <summary>Shines on it from then on.</summary>
    public required SceneObject washLight;

    /// <summary>In the order in which they come.</summary>
    public required IReadOnlyList<HobbardGarageWashStation> Stations;

    public required SceneObject View;

    protected override IEnumerator<Wait> Play()
    {
        SayNext(Game.Chance.Next(2) == 0 ? Sounds.PlayNewCarWashVO : Sounds.PlayTryNewCarWashVO, () => isWashing);
        yield return tutorial.Guide(new GameStep
        {
            IsDone = () => isWashing, NextMove = () => new Way.Tap(controlMachine), Say = Sounds.PlayPressStartToWashVO,
        });
        Sounds.PlayMachineHumming();
        Zoom(Zoomed);
        tutorial.Guide(new GameStep { NextMove = PlayWithStation, IsPlay = true });
        yield return Run(Wash());
        tutorial.End();
        Sounds.StopMachineHumming();
        car.StopDriving();
        car.Cheers();
        Burst.At(car.Object);
        Sounds.PlayThanksForHelpVO();
        yield return Wait.Seconds(SecondsToCheer);
        EndPhase();
    }

    public void StartWashing()
    {
        isWashing = true;
        washLight.SetActive(true);
    }

    IEnumerator<Wait> Wash()
    {
        HobbardGarageWashStation? last = null;
        var isAmazed = false;
        var isDriving = false;
        while (WayTo(carEndLocation) > 0)
        {
            if (!isDriving && WayTo(carStartDrivingLocation) <= 0)
            {
                isDriving = true;
                car.StartDriving();
                Zoom(1);
            }
            Scroll((isDriving ? DrivingSpeed : MovementSpeed) * Game.StepSeconds);
            if (Stations.FirstOrDefault(station => station.IsNear) is { } near && near != last)
            {
                last = near;
                tutorial.ShowMove();
            }
            if (!isAmazed && Shower.IsNear)
            {
                isAmazed = true;
                Sounds.PlayCarWashAmazementVO();
            }
            yield return Wait.Frame;
        }
    }

    void Scroll(float step)
    {
        foreach (var layer in foreground)
            layer.Transform.LocalX -= step;
        background.Transform.LocalX -= step * BackgroundRatio;
    }

    Way? PlayWithStation() => Stations.FirstOrDefault(station => station.IsNear && station.onboardingNeeded)?.Move;

    void Zoom(float scale) => Tween.Scale(View, scale, ZoomSeconds).Ease(Ease.InOutSine);

    float WayTo(SceneObject place) => place.Transform.X - car.Transform.X;
}
