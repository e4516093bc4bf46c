using Engine;
using static QUIB.Activities.GuineaPigs.GuineaPigGameSoundBank;

namespace QUIB.Activities.GuineaPigs;

/// <summary>Where a toothbrush that somebody carries there is heard, and foams for a little longer than it stays.</summary>
public sealed class GuineaPigTeeth : Component
{
    const float SecondsOfFoam = 2;

    static readonly ParticleLook Foam =
        ParticleLook.SoapBubbles with { IsEndless = true, Rate = 8, Area = new(50, 20), Size = (10, 30) };

    SceneObject bubbles = null!;
    bool isBrushed;

    public required GuineaPigGameSoundBank soundBank;

    protected override void OnCreate() => bubbles = Object.Child("Bubbles").Emits(Foam).Off();

    /// <summary>To be told in each frame whether a toothbrush is there.</summary>
    public void Brush(bool isThere)
    {
        if (isThere)
        {
            bubbles.SetActive(true);
            CancelDelay(nameof(ClearBubbles));
            Delay(SecondsOfFoam, ClearBubbles);
        }
        if (isThere == isBrushed)
            return;
        isBrushed = isThere;
        if (isThere)
            soundBank.PlaySFX(SoundEffect.BrushingTeeth);
        else
            soundBank.StopSFX(SoundEffect.BrushingTeeth);
    }

    public void ClearBubbles() => bubbles.SetActive(false);
}
