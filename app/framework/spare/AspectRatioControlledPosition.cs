using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>How a part of a screen lies on screens of one shape.</summary>
public sealed record AspectRatioProfile(AspectRatios Ratio, Vector2 Size, Vector2 Position, Vector3 Scale = default);

/// <summary>Places and sizes its object as the screen's shape asks for.</summary>
public sealed class AspectRatioControlledPosition : Component
{
    public bool AdjustSize = true;
    public bool AdjustPosition = true;

    /// <summary>Takes over a scale of zero too; any other is taken over anyway.</summary>
    public bool AdjustScale;

    /// <summary>For pictures in the world, which have no size of their own to set.</summary>
    public bool IsSpriteRenderer;

    public List<AspectRatioProfile> Profiles = [];

    public float ratio { get; private set; }

    public AspectRatios currentRatio { get; private set; }

    /// <summary>None when no profile is for this shape: then nothing changes.</summary>
    public AspectRatioProfile? CurrentProfile => Profiles.Find(profile => profile.Ratio == currentRatio);

    protected override void OnCreate() => RefreshRatio();

    public void RefreshRatio()
    {
        (ratio, currentRatio) = (ScreenShape.Ratio, ScreenShape.Current);
        if (CurrentProfile is not { } profile)
            return;
        if (IsSpriteRenderer)
        {
            if (AdjustPosition)
                Transform.LocalPosition = new(profile.Position, 0);
            if (AdjustScale)
                Transform.LocalScale = profile.Scale;
            return;
        }
        if (AdjustSize)
            Transform.Size = profile.Size;
        if (AdjustPosition)
            Transform.Anchored = profile.Position;
        if (AdjustScale || profile.Scale != Vector3.Zero)
            Transform.LocalScale = profile.Scale;
    }
}
