/*
 * Plays the smoothie game from outside, with fingers on the screen, and judges it by its phases,
 * sounds, hints and logged errors. Begin enters an activity and waits until phase 1 has its food;
 * MakeSmoothie then goes from there to the glass in the customer's hand, in phase 5. The lookups
 * at the top search the running scenes at each use, so they must be called while the game is open.
 * The waits between touches give the game's own animations their time, and shortening them can
 * make a touch come before its thing is there.
 */
using System.Numerics;
using App.Tests;
using Engine;
using QUIB.Framework;
using static App.Tests.Records;

namespace QUIB.Activities.Smoothie;

public class SmoothieMakerTests : AppTest
{
    /// <summary>
    /// A spot where nothing accepts what is dropped; the tests use it for misses.
    /// </summary>
    static readonly Vector2 Aside = new(Screen.Width * 0.12f, Screen.Height * 0.75f);

    /// <summary>Higher up lie the ways out.</summary>
    static readonly float AboveGame = Screen.Height * 0.85f;

    /// <summary>
    /// Searched anew at each call, because playing again brings another controller. It throws while
    /// there is none.
    /// </summary>
    static SmoothieMakerGameController Controller => Scenes.FindAll<SmoothieMakerGameController>()[0];

    static SmoothieMakerBlender Blender => Scenes.FindAll<SmoothieMakerBlender>()[0];

    /// <summary>
    /// Counts from 0 in the order FindAll gives; a number past the last food throws.
    /// </summary>
    static SceneObject Food(int number) => Scenes.FindAll<SmoothieMakerFoodIngredient>()[number].Object;

    static SceneObject Bottle(int number) => Scenes.FindAll<SmoothieMakerLiquidIngredient>()[number].Object;

    static SceneObject Decoration(int number) => Scenes.FindAll<SmoothieMakerDecorationIngredient>()[number].Object;

    static SmoothieMakerGameSoundBank Bank => Scenes.FindAll<SmoothieMakerGameSoundBank>()[0];

    static SmoothieMakerGlass Glass => Scenes.FindAll<SmoothieMakerGlass>()[0];

    /// <summary>Opens the game and waits until the food has come.</summary>
    static void Begin(string activity)
    {
        Enter(SmoothieMakerScene.Name, activity);
        WaitForFood();
    }

    static void WaitForFood()
    {
        WaitForPhase(1);
        // Phase 1 begins before the food is there: the blender starts to fall after 1.5 s and
        // takes 1 s, and the shelf slides in after that.
        Player.Wait(5);
    }

    /// <summary>
    /// Waits for exactly this phase. If the game has already gone past it, the wait runs into its
    /// limit.
    /// </summary>
    static void WaitForPhase(int phase) => Player.WaitUntil(() => Controller.currentPhase == phase, within: 12);

    /// <summary>
    /// Expects phase 1 with its shelf in view, and at least one food, since the first food is what
    /// offers the OK button. It returns once the glass is dropped, before the customer has drunk.
    /// </summary>
    static void MakeSmoothie(int foods)
    {
        for (var i = 0; i < foods; i++)
            Player.Drag(Food(i), Blender.Object, 0.3f);
        // A food needs 0.2 s to the jar's mouth and 0.3 s down into it, so the last one has landed
        // before the tap.
        Player.Wait(0.6f);
        Player.Tap("Ingredients/OK");
        // The tap swaps the shelves, and the bottles must have slid in before one can be taken.
        Player.Wait(1);
        Player.Drag(Bottle(0), Blender.Object);

        WaitForPhase(2);
        // The lid takes 0.35 s to grow to its full size.
        Player.Wait(0.6f);
        Player.Drag("Lid", "Blender");

        WaitForPhase(3);
        Player.Wait(2);
        Player.Drag("Pitcher", "Glass");

        WaitForPhase(4);
        // The shelf of decorations starts to slide in about 1 s into the phase: 0.5 s of delay,
        // then half the zoom.
        Player.Wait(2);
        Player.Drag(Decoration(0), Glass.Object);
        Player.Wait(0.6f);
        Player.Tap("Decorating/OK");

        WaitForPhase(5);
        Player.Wait(0.6f);
        Player.Drag("Glass", "Hand");
    }

    [Fact]
    public void WhoTapsTheBoothNeedsNotWaitForTheGreeting()
    {
        // Entered without Begin, which would wait until the greeting is over. The tap must bring
        // phase 1 within a second.
        Enter(SmoothieMakerScene.Name);
        // The customer has just arrived.
        Player.Wait(3.4f);
        Player.Tap("Arrival/Booth");
        Player.WaitUntil(() => Controller.currentPhase == 1, within: 1);
        WaitForFood();
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("smoothie-1", 1)]
    [InlineData("smoothie-2", 2)]
    [InlineData("smoothie-3", 3)]
    public void EveryActivityIsPlayedToTheEndAndEndsInABurp(string activity, int foods)
    {
        Begin(activity);
        var customer = Scenes.FindAll<SmoothieMakerCharacterAnimations>()[0].characterPrefix;
        var burps = 0;
        // The signal is static and outlives the scene, so Count has to be taken off again below,
        // or it would hang on after this test.
        SmoothieMakerCharacterAnimations.ChracterBurp.FollowAlways(Count);
        MakeSmoothie(foods);
        Player.WaitUntil(() => Bank.CharacterBurp.IsPlaying);
        // Drinking ends with the level multiplied by 0, so the comparison can be exact.
        Assert.Equal(0, Glass.drink.Level);
        Player.WaitUntil(() => Bank.CharacterLaugh.IsPlaying);
        Player.WaitUntil(() => Bank.QuenbyLaugh.IsPlaying);
        Assert.Equal(1, burps);
        SmoothieMakerCharacterAnimations.ChracterBurp -= Count;
        PlayAgain(within: 20);

        // The pattern asks for a single controller that stands at phase 0, so the wait goes on
        // while the old round is still there or none is.
        Player.WaitUntil(() => Scenes.FindAll<SmoothieMakerGameController>() is [{ currentPhase: 0 }], within: 15);
        WaitForFood();
        Assert.NotEqual(customer, Scenes.FindAll<SmoothieMakerCharacterAnimations>()[0].characterPrefix);
        Assert.Empty(Errors);

        void Count() => burps++;
    }

    [Fact]
    public void WhoHoldsSomethingAndWaitsIsShownItsPlace()
    {
        Begin("smoothie-1");
        // The finger stays down from here to Release: the hint has to come while the food is held,
        // not after a drop.
        Player.Press(Player.PlaceOf(Food(3)));
        Player.Move(new Vector2(Screen.Width * 0.1f, Screen.Height * 0.8f));
        var hand = Scenes.Find<GestureHand>()!;
        Player.Wait(2.5f);
        Assert.True(hand.IsShowing);
        Player.Release();
    }

    [Fact]
    public void TheGreenButtonBeckonsOnceNothingMoreIsAdded()
    {
        Begin("smoothie-1");
        var button = Player.Find<SmoothieMakerOkButton>("Ingredients");
        Player.Drag(Food(0), Blender.Object);
        Player.Wait(5);
        Player.Drag(Food(1), Blender.Object);
        // The second food starts the waiting time anew: 10 s after the first but 5 s after the
        // second there is no pulse yet. It has to begin by 6.5 s.
        Player.Wait(5);
        Assert.False(button.IsPulsing);
        Player.Wait(1.5f);
        Assert.True(button.IsPulsing);
        Player.Drag(Food(2), Blender.Object);
        Player.Wait(1);
        Assert.False(button.IsPulsing);
        // Stopping in the middle of a pulse must not leave the button too large or too small.
        Assert.Equal(1, button.Transform.UniformScale);
    }

    [Fact]
    public void WhoAsksIsToldAndShown()
    {
        Begin("smoothie-1");
        // Without this wait, speech from the start of the phase would satisfy the check below.
        Player.WaitUntil(() => !Bank.IsSpeaking);
        Player.Tap("Hint Button");
        Assert.True(Bank.IsSpeaking);
        Assert.True(Scenes.Find<GestureHand>()!.IsShowing);
    }

    /// <summary>At each step the child first tries whatever else there is.</summary>
    [Fact]
    public void AChildWhoDoesEverythingWrongFirstGetsThereToo()
    {
        Begin("smoothie-1");
        Player.Drag(Food(0), Aside);
        Assert.True(Bank.itemPlacedIncorrectly.IsPlaying);
        // Neither taps nor a drop on another food put anything into the blender.
        Player.Tap(Food(1));
        Player.Tap("Blender");
        Player.Drag(Food(2), Player.PlaceOf(Food(4)));
        Assert.Empty(Blender.foodInBlender);
        // Two hands take two things, but the second stays on the shelf.
        var jar = Player.PlaceOf(Blender.Object);
        Player.DragTogether(0.4f, [Player.PlaceOf(Food(3)), jar], [Player.PlaceOf(Food(5)), jar]);
        Assert.Single(Blender.foodInBlender);
        // The app is left while a finger holds something.
        Player.Press(Player.PlaceOf(Food(6)));
        Player.Move(jar);
        LookAway();
        Player.Wait(0.6f);
        // The food held while the app was left does not count. One from the two hands and this one
        // twice make 3, so the same food may go in more than once.
        Player.Drag(Food(6), Blender.Object);
        Player.Drag(Food(6), Blender.Object);
        Assert.Equal(3, Blender.foodInBlender.Count);
        Player.Wait(0.6f);
        Player.DoubleTap("Ingredients/OK");

        Player.Wait(1);
        Player.Drag(Bottle(2), Aside);
        Player.Wait(0.5f);
        Player.Drag(Bottle(2), Blender.Object);
        // Comes while the first bottle is at work; by then LiquidStageComplete has locked them
        // all.
        Player.Drag(Bottle(1), Blender.Object, 0.1f);

        WaitForPhase(2);
        Player.Wait(0.6f);
        Player.Drag("Lid", Aside);
        // Caught on its way back, it follows the finger.
        Player.Wait(0.1f);
        Player.Drag("Lid", "Blender", 0.3f);
        Player.Wait(0.5f);
        // LidPlaced glides the lid home in 0.2 s, so after 0.5 s the two places all but coincide.
        Assert.True(Vector2.Distance(Player.PlaceOf("Blender/Lid Place"), Player.PlaceOf("Lid")) < 2);

        WaitForPhase(3);
        Player.Wait(2);
        Player.Tap("Glass");
        // The pitcher is tapped here and never dragged, and the phase must end all the same.
        Player.Tap("Pitcher");
        Player.Tap("Pitcher");

        WaitForPhase(4);
        Player.Wait(2);
        Player.Drag(Decoration(0), Aside);
        Assert.False(Player.Sees("Glass/Decoration"));
        Player.Drag(Decoration(1), Glass.Object);
        Player.Drag(Decoration(2), Glass.Object);
        // The second decoration replaces the first, so the glass has to show the picture of the
        // last one.
        var last = Decoration(2).Get<SmoothieMakerDecorationIngredient>()!;
        Assert.Equal(last.InGlassSprite, Player.Find<Image>("Glass/Decoration").Sprite);
        Player.Wait(0.6f);
        Player.DoubleTap("Decorating/OK");
        Player.Drag(Decoration(3), Glass.Object, 0.2f);

        WaitForPhase(5);
        Player.Wait(0.6f);
        Player.Drag("Glass", "Quenby");
        Player.Drag("Glass", "Hand");
        Player.WaitFor("ReplayButton", within: 25);
        Assert.Empty(Errors);
    }

    /// <summary>Somebody very small pulls at whatever is there, with one hand or two, and comes to the end too.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void WildHandsNeverLockTheBooth(int seed)
    {
        Begin("smoothie-2");
        // A fixed seed draws the same numbers in each run, which helps to repeat a failure.
        var chance = new Random(seed);
        for (var act = 0; act < 600 && !Player.Sees("ReplayButton"); act++)
        {
            // Collected afresh for each act, since things come, go and move. Places off the screen
            // or near the ways out are dropped, so that the wild hands stay in the game.
            var things = Scenes.FindAll<IPointerClick>().OfType<Component>().Select(it => Player.PlaceOf(it.Object))
                .Where(place => place.X > 0 && place.Y > 0 && place.X < Screen.Width && place.Y < AboveGame).ToArray();
            var (one, other) = (Thing(), Thing());
            // Next(6) gives 0 to 5: one act in six is a double tap, one a swap with two hands, and
            // four are single drags.
            switch (chance.Next(6))
            {
                case 0:
                    Player.DoubleTap(one);
                    break;
                case 1:
                    Player.DragTogether(chance.NextSingle() * 0.5f, [one, other], [other, one]);
                    break;
                default:
                    Player.Drag(chance.NextSingle() * 0.5f, one, other);
                    break;
            }

            // With nothing to touch, Aside keeps the index from reaching into an empty array.
            Vector2 Thing() => things.Length == 0 ? Aside : things[chance.Next(things.Length)];
        }
        Player.WaitFor("ReplayButton", within: 25);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ASmoothieHasTheColourOfMostOfItsFood()
    {
        Colour red = "#ff0000", blue = "#0000ff", white = "#ffffff";
        // In a tie the colour that comes later wins here: red, blue gives blue. No food at all
        // gives white.
        foreach (var (foods, smoothie) in new (Colour[], Colour)[]
        {
            ([red, red, blue], red),
            ([red, blue], blue),
            ([red, blue, red, blue], blue),
            ([white, white, red], red),
            ([red, white, white], white),
            ([], white),
        })
            Assert.Equal(smoothie, SmoothieMakerBlender.GetFinalColor(foods));
    }

    [Fact]
    public void WhoFollowsTheHandMakesASmoothie()
    {
        Begin("smoothie-1");
        FollowTheHand();
        Assert.Empty(Errors);
    }

    [Fact]
    public void WhoOnlyTapsIsShownHowToDrag()
    {
        Begin("smoothie-1");
        Player.Tap(Blender.Object);
        AssertTapsCallTheHand(Food(0));
        Assert.Empty(Errors);
    }

    [Fact]
    public void ABoothWithoutIngredientsSaysSorry()
    {
        Player.Enter(SmoothieMakerScene.Name);
        Player.WaitFor("Sorry", within: 2);
    }

    [Fact]
    public void SmoothieIngredientWithoutColourIsLeftOut()
    {
        // Foods 1 and 3 have both pictures, but 3 alone has a colour.
        var record = Read<GameTemplateSmoothieMakerObject>(
            Pictures("food_ingredient_base_1", "food_ingredient_drag_1", "food_ingredient_base_3", "food_ingredient_drag_3"),
            """{"food_ingredient_colour_3":"e8534c","food_ingredient_name_3":"strawberry","character_hat_offset":"1.5,x"}""");

        // Number 3 moves up to index 0 in each list. The lists must stay in step, because
        // MakeIngredients reads them with one index.
        Assert.Equal(["food_ingredient_base_3"], record.FoodBaseItems);
        Assert.Equal(["#e8534c"], record.FoodColours);
        Assert.Equal(["strawberry"], record.FoodNames);
        // The part that is no number becomes 0, and the readable 1.5 is kept.
        Assert.Equal(new(1.5f, 0), record.CharacterHatOffsetVector);
    }
}
