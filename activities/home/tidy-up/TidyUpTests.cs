/*
 * Plays the tidying-up activity with simulated fingers, in its plain and its Christmas scene, and
 * checks what becomes of the toys, voices and buttons. Tests usually call Begin, which taps the
 * full basket until nine toys lie on the floor, and then carry them home with BringBack or
 * BringAllBack. Basket and ToysOnFloor search the scene at each use, so they follow the game, and
 * the first toy on the floor is another one as soon as the former is back. Waits between the steps
 * give tweens and voices their time.
 */
using System.Numerics;
using App.Tests;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TidyUp;

public class TidyUpTests : AppTest
{
    static TidyUpBasketZone Basket => Scenes.Find<TidyUpBasketZone>()!;

    /// <summary>
    /// A toy is on the floor as long as it has a FloorPlace, also while a finger carries it.
    /// </summary>
    static List<TidyUpSortingItem> ToysOnFloor => Scenes.FindAll<TidyUpSortingItem>().FindAll(toy => toy.FloorPlace != null);

    static Vector2 Beside => new(Screen.Width / 2f, 40);

    /// <summary>Taps the full basket, and waits until the toys lie on the floor.</summary>
    static void Begin(string scene)
    {
        Enter(scene);
        Player.Wait(1);
        Assert.Equal(9, Basket.OwnedItems.Count);
        Player.Tap(Basket.Object);
        Player.Wait(2);
        Assert.Equal(9, ToysOnFloor.Count);
        // Nine different places for nine toys: no two may lie on the same one.
        Assert.Equal(9, ToysOnFloor.Select(toy => toy.FloorPlace).Distinct().Count());
    }

    /// <summary>Opens it first if it is a present.</summary>
    static void BringBack(TidyUpSortingItem toy)
    {
        // A wrapped toy cannot be carried yet: the first touch only opens it, so a drag alone
        // would leave it on the floor.
        if (toy.XmasWrapped)
        {
            Player.Tap(toy.Object);
            Player.Wait(0.6f);
        }
        Player.Drag(toy.Object, Basket.Object, 0.3f);
    }

    static void BringAllBack()
    {
        // Takes whichever toy is first now, until none is left. One that misses keeps its
        // FloorPlace and is simply tried again.
        while (ToysOnFloor is [var toy, ..])
            BringBack(toy);
        Player.WaitFor("ReplayButton", within: 20);
        Assert.All(Scenes.FindAll<TidyUpFriend>(), friend => Assert.Equal("cheer", friend.figure.AnimationName));
    }

    [Theory]
    [InlineData("TidyUp")]
    [InlineData("TidyUpChristmas")]
    public void AllToysComeBackAndAreCounted(string scene)
    {
        var counted = new List<int>();
        // The signal hangs on the class and not on the scene, so the list keeps counting through
        // the replay and has to be taken off at the end.
        TidyUpGameController.CountPlacedToy.FollowAlways(counted.Add);
        Begin(scene);
        BringAllBack();
        Player.Wait(1);
        Player.Tap("ReplayButton");
        Player.WaitForEnd("ReplayButton");
        // The pattern also bears a moment without a basket, where the Basket property would hand
        // out null.
        Player.WaitUntil(() => Scenes.Find<TidyUpBasketZone>() is { OwnedItems.Count: 9 });
        Player.Wait(1);
        Player.Tap(Basket.Object);
        Player.Wait(2);
        BringAllBack();
        TidyUpGameController.CountPlacedToy -= counted.Add;
        // The second round has to count from one again, not go on with ten.
        Assert.Equal([.. Enumerable.Range(1, 9), .. Enumerable.Range(1, 9)], counted);
        Assert.Empty(Errors);
    }

    /// <summary>Beside the basket, thrown at it from afar, or forgotten in the hand while the app was away.</summary>
    [Fact]
    public void ToysThatMissTheBasketFlyBackToTheirPlace()
    {
        Begin("TidyUp");
        var toy = ToysOnFloor.MaxBy(toy => MathF.Abs(toy.Transform.X))!;
        var place = Player.PlaceOf(toy.Object);
        Player.Drag(toy.Object, Beside);
        AssertIsBack();
        // Ends at 30 percent of the way: from x = 100 towards a basket at 500, the finger lets go
        // at 220.
        Player.Drag(toy.Object, Vector2.Lerp(place, Player.PlaceOf(Basket.Object), 0.3f), 0.05f);
        AssertIsBack();

        Player.Press(place);
        Player.Move(Beside);
        Assert.True(toy.Drag.IsHeld);
        // No release follows. The toy has to leave the hand by itself, and BringBack then shows
        // that it can still be picked up.
        LookAway();
        AssertIsBack();
        BringBack(toy);
        Assert.Single(Basket.OwnedItems);
        Assert.Empty(Errors);

        void AssertIsBack()
        {
            Player.Wait(0.6f);
            Assert.True(Vector2.Distance(place, Player.PlaceOf(toy.Object)) < 3);
            Assert.Empty(Basket.OwnedItems);
        }
    }

    [Fact]
    public void TwoHandsCarryTwoToysButNotTheSameOne()
    {
        Begin("TidyUp");
        var (basket, first, second) = (Player.PlaceOf(Basket.Object), ToysOnFloor[0], ToysOnFloor[1]);
        Player.DragTogether(0.4f, [Player.PlaceOf(first.Object), basket], [Player.PlaceOf(second.Object), basket]);
        Assert.Equal(2, Basket.OwnedItems.Count);

        var place = Player.PlaceOf(ToysOnFloor[0].Object);
        // Both fingers grab the same toy, 12 apart, and pull different ways. Three in the basket
        // means that the first finger kept it; had the second taken it, there would still be two.
        Player.DragTogether(0.4f, [place, basket], [place + new Vector2(12, 0), Beside]);
        Assert.Equal(3, Basket.OwnedItems.Count);
        Assert.Empty(Errors);
    }

    [Fact]
    public void EachTapLetsThreeToysOutAgainWhileOthersAreCarried()
    {
        Begin("TidyUp");
        for (var toys = 0; toys < 5; toys++)
            BringBack(ToysOnFloor[0]);
        Player.Wait(1);
        var held = ToysOnFloor[0];
        // Finger 1 keeps its toy in the air, so that the other finger is free for the basket.
        Player.Press(Player.PlaceOf(held.Object), finger: 1);
        Player.Move(Beside, finger: 1);
        // Small fingers slide while they tap.
        var basket = Player.PlaceOf(Basket.Object);
        Player.Drag(0.1f, basket, basket + new Vector2(40, 10));
        Player.Wait(2);
        // Five were back and three come out, which leaves two. The four others, with the one in
        // the hand, and these three make seven, and none may get the place of the carried toy.
        Assert.Equal(2, Basket.OwnedItems.Count);
        Assert.Equal(7, ToysOnFloor.Select(toy => toy.FloorPlace).Distinct().Count());
        Player.Release(finger: 1);
        Player.Wait(1);
        BringAllBack();
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("TidyUp")]
    [InlineData("TidyUpChristmas")]
    public void WhoFollowsTheHandTidiesUp(string scene)
    {
        Enter(scene);
        FollowTheHand();
        Assert.Empty(Errors);
    }

    [Fact]
    public void EachPressOfTheHintButtonIsAnsweredOnceToysLieAbout()
    {
        Enter("TidyUp");
        Player.Wait(2);
        // All toys are still in the basket, so there is nothing to give a hint about. Begin then
        // enters the scene afresh.
        Assert.False(Player.Sees("Hint Button"));
        Begin("TidyUp");
        for (var press = 0; press < 3; press++)
        {
            Player.Wait(4);
            Player.Tap("Hint Button");
            Assert.True(Scenes.FindAll<TidyUpGameSoundBank>()[0].IsSpeaking);
            Assert.True(Scenes.Find<GestureHand>()!.IsShowing);
        }
    }

    [Fact]
    public void WhoOnlyTapsIsShownHowToDrag()
    {
        Begin("TidyUp");
        var hand = Scenes.Find<GestureHand>()!;
        AssertTapsCallTheHand(ToysOnFloor[0].Object);
        BringBack(ToysOnFloor[0]);
        // One toy brought home is enough to send the hand away.
        Assert.False(hand.IsShowing);
    }

    [Fact]
    public void ThePresentOpensUnderTheFirstTouchAndTheNextOneCarriesTheToy()
    {
        Begin("TidyUpChristmas");
        var toy = ToysOnFloor[0];
        // Goes all the way to the basket, and still only unwraps the toy: the touch that opens a
        // present does not carry it.
        Player.Drag(toy.Object, Basket.Object);
        Assert.False(toy.XmasWrapped);
        Assert.Empty(Basket.OwnedItems);
        // At once, without a moment to look at it.
        Player.Drag(toy.Object, Basket.Object, 1);
        Assert.Single(Basket.OwnedItems);
        Assert.Empty(Errors);
    }

    [Fact]
    public void WhatWasInAPresentIsNamedEvenIntoTheCount()
    {
        Begin("TidyUpChristmas");
        BringBack(ToysOnFloor[0]);
        Assert.True(IsHeard("Zorla/1"));
        var next = ToysOnFloor[0];
        Player.Tap(next.Object);
        // Any voice below Sounds/Zorla may say the word, as the first one can still be busy with
        // the count.
        Assert.Contains(Player.Find("Sounds/Zorla").FindAll<AudioSource>(),
            voice => voice.IsPlaying && voice.Clip == Resources.Sound(next.data!.word));
    }

    [Fact]
    public void ToysAreCountedAloudAndWhoOftenMissesIsToldWhereTheyBelong()
    {
        Begin("TidyUp");
        for (var toys = 1; toys <= 3; toys++)
        {
            BringBack(ToysOnFloor[0]);
            Assert.True(Player.Find<AudioSource>($"Sounds/Zorla/{toys}").IsPlaying);
        }
        for (var misses = 1; misses <= 6; misses++)
        {
            Player.Wait(1);
            // Looks before each miss, so the last look comes after five of them. Only the sixth
            // may bring the encouragement, and it is expected at once.
            Assert.False(IsEncouraging());
            Player.Drag(ToysOnFloor[0].Object, Beside, 0.3f);
        }
        Assert.True(IsEncouraging());

        static bool IsEncouraging() =>
            Scenes.FindAll<AudioSource>().Exists(voice => voice.IsPlaying && voice.Object.Name.StartsWith("VOencouragement"));
    }

    /// <summary>The tablet was put down: at the full basket, then with toys all over the floor.</summary>
    [Fact]
    public void AForgottenGameRemindsEverMoreRarely()
    {
        var reminders = 0;
        // Both reminders go into one counter: the first signal is for the full basket, the second
        // for toys on the floor.
        TidyUpGameController.KeepTappingVO.FollowAlways(Count);
        TidyUpGameController.ToysWait.FollowAlways(Count);
        Enter("TidyUp");
        Player.Wait(75);
        Assert.Equal(3, reminders);
        Player.Tap(Basket.Object);
        Player.Wait(75);
        // Three more in the same 75 seconds: the pauses have grown during the first wait, and the
        // tap makes them start short again.
        Assert.Equal(6, reminders);
        TidyUpGameController.KeepTappingVO -= Count;
        TidyUpGameController.ToysWait -= Count;
        BringAllBack();
        Assert.Empty(Errors);

        void Count() => reminders++;
    }

    /// <summary>Fingers everywhere, and then somebody tidies up all the same.</summary>
    [Theory]
    [InlineData("TidyUp", 1)]
    [InlineData("TidyUp", 2)]
    [InlineData("TidyUpChristmas", 3)]
    [InlineData("TidyUpChristmas", 4)]
    public void WildHandsLeaveNobodyStuck(string scene, int seed)
    {
        Enter(scene);
        // The seed makes the same wild hands come again, so a failure can be repeated.
        var chance = new Random(seed);
        for (var act = 0; act < 150 && !Player.Sees("ReplayButton"); act++)
        {
            if (chance.Next(3) == 0)
                Player.Tap(Anywhere());
            else
                Player.DragTogether(0.15f * chance.Next(1, 5), [Anywhere(), Anywhere(), Anywhere()], [Anywhere(), Anywhere()]);
        }
        Player.Wait(3);
        // With every toy in the basket BringAllBack would find nothing to carry and wait for a
        // button in vain, so the basket is tapped first.
        if (ToysOnFloor.Count == 0 && Basket.OwnedItems.Count == 9 && !Player.Sees("ReplayButton"))
        {
            Player.Tap(Basket.Object);
            Player.Wait(2);
        }
        if (!Player.Sees("ReplayButton"))
            BringAllBack();
        Assert.Empty(Errors);

        // But not on the way back.
        Vector2 Anywhere() => new(chance.Next(0, Screen.Width), chance.Next(0, Screen.Height - 160));
    }
}
