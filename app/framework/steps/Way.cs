using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>A move that a child can make now, as a finger makes it.</summary>
public abstract record Way
{
    const float SecondsToMove = 1.1f;
    const float SecondsToTap = 0.1f;

    /// <summary>How long a hand takes to show it.</summary>
    public virtual float Seconds => SecondsToMove;

    /// <summary>Whether all that it needs is there.</summary>
    public abstract bool IsOpen { get; }

    /// <summary>Where the finger is in the world, from 0 for the beginning to 1 for the end. Things may be moving meanwhile.</summary>
    public abstract Vector3 At(float part);

    public sealed record Drag(SceneObject Thing, SceneObject Place) : Way
    {
        public override bool IsOpen => Thing.IsActive && Place.IsActive;

        public override Vector3 At(float part) => Vector3.Lerp(Thing.Transform.WorldCenter, Place.Transform.WorldCenter, part);
    }

    /// <summary>Goes round something, against the clock for degrees above 0.</summary>
    public sealed record Turn(SceneObject Around, float Degrees = -360) : Way
    {
        const float FromMiddle = 0.42f;

        public override bool IsOpen => Around.IsActive;

        public override Vector3 At(float part)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(90 + Degrees * part));
            var radius = MathF.Min(Around.Transform.Width, Around.Transform.Height) * FromMiddle;
            // The object itself may be turning.
            var scale = Around.Transform.WorldScale;
            return Around.Transform.WorldCenter + new Vector3(cos * scale.X, sin * scale.Y, 0) * radius;
        }
    }

    public sealed record Tap(SceneObject Thing) : Way
    {
        public override float Seconds => SecondsToTap;

        public override bool IsOpen => Thing.IsActive;

        public override Vector3 At(float part) => Thing.Transform.WorldCenter;
    }
}
