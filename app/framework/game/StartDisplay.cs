using Engine;

namespace QUIB.Framework;

/// <summary>How the start of a game looks: <c>game.InitialHUD = StartDisplay.Blueprint</c>.</summary>
public static class StartDisplay
{
    static readonly string[] Levels = ["easy", "medium", "hard"];

    public static readonly Blueprint Blueprint = new("Start Display", it => it.Sized(2048, 1152).With<EquallyLarge>()
        .With<ActivityStartHUD>(start => (start.StartButtonDisplay, start.DifficultySelector) = (StartButton, Chooser)));

    static readonly Blueprint StartButton = new("Start Button Display", it =>
    {
        it.Stretched();
        Veil(it, 0.45f);
        it.Child("Start").Picture("start-hud/start").With<StartButtonController>().With<Button>()
            .With<ImagePulser>(pulser => (pulser.pulseFactor, pulser.pulseSpeed) = (1.06f, 1.2f));
        it.With<StartButtonHUD>();
    });

    static readonly Blueprint Chooser = new("Difficulty Chooser", it =>
    {
        it.Stretched();
        Veil(it, 0.9f);
        var choices = Levels.Select((level, i) => Choice(it, level, (i - 1) * 590)).ToArray();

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

    static DifficultyVisual Choice(SceneObject it, string level, float x)
    {
        var choice = it.Child(level).At(x, 30);
        var off = choice.Child("Off").Picture("start-hud/" + level).Scaled(0.75f);
        var on = choice.Child("On");
        on.Child("Glow").Sized(820, 820).Picture("ui/glow");
        on.Child("Picture").Picture("start-hud/" + level).Scaled(1.1f);
        return choice.Add<DifficultyVisual>(visual => (visual.OnState, visual.OffState, visual.ObjectToPulse) = (on, off, on));
    }

    static AudioSource Voice(SceneObject it, string name, int ways = 1) =>
        it.Child(name).Add<AudioSource>(source => source.Clip = SceneSounds.AnyWay("start-hud/" + name, ways));

    /// <summary>Softens the board, which waits behind.</summary>
    static void Veil(SceneObject it, float alpha) => it.Child("Veil").Stretched().Plain(Palette.Paper.Fade(alpha)).Touchable();
}
