using Engine;

namespace QUIB.Framework;

/// <summary>Plays clips of an animator when something asks for it, such as a button.</summary>
public sealed class PlayAnimationAction : Component
{
    public string playClip = "";
    public Animator? myAnimation;

    public void PlayAnimationClip() => PlayAnimationClip(playClip);

    public void PlayAnimationClip(string clipName) => myAnimation!.Play(clipName);
}
