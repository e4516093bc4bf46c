/*
 * Plays the activity as a child would, with taps and drags in the running scene, and checks what
 * is then seen and heard. Most tests enter the scene, call GetIn to get through the intro and then
 * Drive to push the lever up; FetchEverybody carries a ride to its end. Where chance or waiting
 * would get in the way, a test spawns friends and surprises itself or touches them directly. Times
 * are limits or pauses in the game, so a change of an animation's length may need a change here.
 */
using App.Tests;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Firetruck;

public class FiretruckTests : AppTest
{
    static FiretruckGameController Truck => FiretruckGameController.Instance;

    static FiretruckSpawner Road => Truck.Spawner;

    /// <summary>
    /// Gets from the intro to the wheel. Zorla must be tappable before the tap, or it would be
    /// lost; the last second lets the cab settle before a test goes on.
    /// </summary>
    static void GetIn()
    {
        Player.WaitUntil(() => Scenes.Find<FiretruckIntroScene>() is { tappable: true }, within: 15);
        Player.Tap("Zorla/Touch");
        Player.WaitUntil(() => Truck.IsDriving, within: 15);
        Player.Wait(1);
    }

    /// <summary>
    /// Needs GetIn first. Dragging the ball to the Fast mark has to give the top speed of 2, within
    /// 0.05.
    /// </summary>
    static void Drive()
    {
        Player.Drag(Truck.Lever.Ball, Truck.Lever.Fast);
        Assert.Equal(2, Truck.FiretruckSpeed, 0.05);
    }

    /// <summary>Taps each friend who waves, until all have got in and the school is reached.</summary>
    static void FetchEverybody()
    {
        // Looks every 0.3 seconds for a waving friend and gives up after 400 seconds of game time,
        // so a ride that never ends fails with a message instead of hanging.
        for (var end = Game.Time + 400; !Road.SchoolReached; Player.Wait(0.3f))
        {
            Assert.True(Game.Time < end, "The school never came.");
            // The marker's own object is tapped, not the friend, so this also proves that a touch
            // on the marker reaches the friend.
            if (Truck.FriendMarker.Friend != null)
                Player.Tap(Player.PlaceOf(Truck.FriendMarker.Object));
        }
    }

    /// <summary>
    /// The second ride follows in the same run through the replay button, so anything the first one
    /// left behind would show.
    /// </summary>
    [Fact]
    public void EverybodyIsBroughtToSchoolAlsoTheSecondTime()
    {
        Enter("Firetruck", "firetruck-1");
        GetIn();
        Drive();
        FetchEverybody();
        PlayAgain(within: 30);
        GetIn();
        Drive();
        FetchEverybody();
        Player.WaitFor("ReplayButton", within: 30);
        Assert.Empty(Errors);
    }

    /// <summary>Their mouths move only then.</summary>
    [Fact]
    public void QuenbyAndZorlaAreKnownAsTheOnesWhoSpeak()
    {
        Enter("Firetruck");
        // The names are those of the intro's objects, which FiretruckScene passes to Speaks. If
        // either were renamed, the wait would run out.
        foreach (var who in new[] { "Quenby", "Zorla" })
            Player.WaitUntil(() => Scenes.Find<FiretruckSoundBank>()!.Speaks(who), within: 15);
    }

    /// <summary>
    /// Makes no move of its own: the tutorial's hand alone must lead through the intro and the
    /// whole ride.
    /// </summary>
    [Fact]
    public void TheHandLeadsToTheSchool()
    {
        Enter("Firetruck", "firetruck-1");
        FollowTheHand(within: 500);
        Assert.Empty(Errors);
    }

    [Fact]
    public void WhoTouchesEverythingButTheLeverIsShownItAgainAndAgain()
    {
        Enter("Firetruck");
        GetIn();
        // The gear lever is left out on purpose, as using it would end the need for the hand.
        string[] toys = ["Horn", "Radio", "Lights", "Siren", "Bell", "Walkie-talkie", "Speedometer", "Indicator Lever/Arm/Tip",
            "Wiper Lever/Arm/Tip"];
        var (shown, wasShowing) = (0, false);
        for (var touch = 0; touch < 60; touch++)
        {
            Player.Tap(toys[touch % toys.Length]);
            // Ten looks of 0.1 seconds follow each tap, so the 60 taps take about a minute and a
            // short showing is not missed.
            for (var wait = 0; wait < 10; wait++)
            {
                Player.Wait(0.1f);
                var isShowing = Truck.Tutorial.IsOnboardingRunning();
                // Counts beginnings, not looks: hidden, shown, shown, hidden, shown makes two.
                if (isShowing && !wasShowing)
                    shown++;
                wasShowing = isShowing;
            }
        }
        Assert.True(shown >= 3, $"The hand came {shown} times in a minute.");
        // After all that play the next move is still the drag of the lever up to Fast.
        Assert.Equal(new Way.Drag(Truck.Lever.Ball, Truck.Lever.Fast), Truck.Tutorial.NextMove);
        Assert.Empty(Errors);
    }

    [Fact]
    public void FriendsTappedInQuickSuccessionCountOnceAndBringOneSchool()
    {
        Enter("Firetruck");
        GetIn();
        Drive();
        var (got, schools) = (new List<FiretruckCharacter>(), 0);
        // The signals belong to the class, not to this scene, so the followers are taken off again
        // below. Removing got.Add works because it is the same method on the same list.
        FiretruckSpawner.OnCharacterCollected.FollowAlways(got.Add);
        FiretruckSpawner.OnSchoolSpawned.FollowAlways(CountSchool);
        for (var i = 0; i < Road.Characters.Count; i++)
            Road.SpawnCharacter(left: i % 2 == 0);
        // All are touched in a row with no frame between, which is faster than any finger and
        // leaves the spawner no time to settle.
        foreach (var friend in Road.Characters)
            friend.OnTouched();
        Player.WaitUntil(() => Road.SchoolReached, within: 90);
        FiretruckSpawner.OnCharacterCollected -= got.Add;
        FiretruckSpawner.OnSchoolSpawned -= CountSchool;

        // The count and the set are both needed: one friend counted twice while another is missing
        // would keep the count right, but not the set.
        Assert.Equal(Road.Characters.Count, got.Count);
        Assert.Equal(Road.Characters.ToHashSet(), got.ToHashSet());
        Assert.Equal(1, schools);

        void CountSchool() => schools++;
    }

    [Fact]
    public void AFriendWhoWasLetPassWaitsAgainAndIsPointedOut()
    {
        Enter("Firetruck");
        GetIn();
        Drive();
        Road.SpawnCharacter(left: true);
        var friend = Road.Characters.Find(it => it.Spawned)!;
        // Nobody touches the friend, so the truck drives past and the friend is taken off the
        // road.
        Player.WaitUntil(() => !friend.Spawned, within: 20);
        Assert.False(friend.Collected);

        Player.WaitUntil(() => Truck.FriendMarker.Friend != null, within: 60);
        // The marker fades in, so its look gets half a second to reach full alpha.
        Player.Wait(0.5f);
        Assert.Equal(1, Truck.FriendMarker.Look.Alpha);
    }

    /// <summary>
    /// A cheer must hold back the next hint whether it interrupts Zorla or begins after she has
    /// finished.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFriendWhoGetsInIsHeardOutBeforeTheNextHint(bool whileZorlaSpeaks)
    {
        Enter("Firetruck");
        GetIn();
        Drive();
        Truck.HintSystem.FireGearHint();
        var zorla = Player.Find<AudioSource>("Sounds/Zorla");
        // Waits for the last half second of her line. In one case the friend is touched right
        // then, in the other another half second lets her finish first.
        Player.WaitUntil(() => zorla.Position > zorla.Clip!.Length - 0.5f);
        if (!whileZorlaSpeaks)
            Player.Wait(0.5f);
        Road.SpawnCharacter(left: true);
        Road.Characters.Find(it => it.Spawned)!.OnTouched();
        // With no interval the next hint is due at once, so the cheer alone can delay it: one
        // second later there is none, and after 3.5 seconds it is there.
        Truck.HintSystem.HintInterval = 0;
        Player.Wait(1);
        Assert.False(Truck.HintSystem.IsHintActive);
        Player.Wait(2.5f);
        Assert.True(Truck.HintSystem.IsHintActive);
    }

    [Fact]
    public void WhoLetsAllFriendsPassHearsOfThemMoreAndMoreSeldom()
    {
        Enter("Firetruck");
        GetIn();
        Drive();
        var hints = 0;
        void Count() => hints++;
        FiretruckHintSystem.OnCharacterCollectHint.FollowAlways(Count);
        // Nobody is tapped for 150 seconds. At least two hints show that they go on, at most five
        // that they do not nag.
        Player.Wait(150);
        FiretruckHintSystem.OnCharacterCollectHint -= Count;
        Assert.InRange(hints, 2, 5);
    }

    /// <summary>The last friend is seen in the mirror before the school comes, and then nothing marks the cab any more.</summary>
    [Fact]
    public void AllSitInTheMirrorBeforeTheSchoolComes()
    {
        Enter("Firetruck");
        GetIn();
        Drive();
        // The hint is put up by hand so that there is something to be cleared away before the
        // school comes.
        Truck.HintSystem.ShowHint(Truck.HintSystem.DashboardHints.First(it => it.Type == FiretruckHintType.Mirror));
        foreach (var _ in Road.Characters)
            Road.SpawnCharacter(left: true);
        Road.Characters.ForEach(friend => friend.OnTouched());
        var riders = Scenes.FindAll<FiretruckSunVisor>()[0].Characters;
        Player.WaitUntil(() => Road.SchoolSpawned, within: 60);
        // A belt starts with a fill of 0 in CabBuilder, so 1 means that the rider sits there
        // buckled up.
        Assert.All(riders, friend => Assert.Equal(1, friend.beltImage.FillAmount, 0.01f));
        Assert.False(Truck.HintSystem.Hint.IsActive);
        Player.WaitUntil(() => Road.SchoolReached, within: 60);
        // On the right side nothing but the school may still lie ahead; a depth of 0 or less is
        // already passed.
        Assert.DoesNotContain(Scenes.FindAll<FiretruckProp>(), prop =>
            prop.PropSide == FiretruckPropSide.Right && prop.Depth > 0 && prop.PropType != FiretruckPropType.School);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ChildrenWhoseBalloonsFlewAwayComeBackWithNewOnes()
    {
        Enter("Firetruck");
        GetIn();
        // The party is fetched from the city's list and put on the road by hand, as a ride might
        // not show it.
        var party = (FiretruckPartyKids)Road.CityCollectibles.Find(it => it is FiretruckPartyKids)!;
        FiretruckSpawner.SetCollectibleSpawned(party);
        var home = party.balloons[0].Transform.LocalPosition;
        party.OnTouched();
        Player.Wait(3);
        // A depth behind the truck makes the party go away, and a short wait lets that happen
        // before it is spawned anew.
        party.Depth = -10;
        Player.Wait(0.1f);
        FiretruckSpawner.SetCollectibleSpawned(party);
        Player.Wait(3);
        // The balloon must hang where it hung before the tap, and no cry of the first visit may go
        // on into the second.
        Assert.Equal(home, party.balloons[0].Transform.LocalPosition);
        Assert.False(IsHeard("keltoCry") || IsHeard("corvelCry") || IsHeard("ulwinCry"));
    }

    /// <summary>One ride shows only some of them.</summary>
    [Fact]
    public void EverySurpriseAnswersATapAndGoesBy()
    {
        Enter("Firetruck");
        GetIn();
        // Without friends on the road a cheer or a marker cannot disturb the surprises.
        Road.SpawnCharacters = false;
        // Those that are children of a movable are left out, since they are not placed on the road
        // by themselves here.
        foreach (var surprise in Road.CityCollectibles.Concat(Road.CountrysideCollectibles).Where(it => !it.IsChildOfAMovable))
        {
            FiretruckSpawner.SetCollectibleSpawned(surprise);
            surprise.Depth = 10;
            // Mr Gribble is given four seconds before the tap instead of one.
            Player.Wait(surprise is FiretruckMrGribble ? 4 : 1);
            Player.Tap(surprise.Object.FindChild("Reach")!);
            Assert.True(surprise.Collected, $"{surprise} does not answer.");
            Player.Wait(2);
            // A surprise that has already been collected must still react, and the greeting is the
            // sound of that.
            Player.Tap(surprise.Object.FindChild("Reach")!);
            Assert.True(IsHeard("greeting"), $"{surprise} does not answer again.");
            surprise.Depth = -10;
            Player.Wait(0.1f);
            Assert.False(surprise.Object.IsActive);
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void TheLeverShiftsByTapsAndASlideOfItNeverShifts()
    {
        Enter("Firetruck");
        GetIn();
        // Taps go round the gears: from 0 to 1, to 2, back to 0 and on to 1, where the slide below
        // begins.
        foreach (var speed in new[] { 1f, 2, 0, 1 })
        {
            Player.Tap("Gear Lever");
            Player.Wait(0.7f);
            Assert.Equal(speed, Truck.FiretruckSpeed);
        }
        var ball = Player.PlaceOf(Truck.Lever.Ball);
        // A short slide up from gear 1 must stay between 1 and 2 and not snap to a gear, as a tap
        // would make it.
        Player.Drag(0.4f, ball, ball + new System.Numerics.Vector2(0, 60));
        Player.Wait(0.7f);
        Assert.InRange(Truck.FiretruckSpeed, 1.2f, 1.7f);

        // Almost down is down, and then help comes.
        ball = Player.PlaceOf(Truck.Lever.Ball);
        // The lever is 270 high, so its lower end lies 135 below its middle; 125 stops just short
        // of that and must still count as exactly 0.
        Player.Drag(0.4f, ball, Player.PlaceOf(Truck.Lever.Object) - new System.Numerics.Vector2(0, 125));
        Player.Wait(0.7f);
        Assert.Equal(0, Truck.FiretruckSpeed);
    }

    [Fact]
    public void TheCabAnswers()
    {
        Enter("Firetruck");
        GetIn();
        var indicators = Scenes.Find<FiretruckTurnLever>()!;
        // Going from Left over Off to Right shows that the lever remembers which side came last.
        foreach (var mode in new[] { FiretruckTurnLever.TurnMode.Left, FiretruckTurnLever.TurnMode.Off,
            FiretruckTurnLever.TurnMode.Right, FiretruckTurnLever.TurnMode.Off })
        {
            Player.Tap("Indicator Lever/Arm/Tip");
            Player.Wait(0.7f);
            Assert.Equal(mode, indicators.Mode);
            Assert.Equal(mode != FiretruckTurnLever.TurnMode.Off, IsHeard("turnIndicator"));
        }

        // Round to the left, and the driver leans to the left.
        var wheel = Player.PlaceOf("Steering Wheel");
        // A quarter turn against the clock, from the right of the hub to above it, about 200 from
        // the middle and so within the wheel's 500.
        Player.Drag(0.5f, wheel + new System.Numerics.Vector2(200, 0), wheel + new System.Numerics.Vector2(140, 140),
            wheel + new System.Numerics.Vector2(0, 200));
        Assert.Equal(-1, Truck.EnvironmentCamera.Transform.LocalX, 0.15);

        var bell = Player.Find("Bell");
        var home = bell.Transform.Anchored;
        // The bell is pulled far away, must ring, and must be home again within half a second.
        Player.Drag("Bell", Player.PlaceOf("Steering Wheel"));
        Assert.True(IsHeard("bell"));
        Player.Wait(0.5f);
        Assert.Equal(home, bell.Transform.Anchored);

        var loud = 0;
        FiretruckCombinations.OnCombinationVeryLoud.FollowAlways(CountLoud);
        // The second horn is there to show that a combination which is already very loud is not
        // reported again.
        foreach (var toy in new[] { "Radio", "Siren", "Walkie-talkie", "Horn", "Horn" })
            Player.Tap(toy);
        FiretruckCombinations.OnCombinationVeryLoud -= CountLoud;
        Assert.Equal(1, loud);
        Assert.True(IsHeard("siren"));
        Player.Tap("Siren");
        Assert.False(IsHeard("siren"));

        // The needle has found a station by then.
        var radio = Scenes.Find<FiretruckRadio>()!;
        // The radio already plays from the loop above. A tap lights its button at once, and the
        // light goes out when the search is over.
        Player.Tap("Radio");
        Assert.Same(radio.onSprite, radio.buttonImage.Sprite);
        Player.Wait(1.5f);
        Assert.Same(radio.offSprite, radio.buttonImage.Sprite);

        void CountLoud() => loud++;
    }
}
