/*
 * Keeps at most one endless foam emitter on a pair of hands, from the moment Soap is rubbed near
 * them until WashHandCharacter finishes washing.
 */
using Engine;
using static QUIB.Activities.GuineaPigs.GuineaPigGameSoundBank;

namespace QUIB.Activities.GuineaPigs;

/// <summary>Hands that soap covers with bubbles.</summary>
public sealed class DirtyHand : Component
{
    static readonly ParticleLook Foam =
        ParticleLook.SoapBubbles with { IsEndless = true, Rate = 9, Area = new(90, 30), Size = (14, 40) };

    SceneObject? bubble;

    public required GuineaPigGameSoundBank soundBank;

    /// <summary>Around the hands, while soap could come to them.</summary>
    public required SceneObject targetHintStars;

    public bool HasBubbles => bubble.Exists();

    public void WashHand()
    {
        // Soap calls this each frame while it is held in reach, so without this check emitters and
        // pops would pile up.
        if (HasBubbles)
            return;
        bubble = Object.Child("Bubbles").Emits(Foam);
        soundBank.PlaySFX(SoundEffect.BubblePop);
    }

    public void ClearBubbles()
    {
        if (!HasBubbles)
            return;
        soundBank.StopSFX(SoundEffect.BubblePop);
        bubble!.Destroy();
    }
}
