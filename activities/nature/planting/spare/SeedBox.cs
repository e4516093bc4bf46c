using Engine;

namespace QUIB.Activities.Planting;

/// <summary>A box of seeds that is drawn as a figure, with clips of its own for each kind.</summary>
public sealed class SeedBox : Component
{
    public enum SeedBoxType { Beet, Dino, Flower, Strawberry }

    public required SkeletonGraphic skeletonGraphic;
    public SeedBoxType seedType;

    /// <summary>Whether the object is called after the seeds.</summary>
    public bool automaticallyName = true;

    protected override void OnCreate() => ChangeType(seedType);

    public void ChangeType(SeedBoxType type)
    {
        seedType = type;
        if (automaticallyName)
            Object.Name = "Seedbox " + type;
        SetAnimation(shake: false);
    }

    public void SetAnimation(bool shake)
    {
        skeletonGraphic.AnimationState!.SetAnimation(0, $"Box_Idle_{seedType}", loop: false);
        if (shake)
            skeletonGraphic.AnimationState.AddAnimation(0, $"Box_Shake_{seedType}", loop: false);
    }
}
