using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>Where a thing of the world stands on screens of one shape.</summary>
public sealed record AspectRatioProfile3D(AspectRatios Ratio, Vector3 Position, Vector3 Scale = default);

/// <summary>Places a thing of the world as the screen's shape asks for.</summary>
public sealed class AspectRatioControlledTransform : Component
{
    public bool AdjustPosition = true;

    /// <summary>Takes over a scale of zero too; any other is taken over anyway.</summary>
    public bool AdjustScale;

    public List<AspectRatioProfile3D> Profiles = [];

    public float ratio { get; private set; }

    public AspectRatios currentRatio { get; private set; }

    public AspectRatioProfile3D? CurrentProfile => Profiles.Find(profile => profile.Ratio == currentRatio);

    protected override void OnCreate() => RefreshRatio();

    public void RefreshRatio()
    {
        (ratio, currentRatio) = (ScreenShape.Ratio, ScreenShape.Current);
        if (CurrentProfile is not { } profile)
            return;
        if (AdjustPosition)
            Transform.LocalPosition = profile.Position;
        if (AdjustScale || profile.Scale != Vector3.Zero)
            Transform.LocalScale = profile.Scale;
    }
}
