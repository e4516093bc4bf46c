/*
 * Turns the signals of the cab, the road and the roadside into sound. Sources given a signal where
 * they are declared need no further code; the others are driven by the handlers that
 * StartListening subscribes. The engine loop runs on from the start of the engine, and the gear
 * merely changes its volume and pitch. Cheers take the place of the current voice-over, which is
 * how they hold back the hints. The three crying children are handled as one sound with one level.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;
using static QUIB.Activities.Firetruck.FiretruckGameController;

namespace QUIB.Activities.Firetruck;

/// <summary>All that is heard on the drive. One line is spoken at a time; the engine follows the gear lever.</summary>
public sealed partial class FiretruckSoundBank(SceneObject it) : GameSoundBank<FiretruckGameSceneController>(it, "firetruck")
{
    // The cab
    public readonly AudioSource lever = it.Sound("firetruck/lever", FiretruckShiftLever.Seized);
    public readonly AudioSource steering = it.Sound("firetruck/steering", FiretruckSteering.Seized);
    /// <summary>
    /// Has no signal, because the lights and the siren share it: their handlers play it both on and
    /// off.
    /// </summary>
    public readonly AudioSource button = it.Sound("firetruck/button");
    public readonly AudioSource siren = it.Sound("firetruck/siren", loops: true);
    public readonly AudioSource bell = it.Sound("firetruck/bell", OnBellActivated);
    public readonly AudioSource turnIndicator = it.Sound("firetruck/turnIndicator", loops: true);
    public readonly AudioSource wiper = it.Sound("firetruck/wiper", loops: true);
    public readonly AudioSource honk = it.Sound("firetruck/honk", OnHonk);
    /// <summary>
    /// Does not loop, and its clip is replaced by the next station before each start.
    /// </summary>
    public readonly AudioSource radioSong = it.Music("firetruck/radioSong", loops: false);
    public readonly AudioSource radioButton = it.Sound("firetruck/radioButton", OnRadioActivated);
    public readonly AudioSource talkyChatter = it.Sound("firetruck/talkyChatter1");
    public readonly AudioSource rearMirrorSlide = it.Sound("firetruck/rearMirrorSlide", FiretruckSunVisor.OnVisor);

    // The drive
    public readonly AudioSource carEngine = it.Sound("firetruck/carEngine", loops: true);
    public readonly AudioSource brake = it.Sound("firetruck/brake");
    public readonly AudioSource positive = it.Sound("firetruck/positive", OnPositiveFeedback);
    public readonly AudioSource busDoorOpen = it.Sound("firetruck/busDoorOpen", FiretruckSchoolBus.OnBusDoor);

    // The roadside
    public readonly AudioSource bbqSizzle = it.Sound("firetruck/bbqSizzle", FiretruckCollectible.OnBBQInteract);
    public readonly AudioSource bushExit = it.Sound("firetruck/bushExit", FiretruckCollectible.OnOdreyInteract);
    public readonly AudioSource greeting = it.Sound("firetruck/greeting", FiretruckCollectible.OnGreeted);
    public readonly AudioSource catJump = it.Sound("firetruck/catJump", FiretruckPellam.OnPellamInteract);
    public readonly AudioSource garbageBinClose = it.Sound("firetruck/garbageBinClose", FiretruckGarbage.OnGarbageLidClose);
    public readonly AudioSource lampToggle = it.Sound("firetruck/lampToggle", FiretruckStreetLamp.OnLampToggle);
    public readonly AudioSource flowersFlying = it.Sound("firetruck/flowersFlying", FiretruckFlowers.OnFlowersFly);
    public readonly AudioSource leaves = it.Sound("firetruck/leaves", FiretruckProp.OnShaken);

    public readonly AudioSource balloonsGone = it.Sound("firetruck/balloonsGone", FiretruckPartyKids.OnCryStart);

    /// <summary>
    /// The three share one level, so the first can stand for all when they fade.
    /// </summary>
    readonly AudioSource[] cries = [it.Sound("firetruck/keltoCry", loops: true), it.Sound("firetruck/corvelCry", loops: true),
        it.Sound("firetruck/ulwinCry", loops: true)];

    /// <summary>
    /// Cheer looks its sound up here without a fallback, so a friend who can cheer needs an entry
    /// or the lookup throws.
    /// </summary>
    readonly Dictionary<FiretruckCharacterType, AudioSource> cheers = new()
    {
        [FiretruckCharacterType.Zorla] = it.Sound("firetruck/zorla"),
        [FiretruckCharacterType.Lusk] = it.Sound("firetruck/luskPony"),
        [FiretruckCharacterType.Holda] = it.Sound("firetruck/holdaQuenby"),
        [FiretruckCharacterType.Tobrin] = it.Sound("firetruck/tobrinFox"),
        [FiretruckCharacterType.Vinka] = it.Sound("firetruck/vinkaSheep"),
        [FiretruckCharacterType.Jorie] = it.Sound("firetruck/jorieElephant"),
    };

    /// <summary>Each tap on the radio finds the next one.</summary>
    readonly Variety<SoundClip?> stations = Lines("firetruck/radioSong", "firetruck/radioSong2", "firetruck/radioSong3");

    readonly Variety<SoundClip?> chatter = Lines("firetruck/talkyChatter", 5);

    /// <summary>The truck stands, and has braked.</summary>
    bool engineOff = true;

    /// <summary>
    /// The latest fade of the cries, kept so that a new cry can stop it; null until the first one.
    /// </summary>
    Routine? fade;

    protected override void StartListening()
    {
        base.StartListening();
        ListenToStory();
        OnEngineStarted += PlayCarEngine;
        OnGameEnded += StopAllAudio;
        OnDrivingEnded += FallSilent;
        OnTurnLeverActivated += PlayTurnTicking;
        OnTurnLeverDeactivated += turnIndicator.Stop;
        OnWiperLeverActivated += PlayWiper;
        OnWiperLeverDeactivated += StopWiper;
        OnSirenActivated += PlaySiren;
        OnSirenDeactivated += StopSiren;
        OnLightsActivated += button.Play;
        OnLightsDeactivated += button.Play;
        OnRadioActivated += PlayRadio;
        OnRadioDeactivated += radioSong.Stop;
        OnTalkyActivated += PlayTalky;
        OnTalkyDeactivated += talkyChatter.Stop;
        // The lever reports either a gear or a value between gears. Both end in SpeedChangedValue,
        // so braking is judged in one place.
        FiretruckShiftLever.OnSpeedChanged += SpeedChanged;
        FiretruckShiftLever.OnSpeedChangedSmoothly += SpeedChangedValue;
        OnCharacterCheer += Cheer;
        FiretruckPartyKids.OnCryStart += PlayPartyKidsCry;
        FiretruckPartyKids.OnCryFade += StopPartyKidsCry;
        FiretruckPartyKids.OnCryUpdate += UpdatePartyKidsCry;
    }

    // The cab

    void PlayTurnTicking()
    {
        // Another activation without a stop between them lets the ticking run on instead of
        // starting it over.
        if (!turnIndicator.IsPlaying)
            turnIndicator.Play();
    }

    void PlayWiper()
    {
        wiper.Play();
        // The click of the stalk goes with switching on and with switching off.
        lever.Play();
    }

    void StopWiper()
    {
        wiper.Stop();
        lever.Play();
    }

    void PlaySiren()
    {
        siren.Play();
        button.Play();
    }

    void StopSiren()
    {
        siren.Stop();
        button.Play();
    }

    void PlayRadio()
    {
        // The clip has to be changed before Play, or the previous station would be heard again.
        radioSong.Clip = stations.Next();
        radioSong.Play();
    }

    void PlayTalky()
    {
        talkyChatter.Clip = chatter.Next();
        talkyChatter.Play();
    }

    // The engine

    void SpeedChanged(FiretruckSpeed gear) =>
        SpeedChangedValue(gear switch { FiretruckSpeed.High => 0.8f, FiretruckSpeed.Low => 0.3f, _ => 0 });

    /// <summary>
    /// Sets the engine's sound for a speed, with 0 for standing. The loop itself is not stopped at
    /// 0 but made silent, so the next gear is heard without another Play.
    /// </summary>
    void SpeedChangedValue(float value)
    {
        // Brakes on the step from moving to standing: 0.3 then 0 sounds it, a second 0 does not.
        // This test must come before engineOff is overwritten, for it needs the previous state. As
        // engineOff begins true, a first 0 is silent too.
        if (value == 0 && !engineOff && !brake.IsPlaying)
            PlayBrake();
        engineOff = value == 0;
        carEngine.Volume = carEngine.Pitch = value;
    }

    public void PlayCarEngine() => carEngine.Play();

    public void StopCarEngine() => carEngine.Stop();

    public void PlayBrake() => brake.Play();

    /// <summary>At the school nobody listens to the radio any more. When all have arrived there, they say goodbye.</summary>
    void FallSilent()
    {
        const float SecondsToGoodbye = 7;
        radioSong.Stop();
        talkyChatter.Stop();
        // The goodbye comes seven seconds after the end of the drive, when the radio and the
        // walkie-talkie are already quiet.
        Delay(SecondsToGoodbye, PlayActivityEndVO);
    }

    /// <summary>
    /// Runs when the game ends. The voice and the engine have their own ways to stop; the rest are
    /// stopped one by one.
    /// </summary>
    void StopAllAudio()
    {
        StopVoiceOver();
        StopCarEngine();
        foreach (var source in new[] { music, talkyChatter, siren, turnIndicator, wiper })
            source.Stop();
    }

    // The roadside

    void Cheer((FiretruckCharacterType Who, Vector3 Place) friend)
    {
        const float RoadWidth = 9;
        var cheer = cheers[friend.Who];
        // Lets the cheer come from the friend's side of the road: X 4.5 gives 0.5, half right, and
        // X -12 is held at -1, fully left.
        cheer.Pan = Math.Clamp(friend.Place.X / RoadWidth, -1, 1);
        cheer.PlayDelayed(0.2f);
        // Whatever Zorla was saying falls silent for them, and the next hint waits.
        _currentVoiceOverSource = cheer;
    }

    /// <summary>
    /// An older fade must be stopped first, or it would go on lowering the new cries and then stop
    /// them. The volume is left alone here; OnCryUpdate sets it.
    /// </summary>
    void PlayPartyKidsCry()
    {
        fade?.Stop();
        foreach (var cry in cries)
            cry.Play();
    }

    /// <summary>
    /// Serves both the signal and the fade. The level is clamped, so callers may overshoot the
    /// range from 0 to 1.
    /// </summary>
    void UpdatePartyKidsCry(float level)
    {
        foreach (var cry in cries)
            cry.Volume = Math.Clamp(level, 0, 1);
    }

    void StopPartyKidsCry() => fade = Run(FadeCries());

    /// <summary>
    /// Lowers the level by 0.3 a second, one step each frame, so from full volume the cries last a
    /// little over three seconds. Starting at 0 skips the loop and stops them at once.
    /// </summary>
    IEnumerator<Wait> FadeCries()
    {
        for (var level = cries[0].Volume; level > 0; level -= 0.3f * Game.StepSeconds)
        {
            UpdatePartyKidsCry(level);
            yield return Wait.Frame;
        }
        // The cries loop, so they would run on unheard if they were not stopped after the fade.
        foreach (var cry in cries)
            cry.Stop();
    }
}
