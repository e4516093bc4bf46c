/*
 * Gives the trip its music, noises and voices, mostly in answer to static signals, so that whoever
 * raises one needs no reference to the bank. Noises are handed their signal where their field is
 * made. Spoken lines go through handlers that StartListening adds, since the right line can depend
 * on how far the trip has come or on who has boarded. Those handlers pass the chosen recording to
 * PlayVO.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome;

/// <summary>What is heard on the map and at both airports.</summary>
public sealed class MotorhomeSoundbank(SceneObject it) : AudioWrapper
{
    /// <summary>
    /// Has no signal; OnStart sets it going.
    /// </summary>
    public readonly AudioSource music = it.Music("trip/music");

    public readonly AudioSource airplaneLanding = it.Sound("trip/airplaneLanding", AirportIntro.OnAirplaneLand);
    public readonly AudioSource airplaneDoorOpening = it.Sound("trip/airplaneDoorOpening", AirportIntro.OnAirplaneDoorOpened);
    public readonly AudioSource motorhomeDoorClosing = it.Sound("trip/motorhomeDoorClosing", AirportIntro.OnMotorhomeDoorClosed);
    public readonly AudioSource motorhomeStarting = it.Sound("trip/motorhomeStarting", AirportIntro.OnMotorhomeStart);
    public readonly AudioSource motorhomeDriving = it.Sound("trip/motorhomeDriving", AirportIntro.OnMotorhomeDrive);
    public readonly AudioSource zorlaGiggle = it.Sound("laughs/Zorla1", AirportIntro.OnZorlaGiggle);
    /// <summary>
    /// Chosen is also what PlayGoodChoice listens to, so noise and praise answer the same tap. A
    /// second tap that cuts the drive short doesn't raise it again.
    /// </summary>
    public readonly AudioSource mapDriving = it.Sound("trip/mapDriving", MotorhomeSceneButton.Chosen);
    public readonly AudioSource airplaneStarting = it.Sound("trip/airplaneStarting", AirportOutro.OnTakeOff);

    readonly Variety<AudioSource> activityIntroVO = Mouth(it, "Zorla").Ways("trip/activityIntroVO0", 2);
    readonly Variety<AudioSource> mapIntroVO = Mouth(it, "Zorla").Ways("trip/mapIntroVO0", 2);
    readonly Variety<AudioSource> exploreFirstVO = Mouth(it, "Zorla").Ways("trip/exploreFirstVO0", 2);
    readonly Variety<AudioSource> exploreNextVO = Mouth(it, "Zorla").Ways("trip/exploreNextVO0", 3);
    readonly Variety<AudioSource> exploreLastVO = Mouth(it, "Odrey").Ways("trip/exploreLastVO0", 2);
    readonly Variety<AudioSource> goodChoiceVO = Mouth(it, "Zorla").Ways("trip/goodChoiceVO0", 3);
    readonly Variety<AudioSource> boardingVO = Mouth(it, "Odrey").Ways("trip/boardingVO0", 3);
    /// <summary>
    /// The keys must be the names that OnBoarded carries, since Answer looks them up directly and
    /// an unknown name throws. Each name also picks the mouth and ends the path, as in
    /// "trip/onBoardVOKelto".
    /// </summary>
    readonly Dictionary<string, AudioSource> onBoardVO =
        new[] { "Kelto", "Zorla", "Odrey", "Bramwick" }.ToDictionary(who => who,
            who => Mouth(it, who).Sound("trip/onBoardVO" + who));

    readonly Variety<AudioSource> flyHomeVO = Mouth(it, "Bramwick").Ways("trip/flyHomeVO0", 2);

    protected override void StartListening()
    {
        base.StartListening();
        MotorhomeGameController.OnActivityStart += PlayIntro;
        // AskToBoard is added to two signals: it asks when the activity ends and again whenever
        // the outro is waiting.
        MotorhomeGameController.OnActivityEnd += AskToBoard;
        MotorhomeGameController.OnMapShownFirstTime += PlayMapIntro;
        MotorhomeGameController.OnMapShownAgain += ExploreNextVO;
        MapOnboarder.Waiting += Remind;
        MotorhomeSceneButton.Chosen += PlayGoodChoice;
        AirportOutro.Waiting += AskToBoard;
        AirportOutro.OnBoarded += Answer;
        AirportOutro.OnTakeOff += PlayFlyHome;
    }

    protected override void OnStart()
    {
        base.OnStart();
        music.Play();
    }

    void PlayIntro() => PlayVO(activityIntroVO.Next());

    void PlayMapIntro() => PlayVO(mapIntroVO.Next());

    void ExploreFirstVO() => PlayVO(exploreFirstVO.Next());

    /// <summary>When everything has been seen, only the way home is left.</summary>
    void ExploreNextVO() =>
        PlayVO((Scenes.Find<MotorhomeMiniGameList>()!.OutroButton.Object.IsActive ? exploreLastVO : exploreNextVO).Next());

    /// <summary>
    /// Before any stop has been run the child hears the first invitation again; afterwards
    /// ExploreNextVO chooses between going on and going home. The controller must exist by then.
    /// </summary>
    void Remind()
    {
        if (MotorhomeGameController.Instance!.HasBeenRun())
            ExploreNextVO();
        else
            ExploreFirstVO();
    }

    void PlayGoodChoice() => PlayVO(goodChoiceVO.Next());

    void AskToBoard() => PlayVO(boardingVO.Next());

    /// <summary>Everybody is glad to sit by the window.</summary>
    void Answer(string who) => PlayVO(onBoardVO[who]);

    /// <summary>
    /// Needs a routine because it may have to wait, while airplaneStarting is tied to the same
    /// signal and doesn't wait for the voice.
    /// </summary>
    void PlayFlyHome() => Run(SayFlyHome());

    /// <summary>Whoever has got in last is heard to the end.</summary>
    IEnumerator<Wait> SayFlyHome()
    {
        // Take-off can come while the last answer from Answer is still being spoken. Without this
        // wait the two lines would collide.
        yield return Wait.Until(() => !IsSpeaking);
        PlayVO(flyHomeVO.Next());
    }
}
