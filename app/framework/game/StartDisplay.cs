using Engine;

namespace QUIB.Framework;

/// <summary>How the start of a game looks: <c>game.InitialHUD = StartDisplay.Blueprint</c>.</summary>
public static class StartDisplay
{
    /// <summary>What is small for who is small: how large the thing from the game is that lies before each of the three.</summary>
    static readonly (string Name, float Thing)[] Levels = [("easy", 110), ("medium", 155), ("hard", 200)];

    /// <summary>Where things stand on the tables of the cards, from their middle.</summary>
    const float TableY = -248;

    public static readonly Blueprint Blueprint = new("Start Display", it => it.Sized(2048, 1152).With<EquallyLarge>()
        .With<ActivityStartHUD>(start => (start.StartButtonDisplay, start.DifficultySelector) = (StartButton, Chooser)));

    static readonly Blueprint StartButton = new("Start Button Display", it =>
    {
        it.Stretched();
        Veil(it);
        it.Child("Start").Picture("start-hud/start").With<StartButtonController>().With<Button>()
            .With<ImagePulser>(pulser => (pulser.pulseFactor, pulser.pulseSpeed) = (1.06f, 1.2f));
        it.With<StartButtonHUD>();
    });

    static readonly Blueprint Chooser = new("Difficulty Chooser", it =>
    {
        it.Stretched();
        Veil(it);
        var choices = Levels.Select((level, i) => Choice(it, level.Name, level.Thing, (i - 1) * 590)).ToArray();

        var clock = it.Child("Clock").At(0, -400).Picture("ui/progress/frame").Scaled(0.6f);
        var time = clock.Child("Time").Picture("ui/progress/fill", bar => bar.Fill = FillWay.Horizontal);
        var touch = it.Child("Touch").Stretched().Touchable();

        it.With<DifficultyHUD>(chooser =>
        {
            chooser.DifficultyChoices = choices;
            chooser.AutoPlayImage = time.Get<Image>();
            chooser.InputSpace = touch;
        });
        it.With<DifficultyHUDSoundBank>(bank =>
        {
            // Heard at the start of many games, so not always in the same words.
            bank.InitialVO = Voice(it, "InitialVO", ways: 3);
            bank.DifficultyVO = [.. Levels.Select((_, i) => Voice(it, $"DifficultyVO{i}"))];
        });
    });

    static DifficultyVisual Choice(SceneObject it, string level, float thing, float x)
    {
        var choice = it.Child(level).At(x, 20);
        var off = choice.Child("Off").Scaled(0.85f);
        var on = choice.Child("On");
        on.Child("Glow").Sized(880, 950).Picture("ui/glow");
        Image[] things = [Card(off, level, thing), Card(on.Child("Large").Scaled(1.05f), level, thing)];
        return choice.Add<DifficultyVisual>(visual =>
        {
            (visual.OnState, visual.OffState, visual.ObjectToPulse) = (on, off, on);
            visual.Things = things;
        });
    }

    /// <summary>Somebody as large as the level, at a table with something from the game; a star unless the game has a thing.</summary>
    static Image Card(SceneObject it, string level, float thing)
    {
        it.Child("Picture").Picture("start-hud/" + level);
        it.Child("Thing").At(0, TableY + thing / 2).Sized(thing, thing)
            .Picture("library/shapes/star", out var image, picture => picture.KeepsRatio = true);
        return image;
    }

    static AudioSource Voice(SceneObject it, string name, int ways = 1) =>
        it.Child(name).Add<AudioSource>(source => source.Clip = SceneSounds.AnyWay("start-hud/" + name, ways));

    /// <summary>The board waits behind, in a little shade, and out of reach.</summary>
    static void Veil(SceneObject it) => it.Child("Veil").Stretched().Plain(Palette.Ink.Fade(0.18f)).Touchable();
}
