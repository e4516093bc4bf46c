using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>The names of what a friend does.</summary>
public sealed record FiretruckCharacterAnimation(string Idle, string Cheer, string Action = "");

public static class FiretruckAnimationController
{
    /// <summary>All friends do the same.</summary>
    public static readonly FiretruckCharacterAnimation CharacterAnimation = new("Idle", "Wave");

    /// <summary>Plays an animation by itself. A figure that lacks it goes on with what it does.</summary>
    /// <param name="endTime">The clip ends there; at its own end when 0.</param>
    public static void Play(this SkeletonGraphic figure, string name, bool loop, float endTime = 0)
    {
        try
        {
            if (figure.AnimationState?.SetAnimation(0, name, loop) is { } played && endTime > 0)
                played.EndTime = endTime;
        }
        catch (ArgumentException error)
        {
            Log.Error($"[Firetruck] Unable to play animation \"{name}\" for {figure.Object.Name}.: {error.Message}");
        }
    }
}
