/*
 * Puts the night camp together in code and wires it to its two controllers. Build makes the sounds
 * and the tutorial first, since later pieces are handed them, then the telescope, the family and
 * the fire, then the sky and the frame, and last the flow controller that directs them. A tap on
 * the telescope starts that flow, which later turns on the sky; there the ConstellationController
 * from AddSky runs the star game with copies of Star.
 */
using Engine;
using QUIB.Activities.Dots;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Camp;

/// <summary>A camp at night with a telescope, and the sky that is seen through it.</summary>
public static class TripCampScene
{
    public const string Name = "TripCamp";

    const float Ground = -470;

    /// <summary>Where the grown-ups sit, on the far side of the fire.</summary>
    const float Far = Ground + 50;

    const float FireX = -170;

    /// <summary>From the back to the front, each on a stump and turned to the fire; some have something in both hands.</summary>
    static readonly (string Who, float X, float Y, string Holds)[] Family =
    [
        ("Bramwick", -640, Far, ""), ("Odrey", -410, Far, "with-mug"), ("Kelto", 70, Ground - 10, "with-teddy"),
        ("Zorla", 240, Ground, ""),
    ];

    static readonly Blueprint Star = new("Star", it =>
    {
        it.Sized(64, 64).Scaled(1.6f);
        it.Child("Glow").Sized(150, 150).Picture("trip/camp/halo", out var glow);
        it.Child("Face").Sized(70, 70).Picture("trip/camp/star", out var face);
        // This place is only a start: PlaceLabel moves the number to the side away from the lines
        // once a picture's stars are laid.
        it.Child("Number").At(0, 52).Label("", 30, Colour.White, out var number, text => text.Weight = FontWeight.Bold);
        it.With(out EventTrigger trigger);
        it.With(new ConnectTheDotsDot { dotImage = face, dotGlow = glow, dotCountText = number, eventTrigger = trigger });
    });

    public static void Build(SceneObject root)
    {
        var sounds = root.Child("Sounds");
        var bank = sounds.Add(new ConstellationsSoundBank(sounds));
        var tutorial = Tutorial.AddTo(root);
        var screen = root.Child("Camp").With<Canvas>();
        screen.Child("Night").Picture("trip/camp/background").AnswersWhereTapped("games/pop", Burst.Touch);
        var telescope = screen.Child("Telescope").At(745, -253).Scaled(1.1f).Picture("trip/camp/telescope").With<ContactShadow>()
            .Touchable();
        telescope.Child("Glint").At(146, 143).Scaled(1.6f).Picture("ui/particle/sparkle")
            .With(new ImagePulser { pulseFactor = 0.4f, pulseSpeed = 1.3f });
        var group = screen.Child("Family");
        var family = Family.Select(one => Seated(group, one.Who, one.X, one.Y, one.Holds, bank)).ToArray();
        var fire = screen.Child("Fire").At(FireX, Ground + 40).Picture("library/nature/campfire").With<ContactShadow>().Touchable()
            .AnswersTap("games/pop").With<EyeCatcher>().With(new ImagePulser { pulseFactor = 1.05f, pulseSpeed = 2.6f });
        group.With(new Light { From = fire });

        // Sky and frame both start off. WalkToTelescope shrinks the frame from 2.4 to 1 before it
        // turns on the sky and fades it in; DriveOn takes them away in the reverse order.
        var sky = screen.Child("Sky").Stretched().With(out CanvasGroup game).Off();
        AddSky(sky, tutorial);
        var frame = screen.Child("Frame").Picture("trip/camp/frame").Off();
        // The order in Family counts here: telescopeDestination is matched to it by index, and
        // family[3] is Zorla. Another figure needs a destination too, or WalkToTelescope runs past
        // the end of the array.
        var flow = new ConstellationSceneController
        {
            GameUI = game,
            Frame = frame,
            telescopeButton = telescope,
            family = family,
            looking = family[3],
            telescopeDestination = [new(-50, Far + 10), new(175, Far + 10), new(335, Ground - 10), new(500, Ground)],
            tutorial = tutorial,
            mapButton = MapButton.AddTo(root).Get<MapButton>()!,
        };
        // Further taps on the way do no harm to the walk, as TelescopeClicked acts on the first
        // one alone.
        telescope.OnTap(flow.TelescopeClicked, "app/sfxSparkle");
        root.Child("Flow").With(flow);
    }

    /// <summary>
    /// The stump's size follows from the figure's height, so it is placed last. A height of 1008
    /// gives 1008 / 9 / 56 = 2: the stump is scaled by 2 and lies 52 away from the fire and 72
    /// above y.
    /// </summary>
    static Walker Seated(SceneObject group, string who, float x, float y, string holds, ConstellationsSoundBank bank)
    {
        // 1 for who sits left of the fire, -1 for who sits right of it: Odrey at -410 gets 1,
        // Kelto at 70 gets -1 and is mirrored. Nobody may sit at FireX itself, where 0 would leave
        // the figure no width.
        var toFire = MathF.Sign(FireX - x);
        var stump = group.Child("Stump").Picture("trip/camp/stump").With<ContactShadow>();
        var walker = group.Traveller(who, x, y, bank);
        var figure = walker.Get<SkeletonGraphic>()!;
        walker.IdleAnimation = figure.AnimationName = holds == "" ? "sit-on" : "sit-on-hold";
        // What the hands hold runs on a track of its own, so that WalkToTelescope can clear it
        // apart from the body's pose.
        if (holds != "")
            figure.AnimationState!.SetAnimation(ConstellationSceneController.HandsTrack, holds, loop: true);
        walker.Transform.LocalScale = new(toFire, 1, 1);
        // The seat is a ninth of everybody's height above their feet.
        var size = walker.Transform.Height / 9 / 56;
        // Whoever gets up passes before the other seats.
        stump.Scaled(size).At(x - toFire * 26 * size, y + 36 * size).MoveToBack();
        return walker;
    }

    static void AddSky(SceneObject sky, Tutorial tutorial)
    {
        sky.Child("Stars").Picture("trip/camp/sky").AnswersWhereTapped("games/sparkle", Burst.Touch)
            .With(out EventTrigger backing);
        sky.Child("Picture").At(0, 20).With(out Image image, it => it.Alpha = 0);
        // The points of both lines are in the world, because the controller sets them from the
        // stars' Place and from pointer.World.
        sky.Child("Guide").With(out Polyline guide,
            line => (line.IsInWorld, line.IsDotted, line.Width, line.Colour) = (true, true, 0.08f, "#ffe27a"));
        sky.Child("Line").With(out Polyline drawn, line => (line.IsInWorld, line.Width, line.Colour) = (true, 0.1f, "#fffaf0"));
        // Must share the picture's place, as LayStars counts the stars from its middle. In a
        // picture 600 high, the first star of House, (0.5, 0.06), lies 264 above this point.
        var dots = sky.Child("Dots").At(0, 20);
        // Starts unseen because ShowPicture writes the title when a round begins, and it would
        // give the picture away; RevealImage fades it in and out.
        sky.Child("Title").At(0, -440)
            .Label("", 84, "#ffe27a", out var title, text => (text.Weight, text.Alpha) = (FontWeight.Bold, 0));
        sky.With(new ConstellationController
        {
            connectTheDotsForeground = image,
            dotBlueprint = Star,
            dotArea = dots,
            lineRenderer = drawn,
            dottedLineRenderer = guide,
            puzzleTitleText = title,
            backingEventTrigger = backing,
            tutorial = tutorial,
        });
    }
}
