/*
 * Runs the hooking up of the car as two guided steps, first the hook and then the winch, and then
 * ends the phase. Play only waits: the first step is finished by Attach, which the ring calls when
 * it takes the hook and which sets the car's IsHooked, and the second by the winch's own
 * IsTowCompleted.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>The hook goes to the car, and the winch pulls it up.</summary>
public sealed class HobbardGarageAttachPhase : HobbardGaragePhase
{
    public required HobbardGarageCableHook cableHook;

    /// <summary>The ring at the front of the car.</summary>
    public required DropTarget carHook;

    public required HobbardGarageCar car;
    public required HobbardGarageWinchHandle winchHandle;

    protected override IEnumerator<Wait> Play()
    {
        carHook.Took += _ => Attach();
        SayNext(Sounds.PlayAttachHookVO, () => car.IsHooked);
        yield return tutorial.Guide(new GameStep
        {
            IsDone = () => car.IsHooked,
            NextMove = () => new Way.Drag(cableHook.Object, carHook.Object),
            Say = Sounds.PlayAttachHookVO,
        });
        SayNext(Sounds.PlayTurnWinchVO, () => winchHandle.IsTowCompleted);
        yield return tutorial.Guide(new GameStep
        {
            IsDone = () => winchHandle.IsTowCompleted,
            NextMove = () => new Way.Tap(winchHandle.Object),
            Say = Sounds.PlayTurnWinchVO,
        });
        Sounds.PlayCongratTurnWinchVO();
        Burst.At(winchHandle.Object);
        EndPhase();
    }

    void Attach()
    {
        // This flag is what the first step waits for, so without it the winch's turn would never
        // come.
        car.IsHooked = true;
        cableHook.Held = carHook.Object;
        Sounds.PlayAttachHook();
        Sounds.PlayCongratAttachHookVO();
        Burst.At(carHook.Object);
    }
}
