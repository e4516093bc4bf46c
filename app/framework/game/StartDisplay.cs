using Engine;

namespace QUIB.Framework;

/// <summary>How the start of a game looks: <c>game.InitialHUD = StartDisplay.Blueprint</c>.</summary>
public static class StartDisplay
{
    /// <summary>What is small for who is small: how large the thing from the game is beside each face.</summary>
    static readonly (string Name, float Thing)[] Levels = [("easy", 0.7f), ("medium", 0.95f), ("hard", 1.2f)];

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
        var choice = it.Child(level).At(x, 30);
        var off = choice.Child("Off").Scaled(0.85f);
        var on = choice.Child("On");
        on.Child("Glow").Sized(820, 820).Picture("ui/glow");
        Image[] things = [Face(off, level, thing), Face(on.Child("Large").Scaled(1.1f), level, thing)];
        return choice.Add<DifficultyVisual>(visual =>
        {
            (visual.OnState, visual.OffState, visual.ObjectToPulse) = (on, off, on);
            visual.Things = things;
        });
    }

    /// <summary>Somebody as large as the level, with something from the game on a badge; a star unless the game has a thing.</summary>
    static Image Face(SceneObject it, string level, float thing)
    {
        it.Child("Picture").Picture("start-hud/" + level);
        var badge = it.Child("Badge").At(0, -180 - 15 * thing).Picture($"start-hud/{level}-badge").Scaled(thing);
        badge.Child("Thing").At(0, 4).Sized(150, 150).Picture("library/shapes/star", out var image, picture => picture.KeepsRatio = true);
        return image;
    }

    static AudioSource Voice(SceneObject it, string name, int ways = 1) =>
        it.Child(name).Add<AudioSource>(source => source.Clip = SceneSounds.AnyWay("start-hud/" + name, ways));

    /// <summary>The board waits behind, a little paler, and out of reach.</summary>
    static void Veil(SceneObject it) => it.Child("Veil").Stretched().Plain(Palette.Paper.Fade(0.4f)).Touchable();
}
