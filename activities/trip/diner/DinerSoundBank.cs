/*
 * Sets up the diner's voice lines, music and noises as audio sources while the bank is
 * constructed, and plays them through short methods: speech through PlayVO, noises through Play.
 * Speech is kept by speaker, so that the talkers in TripDinerScene can ask Speaks about one
 * person, while the intro waits on IsSpeaking for anybody. OnCreate publishes the bank as
 * Instance, OnStart begins the music, and OnDestroy withdraws Instance.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Diner;

/// <summary>What is heard in the diner. Its people and things call it.</summary>
public sealed class DinerSoundBank(SceneObject it) : AudioWrapper
{
    readonly AudioSource zorlaDinerBreakfastVO = Line(it, "Zorla", "zorlaDinerBreakfastVO");
    readonly AudioSource quenbyCooksVO = Line(it, "Quenby", "quenbyCooksVO");
    /// <summary>
    /// The keys are the customer names that TripDinerScene gives out, and each line has to ask for
    /// the egg that customer's WantOverEasy stands for: Odrey is built with true and asks for over
    /// easy. A change there needs one here.
    /// </summary>
    readonly Dictionary<string, AudioSource> wishes = new()
    {
        ["Bramwick"] = Line(it, "Bramwick", "bramwickWantSunnyVO"), ["Odrey"] = Line(it, "Odrey", "odreyWantOverEasyVO"),
        ["Zorla"] = Line(it, "Zorla", "zorlaWantSunnyVO"), ["Kelto"] = Line(it, "Kelto", "keltoWantOverEasyVO"),
    };
    readonly AudioSource sunnySideUpDescriptionVO = Line(it, "Quenby", "sunnySideUpDescriptionVO");
    readonly AudioSource overEasyDescriptionVO = Line(it, "Quenby", "overEasyDescriptionVO");
    /// <summary>
    /// For remarks that come up repeatedly there are several ways to say them, and Next picks the
    /// one for this call.
    /// </summary>
    readonly Variety<AudioSource> eggsInBowlVO = Mouth(it, "Quenby").Ways("trip-diner/eggsInBowlVO", 2);
    readonly Variety<AudioSource> flipEggVO = Mouth(it, "Quenby").Ways("trip-diner/flipEggVO", 2);
    readonly Variety<AudioSource> serveVO = Mouth(it, "Quenby").Ways("trip-diner/serveVO", 2);
    readonly Variety<AudioSource> wellDoneVO = Mouth(it, "Quenby").Ways("trip-diner/wellDoneVO", 4);
    readonly Variety<AudioSource> burntEggVO = Mouth(it, "Quenby").Ways("trip-diner/burntEggVO", 2);
    readonly AudioSource familyHappyBreakfastVO = Line(it, "Zorla", "familyHappyBreakfastVO");

    readonly AudioSource backgroundMusic = it.Music("trip-diner/music");
    readonly AudioSource motorHomeDriving = it.Sound("trip/motorhomeDriving");
    readonly AudioSource motorHomeStop = it.Sound("trip-diner/motorHomeStop");
    readonly AudioSource crackEgg = it.Sound("games/crack");
    /// <summary>
    /// This one loops, so whoever starts it has to call StopCookingSizzle, or it goes on after the
    /// egg has left.
    /// </summary>
    readonly AudioSource cookingSizzle = it.Sound("games/sizzle", loops: true);
    readonly AudioSource flip = it.Sound("trip-diner/flip");
    readonly AudioSource serve = it.Sound("games/swoosh");
    readonly AudioSource plate = it.Sound("games/drop");
    readonly AudioSource refused = it.Sound("games/click");
    readonly AudioSource eating = it.Sound("games/munch");

    /// <summary>The one of the running scene.</summary>
    public static new DinerSoundBank Instance { get; private set; } = null!;

    protected override void OnCreate()
    {
        base.OnCreate();
        Instance = this;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // If the bank of a next scene was created before this one is destroyed, Instance already
        // points to that one and has to stay.
        if (Instance == this)
            Instance = null!;
    }

    protected override void OnStart()
    {
        base.OnStart();
        backgroundMusic.Play();
    }

    public void PlayZorlaDinerBreakfastVO() => PlayVO(zorlaDinerBreakfastVO);
    public void PlayQuenbyCooksVO() => PlayVO(quenbyCooksVO);
    /// <summary>
    /// A name without an entry gives null here, where the indexer would throw.
    /// </summary>
    public void PlayWish(string customer) => PlayVO(wishes.GetValueOrDefault(customer));
    public void PlaySunnySideUpDescriptionVO() => PlayVO(sunnySideUpDescriptionVO);
    public void PlayOverEasyDescriptionVO() => PlayVO(overEasyDescriptionVO);
    public void PlayEggsInBowlVO() => PlayVO(eggsInBowlVO.Next());
    public void PlayFlipEggVO() => PlayVO(flipEggVO.Next());
    public void PlayServeVO() => PlayVO(serveVO.Next());
    public void PlayWellDoneVO() => PlayVO(wellDoneVO.Next());

    /// <summary>For each step that was right, unless somebody is speaking.</summary>
    public void Praise()
    {
        if (!IsSpeaking)
            PlayWellDoneVO();
    }

    public void PlayBurntEggVO() => PlayVO(burntEggVO.Next());
    public void PlayFamilyHappyBreakfastVO() => PlayVO(familyHappyBreakfastVO);

    public void PlayMotorHomeDriving() => Play(motorHomeDriving);
    public void StopMotorHomeDriving() => Stop(motorHomeDriving);
    public void PlayMotorHomeStop() => Play(motorHomeStop);
    public void PlayCrackEgg() => Play(crackEgg);
    public void PlayCookingSizzle() => Play(cookingSizzle);
    public void StopCookingSizzle() => Stop(cookingSizzle);
    public void PlayFlip() => Play(flip);
    public void PlayServe() => Play(serve);
    public void PlayPlate() => Play(plate);
    public void PlayRefused() => Play(refused);
    public void PlayEating() => Play(eating);

    /// <summary>
    /// Puts one recording on its speaker's mouth: "Quenby" and "quenbyCooksVO" give
    /// trip-diner/quenbyCooksVO on Quenby's.
    /// </summary>
    static AudioSource Line(SceneObject it, string who, string name) => Mouth(it, who).Sound("trip-diner/" + name);
}
