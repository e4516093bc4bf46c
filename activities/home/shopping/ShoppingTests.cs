/*
 * Plays the shopping game in its scene with simulated fingers, and checks what a child would see
 * and hear. Begin enters the activity, picks a level and waits for the first line; Collect, Count
 * and Pack then carry the game through cart, register and basket, with WaitForRegister and
 * WaitForPacking between them. The helpers keep no state but look up the scene's components at
 * each use, so they fail before the scene is entered. Tests that follow a static signal take their
 * handler off again, because the signal outlives the scene.
 */
using System.Numerics;
using App.Tests;
using Engine;
using QUIB.Framework;
using static App.Tests.Records;

namespace QUIB.Activities.Shopping;

public class ShoppingTests : AppTest
{
    static ShoppingGameController Controller => Scenes.FindAll<ShoppingGameController>()[0];

    static List<ShoppingGameChallenge> List => Controller.CurrentLevel.challenges;

    static ShoppingBanner Banner => Scenes.FindAll<ShoppingBanner>()[0];

    static ShoppingCheckoutTable Table => Scenes.FindAll<ShoppingCheckoutTable>()[0];

    static List<ShoppingItemController> Goods => Scenes.FindAll<ShoppingItemController>();

    static bool CartShows(int goods) => Player.Find("Cart").FindAll<ShoppingItemController>().Count == goods;

    /// <summary>
    /// First throws if no shelf has the id, so a wanted kind that is missing from the shelves fails
    /// the test right here.
    /// </summary>
    static SceneObject ShelfOf(ShoppingItem item) =>
        Scenes.FindAll<ItemShelfController>().First(shelf => shelf.id == item.id).Object;

    /// <summary>
    /// A shelf whose kind appears in no line of the list, neither the current one nor a later one.
    /// It throws when the list wants everything on the shelves.
    /// </summary>
    static SceneObject OtherShelf =>
        Scenes.FindAll<ItemShelfController>().First(shelf => List.TrueForAll(line => line.item.id != shelf.id)).Object;

    static void Begin(string level, string activity = "shopping-1")
    {
        Enter(ShoppingGameScene.Name, activity);
        StartAt(level);
        WaitForList();
    }

    /// <summary>Until everybody has walked in and the first line hangs there.</summary>
    static void WaitForList()
    {
        Player.WaitUntil(() => Player.CanReach("Shelf(Clone)"));
        WaitForLine();
    }

    static void WaitForLine() => Player.WaitUntil(() => !Banner.Animating);

    static void Collect()
    {
        foreach (var line in List)
        {
            // Goods are refused while the banner is still moving to the next line, so dragging
            // early would leave the line short.
            WaitForLine();
            for (var i = 0; i < line.amount; i++)
                Player.Drag(ShelfOf(line.item), Player.PlaceOf("Cart"), 0.3f);
        }
    }

    static void WaitForRegister()
    {
        Player.WaitFor("Checkout");
        WaitForRow();
    }

    static void WaitForRow()
    {
        Player.WaitUntil(() => Table.IsWaiting);
        Player.Wait(0.2f);
    }

    static void Count()
    {
        foreach (var line in List)
        {
            // Rows come in the order of the list, and keys are named after their number: a line of
            // 3 is answered with Key 3. Waiting first makes sure that this line's row is the one
            // being asked about.
            WaitForRow();
            Player.Tap("Key " + line.amount);
        }
    }

    static void WaitForPacking() => Player.WaitFor("Packing");

    static void WaitForGroup()
    {
        // Matches when exactly one group is in the scene and already holds goods. GroupedItem
        // takes the first of them and would throw on an empty group.
        Player.WaitUntil(() => Scenes.FindAll<ShoppingItemGroup>() is [{ listOfGroupedItems.Count: > 0 }] && Table.IsWaiting);
        Player.Wait(0.2f);
    }

    static SceneObject GroupedItem => Scenes.FindAll<ShoppingItemGroup>()[0].listOfGroupedItems[0];

    static void Pack()
    {
        // One drag for each line is enough, whatever its amount, since the whole row follows the
        // thing that is held.
        foreach (var _ in List)
        {
            WaitForGroup();
            Player.Drag(0.3f, Player.PlaceOf(GroupedItem), Player.PlaceOf("Basket"));
        }
    }

    [Theory]
    [InlineData("easy", "shopping-1", 2)]
    [InlineData("medium", "shopping-2", 3)]
    [InlineData("hard", "shopping-3", 3)]
    public void EveryLevelIsPlayedToTheEnd(string level, string activity, int lines)
    {
        Begin(level, activity);
        Assert.Equal(lines, List.Count);
        // No kind may appear in two lines.
        Assert.Equal(lines, List.Select(line => line.item).Distinct().Count());
        Collect();
        WaitForRegister();
        Count();
        WaitForPacking();
        Pack();
        PlayAgain(within: 20);
        // The second round begins on easy whatever was played before, and goes as far as the
        // register. Anything left over from the first round would show up there or among the
        // errors.
        StartAt("easy");
        WaitForList();
        Collect();
        WaitForRegister();
        Assert.Empty(Errors);
    }

    [Fact]
    public void WhoHoldsSomethingAndWaitsIsShownItsPlace()
    {
        Begin("easy");
        Player.Press(Player.PlaceOf(ShelfOf(List[0].item)));
        Player.Move(new Vector2(Screen.Width * 0.1f, Screen.Height * 0.8f));
        var hand = Scenes.Find<GestureHand>()!;
        // The finger stays down all this time: the hand has to come for somebody who is holding a
        // thing, not just for somebody idle.
        Player.Wait(2.5f);
        Assert.True(hand.IsShowing);
        Player.Release();
    }

    [Fact]
    public void OnlyWhatTheListAsksForStaysInTheCart()
    {
        Begin("medium");
        var wanted = ShelfOf(List[0].item);
        Player.Drag(OtherShelf, Player.PlaceOf("Cart"));
        Assert.True(IsHeard("wrong"));
        Player.Drag(wanted, new Vector2(Screen.Width * 0.8f, 60));
        // Flying home takes ShoppingItemController 0.2 seconds, so by now neither the refused
        // thing nor the one dropped beside the cart may be left.
        Player.Wait(0.5f);
        Assert.Empty(Goods);

        Player.Drag(wanted, Player.PlaceOf("Cart"));
        Player.Wait(0.5f);
        Assert.True(CartShows(1));
        // The first line asks for two: one is ticked, one still open.
        Assert.Equal([true, false], Banner.CurrentItems.Select(item => item.IsComplete));
        // The second of two, which completes the line and brings the cart from 1 to 2.
        Player.Drag(wanted, Player.PlaceOf("Cart"));

        // The next line is on its way, so the first one's goods are no longer wanted and the next ones not yet.
        Player.Drag(ShelfOf(List[1].item), Player.PlaceOf("Cart"), 0.2f);
        Player.Wait(0.5f);
        // Still 2, so the thing from the next line was turned down. Once the banner rests, it
        // shows that line's three places.
        Assert.True(CartShows(2));
        WaitForLine();
        Assert.Equal(3, Banner.CurrentItems.Count);
        Assert.Empty(Errors);
    }

    [Fact]
    public void AThingBelongsToTheFirstFingerAndAPauseLetsGoOfIt()
    {
        Begin("easy");
        var (box, other, cart) = (Player.PlaceOf(ShelfOf(List[0].item)), Player.PlaceOf(OtherShelf), Player.PlaceOf("Cart"));
        Player.Press(box);
        Player.Move(cart + new Vector2(0, 200));
        // Finger 1 tries another box, and finger 2 the box whose thing is already held. Neither
        // may bring out a second thing or move the first away from its finger.
        Player.Press(other, finger: 1);
        Player.Move(other + new Vector2(0, -150), finger: 1);
        Player.Press(box, finger: 2);
        Player.Move(box + new Vector2(0, -150), finger: 2);
        var held = Assert.Single(Goods);
        Assert.True(Vector2.Distance(Player.PlaceOf(held.Object), cart + new Vector2(0, 200)) < 2);
        Player.Release(1);
        Player.Release(2);
        Player.Wait(0.5f);
        // Lifting the other fingers must not drop what the first one holds.
        Assert.Equal([held], Goods);

        LookAway();
        Player.Wait(0.5f);
        Player.Drag(ShelfOf(List[0].item), cart);
        Player.Wait(0.5f);
        // Open upwards, as it does not matter here whether the thing that the pause let go of is
        // in the cart as well.
        Assert.True(Player.Find("Cart").FindAll<ShoppingItemController>().Count >= 1);
        Assert.Empty(Errors);
    }

    [Fact]
    public void WhoFollowsTheHandGetsEverythingHome()
    {
        Begin("medium");
        FollowTheHand();
        Assert.Empty(Errors);
    }

    /// <summary>The cart is filled aloud. Then somebody puts the tablet down, and is not talked at for long.</summary>
    [Fact]
    public void TheCartIsCountedAndAForgottenListIsReadEverMoreRarely()
    {
        Begin("medium");
        var (counted, reminders) = (new List<int>(), 0);
        ShoppingGameController.OnNumberVO.FollowAlways(counted.Add);
        ShoppingGameController.OnShoppingHintRequest.FollowAlways(Count);
        Player.Drag(ShelfOf(List[0].item), Player.PlaceOf("Cart"));
        Player.Drag(ShelfOf(List[0].item), Player.PlaceOf("Cart"));
        // Two full minutes without a touch may bring no more than three reminders.
        Player.Wait(120);
        // Two delegates made from the same list's Add compare equal, so this takes off the handler
        // that was added above.
        ShoppingGameController.OnNumberVO -= counted.Add;
        ShoppingGameController.OnShoppingHintRequest -= Count;
        Assert.Equal([1, 2], counted);
        Assert.Equal(3, reminders);

        // Hides the static Count that taps the keys, so inside this test the name means the
        // counting of reminders.
        void Count(int amount, SoundClip name) => reminders++;
    }

    /// <summary>Many small children tap before they drag.</summary>
    [Fact]
    public void WhoOnlyTapsIsShownHowToDrag()
    {
        Begin("easy");
        Player.Wait(2);
        AssertTapsCallTheHand(OtherShelf);
        Assert.Empty(Errors);
    }

    /// <summary>Who brings the wrong goods again and again, or drops a row beside the basket.</summary>
    [Fact]
    public void WhoErrsOnAndOnIsShownTheRightMove()
    {
        Begin("easy");
        var hand = Scenes.Find<GestureHand>()!;
        Err(() => Player.Drag(OtherShelf, Player.PlaceOf("Cart"), 0.3f));
        // The shop must go on as usual after the hand has come to help.
        Collect();
        WaitForRegister();
        Count();
        WaitForPacking();
        WaitForGroup();
        // The place is asked for anew at each try, so the row is seized wherever it stands by
        // then.
        Err(() => Player.Drag(0.3f, Player.PlaceOf(GroupedItem), new(Screen.Width / 2f, 60)));

        void Err(Action how)
        {
            // Three mistakes in a row, each with time for the goods to go back before the next
            // one.
            for (var time = 0; time < 3; time++)
            {
                how();
                Player.Wait(0.6f);
            }
            Assert.True(hand.IsShowing);
        }
    }

    [Fact]
    public void AThingSeizedAsItRidesAwayFromTheTillCanBePacked()
    {
        Begin("easy");
        Collect();
        WaitForRegister();
        Player.Tap("Key " + List[0].amount);
        // Long enough for the row to set off, and short enough to catch a thing on its way.
        Player.Wait(0.2f);
        var thing = Goods.Find(item => item.ID == List[0].item.id)!;
        Player.Press(Player.PlaceOf(thing.Object));
        Player.Move(Player.PlaceOf(thing.Object) + new Vector2(0, 120), 0.1f);
        // The thing is switched off while the finger is still down. Its OnDisable forgets that
        // finger; otherwise BeginDrag would turn away the one that comes to pack it later.
        Player.WaitUntil(() => !thing.Object.IsActive);
        Player.Release();
        WaitForRow();
        Player.Tap("Key " + List[1].amount);
        WaitForPacking();
        WaitForGroup();
        Player.Drag(0.3f, Player.PlaceOf(thing.Object), Player.PlaceOf("Basket"));
        Player.Wait(0.5f);
        // The row left waiting is of another kind, which proves that the seized thing was packed
        // with its row.
        Assert.NotEqual(List[0].item.id, GroupedItem.Get<ShoppingItemController>()!.ID);
    }

    /// <summary>
    /// Each word follows another rule: apple takes an s, strawberry turns its y into ies, peach
    /// takes es, and toy keeps its y after a vowel.
    /// </summary>
    [Theory]
    [InlineData("apple", "apples")]
    [InlineData("strawberry", "strawberries")]
    [InlineData("peach", "peaches")]
    [InlineData("toy", "toys")]
    public void SeveralThingsHaveTheirOwnWord(string one, string several)
    {
        Begin("easy");
        // The picture is borrowed from the list, since just the word matters here.
        Banner.RefreshItems(new() { id = 0, Name = one, Item = List[0].item.Item }, 2);
        Assert.Equal(several, Banner.Name.Content);
    }

    /// <summary>Whatever else there is to say about it.</summary>
    [Fact]
    public void EachNumberIsHeardAfterItsChime()
    {
        Begin("hard");
        var voice = Player.Find<AudioSource>("Sounds/Voice");
        for (var number = 1; number <= List[0].amount; number++)
        {
            Player.Drag(ShelfOf(List[0].item), Player.PlaceOf("Cart"));
            Assert.True(IsHeard("itemCorrect"));
            // Right after the drop the chime is heard, and the voice may still hold an older clip,
            // such as the number before, but not this one. Half a second later it must have
            // changed.
            Assert.NotEqual(Resources.Sound($"numbers/{number}"), voice.Clip);
            Player.Wait(0.5f);
            Assert.Equal(Resources.Sound($"numbers/{number}"), voice.Clip);
        }
    }

    [Fact]
    public void NobodyLaughsWhileTheListIsReadOut()
    {
        Begin("easy");
        var (sounds, laugh) = (Scenes.Find<ShoppingGameSoundBank>()!, Player.Find<AudioSource>("Odrey/Figure/odreyLaugh"));
        Player.Tap("Shopping List");
        Assert.True(sounds.IsSpeaking);
        Player.Tap("Odrey");
        Assert.False(laugh.IsPlaying);
        // While the list is being read, a tap on Odrey gets a silent wave. The same tap gets a
        // laugh once the voice has finished.
        Assert.Equal("Wave", laugh.Object.Parent!.Get<SkeletonGraphic>()!.AnimationName);
        Player.WaitUntil(() => !sounds.IsSpeaking);
        Player.Tap("Odrey");
        Assert.True(laugh.IsPlaying);
    }

    [Fact]
    public void WrongNumbersAreTriedAgainAndAHandHelps()
    {
        Begin("medium");
        Collect();
        WaitForRegister();
        // The first row is answered correctly, to reach the second one, which has three goods and
        // for which 6 is wrong.
        Player.Tap("Key " + List[0].amount);
        WaitForRow();
        var hand = Scenes.Find<GestureHand>()!;
        for (var i = 0; i < 3; i++)
        {
            // Checked before each wrong key, so the hand must stay away after one and two mistakes
            // and come after the third.
            Assert.False(hand.IsShowing);
            Player.Tap("Key 6");
            Assert.True(IsHeard("cashIncorrect"));
            Player.Wait(0.5f);
        }
        Assert.True(hand.IsShowing);
        Assert.True(Table.IsWaiting);

        // Touching them counts them.
        var counted = new List<int>();
        ShoppingGameController.OnNumberVO.FollowAlways(counted.Add);
        foreach (var item in Goods)
            Player.Tap(item.Object);
        // After all three have been counted, touching one again starts over at 1.
        Player.Tap(Goods[0].Object);
        ShoppingGameController.OnNumberVO -= counted.Add;
        Assert.Equal([1, 2, 3, 1], counted);

        Player.Tap("Key " + List[1].amount);
        Assert.True(IsHeard("cashCorrect"));
        // Who is in a hurry need not let the next row arrive.
        Player.WaitUntil(() => Controller.ItemGroups.Count == 3);
        Player.Wait(1.1f);
        // Shows that the next key really is tapped before the row has arrived. The answer must
        // count all the same.
        Assert.False(Table.IsWaiting);
        Player.Tap("Key " + List[2].amount);
        WaitForPacking();
        // Each row has its full amount and stands in the order of the list, so the hasty answer
        // neither lost nor mixed up any goods.
        Assert.Equal(List.Select(line => line.amount), Controller.ItemGroups.Select(group => group.Count));
        Assert.Empty(Errors);
    }

    [Fact]
    public void ARowThatMissesTheBasketGoesBackAndPackedGoodsStay()
    {
        Begin("easy");
        Collect();
        WaitForRegister();
        Count();
        WaitForPacking();
        WaitForGroup();
        var rest = Player.PlaceOf(GroupedItem);
        Player.Drag(0.3f, rest, new(Screen.Width / 2f, 60));
        Assert.True(IsHeard("pick-up"));
        Player.Wait(0.7f);
        Assert.True(Vector2.Distance(rest, Player.PlaceOf(GroupedItem)) < 2);
        Player.Drag(0.3f, rest, Player.PlaceOf("Basket"));
        WaitForGroup();

        // Neither the packed ones nor a second finger move the row.
        rest = Player.PlaceOf(GroupedItem);
        Player.Drag(0.3f, Player.PlaceOf("Basket") + new Vector2(0, 130), new(200, 60));
        Assert.True(Vector2.Distance(rest, Player.PlaceOf(GroupedItem)) < 2);
        var second = Player.PlaceOf(Scenes.FindAll<ShoppingItemGroup>()[0].listOfGroupedItems[1]);
        // The first finger carries the row into the basket while the second pulls one of its
        // things aside. The row must still be packed whole, or the end screen would not come.
        Player.DragTogether(0.3f, [rest, Player.PlaceOf("Basket")], [second, second + new Vector2(-150, -100)]);
        Player.WaitFor("ReplayButton", within: 20);
        Assert.Empty(Errors);
    }

    /// <summary>Lists of an activity may ask for what nobody could find or count.</summary>
    [Fact]
    public void AListOfTheActivityIsMadePlayable()
    {
        Begin("easy");
        var record = (GameTemplateShoppingObject)Controller.activityData!;
        // Lines asking for 9 or 0 and the one without a number fall away. Of the others, 1 banana
        // comes before 2 lemon, although it is written after it.
        record.EasyChallenges = ["9 apple", "2 lemon", "0 pear", "1 banana", "nonsense"];
        record.MediumChallenges = ["1 apple"];
        record.HardChallenges = ["3 green apples"];
        // The changed record takes effect when the activity starts anew.
        App.ReplayActivity();
        Player.Wait(2);
        StartAt("easy");
        WaitForList();
        Assert.Equal([(1, "banana"), (2, "lemon")], List.Select(line => (line.amount, line.item.Name)));
        Collect();
        WaitForRegister();
        Count();
        WaitForPacking();
        Assert.Empty(Errors);
    }

    /// <summary>The shelves have room for seven kinds: what the list asks for must be among them.</summary>
    [Fact]
    public void WhatIsWantedStandsOnTheShelvesHoweverMuchTheShopKnows()
    {
        Begin("easy");
        var record = (GameTemplateShoppingObject)Controller.activityData!;
        for (var more = 0; more < 2; more++)
        {
            // Picture, box and name are added in step. The new kinds stand last in the record,
            // where a plain cut after ShoppingShelvesGrid.Places would lose them first.
            record.Items.Add(record.Items[more]);
            record.ItemBoxes.Add(record.ItemBoxes[more]);
            record.ItemNames.Add("new" + more);
        }
        record.EasyChallenges = record.MediumChallenges = record.HardChallenges = ["1 new0", "2 new1"];
        App.ReplayActivity();
        Player.Wait(2);
        StartAt("easy");
        WaitForList();
        Assert.All(Player.FindAll("Shelf(Clone)"), shelf => Assert.InRange(Player.PlaceOf(shelf).X, 0, Screen.Width));
        Collect();
        WaitForRegister();
    }

    [Fact]
    public void AShopWithoutGoodsSaysSorry()
    {
        // Entered without an activity, so there are no goods. Begin would not do, as it names an
        // activity and waits for shelves.
        Player.Enter(ShoppingGameScene.Name);
        Player.WaitFor("Difficulty Chooser");
        Player.Wait(0.2f);
        Player.Tap("easy");
        Player.WaitFor("Sorry", within: 2);
    }

    /// <summary>Small hands are everywhere, and somebody older helps out now and then.</summary>
    [Theory]
    [InlineData("easy", 1)]
    [InlineData("hard", 2)]
    public void WildTappingNeverLocksTheShop(string level, int seed)
    {
        Begin(level);
        TakeMenuAway();
        // The seed is fixed, so that a failing run can be repeated.
        var toddler = new Toddler(seed);
        // Small hands would also begin anew from the end screen, so they stop as soon as everything is packed.
        var isPacked = false;
        ShoppingBagPhase.OnAllItemsBagged.FollowAlways(Stop);
        // Usually ends early through Stop. If 60 turns are not enough, the wait for the replay
        // button fails.
        for (var turn = 0; turn < 60 && !isPacked; turn++)
        {
            toddler.Play(4);
            HelpOut();
            Player.Wait(1);
        }
        ShoppingBagPhase.OnAllItemsBagged -= Stop;
        Player.WaitFor("ReplayButton", within: 20);
        Assert.Empty(Errors);

        void Stop() => isPacked = true;
    }

    /// <summary>Does one step of whatever is to be done now.</summary>
    static void HelpOut()
    {
        // Tries every line without knowing which one is current, and leaves it to the game to
        // refuse the others. What can be reached is asked anew each time, as a step may end the
        // phase.
        foreach (var line in List)
        {
            if (Player.CanReach("Shelf(Clone)"))
                Player.Drag(ShelfOf(line.item), Player.PlaceOf("Cart"), 0.3f);
            else if (Player.CanReach("Key " + line.amount))
                Player.Tap("Key " + line.amount);
        }
        if (Scenes.FindAll<ShoppingItemGroup>() is [{ listOfGroupedItems: [{ IsActive: true } item, ..] }])
            Player.Drag(0.3f, Player.PlaceOf(item), Player.PlaceOf("Basket"));
    }

    /// <summary>
    /// A kind that lacks some of its parts has to fail while the record is being read, before a
    /// shop could open with it.
    /// </summary>
    [Fact]
    public void ShoppingItemMustBeComplete() =>
        Assert.Throws<ArgumentNullException>(
            () => Read<GameTemplateShoppingObject>(Pictures("item1", "item1box", "item1singularaudio")));
}
