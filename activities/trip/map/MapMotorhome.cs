using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome;

/// <summary>The little motor-home on the map. Its wheels turn while the road leads it on.</summary>
public sealed class MapMotorhome : Component
{
    /// <summary>To which side it looks after so many legs: the road turns back after the last stop.</summary>
    static readonly int[] Sides = [1, 1, 1, 1, -1];

    public required SequencePlayer Road;
    public required Vehicle Vehicle;

    public bool IsDriving => Road.IsPlaying;

    public void SetScale(int legs) =>
        Transform.LocalScale =
            Transform.LocalScale with { X = MathF.Abs(Transform.LocalScale.X) * Sides[Math.Min(legs, Sides.Length - 1)] };

    protected override void OnFrame()
    {
        var animation = IsDriving ? "drive" : "idle";
        if (Vehicle.Figure.AnimationName != animation)
            Vehicle.Figure.AnimationName = animation;
    }
}
