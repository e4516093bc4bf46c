/*
 * Tests the user interface controls through simulated fingers and keys. The constructor loads a
 * canvas; a test builds its control on it, lets callbacks write into a shared list and reads that
 * through Heard. Player plays gestures over game time, while Input queues raw events that are
 * handled at the next Game.Step. Some tests use Input directly to put several events into one
 * step.
 */
using System.Numerics;

namespace Engine.Tests;

/// <summary>The controls, touched as a child touches them.</summary>
public class ControlTests : GameTest
{
    readonly List<string> heard = [];
    SceneObject board = null!;

    public ControlTests() => Load(root => board = root.Child("Board").With<Canvas>());

    /// <summary>
    /// Joins the entries with commas and empties the list, so a comparison covers what came since
    /// the last reading. Reading it twice gives an empty text the second time.
    /// </summary>
    string Heard => Take(heard);

    [Fact]
    public void ATapMovesNoSliderAndADragTellsRealChangesOnly()
    {
        var slider = board.Child("Slider").Sized(400, 100).Add<Slider>();
        slider.Changed += value => heard.Add($"{value:0.00}");
        var middle = Player.PlaceOf("Slider");
        Player.Tap(middle + new Vector2(100, 0));
        // The slider is still at 0 after the tap, and -3 is limited to 0, so neither assignment is
        // a change.
        slider.Value = 0;
        slider.Value = -3;
        Assert.Equal("", Heard);

        // Begins near the left end of the 400 wide slider. The middle gives 0.50, 900 beyond it is
        // limited to 1.00, and 950 changes nothing more and so stays silent.
        Player.Press(middle - new Vector2(190, 0));
        Player.Move(middle, seconds: 0);
        Player.Move(middle + new Vector2(900, 0), seconds: 0);
        Player.Move(middle + new Vector2(950, 0), seconds: 0);
        Player.Release();
        Assert.Equal("0.50, 1.00", Heard);
    }

    [Fact]
    public void OneToggleOfAGroupIsOn()
    {
        var group = board.Add<ToggleGroup>();
        var toggles = new List<Toggle>();
        for (var i = 0; i < 3; i++)
        {
            var name = $"{i}";
            var toggle = board.Child(name).At(i * 200, 0).Sized(100, 100).Add<Toggle>();
            toggle.Group = group;
            toggle.Changed += on => heard.Add($"{name} {on}");
            toggles.Add(toggle);
        }
        toggles[0].IsOn = true;
        Player.Tap("2");
        // A tap on the toggle that is on leaves it on and reports nothing. The one before switched
        // the old toggle off before the new one went on.
        Player.Tap("2");
        Assert.Equal("0 True, 0 False, 2 True", Heard);
        Assert.Same(toggles[2], group.Active);

        toggles[2].Object.Destroy();
        // The group must forget a destroyed toggle, and does so without a Changed report.
        Assert.Null(group.Active);
        toggles[1].IsInteractable = false;
        Player.Tap("1");
        Assert.Equal("", Heard);
        // IsInteractable holds back fingers, not code.
        toggles[1].IsOn = true;
        group.TurnAllOff();
        Assert.Equal("1 True, 1 False", Heard);
    }

    /// <summary>
    /// Builds a view 600 wide around content of the given length, so 3000 leaves 2400 to scroll and
    /// 400 leaves nothing. The scroll view is added last, when its content is already there.
    /// </summary>
    ScrollView Strip(float length)
    {
        var view = board.Child("View").Sized(600, 200).With<Mask>();
        var content = view.Child("Content").At(Anchor.Left).Sized(length, 200);
        content.Child("Tile").At(Anchor.Left, 50, 0).Sized(100, 100).OnClick(() => heard.Add("tile"));
        return view.Add<ScrollView>();
    }

    [Fact]
    public void AScrollViewRunsOutAndStopsAtItsEnds()
    {
        var view = Strip(3000);
        Assert.Equal(0, view.HorizontalPosition);
        Player.Tap("Tile");
        // 120 units in 0.1 seconds are about 1200 a second. The finger starts on the tile, yet a
        // drag must not count as a click, so "tile" is heard just once.
        Player.Drag("Tile", Player.PlaceOf("Tile") + new Vector2(-120, 0), seconds: 0.1f);
        Assert.Equal("tile", Heard);
        Assert.True(view.Velocity.X < -500);
        var released = view.HorizontalPosition;
        Player.Wait(3);
        // 0.05 of the 2400 units of scroll range is 120 units of running on after the release.
        Assert.True(view.HorizontalPosition > released + 0.05f);
        Assert.Equal(Vector2.Zero, view.Velocity);

        // Positive speed moves the content to the right, towards its start, where it must stop
        // exactly even at this speed.
        view.Velocity = new(90_000, 0);
        Player.Wait(0.5f);
        Assert.Equal((0, 0), (view.HorizontalPosition, view.Velocity.X));
        Assert.Equal(0, view.Content!.Transform.OffsetMin.X, 0.01f);

        view.Velocity = new(-500, 0);
        // Positions are limited to the range from 0 to 1, so 7 becomes 1.
        view.HorizontalPosition = 7;
        Assert.Equal(1, view.HorizontalPosition);
        Player.Wait(0.5f);
        // At the far end the content's left edge lies 2400 to the left of the view's.
        Assert.Equal(600 - 3000, view.Content.Transform.OffsetMin.X, 0.01f);
    }

    [Fact]
    public void ASwipeCountsAlsoWhenASlowMachineSeesAllOfItAtOnce()
    {
        var view = Strip(3000);
        var place = Player.PlaceOf("Tile");
        // All three events wait for the single step below. The release is 200 further on than the
        // last move, so its place has to count too, in the distance as well as in the speed.
        Input.Press(0, place);
        Input.Move(0, place - new Vector2(100, 0));
        Input.Release(0, place - new Vector2(300, 0));
        Game.Step();
        Assert.True(view.Content!.Transform.OffsetMin.X < -250);
        Assert.True(view.Velocity.X < -500);
        Assert.Equal("", Heard);
    }

    [Fact]
    public void AFingerThatRestsLeavesNoSpeed()
    {
        var view = Strip(3000);
        var place = Player.PlaceOf("Tile");
        Player.Press(place);
        Player.Move(place - new Vector2(200, 0), seconds: 0.1f);
        // Holding still for half a second must wear off the speed of the drag before the finger
        // lifts.
        Player.Wait(0.5f);
        Player.Release();
        var released = view.HorizontalPosition;
        Player.Wait(1);
        Assert.Equal(released, view.HorizontalPosition, 0.001f);
    }

    [Fact]
    public void ShortContentStaysPut()
    {
        var view = Strip(400);
        var place = Player.PlaceOf("Tile");
        Player.Drag(0.1f, place, place + new Vector2(150, 0));
        // With content shorter than the view there is no range, so the position stays at 0
        // whatever is assigned.
        view.HorizontalPosition = 0.5f;
        Player.Wait(0.5f);
        Assert.Equal(place, Player.PlaceOf("Tile"));
        Assert.Equal(0, view.HorizontalPosition);
    }

    [Fact]
    public void EverySwipeOfACarouselEndsInOneReport()
    {
        var view = board.Child("View").Sized(600, 200);
        var content = view.Child("Content");
        for (var i = 0; i < 3; i++)
            content.Child($"Page {i}").Sized(600, 200).Touchable();
        // Added after the pages, and brings along the ScrollView that is used further down.
        var carousel = view.Add<Carousel>();
        carousel.SwipeStarted += () => heard.Add("swipe");
        carousel.MoveCompleted += (instant, forward) => heard.Add($"{(instant ? "put" : "moved")} {(forward ? "on" : "back")}");
        var middle = Player.PlaceOf("View");

        void Swipe(float way, float seconds) => Player.Drag(seconds, middle, middle + new Vector2(way, 0));

        // A quick swipe to the right goes back, from page 0 round to page 2.
        Swipe(150, 0.1f);
        Player.Wait(1);
        Assert.Equal(("swipe, moved back", 2), (Heard, carousel.Index));
        Assert.Equal(middle, Player.PlaceOf("Page 2"));

        // Slow and short: the page slides back to its place, and neither a start nor an end is
        // reported.
        Swipe(-100, 2);
        Player.Wait(1);
        Assert.Equal(("", 2), (Heard, carousel.Index));
        Assert.Equal(middle, Player.PlaceOf("Page 2"));

        Swipe(-400, 0.1f);
        // Hidden in the middle of the move, the carousel has to report the end at once, or whoever
        // waits for it would wait forever. From page 2 this move leads round to page 0.
        view.SetActive(false);
        Assert.Equal("swipe, moved on", Heard);
        view.SetActive(true);

        // What a gallery does: it blocks fingers while a page moves, then puts the middle page back.
        var scroll = view.Get<ScrollView>()!;
        // With the scroll view disabled the swipe below does nothing, while the step asked for by
        // code still runs to page 1.
        scroll.Enabled = false;
        carousel.Step(forward: true);
        Swipe(300, 0.1f);
        Player.Wait(1);
        Assert.Equal(("moved on", 1), (Heard, carousel.Index));
        // Moves without an animation, so the report comes before the call returns and is marked as
        // instant.
        carousel.Center(0);
        Assert.Equal(("put back", 0), (Heard, carousel.Index));
        Assert.Equal(middle, Player.PlaceOf("Page 0"));
    }

    [Fact]
    public void TypingGoesToTheTappedInputUntilATapElsewhere()
    {
        var input = board.Child("Input").Sized(600, 100).Add<TextInput>();
        input.Ended += text => heard.Add(text);
        // The step hands the typed text to the focused input, if there is one.
        void Type(string text)
        {
            Input.Type(text);
            Game.Step();
        }

        Type("lost");
        Player.Tap("Input");
        Type("Zor");
        Type("la<b>");
        // "Zorla<b>" loses ">", the mark goes left past "b", and the second Backspace takes "<".
        // Markup is thus kept as plain letters.
        foreach (var key in new[] { Key.Backspace, Key.Left, Key.Backspace })
        {
            Input.SetKey(key, down: true);
            Input.SetKey(key, down: false);
            Game.Step();
        }
        Assert.Equal("Zorlab", input.Content);
        // Outside the input: this ends the typing and reports the text once, and later letters go
        // nowhere.
        Player.Tap(new Vector2(10, 10));
        Type("lost");
        Assert.Equal("Zorlab", Heard);
        Assert.Null(TextInput.Focused);
    }

    [Fact]
    public void KeysOfOneMomentKeepTheirOrderAndTakeWholeLetters()
    {
        var input = board.Child("Input").Sized(600, 100).Add<TextInput>();
        Player.Tap("Input");
        // No step comes between these events, so their order must survive the queue. Backspace
        // takes "é", two Lefts pass the emoji and "a", "l" goes in before "a", and Backspace at
        // the end takes the whole emoji, though it consists of several code points.
        Input.Type("Zora👩‍👧é");
        Press(Key.Backspace);
        Press(Key.Left);
        Press(Key.Left);
        Input.Type("l");
        Press(Key.End);
        Press(Key.Backspace);
        Game.Step();
        Assert.Equal("Zorla", input.Content);

        // Held, it comes again and again.
        for (var i = 0; i < 3; i++)
            Input.SetKey(Key.Backspace, down: true);
        // Three key-down events without a release between them count as repeats and take three
        // letters: "Zorla" becomes "Zo".
        Input.SetKey(Key.Backspace, down: false);
        // Enter ends the typing, so the text queued behind it in the same step is dropped.
        Press(Key.Enter);
        Input.Type("lost");
        Game.Step();
        Assert.Equal("Zo", input.Content);

        static void Press(Key key)
        {
            Input.SetKey(key, down: true);
            Input.SetKey(key, down: false);
        }
    }

    [Fact]
    public void ATapIntoASelectedTextOnlyPutsTheMarkThere()
    {
        var input = board.Child("Input").Sized(600, 100).Add<TextInput>();
        input.Content = "Kelto";
        Player.Tap("Input");
        SelectAllAndType("Zorla");
        Assert.Equal("Zorla", input.Content);
        // The tap comes between selecting and typing. It must undo the selection and put the mark
        // behind the short text, so "!" is appended instead of replacing everything.
        SelectAllAndType("!", () => Player.Tap("Input"));
        Assert.Equal("Zorla!", input.Content);

        static void SelectAllAndType(string text, Action? between = null)
        {
            Input.SetKey(Key.SelectAll, down: true);
            Input.SetKey(Key.SelectAll, down: false);
            Game.Step();
            between?.Invoke();
            Input.Type(text);
            Game.Step();
        }
    }

    [Fact]
    public void ControlsAtRestAskForNoDrawing()
    {
        // Sets one control of many kinds on the board, some of them moving or fitting themselves
        // at first, since any one that kept asking would keep the whole game drawing.
        Strip(3000).Velocity = new(-500, 0);
        board.Child("Off").At(0, 300).Sized(100, 100).OnClick(() => { }).Get<Button>()!.IsInteractable = false;
        board.Child("Words").At(0, -300).Sized(300, 100).Label("Hello", 200, Colour.White, text => text.ShrinksToFit = true);
        board.Child("Row").With<Row>().With<ContentFitter>().Child("In it").Sized(50, 50).Plain(Colour.White);
        board.Child("Pages").At(600, 0).Sized(100, 100).With<Carousel>();
        board.Child("Input").At(600, 300).Sized(300, 100).With<TextInput>();
        Player.Tap("Tile");
        // Time enough for the scrolling and other movement to run out.
        Player.Wait(5);

        using var surface = SkiaSharp.SKSurface.Create(new SkiaSharp.SKImageInfo(256, 144));
        // The first drawing may itself cause changes, such as fitting a text; after the second one
        // nothing may be left to draw.
        for (var i = 0; i < 2; i++)
        {
            Game.Draw(surface.Canvas, 256, 144);
            Game.Step();
        }
        Assert.False(Game.NeedsDrawing);
    }
}
