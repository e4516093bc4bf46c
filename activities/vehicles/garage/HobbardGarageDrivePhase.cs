using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>The child drives the tow truck with two pedals, past traffic lights.</summary>
public class HobbardGarageDrivePhase : HobbardGaragePhase
{
    public required HobbardGarageAccelerateButton accelerateButton;
    public required HobbardGarageDecelerateButton decelerateButton;
    public required HobbardGarageTruck truck;

    protected virtual void PlayStartVO() => Sounds.PlayDriveInstructionVO();

    protected virtual void PlayEndVO() => Sounds.PlayTowTruckArrivedVO();

    protected override IEnumerator<Wait> Play()
    {
        SayNext(PlayStartVO, () => truck.accelerating);
        truck.RedLightAhead += Warn;
        truck.TurnedGreen += TellOfGreen;
        yield return tutorial.Guide(new GameStep { IsDone = () => truck.destinationReached, NextMove = NextMove, Say = Remind });
        yield return Wait.Until(() => truck.currentSpeed == 0);
        PlayEndVO();
        EndPhase();
    }

    Way? NextMove()
    {
        if (truck.ShouldBrake)
            return new Way.Tap(decelerateButton.Object);
        return truck.accelerating || truck.WaitsForGreen ? null : new Way.Tap(accelerateButton.Object);
    }

    void Remind()
    {
        if (truck.ShouldBrake)
            Sounds.PlayUseBrakeVO();
        else
            Sounds.PlayUseGasVO();
    }

    void Warn()
    {
        Sounds.PlayUseBrakeVO();
        tutorial.ShowMove();
    }

    /// <summary>Whoever has kept the gas down all the while needn't press it anew.</summary>
    void TellOfGreen()
    {
        if (accelerateButton.IsHeld)
            truck.Accelerate();
        if (!truck.accelerating)
            Sounds.PlayGreenLightVO();
    }
}

/// <summary>The same road with the broken car on the hook, through the puddles.</summary>
public sealed class HobbardGarageDriveBackPhase : HobbardGarageDrivePhase
{
    protected override void PlayStartVO() => Sounds.PlayDriveBackInstructionVO();

    protected override void PlayEndVO() => Sounds.PlayDrivingWellVO();
}
