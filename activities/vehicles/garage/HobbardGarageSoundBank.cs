/*
 * Holds the sounds of the garage and offers a method for each thing that can be heard. Spoken
 * lines go through the inherited PlayVoiceOver, while effects are played on their sources
 * directly. Loops that callers ask for in every frame go through Keep, which starts them only when
 * they are silent, and each has a Stop method that its caller must use. The sources are made with
 * the object; OnCreate then makes it known as Instance, and OnDestroy withdraws it.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>All that is heard on the way from the broken car to the clean one. The phases and their things call it.</summary>
public sealed class HobbardGarageSoundBank(SceneObject it) : SoundController
{
    /// <summary>
    /// Field initialisers run while the object is built, so the sources exist before OnCreate makes
    /// Instance known.
    /// </summary>
    readonly AudioSource bramwickCallsGarageVO = Mouth(it, "Bramwick").Sound("garage/bramwickCallsGarageVO");
    readonly AudioSource torvinAnswersVO = Mouth(it, "Torvin").Sound("garage/torvinAnswersVO");
    readonly AudioSource driveInstructionVO = Mouth(it, "Torvin").Sound("garage/driveInstructionVO");
    /// <summary>
    /// A Variety is not played itself: the Play method asks Next() for a source at each call, so a
    /// repeated reminder needn't sound the same.
    /// </summary>
    readonly Variety<AudioSource> useGasVO = Mouth(it, "Torvin").Ways("garage/useGasVO", 2);
    readonly Variety<AudioSource> useBrakeVO = Mouth(it, "Torvin").Ways("garage/useBrakeVO", 2);
    readonly Variety<AudioSource> greenLightVO = Mouth(it, "Torvin").Ways("garage/greenLightVO", 2);
    readonly AudioSource towTruckArrivedVO = Mouth(it, "Torvin").Sound("garage/towTruckArrivedVO");
    readonly Variety<AudioSource> attachHookVO = Mouth(it, "Torvin").Ways("garage/attachHookVO", 2);
    readonly AudioSource congratAttachHookVO = Mouth(it, "Torvin").Sound("garage/congratAttachHookVO");
    readonly Variety<AudioSource> turnWinchVO = Mouth(it, "Torvin").Ways("garage/turnWinchVO", 2);
    readonly AudioSource congratTurnWinchVO = Mouth(it, "Torvin").Sound("garage/congratTurnWinchVO");
    readonly AudioSource driveBackInstructionVO = Mouth(it, "Torvin").Sound("garage/driveBackInstructionVO");
    readonly AudioSource drivingWellVO = Mouth(it, "Torvin").Sound("garage/drivingWellVO");
    readonly AudioSource fixInstructionVO = Mouth(it, "Torvin").Sound("garage/fixInstructionVO");
    readonly AudioSource dinosaurBackVO = Mouth(it, "Kelto").Sound("garage/dinosaurBackVO");
    readonly AudioSource congratFixedCarVO = Mouth(it, "Torvin").Sound("garage/congratFixedCarVO");
    readonly AudioSource newCarWashVO = Mouth(it, "Torvin").Sound("garage/newCarWashVO");
    readonly AudioSource tryNewCarWashVO = Mouth(it, "Torvin").Sound("garage/tryNewCarWashVO");
    readonly Variety<AudioSource> pressStartToWashVO = Mouth(it, "Torvin").Ways("garage/pressStartToWashVO", 2);
    readonly AudioSource carWashAmazementVO = Mouth(it, "Zorla").Sound("garage/carWashAmazementVO");
    readonly AudioSource thanksForHelpVO = Mouth(it, "Bramwick").Sound("garage/thanksForHelpVO");

    /// <summary>What Torvin says about a repair, by the name of its line.</summary>
    readonly Dictionary<string, AudioSource> repairs = new[]
    {
        "wheelVO1", "wheelVO2", "headlightVO1", "headlightVO2", "exhaustVO1", "exhaustVO2",
        "engineDinoVO1", "engineDinoVO2", "engineDinoVO3", "noGasVO",
    }.ToDictionary(name => name, name => Mouth(it, "Torvin").Sound("garage/" + name));

    /// <summary>
    /// From here on the sources are made on the bank's own object and not on a speaker's mouth,
    /// except for the crying at the end.
    /// </summary>
    readonly AudioSource backgroundMusic = it.Music("garage/music");
    readonly AudioSource phoneButton = it.Sound("garage/phoneButton");
    /// <summary>
    /// Marked as looping, so it rings until StopCellPhoneRing.
    /// </summary>
    readonly AudioSource cellPhoneRing = it.Sound("garage/cellPhoneRing", loops: true);
    readonly AudioSource mumblyVoiceOnPhone = it.Sound("garage/mumblyVoiceOnPhone");
    readonly AudioSource carDriving = it.Sound("garage/carDriving", loops: true);
    readonly AudioSource giveGas = it.Sound("garage/giveGas");
    readonly AudioSource brake = it.Sound("garage/brake");
    readonly AudioSource dingRedLightAppears = it.Sound("garage/dingRedLightAppears");
    readonly AudioSource trafficLightChanging = it.Sound("garage/trafficLightChanging");
    readonly AudioSource torvinBark = it.Sound("garage/torvinBark");
    readonly AudioSource carScreeching = it.Sound("garage/carScreeching");
    readonly AudioSource airBrakes = it.Sound("garage/airBrakes");
    readonly AudioSource splash = it.Sound("garage/splash");
    readonly AudioSource chainRattling = it.Sound("garage/chainRattling", loops: true);
    readonly AudioSource attachHook = it.Sound("garage/attachHook");
    readonly AudioSource clickingWinch = it.Sound("garage/clickingWinch", loops: true);
    readonly AudioSource positiveSound = it.Sound("garage/positiveSound");
    readonly AudioSource hood = it.Sound("garage/hood");
    readonly AudioSource fillTank = it.Sound("garage/fillTank");
    readonly AudioSource waterSpraying = it.Sound("garage/waterSpraying", loops: true);
    /// <summary>
    /// This path and the next four begin with games/ and not with garage/.
    /// </summary>
    readonly AudioSource shower = it.Sound("games/water", loops: true);
    readonly AudioSource wiping = it.Sound("games/rubbing", loops: true);
    readonly AudioSource pickUp = it.Sound("games/pick-up");
    readonly AudioSource letGo = it.Sound("games/swoosh");
    readonly AudioSource tapped = it.Sound("games/pop2");
    readonly AudioSource machineHumming = it.Sound("garage/machineHumming", loops: true);
    readonly AudioSource scrubbingSound = it.Sound("garage/scrubbingSound", loops: true);
    /// <summary>
    /// Comes from his mouth like a spoken line, but is played directly and not through
    /// PlayVoiceOver.
    /// </summary>
    readonly AudioSource KeltoCrying = Mouth(it, "Kelto").Sound("garage/KeltoCrying");

    /// <summary>The one of the running scene.</summary>
    public static new HobbardGarageSoundBank Instance { get; private set; } = null!;

    protected override void OnCreate()
    {
        base.OnCreate();
        // Fills the property declared in this class, which hides the inherited member of the same
        // name.
        Instance = this;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // If the bank of the next scene has registered before this one is destroyed, its entry
        // must stay.
        if (Instance == this)
            Instance = null!;
    }

    /// <summary>
    /// These methods give nothing back to wait for. Whoever wants to speak after a line asks
    /// IsSpeaking first, as SayNext does.
    /// </summary>
    public void PlayBramwickCallsGarageVO() => PlayVoiceOver(bramwickCallsGarageVO);
    public void PlayTorvinAnswersVO() => PlayVoiceOver(torvinAnswersVO);
    public void PlayDriveInstructionVO() => PlayVoiceOver(driveInstructionVO);
    public void PlayUseGasVO() => PlayVoiceOver(useGasVO.Next());
    public void PlayUseBrakeVO() => PlayVoiceOver(useBrakeVO.Next());
    public void PlayGreenLightVO() => PlayVoiceOver(greenLightVO.Next());
    public void PlayTowTruckArrivedVO() => PlayVoiceOver(towTruckArrivedVO);
    public void PlayAttachHookVO() => PlayVoiceOver(attachHookVO.Next());
    public void PlayCongratAttachHookVO() => PlayVoiceOver(congratAttachHookVO);
    public void PlayTurnWinchVO() => PlayVoiceOver(turnWinchVO.Next());
    public void PlayCongratTurnWinchVO() => PlayVoiceOver(congratTurnWinchVO);
    public void PlayDriveBackInstructionVO() => PlayVoiceOver(driveBackInstructionVO);
    public void PlayDrivingWellVO() => PlayVoiceOver(drivingWellVO);
    public void PlayFixInstructionVO() => PlayVoiceOver(fixInstructionVO);
    /// <summary>
    /// The line must be one of the ten names in repairs, or the lookup throws a
    /// KeyNotFoundException. A problem with new Words therefore needs its name added there.
    /// </summary>
    public void PlayRepairVO(string line) => PlayVoiceOver(repairs[line]);
    public void PlayDinosaurBackVO() => PlayVoiceOver(dinosaurBackVO);
    public void PlayCongratFixedCarVO() => PlayVoiceOver(congratFixedCarVO);
    public void PlayNewCarWashVO() => PlayVoiceOver(newCarWashVO);

    public void PlayTryNewCarWashVO() => PlayVoiceOver(tryNewCarWashVO);
    public void PlayPressStartToWashVO() => PlayVoiceOver(pressStartToWashVO.Next());
    public void PlayCarWashAmazementVO() => PlayVoiceOver(carWashAmazementVO);
    public void PlayThanksForHelpVO() => PlayVoiceOver(thanksForHelpVO);

    /// <summary>
    /// The game controller starts the music once before the first phase and stops it before the
    /// celebration; jumping to another phase leaves it playing.
    /// </summary>
    public void PlayBackgroundMusic() => backgroundMusic.Play();
    public void StopBackgroundMusic() => backgroundMusic.Stop();
    public void PlayPhoneButton() => phoneButton.Play();
    public void PlayCellPhoneRing() => cellPhoneRing.Play();
    public void StopCellPhoneRing() => cellPhoneRing.Stop();
    public void PlayMumblyVoiceOnPhone() => mumblyVoiceOnPhone.Play();

    /// <summary>
    /// Keep makes repeated calls harmless: while the engine is heard, another call changes nothing.
    /// </summary>
    public void PlayCarDriving() => Keep(carDriving);
    public void StopCarDriving() => carDriving.StopSoftly();
    public void PlayGiveGas() => giveGas.Play();

    /// <summary>
    /// The sound of the gas is not marked as looping, so this only cuts it short.
    /// </summary>
    public void StopGiveGas() => giveGas.Stop();
    public void PlayBrake() => brake.Play();
    public void PlayDingRedLightAppears() => dingRedLightAppears.Play();
    public void PlayTrafficLightChanging() => trafficLightChanging.Play();
    public void PlayTorvinBark() => torvinBark.Play();
    public void PlayCarScreeching() => carScreeching.Play();
    public void PlayAirBrakes() => airBrakes.Play();
    public void PlaySplash() => splash.Play();
    /// <summary>
    /// The cable hook calls either this or StopChainRattling in every frame, so both must bear
    /// being called again and again.
    /// </summary>
    public void PlayChainRattling() => Keep(chainRattling);
    public void StopChainRattling() => chainRattling.StopSoftly();
    public void PlayAttachHook() => attachHook.Play();
    public void PlayClickingWinch() => Keep(clickingWinch);
    public void StopClickingWinch() => clickingWinch.StopSoftly();
    public void PlayPositiveSound() => positiveSound.Play();
    public void PlayHood() => hood.Play();
    public void PlayFillTank() => fillTank.Play();
    /// <summary>
    /// The soap dispenser calls this once for each press, and the loop then lasts until its
    /// StopBubbles.
    /// </summary>
    public void PlayWaterSpraying() => Keep(waterSpraying);
    public void StopWaterSpraying() => waterSpraying.StopSoftly();
    /// <summary>
    /// The shower asks for this in every frame while the car is near, and for StopShower in every
    /// frame while it is not.
    /// </summary>
    public void PlayShower() => Keep(shower);
    public void StopShower() => shower.StopSoftly();
    public void PlayWiping() => Keep(wiping);
    public void StopWiping() => wiping.StopSoftly();
    public void PlayPickUp() => pickUp.Play();
    public void PlayLetGo() => letGo.Play();
    public void PlayTapped() => tapped.Play();
    /// <summary>
    /// Goes past Keep, unlike the other machine loops, so it is meant for one call at the start and
    /// not for one in each frame.
    /// </summary>
    public void PlayMachineHumming() => machineHumming.Play();
    public void StopMachineHumming() => machineHumming.Stop();
    public void PlayScrubbingSound() => Keep(scrubbingSound);
    public void StopScrubbingSound() => scrubbingSound.StopSoftly();
    public void PlayKeltoCrying() => KeltoCrying.Play();
    /// <summary>
    /// Also called when he doesn't cry: GiveKeltoDino and his OnDisable don't ask first.
    /// </summary>
    public void StopKeltoCrying() => KeltoCrying.Stop();

    /// <summary>For what wants to be dragged, and is only tapped.</summary>
    public void HearTaps(SceneObject it) => it.With<EventTrigger>(trigger => trigger.On(PointerKind.Click, pointer =>
    {
        // A click can also end a drag, and then the pop would be out of place. The object listened
        // to is the method's own parameter, which hides the constructor's parameter of the same
        // name.
        if (!pointer.IsDragging)
            PlayTapped();
    }));

    /// <summary>For what is asked for in every frame.</summary>
    static void Keep(AudioSource sound)
    {
        // Without this test, a call in every frame could start the sound over each time, and
        // little more than its beginning would be heard. The first call starts it, and later ones
        // do nothing until it has stopped.
        if (!sound.IsPlaying)
            sound.Play();
    }
}
