/*
 * Builds the seven places of the garage's story under one screen and returns their phases in the
 * order in which they are played. Each place starts switched off, and one method fills it with
 * pictures and figures and adds the phase that runs there. All of them share the screen, tutorial
 * and sound bank given to the constructor.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>Builds the places of the garage's story.</summary>
sealed partial class GarageBuilder(SceneObject screen, Tutorial tutorial, HobbardGarageSoundBank sounds)
{
    /// <summary>In the order of the story; only the first one is to be seen yet.</summary>
    public IReadOnlyList<HobbardGaragePhase> Phases()
    {
        // Every place is built right away, so things in later ones exist from the start but are
        // inactive.
        HobbardGaragePhase[] phases =
        [
            AtHome(Place("At Home")), InTheOffice(Place("Office")), ToTheCar(Place("Road")), OnTheHook(Place("At the Car")),
            BackHome(Place("Road Back")), InTheWorkshop(Place("Workshop")), InTheWash(Place("Car Wash")),
        ];
        phases[0].Object.SetActive(true);
        return phases;
    }

    SceneObject Place(string name) => screen.Child(name).Stretched().Off();

    HobbardGarageIntroPhase AtHome(SceneObject it)
    {
        it.Child("Room").Picture("garage/home-room").AnswersWhereTapped("games/pop", Burst.Touch);
        it.Child("Bramwick").At(-60, -160).Sized(560, 760).Figure("Bramwick", out var bramwick).With(Speaks("Bramwick"))
            .Touchable().With(new Ticklish { Who = "Bramwick" });
        return it.Add(new HobbardGarageIntroPhase
        {
            phase = HobbardGaragePhase.Phases.Intro, tutorial = tutorial, Sounds = sounds, bramwickSkeletonAnimation = bramwick,
        });
    }

    HobbardGarageTorvinPhoneCallPhase InTheOffice(SceneObject it)
    {
        it.Child("Office").Picture("garage/office").AnswersWhereTapped("games/pop", Burst.Touch);
        // The scale makes 256 units of the picture 240 wide.
        var phone = it.Child("Phone").At(-4, -104).Picture("garage/phone").Scaled(240f / 256).Touchable()
            .AnswersTap("games/ding");
        // He talks with the handset at his ear.
        it.Child("Torvin").At(-330, -520).Sized(520, 700).Figure("Torvin", out var torvin).Touchable()
            .AnswersTap("games/pop3");
        // The figure is placed by its lower middle, so -520 is the height of its lower edge.
        torvin.Transform.Pivot = new(0.5f, 0);
        return it.Add(new HobbardGarageTorvinPhoneCallPhase
        {
            phase = HobbardGaragePhase.Phases.TorvinPhoneCall, tutorial = tutorial, Sounds = sounds,
            torvinSkeletonAnimation = torvin, phone = phone, handset = phone.Child("Handset").Picture("garage/handset"),
        });
    }

    /// <summary>
    /// The sound bank is asked anew each time, so the mouth follows whatever line is being spoken.
    /// </summary>
    Talker Speaks(string who) => new() { IsSpeaking = () => sounds.Speaks(who) };
}
