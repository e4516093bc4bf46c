/*
 * Builds the object tree of the game: two pictures on a table canvas, a row for the stars, two
 * onlookers, then the controller, the sounds and the end screen. Build makes the visible parts
 * first because the controller is given them when it is created. Half makes one picture with its
 * touch area and hands it the Marker blueprint, while Touch and Star go to the controller as
 * patterns for what appears during play.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Difference;

/// <summary>Two pictures on the garden table; Zorla and Kelto look at them, too.</summary>
public static class SpotTheDifferenceScene
{
    public const string Name = "SpotTheDifference";

    /// <summary>Of each picture with its frame.</summary>
    const float Size = 900;

    /// <summary>From the middle of the screen.</summary>
    const float PictureX = 470;

    const float PictureBottom = 24;

    /// <summary>Width of the white frame.</summary>
    const float Frame = 20;

    const float CornerRadius = 60;

    /// <summary>Distance of the table's far edge from the upper edge of the screen.</summary>
    const float TableTop = 200;

    const float StarSize = 116;

    /// <summary>
    /// Easiest first: the hand waits longer and the markers shrink from one level to the next.
    /// </summary>
    static readonly DifferenceLevel[] Levels =
        [new(patience: 8, markerSize: 240), new(patience: 14, markerSize: 210), new(patience: 20, markerSize: 186)];

    /// <summary>
    /// The marker has no picture but the circle, which starts switched off and fills radially, so
    /// it can be drawn round step by step.
    /// </summary>
    static readonly Blueprint Marker = new("Difference", it =>
    {
        it.Touchable();
        it.Child("Circle").Off().Picture("difference/found", out var circle, mark => mark.Fill = FillWay.Radial).Stretched();
        it.With(out EventTrigger trigger)
            .With(out Button button, button => (button.PalesWhenOff, button.Squashes) = (false, false));
        it.With(new AnswerButton { eventTrigger = trigger, button = button, checkMark = circle });
    });

    static readonly Blueprint Touch = new("Touch", it =>
        it.Sized(120, 120).Picture("ui/hand/ring", out var ring).With(new WrongImage { mImage = ring }));

    /// <summary>
    /// The toggle takes no taps; ProgressToggle switches it on. Golden is made last and so lies
    /// over the number while it flies in.
    /// </summary>
    static readonly Blueprint Star = new("Star", it =>
    {
        it.Sized(StarSize, StarSize);
        it.Child("Empty").Stretched().Picture("difference/star", out var empty);
        it.Child("Number").Stretched().Label("", 46, "#7d63c6", out var number, text => text.Weight = FontWeight.Bold);
        var golden = it.Child("Golden").Stretched().Picture("ui/ready-star");
        it.With(out Toggle toggle, toggle => (toggle.IsInteractable, toggle.PalesWhenOff, toggle.Mark) = (false, false, golden));
        it.With(new ProgressToggle { toggle = toggle, background = empty, Number = number }).AnswersTap("games/pop");
    });

    public static void Build(SceneObject root)
    {
        var table = root.Child("Table").With<Canvas>();
        table.Child("Garden").Stretched().Picture("difference/background").AnswersWhereTapped("games/pop", Burst.Touch);
        var pictures = table.Child("Pictures").Stretched();
        // With middles at -470 and 470 and a width of 900 each, the frames leave a gap of 40
        // between them.
        var left = Half(pictures, "Left", -PictureX);
        var right = Half(pictures, "Right", PictureX);
        // Six stars just fit: 6 * 116 plus five gaps of 2 make 706 of the 720.
        table.Child("Found").At(Anchor.Top, 0, -42).Sized(720, StarSize)
            .With(out Row row, row => (row.Spacing, row.Alignment) = (2, Anchor.Center));

        // They move all the time: what stands still comes before, and is then drawn only once.
        var friends = Onlooker.PlaceBehind(table, "Friends", 1320, TableTop);
        friends.Child("Zorla").At(-510, 0).With(new PictureWatcher { Who = "Zorla", Height = 308 });
        friends.Child("Kelto").At(510, 0).With(new PictureWatcher { Who = "Kelto", Height = 276 });

        root.Child("Game").With(new DifferenceGameController
        {
            mainCanvas = table,
            hintButton = HintButton.AddTo(table),
            hasHintButton = true,
            InitialHUD = StartDisplay.Blueprint,
            mLeftImage = left,
            mRightImage = right,
            mProgressLayoutGroup = row,
            progressToggleBlueprint = Star,
            touchBlueprint = Touch,
            levels = Levels,
        });
        root.Child("Scene").With<DifferenceGameSceneController>();
        root.Child("Sounds").With(it => new DifferenceGameSoundBank(it));
        EndScreen.AddTo(root);
    }

    /// <summary>
    /// Lays shadow, frame and picture over each other in this order. The picture is inset by the
    /// frame's 20, and its corner radius is 60 - 20 = 40, so both curves run parallel.
    /// </summary>
    static ClickImage Half(SceneObject pictures, string name, float x)
    {
        var half = pictures.Child(name).At(Anchor.Bottom, x, PictureBottom).Sized(Size, Size);
        half.Child("Shadow").Stretched().At(0, -10).Plain("#3a2b3326", CornerRadius);
        half.Child("Frame").Stretched().Plain(Colour.White, CornerRadius);
        half.Child("Picture").Stretched(Frame).Plain(Colour.White, out var image, CornerRadius - Frame).Touchable()
            .With(out EventTrigger trigger);
        // A picture that is not square leaves margins, so places on it must be reckoned from its
        // PictureBox and not from the edges of the half.
        image.KeepsRatio = true;
        return half.Add(new ClickImage { eventTrigger = trigger, image = image, clickBlueprint = Marker });
    }
}
