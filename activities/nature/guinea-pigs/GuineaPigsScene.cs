/*
 * Builds the whole game from code: sounds, canvas, places, hint, curtain and the controller with
 * its five phases. Build first makes what the phases share and bundles it in one Day, then calls
 * one method per place, which fills the place and returns its phase. The small helpers at the end
 * stack up: Comes adds to a Person, and Person and GuineaPig both start from Stands.
 */
using Engine;
using QUIB.Framework;
using static QUIB.Activities.GuineaPigs.GuineaPigAnimated;

namespace QUIB.Activities.GuineaPigs;

/// <summary>
/// The places of the day, one on top of the other: only one is there at a time. A screen is 1024 units wide here, so pictures are
/// shown at half their size. Figures stand with their feet on their place.
/// </summary>
public static partial class GuineaPigsScene
{
    public const string Name = "GuineaPigs";

    const float ScreenWidth = 1024;
    const float ScreenHeight = 576;
    const float PictureScale = 0.5f;
    const float FarAway = 640;

    /// <summary>
    /// One coat for each guinea pig, by its index. Orange comes twice, at the first and the fifth,
    /// so a colour alone does not single out one of the five.
    /// </summary>
    static readonly ColorType[] Coats =
        [ColorType.Orange, ColorType.Black, ColorType.Wheat, ColorType.DarkAmber, ColorType.Orange];

    public static void Build(SceneObject root)
    {
        var sounds = root.Child("Sounds");
        // The bank loads its sources onto this object and is then added to it as a component; the
        // same bank goes into Day.
        var bank = new GuineaPigGameSoundBank(sounds);
        sounds.With(bank);
        var screen = root.Child("Guinea Pigs").With<Canvas>(canvas => canvas.ReferenceWidth = ScreenWidth);
        var places = screen.Child("Places").Stretched();
        var hint = HintButton.AddTo(screen);
        var curtain = screen.Child("Curtain").Stretched().Plain("#f7fbf1", out var cloth);
        // Starts clear, as the intro phase opens the curtain without having closed it before.
        cloth.Alpha = 0;
        var day = new Day(bank, Tutorial.AddTo(root, hint), curtain.Add(new Curtain { Cloth = cloth }));

        // Only Arrival is left on. The other four places are built now but switched off, so that
        // their phases exist when the controller links them.
        root.Child("Game").With(new GuineaPigGameController
        {
            mainCanvas = screen,
            hintButton = hint,
            hasHintButton = true,
            Tutorial = day.Tutorial,
            introPhase = Arrival(Place(places, "Arrival"), day),
            washHandPhase = Bathroom(Place(places, "Bathroom").Off(), day),
            yardPhase = Yard(Place(places, "Yard").Off(), day),
            playPhase = OnTheTable(Place(places, "Near").Off(), day),
            sleepPhase = Bedtime(Place(places, "Bedtime").Off(), day),
        });
        root.Child("Scene").With<GuineaPigGameSceneController>();
        EndScreen.AddTo(root);
    }

    static GuineaPigGameIntroPhase Arrival(SceneObject it, Day day)
    {
        Sky(it);
        var meadow = Meadow(it);
        var phase = new GuineaPigGameIntroPhase
        {
            Day = day,
            odrey = Comes(meadow, day, "Odrey", 245, -90, 222, "idle"),
            bramwick = Comes(meadow, day, "Bramwick", 255, -98, 354, "wave"),
            kelto = Comes(meadow, day, "Kelto", 155, -140, 465, "cheer"),
            zorla = Comes(meadow, day, "Zorla", 200, -128, 590, "wave"),
        };
        // They stand in two rows, zigzag: x runs 110, 193, 276, 359, 442, while y changes between
        // -150 and -232.
        for (var i = 0; i < Coats.Length; i++)
        {
            var guineaPig = GuineaPig(meadow, i, 110 + i * 83, i % 2 == 0 ? -150 : -232, 84);
            // Mirrored to look left, to where the family comes from.
            guineaPig.Transform.LocalScale = new(-1, 1, 1);
            guineaPig.With(new GuineaPigGreeting { soundBank = day.Bank, GuineaPigColorType = Coats[i] });
        }
        return it.Add(phase);
    }

    // Parts of places

    static SceneObject Place(SceneObject places, string name) => places.Child(name).Stretched();

    static void Sky(SceneObject it) => it.Child("Sky").At(0, 113).Picture("guineapigs/sky").Scaled(PictureScale);

    static SceneObject Meadow(SceneObject it)
    {
        // Figures go into a separate object beside the picture, not into it, or they would be
        // shrunk by PictureScale as well.
        it.Child("Meadow").Picture("guineapigs/yard").Scaled(PictureScale).AnswersWhereTapped("games/pop", Burst.Touch);
        return it.Child("On the Meadow");
    }

    /// <summary>
    /// Numbers start at 0 but names at 1. GuineaPigAnimated looks for the EventTrigger when it is
    /// created and leaves taps unanswered if there is none.
    /// </summary>
    static SceneObject GuineaPig(SceneObject place, int number, float x, float y, float height) =>
        Stands(place, "Guinea Pig " + (number + 1), "GuineaPig", x, y, height * 1.35f, height).With<EventTrigger>()
            .With<LooksAtFinger>().With<EyeCatcher>();

    /// <summary>
    /// The Walker is required by GuineaPigIntroCharacter.WalkIn. Talker asks the bank anew at each
    /// call, so the mouth follows whatever is being said.
    /// </summary>
    static SceneObject Person(SceneObject place, Day day, string who, float height, float x, float y) =>
        Stands(place, who, who, x, y, height * 0.7f, height).With<Walker>()
            .With(new Talker { IsSpeaking = () => day.Bank.Speaks(who) })
            .With(new Ticklish { Who = who });

    static SceneObject Stands(SceneObject place, string name, string character, float x, float y, float width, float height)
    {
        var it = place.Child(name).At(x, y).Sized(width, height).Figure(character).Touchable();
        // The pivot is at the middle of the lower edge, so x and y give the place of the feet,
        // whatever the height.
        it.Transform.Pivot = new(0.5f, 0);
        return it;
    }

    /// <summary>
    /// Starts at -640, which is 128 beyond the left edge at -512: even Zorla, 140 wide, is out of
    /// sight there.
    /// </summary>
    static GuineaPigIntroCharacter Comes(SceneObject place, Day day, string who, float height, float y, float way,
        string greeting) =>
        Person(place, day, who, height, -FarAway, y)
            .Add(new GuineaPigIntroCharacter { walkInDistance = way, arrivalAnimationName = greeting });
}
