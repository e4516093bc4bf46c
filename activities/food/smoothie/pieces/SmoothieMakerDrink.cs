using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Smoothie;

/// <summary>What is in a vessel, with foam on top. It lies in an object that has the vessel's shape as its mask.</summary>
public sealed class SmoothieMakerDrink : Component
{
    const float FoamWhiteness = 0.62f;

    /// <summary>From nothing to a little more, the foam comes out of the ground of the vessel.</summary>
    const float FoamFrom = 0.08f;

    float foamHeight;

    public required Image juice;
    public required LevelLiquid surface;
    public required Image foam;

    public Colour Colour
    {
        get => juice.Colour;
        set
        {
            juice.Colour = value;
            foam.Colour = Colour.Mix(value with { A = 1 }, Colour.White, FoamWhiteness);
        }
    }

    /// <summary>From 0, empty, to 1, full to the brim.</summary>
    public float Level
    {
        get => surface.Level;
        set
        {
            surface.Level = value;
            ShowFoam();
        }
    }

    /// <summary>How high it stands, 1 for a good head.</summary>
    public float Foam
    {
        get => foamHeight;
        set
        {
            foamHeight = value;
            ShowFoam();
        }
    }

    /// <summary>The middle of the surface in the world.</summary>
    public Vector3 Surface
    {
        get
        {
            var vessel = Transform.Rect;
            return Transform.ToWorld(new Vector2(vessel.Center.X, vessel.Min.Y + vessel.Size.Y * Level));
        }
    }

    protected override void OnCreate() => ShowFoam();

    void ShowFoam() =>
        foam.Transform.LocalScale = new(1, foamHeight * Math.Clamp(Level / FoamFrom, 0, 1), 1);
}
