using System.Numerics;
using Engine;

namespace QUIB.Activities.Garage;

/// <summary>The broken car, which the winch pulls nearer until its front wheels hang in the air.</summary>
public sealed class HobbardGarageCar : Component
{
    /// <summary>In degrees, once it hangs.</summary>
    public const float Tilt = 9;

    /// <summary>It rolls so far before it is lifted.</summary>
    const float PartOnWheels = 0.6f;

    float start;

    /// <summary>Stays level.</summary>
    public required SceneObject Shadow;

    public required float PulledTo;

    public bool IsHooked { get; set; }

    /// <summary>The middle of its rear wheel, around which it tilts.</summary>
    public static readonly Vector2 RearWheel = new(0.216f, 0.14f);

    protected override void OnStart() => start = Transform.AnchoredX;

    /// <param name="part">0 where it stood, 1 at the end.</param>
    public void Pull(float part)
    {
        Transform.AnchoredX = float.Lerp(start, PulledTo, part);
        Transform.LocalAngle = Tilt * MathF.Max(0, (part - PartOnWheels) / (1 - PartOnWheels));
        Shadow.Transform.LocalAngle = -Transform.LocalAngle;
    }
}
