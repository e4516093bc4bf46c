/*
 * Plays the birthday cake activity with simulated fingers, from the first ingredient to the replay
 * button, and checks what lies on the cake, which sounds play and which signals are raised.
 * MixAll, Pour, Bake and Finish are called in that order, and the first three begin by waiting for
 * an object of their own stage. EnterDecorating jumps ahead through the game controller for tests
 * that need nothing but the cake on the table. The stage properties search the scene anew at each
 * use, so they still work after a test has left the activity and entered it again.
 */
using System.Numerics;
using App.Tests;
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Cake;

public class BirthdayCakeTests : AppTest
{
    const string Activity = "cake-1";

    /// <summary>
    /// Takes the first match and throws if there is none, so the activity has to be entered before
    /// any of the stage properties is read.
    /// </summary>
    static T Stage<T>() where T : Component => Scenes.FindAll<T>()[0];

    static BirthdayCakeMixingStage Mixing => Stage<BirthdayCakeMixingStage>();

    static BirthdayCakeDecorationStage Decoration => Stage<BirthdayCakeDecorationStage>();

    static Vector2 Bowl => Player.PlaceOf("Mixing/Surface");

    /// <summary>
    /// Built afresh at each use. Once an ingredient has gone into the bowl it is no longer listed,
    /// and index 0 means another one.
    /// </summary>
    static List<SceneObject> Ingredients => [.. Scenes.FindAll<BirthdayCakeIngredient>().Select(it => it.Object)];

    /// <summary>A finger goes round a place so many degrees, with the clock for less than 0.</summary>
    static void Circle(Vector2 middle, Vector2 radius, float degrees, float seconds = 1.5f)
    {
        // One corner every 15 degrees, from the 90 degree point of the ellipse. The turn is cut
        // down to whole steps: 400 gives 27 points over 390 degrees, and -380 gives 375 degrees
        // the other way round.
        const int Corners = 24;
        var way = new List<Vector2>();
        for (var angle = 0f; angle <= MathF.Abs(degrees); angle += 360f / Corners)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(90 + MathF.CopySign(angle, degrees)));
            way.Add(middle + radius * new Vector2(cos, sin));
        }
        Player.Drag(seconds, [.. way]);
    }

    /// <summary>
    /// Stirs until nothing is left to mix, in at most four rounds, so that a bowl that does not
    /// react fails the assertion instead of hanging the test.
    /// </summary>
    static void StirIn()
    {
        for (var round = 0; round < 4 && Mixing.amountToMix > 0; round++)
            Circle(Bowl, new(200, 95), 400);
        Assert.Equal(0, Mixing.amountToMix);
    }

    /// <summary>
    /// Puts in whatever ingredients are left, one by one. Each is stirred in before the next,
    /// because the bowl refuses a new one while there is still something to mix.
    /// </summary>
    static void MixAll()
    {
        Player.WaitFor("Mixing/Bowl");
        Player.Wait(1.2f);
        for (var i = 0; i < 5 && Ingredients.Count > 0; i++)
        {
            var left = Ingredients.Count;
            Player.Drag(Ingredients[0], Bowl);
            // Exactly one ingredient has to be gone; a drop that the bowl refused would fail here
            // and not in some later stage.
            Assert.Equal(left - 1, Ingredients.Count);
            StirIn();
            Player.Wait(0.3f);
        }
    }

    static void Pour()
    {
        Player.WaitFor("Pouring/Bowl");
        Player.Tap("Pouring/Bowl");
    }

    /// <summary>
    /// Works for both kinds of oven: the timer if it is in sight, otherwise the knobs. The circle
    /// really covers 375 degrees, which is more than the 330 that the timer wants.
    /// </summary>
    static void Bake()
    {
        Player.WaitFor("Baking/Oven");
        Player.Wait(0.1f);
        if (Player.Sees("Baking/Timer"))
            Circle(Player.PlaceOf("Baking/Timer"), new(180), -380);
        else
            TurnKnobs();
    }

    static void TurnKnobs()
    {
        foreach (var knob in Scenes.FindAll<BirthdayCakeOvenKnobGroup>())
        {
            // No knob may start on its target, or that part of the oven would be solved without
            // the child.
            Assert.False(knob.KnobOnTarget());
            // Stops as soon as the knob is right, since one more tap would turn it past its
            // symbol. If three taps are not enough, the caller's wait for the next stage fails.
            for (var tap = 0; tap < 3 && !knob.KnobOnTarget(); tap++)
            {
                Player.Tap(knob.Object);
                Player.Wait(0.3f);
            }
        }
    }

    /// <summary>
    /// Ready shows the cake from afar, where Finish can be tapped. The half second between them
    /// gives the view time to change.
    /// </summary>
    static void Finish()
    {
        Player.Tap("Ready");
        Player.Wait(0.5f);
        Player.Tap("Finish");
        Player.WaitFor("ReplayButton", within: 20);
    }

    /// <summary>
    /// Turns a point of the cake's own space into a point on the screen. It is worked out when
    /// called, so it has to be called again after the view has zoomed.
    /// </summary>
    static Vector2 OnCake(float x, float y)
    {
        var cake = Player.Find("Decorating/Cake").Transform;
        return Camera.Main.ToScreen(cake.ToWorld(new Vector2(x, y)));
    }

    static BirthdayCakeGameSoundbank Sounds => Stage<BirthdayCakeGameSoundbank>();

    /// <summary>Begins with the cake on the table, as if all the baking were done.</summary>
    static void EnterDecorating()
    {
        Enter(BirthdayCakeScene.Name, Activity);
        Player.WaitFor("Mixing/Bowl");
        // Calls the controller as if the timer were done, so nothing has been mixed, poured or
        // baked in these tests.
        Stage<BirthdayCakeGameController>().ContinueFromTimerStage();
        Player.Wait(1.2f);
    }

    static void Choose(string drawer, int tool) =>
        Player.Tap(Player.Find(drawer).FindAll<BirthdayCakeDecorationButton>()[tool].Object);

    /// <summary>
    /// Sorted by name, so two cakes compare equal whatever order their stamps are listed in. The
    /// same stamp placed twice is listed twice.
    /// </summary>
    static List<string> PlacedStamps() =>
        [.. Decoration.cakeStampTools.SelectMany(tool => tool.topStampSplatPool.Select(it => it.Get<Image>()!.Sprite!.Texture.Name)).Order()];

    /// <summary>One tap on the way out must not throw away what took minutes.</summary>
    [Fact]
    public void AnUnfinishedCakeWaitsForTheChild()
    {
        EnterDecorating();
        Choose("Drawers/Colours", 2);
        Player.Drag(1, OnCake(-300, 130), OnCake(0, 60), OnCake(300, 130));
        // Places one stamp of each tool, 25 units apart, so that a tool that is not restored shows
        // up as a missing name.
        foreach (var (i, stamp) in Decoration.cakeStampTools.Index())
        {
            Decoration.ToolButtonPressed(stamp);
            Player.Tap(OnCake(25 * i - 300, 130));
        }
        var stamps = PlacedStamps();
        Assert.Equal(Decoration.cakeStampTools.Count, stamps.Count);
        var (count, colour) = (Decoration.Decorations, Decoration.cakeBackground.Sprite!.Texture.Name);
        var places = PlacesOfDecorations();

        // Leaving for the map and coming back builds the activity again; what is on the cake now
        // can only come from what was kept.
        Enter(AppObjects.MapScene);
        Enter(BirthdayCakeScene.Name, Activity);
        Player.Wait(1.2f);
        Assert.Equal((count, colour), (Decoration.Decorations, Decoration.cakeBackground.Sprite!.Texture.Name));
        Assert.Equal(places, PlacesOfDecorations());
        Assert.Equal(stamps, PlacedStamps());
        // The spoken help must not begin again for a child who comes back to a cake already on the
        // table.
        Assert.False(Sounds.VOhelpZorlaCake.IsPlaying);
        Finish();
        Player.Wait(1);
        Player.Tap("ReplayButton");
        // After a replay the bowl has to appear: the finished cake must be forgotten, or the game
        // would return to the decorating.
        Player.WaitUntil(() => Player.Sees("Mixing/Bowl"), within: 15);
        Assert.Empty(Errors);

        // Rounded, so that tiny differences in the numbers do not count, and a set, so that order
        // does not either. Decorations on the same spot fall together, which is why their number
        // is compared separately.
        static HashSet<Vector2> PlacesOfDecorations() =>
            [.. Decoration.cakeDecorationsParent.Children.Select(
                it => Vector2.Round(new(it.Transform.LocalX, it.Transform.LocalY)))];
    }

    [Fact]
    public void ACakeIsBakedFromTheFirstEggToTheLastCandle()
    {
        Enter(BirthdayCakeScene.Name, Activity);
        MixAll();
        Pour();
        Bake();
        Player.WaitFor("Drawers/Icings");
        Player.Wait(1.2f);
        Player.Drag(1, OnCake(-300, 130), OnCake(0, 60), OnCake(300, 130));
        // The line is about 616 units long, and the exact number of splats depends on their
        // spacing, so a range is checked.
        Assert.InRange(Decoration.Decorations, 10, 40);
        Choose("Drawers/Stamps", 1);
        var before = Decoration.Decorations;
        Player.Tap(OnCake(0, 130));
        Assert.Equal(before + 1, Decoration.Decorations);
        Finish();
        Player.Wait(1);
        Assert.False(Sounds.music.IsPlaying);

        // Mixing a second cake as far as the pouring shows that the replay starts with fresh
        // ingredients and an empty bowl.
        Player.Tap("ReplayButton");
        Player.WaitUntil(() => !Player.Sees("ReplayButton"));
        MixAll();
        Player.WaitFor("Pouring/Bowl");
        Assert.Empty(Errors);
    }

    /// <summary>Everything the other way round first. Nothing is lost by it, and nothing gets stuck.</summary>
    [Fact]
    public void WhoDoesEverythingWrongFirstGetsTheSameCake()
    {
        Enter(BirthdayCakeScene.Name, Activity);
        Player.WaitFor("Mixing/Bowl");
        Player.Wait(1.2f);

        // Stirs the empty bowl, taps the eggs, and drops them on the floor.
        Circle(Bowl, new(200, 95), 700);
        var first = Ingredients[0];
        var home = Player.PlaceOf(first);
        Player.Tap(first);
        Player.Drag(first, home + new Vector2(0, 90));
        Player.Wait(0.5f);
        // Dropped beside the bowl, the egg has to be back at its exact place within half a second,
        // and none of the five may be lost.
        Assert.Equal(home, Player.PlaceOf(first));
        Assert.Equal(5, Ingredients.Count);

        // Caught on its way back, it stays in the hand.
        Player.Drag(first, home + new Vector2(60, 90));
        // The finger comes down halfway between the drop at (60, 90) and home, where the
        // ingredient passes on its way back.
        Player.Press(home + new Vector2(30, 45));
        Player.Move(Bowl);
        Player.Wait(0.3f);
        Player.Release();
        Assert.Equal(4, Ingredients.Count);

        // Two at once: one goes in, the other has to wait until that is stirred in. So does a third.
        var (left, right) = (Ingredients[0], Ingredients[1]);
        Player.DragTogether(0.5f, [Player.PlaceOf(left), Bowl], [Player.PlaceOf(right), Bowl]);
        // Four were left, and just one of the two went in, which makes 3. The amount of 1 says
        // that none of it has been stirred yet.
        Assert.Equal((3, 1f), (Ingredients.Count, Mixing.amountToMix));
        Player.Wait(0.5f);
        Player.Drag(Ingredients[0], Bowl);
        Assert.Equal(3, Ingredients.Count);
        // The third one was refused, and the child has to hear so.
        Assert.True(Sounds.comeBack.IsPlaying);

        // Stirs to and fro, and is called away in the middle of it.
        Player.Press(Bowl + new Vector2(200, 0));
        Player.Move(Bowl + new Vector2(0, 90));
        // The finger is still down when the app is left, so the stirring sound has to stop without
        // a release.
        LookAway();
        Player.Wait(0.2f);
        Assert.False(Sounds.mix.IsPlaying);
        Circle(Bowl, new(200, 95), 130);
        Circle(Bowl, new(200, 95), -130);
        Player.Tap("Hint Button");
        StirIn();
        MixAll();

        Player.WaitFor("Pouring/Bowl");
        Player.Tap("Pouring/Tin");
        Assert.True(Sounds.nudge.IsPlaying);
        // The second tap comes while the batter is already on its way and must not start another
        // pour.
        Player.DoubleTap("Pouring/Bowl");
        Player.Tap("Hint Button");
        Assert.False(Player.Sees("Pouring/Hint"));

        Player.WaitFor("Baking/Timer");
        var timer = Player.PlaceOf("Baking/Timer");
        Circle(timer, new(150), 500);
        // Turning against the clock arrives as positive degrees, which the timer ignores, so
        // nothing is wound up.
        Assert.Equal(0, Stage<BirthdayCakeTimerStage>().angle);
        // Each turn covers 195 degrees, so the timer has to add up several drags: 195 is short of
        // 330, and 390 is enough. Turning on after that changes nothing.
        Circle(timer, new(150), -200);
        Circle(timer, new(150), -200);
        Circle(timer, new(150), -200);

        Player.WaitFor("Drawers/Icings");
        Player.Wait(1.2f);
        Player.Tap(OnCake(0, 600));
        // A tap far above the cake leaves no decoration, and a bare cake can be finished all the
        // same.
        Assert.Equal(0, Decoration.Decorations);
        Finish();
        Assert.Empty(Errors);
    }

    /// <summary>After minutes of small hands, in whatever stage they are, somebody finishes the cake.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void WhatSmallHandsLeaveBehindCanBeFinished(int seed)
    {
        Enter(BirthdayCakeScene.Name, Activity);
        TakeMenuAway();
        // The play can end in any stage, so each step below first looks where the game is and does
        // only what is left.
        new Toddler(seed).Play(40);
        if (Player.Sees("Mixing"))
        {
            // An ingredient may lie unstirred in the bowl, and then the first drag of MixAll would
            // be refused.
            if (Mixing.amountToMix > 0)
                StirIn();
            MixAll();
        }
        Player.WaitUntil(() => !Player.Sees("Mixing"));
        if (Player.Sees("Pouring"))
            Pour();
        Player.WaitUntil(() => !Player.Sees("Pouring"));
        if (Player.Sees("Baking"))
            Bake();
        Player.WaitFor("Drawers/Icings");
        Player.Wait(1.5f);
        new Toddler(seed).Play(40);
        Player.Wait(1);
        // Small hands may have come to the end by themselves, and farther.
        if (Player.Sees("Go On"))
        {
            // Finish begins with the Ready button, so the view has to be close to the cake again,
            // wherever the small hands left it.
            Decoration.ZoomIn();
            Player.Wait(1);
            Finish();
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void IcingFollowsTheFingerHoweverFastItIs()
    {
        EnterDecorating();
        Player.Drag(2, OnCake(-350, 130), OnCake(350, 130));
        var slow = Decoration.Decorations;
        Player.Drag(0.05f, OnCake(-350, 60), OnCake(350, 60));
        Assert.InRange(slow, 12, 30);
        // The same 700 units in a fortieth of the time must give the same number of splats, give
        // or take 2: spacing goes by distance, not by time.
        Assert.InRange(Decoration.Decorations - slow, slow - 2, slow + 2);

        // Round the side and back to the top, while the other hand rests beside the cake.
        Player.Press(new Vector2(700, 60));
        // The first finger rests beside the cake and must add nothing, nor may it keep the second
        // finger from drawing.
        Assert.Equal(2 * slow, Decoration.Decorations, 2f);
        Player.Press(OnCake(0, -150), finger: 1);
        Player.Move(OnCake(200, -130), finger: 1);
        Player.Release();
        Player.Release(finger: 1);
        Assert.True(Decoration.cakeIcingTools[1].sideIcingSplatPool.Count > 3);
        Assert.True(Sounds.icingUse[0].IsPlaying);
    }

    [Fact]
    public void StampsAreTappedOrCarriedOntoTheCakeAndTheOldestMoves()
    {
        EnterDecorating();
        Choose("Drawers/Stamps", 1);
        // The chosen tool is found by the picture that it shares with the one highlighted button
        // in the drawer.
        var tool = Decoration.cakeStampTools.Single(tool => tool.uiImage == Chosen());
        Player.Tap(OnCake(0, -100));
        // This point is on the side of the cake, where icing holds but stamps do not.
        Assert.Empty(tool.topStampSplatPool);
        for (var i = 0; i < tool.topStampPoolMaximum; i++)
            Player.Tap(OnCake(-200 + 20 * i, 130));
        var oldest = tool.topStampSplatPool.First();
        // The pool is full, so this tap takes the oldest stamp and moves it to the end of the
        // queue instead of making another.
        Player.Tap(OnCake(0, 60));
        Assert.Equal(tool.topStampPoolMaximum, tool.topStampSplatPool.Count);
        Assert.Equal(oldest, tool.topStampSplatPool.Last());

        var before = Decoration.Decorations;
        var stamp = Player.Find("Drawers/Stamps").FindAll<BirthdayCakeDecorationButton>()[3].Object;
        Player.Drag(stamp, OnCake(100, 130));
        Player.Drag(stamp, OnCake(700, 300));
        Player.Wait(0.5f);
        // Two drags but one more decoration: the stamp let go beside the cake does not count.
        Assert.Equal(before + 1, Decoration.Decorations);
        Assert.Empty(Errors);

        static Sprite? Chosen() => Player.Find("Drawers/Stamps").FindAll<BirthdayCakeDecorationButton>()
            .Single(button => button.highlight.Enabled).main.Sprite;
    }

    [Fact]
    public void NobodyLosesACakeToOneTap()
    {
        EnterDecorating();
        Player.Drag(0.5f, OnCake(-200, 130), OnCake(200, 130));
        var decorations = Decoration.Decorations;
        Player.Tap("Clear");
        // Longer than the 5 seconds in which a second tap counts, so the next tap only asks again,
        // and the one right after it empties the cake.
        Player.Wait(7);
        Player.Tap("Clear");
        Assert.Equal(decorations, Decoration.Decorations);
        Player.Tap("Clear");
        Assert.Equal(0, Decoration.Decorations);
    }

    [Fact]
    public void FromAfarNothingIsDecoratedAndTheToolWaits()
    {
        EnterDecorating();
        var ready = Player.Find("Ready");
        Player.Tap(ready);
        // Pressed again straight from code while the view is already moving away, which must not
        // upset the zoom.
        ready.Get<Button>()!.Click();
        Choose("Drawers/Icings", 4);
        Player.Wait(0.5f);
        Player.Tap(OnCake(0, 130));
        Assert.Equal(0, Decoration.Decorations);

        Player.Tap("Go On");
        Player.Wait(0.6f);
        Player.Tap(OnCake(0, 130));
        Assert.Single(Decoration.cakeIcingTools[1].topIcingSplatPool);

        var ends = 0;
        GameController.gameCompleted.FollowAlways(Count);
        Player.Tap("Ready");
        Player.Wait(0.6f);
        Player.DoubleTap("Finish");
        Player.WaitFor("ReplayButton", within: 20);
        GameController.gameCompleted -= Count;
        // Two quick taps on Finish must still complete the game just once.
        Assert.Equal(1, ends);

        void Count() => ends++;
    }

    /// <summary>Every stage helps who waits, but does not go on for ever.</summary>
    [Fact]
    public void WhoWaitsIsShownWhatToDo()
    {
        Enter(BirthdayCakeScene.Name, Activity);
        Player.WaitFor("Mixing/Bowl");
        Player.Wait(1.2f);
        var hand = Stage<GestureHand>();
        Assert.True(hand.IsShowing);
        Player.Tap(Ingredients[2]);
        Assert.True(hand.IsShowing);
        Player.Tap("Zorla");
        Player.Wait(5);
        Assert.True(hand.IsShowing);
        Player.Drag(Ingredients[0], Bowl);
        // The first ingredient is not stirred in yet, so this one is refused and the help has to
        // turn to stirring, with the arrow.
        Player.Drag(Ingredients[0], Bowl);
        Player.Wait(1);
        Assert.True(hand.IsShowing && Player.Sees("Mixing/Arrow"));
        StirIn();
        MixAll();

        Player.WaitFor("Pouring/Hint");
        Pour();
        Player.WaitFor("Baking/Timer");
        Player.Wait(2);
        Assert.True(hand.IsShowing);
        Player.Tap("Baking/Timer");
        Player.Wait(0.5f);
        Assert.True(hand.IsShowing);
        Bake();
        Player.WaitFor("Drawers/Icings");
        Player.Wait(2);
        Assert.True(hand.IsShowing);

        var lines = 0;
        CakeHelp.Helps.FollowAlways(Count);
        Player.Wait(90);
        CakeHelp.Helps -= Count;
        // In 90 seconds without a touch, help is spoken three times and then stops.
        Assert.Equal(3, lines);
        Assert.Empty(Errors);

        void Count(string what) => lines++;
    }

    [Fact]
    public void WhoFollowsTheHandBakesTheCake()
    {
        Enter(BirthdayCakeScene.Name, Activity);
        // The test picks no move itself, so a stage whose hints are missing or misleading would
        // leave the cake unbaked.
        FollowTheHand();
        Assert.Empty(Errors);
    }

    [Fact]
    public void SomeCakesAreBakedByARecipeForTheOven()
    {
        // Restarts with seed 0, 1, 2 and so on until the scene holds an oven stage. It is searched
        // for among inactive objects too, because its turn comes later.
        for (var seed = 0; Scenes.Current.Root.Find<BirthdayCakeOvenStage>(inactive: true) == null; seed++)
        {
            Restart(seed);
            Enter(BirthdayCakeScene.Name, Activity);
        }
        Player.WaitFor("Mixing/Bowl");
        Stage<BirthdayCakeGameController>().ContinueFromPouringStage();
        Bake();
        Player.WaitFor("Drawers/Icings");
        Assert.Empty(Errors);
    }

    /// <summary>A kitchen may ask for four knobs instead of the timer.</summary>
    [Fact]
    public void TheOvenWantsEveryKnobAtTheSymbolOfTheRecipe()
    {
        // Three symbols, shared by all four knobs, so a knob comes round again after three taps.
        var symbols = new BirthdayCakeOvenSymbolGroup(
            [.. new[] { "star", "heart", "cookie" }.Select(name => Resources.Sprite("cake/stamp/" + name)!)]);
        Scenes.Register("Oven", root =>
        {
            var canvas = root.Child("Canvas").With<Canvas>();
            var knobs = Enumerable.Range(0, 4).Select(i =>
            {
                var it = canvas.Child("Knob").At(-600 + 400 * i, 0).Sized(200, 200).Plain(Colour.White);
                return it.Touchable().With(out Button button).Add(new BirthdayCakeOvenKnobGroup
                {
                    knobButton = button, knobImage = it, symbolImage = it.Child("Symbol").Add<Image>(),
                });
            }).ToList();
            canvas.With(new BirthdayCakeOvenStage
            {
                knobs = knobs, symbolGroups = [symbols, symbols, symbols, symbols], hintObject = canvas.Child("Hint").Off(),
                recipeCard = canvas.Child("Card").Add(new BirthdayCakeOvenRecipeCard
                {
                    recipeSymbols = [.. knobs.Select(_ => canvas.Child("Symbol").Add<Image>())],
                }),
            });
        });
        Player.Enter("Oven");
        var baked = 0;
        BirthdayCakeOvenStage.StageComplete.FollowAlways(Count);
        Assert.True(Player.Sees("Hint"));
        var ovenKnobs = Scenes.FindAll<BirthdayCakeOvenKnobGroup>();
        foreach (var knob in ovenKnobs)
        {
            // Leaves each knob one tap short of its target. With three symbols and target 0 it
            // stops at index 2, since (2 + 1) % 3 is 0.
            while ((knob.currentIndex + 1) % symbols.symbolList.Count != knob.targetIndex)
            {
                Player.Tap(knob.Object);
                Player.Wait(0.3f);
            }
        }
        // All turn at once in the end.
        foreach (var knob in ovenKnobs)
            Player.Tap(knob.Object);
        Player.Wait(0.3f);
        Assert.False(Player.Sees("Hint"));
        Player.Wait(1.2f);
        BirthdayCakeOvenStage.StageComplete -= Count;
        // Four knobs come right at the same moment, yet the stage may be completed only once.
        Assert.Equal(1, baked);

        void Count() => baked++;
    }
}
