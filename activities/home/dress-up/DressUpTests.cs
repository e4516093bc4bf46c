/*
 * Plays the dress-up scene with simulated fingers and checks what the wardrobe, the figure and the
 * basket hold afterwards. Enter opens the scene, Player presses, moves and waits, and the helpers
 * look up the running controller at each call, so they never keep one from an earlier scene.
 * Longer tests are put together from Bring, which drags and waits, and Wear, which also checks
 * that the garment has arrived. Play feeds in records made up on the spot, and the last test reads
 * a record without entering the scene.
 */
using System.Numerics;
using App.Tests;
using Engine;
using KVT.VornPlatform.Bridge;
using Newtonsoft.Json.Linq;
using QUIB.Framework;
using static App.Tests.Records;

namespace QUIB.Activities.DressUp;

public class DressUpTests : AppTest
{
    /// <summary>
    /// In the order of the enum's values. The basket test relies on the first entry being the first
    /// kind it throws away.
    /// </summary>
    static readonly DressUpClothesType[] Kinds = Enum.GetValues<DressUpClothesType>();

    /// <summary>
    /// Has to stay clear of the figure, the compartments and the basket, since tests expect a
    /// garment dropped here to be refused.
    /// </summary>
    static readonly Vector2 BesideEverything = new(1170, 300);

    /// <summary>
    /// Fails with an index error when no dress-up scene is running, so a test has to enter one
    /// first.
    /// </summary>
    static DressUpGameController Controller => Scenes.FindAll<DressUpGameController>()[0];

    static SceneObject Basket => Controller.LaundryBasket.Object;

    /// <summary>
    /// Number 0 is the left compartment and 1 the right one, as the scene builds them in this
    /// order; a higher number throws.
    /// </summary>
    static DressUpGameInventoryItem Offered(DressUpClothesType kind, int number = 0) =>
        Controller.InventoryItems.Where(item => item.clothesType == kind).ElementAt(number);

    static DressUpGameClothesPosition Worn(DressUpClothesType kind) => Controller.Character.PositionOf(kind);

    /// <summary>Drags something, and waits until it has come to rest.</summary>
    static void Bring(DressUpClothesPlace from, SceneObject to)
    {
        Player.Drag(from.Object, to, 0.3f);
        // Half a second outlasts both the flight home of 0.25 seconds and the 0.35 seconds in
        // which a new garment grows.
        Player.Wait(0.5f);
    }

    static DressUpClothingData Wear(DressUpClothesType kind, int number = 0)
    {
        // Read before the drag, because the compartment offers something else once its garment is
        // worn.
        var garment = Offered(kind, number).Data!;
        Bring(Offered(kind, number), Worn(kind).Object);
        Assert.Equal(garment, Worn(kind).Data);
        return garment;
    }

    /// <summary>What is worn moves with the figure; what is not lies in the wardrobe, each garment once.</summary>
    [Theory]
    [InlineData("dressup-1")]
    [InlineData("dressup-2")]
    [InlineData("dressup-3")]
    [InlineData("dressup-4")]
    public void AllClothesOfAnActivityCanBeWorn(string activity)
    {
        Enter(DressUpScene.Name, activity);
        foreach (var kind in Kinds)
        {
            var tried = new HashSet<DressUpClothingData>();
            for (var turn = 0; turn < 8; turn++)
            {
                // Takes from the left and the right compartment in turn. Eight turns have to bring
                // at least four different garments, which fails if a compartment keeps offering
                // the same ones.
                var garment = Wear(kind, turn % 2);
                tried.Add(garment);
                Assert.NotNull(garment.skin);
                // The worn garment and the two offered ones have to be three different ones, so
                // nothing that is worn may also lie in the wardrobe.
                Assert.Equal(3, new[] { garment, Offered(kind).Data, Offered(kind, 1).Data }.Distinct().Count());
            }
            Assert.True(tried.Count >= 4);
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void WhatIsDroppedElsewhereComesBack()
    {
        Enter(DressUpScene.Name, "dressup-1");
        foreach (var kind in Kinds)
        {
            var (offered, garment) = (Offered(kind), Offered(kind).Data);
            // Measured before the drag, so that the distance below shows a return to the same
            // place, with 3 units of tolerance.
            var rest = Player.PlaceOf(offered.Clothing.Object);
            Player.Drag(offered.Object, BesideEverything, 0.1f);
            Player.Wait(0.5f);
            Assert.Equal(garment, offered.Data);
            Assert.True(Vector2.Distance(rest, Player.PlaceOf(offered.Clothing.Object)) < 3);
        }
        // Too far off even for the generous reach: from the middle of the shoe area to the lower
        // edge of the hat area it is 124 drawing units, about 285 on the canvas, against a reach
        // of 150.
        Bring(Offered(DressUpClothesType.shoe), Worn(DressUpClothesType.hat).Object);
        Bring(Offered(DressUpClothesType.hat), Worn(DressUpClothesType.shoe).Object);
        Assert.All(Kinds, kind => Assert.Null(Worn(kind).Data));

        var top = Wear(DressUpClothesType.torso);
        // A worn garment that is dropped beside everything goes back to the figure, not to the
        // wardrobe.
        Player.Drag(Worn(DressUpClothesType.torso).Object, BesideEverything);
        Player.Wait(0.5f);
        Assert.Equal(top, Worn(DressUpClothesType.torso).Data);
        // At rest the figure itself shows what is worn, so the draggable picture has to be off
        // again.
        Assert.False(Worn(DressUpClothesType.torso).Clothing.Object.IsActive);
        Assert.Empty(Errors);
    }

    /// <summary>Small hands let go as soon as they have reached somebody.</summary>
    [Fact]
    public void HatsAndShoesThatLandOnTheTummyAreWorn()
    {
        Enter(DressUpScene.Name, "dressup-1");
        // From the middle of the torso area to the edge of either neighbour it is 49.5 drawing
        // units, about 114 on the canvas and thus within the reach of 150. The torso's own
        // position must not take them, as they are of another kind.
        Bring(Offered(DressUpClothesType.hat), Worn(DressUpClothesType.torso).Object);
        Bring(Offered(DressUpClothesType.shoe), Worn(DressUpClothesType.torso).Object);
        Assert.NotNull(Worn(DressUpClothesType.hat).Data);
        Assert.NotNull(Worn(DressUpClothesType.shoe).Data);
        Assert.Null(Worn(DressUpClothesType.torso).Data);
    }

    [Fact]
    public void WhoOnlyTapsIsShownHowToDress()
    {
        Enter(DressUpScene.Name, "dressup-2");
        // A finger that slips has dressed nobody yet.
        Bring(Offered(DressUpClothesType.hat), Offered(DressUpClothesType.shoe).Object);
        AssertTapsCallTheHand(Offered(DressUpClothesType.torso).Object);
        Wear(DressUpClothesType.torso);
        // After one garment has been put on, the same taps must no longer call the hand.
        for (var tap = 0; tap < 3; tap++)
            Player.Tap(Offered(DressUpClothesType.hat).Object);
        Assert.False(Controller.Hand.IsShowing);
    }

    [Fact]
    public void TheBasketTakesWhatNobodyWants()
    {
        Enter(DressUpScene.Name, "dressup-2");
        foreach (var kind in Kinds)
        {
            Wear(kind);
            // Pressed, moved and released one by one, because the stars can only be checked while
            // the garment is still held.
            Player.Press(Player.PlaceOf(Worn(kind).Object));
            Player.Move(Player.PlaceOf(Basket), 0.4f);
            // The first throw ends the hint for good: ThrowIn sets hasUsedLaundryBin, so the stars
            // show for the first kind alone.
            Assert.Equal(kind == Kinds[0], Player.Sees("Laundry Basket/Stars"));
            Player.Release();
            Player.Wait(0.5f);
            Assert.Null(Worn(kind).Data);
            Assert.False(Worn(kind).Clothing.Object.IsActive);

            // Straight from the wardrobe into the basket: the compartment has to replace what was
            // thrown away with a different garment.
            var offered = Offered(kind).Data;
            Bring(Offered(kind), Basket);
            Assert.NotEqual(offered, Offered(kind).Data);
        }
        // Nothing is lost: somebody who throws everything away is offered it again.
        for (var turn = 0; turn < 8; turn++)
            Bring(Offered(DressUpClothesType.hat), Basket);
        Wear(DressUpClothesType.hat);
        Assert.Empty(Errors);
    }

    /// <summary>One hand holds something and forgets it, another one pulls at a hat, and the tablet is put away.</summary>
    [Fact]
    public void OneGarmentIsHeldAtATime()
    {
        Enter(DressUpScene.Name, "dressup-3");
        var (top, hat) = (Offered(DressUpClothesType.torso), Offered(DressUpClothesType.hat));
        Player.Press(Player.PlaceOf(top.Object));
        Player.Move(BesideEverything);
        // The second finger pulls at a hat while the first still holds the top, and must not get
        // hold of it.
        Player.Press(Player.PlaceOf(hat.Object), finger: 1);
        Player.Move(Player.PlaceOf(Worn(DressUpClothesType.hat).Object), finger: 1);
        Assert.True(top.Clothing.Drag.IsHeld);
        Assert.False(hat.Clothing.Drag.IsHeld);
        Player.Release(1);
        // Forty seconds without a movement must not end the drag either.
        Player.Wait(40);
        Assert.True(top.Clothing.Drag.IsHeld);
        // The first finger is never lifted, so it is LookAway alone that has to end the drag.
        // Wearing each kind afterwards shows that no state of the broken drag is left.
        LookAway();
        Player.Wait(0.5f);
        Assert.False(Controller.IsDragging);
        Assert.Null(Worn(DressUpClothesType.hat).Data);
        foreach (var kind in Kinds)
            Wear(kind);
        Assert.Empty(Errors);
    }

    [Fact]
    public void AForgottenGameRemindsEverMoreRarely()
    {
        Enter(DressUpScene.Name, "dressup-4");
        var reminders = 0;
        DressUpGameController.Forgotten.FollowAlways(Count);
        Player.Wait(120);
        // The event is static and outlives the scene, so the handler has to be taken off by hand.
        DressUpGameController.Forgotten -= Count;
        Assert.Equal(3, reminders);
        Wear(DressUpClothesType.torso);
        Assert.Empty(Errors);

        void Count() => reminders++;
    }

    /// <summary>Fingers everywhere, and then somebody plays on.</summary>
    [Theory]
    [InlineData("dressup-1", 1)]
    [InlineData("dressup-4", 2)]
    public void WildHandsLeaveNobodyStuck(string activity, int seed)
    {
        Enter(DressUpScene.Name, activity);
        TakeMenuAway();
        new Toddler(seed).Play(90);
        // Lets the last flights and tweens end before the state is checked.
        Player.Wait(1);
        foreach (var kind in Kinds)
        {
            Wear(kind);
            // Each position is filled, emptied and filled again from the other compartment, which
            // fails if a drag or a position was left blocked.
            Bring(Worn(kind), Basket);
            Assert.Null(Worn(kind).Data);
            Wear(kind, 1);
        }
        Assert.Empty(Errors);
    }

    /// <summary>One pair of shoes, no tops, somebody unknown, and pictures that are missing or no garment of the cast.</summary>
    [Fact]
    public void ActivitiesWithLittleContentGoOn()
    {
        // The first hat has a picture but no skin, the second has both, and the third cannot be
        // loaded. Two hats, one pair of shoes and no top remain.
        Play(("hat_1", "dressup/hanger"), ("hat_2", "dressup/hat/crown"), ("hat_4", "missing"),
            ("shoe_0", "dressup/shoes/ducks"));
        // A kind without garments has its compartments switched off, while a single garment is
        // offered in both.
        Assert.False(Offered(DressUpClothesType.torso).Object.IsActive);
        Assert.Equal(Offered(DressUpClothesType.shoe).Data, Offered(DressUpClothesType.shoe, 1).Data);
        Wear(DressUpClothesType.shoe);
        Assert.Null(Wear(DressUpClothesType.hat).skin);
        // A garment without a skin is shown as a picture on the bone; for one with a skin that
        // picture has to disappear again.
        Assert.True(Player.Sees("hat Picture/Picture"));
        Assert.NotNull(Wear(DressUpClothesType.hat, 1).skin);
        Assert.False(Player.Sees("hat Picture/Picture"));
    }

    [Fact]
    public void WithoutClothesTheGameLeadsBack()
    {
        // Only the background is left in the record, so its Lacks says "clothes" and the game
        // cannot begin.
        Play();
        Player.WaitFor("Sorry", within: 5);
    }

    /// <summary>Plays a record that no catalogue has.</summary>
    static void Play(params (string Key, string Picture)[] clothes)
    {
        Enter(DressUpScene.Name);
        // The new record may only be played once the change into the scene is over.
        Player.WaitUntil(() => !AppController.sceneTransitionInProgress);
        var json = new JObject { ["id"] = "dressup-9", ["character"] = "nobody" };
        foreach (var (key, picture) in clothes.Append(("background_image", "dressup/party")))
            json[key] = Address(picture);
        PlayNew<IGameTemplateDressUpObject>(json);
    }

    [Fact]
    public void ClothesFillTheirOwnDrawers()
    {
        // The numbers have gaps and include 19, the last one that is read. The flags come once as
        // a JSON boolean and once as text, and both have to count.
        var wardrobe = Read<GameTemplateDressUpObject>(Pictures("background_image", "hat_3", "torso_0", "shoe_19"),
            """{"torso_in_front_1":true,"torso_in_front_19":"true"}""");
        Assert.Equal(["hat_3", "torso_0", "shoe_19"], [.. wardrobe.hats, .. wardrobe.torsos, .. wardrobe.shoes]);
        // Flags that are not given are false but still have an entry, so index and number agree
        // from 0 to 19.
        Assert.Equal([1, 19], Enumerable.Range(0, 20).Where(number => wardrobe.torsoInFront[number]));
    }
}
