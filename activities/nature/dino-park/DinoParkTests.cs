/*
 * Plays the park from outside, with simulated fingers and simulated waiting, and checks what
 * visitors and rides are doing afterwards. Each test calls Open first, because the lists below
 * come from managers that exist once the scene is built. The order in those lists is the one in
 * which the scene made them, so Visitors[0] is Zorla and Rides[0] the slide. Waits with a limit
 * stand for how long a ride or a return to the pavement may take.
 */
using App.Tests;
using Engine;

namespace QUIB.Activities.DinoPark;

public class DinoParkTests : AppTest
{
    static List<DinoParkCharacter> Visitors => DinoParkCharacterManager.Instance!.DinoParkCharacters;

    static List<DinoParkEquipment> Rides => DinoParkDragManager.Instance!.Attractions;

    static DinoParkCharacter Zorla => Visitors[0];

    static void Open()
    {
        Enter(DinoParkScene.Name, "dinopark-1");
        // Longer than the 0.8 seconds before the welcome, so that Zorla is speaking when a test
        // begins.
        Player.Wait(1);
    }

    /// <summary>
    /// A little narrower than the guide's 0.1 to 0.9, which keeps the places to be touched clear of
    /// the edges.
    /// </summary>
    static bool IsInSight(Component it) => Camera.Main.ToView(it.Transform.Position).X is > 0.12f and < 0.88f;

    [Fact]
    public void EveryDinosaurGivesARideAndLetsGoAgain()
    {
        Open();
        foreach (var ride in Rides)
        {
            // Pulls the park to the left until the ride comes into sight; the pause lets it run
            // out before the next look. Twenty swipes are the limit, so a ride that never comes
            // fails further down instead of hanging the test.
            for (var swipe = 0; swipe < 20 && !IsInSight(ride); swipe++)
            {
                Player.Drag(0.5f, new(1300, 1000), new(800, 1000));
                Player.Wait(1.5f);
            }
            Player.WaitUntil(() => Visitors.Exists(visitor => visitor.wandering && IsInSight(visitor)), within: 20);
            var visitor = Visitors.Find(visitor => visitor.wandering && IsInSight(visitor))!;
            // There the hand carries them, too.
            Player.Drag(visitor.Object, Player.PlaceOf(ride.Seat));
            Assert.True(ride.InUse && visitor.usingEquipment);
            Player.WaitUntil(() => !ride.InUse, within: 12);
            Player.WaitUntil(() => visitor.wandering, within: 2);
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void WhoComesToABusyDinosaurWalksOn()
    {
        Open();
        var slide = Rides[0];
        Player.Drag(Zorla.Object, Player.PlaceOf(slide.DragArea));
        Player.WaitUntil(() => Visitors.Exists(visitor => visitor != Zorla && IsInSight(visitor)), within: 20);
        var second = Visitors.Find(visitor => visitor != Zorla && IsInSight(visitor))!;
        // The wait for a second visitor may outlast Zorla's ride. She is then put back, as the
        // slide has to be busy for what follows.
        if (!slide.InUse)
            Player.Drag(Zorla.Object, Player.PlaceOf(slide.DragArea));
        Player.Drag(second.Object, Player.PlaceOf(slide.DragArea));
        Assert.True(Zorla.usingEquipment && !second.usingEquipment);
        Player.WaitUntil(() => second.wandering, within: 2);
        Assert.Empty(Errors);
    }

    [Fact]
    public void NobodyWalksIntoWhoeverStops()
    {
        Open();
        var kelto = Visitors[1];
        Zorla.BeginWander();
        // Kelto starts 2 units to the left of Zorla, close enough to reach her if he did not stop
        // as well.
        kelto.Transform.X = Zorla.Transform.X - 2;
        Player.Tap(Zorla.Object);
        Player.Wait(3);
        Assert.True(Zorla.wandering && kelto.wandering);
        // The difference keeps its sign, so it would also fail if Kelto had passed her. From 2
        // units he may come 0.3 closer or fall 1 behind.
        Assert.InRange(Zorla.Transform.X - kelto.Transform.X, 1.7f, 3);
    }

    [Fact]
    public void NobodyOnThePavementHidesAnotherFace()
    {
        Open();
        Zorla.BeginWander();
        for (var second = 0; second < 180; second++)
        {
            Player.Wait(1);
            foreach (var visitor in Visitors.FindAll(IsInSight))
            {
                var it = visitor.Transform;
                // A point halfway across and three quarters up the figure. Whatever lies on top
                // there must be the visitor, looked at once a second for three minutes.
                var face = it.ToWorld(it.Rect.Min + it.Rect.Size * new System.Numerics.Vector2(0.5f, 0.75f));
                Assert.Same(visitor.Object, Input.ObjectAt(Camera.Main.ToScreen(face)));
            }
        }
    }

    [Fact]
    public void NobodyTalksZorlaDownWhileSheSaysWhatToDo()
    {
        Open();
        Player.Tap(Zorla.Object);
        Visitors[1].Interact();
        // Zorla's tap becomes a pop, and Kelto, who marvels unasked, stays silent.
        Assert.True(IsHeard("Talk") && IsHeard("pop3"));
        Assert.False(IsHeard("Zorla") || IsHeard("Kelto"));
        Player.WaitUntil(() => !IsHeard("Talk"), within: 6);
        Player.Tap(Zorla.Object);
        Visitors[1].Interact();
        // With the suggestion over, Zorla answers aloud, and now it is her voice that keeps Kelto
        // quiet.
        Assert.True(IsHeard("Zorla") && !IsHeard("Kelto"));
    }

    /// <summary>Small fingers press long, and would miss who walks on.</summary>
    [Fact]
    public void WhoIsPressedWaitsForTheFinger()
    {
        Open();
        Zorla.BeginWander();
        Player.Hold("Visitors/Zorla", 1.2f);
        Assert.Same(Zorla, DinoParkCharacterManager.Instance!.CurrentCharacter);
    }

    /// <summary>A finger that holds on is still there when the ride ends.</summary>
    [Fact]
    public void WhoIsSeizedDuringARideComesBackToThePavement()
    {
        Open();
        Player.Drag(Zorla.Object, Player.PlaceOf(Rides[0].DragArea));
        Player.Wait(1);
        Player.Press(Player.PlaceOf(Zorla.Object));
        // Twelve moves of half a second, between 800 and 1000 across, keep the finger busy for six
        // seconds, until the ride has ended beneath it.
        for (var x = 0; x < 12; x++)
        {
            Player.Move(new(800 + x % 2 * 200, 300));
            Player.Wait(0.5f);
        }
        Assert.False(Rides[0].InUse);
        Player.Release();
        Player.WaitUntil(() => Zorla.wandering, within: 2);
        // The lowest fifth of the view, where the pavement is; the finger let go much higher up.
        Assert.InRange(Camera.Main.ToView(Zorla.Transform.Position).Y, 0, 0.2f);
    }

    /// <summary>Small fingers tap before they drag, and don't always carry somebody all the way.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ATapOnADinosaurInvitesWhoeverWasTouchedLast(bool carried)
    {
        Open();
        Player.WaitUntil(() => Visitors.Exists(visitor => visitor != Zorla && IsInSight(visitor)), within: 20);
        // Somebody else is touched first, so that Zorla has to take over as the current one.
        Player.Tap(Visitors.Find(visitor => visitor != Zorla && IsInSight(visitor))!.Object);
        // A short way that ends beside no dinosaur, so being carried counts as a touch just as a
        // tap does.
        if (carried)
            Player.Drag(Zorla.Object, Player.PlaceOf(Zorla.Object) + new System.Numerics.Vector2(60, -40));
        else
            Player.Tap(Zorla.Object);
        Assert.Same(Zorla, DinoParkCharacterManager.Instance!.CurrentCharacter);
        Player.Tap(Rides[0].Object);
        Assert.True(Zorla.usingEquipment);
    }

    [Fact]
    public void TheParkGoesRoundAndIsNeverEmpty()
    {
        Open();
        for (var swipe = 0; swipe < 30; swipe++)
        {
            Player.Drag(0.15f, new(1900, 960), new(200, 960));
            // A tenth of the width is allowed on either side, since a ride may be half out of the
            // picture when the swipe ends.
            Assert.Contains(Rides, ride => Camera.Main.ToView(ride.Transform.Position).X is > -0.1f and < 1.1f);
        }
        Player.Wait(6);
        Assert.Contains(Visitors, DinoParkCharacterManager.ScreenCheck);
        Assert.Empty(Errors);
    }

    /// <summary>Ten minutes with both hands, and everybody can still be played with.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void WildHandsNeverLoseAnybody(int seed)
    {
        Open();
        TakeMenuAway();
        // The same seed gives the same gestures, so a failure can be repeated. Adding or moving a
        // call to chance changes every gesture after it.
        var chance = new Random(seed);
        while (Game.Time < 600)
        {
            System.Numerics.Vector2[] way() => [Anywhere(), Anywhere()];
            Player.DragTogether(0.05f + chance.NextSingle() * 0.4f, way(), way());
            if (chance.Next(8) == 0)
                Player.Tap(Anywhere());
            if (chance.Next(30) == 0)
                LookAway();
        }
        // As long as the first test allows for a ride and the walk after it together, 12 and 2
        // seconds.
        Player.Wait(14);
        Assert.All(Rides, ride => Assert.False(ride.InUse));
        Assert.All(Visitors, visitor => Assert.True(visitor is { wandering: true, usingEquipment: false, IsHeld: false }));
        Assert.Empty(Errors);

        System.Numerics.Vector2 Anywhere() => new(chance.Next(Screen.Width), chance.Next(Screen.Height));
    }
}
