/*
 * Carries an apple and a pear through a small kitchen scene and compares what their DragOnto
 * events report with what is expected. The constructor builds and enters that scene before each
 * test, Listen turns the events into words in the list "heard", and Heard joins and empties that
 * list. Player plays the fingers and lets time pass, while Input takes a finger away as the system
 * would. Some tests leave the kitchen for real scenes of the app, where they follow the expected
 * moves up to a drag or a turn and then interrupt it. Others add a drawer, a mixing bowl or a
 * pointing hand to the same board.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace App.Tests.Framework;

/// <summary>Things that a child carries onto others.</summary>
public class DragTests : AppTest
{
    readonly List<string> heard = [];
    SceneObject board = null!;

    /// <summary>A shelf with an apple and a pear; below it a bowl for apples and, close to it, one for pears.</summary>
    public DragTests()
    {
        Scenes.Register("Kitchen", root =>
        {
            board = root.Child("Board").With<Canvas>();
            var shelf = board.Child("Shelf").At(0, 300).Scaled(0.8f);
            foreach (var (name, x) in new[] { ("Apple", -300), ("Pear", 300) })
            {
                // The shelf's scale of 0.8 makes the apple 120 wide on the board and puts it 240
                // left of the middle, not 300.
                shelf.Child(name).At(x, 0).Sized(150, 150).Plain(Colour.White).Touchable().With<DragOnto>(Listen);
                // Half of x puts the bowls at -150 and 150. Being 200 wide, they leave a gap of
                // 100 between them. A bowl takes a thing by its name alone, so a second object
                // called Apple is welcome too.
                board.Child(name + " Bowl").At(x / 2, -300).Sized(200, 200).Plain(Colour.White)
                    .With<DropTarget>(it => it.Takes = thing => thing.Object.Name == name);
            }
        });
        // Entering runs the builder above, which sets the board. The targets can only be handed
        // out afterwards, because the apple is made before either bowl exists.
        Player.Enter("Kitchen");
        foreach (var thing in Scenes.FindAll<DragOnto>())
            thing.Targets = Scenes.FindAll<DropTarget>();
    }

    void Listen(DragOnto it)
    {
        it.PickedUp += thing => heard.Add($"{thing.Object.Name} up");
        it.Taken += (thing, target) => heard.Add($"{thing.Object.Name} into {target.Object.Name}");
        it.Refused += (thing, target) => heard.Add($"{thing.Object.Name} not into {target.Object.Name}");
        it.Missed += thing => heard.Add($"{thing.Object.Name} beside");
        it.Settled += thing => heard.Add($"{thing.Object.Name} settled");
    }

    /// <summary>
    /// Empties the list as well, so a second call tells only what came after the first.
    /// </summary>
    string Heard()
    {
        var text = string.Join(", ", heard);
        heard.Clear();
        return text;
    }

    /// <summary>
    /// All that must be as before once a thing is home. Parent and sibling index belong to it,
    /// because a thing leaves its shelf while it is carried.
    /// </summary>
    static (SceneObject?, int, Vector3, Vector3) StateOf(SceneObject it) =>
        (it.Parent, it.SiblingIndex, it.Transform.LocalPosition, it.Transform.LocalScale);

    /// <summary>
    /// A step of length 1: 0 degrees points right and 90 up, so growing angles run against the
    /// clock.
    /// </summary>
    static Vector2 Direction(float degrees) =>
        new(MathF.Cos(float.DegreesToRadians(degrees)), MathF.Sin(float.DegreesToRadians(degrees)));

    [Fact]
    public void AThingCastsItsShadowWhileItRestsButNotInABowl()
    {
        var apple = Player.Find("Apple").With<ContactShadow>();
        // Filled in one after the other: at rest, in the hand, home again after the wrong bowl,
        // and in the right bowl.
        float[] shadows = [Shadow(), 0, 0, 0];

        Player.Press(Player.PlaceOf(apple));
        Player.Move(Player.PlaceOf("Pear Bowl"), 0.3f);
        // A second in the hand, over the bowl that will refuse it, lets the shadow fade out
        // entirely before it is read.
        Player.Wait(1);
        shadows[1] = Shadow();
        Player.Release();
        Player.Wait(1);
        shadows[2] = Shadow();
        Player.Drag("Apple", "Apple Bowl");
        Player.Wait(1);
        shadows[3] = Shadow();

        Assert.Equal([1, 0, 1, 0], shadows);

        float Shadow() => apple.Get<Image>()!.NearGround;
    }

    [Fact]
    public void AThingFollowsFromWhereItWasSeizedAndFliesHomeWhenNobodyTakesIt()
    {
        var apple = Player.Find("Apple");
        var before = StateOf(apple);
        // Off the middle on purpose, yet still on the apple, which reaches 60 from its middle to
        // each side.
        var seizedAt = Player.PlaceOf(apple) + new Vector2(40, 30);

        Player.Press(seizedAt);
        Player.Move(seizedAt + new Vector2(25, 0), 0.02f);
        // The finger has gone 25 in 0.02 seconds, but the apple must be within 10 of where it lay.
        // If its middle jumped to the finger, it would be some 70 away.
        Assert.InRange(Vector2.Distance(Player.PlaceOf(apple), seizedAt - new Vector2(40, 30)), 0, 10);
        Player.Move(Player.PlaceOf("Pear Bowl"), 0.5f);
        // While it is carried it hangs on the board and no longer on the shelf, so the comparison
        // below also proves that parent and scale come back.
        Assert.Same(board, apple.Parent);
        Player.Release();
        Player.Wait(1);

        Assert.Equal("Apple up, Apple not into Pear Bowl, Apple settled", Heard());
        Assert.Equal(before, StateOf(apple));
        Assert.InRange(apple.Transform.Squeeze.X, 0.999f, 1.001f);
    }

    /// <summary>Small hands let go early, and often between two targets.</summary>
    [Theory]
    [InlineData(-200, "Apple into Apple Bowl")]
    [InlineData(-300, "Apple into Apple Bowl")]
    [InlineData(-30, "Apple into Apple Bowl")]
    [InlineData(30, "Apple not into Pear Bowl")]
    [InlineData(-400, "Apple beside")]
    public void TheNearestTargetInReachDecides(float x, string outcome)
    {
        // With bowls at -150 and 150, a drop at -30 is 120 from the apple's and 180 from the
        // pear's, so the apple's decides; at 30 it is the other way round. A drop at -300 misses
        // the bowl's edge by 50 and still counts, while one at -400, 150 beyond the edge, does
        // not.
        Player.Drag("Apple", Screen.Size / 2 + new Vector2(x, -300));
        Assert.Equal($"Apple up, {outcome}", Heard());
    }

    [Fact]
    public void TwoFingersCarryTwoThingsAndAPauseDropsNeither()
    {
        Player.Press("Apple", finger: 0);
        Player.Press("Pear", finger: 1);
        Player.Move(Player.PlaceOf("Apple Bowl"), finger: 0);
        Player.Move(Player.PlaceOf("Shelf"), finger: 1);
        // The apple hangs over its own bowl at this moment, yet it is reported as beside: losing
        // the focus is no drop, and both things fly home.
        Input.LoseFocus();
        Player.Wait(1);
        Assert.Equal("Apple up, Pear up, Apple beside, Pear beside, Apple settled, Pear settled", Heard());
    }

    /// <summary>As for a gesture of its own, just where a thing would have been dropped.</summary>
    [Theory]
    [InlineData("BirthdayCake", "cake-1")]
    [InlineData("Garage", "garage-1")]
    [InlineData("Jigsaw", "jigsaw-1")]
    [InlineData("LaundryGame", "laundry-1")]
    [InlineData("Planting", "planting-1")]
    [InlineData("ShoppingGame", "shopping-1")]
    [InlineData("SortingGameTemplate", "sorting-1")]
    [InlineData("TeaPartyGame", "teaparty-1")]
    [InlineData("TidyUp", "tidyup-1")]
    [InlineData("WoodBlockPuzzle", "woodblock-1")]
    public void WhatTheSystemTakesOutOfAHandCountsAsNeverMoved(string scene, string activity)
    {
        Enter(scene, activity);
        // Plays the activity by the expected moves until the next one is an open drag, so that the
        // interruption comes in the middle of a real game.
        FollowTheHand(() => NextMove is Way.Drag { IsOpen: true }, "a drag", within: 60);
        Player.Wait(1);
        var (move, way) = (NextMove!, PathOf(NextMove!));
        Player.Press(way[0]);
        Player.Move(way[^1], 0.4f);
        // The finger is at the very end of the way, where letting go would have counted as a drop.
        Input.Cancel(0);
        Player.Wait(1);
        // The same move must still be due and start within 2 of the same place. The drag below
        // then shows that the thing can still be moved and brings the game on.
        Assert.Equal(move, NextMove);
        Assert.True(Vector2.Distance(way[0], PathOf(move)[0]) < 2);

        Player.Drag(0.4f, way);
        Player.WaitUntil(() => NextMove != move, within: 5);
        Assert.Empty(Errors);
    }

    /// <summary>More than half-way round, the shortest way back would wind on.</summary>
    [Theory]
    [InlineData("BirthdayCake", "cake-1", "Mixing/Surface/Swirl", true)]
    [InlineData("BirthdayCake", "cake-1", "Baking/Timer/Dial", true)]
    [InlineData("DinoPark", "dinopark-1", "Far/Far 1", false)]
    [InlineData("FuzzyFelt", "felt-1", "Strip/Piece", false)]
    public void WhatAHandHasTurnedOrPulledStaysWhenTheSystemTakesIt(string scene, string activity, string name, bool isTurned)
    {
        Enter(scene, activity);
        FollowTheHand(() => Player.Sees(name) && (NextMove is Way.Turn) == isTurned, name, within: 60);
        Player.Wait(1);
        var it = Player.Find(name);
        var (before, middle) = (PlaceAndTurn(), Player.PlaceOf(it));
        Player.Press(middle + 150 * Direction(0));
        // The finger goes with the clock from the right of the middle to -200 degrees, which is
        // about 141 left and 51 above it. Steps of 10 keep each change of angle far below half a
        // turn.
        for (var angle = 0; angle >= -200; angle -= 10)
            Player.Move(middle + 150 * Direction(angle), 0.03f);
        var moved = PlaceAndTurn();
        Assert.NotEqual(before, moved);
        Input.Cancel(0);
        Player.Wait(1);
        // A second is time enough for a way back to begin, so equal values mean that there was
        // none.
        Assert.Equal(moved, PlaceAndTurn());

        (Vector2, float) PlaceAndTurn() => (Player.PlaceOf(it), it.Transform.LocalAngle);
    }

    /// <summary>A phase of a game may end while a finger still holds something.</summary>
    [Fact]
    public void AThingThatIsSwitchedOffUnderTheFingerIsBackHomeWhenItReturns()
    {
        var apple = Player.Find("Apple");
        var before = StateOf(apple);
        Player.Press("Apple");
        Player.Move(Player.PlaceOf("Pear Bowl"));
        // From here on the apple is off, and the finger is lifted while it is off. Getting home
        // must therefore not depend on that release.
        apple.SetActive(false);
        Player.Wait(0.1f);
        Player.Release();
        Player.Wait(1);
        apple.SetActive(true);
        Assert.Equal(before, StateOf(apple));
        // The bowl was under the apple when it vanished and must not go on believing that
        // something hovers over it.
        Assert.False(Player.Find<Wobble>("Pear Bowl").IsHovered);

        Player.Drag("Apple", "Apple Bowl");
        // Only the end is compared, as the list still holds what the interrupted drag reported.
        Assert.EndsWith("Apple into Apple Bowl", Heard());
    }

    /// <summary>At an edge, in a taller window below the stage, under a button in the corner, or over a target of others.</summary>
    [Theory]
    [InlineData(2047, 600)]
    [InlineData(900, -190)]
    [InlineData(60, 1090)]
    [InlineData(874, 276)]
    public void WhatStaysWhereItIsDroppedCanBeTakenAgain(float x, float y)
    {
        Screen.Fill(4 / 3f);
        board.Child("Home").At(-908, 460).Sized(160, 160).Plain(Colour.White).OnClick(() => heard.Add("home"));
        var apple = Player.Find<DragOnto>("Apple");
        (apple.StaysWhereDropped, apple.Targets) = (true, []);
        Player.Drag("Apple", new Vector2(x, y));
        Player.Wait(0.5f);
        Screen.Fill(16 / 9f);
        var place = Player.PlaceOf("Apple");
        // The thing may have been moved from where it was dropped, but by no more than 300. Its
        // place is read after the window has changed its shape again, as that is where the next
        // finger goes.
        Assert.InRange(Vector2.Distance(place, new(x, y)), 0, 300);
        Player.Tap(place);
        Player.Drag(0.3f, place, Screen.Size / 2);
        // The two pairs belong to the two drags. A "home" among them would mean that the button
        // got the tap instead of the apple.
        Assert.Equal("Apple up, Apple beside, Apple up, Apple beside", Heard());
    }

    [Fact]
    public void AThingComesBackBehindTheFrontOfItsBasketThoughOthersHaveLeft()
    {
        var front = board.FindChild("Shelf")!.Child("Front");
        Player.Press("Pear", finger: 1);
        Player.Move(Player.PlaceOf("Shelf"), finger: 1);
        Player.Drag("Apple", "Apple Bowl");
        Player.Release(finger: 1);
        Player.Wait(1);
        // The pear had index 1, between the apple and the front. With both fruits gone, the front
        // has index 0, and putting the pear back at 1 would draw it after the front.
        Assert.Equal(["Pear", "Front"], front.Parent!.Children.Select(it => it.Name));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void SmallHandsLeaveNothingLyingAbout(int seed)
    {
        var things = new[] { Player.Find("Apple"), Player.Find("Pear") };
        var before = things.Select(PlaceOf).ToList();
        var toddler = new Toddler(seed);
        for (var round = 0; round < 20; round++)
        {
            toddler.Play(2);
            // Apple and pear take turns by round % 2. As every third round switches the thing off,
            // both get their share: the apple in round 0, the pear in round 3.
            Player.Press(Player.PlaceOf(things[round % 2]));
            Player.Move(Player.PlaceOf("Shelf"), 0.1f);
            // The window loses the focus, or the thing is switched off, while a finger holds it.
            if (round % 3 == 0)
                things[round % 2].SetActive(false);
            Input.LoseFocus();
            things[round % 2].SetActive(true);
            // What was taken goes back, so that there is always something to drag.
            foreach (var thing in things.Where(thing => !thing.Get<DragOnto>()!.Enabled))
                thing.Get<DragOnto>()!.FlyHome();
        }
        Player.Wait(1);
        Assert.Equal(before, things.Select(PlaceOf));
        Assert.All(things, thing => Assert.InRange(thing.Transform.Squeeze.X, 0.999f, 1.001f));
        Assert.Empty(Errors);

        // Unlike StateOf, this leaves out the sibling index and the scale.
        static (SceneObject?, Vector3) PlaceOf(SceneObject it) => (it.Parent, it.Transform.LocalPosition);
    }

    /// <summary>A child takes a new thing out of a drawer without lifting the finger.</summary>
    [Fact]
    public void AFingerCanBeHandedToSomethingNew()
    {
        var drawer = board.Child("Drawer").At(-800, 0).Sized(150, 150).Plain(Colour.White).Touchable();
        drawer.Add<EventTrigger>().On(PointerKind.BeginDrag, PullOut).On(PointerKind.EndDrag, _ => heard.Add("drawer done"));
        Player.Drag("Drawer", "Apple Bowl");
        // The drawer's drag ends at the handover and not when the finger is lifted, so its words
        // come before the apple's.
        Assert.Equal("drawer done, Apple up, Apple into Apple Bowl", Heard());

        void PullOut(PointerData pointer)
        {
            var made = board.Child("Apple").At(-800, 0).Sized(150, 150).Plain(Colour.White).Touchable().With<DragOnto>(Listen);
            // The targets must be there before the finger is handed over, since the new apple
            // missed the round in the constructor.
            made.Get<DragOnto>()!.Targets = [Player.Find<DropTarget>("Apple Bowl")];
            pointer.HandTo(made);
        }
    }

    /// <summary>The angle of a finger jumps at half a turn; what it turns does not.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void GoingRoundTwiceIsTwoTurns(int way)
    {
        var turned = 0f;
        var most = 0f;
        var bowl = board.Child("Mixing Bowl").Sized(400, 400).Plain(Colour.White).Touchable()
            .With<CircleDrag>(it => it.TurnsAlong = true);
        bowl.Get<CircleDrag>()!.Turned += degrees => (turned, most) = (turned + degrees, MathF.Max(most, MathF.Abs(degrees)));

        // 73 points, 10 degrees apart, run from 0 to 720. At 150 from the middle they stay on the
        // bowl, which reaches 200.
        Player.Drag(2, [.. Enumerable.Range(0, 73).Select(i => Screen.Size / 2 + 150 * Direction(way * i * 10))]);
        Assert.Equal(way * 720, turned, tolerance: 1);
        // A jump at half a turn would show as a single step of nearly 360 degrees, even where the
        // sum came out right.
        Assert.InRange(most, 0, 30);
        // The remainder lies between -180 and 180, so an angle of 359.5 counts as -0.5 and not as
        // far from 0.
        Assert.InRange(MathF.Abs(MathF.IEEERemainder(bowl.Transform.LocalAngle, 360)), 0, 1);
    }

    /// <summary>A hand that points where nothing is any more, or covers what a child touches, is worse than none.</summary>
    [Fact]
    public void AfterAWhileAHandShowsTheWayUntilTheNextTouch()
    {
        var hand = GestureHand.AddTo(Scenes.Current.Root);
        var idled = 0;
        board.Add<IdleClock>(it => it.Seconds = 2).Idled += () =>
        {
            idled++;
            hand.ShowDrag(Player.Find("Shelf/Apple"), Player.Find("Apple Bowl"));
        };
        // Twice 1.5 seconds are more than the clock's 2, so the hand stays away only because the
        // tap between them starts the count anew.
        Player.Wait(1.5f);
        Player.Tap("Pear");
        Player.Wait(1.5f);
        Assert.False(hand.IsShowing);
        Player.WaitUntil(() => hand.IsShowing, within: 1);

        var bowl = Player.Find("Apple Bowl");
        // The bowl moves off while the hand is showing the way. The apple that the hand carries
        // must end at the new place, so the target is followed and not just read once.
        Tween.MoveLocal(bowl, new Vector2(600, 0), 1);
        Player.Wait(1.8f);
        Assert.InRange(Vector2.Distance(Player.PlaceOf("Gesture Hand/Apple"), Player.PlaceOf(bowl)), 0, 5);

        Player.Press("Apple");
        Player.Wait(0.1f);
        Assert.False(hand.IsShowing);
        Assert.False(Player.Sees("Gesture Hand/Apple"));
        Player.Move(Player.PlaceOf("Shelf"));
        // Far longer than the 2 seconds of the clock: a finger that carries something keeps it
        // from running out.
        Player.Wait(5);
        Assert.Equal(1, idled);

        // A finger that only rests holds no help back.
        Player.Press(new Vector2(5, 5), finger: 1);
        Player.Release();
        Player.Wait(3);
        Assert.Equal(2, idled);
    }
}
