/*
 * Drags and taps a thing on a board and compares the order of the events it reports. Open builds
 * the board and lets every event add a word to heard, so an outcome reads as a sentence such as
 * "start end success". The last test builds its own scene, for a drag that is confined to an area.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace App.Tests.Framework;

/// <summary>Taps and drags in the stops of a trip.</summary>
public class InteractionTests : AppTest
{
    readonly List<string> heard = [];
    SceneObject thing = null!;
    DragInteraction drag = null!;

    /// <summary>
    /// The mode of the tap matters for the drags as well: with PointerDown each press adds "tap"
    /// before "start".
    /// </summary>
    void Open(DragInteraction.DragRegisterMode mode,
        TapInteraction.TapRegisterMode tap = TapInteraction.TapRegisterMode.PointerDown)
    {
        Scenes.Register("Stop", root =>
        {
            var board = root.Child("Board").With<Canvas>();
            var goal = board.Child("Goal").At(500, 0).Sized(200, 200).Plain(Colour.White);
            thing = board.Child("Thing").At(-500, 0).Sized(200, 200).Plain(Colour.White).Touchable().With<EventTrigger>();
            // Board, goal and mode are set in the initialiser of Add, before the scene starts.
            drag = thing.Add<DragInteraction>(it => (it.dragMode, it.container, it.target) = (mode, board, goal));
            thing.With<TapInteraction>(it => it.tapMode = tap);
        });
        Player.Enter("Stop");
        // Subscribed after the scene has been entered, so heard holds only what the player's
        // gestures cause.
        thing.Get<TapInteraction>()!.OnTap += () => heard.Add("tap");
        drag.OnDragStarted += () => heard.Add("start");
        drag.OnDragged += () => heard.Add("success");
        drag.OnDragFailed += () => heard.Add("failure");
        drag.OnDragEnded += () => heard.Add("end");
    }

    /// <summary>
    /// The goal covers 400 to 600 and the thing is 200 wide. Dropped at 310 its right edge is at
    /// 410 and touches the goal, at 290 it ends at 390 and misses. DragAndDrop accepts the touch
    /// and judges after the end; DragTo wants more than a touch and reports success before the end.
    /// DragToMove succeeds anywhere.
    /// </summary>
    [Theory]
    [InlineData(DragInteraction.DragRegisterMode.DragTo, 500, "start success end")]
    [InlineData(DragInteraction.DragRegisterMode.DragTo, 310, "start end")]
    [InlineData(DragInteraction.DragRegisterMode.DragAndDrop, 310, "start end success")]
    [InlineData(DragInteraction.DragRegisterMode.DragAndDrop, 290, "start end failure")]
    [InlineData(DragInteraction.DragRegisterMode.DragToMove, 0, "start end success")]
    public void EachKindOfDragHasItsOwnOutcome(DragInteraction.DragRegisterMode mode, float x, string outcome)
    {
        // PointerUp keeps the press out of the list, and the release of a drag must not count as a
        // tap either.
        Open(mode, TapInteraction.TapRegisterMode.PointerUp);
        Player.Drag("Thing", Screen.Size / 2 + new Vector2(x, 0));
        Assert.Equal(outcome, string.Join(" ", heard));
    }

    [Fact]
    public void TheReleaseOfADragIsNoTapButTheNextOneIs()
    {
        Open(DragInteraction.DragRegisterMode.DragToMove, TapInteraction.TapRegisterMode.PointerUp);
        Player.Drag("Thing", Screen.Size / 2);
        Assert.DoesNotContain("tap", heard);
        Player.Wait(0.5f);
        Player.Tap("Thing");
        Assert.Equal("tap", heard[^1]);
        Player.Wait(0.5f);
        // Half a second after the tap the thing must be back at its full size.
        Assert.Equal(Vector3.One, thing.Transform.LocalScale);
    }

    [Fact]
    public void AThingThatIsSwitchedOffInMidDragCanBeDraggedAgain()
    {
        Open(DragInteraction.DragRegisterMode.DragToMove);
        Player.Press("Thing");
        Player.Move(Screen.Size / 2);
        thing.SetActive(false);
        // The finger is lifted while the thing is inactive, so the first drag must be given up
        // without the help of that release.
        Player.Release();
        thing.SetActive(true);
        heard.Clear();
        Player.Drag("Thing", "Goal");
        // Starts with "tap", because Open uses PointerDown unless told otherwise.
        Assert.Equal("tap start end success", string.Join(" ", heard));
    }

    [Fact]
    public void AVisitorStaysInTheMeadowAndWhereItRides()
    {
        var visitor = new Visitor();
        Scenes.Register("Park", root =>
        {
            var board = root.Child("Board").With<Canvas>();
            // Centred on -200 and 400 high, the meadow reaches from -400 up to 0.
            var meadow = board.Child("Meadow").At(0, -200).Sized(1600, 400);
            thing = board.Child("Thing").At(-500, -200).Sized(200, 200).Plain(Colour.White).Touchable().With<EventTrigger>();
            thing.With(new PositionLimiterDrag { Character = visitor, container = board, LimiterRect = meadow });
        });
        Player.Enter("Park");
        Player.Press("Thing");
        Player.Move(Screen.Size / 2 + new Vector2(100, -100));
        Assert.InRange(Vector2.Distance(new(100, -100), thing.Transform.Anchored), 0, 1);
        Player.Move(Screen.Size / 2 + new Vector2(100, 300));
        // The finger is at 300, far above the meadow, but the thing has to stop at or below the
        // upper edge, 0, with 1 for rounding.
        Assert.InRange(thing.Transform.Anchored.Y, -100, 1);

        var ride = thing.Transform.Anchored;
        visitor.usingEquipment = true;
        Player.Move(Screen.Size / 2 + new Vector2(-100, -100));
        // While the visitor rides, a drag must not move it at all, hence the exact comparison.
        Assert.Equal(ride, thing.Transform.Anchored);
    }

    sealed class Visitor : IEquipmentUser
    {
        public bool usingEquipment { get; set; }
    }
}
