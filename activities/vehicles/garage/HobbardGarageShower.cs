using Engine;

namespace QUIB.Activities.Garage;

/// <summary>Rinses off what is left of mud and foam, whatever the child has done.</summary>
public sealed class HobbardGarageShower : HobbardGarageWashStation
{
    const float MudPerSecond = 0.6f;

    public required Particles Water;

    protected override float CheckDistance => 480;

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!IsNear)
        {
            Water.Stop();
            Sounds.StopShower();
            return;
        }
        if (!Water.IsEmitting)
            Water.Play();
        Sounds.PlayShower();
        washCar.ClearMud(MudPerSecond * Game.StepSeconds);
        washCar.HideBubbles(Transform.X);
    }
}
