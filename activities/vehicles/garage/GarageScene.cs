using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>The places of the garage's story, one for each phase; only the present one is to be seen.</summary>
public static partial class GarageScene
{
    public const string Name = "Garage";

    public static void Build(SceneObject root)
    {
        root.Child("Sounds").With(it => new HobbardGarageSoundBank(it));
        var tutorial = Tutorial.AddTo(root);
        var screen = root.Child("Garage").With<Canvas>();
        var home = AtHome(Place(screen, "At Home"), tutorial);
        home.Object.SetActive(true);
        root.Child("Game").With(new HobbardGarageGameController
        {
            mainCanvas = screen,
            Tutorial = tutorial,
            gamePhases =
            [
                home,
                InTheOffice(Place(screen, "Office"), tutorial),
                ToTheCar(Place(screen, "Road"), tutorial),
                OnTheHook(Place(screen, "At the Car"), tutorial),
                BackHome(Place(screen, "Road Back"), tutorial),
                InTheWorkshop(Place(screen, "Workshop"), tutorial),
                InTheWash(Place(screen, "Car Wash"), tutorial),
            ],
        });
        root.Child("Scene").With<GarageSceneController>();
        EndScreen.AddTo(root);
    }

    static SceneObject Place(SceneObject screen, string name) => screen.Child(name).Stretched().Off();

    static HobbardGarageIntroPhase AtHome(SceneObject it, Tutorial tutorial)
    {
        it.Child("Room").Picture("garage/home-room").AnswersWhereTapped("games/pop", Burst.Touch);
        it.Child("Bramwick").At(-60, -160).Sized(560, 760).Figure("Bramwick", out var bramwick).With(Speaks("Bramwick"));
        return it.Add(new HobbardGarageIntroPhase
        {
            phase = HobbardGaragePhase.Phases.Intro, tutorial = tutorial, bramwickSkeletonAnimation = bramwick,
        });
    }

    static HobbardGarageTorvinPhoneCallPhase InTheOffice(SceneObject it, Tutorial tutorial)
    {
        it.Child("Office").Picture("garage/office").AnswersWhereTapped("games/pop", Burst.Touch);
        var phone = it.Child("Phone").At(-4, -104).Picture("library/things/phone").Scaled(240f / 256);
        it.Child("Torvin").At(-330, -170).Sized(520, 700).Figure("Torvin", out var torvin).With(Speaks("Torvin"));
        return it.Add(new HobbardGarageTorvinPhoneCallPhase
        {
            phase = HobbardGaragePhase.Phases.TorvinPhoneCall, tutorial = tutorial, torvinSkeletonAnimation = torvin,
            phone = phone,
        });
    }

    static Talker Speaks(string who) => new() { IsSpeaking = () => HobbardGarageSoundBank.Instance.Speaks(who) };
}
