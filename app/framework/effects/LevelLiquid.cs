using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>
/// Juice that stays level however its vessel is tilted. It hangs in an object that has the vessel's shape as its mask:
/// <c>inside.Child("Juice").Plain("#e2436f").With&lt;LevelLiquid&gt;(it => it.Level = 0.7f)</c>.
/// </summary>
public sealed class LevelLiquid : Component
{
    /// <summary>From 0, empty, to 1, full to the brim.</summary>
    public float Level;

    protected override void OnCreate()
    {
        // Large enough to fill the vessel at any tilt, with its surface as the upper edge.
        Transform.Pivot = new(0.5f, 1);
        Transform.Size = new(2 * Vessel.Size.Length());
        Settle();
    }

    protected override void OnLateFrame() => Settle();

    Transform Vessel => Transform.Parent!;

    void Settle()
    {
        Transform.Angle = 0;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Vessel.Angle));
        // Half the height of the vessel as it stands now.
        var half = (MathF.Abs(sin) * Vessel.Width + MathF.Abs(cos) * Vessel.Height) / 2;
        var surface = Vessel.Rect.Center + new Vector2(sin, cos) * half * (2 * Level - 1);
        Transform.LocalPosition = new(surface, 0);
    }
}
