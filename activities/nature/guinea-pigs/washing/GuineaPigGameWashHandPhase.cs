using Engine;
using QUIB.Framework;
using static QUIB.Activities.GuineaPigs.GuineaPigGameSoundBank;

namespace QUIB.Activities.GuineaPigs;

/// <summary>
/// Who turns on the tap brings Zorla and Kelto to the sink. They wash for as long as a rhyme lasts; soap makes bubbles.
/// </summary>
public sealed class GuineaPigGameWashHandPhase : GuineaPigGamePhase
{
    const float SecondsToLesson = 3.5f;

    /// <summary>They are at the sink by then, and have most of the song before them.</summary>
    const float SecondsToSoapLesson = 2.4f;

    public required FaucetSwitch faucetSwitch;
    public required WashHandCharacter zorla;
    public required WashHandCharacter kelto;
    public required Soap soap;
    public required SceneObject water;

    /// <summary>From the first step towards the sink.</summary>
    public float shutOffWaterTime = 10;

    protected override IEnumerator<Wait> Play()
    {
        soundBank.PlayVO(VoiceOver.WashHands);
        yield return Tutorial.Guide(new GameStep
        {
            IsDone = () => faucetSwitch.interacted,
            NextMove = () => new Way.Tap(faucetSwitch.Handle),
            Say = () => soundBank.PlayVO(VoiceOver.WashHands),
            SecondsToLesson = SecondsToLesson,
        });
        soundBank.PlaySFX(SoundEffect.Confirm);
        soap.Show();
        yield return Wait.Seconds(0.5f);

        soundBank.PlaySFX(SoundEffect.RunningWater);
        water.SetActive(true);
        zorla.ClosingIn();
        kelto.ClosingIn();
        soundBank.PlayVO(VoiceOver.WashHandsSong);
        Tutorial.Guide(new GameStep { NextMove = RubSoap, SecondsToLesson = SecondsToSoapLesson });
        yield return Wait.Seconds(shutOffWaterTime);

        Tutorial.End();
        soap.Hide();
        zorla.FinishedWashingHands();
        kelto.FinishedWashingHands();
        yield return Wait.Seconds(0.5f);
        soundBank.StopSFX(SoundEffect.RunningWater);
        water.SetActive(false);
        yield return Wait.Seconds(0.5f);

        zorla.ExitScene();
        yield return Wait.Seconds(0.2f);
        yield return kelto.ExitScene();
        Leave();
    }

    /// <summary>To whoever has no bubbles yet.</summary>
    Way? RubSoap() => new[] { zorla, kelto }.FirstOrDefault(who => who.IsWashing && !who.dirtyHands.HasBubbles) is { } dirty
        ? new Way.Drag(soap.Object, dirty.dirtyHands.Object)
        : null;
}
