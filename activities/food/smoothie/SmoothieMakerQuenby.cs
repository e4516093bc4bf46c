using Engine;

namespace QUIB.Activities.Smoothie;

/// <summary>Quenby keeps the booth. She is glad with her customers, laughs with them, and is ticklish.</summary>
public sealed class SmoothieMakerQuenby : Component, IPointerClick
{
    public required SkeletonGraphic figure;

    /// <summary>Somebody has tapped her.</summary>
    public static Signal Tickled = new();

    public void OnPointerClick(PointerData pointer)
    {
        Play("giggle");
        Tickled.Raise();
    }

    protected override void OnCreate()
    {
        SmoothieMakerBlendingPhase.BlenderIsLoudVO += Cheer;
        SmoothieMakerGameGlassDecoratingPhase.ShowOffSound += Cheer;
        SmoothieMakerCharacterAnimations.ChracterBurp += Wonder;
        SmoothieMakerCharacterAnimations.CharacterLaugh += Laugh;
    }

    void Cheer() => Play("happy");

    void Wonder() => Play("surprise");

    void Laugh() => figure.AnimationState!.SetAnimation(0, "laughing", true);

    void Play(string clip)
    {
        figure.AnimationState!.PlayOnce(clip, "idle");
    }
}
