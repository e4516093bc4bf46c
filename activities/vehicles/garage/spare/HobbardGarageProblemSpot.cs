using Engine;

namespace QUIB.Activities.Garage;

/// <summary>A place on the car where a part may be missing.</summary>
public sealed class HobbardGarageProblemSpot : Component
{
    public SceneObject? brokenPart;

    public bool IsProblemRemoved { get; private set; }

    protected override void OnStart() => IsProblemRemoved = !brokenPart.Exists();
}
