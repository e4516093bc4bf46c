/*
 * Plays the sorting game with simulated fingers and checks what a child would see and hear. Most
 * tests open an activity with Begin, act on the current thing and its chests, and end by asserting
 * that no errors were logged. Controller, Thing, RightChest and WrongChest are read afresh from
 * the running scene, so their values change as soon as a thing is sorted. SortAll plays whatever
 * is left of a game and counts the rounds.
 */
using System.Numerics;
using App.Tests;
using Engine;

namespace QUIB.Activities.Sorting;

public class SortingTests : AppTest
{
    static SortingGameController Controller => Scenes.FindAll<SortingGameController>()[0];

    /// <summary>
    /// Moves on with each round. A test that wants to notice the change keeps the old thing in a
    /// variable and compares.
    /// </summary>
    static SortingGameSortingPiece Thing => Controller.CurrentSortingItem!;

    static SortingGameChest RightChest => Controller.CurrentSortingTarget!;

    /// <summary>
    /// Depends on the right chest, so it too can become another chest in the next round.
    /// </summary>
    static SortingGameChest WrongChest => Scenes.FindAll<SortingGameChest>().First(chest => chest != RightChest);

    /// <summary>Opens the game and waits until its first thing lies on the sand.</summary>
    static void Begin(string activity)
    {
        Enter(SortingGameScene.Name, activity);
        WaitForThing();
    }

    static void WaitForThing()
    {
        // Longer than a grey thing needs to vanish: 1.5 s until it has shown its colour and 0.15 s
        // to fall in. After that, full scale means that the new thing has grown up.
        Player.Wait(1.7f);
        Player.WaitUntil(() => Thing.Exists() && Thing.Transform.UniformScale >= 1);
    }

    /// <summary>
    /// Can also start in the middle of a game, and gives 0 if the game is already complete.
    /// </summary>
    static int SortAll()
    {
        var sorted = 0;
        while (!Controller.GameComplete)
        {
            WaitForThing();
            Player.Drag(Thing.Object, RightChest.Object, 0.3f);
            sorted++;
        }
        return sorted;
    }

    /// <summary>
    /// The second number is how many things have to be sorted before the game calls itself
    /// complete.
    /// </summary>
    [Theory]
    [InlineData("sorting-1", 8)]
    [InlineData("sorting-2", 10)]
    [InlineData("sorting-3", 10)]
    [InlineData("sorting-4", 10)]
    public void EveryActivityIsPlayedToTheEnd(string activity, int things)
    {
        Begin(activity);
        Assert.Equal(things, SortAll());
        PlayAgain(within: 20);
        // The pattern asks for exactly one controller with an unfinished game, so the finished one
        // must be gone as well.
        Player.WaitUntil(() => Scenes.FindAll<SortingGameController>() is [{ GameComplete: false }], within: 15);
        WaitForThing();
        Assert.Empty(Errors);
    }

    /// <summary>The other activities leave the greeting to the crab.</summary>
    [Fact]
    public void AnActivityCanGreetInItsOwnWords()
    {
        // Enters directly, since Begin would wait for the first thing and the greeting is checked
        // after half a second.
        Enter(SortingGameScene.Name, "sorting-4");
        Player.Wait(0.5f);
        Assert.True(IsHeard("VOintroOverride"));
    }

    [Fact]
    public void AWrongChestSaysNoAndTheThingFliesBack()
    {
        Begin("sorting-2");
        // Kept from before the first touch: the thing to compare with and the place on the screen
        // it must return to.
        var (thing, rest) = (Thing, Player.PlaceOf(Thing.Object));
        Player.Press(rest);
        Player.Move(Player.PlaceOf(WrongChest.Object));
        Assert.True(WrongChest.chestOpenImage.Object.IsActive);
        Player.Move(Player.PlaceOf(RightChest.Object));
        Assert.True(RightChest.chestOpenImage.Object.IsActive);
        Assert.False(WrongChest.chestOpenImage.Object.IsActive);
        // Back over the wrong chest, because the place of the release decides. Passing over the
        // right one must not count.
        Player.Move(Player.PlaceOf(WrongChest.Object));
        Assert.True(IsHeard("chestHover"));
        Player.Release();
        Assert.False(IsHeard("chestHover"));
        Assert.True(IsHeard("incorrectChest"));
        Player.Wait(0.6f);
        Assert.False(WrongChest.chestOpenImage.Object.IsActive);
        Assert.Equal(thing, Thing);
        Assert.True(Vector2.Distance(rest, Player.PlaceOf(Thing.Object)) < 2);

        // The second time in other words.
        var voice = Player.Find<AudioSource>($"Sounds/{WrongChest.chestColor}ChestFailVO");
        // Read after the first refusal, so the second has to change the clip.
        var words = voice.Clip;
        Player.Drag(Thing.Object, WrongChest.Object);
        Assert.True(voice.IsPlaying);
        Assert.NotEqual(words, voice.Clip);
        // Gives the thing time to fly back, which takes 0.15 s, before it is gripped again.
        Player.Wait(0.6f);

        // Close to the upper edge there is no chest, so the thing just flies home.
        Player.Drag(Thing.Object, new Vector2(Screen.Width / 2f, Screen.Height - 20));
        Player.Wait(0.3f);
        Assert.True(Vector2.Distance(rest, Player.PlaceOf(Thing.Object)) < 2);
        Player.Drag(Thing.Object, RightChest.Object);
        // The next thing becomes current at the drop, while the sorted one may still be on its way
        // into the chest.
        Assert.NotEqual(thing, Thing);
        Assert.True(IsHeard("correctChest"));
        Assert.Empty(Errors);
    }

    /// <summary>The finger is still below the chest, but the thing lies on it.</summary>
    [Fact]
    public void AThingHeldByItsLowerEndGoesWhereItIsSeen()
    {
        Begin("sorting-2");
        var thing = Thing;
        // The grip is 8% of the window's height below the middle of the thing, and the release 8%
        // above its resting place. In a window 1000 high the finger ends 80 above that place and
        // the middle of the thing 160 above it.
        var toGrip = new Vector2(0, Screen.Height * -0.08f);
        var chest = Player.PlaceOf(RightChest.Object);
        var justBelow = new Vector2(chest.X, Player.PlaceOf(thing.Object).Y + Screen.Height * 0.08f);
        // Makes sure that the finger alone would miss. Otherwise the test would pass without the
        // middle of the thing being asked.
        Assert.False(RightChest.IsUnder(justBelow));
        Player.Drag(0.4f, Player.PlaceOf(thing.Object) + toGrip, justBelow);
        Assert.NotEqual(thing, Thing);
    }

    [Fact]
    public void AThingBelongsToTheFirstFingerAndAPauseLetsGoOfIt()
    {
        Begin("sorting-2");
        var thing = Thing;
        var rest = Player.PlaceOf(thing.Object);
        // Both fingers land on the same thing, 8 pixels apart. The first one's path leads to the
        // right chest and must win; the second one's drag is ignored because the thing is already
        // held.
        Player.DragTogether(0.3f, [rest, Player.PlaceOf(RightChest.Object)],
            [rest + new Vector2(8, 0), Player.PlaceOf(WrongChest.Object)]);
        Assert.NotEqual(thing, Thing);

        WaitForThing();
        thing = Thing;
        Player.Press(Player.PlaceOf(thing.Object));
        Player.Move(Player.PlaceOf(WrongChest.Object));
        // Happens in mid-drag, above the wrong chest. Afterwards nobody may hold the thing, and it
        // must lie in its old place, ready to be taken again.
        LookAway();
        Player.Wait(0.5f);
        Assert.Equal(thing, Thing);
        Assert.False(Controller.ItemIsHeld);
        Assert.True(Vector2.Distance(rest, Player.PlaceOf(thing.Object)) < 2);
        Player.Drag(thing.Object, RightChest.Object);
        Assert.NotEqual(thing, Thing);
        Assert.Empty(Errors);
    }

    /// <summary>Whoever takes each thing out of the big chest before it has come to rest is not held up either.</summary>
    [Fact]
    public void HastyHandsTakeThingsOnTheirWay()
    {
        Begin("sorting-1");
        for (var sorted = 0; sorted < 8; sorted++)
        {
            var thing = Thing;
            // The thing rises from below the window; 20 pixels above the lower edge it can be
            // gripped while it still moves.
            Player.WaitUntil(() => Player.PlaceOf(thing.Object).Y > 20);
            Player.Drag(thing.Object, RightChest.Object, 0.15f);
            // The first grip may miss a moving thing. If it is still the current one, it gets a
            // second try, and what remains after the loop is left to SortAll.
            if (thing == Thing && !Controller.GameComplete)
                Player.Drag(thing.Object, RightChest.Object, 0.15f);
        }
        if (!Controller.GameComplete)
            SortAll();
        Player.WaitFor("ReplayButton", within: 20);
        Assert.Empty(Errors);
    }

    [Fact]
    public void TheNextThingCutsNoPraiseShort()
    {
        Begin("sorting-1");
        // Looked up before the drag, while RightChest is still the first thing's chest. The test
        // counts on the first praise being the colour's line and not a general comment.
        var praise = Player.Find<AudioSource>($"Sounds/{RightChest.chestColor}ChestSuccessVO");
        var first = Thing;
        Player.Drag(first.Object, RightChest.Object, 0.2f);
        Player.WaitUntil(() => Thing != first && Player.PlaceOf(Thing.Object).Y > 20);
        var next = Thing;
        Player.Drag(next.Object, RightChest.Object, 0.15f);
        Player.WaitUntil(() => Thing != next, within: 1);
        Assert.True(praise.IsPlaying);
    }

    [Fact]
    public void AChestLetsTheCrabFinishAndSaysItsColourToTheEnd()
    {
        Begin("sorting-1");
        // What is called crab here is the sound bank, which knows whether a line is running.
        var (crab, name) = (Scenes.Find<SortingGameSoundBank>()!, Player.Find<AudioSource>("Sounds/Name"));
        // This tap falls into the greeting, so the name must not start.
        Player.Tap(RightChest.Object);
        Assert.True(crab.IsSpeaking);
        Assert.False(name.IsPlaying);
        Player.WaitUntil(() => !crab.IsSpeaking);
        for (var tap = 1; tap <= 3; tap++)
        {
            Player.Tap(RightChest.Object);
            Assert.True(IsHeard("pop"));
            Player.Wait(0.1f);
        }
        // The taps come 0.1 s apart. Had each one started the name again, it would stand near 0.1
        // s; 0.3 s or more shows that the first run went on.
        Assert.InRange(name.Position, 0.3f, 1);
    }

    [Fact]
    public void WhoFollowsTheHandFindsAllColours()
    {
        Begin("sorting-4");
        FollowTheHand();
        Assert.Empty(Errors);
    }

    /// <summary>A colour with a single thing gets more of it, so that there is enough to play.</summary>
    [Theory]
    [InlineData(1, 0, 10)]
    [InlineData(1, 1, 10)]
    [InlineData(2, 3, 5)]
    public void AFewThingsMakeAGame(int red, int blue, int rounds)
    {
        // Two red and three blue things make five rounds as they are, while a colour with a single
        // thing is repeated, up to ten rounds in these cases.
        EnterWith(red, blue);
        Assert.Equal(rounds, SortAll());
        Player.WaitFor("ReplayButton", within: 20);
        Assert.Empty(Errors);
    }

    [Fact]
    public void AGameWithoutThingsSaysSorry()
    {
        // EnterWith clears green and yellow anyway, so with two zeros no colour has a thing left.
        EnterWith(red: 0, blue: 0);
        Player.WaitFor("Sorry", within: 2);
    }

    /// <summary>Opens the game without an activity, with a few things of its own.</summary>
    static void EnterWith(int red, int blue)
    {
        // The lists are cut inside the building function, right after Build, so the game starts
        // with the few things already in place.
        Scenes.Register("Few Things", root =>
        {
            SortingGameScene.Build(root);
            var game = root.Find<SortingGameController>(inactive: true)!;
            // Keeps the first ones: with 2 of 5, three are removed from index 2 on. Asking for
            // more than the list holds throws.
            game.testRedSprites.RemoveRange(red, game.testRedSprites.Count - red);
            game.testBlueSprites.RemoveRange(blue, game.testBlueSprites.Count - blue);
            game.testGreenSprites.Clear();
            game.testYellowSprites.Clear();
        });
        Player.Enter("Few Things");
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void WildTappingNeverLocksTheBeach(int seed)
    {
        Begin("sorting-1");
        // The fixed seed repeats the same choices at every run, so a failure can be replayed.
        var chance = new Random(seed);
        for (var act = 0; act < 150 && !Controller.GameComplete; act++)
        {
            // Places are drawn from the lower half of the window, 200 pixels away from the sides.
            var place = new Vector2(chance.Next(200, Screen.Width - 200), chance.Next(20, Screen.Height / 2));
            var thing = Player.PlaceOf(Thing.Object);
            // One act in three uses two fingers that swap places between the thing and the drawn
            // spot; the others double-tap one of the two.
            if (chance.Next(3) == 0)
                Player.DragTogether(chance.NextSingle() * 0.5f, [thing, place], [place, thing]);
            else
                Player.DoubleTap(chance.Next(2) == 0 ? thing : place);
        }
        // Whatever the tapping has left must still be playable to the end. If it happened to
        // finish the game, there is nothing to do here.
        SortAll();
        Player.WaitFor("ReplayButton", within: 20);
        Assert.Empty(Errors);
    }
}
