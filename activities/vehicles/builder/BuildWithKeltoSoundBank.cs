/*
 * Turns the signals of the game into sounds and into Kelto's words. Simple effects are tied to
 * their signal where their field is declared. Speech needs a choice, so StartListening connects
 * those signals to methods that pick a line and pass it to PlayVoiceOver. Two flags,
 * onboardingDone and keltoLaughedThisPart, are shared by these methods and decide whether a placed
 * part is praised, and how.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Builder;

/// <summary>What is heard while models are built. Kelto does the talking.</summary>
public sealed class BuildWithKeltoSoundBank(SceneObject it) : GameSoundBank<BuildWithKeltoSceneController>(it, "builder")
{
    /// <summary>
    /// The wait between the end of a model and the praise for it.
    /// </summary>
    const float LandingSeconds = 0.8f;
    const float VehicleVolume = 0.4f;

    /// <summary>From the opening of the box until parts lie on the table.</summary>
    const float SecondsToSee = 0.7f;

    public readonly AudioSource PartPickedUp =
        it.Sound("games/pick-up", BuildWithKeltoBuildPart.PartPickedUp);
    public readonly AudioSource PartTapped =
        it.Sound("games/pop", BuildWithKeltoBuildPart.Tapped);
    public readonly AudioSource PartPlacedCorrectlyGeneric =
        it.Sound("builder/PartPlacedCorrectlyGeneric", BuildWithKeltoBuildPart.PlacedCorrectly);
    public readonly AudioSource PartPlacedIncorrectly =
        it.Sound("builder/PartPlacedIncorrectly", BuildWithKeltoBuildPart.PlacedIncorrectly);
    public readonly AudioSource BoxFlies = it.Sound("builder/BoxFlies", BuildWithKeltoGameController.SetStarted);
    public readonly AudioSource BoxLands = it.Sound("builder/BoxLands", BuildWithKeltoBox.Landed);
    public readonly AudioSource PartsRattle = it.Sound("builder/PartsRattle", BuildWithKeltoGameController.BuildSetBreakingApart);
    public readonly AudioSource BuildSetComplete = it.Sound("builder/BuildSetComplete", BuildWithKeltoGameController.SetComplete);
    public readonly AudioSource KeltoSnort = it.Sound("builder/KeltoSnort", BuildWithKeltoKeltoAnimation.KeltoSnorts);
    /// <summary>
    /// This and the next one have no signal, because the methods below decide when they are heard.
    /// </summary>
    public readonly AudioSource KeltoLaughs = Mouth(it, "Kelto").Sound("builder/KeltoLaughs");
    public readonly AudioSource OnBoardingEndVO = Mouth(it, "Kelto").Sound("builder/OnBoardingEndVO");

    /// <summary>Plays what the finished model says.</summary>
    public readonly AudioSource VehicleSource = it.Child("Vehicle").Add<AudioSource>();

    readonly Variety<AudioSource> onboardingVO = Mouth(it, "Kelto").Ways("builder/OnboardingVO", 3);
    readonly Variety<AudioSource> partPlacedCorrectly = Mouth(it, "Kelto").Ways("builder/PartPlacedCorrectly", 4);
    readonly Variety<AudioSource> goodJobVO = Mouth(it, "Kelto").Ways("builder/GoodJobVO", 4);
    readonly Variety<AudioSource> encouragementVO = Mouth(it, "Kelto").Ways("builder/EncouragementVO", 4);
    readonly Variety<AudioSource> hints = Mouth(it, "Kelto").Ways("builder/Hint", 3);

    /// <summary>The first praise of a game says that this is how it goes.</summary>
    bool onboardingDone;

    /// <summary>A laugh is praise enough.</summary>
    bool keltoLaughedThisPart;

    /// <summary>
    /// Some signals do double work: SetComplete plays its effect through the field above and also
    /// calls BuildSetFinished, and BuildSetBreakingApart rattles as well as explains.
    /// </summary>
    protected override void StartListening()
    {
        base.StartListening();
        BuildWithKeltoBuildSet.PlayPartPlacedCorrectlyAudio += PartPlacementCorrectVO;
        BuildWithKeltoKeltoAnimation.KeltoGiggles += KeltoCelebrateVO;
        BuildWithKeltoGameController.BuildSetBreakingApart += Explain;
        BuildWithKeltoGameController.SetComplete += BuildSetFinished;
        BuildWithKeltoGameController.PlayEncouragement += PlayEncouragementVO;
        BuildWithKeltoGameController.PlayVehicleSound += PlayVehicleSound;
        BuildWithKeltoGameController.StopVehicleSound += StopVehicleSound;
        HintButtonController.hintClicked += HintPushed;
    }

    /// <summary>Speaks of the parts once they can be seen, in the first round.</summary>
    void Explain()
    {
        // It takes itself off the signal, so later models break apart without the explanation.
        BuildWithKeltoGameController.BuildSetBreakingApart -= Explain;
        Delay(SecondsToSee, () => PlayVoiceOver(onboardingVO.Next()));
    }

    /// <summary>
    /// Without laughs, the first part gets OnBoardingEndVO and later ones a varied praise. If Kelto
    /// laughed, nothing is said.
    /// </summary>
    void PartPlacementCorrectVO()
    {
        if (!keltoLaughedThisPart)
            PlayVoiceOver(onboardingDone ? partPlacedCorrectly.Next() : OnBoardingEndVO);
        // Must read the laugh before the next line forgets it. A part passed over for a laugh
        // doesn't count, so the special first praise is kept for the next one.
        onboardingDone |= !keltoLaughedThisPart;
        keltoLaughedThisPart = false;
    }

    /// <summary>
    /// The laugh has to come before the signal of the placed part to replace its praise; the flag
    /// then lasts until that signal or the end of the model.
    /// </summary>
    void KeltoCelebrateVO()
    {
        keltoLaughedThisPart = true;
        PlayVoiceOver(KeltoLaughs);
    }

    void BuildSetFinished()
    {
        // Otherwise a laugh left over from this model would silence the praise for the first part
        // of the next.
        keltoLaughedThisPart = false;
        StopVoiceOver();
        Delay(LandingSeconds, () => PlayVoiceOver(goodJobVO.Next()));
    }

    void PlayEncouragementVO() => PlayVoiceOver(encouragementVO.Next());

    /// <summary>
    /// A push during speech is dropped, not kept for later.
    /// </summary>
    void HintPushed()
    {
        if (!IsSpeaking)
            PlayVoiceOver(hints.Next());
    }

    /// <summary>
    /// One source serves all models, so the clip is changed first. Volume goes to 0 before Play, or
    /// the sound would start with a jump instead of swelling to 0.4.
    /// </summary>
    void PlayVehicleSound(BuildWithKeltoBuildSet set)
    {
        VehicleSource.Clip = set.VehicleSound;
        VehicleSource.Volume = 0;
        VehicleSource.Play();
        VehicleSource.FadeToTarget(VehicleVolume, 0.6f);
    }

    void StopVehicleSound() => VehicleSource.FadeOut(0.4f);
}
