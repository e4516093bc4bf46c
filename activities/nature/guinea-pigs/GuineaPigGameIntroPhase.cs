/*
 * Starts the intro line and sends the four characters in, half a second apart, without waiting for
 * one to arrive before the next sets out. Then it leaves, which closes the curtain and ends the
 * phase.
 */
using Engine;

namespace QUIB.Activities.GuineaPigs;

/// <summary>The family comes out to the guinea pigs, one after the other.</summary>
public sealed class GuineaPigGameIntroPhase : GuineaPigGamePhase
{
    const float SecondsBetween = 0.5f;
    const float SecondsToGreet = 2;

    public required GuineaPigIntroCharacter zorla;
    public required GuineaPigIntroCharacter kelto;
    public required GuineaPigIntroCharacter bramwick;
    public required GuineaPigIntroCharacter odrey;

    public float endPhaseDelay = 2;

    protected override IEnumerator<Wait> Play()
    {
        soundBank.PlayVO(GuineaPigGameSoundBank.VoiceOver.Intro);
        foreach (var character in new[] { zorla, kelto, bramwick, odrey })
        {
            yield return Wait.Seconds(SecondsBetween);
            character.WalkIn();
        }
        // With the default walk of 2 seconds, these 4 seconds leave the last one 2 to greet.
        yield return Wait.Seconds(SecondsToGreet + endPhaseDelay);
        // A line longer than that is still heard to its end.
        yield return Wait.Until(() => !soundBank.IsSpeaking);
        Leave();
    }
}
