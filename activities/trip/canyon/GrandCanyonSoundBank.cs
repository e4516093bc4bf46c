/*
 * Loads the sounds of the canyon and plays them as the intro, the flight and the helicopter raise
 * their static signals. A sound that needs nothing more is given its signal when it is loaded;
 * those that must stop another, vary or hold back are connected to a handler in StartListening.
 * Spoken lines are drawn from a Variety and go out through PlayVO. The music waits for no signal
 * and starts in OnStart.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Canyon;

/// <summary>What is heard in the canyon and above it.</summary>
public sealed class GrandCanyonSoundBank(SceneObject it) : AudioWrapper
{
    public readonly AudioSource music = it.Music("trip-canyon/music");
    /// <summary>
    /// Loops until it is stopped, either by OnMotorhomeStop or by the helicopter's sound when the
    /// drive is cut short.
    /// </summary>
    public readonly AudioSource motorhomeDriving = it.Sound("trip-canyon/motorhomeDriving", loops: true);
    public readonly AudioSource motorhomeStopping = it.Sound("trip-canyon/motorhomeStopping");
    public readonly AudioSource motorhomeDoorOpening =
        it.Sound("trip-canyon/motorhomeDoorOpening", GrandCanyonIntroPhase.OnMotorhomeDoorOpen);
    public readonly AudioSource boarding = it.Sound("games/boing", GrandCanyonIntroPhase.OnBoarded);
    public readonly AudioSource helicopterFlying = it.Sound("trip-canyon/helicopterFlying", loops: true);
    public readonly AudioSource loopDeLoop = it.Sound("trip-canyon/loopDeLoop", GrandCanyonHelicopter.OnLoop);
    public readonly AudioSource itemFound = it.Sound("trip-canyon/itemFound", GrandCanyonFlyPhase.OnItemFound);

    public readonly AudioSource touch = it.Sound("games/boing", GrandCanyonHelicopter.OnTickled);

    /// <summary>The family in the helicopter laughs.</summary>
    readonly Variety<AudioSource> characters = new([.. it.Sounds("laughs/Zorla", 2), .. it.Sounds("laughs/Kelto", 2)]);

    readonly Variety<AudioSource> introVO = Mouth(it, "Bramwick").Ways("trip-canyon/introVO0", 2);
    readonly Variety<AudioSource> onboardingVO = Mouth(it, "Zorla").Ways("trip-canyon/onboardingVO0", 2);
    readonly Variety<AudioSource> lookForMoreVO = Mouth(it, "Zorla").Ways("trip-canyon/lookForMoreVO0", 4);
    readonly Variety<AudioSource> greatJobVO = Mouth(it, "Bramwick").Ways("trip-canyon/greatJobVO0", 3);
    readonly Variety<AudioSource> outroVO = Mouth(it, "Bramwick").Ways("trip-canyon/outroVO0", 2);
    /// <summary>
    /// One entry for each of GrandCanyonThing.Names, so that Owl gets the lines under
    /// trip-canyon/findOwlVO0. A thing added there needs its two lines here, and a name outside
    /// that list would throw in PlaySearchVO.
    /// </summary>
    readonly Dictionary<string, Variety<AudioSource>> searchVO =
        GrandCanyonThing.Names.ToDictionary(name => name, name => Mouth(it, "Zorla").Ways($"trip-canyon/find{name}VO0", 2));

    protected override void StartListening()
    {
        base.StartListening();
        GrandCanyonIntroPhase.OnActivityIntro += PlayIntroVO;
        GrandCanyonIntroPhase.OnMotorhomeDrive += PlayMotorhomeDriving;
        GrandCanyonIntroPhase.OnMotorhomeStop += PlayMotorhomeStopping;
        GrandCanyonIntroPhase.OnTakeOff += PlayHelicopterFlying;
        GrandCanyonFlyPhase.OnHelicopterStart += PlayHelicopterFlying;
        GrandCanyonFlyPhase.OnOnboarding += PlayOnboardingVO;
        GrandCanyonFlyPhase.OnSearching += PlaySearchVO;
        GrandCanyonFlyPhase.OnLookForMore += PlayLookForMoreVO;
        GrandCanyonFlyPhase.OnGreatJob += PlayGreatJobVO;
        GrandCanyonFlyPhase.OnOutro += PlayOutroVO;
        GrandCanyonHelicopter.OnTickled += PlayCharacters;
    }

    protected override void OnStart()
    {
        base.OnStart();
        music.Play();
    }

    void PlayIntroVO() => PlayVO(introVO.Next());

    void PlayMotorhomeDriving() => Play(motorhomeDriving);

    void PlayMotorhomeStopping()
    {
        // The loop has no end of its own, so it is stopped before the brakes are heard.
        Stop(motorhomeDriving);
        Play(motorhomeStopping);
    }

    /// <summary>From the first place to the next without a break. Who flies at once hears the motor-home no more.</summary>
    void PlayHelicopterFlying()
    {
        Stop(motorhomeDriving);
        // Connected to both OnTakeOff and OnHelicopterStart, so whichever comes second finds the
        // loop running and does not start it over.
        if (!helicopterFlying.IsPlaying)
            Play(helicopterFlying);
    }

    void PlayOnboardingVO() => PlayVO(onboardingVO.Next());

    /// <summary>Whoever touches one wrong thing after the other hears it to its end.</summary>
    void PlaySearchVO(string thing)
    {
        if (!IsSpeaking)
            PlayVO(searchVO[thing].Next());
    }

    void PlayLookForMoreVO() => PlayVO(lookForMoreVO.Next());

    void PlayGreatJobVO() => PlayVO(greatJobVO.Next());

    void PlayOutroVO() => PlayVO(outroVO.Next());

    void PlayCharacters()
    {
        // Taps on the helicopter can come quickly; while somebody speaks, a laugh is dropped and
        // not kept for later.
        if (!IsSpeaking)
            PlayVO(characters.Next());
    }
}
