/*
 * Plays the game through simulated fingers and checks that it reaches its end, and that odd
 * handling leaves it in order. WashHands, BringSomebody and GiveEverything are the steps of a
 * visit and must run in that order, since each waits for the place that the next one needs. Tests
 * read the live components through The, so they see the state of the phases and not a copy. Some
 * tests follow the tutorial hand or tap at random instead.
 */
using System.Numerics;
using App.Tests;
using Engine;

namespace QUIB.Activities.GuineaPigs;

public class GuineaPigsTests : AppTest
{
    /// <summary>
    /// Throws at the first use of the result if the scene has no such component, so it is meant for
    /// after Enter.
    /// </summary>
    static T The<T>() where T : Component => Scenes.Find<T>()!;

    static GuineaPigGameYardPhase Yard => The<GuineaPigGameYardPhase>();

    static GuineaPigGamePlayPhase Play => The<GuineaPigGamePlayPhase>();

    /// <summary>
    /// The phase's own list, which the bedtime loop expects to shrink as each one is put to bed.
    /// </summary>
    static List<GuineaPigToSleep> StillUp => The<GuineaPigGameSleepPhase>().guineaPigs;

    /// <summary>
    /// Goes from the start of the scene to the yard. The tap comes first, and the soap waits until
    /// Kelto is washing; both children need it before the yard appears.
    /// </summary>
    static void WashHands()
    {
        Enter(GuineaPigsScene.Name, "guineapigs-1");
        Player.WaitFor("Bathroom", within: 12);
        Player.Wait(1);
        Player.Tap("Bathroom/Tap");
        Player.WaitUntil(() => The<GuineaPigGameWashHandPhase>().kelto.IsWashing);
        Player.Drag("Soap", "Zorla/Hands");
        Player.Drag("Soap", "Kelto/Hands");
        Player.WaitFor("Places/Yard", within: 20);
    }

    static void BringSomebody()
    {
        Player.WaitUntil(() => !Yard.interactionStopper.ActiveSelf);
        // Takes one that stands on the ground and is the topmost object at its own place, since a
        // drag would otherwise pick up whatever covers it. Of these, the highest colour value
        // wins, so Wheat (3) goes before Orange (0). If none fits, the result is null and the drag
        // throws.
        var guineaPig = Yard.guineaPigsInYard.Where(one => one.IsGrounded()
            && Input.ObjectAt(Player.PlaceOf(one.Object)) == one.Object)
            .MaxBy(one => one.GuineaPigColorType)!;
        Player.Drag(guineaPig.Object, Yard.table.Object);
        Player.WaitFor("Places/Near", within: 5);
        Player.Wait(0.5f);
        // The one on the table has to have the colour of the one that was carried there.
        Assert.Equal(guineaPig.GuineaPigColorType, Play.currentGuineaPig.GuineaPigColorType);
    }

    static void GiveEverything()
    {
        // Ends when the panel has no unused item left. The check of Used also keeps the loop from
        // offering the same item forever.
        while (Play.interactablePanel.GetUnusedInteractableObject() is { } item)
        {
            // An item is offered only once the animation of the one before is over.
            Player.WaitUntil(() => !Play.currentGuineaPig.IsInAnimationSequence);
            Player.Drag(item.Object, Play.currentGuineaPig.Object);
            Assert.True(item.Used);
        }
        Player.WaitFor("Places/Yard", within: 15);
    }

    [Fact]
    public void ADayWithGuineaPigsIsPlayedToTheEnd()
    {
        WashHands();
        // Four visits, then to bed by the button.
        for (var visit = 0; visit < 4; visit++)
        {
            BringSomebody();
            GiveEverything();
        }
        Player.WaitUntil(() => !Yard.interactionStopper.ActiveSelf);
        Player.Tap("Bed Button");
        Player.WaitFor("Bedtime", within: 5);
        // Index 0 is read anew each time, because whoever is in bed has left the list and the next
        // one has moved up.
        while (StillUp.Count > 0)
        {
            Player.WaitUntil(() => StillUp[0].IsInLine);
            Player.Drag(StillUp[0].Object, The<MiniHouse>().Object);
        }
        PlayAgain(within: 30);
        Player.WaitFor("Bathroom", within: 20);
        Assert.Empty(Errors);
    }

    [Fact]
    public void WhoFollowsTheHandReachesTheEnd()
    {
        Enter(GuineaPigsScene.Name, "guineapigs-1");
        FollowTheHand();
        Assert.Empty(Errors);
    }

    [Fact]
    public void SoapThatIsLetGoComesToLieOnTheSink()
    {
        Enter(GuineaPigsScene.Name, "guineapigs-1");
        Player.WaitFor("Bathroom", within: 12);
        Player.Tap("Bathroom/Tap");
        var place = Player.PlaceOf("Soap");
        // Lets the soap go at three places, and each time catches it once on the way before
        // letting it go for good.
        foreach (var away in new Vector2[] { new(1700, 1000), new(900, 100), new(300, 900) })
        {
            Player.Drag("Soap", away);
            // Caught on its way, it stays in the hand.
            Player.Wait(0.1f);
            Player.Press("Soap");
            Player.Move(away);
            var held = Player.PlaceOf("Soap");
            Player.Wait(0.5f);
            // If its way back were still running, the soap would slip out of the hand within this
            // half second.
            Assert.Equal(held, Player.PlaceOf("Soap"));
            Player.Release();
            Player.Wait(0.5f);
            // It has to be back at its first height, give or take 1, but may lie farther left,
            // down to 200.
            Assert.Equal(place.Y, Player.PlaceOf("Soap").Y, 1f);
            Assert.InRange(Player.PlaceOf("Soap").X, 200, place.X + 1);
        }
    }

    [Fact]
    public void WhoIsOnTheWayStopsForAFinger()
    {
        WashHands();
        // Guinea pigs set out on their own, so the test waits up to 30 seconds for one that walks
        // and is not covered.
        Player.WaitUntil(() => Array.Exists(Yard.guineaPigsInYard, Walks), within: 30);
        var walker = Array.Find(Yard.guineaPigsInYard, Walks)!;
        Player.Press(Player.PlaceOf(walker.Object));
        // Read after the press and compared half a second later, with the finger still down.
        var place = walker.Transform.Position;
        Player.Wait(0.5f);
        Assert.Equal(place, walker.Transform.Position);

        static bool Walks(GuineaPigInYard one) => one.Get<SkeletonGraphic>()!.AnimationName == "walk"
            && Input.ObjectAt(Player.PlaceOf(one.Object)) == one.Object;
    }

    [Fact]
    public void AToothbrushThatIsCarriedAlongBrushesAndIsNotUsedUp()
    {
        WashHands();
        BringSomebody();
        GuineaPigInteractableObject? brush;
        // What the panel offers is random, so it is filled again until a toothbrush is among the
        // items.
        while ((brush = Play.interactablePanel.GeneratedInteractableObjects.Find(item =>
            item.Type == GuineaPigInteractableObject.InteractableType.Toothbrush)) == null)
            Play.interactablePanel.RandomlyGenerateInteractableObjects();
        Player.Wait(0.1f);
        Player.Press(Player.PlaceOf(brush.Object));
        Player.Move(Player.PlaceOf(Play.currentGuineaPig.guineaPigTeeth.Object));
        // The brush is held over the teeth and not let go: brushing has to start from that alone.
        Player.Wait(0.2f);
        Assert.True(IsHeard("pick-up"));
        Assert.Equal("teeth", Play.currentGuineaPig.Get<SkeletonGraphic>()!.AnimationName);
        Assert.True(Player.Sees("Teeth/Bubbles"));

        Player.Move(new(1700, 900));
        // Time for the brushing to die down once the brush is away; then the figure is idle and
        // the bubbles are gone.
        Player.Wait(2.2f);
        Assert.Equal("idle", Play.currentGuineaPig.Get<SkeletonGraphic>()!.AnimationName);
        Assert.False(Player.Sees("Teeth/Bubbles"));
        // Let go away from the guinea pig, so it must not count as used.
        Player.Release();
        Assert.False(brush.Used);
    }

    /// <summary>Pushed off the table while somebody else presses the way back: it still is itself in the next visit.</summary>
    [Fact]
    public void WhoIsPushedOffTheTableComesBackAsBefore()
    {
        WashHands();
        BringSomebody();
        var guineaPig = Play.currentGuineaPig;
        Player.Drag(guineaPig.Object, new Vector2(60, 500));
        Player.Wait(0.3f);
        Player.DoubleTap("Back Button");
        Player.WaitFor("Places/Yard", within: 5);
        // Long enough for a late second ending to show itself: the table must still be gone
        // afterwards.
        Player.Wait(2);
        Assert.False(Player.Sees("Places/Near"));
        BringSomebody();
        // Being pushed off must not leave it faded in the next visit.
        Assert.Equal(1, guineaPig.Get<SkeletonGraphic>()!.Alpha);
        // Dropped here, the guinea pig must stay in the visit, as the items are given to it next.
        Player.Drag(guineaPig.Object, new Vector2(1300, 600));
        Player.Wait(2);
        GiveEverything();
        Assert.Empty(Errors);
    }

    /// <summary>Fingers everywhere, through all that happens meanwhile, and then somebody plays on.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void WildHandsLeaveNobodyStuck(int seed)
    {
        Enter(GuineaPigsScene.Name, "guineapigs-1");
        TakeMenuAway();
        // A fixed seed gives the same choices in each run, so that a failure can be repeated.
        var chance = new Random(seed);
        // At most 250 acts, fewer if the end screen comes first.
        for (var act = 0; act < 250 && !Player.Sees("ReplayButton"); act++)
        {
            // Half of the acts are taps. The others are two drags at once, one through three
            // points and one through two, with 0.15 to 0.6 as the time given.
            if (chance.Next(2) == 0)
                Player.Tap(Anywhere());
            else
                Player.DragTogether(0.15f * chance.Next(1, 5), [Anywhere(), Anywhere(), Anywhere()], [Anywhere(), Anywhere()]);
        }
        // From whatever state the wild hands have left, the tutorial hand must still lead to the
        // end.
        FollowTheHand();
        Assert.Empty(Errors);

        Vector2 Anywhere() => new(chance.Next(0, Screen.Width), chance.Next(0, Screen.Height));
    }
}
