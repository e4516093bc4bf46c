using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>Something to play with in the car wash, while the car passes it.</summary>
public abstract class HobbardGarageWashStation : Component, IPointerDown
{
    public required HobbardGarageSoundBank Sounds;
    public required HobbardGarageWashCar washCar;

    /// <summary>Shines while the car is near.</summary>
    public required SceneObject washLight;

    /// <summary>Nobody has touched it yet.</summary>
    public bool onboardingNeeded { get; private set; } = true;

    /// <summary>How it is used.</summary>
    public virtual Way? Move => null;

    /// <summary>From the middle of the car to where the station reaches.</summary>
    protected abstract float CheckDistance { get; }

    public bool IsNear => MathF.Abs(WayToCar) <= CheckDistance;

    /// <summary>Less than 0 once it has passed the car's middle.</summary>
    protected float WayToCar => Transform.LocalX - Transform.Parent!.ToLocal(washCar.Transform.Position).X;

    void IPointerDown.OnPointerDown(PointerData pointer)
    {
        onboardingNeeded = false;
        Sounds.PlayTapped();
        Burst.At(Object, Camera.Showing(Object).ToWorld(pointer.Position, Transform.Position.Z), Burst.Click);
        Seize();
    }

    protected virtual void Seize()
    {
    }

    protected override void OnFrame() => washLight.SetActive(IsNear);
}
