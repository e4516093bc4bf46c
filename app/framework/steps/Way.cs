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

    /// <summary>What goes along with the finger.</summary>
    public virtual SceneObject? Carried => null;

    /// <summary>What a child takes into its hand for it.</summary>
    public virtual SceneObject? Taken => null;

    /// <summary>Has taken it, and may not know how to go on.</summary>
    public PointerData? Finger => Taken.Exists() ? Input.FingerDragging(Taken) : null;

    /// <summary>Where that belongs.</summary>
    public virtual SceneObject? Goal => null;

    /// <summary>What is left to do for whoever has taken it.</summary>
    public virtual Way Rest => this;

    /// <summary>
    /// Where the finger is in the world, from 0 for the beginning to 1 for the end. Things may be moving meanwhile.
    /// </summary>
    public abstract Vector3 At(float part);

    /// <summary>A record would write down all its members, and <see cref="Rest"/> has a rest of its own.</summary>
    public sealed override string ToString() => $"{GetType().Name} {Goal ?? Taken}";

    /// <param name="Shown">
    /// What the hand carries, if that is not the thing itself: one apple from a bowl. It may be hidden.
    /// </param>
    public sealed record Drag(SceneObject Thing, SceneObject Place, SceneObject? Shown = null) : Way
    {
        public override bool IsOpen => Thing.IsActive && Place.IsActive;

        public override SceneObject Carried => Shown ?? Thing;

        public override SceneObject Taken => Thing;

        public override SceneObject Goal => Place;

        public override Way Rest => new Tap(Place);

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

    /// <summary>Presses and stays for so long.</summary>
    public sealed record Hold(SceneObject Thing, float For) : Way
    {
        public override float Seconds => For;

        public override bool IsOpen => Thing.IsActive;

        public override Vector3 At(float part) => Thing.Transform.WorldCenter;
    }

    /// <summary>Goes to and fro across a place, with a sponge or a brush if one is named.</summary>
    public sealed record Rub(SceneObject Place, SceneObject? With = null) : Way
    {
        const int Strokes = 5;
        const float SecondsAStroke = 0.35f;

        /// <summary>The part of the time in which the finger brings what it rubs with.</summary>
        const float Comes = 0.25f;

        /// <summary>How much of the place is rubbed.</summary>
        const float Share = 0.6f;

        public override float Seconds => Strokes * SecondsAStroke;

        public override bool IsOpen => Place.IsActive && With?.IsActive != false;

        public override SceneObject? Carried => With;

        public override SceneObject? Taken => With;

        public override SceneObject Goal => Place;

        public override Way Rest => new Rub(Place);

        public override Vector3 At(float part)
        {
            if (With == null)
                return Stroke(part);
            return part < Comes
                ? Vector3.Lerp(With.Transform.WorldCenter, Stroke(0), part / Comes)
                : Stroke((part - Comes) / (1 - Comes));
        }

        /// <summary>A zigzag from the upper to the lower edge.</summary>
        Vector3 Stroke(float part)
        {
            var along = part * Strokes;
            var swing = 2 * MathF.Abs(along % 2 - 1) - 1;
            var (width, height) = (Place.Transform.Width, Place.Transform.Height);
            var scale = Place.Transform.WorldScale;
            return Place.Transform.WorldCenter
                + new Vector3(-swing * width * scale.X, (1 - 2 * part) * height * scale.Y, 0) * (Share / 2);
        }
    }
}
