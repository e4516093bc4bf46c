using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>The goal of the drive. At its door waits the teacher.</summary>
public sealed class FiretruckSchool : Component
{
    public required SkeletonGraphic ostrelle;

    public void FadeIn() => FiretruckCollider.FadeIn(Object);

    public void StartAnimatingOstrelle() => ostrelle.Play("Wave", loop: true);
}
