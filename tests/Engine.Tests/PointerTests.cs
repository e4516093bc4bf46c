/*
 * Presses, moves and releases fingers on squares and compares which square heard what, in which
 * order. Square hangs an event trigger on each that writes its name and the kind into one list,
 * and Heard takes that list away. Finger does one act and then one step, which is when touches are
 * handed on. Tests that need several acts within a step call Input directly and step afterwards.
 * Squares are 200 wide, so one at 0 reaches from -100 to 100.
 */
using System.Numerics;

namespace Engine.Tests;

/// <summary>Who hears what of a finger, and when.</summary>
public class PointerTests : GameTest
{
    /// <summary>
    /// What an object can hear while it is held; Drop, Enter and Exit are asked for by name where
    /// they matter.
    /// </summary>
    static readonly PointerKind[] Holding =
        [PointerKind.Down, PointerKind.Up, PointerKind.Click, PointerKind.BeginDrag, PointerKind.Drag, PointerKind.EndDrag];

    readonly List<string> heard = [];
    SceneObject board = null!;

    public PointerTests() => Load(root => board = root.Child("board").With<Canvas>());

    string Heard => Take(heard);

    /// <summary>A square of 200 pixels that notes what it hears.</summary>
    SceneObject Square(string name, float x, SceneObject? parent = null, params PointerKind[] kinds)
    {
        // Without kinds the square gets no trigger: it catches fingers but notes nothing, as a
        // mere cover or parent.
        var square = (parent ?? board).Child(name).At(x, 0).Sized(200, 200).Touchable();
        if (kinds.Length == 0)
            return square;
        var trigger = square.Add<EventTrigger>();
        foreach (var kind in kinds)
            trigger.On(kind, _ => heard.Add($"{name} {kind}"));
        return square;
    }

    /// <summary>
    /// Input counts from a corner of the screen, the board from its middle.
    /// </summary>
    static Vector2 At(float x, float y = 0) => Screen.Size / 2 + new Vector2(x, y);

    static void Finger(Action<int, Vector2> act, float x, float y = 0, int finger = 0)
    {
        act(finger, At(x, y));
        Game.Step();
    }

    /// <summary>
    /// Press and release fall into two steps, both by finger 0.
    /// </summary>
    static void Tap(float x, float y = 0)
    {
        Finger(Input.Press, x, y);
        Finger(Input.Release, x, y);
    }

    [Fact]
    public void ATrembleIsATapAndAFullMoveADragThatDropsBeforeItEnds()
    {
        var piece = Square("piece", 0, null, Holding);
        Square("target", 400, null, PointerKind.Drop, PointerKind.Click);
        piece.MoveToFront();

        Finger(Input.Press, 0);
        // A move of 35 pixels is still a tremble, one of 45 a drag.
        Finger(Input.Move, 35);
        Finger(Input.Release, 35);
        Assert.Equal("piece Down, piece Up, piece Click", Heard);

        Finger(Input.Press, 0);
        Finger(Input.Move, 45);
        // The finger is still on the piece, which handles both drag and click, so it hears the
        // click too.
        Finger(Input.Release, 45);
        Assert.Equal("piece Down, piece BeginDrag, piece Drag, piece Up, piece Click, piece EndDrag", Heard);

        Finger(Input.Press, 0);
        Finger(Input.Move, 400);
        // A step in which the finger rests adds no further Drag.
        Game.Step();
        Finger(Input.Release, 400);
        Assert.Equal("piece Down, piece BeginDrag, piece Drag, piece Up, target Drop, piece EndDrag", Heard);
    }

    [Fact]
    public void ManyMovesInOneStepAreOneDrag()
    {
        Square("piece", 0, null, PointerKind.Drag);
        Finger(Input.Press, 0);
        // Ten moves and the release wait for the same step, which reports them as one Drag.
        for (var i = 0; i < 10; i++)
            Input.Move(0, At(i * 10));
        Finger(Input.Release, 95);
        Assert.Equal("piece Drag", Heard);
    }

    [Fact]
    public void EachKindGoesToTheNearestObjectAboveThatHandlesIt()
    {
        var strip = Square("strip", 0, null, Holding);
        // The tile handles Down alone, so each other kind is looked for further up and found at
        // the strip.
        Square("tile", 0, strip, PointerKind.Down);
        Finger(Input.Press, 0);
        Finger(Input.Move, 50);
        Finger(Input.Release, 50);
        Assert.Equal("tile Down, strip BeginDrag, strip Drag, strip Up, strip Click, strip EndDrag", Heard);
    }

    [Fact]
    public void ADragTakesTheTapFromWhatWasPressed()
    {
        var strip = Square("strip", 0, null, PointerKind.Drag);
        Square("tile", 0, strip, PointerKind.Click);
        Finger(Input.Press, 0);
        Finger(Input.Move, 50);
        Finger(Input.Release, 50);
        // Here the click would belong to the tile but the drag to the strip, so the drag takes it
        // away, though the finger is still on the tile.
        Assert.Equal("strip Drag", Heard);
        Tap(50);
        Assert.Equal("tile Click", Heard);
    }

    [Fact]
    public void TheDropTargetIsWhatLayUnderTheFingerBeforeThePieceCaughtItAgain()
    {
        var target = Square("target", 400, null, PointerKind.Drop);
        var piece = Square("piece", 0);
        var picture = piece.Get<Image>()!;
        SceneObject? under = null;
        piece.Add<EventTrigger>()
            .On(PointerKind.BeginDrag, _ => picture.CatchesTouch = false)
            .On(PointerKind.Drag, pointer => piece.Transform.Position = pointer.World)
            .On(PointerKind.Up, _ => picture.CatchesTouch = true)
            .On(PointerKind.EndDrag, pointer => under = pointer.Hit);
        Finger(Input.Press, 0);
        Finger(Input.Move, 200);
        Finger(Input.Move, 400);
        Finger(Input.Release, 400);
        Assert.Equal("target Drop", Heard);
        Assert.Same(target, under);
    }

    [Theory]
    [InlineData("moved elsewhere", "piece Drag, piece Up, target Drop, piece EndDrag")]
    [InlineData("trigger off", "target Drop")]
    [InlineData("switched off", "")]
    [InlineData("off and on again", "")]
    [InlineData("destroyed", "")]
    public void WhatHappensToAHeldPiece(string change, string expected)
    {
        var piece = Square("piece", 0, null, Holding);
        // In front of the piece, so that the release at 400 finds the target wherever the piece
        // went.
        Square("target", 400, null, PointerKind.Drop).MoveToFront();
        Finger(Input.Press, 0);
        Finger(Input.Move, 100);
        // Drops the notes of the beginning, so the expected text covers what follows the change.
        heard.Clear();
        switch (change)
        {
            case "moved elsewhere": piece.SetParent(board.Child("tray").At(50, 50).Scaled(0.5f)); break;
            // The trigger falls silent, but the object is still held and its drop arrives.
            case "trigger off": piece.Get<EventTrigger>()!.Enabled = false; break;
            case "switched off": piece.SetActive(false); break;
            // Off for a moment is enough to end the hold, even with no step in between.
            case "off and on again": piece.Off().SetActive(true); break;
            case "destroyed": piece.Destroy(); break;
        }
        Finger(Input.Move, 400);
        Finger(Input.Release, 400);
        Assert.Equal(expected, Heard);

        // A hold cut short must not leave anything behind that breaks the next tap.
        Tap(400);
        Assert.Empty(Errors);
    }

    [Fact]
    public void FingersHoldOneThingEach()
    {
        Square("one", 0, null, Holding);
        Square("two", 400, null, Holding);
        Finger(Input.Press, 0);
        // The piece already belongs to finger 0, so nothing of finger 1 is heard, neither its move
        // nor its release.
        Finger(Input.Press, 20, finger: 1);
        Finger(Input.Move, 100, finger: 1);
        Finger(Input.Release, 20, finger: 1);
        Assert.Equal("one Down", Heard);

        Finger(Input.Press, 400, finger: 2);
        // Both moves fall into one step and are told finger by finger.
        Input.Move(0, At(40));
        Finger(Input.Move, 440, finger: 2);
        Assert.Equal("two Down, one BeginDrag, one Drag, two BeginDrag, two Drag", Heard);
        Assert.Equal([0, 2], Input.Touches.Select(touch => touch.Finger));
    }

    /// <summary>Small hands lay a thumb on the edge of a touch screen, and play on with the other fingers.</summary>
    [Fact]
    public void AFingerThatOnlyRestsIsInNobodysWay()
    {
        Square("piece", 0, null, Holding);
        Finger(Input.Press, 0, finger: 1);
        // A resting finger counts as a touch at first, and no longer after a second without
        // moving.
        Assert.True(Input.IsTouched);
        Player.Wait(1);
        Assert.False(Input.IsTouched);
        heard.Clear();
        // The new finger takes the piece over: the resting one has to let go first, hence the Up
        // at the beginning.
        Tap(20);
        Assert.Equal("piece Up, piece Down, piece Up, piece Click", Heard);
        Finger(Input.Press, 0);
        Finger(Input.Move, 100);
        // A finger that has dragged the piece still counts after a second of holding it still.
        Player.Wait(1);
        Assert.True(Input.IsTouched);
        Finger(Input.Release, 100);
        heard.Clear();
        // This finger lost its hold long ago, so lifting it must not send a second Up.
        Finger(Input.Release, 0, finger: 1);
        Assert.Equal("", Heard);

        // It may have slid as it lay down, and tremble.
        Finger(Input.Press, 0, finger: 1);
        Finger(Input.Move, 50, finger: 1);
        Player.Wait(2);
        // After a slide two seconds of rest are not enough: the piece stays with finger 1 and the
        // new finger is not heard.
        Finger(Input.Press, 0);
        Finger(Input.Release, 0);
        Assert.Equal("piece Down, piece BeginDrag, piece Drag", Heard);
        Finger(Input.Move, 55, finger: 1);
        // These 1.5 s suffice only together with the wait before, so the tremble of 5 pixels must
        // not begin the count anew.
        Player.Wait(1.5f);
        heard.Clear();
        Tap(0);
        Assert.Equal("piece Up, piece EndDrag, piece Down, piece Up, piece Click", Heard);
    }

    [Fact]
    public void AThumbOnAButtonTapsItOnlyIfNobodyPlaysMeanwhile()
    {
        Square("button", 0, null, PointerKind.Click);
        Square("toy", 400, null, PointerKind.Click);
        Finger(Input.Press, 0, finger: 1);
        Player.Wait(1);
        // Somebody plays while the thumb rests, so lifting the thumb later is no tap on the
        // button.
        Tap(400);
        Finger(Input.Release, 0, finger: 1);
        Assert.Equal("toy Click", Heard);

        // It has slid along with a strip.
        Square("strip", -400).Add<ScrollView>();
        Finger(Input.Press, -400, finger: 1);
        Finger(Input.Move, -350, finger: 1);
        // Having slid with a scroll view, the finger counts as resting after a second, unlike one
        // that drags a piece.
        Assert.True(Input.IsTouched);
        Player.Wait(1);
        Assert.False(Input.IsTouched);
        Finger(Input.Release, -350, finger: 1);

        // Two hands that tap at once both mean it.
        Finger(Input.Press, 0, finger: 1);
        // No rest came before the other tap, so both clicks count, in the order of the releases.
        Tap(400);
        Finger(Input.Release, 0, finger: 1);
        Assert.Equal("toy Click, button Click", Heard);
    }

    [Fact]
    public void NeitherALongRestNorACancelledTouchIsATap()
    {
        Square("piece", 0, null, Holding);
        Finger(Input.Press, 0);
        // With no other finger about, two seconds are still a tap, but twenty are not.
        Player.Wait(2);
        Finger(Input.Release, 0);
        Assert.Equal("piece Down, piece Up, piece Click", Heard);
        Finger(Input.Press, 0);
        Player.Wait(20);
        Finger(Input.Release, 0);
        Finger(Input.Press, 0);
        // A cancelled touch ends with Up, so that nothing stays pressed, but without a click.
        Input.Cancel(0);
        Game.Step();
        Assert.Equal("piece Down, piece Up, piece Down, piece Up", Heard);
    }

    [Fact]
    public void LosingTheFocusEndsEveryHoldOnce()
    {
        Square("piece", 0, null, Holding);
        Square("target", 0, null, PointerKind.Drop);
        board.FindBelow("piece")!.MoveToFront();
        Finger(Input.Press, 0);
        Finger(Input.Move, 50);
        heard.Clear();
        // Heard before any step is run, since the game may not get another for a while. The target
        // under the finger gets no Drop.
        Input.LoseFocus();
        Assert.Equal("piece Drag, piece Up, piece EndDrag", Heard);
        Game.Step();
        Assert.Equal(TouchPhase.Cancelled, Assert.Single(Input.Touches).Phase);
        // The finger was given up with the focus, so its late release must do nothing.
        Finger(Input.Release, 50);
        Assert.Equal("", Heard);
        Assert.Empty(Input.Touches);
        Tap(0);
        Assert.Equal("piece Down, piece Up, piece Click", Heard);
    }

    [Fact]
    public void ATapWithinOneStepShowsBothItsBeginningAndItsEnd()
    {
        Input.Press(0, At(0));
        Input.Release(0, At(0));
        var phases = new List<TouchPhase>();
        // The tap is spread over two steps, Began and then Ended; the third step shows nothing
        // more.
        for (var i = 0; i < 3; i++)
        {
            Game.Step();
            phases.AddRange(Input.Touches.Select(touch => touch.Phase));
        }
        Assert.Equal([TouchPhase.Began, TouchPhase.Ended], phases);
    }

    [Fact]
    public void ATouchKnowsEveryPlaceItCamePastInTheStepAndNoneOfTheNextTouch()
    {
        Finger(Input.Press, 0);
        Assert.Equal([At(0)], Input.Touches[0].Way);
        Input.Move(0, At(10, 30));
        // Finger 1 was never pressed, so its move makes no touch.
        Input.Move(1, At(500));
        Input.Move(0, At(40, 40));
        Input.Release(0, At(50));
        // The same finger comes down again within the step. That makes two touches, each with its
        // own places, the release and the press included.
        Input.Press(0, At(-300));
        Finger(Input.Move, -310);
        Assert.Equal([[At(10, 30), At(40, 40), At(50)], [At(-300), At(-310)]],
            Input.Touches.Select(touch => touch.Way.ToArray()));
        // A step without a move leaves the touch in the list, but with an empty way.
        Game.Step();
        Assert.Empty(Assert.Single(Input.Touches).Way);
    }

    [Fact]
    public void EnterAndExitFollowAFingerThatIsDown()
    {
        Square("one", 0, null, PointerKind.Enter, PointerKind.Exit);
        Square("two", 200, null, PointerKind.Enter, PointerKind.Exit);
        // A finger that moves without having been pressed enters nothing.
        Finger(Input.Move, 0);
        Assert.Equal("", Heard);
        Finger(Input.Press, 0);
        Finger(Input.Move, 200);
        // Lifting the finger also leaves the square it was on.
        Finger(Input.Release, 200);
        Assert.Equal("one Enter, one Exit, two Enter, two Exit", Heard);
    }

    [Theory]
    [InlineData("plain", true)]
    [InlineData("transparent", true)]
    [InlineData("flat in depth", true)]
    [InlineData("no width", false)]
    [InlineData("outside its mask", false)]
    [InlineData("group lets fingers through", false)]
    [InlineData("picture lets fingers through", false)]
    [InlineData("switched off", false)]
    [InlineData("destroyed", false)]
    public void WhatAFingerHits(string state, bool hit)
    {
        // Made first, it lies below and takes the tap whenever the other square lets it through.
        Square("behind", 0, null, PointerKind.Click);
        var frame = board.Child("frame").Sized(200, 200);
        var it = Square("it", 0, frame, PointerKind.Click);
        switch (state)
        {
            case "transparent": it.Get<Image>()!.Alpha = 0; break;
            case "flat in depth": it.Transform.LocalScale = new(1, 1, 0); break;
            case "no width": it.Transform.LocalScale = new(0, 1, 1); break;
            // The frame now covers -290 to -90, while the square is shifted back to 0: under the
            // finger, but outside the mask.
            case "outside its mask": frame.At(-190, 0).With<Mask>(); it.At(190, 0); break;
            case "group lets fingers through": frame.With<CanvasGroup>(group => group.BlocksTouch = false); break;
            case "picture lets fingers through": it.Get<Image>()!.CatchesTouch = false; break;
            case "switched off": frame.SetActive(false); break;
            case "destroyed": it.Destroy(); break;
        }
        Tap(0);
        Assert.Equal(hit ? "it Click" : "behind Click", Heard);
    }

    [Fact]
    public void EveryHandlerOfAnObjectHearsTheTapAlsoWhenItsButtonIsOff()
    {
        var it = Square("it", 0, null, PointerKind.Click).OnClick(() => heard.Add("clicked"));
        Square("behind", 0, null, PointerKind.Click).MoveToBack();
        Tap(0);
        Assert.Equal("it Click, clicked", Heard);
        // A button that is off still catches the finger: its trigger hears the tap, and the square
        // behind does not.
        it.Get<Button>()!.IsInteractable = false;
        Tap(0);
        Assert.Equal("it Click", Heard);

        it.Get<Button>()!.IsInteractable = true;
        // One listener switches the object off during the tap, and all three notes must come
        // nevertheless.
        it.OnClick(() => it.SetActive(false)).Add<EventTrigger>().On(PointerKind.Click, _ => heard.Add("later"));
        Tap(0);
        Assert.Equal("it Click, later, clicked", Heard);
    }

    [Fact]
    public void AButtonThatShrinksUnderAFingerAtItsEdgeIsTapped()
    {
        var it = Square("it", 0, null, PointerKind.Click);
        Finger(Input.Press, 95);
        // The edge moves from 100 to 90, so the finger at 95 is released outside the square it
        // pressed and must still tap it.
        it.Transform.UniformScale = 0.9f;
        Finger(Input.Release, 95);
        Assert.Equal("it Click", Heard);

        Finger(Input.Press, 0);
        // A square that comes between is another matter: the release meets the cover, and there is
        // no click.
        Square("cover", 0);
        Finger(Input.Release, 0);
        Assert.Equal("", Heard);
    }
}
