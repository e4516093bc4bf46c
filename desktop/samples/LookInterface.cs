/*
 * Lays out nine panels in three rows of three, and has one method fill each of them with a kind of
 * control. Build makes the panel and hands it on, so the methods place their controls relative to
 * the panel's middle and know nothing of each other. MakeToggle, MakeSlider and MakeInput put
 * together the parts of one control and return it, so that the caller can still change a state,
 * such as switching it off. Only the order of the panels matters across methods, because it
 * decides what covers what.
 */
using Engine;

namespace Zorla.Desktop;

/// <summary>Every control of the interface, in all its states.</summary>
static class LookInterface
{
    static readonly Colour Ink = "#3a2b33";
    static readonly Colour Teal = "#35b6a6";
    static readonly string[] Fruit = ["apple", "pear", "banana", "orange", "strawberry"];

    public static void Build(SceneObject root)
    {
        var board = root.Child("Board").With<Canvas>();
        board.Child("Paper").Stretched().Plain("#f7f1e3");

        Buttons(Panel(board, "Buttons", -680, 380));
        Toggles(Panel(board, "Toggles", 0, 380));
        Sliders(Panel(board, "Sliders", 680, 380));
        Typing(Panel(board, "Typing", -680, 0));
        Choice(Panel(board, "Choice", 0, 0));
        Grids(Panel(board, "Grids", 680, 0));
        Strip(Panel(board, "Strip", -680, -380));
        Pages(Panel(board, "Pages", 0, -380));
        Rows(Panel(board, "Rows", 680, -380));
        // Grids, Strip, Pages and Rows were added after Choice and would cover the list of the
        // drop-down where it hangs over its panel. The name must stay the one given to the panel
        // above, or nothing is found here.
        board.FindBelow("Choice")!.MoveToFront();
    }

    static SceneObject Panel(SceneObject board, string name, float x, float y)
    {
        var panel = board.Child(name).At(x, y).Sized(640, 340).Plain("#ffffff", cornerRadius: 40);
        panel.Child("Name").At(Anchor.TopLeft, 28, -14).Sized(400, 40)
            .Label(name, 30, "#3a2b3390", text => text.Alignment = Anchor.Left);
        return panel;
    }

    static void Buttons(SceneObject panel)
    {
        // The click handler captures this local, so the count lives on after the method has
        // returned. It goes up before it is written: the first tap shows 1.
        var count = 0;
        var said = panel.Child("Said").At(0, -110).Label("Tap me", 40, Ink).Get<Text>()!;
        panel.Child("Play").At(-180, 10).Picture("ui/button/play").OnClick(() => said.Content = $"{++count} taps");
        panel.Child("Off").At(0, 10).Picture("ui/button/heart").With<Button>(button => button.IsInteractable = false);
        panel.Child("Still").At(180, 10).Picture("ui/button/star").With<Button>(button => button.Squashes = false);
    }

    static void Toggles(SceneObject panel)
    {
        // The group has to be on the panel before the loop, which fetches it for each toggle.
        // Three toggles join it, at x -180, 0 and 180, with only the middle one on; the two below
        // stay outside and keep their own state.
        panel.With<ToggleGroup>();
        for (var i = 0; i < 3; i++)
            MakeToggle(panel, $"Choice {i}", -180 + 180 * i, 50, isOn: i == 1).Group = panel.Get<ToggleGroup>();
        MakeToggle(panel, "Alone", -90, -90, isOn: true);
        MakeToggle(panel, "Off", 90, -90, isOn: true).IsInteractable = false;
    }

    static Toggle MakeToggle(SceneObject panel, string name, float x, float y, bool isOn)
    {
        var box = panel.Child(name).At(x, y).Sized(110, 110).Plain("#e6dccb", cornerRadius: 36);
        return box.Add<Toggle>(toggle =>
        {
            // The mark is handed over before the state is set, so the toggle already has something
            // to show or hide.
            toggle.Mark = box.Child("Mark").Sized(70, 70).Plain(Teal, cornerRadius: 24);
            toggle.IsOn = isOn;
        });
    }

    static void Sliders(SceneObject panel)
    {
        MakeSlider(panel.Child("Volume").At(-60, 40).Sized(420, 40), 0.6f);
        MakeSlider(panel.Child("Off").At(-60, -80).Sized(420, 40), 0.3f).IsInteractable = false;
        // The lever's track is taller than wide, 40 by 220, and so needs IsUpright to run along
        // its long side.
        var lever = MakeSlider(panel.Child("Lever").At(240, -20).Sized(40, 220), 0.2f);
        lever.IsUpright = true;
    }

    static Slider MakeSlider(SceneObject track, float value) => track.Plain("#e6dccb", cornerRadius: 20).Add<Slider>(slider =>
    {
        // The filling comes before the handle, so the handle is drawn on top. A radius of half the
        // size, 42 of 84, makes the handle a circle.
        slider.Filling = track.Child("Filling").Plain(Teal, cornerRadius: 20);
        slider.Handle = track.Child("Handle").Sized(84, 84).Plain("#ffc83d", cornerRadius: 42).Touchable();
        slider.Value = value;
    });

    static void Typing(SceneObject panel)
    {
        MakeInput(panel, "Empty", 40, "").Placeholder = "Your name";
        // The text is wider than the 560 of its box and has the focus from the start, which shows
        // how a line that overflows is treated while typing.
        MakeInput(panel, "Full", -80, "A line that is much longer than its box").Focus();
    }

    static TextInput MakeInput(SceneObject panel, string name, float y, string content) =>
        panel.Child(name).At(0, y).Sized(560, 96).Plain("#f0e8d8", cornerRadius: 30)
            .Add<TextInput>(input => input.Content = content);

    static void Choice(SceneObject panel) =>
        panel.Child("Fruit").At(0, 70).Sized(420, 84).Plain("#f0e8d8", cornerRadius: 30).With<DropDown>(choice =>
        {
            // The options must be there before one is picked by its index: 2 is the banana.
            choice.Add(Fruit);
            choice.Index = 2;
            choice.FontSize = 40;
        });

    static void Grids(SceneObject panel)
    {
        // The negative spacing lets neighbours overlap by 20, so a row is 5 * 120 - 4 * 20 = 520
        // wide and fits into 600. Eight cells fill one row of five and one of three; from the
        // sixth on, the fruit starts over with the apple.
        var grid = panel.Child("Grid").At(0, -20).Sized(600, 260)
            .With<Grid>(it => (it.Cell, it.Spacing, it.Columns, it.Alignment) = (new(120), new(-20, 10), 5, Anchor.Center));
        for (var i = 0; i < 8; i++)
            grid.Child($"Cell {i}").Picture($"library/fruit/{Fruit[i % Fruit.Length]}", image => image.KeepsRatio = true);
    }

    static void Strip(SceneObject panel)
    {
        var view = panel.Child("View").At(0, -20).Sized(600, 240).With<Mask>(mask => mask.CornerRadius = 40);
        view.Plain("#cfeaf8", cornerRadius: 40);
        // The content grows with its row: twelve fruits of 180, eleven gaps of 24 and twice 24 of
        // padding make 2472, far more than the 600 of the view, so there is something to scroll.
        var content = view.Child("Content").At(Anchor.Left).With<ContentFitter>()
            .With<Row>(row => (row.Spacing, row.Padding) = (24, new(24)));
        for (var i = 0; i < 12; i++)
        {
            var fruit = content.Child($"Fruit {i}").Picture($"library/fruit/{Fruit[i % Fruit.Length]}").Sized(180, 180);
            fruit.OnClick(() => Tween.RotateBy(fruit, 360, 0.5f).Ease(Ease.InOutBack));
        }
        // Added last, when the content is complete; the velocity sets the strip moving without a
        // touch.
        view.With<ScrollView>(scroll => scroll.Velocity = new(-1200, 0));
    }

    static void Pages(SceneObject panel)
    {
        var view = panel.Child("View").At(0, -20).Sized(400, 240).With<Mask>(mask => mask.CornerRadius = 40);
        var content = view.Child("Content");
        for (var i = 0; i < Fruit.Length; i++)
        {
            var page = content.Child($"Page {i}").Sized(400, 240).Plain(i % 2 == 0 ? "#a5da7b" : "#ffd95a");
            page.Child("Fruit").Picture($"library/fruit/{Fruit[i]}").Sized(180, 180);
        }
        // The carousel comes after the pages, so it finds all five below the content. Its two
        // buttons belong to the panel and not to the view, whose mask ends at 200 and would cut
        // them off at 255.
        var carousel = view.Add<Carousel>();
        panel.Child("Back").At(-255, -20).Picture("ui/button/back").Scaled(0.6f).OnClick(() => carousel.Step(forward: false));
        panel.Child("Next").At(255, -20).Picture("ui/button/next").Scaled(0.6f).OnClick(() => carousel.Step(forward: true));
    }

    static void Rows(SceneObject panel)
    {
        var column = panel.Child("Column").At(0, -16).Sized(600, 270)
            .With<Column>(it => (it.Spacing, it.Alignment) = (14, Anchor.Center));
        foreach (var words in new[] { "One", "A longer one", "The longest line of them all" })
        {
            // Sizes go from the inside out: the words fit their text, the pill fits the words plus
            // 30 at each side and 8 above and below, and the column then stacks pills of different
            // widths.
            var pill = column.Child(words).Plain("#f3d6ca", cornerRadius: 30)
                .With<Row>(row => row.Padding = new(30, 8, 30, 8)).With<ContentFitter>();
            pill.Child("Words").Label(words, 40, Ink).With<ContentFitter>();
        }
    }
}
