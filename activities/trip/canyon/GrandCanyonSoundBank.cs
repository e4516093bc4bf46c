using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Canyon;

/// <summary>What is heard in the canyon and above it.</summary>
public sealed class GrandCanyonSoundBank(SceneObject it) : AudioWrapper
{
    public readonly AudioSource music = it.Sound("trip-canyon/music", loops: true);
    public readonly AudioSource motorhomeDriving = it.Sound("trip-canyon/motorhomeDriving", loops: true);
    public readonly AudioSource motorhomeStopping = it.Sound("trip-canyon/motorhomeStopping");
    public readonly AudioSource motorhomeDoorOpening =
        it.Sound("trip-canyon/motorhomeDoorOpening", GrandCanyonIntroPhase.OnMotorhomeDoorOpen);
    public readonly AudioSource helicopterFlying = it.Sound("trip-canyon/helicopterFlying", loops: true);
    public readonly AudioSource loopDeLoop = it.Sound("trip-canyon/loopDeLoop", GrandCanyonHelicopter.OnLoop);
    public readonly AudioSource itemFound = it.Sound("trip-canyon/itemFound", GrandCanyonFlyPhase.OnItemFound);

    /// <summary>The family in the helicopter laughs.</summary>
    readonly Variety<AudioSource> characters = new([.. it.Sounds("laughs/Zorla", 2), .. it.Sounds("laughs/Kelto", 2)]);

    readonly Variety<AudioSource> introVO = Ways(it, "Bramwick", "introVO", 2);
    readonly Variety<AudioSource> onboardingVO = Ways(it, "Zorla", "onboardingVO", 2);
    readonly Variety<AudioSource> lookForMoreVO = Ways(it, "Zorla", "lookForMoreVO", 4);
    readonly Variety<AudioSource> greatJobVO = Ways(it, "Bramwick", "greatJobVO", 3);
    readonly Variety<AudioSource> outroVO = Ways(it, "Bramwick", "outroVO", 2);
    readonly Dictionary<string, Variety<AudioSource>> searchVO =
        GrandCanyonThing.Names.ToDictionary(name => name, name => Ways(it, "Zorla", $"find{name}VO", 2));

    protected override void StartListening()
    {
        base.StartListening();
        GrandCanyonIntroPhase.OnActivityIntro += PlayIntroVO;
        GrandCanyonIntroPhase.OnMotorhomeDrive += PlayMotorhomeDriving;
        GrandCanyonIntroPhase.OnMotorhomeStop += PlayMotorhomeStopping;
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
        Stop(motorhomeDriving);
        Play(motorhomeStopping);
    }

    void PlayHelicopterFlying() => Play(helicopterFlying);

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
        if (!IsSpeaking)
            PlayVO(characters.Next());
    }

    static Variety<AudioSource> Ways(SceneObject it, string who, string name, int count) =>
        new(Mouth(it, who).Sounds($"trip-canyon/{name}0", count));
}
