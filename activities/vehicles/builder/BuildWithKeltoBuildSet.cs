using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Builder;

/// <summary>A model: its outline, and the parts that belong into it.</summary>
public sealed class BuildWithKeltoBuildSet : Component
{
    const float DriveSeconds = 1.7f;

    /// <summary>Farther than any screen.</summary>
    const float DriveWay = 2100;

    const float ComeSeconds = 0.4f;

    int remainingParts;
    float builtScale;

    /// <summary>From the one that lies behind all others.</summary>
    public required IReadOnlyList<BuildWithKeltoBuildPart> Parts;

    public required Image OutlineImage;

    /// <summary>Lies behind its parts when it comes back, and casts their shadow.</summary>
    public required SceneObject Whole;

    /// <summary>They turn when the model leaves.</summary>
    public required IReadOnlyList<BuildWithKeltoBuildPart> Wheels;

    /// <summary>Which way it goes: on wheels, or up and away.</summary>
    public required Vector2 Leaves;

    public required SoundClip? VehicleSound;

    /// <summary>A part has landed, and others are still missing.</summary>
    public static Signal PlayPartPlacedCorrectlyAudio = new();

    public bool IsComplete => remainingParts == 0;

    /// <summary>The one in a finger's hold, or else the first that is still missing.</summary>
    public BuildWithKeltoBuildPart? NextPart =>
        Parts.FirstOrDefault(part => part.Drag.IsHeld) ?? Parts.FirstOrDefault(part => !part.IsPlaced);

    protected override void OnCreate()
    {
        (remainingParts, builtScale) = (Parts.Count, Transform.UniformScale);
        foreach (var part in Parts)
            part.PartPlacedCorrectly += Count;
    }

    /// <summary>Shows itself once more, smaller, in a row with all that was built.</summary>
    /// <param name="scale">Beside the size in which it was built.</param>
    public void ComeBack(Vector2 place, float scale)
    {
        Object.SetActive(true);
        Whole.SetActive(true);
        Object.At(place.X, place.Y).Scaled(builtScale * scale);
        Burst.At(Object, Burst.Click);
        Object.Scaled(0);
        Tween.Scale(Object, builtScale * scale, ComeSeconds).Ease(Ease.OutBack);
    }

    /// <summary>Drives, rolls or flies away.</summary>
    public Tween DriveOff()
    {
        foreach (var wheel in Wheels)
            Tween.RotateBy(wheel.Object, -MathF.Sign(Leaves.X) * 1080, DriveSeconds).Ease(Ease.InQuad);
        return Tween.Anchored(Object, Transform.Anchored + Leaves * DriveWay, DriveSeconds).Ease(Ease.InBack);
    }

    void Count(BuildWithKeltoBuildPart part)
    {
        remainingParts--;
        if (IsComplete)
            Tween.Alpha(OutlineImage, 0, 0.2f);
        else
            PlayPartPlacedCorrectlyAudio.Raise();
    }
}
