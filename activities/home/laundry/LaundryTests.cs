/*
 * Plays the laundry game through simulated fingers and checks counts, places and pictures on the
 * way. Begin opens a level and waits for the first piece, Bring drags the offered piece to a
 * place, and WashAll empties the basket and waits for the clothesline. The properties at the top
 * look at the running game anew at each use, so a test that needs a piece or its resting place
 * later must keep it before it moves. Only the last test reads a record without playing.
 */
using System.Numerics;
using App.Tests;
using Engine;
using Newtonsoft.Json.Linq;
using QUIB.Framework;
using static App.Tests.Records;

namespace QUIB.Activities.Laundry;

public class LaundryTests : AppTest
{
    /// <summary>
    /// Looked up at each use, so a test that plays again does not hold on to the controller of the
    /// round before.
    /// </summary>
    static LaundryGameController Controller => Scenes.FindAll<LaundryGameController>()[0];

    static SceneObject Machine => Controller.Machine.Object;

    /// <summary>
    /// Any state but Washing gives the clothesline, also while the machine still runs.
    /// </summary>
    static LaundrySource Source => Controller.State == LaundryGameState.Washing ? Controller.WashBasket : Controller.Clothesline;

    /// <summary>
    /// Changes as soon as a piece is accepted, and is null when the source is empty.
    /// </summary>
    static LaundryItem Piece => Source.NextItem!;

    static SceneObject RightBasket => Controller.GetCorrectBasketForItem(Piece)!.Object;

    /// <summary>
    /// Needs at least two baskets; First throws when there is no other.
    /// </summary>
    static SceneObject WrongBasket => Controller.SortBaskets.First(basket => basket.Object != RightBasket).Object;

    /// <summary>Chooses a level and waits until the child may take the first piece.</summary>
    static void Begin(string activity, string level)
    {
        Enter(LaundryGameScene.Name, activity);
        StartAt(level);
        // A closed basket answers a drag only with a squash and gives no piece away, so earlier
        // drags would do nothing.
        Player.WaitUntil(() => Controller.WashBasket.IsOpen);
    }

    static void Bring(SceneObject place)
    {
        // A piece takes 0.35 seconds to come up out of the basket. The place was worked out by the
        // caller before this wait, the piece only after it.
        Player.Wait(0.4f);
        Player.Drag(Piece.Object, place, 0.3f);
    }

    static void WashAll()
    {
        while (Controller.WashBasket.Count > 0)
            Bring(Machine);
        // The wash alone takes 13.3 seconds: 0.5 + 1 + 0.3 for door and button, 0.5 + 4 for the
        // water and 7 for the spin. The rest is room for hanging up the clothes.
        Player.WaitUntil(() => Controller.Clothesline.IsOpen, within: 25);
    }

    static void AssertIsBack(LaundryItem piece, Vector2 rest)
    {
        // The flight back takes 0.4 seconds, so the piece is at rest by then.
        Player.Wait(0.7f);
        Assert.Equal(piece, Piece);
        Assert.True(Vector2.Distance(rest, Player.PlaceOf(piece.Object)) < 20);
    }

    /// <summary>Somebody may write only one kind of washing, and clothes that nobody has.</summary>
    [Fact]
    public void WashingForOneLevelNeedsNoChoice()
    {
        Enter(LaundryGameScene.Name);
        Player.Wait(1);
        var json = new JObject { ["id"] = "laundry-9", ["title"] = "Few", ["character_clothes"] = "Armour" };
        foreach (var (number, kind) in new[] { "sock", "trousers" }.Index())
        {
            // Index counts from 0 and the keys from 1. The number ties them together: med_item1 is
            // of type1 and so belongs in sortBasket_type1.
            json["sortBasket_type" + (number + 1)] = Address("laundry/basket/" + kind);
            json["med_item" + (number + 1)] = Address("laundry/item/" + kind);
        }
        PlayNew<IGameTemplateLaundryObject>(json);
        // Only medium pieces are given, so there is no level to choose.
        Assert.False(Player.Sees("Difficulty Chooser"));
        Player.WaitUntil(() => Controller.WashBasket.IsOpen);
        WashAll();
        Assert.Equal(2, Controller.SortBaskets.Count);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("laundry-1", "easy", 6)]
    [InlineData("laundry-2", "medium", 10)]
    [InlineData("laundry-3", "hard", 10)]
    public void EveryLevelIsPlayedToTheEnd(string activity, string level, int pieces)
    {
        Begin(activity, level);
        Assert.Equal(pieces, Controller.WashBasket.Count);
        WashAll();
        // The right basket is worked out anew for each piece.
        while (Controller.Clothesline.Count > 0)
            Bring(RightBasket);
        // A basket counts a piece when its leap begins, so there is no need to wait for the last
        // landing.
        Assert.Equal(pieces, Controller.SortBaskets.Sum(basket => basket.Count));
        // Whole division drops the remainder: 6 pieces allow 2 or 3 in a basket, 10 allow 3 or 4.
        Assert.All(Controller.SortBaskets, basket => Assert.InRange(basket.Count, pieces / 3, pieces / 3 + 1));
        PlayAgain(within: 20);
        // The pattern holds only when there is exactly one controller and its basket is open.
        Player.WaitUntil(() => Scenes.FindAll<LaundryGameController>() is [{ WashBasket.IsOpen: true }], within: 15);
        Bring(Machine);
        Assert.Equal(1, Controller.Machine.Count);
        Assert.Empty(Errors);
    }

    [Fact]
    public void WhoFollowsTheHandReachesTheEnd()
    {
        Begin("laundry-3", "hard");
        FollowTheHand();
        Assert.Empty(Errors);
    }

    /// <summary>Somebody has put the tablet down, or waits with a finger on the shirt.</summary>
    [Fact]
    public void AForgottenGameRemindsEverMoreRarely()
    {
        Begin("laundry-1", "easy");
        Bring(Machine);
        var reminders = 0;
        LaundryGameController.OnInactivity.FollowAlways(Count);
        Player.Wait(90);
        LaundryGameController.OnInactivity -= Count;
        Assert.Equal(3, reminders);
        Assert.True(Player.Sees("Hints/Hint"));

        Player.Hold(Player.PlaceOf(Piece.Object), 30);
        Assert.Equal(3, reminders);
        // A long hold must leave the piece free to be dragged; with the one washed earlier that
        // makes two.
        Bring(Machine);
        Assert.Equal(2, Controller.Machine.Count);

        void Count() => reminders++;
    }

    [Fact]
    public void WhatIsDroppedBesideItsPlaceComesBackAndSoDoesTheHand()
    {
        Begin("laundry-1", "easy");
        var (piece, rest) = (Piece, Player.PlaceOf(Piece.Object));
        // A corner where nothing takes the piece.
        Player.Drag(piece.Object, new Vector2(Screen.Width - 60, 60), 0.1f);
        AssertIsBack(piece, rest);
        Assert.True(Player.Sees("Hints/Hint"));
        // The drag begins on the basket and not on the piece: LaundrySource puts the piece into
        // the hand.
        Player.Drag("Wash Basket/Front", new Vector2(Screen.Width - 60, 60));
        AssertIsBack(piece, rest);
        Assert.True(Vector2.Distance(rest, Player.PlaceOf("Hints/Hint")) < 20);
        WashAll();

        (piece, rest) = (Piece, Player.PlaceOf(Piece.Object));
        Player.Drag(piece.Object, WrongBasket);
        AssertIsBack(piece, rest);
        Bring(RightBasket);
        // Of six pieces one has gone. The drop on the wrong basket took none.
        Assert.Equal(5, Controller.Clothesline.Count);
        Assert.Empty(Errors);
    }

    [Fact]
    public void TheBasketLooksEmptyWithoutItsLastPieceAndFullAgainWhenThatComesBack()
    {
        Begin("laundry-1", "easy");
        while (Controller.WashBasket.Count > 1)
            Bring(Machine);
        var basket = Controller.WashBasket;
        Player.Wait(0.5f);
        // Pressed and moved in steps instead of dragged, so that the basket can be looked at while
        // the piece is still held.
        Player.Press(Player.PlaceOf(Piece.Object));
        Player.Move(new Vector2(Screen.Width - 60, 60));
        // The picture changes when the first squash ends, after 0.15 seconds. A held piece still
        // counts, so the basket knows its last one by a count of 1.
        Player.Wait(0.3f);
        Assert.Equal(basket.EmptySprite, basket.BasketImage.Sprite);
        Player.Release();
        // The full picture is back after 0.35 seconds: 0.2 for the flight and 0.15 for the squash.
        Player.Wait(0.7f);
        Assert.Equal(basket.DefaultSprite, basket.BasketImage.Sprite);
        Bring(Machine);
        Assert.Equal(6, Controller.Machine.Count);
    }

    /// <summary>Two hands pull at the basket, and a pause takes the piece out of them.</summary>
    [Fact]
    public void APieceBelongsToOneFingerAndAPauseLetsGoOfIt()
    {
        Begin("laundry-2", "easy");
        var (piece, rest) = (Piece, Player.PlaceOf(Piece.Object));
        var machine = Player.PlaceOf(Machine);
        // The second finger pulls at the basket while the first holds the piece. PullOut ignores
        // it then, so the piece still reaches the machine.
        Player.DragTogether(0.4f, [rest, machine], [Player.PlaceOf("Wash Basket/Front"), new Vector2(Screen.Width - 60, 60)]);
        Assert.Equal(1, Controller.Machine.Count);

        Player.Wait(0.5f);
        (piece, rest) = (Piece, Player.PlaceOf(Piece.Object));
        Player.Press(rest);
        Player.Move(rest + new Vector2(-60, 200));
        // Makes sure that the piece really is in the hand, or its return would prove nothing about
        // the pause.
        Assert.True(piece.Drag.IsHeld);
        LookAway();
        AssertIsBack(piece, rest);
        Bring(Machine);
        Assert.Equal(2, Controller.Machine.Count);
        Assert.Empty(Errors);
    }

    [Fact]
    public void WhoOnlyTapsIsShownHowToDragAgain()
    {
        Begin("laundry-1", "easy");
        // A tap beside everything must not bring the onboarding back; taps on the piece must.
        Player.Tap(new Vector2(Screen.Width - 60, 60));
        Assert.False(Controller.Tutorial.IsOnboardingRunning());
        for (var tap = 0; tap < 3; tap++)
        {
            Player.Wait(0.6f);
            Player.Tap(Piece.Object);
        }
        Assert.True(Controller.Tutorial.IsOnboardingRunning());
        Bring(Machine);
        Assert.False(Controller.Tutorial.IsOnboardingRunning());
    }

    /// <summary>Fingers everywhere, in every phase, and then somebody plays on.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void WildHandsLeaveNobodyStuck(int seed)
    {
        Begin("laundry-3", "medium");
        // The seed makes a run repeatable.
        var chance = new Random(seed);
        RunWild(60);
        WashAll();
        RunWild(60);
        while (Controller.Clothesline.Count > 0)
            Bring(RightBasket);
        Player.WaitFor("ReplayButton", within: 20);
        Assert.Empty(Errors);

        void RunWild(int acts)
        {
            // No new act begins with two pieces or fewer left, which keeps some for the orderly
            // play that follows.
            for (var act = 0; act < acts && Source.Count > 2; act++)
                Player.DragTogether(0.15f * chance.Next(1, 5), [Anywhere(), Anywhere(), Anywhere()], [Anywhere(), Anywhere()]);
        }

        // But not on the way back.
        Vector2 Anywhere() => new(chance.Next(0, Screen.Width), chance.Next(0, Screen.Height - 260));
    }

    [Fact]
    public void LaundryIsSortedByWhatItsKeySays()
    {
        // The level in an item's key decides what its number means: easy a colour, med a type,
        // hard a pattern. A basket's key names its kind outright.
        var record = Read<GameTemplateLaundryObject>(
            Pictures("sortBasket_colour1", "easy_item1", "med_item1", "hard_item1", "hard_item2"));

        // The order is colour, pattern, type and then the key itself.
        Assert.Equal(new("colour1", "none", "none", "sortBasket_colour1"), record.BasketKeyFilterPairs["sortBasket_colour1"]);
        Assert.Equal(
            [new("colour1", "none", "none", "easy_item1"), new("none", "none", "type1", "med_item1"),
                new("none", "pattern1", "none", "hard_item1"), new("none", "pattern2", "none", "hard_item2")],
            record.ItemKeyFilterPairs.Values);
    }
}
