/*
 * Plays the map with taps, drags, swipes and keys, and checks which place stands in the middle,
 * which one opens and whether the rider Zorla follows. Most tests begin with EnterMap, and those
 * of the first visit come in through the start scene instead. MiddleItem, InTheMiddle and Zorla
 * search the scene anew at each use, so they stay right after a scene change. Chosen places gather
 * in entered through a static event that Dispose lets go.
 */
using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace App.Tests.Map;

/// <summary>Turns the real map with a finger.</summary>
public class MapTests : AppTest
{
    /// <summary>
    /// Names of scene objects, not the ids that arrive in entered: this one is chosen as "Theatre",
    /// the school as "ArtHouse". A turn to the right goes from home to the playground, to the
    /// school and home again.
    /// </summary>
    const string Home = "DudedaRuded";
    const string Playground = "Playground";
    const string School = "School";

    static readonly Vector2 Middle = Screen.Size / 2;
    /// <summary>
    /// A tap near a side turns the ring by one place towards that side, while a tap in the middle
    /// opens the place there.
    /// </summary>
    static readonly Vector2 LeftEdge = new(100, 500);
    static readonly Vector2 RightEdge = new(Screen.Width - 100, 500);

    readonly List<string> entered = [];

    /// <summary>
    /// The event is static, so the handler must be removed in Dispose, or choices from later tests
    /// would land in this list too.
    /// </summary>
    public MapTests() => MapController.mapItemSelected.FollowAlways(entered.Add);

    public override void Dispose()
    {
        MapController.mapItemSelected -= entered.Add;
        base.Dispose();
    }

    [Fact]
    public void TheFirstVisitBeginsWithARideHome()
    {
        Scenes.Load(StartSceneController.SceneName);
        // Zorla can be null until the map is loaded, and she has no current item until her ride is
        // set, so both are covered by this one wait.
        Player.WaitUntil(() => Zorla?.CurrentMapItem != null, within: 20);
        Assert.Equal(Home, Zorla!.CurrentMapItem!.Object.Name);

        // The land is still on its way; fingers must not disturb it.
        Player.Tap(Middle);
        Player.Wait(0.5f);
        Assert.Empty(entered);
        // The flag is still set, which ties the ignored tap to the first ride.
        Assert.True(MapController.firstRun.Value);

        // Before the voice invites to a touch, a touch is answered.
        Player.WaitUntil(() => !MapController.firstRun.Value, within: 1);
        Assert.NotEqual("mapExplorer", Scenes.Find<VoiceOverPlayer>()!.CurrentClip?.Name.Split('/')[^1]);
        Player.Tap(RightEdge);
        Player.Wait(0.9f);
        Assert.Equal(Playground, InTheMiddle);
        Player.Tap(LeftEdge);
        // Waits for the ring and for her: the item where she stands must also be the one in the
        // middle before it is tapped.
        Player.WaitUntil(() => Zorla.IsWaitingAtLocation && Zorla.CurrentMapItem == MiddleItem);
        Player.Tap(Middle);
        Player.Wait(0.5f);
        Assert.Equal(["Theatre"], entered);
        Assert.Empty(Errors);
    }

    [Fact]
    public void AFirstVisitCutShortDoesNotWaitForAnotherBeginning()
    {
        Scenes.Load(StartSceneController.SceneName);
        Player.WaitUntil(() => Zorla?.CurrentMapItem != null, within: 20);
        // Leaves while the first ride is still going on. If the flag stayed set after the return,
        // the map would go on ignoring fingers.
        App.NavigateTo(ZuveDedodivSceneController.SceneName);
        Player.WaitUntil(() => IsIn(ZuveDedodivSceneController.SceneName));
        App.NavigateBack();
        Player.WaitUntil(() => IsIn(AppObjects.MapScene));
        Player.Wait(2);
        Assert.False(MapController.firstRun.Value);
        Player.Tap(RightEdge);
        Player.Wait(0.9f);
        Player.Tap(Middle);
        Player.WaitUntil(() => entered.Count == 1);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ARingOfThreeGoesRoundInBothDirections()
    {
        EnterMap();
        (Vector2, string)[] turns =
        [
            (RightEdge, Playground), (RightEdge, School), (RightEdge, Home), (RightEdge, Playground), (LeftEdge, Home),
            (LeftEdge, School),
        ];
        // Four turns to the right pass home and reach the playground again; two to the left then
        // cross the seam from home to the school.
        foreach (var (edge, next) in turns)
        {
            Player.Tap(edge);
            Player.Wait(0.9f);
            Assert.Equal(next, InTheMiddle);
        }
        // She follows, however far the child has gone meanwhile.
        Player.WaitUntil(() => Zorla!.IsWaitingAtLocation && Zorla.CurrentMapItem == MiddleItem, within: 15);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(-700, 0.5f, Playground)]
    [InlineData(700, 0.5f, School)]
    [InlineData(-300, 0.5f, Home)] // too short for a slow drag
    [InlineData(-160, 0.1f, Playground)] // a swipe always turns
    [InlineData(1500, 0.12f, School)] // beyond the neighbour
    public void DragsAndSwipesTurnTheRing(float way, float seconds, string expected)
    {
        EnterMap();
        // Starts half the way on the other side of the middle, so that the drag is centred: for
        // -700 it runs from 350 right of it to 350 left of it.
        var start = Middle with { X = Middle.X - way / 2 };
        Player.Drag(seconds, start, start with { X = start.X + way });
        Player.Wait(1);
        Assert.Equal(expected, InTheMiddle);
        // Being nearest is not enough: the ring has to come to rest with the place exactly in the
        // middle.
        Assert.Equal(0, MiddleItem.Transform.X, tolerance: 0.01f);
        // A drag passes over the places but must not choose one.
        Assert.Empty(entered);
        Player.WaitUntil(() => Zorla!.IsWaitingAtLocation && Zorla.CurrentMapItem == MiddleItem);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(0, "Theatre", "watch")]
    [InlineData(1, "Playground", "play")]
    [InlineData(2, "ArtHouse", "create")]
    public void EachPlaceOpensItsGalleryAndIsThereOnReturn(int turns, string id, string category)
    {
        EnterMap();
        for (var turn = 0; turn < turns; turn++)
        {
            Player.Tap(RightEdge);
            Player.Wait(0.9f);
        }
        // Kept as a name because the map is left and built again before the comparison.
        var place = InTheMiddle;
        Assert.True(MiddleItem.hint!.ActiveSelf);
        // The second tap falls into the opening of the place and must not choose it again, so
        // entered holds one id.
        Player.DoubleTap(Middle);
        Player.WaitUntil(() => IsIn(ZuveDedodivSceneController.SceneName));
        Assert.Equal([id], entered);
        Player.Wait(1);
        Assert.Equal(category, ZuveDedodivListController.cachedGalleryName.Value);

        Player.Tap("Top Menu/Home");
        Player.WaitUntil(() => IsIn(AppObjects.MapScene));
        Player.Wait(2);
        Assert.Equal(place, InTheMiddle);
        // Only what is still to be discovered is marked.
        Assert.All(Scenes.FindAll<MapItemController>(), item => Assert.Equal(item.Object.Name != place, item.hint!.ActiveSelf));
        Assert.True(Zorla!.IsWaitingAtLocation);
        // What the map turns down while it changes must be loud again for all other screens.
        Assert.Equal(1, Scenes.Find<SFXPlayer>()!._singlePlayAudioSource!.Volume);
        Player.Tap(LeftEdge);
        Player.Wait(0.9f);
        Assert.NotEqual(place, InTheMiddle);
        Assert.Empty(Errors);
    }

    [Fact]
    public void OnlyAGrownUpEndsTheAppFromTheMap()
    {
        EnterMap();
        Player.Tap("Switch Off");
        Player.WaitFor("Quit/Body/Answers/Close");
        Player.Wait(1);
        Player.Tap("Quit/Body/Answers/Close");
        Player.Wait(1.5f);
        // Closing the card without an answer must leave the app running, although "Close" was
        // chosen in the dialog before.
        Player.Tap("Card/Close");
        Player.WaitForEnd("Card");
        Assert.False(Game.IsQuitting);
        Assert.Empty(entered);

        // Even for the minute in which the gate stays open, the app does not end by one tap.
        var passed = false;
        // Opens the gate on its own account, and the callback tells when the digits have been
        // accepted. Later questions then pass without a card.
        GrownUps.Only(() => passed = true);
        Player.Wait(1.5f);
        foreach (var digit in "1980")
            Player.Tap("Card/" + digit);
        Player.WaitUntil(() => passed);
        Player.Wait(1);
        Player.Tap("Switch Off");
        Player.WaitFor("Quit/Body/Answers/Close");
        Player.Wait(1);
        // With the gate open, the button still leads to the dialog first, and only the answer
        // there ends the app.
        Assert.False(Game.IsQuitting);
        Player.Tap("Quit/Body/Answers/Close");
        Player.WaitUntil(() => Game.IsQuitting);
    }

    /// <summary>Tab leads to the buttons and to those of the dialog that one of them opens; Escape asks the same.</summary>
    [Fact]
    public void TheKeyboardReachesTheButtonsOfTheMap()
    {
        EnterMap();
        // Goes from button to button and presses each, at most ten times. Whatever opens instead
        // of the quit dialog, another scene or the card, is closed with the back key so that the
        // round can go on.
        for (var step = 0; step < 10 && !Player.Sees("Quit/Body"); step++)
        {
            Press(Key.Tab);
            Press(Key.Enter);
            Player.Wait(1.2f);
            if (Scenes.Current.Name != AppObjects.MapScene || Player.Sees("Parental Gate/Card"))
                PressBackKey();
        }
        // Fails as well if the ten rounds have passed without the dialog.
        Assert.True(Player.CanReach("Quit/Body/Answers/NextButton"));
        Press(Key.Tab);
        Press(Key.Space);
        Player.WaitForEnd("Quit");
        Assert.False(Game.IsQuitting);
    }

    /// <summary>Small hands press long, and slide as they let go.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(35, 0.05f)]
    [InlineData(35, 1)]
    public void AClumsyTapIsATap(float slide, float seconds)
    {
        EnterMap();
        // The first slide goes sideways at the edge, where it could be taken for a drag; the
        // second goes up in the middle. Both count as taps, so the playground comes to the middle
        // and is then chosen.
        Player.Drag(seconds, RightEdge, RightEdge - new Vector2(slide, 0));
        Player.Wait(0.9f);
        Assert.Equal(Playground, InTheMiddle);
        Player.Drag(seconds, Middle, Middle + new Vector2(0, slide));
        Player.Wait(0.5f);
        Assert.Equal(["Playground"], entered);
    }

    [Theory]
    [InlineData(90, 0)]
    [InlineData(110, 60)]
    [InlineData(0, 300)]
    public void AQuickTapMaySlideALittleToTheSideAndFarUp(float aside, float up)
    {
        EnterMap();
        // Up to 110 to the side in a tenth of a second is still a tap, whereas a swipe of 160 in
        // the same time turns the ring. Height does not count against the tap, and the place must
        // not have moved.
        Player.Drag(0.1f, Middle, Middle + new Vector2(aside, up));
        Player.Wait(0.5f);
        Assert.Equal(["Theatre"], entered);
        Assert.Equal(0, MiddleItem.Transform.X, tolerance: 0.01f);
    }

    [Fact]
    public void SkatersLookWhereTheyGoAlsoWhenTheRingComesRound()
    {
        EnterMap();
        // The search includes inactive components, and those whose object is not active are
        // skipped, since they do not move.
        foreach (var skater in Scenes.FindAll<ScrollingMapSkatingCharacters>(inactive: true))
        {
            if (!skater.Object.IsActive)
                continue;
            var from = skater.Transform.AnchoredX;
            Player.Wait(0.1f);
            // A picture with positive scale looks to the left, so scale and movement need opposite
            // signs. One that stands still has the sign 0 and fails.
            Assert.Equal(MathF.Sign(skater.Transform.LocalScale.X), -MathF.Sign(skater.Transform.AnchoredX - from));
        }
    }

    [Fact]
    public void AFingerThatIsTakenAwayOpensNothing()
    {
        EnterMap();
        Player.Press(Middle);
        // Takes the finger away without a release, which must not count as a tap. The tap
        // afterwards shows that no press is left hanging.
        Input.LoseFocus();
        Player.Wait(1);
        Assert.Empty(entered);
        Player.Tap(Middle);
        Player.Wait(0.5f);
        Assert.Single(entered);
    }

    [Fact]
    public void ARefusedWayInLeavesTheMapAlive()
    {
        EnterMap();
        Player.Tap(Middle);
        // Another scene is on its way at the very moment at which the gallery is asked for.
        for (var step = 0; step < 30; step++)
        {
            // Asked for again at each of thirty steps, so that a scene change is under way
            // whenever the tap's request for the gallery arrives.
            App.AdditiveLoad(PreloaderSceneController.SceneName, force: true);
            Game.Step();
        }
        App.AdditiveUnLoad();
        Player.Wait(3);
        Assert.Equal(AppObjects.MapScene, Scenes.Current.Name);

        Player.Tap(RightEdge);
        Player.Wait(0.9f);
        Assert.Equal(Playground, InTheMiddle);
        Player.Tap(Middle);
        // The refused request must leave nothing behind that blocks the next one.
        Player.WaitUntil(() => Scenes.Current.Name == ZuveDedodivSceneController.SceneName);
    }

    [Fact]
    public void FingersDuringATurnDoNoHarm()
    {
        EnterMap();
        Player.Tap(RightEdge);
        // The turn has just begun. The drag to the right would by itself lead the other way, and
        // two fingers then cross the screen at once, yet the ring has to end at the playground.
        Player.Wait(0.1f);
        Player.Drag(0.3f, Middle, Middle + new Vector2(600, 0));
        Player.DragTogether(0.2f, [Middle, LeftEdge], [LeftEdge, RightEdge]);
        Player.Wait(1);
        Assert.Equal(Playground, InTheMiddle);
        Assert.Equal(0, MiddleItem.Transform.X, tolerance: 0.01f);
        Player.Tap(RightEdge);
        Player.Wait(0.9f);
        Assert.Equal(School, InTheMiddle);
        Assert.Empty(Errors);
    }

    [Fact]
    public void WhoeverIsTouchedHopsAndLands()
    {
        EnterMap();
        var friend = Player.Find("MrGribble");
        // The height before the first hop. Presses in mid-air must not be taken as a new ground,
        // or the friend would end up higher than this.
        var ground = friend.Transform.Y;
        // Small children press again and again, here with a finger that slides too far for a tap.
        for (var press = 0; press < 5; press++)
        {
            Player.Press(Player.PlaceOf(friend));
            Player.Move(Player.PlaceOf(friend) + new Vector2(60, 0), 0.22f);
            // Only the first press is sure to begin on the ground, so the rise is checked for that
            // one alone.
            Assert.True(press > 0 || friend.Transform.Y > ground);
            Player.Release();
        }
        Player.Wait(1);
        Assert.Equal(ground, friend.Transform.Y, tolerance: 0.001f);
    }

    [Fact]
    public void LandAndHillsNeverEnd()
    {
        EnterMap();
        // The fixed seed gives the same turns in each run; about one in three goes to the left.
        var random = new Random(5);
        for (var turn = 0; turn < 12; turn++)
        {
            Player.Tap(random.Next(3) == 0 ? LeftEdge : RightEdge);
            // Looks at every step and not just at the end, because a gap could show while the ring
            // is turning.
            for (var step = 0; step < 60; step++)
            {
                Game.Step();
                AssertCovered(Scenes.FindAll<Image>().Where(image => image.Object.Name.StartsWith("Hills ")));
                AssertCovered(Scenes.FindAll<Image>().Where(image => image.Object.Name == "Ground"));
            }
        }
    }

    /// <summary>Fails where the background shows between two pictures of a row.</summary>
    static void AssertCovered(IEnumerable<Image> row)
    {
        // Walks from the left edge of the view to the right. A picture extends the covered stretch
        // only if it begins within it: in a view from -10 to 10, pictures from -12 to 0 and from 1
        // to 12 leave seen at 0, and the check fails. An empty row fails too, as seen stays at the
        // left edge.
        var seen = -Camera.Main.ViewWidth / 2;
        foreach (var picture in row.Select(image => image.Transform.WorldRect).OrderBy(rect => rect.Min.X))
        {
            if (picture.Min.X <= seen)
                seen = MathF.Max(seen, picture.Max.X);
        }
        Assert.True(seen >= Camera.Main.ViewWidth / 2, $"A gap at {seen}");
    }

    [Fact]
    public void ZorlaTurnsBackWhenTheRingDoes()
    {
        EnterMap();
        var ride = Zorla!;
        Player.Press(Middle);
        Player.Move(Middle - new Vector2(300, 0), 0.3f);
        // The finger still holds the ring 300 to the side, and by now she has set off. Letting go
        // brings the ring back, so she has to return home.
        Player.Wait(1);
        Assert.False(ride.IsWaitingAtLocation);
        Player.Release();
        Player.WaitUntil(() => ride.IsWaitingAtLocation);
        Assert.Equal(Home, ride.CurrentMapItem!.Object.Name);

        // A short drag while she rides in must not send her away again.
        Player.Tap(RightEdge);
        Player.WaitUntil(() => ride.CurrentMapItem?.Object.Name == Playground);
        Player.Wait(0.3f);
        // Starts while she is on her way to the playground; 60 is too short to turn the ring, so
        // her goal must stay and she must arrive within 3 seconds.
        Player.Drag(0.4f, Middle, Middle + new Vector2(60, 0));
        Player.WaitUntil(() => ride.IsWaitingAtLocation, within: 3);
        Assert.Equal(Playground, ride.CurrentMapItem!.Object.Name);
    }

    /// <summary>
    /// Finds her even while she is inactive, and gives null as long as no map is loaded.
    /// </summary>
    static MapZorla? Zorla => Scenes.Find<MapZorla>(inactive: true);

    /// <summary>The location nearest to the middle of the screen.</summary>
    static MapItemController MiddleItem => Scenes.FindAll<MapItemController>().MinBy(item => MathF.Abs(item.Transform.X))!;

    static string InTheMiddle => MiddleItem.Object.Name;

    /// <summary>
    /// The name alone is not enough: a change that is still in progress could swallow the next tap.
    /// </summary>
    static bool IsIn(string scene) => Scenes.Current.Name == scene && !AppController.sceneTransitionInProgress;

    /// <summary>
    /// The two seconds give the map time to settle, since the tests tap right after this and expect
    /// an answer.
    /// </summary>
    static void EnterMap()
    {
        Enter(AppObjects.MapScene);
        Player.Wait(2);
    }
}
