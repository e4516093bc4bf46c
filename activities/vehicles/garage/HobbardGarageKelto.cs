/*
 * Walks a figure in and shows its mood by animation and sound. KeltoJumpIn starts the walk, and
 * the mood can change before it ends; isSad remembers it until AfterWalkCheck picks the pose on
 * arrival.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>Kelto comes in to look for his dinosaur.</summary>
public sealed class HobbardGarageKelto : Component
{
    /// <summary>Not much less than his short legs need.</summary>
    const float WalkSeconds = 3;

    bool isSad;

    public required HobbardGarageSoundBank Sounds;
    public required Walker Walker;
    public required Vector2 walkDestination;

    /// <summary>His hands.</summary>
    public required DropTarget Target;

    SkeletonGraphic Figure => Get<SkeletonGraphic>()!;

    public void KeltoJumpIn()
    {
        Object.SetActive(true);
        Walker.To(walkDestination, WalkSeconds).OnComplete(AfterWalkCheck);
    }

    public void MakeKeltoSad()
    {
        isSad = true;
        // While he still walks, the crying is left to AfterWalkCheck, so that he doesn't stop his
        // walking animation halfway.
        if (!Walker.IsWalking)
            Cry();
    }

    public void GiveKeltoDino()
    {
        // Cleared first, or a walk that ends later would make him cry with the dinosaur in his
        // hands.
        isSad = false;
        Sounds.StopKeltoCrying();
        Sounds.PlayDinosaurBackVO();
        Figure.AnimationState!.PlayOnce("Cheer", "hold");
    }

    protected override void OnDisable() => Sounds.StopKeltoCrying();

    void AfterWalkCheck()
    {
        if (isSad)
            Cry();
        else
            Figure.AnimationName = "Idle Happy";
    }

    void Cry()
    {
        Figure.AnimationName = "Idle Crying";
        Sounds.PlayKeltoCrying();
    }
}
