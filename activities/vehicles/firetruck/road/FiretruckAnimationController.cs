using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>The names of what a friend does.</summary>
public sealed record FiretruckCharacterAnimation(string Idle, string Cheer, string Action = "");

public static class FiretruckAnimationController
{
    /// <summary>All friends do the same.</summary>
    public static readonly FiretruckCharacterAnimation CharacterAnimation = new("Idle", "Wave");

    /// <summary>Plays an animation by itself. A figure that lacks it goes on with what it does.</summary>
    public static void Play(this SkeletonGraphic figure, string name, bool loop)
    {
        try
        {
            figure.AnimationState?.SetAnimation(0, name, loop);
        }
        catch (ArgumentException error)
        {
            Log.Error($"[Firetruck] Unable to play animation \"{name}\" for {figure.Object.Name}.: {error.Message}");
        }
    }
}
