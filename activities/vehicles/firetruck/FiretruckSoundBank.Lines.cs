/*
 * Holds the spoken lines and ties them to the moments of the story. StartListening calls
 * ListenToStory, which gives Zorla one SpeaksOn component for each signal she answers. Quenby
 * speaks the welcome, through a plain subscription. Whatever the trigger, the line ends in Say,
 * together with the source of the one who speaks.
 */
using Engine;
using QUIB.Framework;
using static QUIB.Activities.Firetruck.FiretruckGameController;

namespace QUIB.Activities.Firetruck;

/// <summary>What is said.</summary>
public sealed partial class FiretruckSoundBank
{
    readonly AudioSource quenby = Mouth(it, "Quenby").Child("Talk").Add<AudioSource>();
    readonly AudioSource zorla = Mouth(it, "Zorla").Child("Talk").Add<AudioSource>();

    readonly Variety<SoundClip?> activityIntroVO = Ways("activityIntroVO");
    readonly Variety<SoundClip?> zorlaTapVO = Ways("zorlaTapVO");
    readonly Variety<SoundClip?> drivingIntroVO = Ways("drivingIntroVO");
    readonly Variety<SoundClip?> drivingEndVO = Ways("drivingEndVO");
    readonly Variety<SoundClip?> comboVeryLoudVO = Ways("comboVeryLoudVO");
    readonly Variety<SoundClip?> gearStickHint = Ways("gearStickHint");
    readonly Variety<SoundClip?> characterHintVO = Ways("characterHintVO");

    void ListenToStory()
    {
        // The welcome is subscribed directly, since Speak would put it into Zorla's mouth.
        OnIntroStarted += WelcomeAll;
        Speak(FiretruckIntroScene.OnZorlaReadyToBoard, zorlaTapVO);
        Speak(OnDrivingStarted, drivingIntroVO);
        Speak(OnDrivingEnded, drivingEndVO);
        Speak(FiretruckCombinations.OnCombinationVeryLoud, comboVeryLoudVO);
        Speak(FiretruckHintSystem.OnGearHint, gearStickHint);
        Speak(FiretruckHintSystem.OnCharacterCollectHint, characterHintVO);
        // From here on a hint has a single recording, so Lines is called with the one path instead
        // of Ways.
        Speak(FiretruckHintSystem.OnHint, Lines("firetruck/genericHint"));
        Speak(FiretruckHintSystem.OnSteeringHint, Lines("firetruck/steeringHint"));
        Speak(FiretruckHintSystem.OnIndicatorHint, Lines("firetruck/indicatorHint"));
        Speak(FiretruckHintSystem.OnWiperHint, Lines("firetruck/wiperHint"));
        Speak(FiretruckHintSystem.OnRadioHint, Lines("firetruck/radioHint"));
        Speak(FiretruckHintSystem.OnTalkyHint, Lines("firetruck/talkyHint"));
        Speak(FiretruckHintSystem.OnBellHint, Lines("firetruck/bellHint"));
        Speak(FiretruckHintSystem.OnMirrorHint, Lines("firetruck/mirrorHint"));
        Speak(FiretruckHintSystem.OnHornHint, Lines("firetruck/hornHint"));
    }

    /// <summary>
    /// Gives two recordings of one line: Ways("zorlaTapVO") takes firetruck/zorlaTapVO and
    /// firetruck/zorlaTapVO2.
    /// </summary>
    static Variety<SoundClip?> Ways(string line) => Lines("firetruck/" + line, "firetruck/" + line + "2");

    /// <summary>
    /// Has no signal of its own; FallSilent calls it after a delay.
    /// </summary>
    public void PlayActivityEndVO() => Say(zorla, Resources.Sound("firetruck/activityEndVO"));

    void WelcomeAll() => Say(quenby, activityIntroVO.Next());

    /// <summary>
    /// The subscription is made by a component on Zorla's object, when that component is created.
    /// </summary>
    void Speak(Signal when, Variety<SoundClip?> lines) => zorla.Object.With(new SpeaksOn(this, lines, when));

    /// <summary>Zorla says one of some lines whenever a signal comes.</summary>
    sealed class SpeaksOn(FiretruckSoundBank bank, Variety<SoundClip?> lines, Signal when) : Component
    {
        protected override void OnCreate() => when += SayNext;

        /// <summary>
        /// The next line is drawn when the signal comes, so repeated signals go through the
        /// variety.
        /// </summary>
        void SayNext() => bank.Say(bank.zorla, lines.Next());
    }
}
