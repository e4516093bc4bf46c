/*
 * Walks one onlooker in when the yard first opens, and lets it wave or laugh every 10 to 15
 * seconds for as long as its routine runs.
 */
using Engine;
using QUIB.Framework;
using static QUIB.Activities.GuineaPigs.GuineaPigGameSoundBank;

namespace QUIB.Activities.GuineaPigs;

/// <summary>Zorla or Kelto, who look on and are happy.</summary>
public sealed class YardCharacter : Component
{
    const float LeastSeconds = 10;
    const float MostSeconds = 15;

    public required GuineaPigGameSoundBank soundBank;

    public required string Who;

    public float walkInDistance = 300;
    public float walkInDuration = 1.25f;

    AnimationState Animation => Get<SkeletonGraphic>()!.AnimationState!;

    /// <summary>
    /// The goal is counted from where it stands now, so a second call would lead it another 300
    /// units on.
    /// </summary>
    public void WalkIn(Action? onComplete = null) =>
        Get<Walker>()!.To(new(Transform.AnchoredX + walkInDistance, Transform.AnchoredY), walkInDuration)
            .OnComplete(onComplete ?? (() => { }));

    public void RandomIdleActions() => Run(RandomWavesOrGiggles());

    IEnumerator<Wait> RandomWavesOrGiggles()
    {
        while (true)
        {
            yield return Wait.Seconds(MinMax.Between(LeastSeconds, MostSeconds));
            var laughs = Game.Chance.NextSingle() > 0.5f;
            Animation.PlayOnce(laughs ? "laugh" : "wave", "idle");
            // A laugh is seen in any case, but makes no sound while a voice is speaking.
            if (laughs && !soundBank.IsSpeaking)
                soundBank.PlaySFX(Who == "Zorla" ? SoundEffect.ZorlaGiggle : SoundEffect.KeltoGiggle);
        }
    }
}
