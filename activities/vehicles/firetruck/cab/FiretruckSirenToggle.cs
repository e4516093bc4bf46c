namespace QUIB.Activities.Firetruck;

/// <summary>Nee-naw, until the next tap.</summary>
public sealed class FiretruckSirenToggle : FiretruckToggle
{
    protected override void Switched() => Controller.SirenToggled(IsOn);
}
