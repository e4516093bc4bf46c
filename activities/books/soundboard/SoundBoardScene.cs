/*
 * Builds a board of sound buttons in code: a sky with drifting clouds, two dancers, one panel of
 * buttons for each group and a row of group buttons beneath. Build goes through the table of
 * groups once for the panels and once for the group buttons, whose taps call the local Open. The
 * panels and the group buttons share their index, which is how Open shows one panel and hides the
 * rest. A tap on a thing is handled within its own button, which plays the next sound, squashes
 * its face and throws notes.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.SoundBoard;

/// <summary>Five groups of six things, to be played like an instrument.</summary>
public static class SoundBoardScene
{
    public const string Name = "SoundBoard";

    const int Columns = 3;
    /// <summary>
    /// Steps run from middle to middle, so buttons of 360 leave gaps of 50 between columns and 22
    /// between rows.
    /// </summary>
    const float ButtonSize = 360;
    const float ColumnStep = 410;
    const float RowStep = 382;
    const float GroupStep = 236;

    /// <summary>A breeze, not a storm.</summary>
    const float CloudSeconds = 70;

    /// <summary>What is seen and heard. Several ways to sound alternate.</summary>
    sealed record Thing(string Picture, params string[] Sounds);

    /// <summary>
    /// The order here is the order of the group buttons from left to right, and the first one goes
    /// to the game controller. A name also picks the picture "soundboard/group-" plus name, so a
    /// new group needs one. Each thing needs at least one sound, as its button plays without a
    /// check.
    /// </summary>
    static readonly (string Name, Thing[] Things)[] Groups =
    [
        ("animals",
        [
            new("animals/duckling", "animals/duck"), new("animals/cow", "animals/cow"), new("animals/cat", "animals/cat"),
            new("animals/dog", "animals/dog"), new("animals/pig", "animals/pig"), new("animals/frog", "animals/frog"),
        ]),
        ("vehicles",
        [
            new("vehicles/car", "games/horn"), new("vehicles/train", "builder/train"),
            new("vehicles/fire-truck", "builder/fire-truck"), new("vehicles/tractor", "builder/tractor"),
            new("vehicles/plane", "builder/plane"), new("vehicles/ship", "soundboard/ship"),
        ]),
        ("music",
        [
            new("toys/drum", "soundboard/drum"), new("things/guitar", "soundboard/guitar"),
            new("toys/trumpet", "soundboard/trumpet"), new("things/maracas", "soundboard/maracas"),
            new("things/triangle", "soundboard/triangle"), new("toys/xylophone", "soundboard/xylophone"),
        ]),
        ("home",
        [
            new("kitchen/kettle", "soundboard/kettle"), new("things/phone", "soundboard/phone"),
            new("furniture/clock", "soundboard/clock"), new("furniture/door", "games/door-opens"),
            new("furniture/washing-machine", "soundboard/washing-machine"), new("furniture/toilet", "soundboard/toilet"),
        ]),
        ("friends", [Friend("Zorla"), Friend("Kelto"), Friend("Tobrin"), Friend("Jorie"), Friend("Lusk"), Friend("Vinka")]),
    ];

    static readonly ParticleLook Notes = new()
    {
        Picture = "ui/particle/note", Columns = 1, Rows = 1, Colours = ["#ffffff", "#ffe27a", "#ffc6d8"], Burst = 5, Duration = 0,
        Life = (0.6f, 1), Spread = 130, Speed = (240, 520), Gravity = 300, Size = (46, 80), Tilt = 20, StaysBehind = true,
    };

    public static void Build(SceneObject root)
    {
        var board = root.Child("Board").With<Canvas>();
        board.Child("Sky").Stretched().Picture("soundboard/sky").AnswersWhereTapped("games/pop", Burst.Touch);
        var clouds = board.Child("Clouds").At(Anchor.Top).Sized(Screen.Width, 500);
        clouds.With(new SoundboardCloudScroller
        {
            onscreenGroup = clouds.Child("Clouds").Picture("soundboard/clouds").Transform,
            offscreenGroup = clouds.Child("More Clouds").At(-Screen.Width, 0).Picture("soundboard/clouds").Transform,
            scrollTime = CloudSeconds,
        });

        AddDancer(board, "Zorla", -820);
        AddDancer(board, "Kelto", 820);

        var click = board.Sound("games/pop");
        var panels = Groups.Select(group => AddPanel(board, group.Name, group.Things)).ToArray();
        var buttons = new Button[Groups.Length];
        for (var i = 0; i < Groups.Length; i++)
        {
            // The handler needs a copy: the loop has a single i, which stands at Groups.Length by
            // the time of a tap, and Open would then hide all panels.
            var chosen = i;
            buttons[i] = board.Child(Groups[i].Name).At((i - (Groups.Length - 1) / 2f) * GroupStep, -454)
                .Picture("soundboard/group-" + Groups[i].Name).OnTap(() => Open(chosen)).Get<Button>()!;
        }
        // Comes after the loop, which fills buttons[0].
        board.With(new SoundboardGameController { firstCategoryButton = buttons[0] });
        root.Child("Scene").With<SoundboardSceneController>();
        root.Child("Sounds").With(it => new SoundboardSoundbank(it));

        // Touches all entries of both arrays, so it may run only once the loop above has filled
        // the buttons. The test for an open panel must precede the switching, or it would always
        // find one.
        void Open(int chosen)
        {
            // The first group is there without a touch.
            if (Array.Exists(panels, panel => panel.ActiveSelf))
                click.Play();
            for (var i = 0; i < panels.Length; i++)
            {
                // Tapping the group that is open already leaves it open.
                panels[i].SetActive(i == chosen);
                Tween.Scale(buttons[i].Object, i == chosen ? 0.94f : 0.72f, 0.2f).Ease(Ease.OutBack);
            }
        }
    }

    /// <summary>
    /// "Zorla" gives the picture faces/zorla and the sounds laughs/Zorla1 to laughs/Zorla3: only
    /// the picture is in lower case.
    /// </summary>
    static Thing Friend(string name) =>
        new("faces/" + name.ToLowerInvariant(), [.. Enumerable.Range(1, 3).Select(i => $"laughs/{name}{i}")]);

    static void AddDancer(SceneObject board, string who, float x)
    {
        var it = board.Child(who).Figure(who, "happy").Touchable().With(new Ticklish { Who = who });
        // Enlarges the figure from the size it has by now, so it must follow Figure.
        it.At(Anchor.Bottom, x, 90).Sized(it.Transform.Width * 1.35f, it.Transform.Height * 1.35f);
    }

    static SceneObject AddPanel(SceneObject board, string name, Thing[] things)
    {
        var panel = board.Child(name + " panel").At(0, 110);
        for (var i = 0; i < things.Length; i++)
        {
            // With i = 4 this gives row 1 and column 1, thus x = 0 and y = -191. The 0.5 centres
            // exactly two rows: a seventh thing would land at y = -573, down among the group
            // buttons.
            var (row, column) = Math.DivRem(i, Columns);
            AddButton(panel, things[i], i + 1).At((column - (Columns - 1) / 2f) * ColumnStep, (0.5f - row) * RowStep);
        }
        // All panels start hidden; Open takes that as the sign that nothing was chosen yet.
        return panel.Off();
    }

    static SceneObject AddButton(SceneObject panel, Thing thing, int colour)
    {
        var it = panel.Child(Path.GetFileName(thing.Picture)).Sized(ButtonSize, ButtonSize).Touchable().With<EventTrigger>();
        // Only the face moves: the button itself must stay under the finger.
        var face = it.Child("Face").Stretched().Picture($"soundboard/button-{colour}");
        // A child of the face, so that it is squashed along with it.
        face.Child("Thing").At(0, 10).Sized(ButtonSize * 0.58f, ButtonSize * 0.56f)
            .Picture("library/" + thing.Picture, image => image.KeepsRatio = true);
        var sounds = new Variety<AudioSource>([.. thing.Sounds.Select(sound => it.Sound(sound))]);
        it.With<Button>(button => (button.PalesWhenOff, button.Squashes) = (false, false)).OnClick(() =>
        {
            sounds.Next()!.Play();
            PressAnimation.SquashAndStretch(face);
            Burst.At(it, Notes);
        });
        return it.With<SoundboardSoundButton>();
    }
}
