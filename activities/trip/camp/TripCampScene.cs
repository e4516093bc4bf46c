using Engine;
using QUIB.Activities.Dots;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Camp;

/// <summary>A camp at night with a telescope, and the sky that is seen through it.</summary>
public static class TripCampScene
{
    public const string Name = "TripCamp";

    const float Ground = -470;

    static readonly (string Who, float X)[] Family = [("Kelto", -390), ("Zorla", -210), ("Odrey", 20), ("Bramwick", 280)];

    static readonly Blueprint Star = new("Star", it =>
    {
        it.Sized(64, 64).Scaled(1.6f);
        it.Child("Glow").Sized(150, 150).Picture("trip/camp/halo", out var glow);
        it.Child("Face").Sized(70, 70).Picture("trip/camp/star", out var face);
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
        var telescope = screen.Child("Telescope").At(690, -290).Scaled(1.1f).Picture("trip/camp/telescope").Touchable();
        var family = Family.Select(one => screen.Traveller(one.Who, one.X, Ground, bank)).ToArray();

        var sky = screen.Child("Sky").Stretched().With(out CanvasGroup game).Off();
        AddSky(sky, tutorial);
        var frame = screen.Child("Frame").Picture("trip/camp/frame").Off();
        var flow = new ConstellationSceneController
        {
            GameUI = game,
            Frame = frame,
            telescopeButton = telescope,
            family = family,
            looking = family[1],
            telescopeDestination = [new(390, Ground - 20), new(540, Ground), new(190, Ground + 20), new(-60, Ground + 20)],
            tutorial = tutorial,
            mapButton = MapButton.AddTo(root).Get<MapButton>()!,
        };
        telescope.OnTap(flow.TelescopeClicked, "app/sfxSparkle");
        root.Child("Flow").With(flow);
    }

    static void AddSky(SceneObject sky, Tutorial tutorial)
    {
        sky.Child("Stars").Picture("trip/camp/sky").Touchable().With(out EventTrigger backing);
        sky.Child("Picture").At(0, 20).With(out Image image, it => it.Alpha = 0);
        sky.Child("Guide").With(out Polyline guide,
            line => (line.IsInWorld, line.IsDotted, line.Width, line.Colour) = (true, true, 0.08f, "#ffe27a"));
        sky.Child("Line").With(out Polyline drawn, line => (line.IsInWorld, line.Width, line.Colour) = (true, 0.1f, "#fffaf0"));
        var dots = sky.Child("Dots").At(0, 20);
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
