using Engine;

namespace QUIB.Framework;

/// <summary>Makes one clip of an animator faster or slower from the start.</summary>
public sealed class AdjustAnimatorSpeed : Component
{
    public string animationName = "";
    public float animationSpeedModifier = 1;

    protected override void OnStart()
    {
        if (Get<Animator>()?.Find(animationName) is { } clip)
            clip.Speed *= animationSpeedModifier;
    }
}
