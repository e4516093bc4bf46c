using System.Numerics;
using Engine;

namespace QUIB.Activities.Readalong;

/// <summary>Makes a square with sides of one unit as large as what the camera sees at its depth.</summary>
public sealed class QuadScaler : Component
{
    /// <summary>Whose proportions to keep.</summary>
    public Vector3 scaleAspect = Vector3.One;

    /// <summary>It lies flat: its height runs into the depth.</summary>
    public bool heightIsZ;

    public bool maintainAspectRatio = true;

    /// <summary>Its left edge, not its middle, lies in the middle of the world.</summary>
    public bool alignXLeft;

    protected override void OnCreate()
    {
        Resize();
        Reposition();
    }

    public void Resize()
    {
        var depth = Transform.Position.Z;
        var size = Camera.Main.ToWorld(Screen.Size, depth) - Camera.Main.ToWorld(Vector2.Zero, depth);
        var scale = Transform.LocalScale;
        Transform.LocalScale = heightIsZ
            ? new(size.X, scale.Y, maintainAspectRatio ? size.X * scaleAspect.Z / scaleAspect.X : size.Y)
            : new(size.X, maintainAspectRatio ? size.X * scaleAspect.Y / scaleAspect.X : size.Y, scale.Z);
    }

    public void Reposition()
    {
        if (alignXLeft)
            Transform.X = -0.5f * Transform.LocalScale.X;
    }
}
