/*
 * Gathers the sounds and voice lines of the mud track and plays them when MonsterTruckController
 * and MonsterTruck raise their signals. Some sounds are handed their signal when they are created;
 * StartListening subscribes the handlers that choose a line, switch a loop or need a number. The
 * engine has two loops that take turns: idling starts with the go line, gives way to driving, and
 * comes back when the truck stops.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Mud;

/// <summary>What is heard at the mud track.</summary>
public sealed class MonsterTruckSoundBank(SceneObject it) : AudioWrapper
{
    public readonly AudioSource music = it.Music("trip-mud/music");
    public readonly AudioSource truckIdling = it.Sound("trip-mud/truckIdling", loops: true);
    public readonly AudioSource truckDriving = it.Sound("trip-mud/truckDriving", loops: true);
    public readonly AudioSource truckRev = it.Sound("trip-mud/truckRev", MonsterTruckController.OnIntroStart);
    public readonly AudioSource truckTiresSqueal = it.Sound("trip-mud/truckTiresSqueal", MonsterTruck.OnTruckDrive);
    public readonly AudioSource truckFaster = it.Sound("trip-mud/truckFaster");
    public readonly AudioSource truckJump = it.Sound("trip-mud/truckJump", MonsterTruck.OnTruckJump);
    public readonly AudioSource flyingWind = it.Sound("trip-mud/flyingWind", loops: true);
    public readonly AudioSource truckLand = it.Sound("trip-mud/truckLand", MonsterTruck.OnTruckLand);
    public readonly AudioSource truckHopInMud = it.Sound("games/boing", MonsterTruck.OnTruckHop);
    public readonly AudioSource mudSplash = it.Sound("games/splash", MonsterTruck.OnMudSplash);
    public readonly AudioSource crowd = it.Sound("trip-mud/crowd", MonsterTruck.OnTruckStop);

    /// <summary>For the countdown and for the jump.</summary>
    readonly AudioSource[] numbers = Mouth(it, "Zorla").Sounds("numbers/", 5);

    readonly Variety<AudioSource> introVO = Mouth(it, "Zorla").Ways("trip-mud/introVO0", 2);
    readonly Variety<AudioSource> goVO = Mouth(it, "Zorla").Ways("trip-mud/goVO0", 2);
    readonly Variety<AudioSource> tapFastVO = Mouth(it, "Zorla").Ways("trip-mud/tapFastVO0", 3);
    readonly Variety<AudioSource> congratsBramwickVO = Mouth(it, "Zorla").Ways("trip-mud/congratsBramwickVO0", 2);
    readonly Variety<AudioSource> outroVO = Mouth(it, "Zorla").Ways("trip-mud/outroVO0", 2);

    protected override void StartListening()
    {
        base.StartListening();
        MonsterTruckController.OnIntroStart += PlayIntroVO;
        MonsterTruckController.OnCount += PlayScoreCount;
        MonsterTruckController.OnGOVO += PlayGoVO;
        MonsterTruckController.OnOnboardingVO += PlayOnboardingVO;
        MonsterTruckController.OnOutro += PlayOutroVO;
        MonsterTruckController.OnCongratulateBramwick += PlayCongratsVO;
        MonsterTruck.OnTruckDrive += PlayTruckDriving;
        MonsterTruck.OnFaster += PlayFaster;
        // The wind is a loop, so it needs the landing signal below to end it; without that it
        // would blow on after the jump.
        MonsterTruck.OnTruckJump += flyingWind.Play;
        MonsterTruck.OnScoreCount += PlayScoreCount;
        MonsterTruck.OnTruckLand += flyingWind.Stop;
        MonsterTruck.OnTruckStop += PlayTruckStop;
    }

    protected override void OnStart()
    {
        base.OnStart();
        music.Play();
    }

    void PlayIntroVO() => PlayVO(introVO.Next());

    /// <summary>
    /// The controller's countdown and the truck's score both come here. Counting starts at 1 and
    /// the array at 0, so 3 plays numbers[2]; the number must be from 1 to 5, and 0 or 6 would
    /// throw.
    /// </summary>
    void PlayScoreCount(int number) => PlayVO(numbers[number - 1]);

    void PlayGoVO()
    {
        // Idling begins under the go line and lasts until OnTruckDrive, when PlayTruckDriving
        // stops it.
        truckIdling.Play();
        PlayVO(goVO.Next());
    }

    void PlayOnboardingVO() => PlayVO(tapFastVO.Next());

    void PlayTruckDriving()
    {
        truckIdling.Stop();
        truckDriving.Play();
    }

    /// <summary>Each tap sounds higher than the one before, up to full speed.</summary>
    void PlayFaster(float speed)
    {
        // Set before playing, so that the tap is heard at its own pitch: a speed of 0.2 gives 0.7,
        // and 0.5 gives 1.
        truckFaster.Pitch = 0.5f + speed;
        Play(truckFaster);
    }

    void PlayTruckStop()
    {
        truckDriving.Stop();
        truckIdling.Play();
    }

    void PlayOutroVO() => PlayVO(congratsBramwickVO.Next());

    void PlayCongratsVO() => PlayVO(outroVO.Next());
}
