/*
 * Plays the planting game with simulated fingers, from sowing through watering to harvest. Tests
 * set the static mCurrentLevel before they enter the scene, and wait until the first seed box is
 * open before they sow. PlantAll and WaterAll carry the game from one phase to the next, so they
 * have to run in that order; the baskets appear after watering. The remaining tests follow the
 * tutorial's hand, or drag at random to see that the game can still be finished.
 */
using System.Numerics;
using App.Tests;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Planting;

public class PlantingTests : AppTest
{
    static List<PlantMoundController> Mounds => Scenes.FindAll<PlantMoundController>();

    static List<PlantGameSeedboxController> Boxes => Scenes.FindAll<PlantGameSeedboxController>();

    static void PlantAll()
    {
        Player.WaitUntil(() => Boxes is [{ IsOpen: true }, ..]);
        foreach (var mound in Mounds)
        {
            // The box is looked up anew for each mound, so when one runs out of seeds the next
            // that has some takes over.
            Player.Drag(Boxes.First(box => box.HasSeeds).Object, mound.Object, 0.3f);
            Assert.True(mound.IsPlanted);
            Player.Wait(0.4f);
        }
    }

    static void WaterAll()
    {
        Player.WaitFor("Watering Can");
        Player.Wait(0.5f);
        Player.Press("Watering Can");
        foreach (var mound in Mounds)
        {
            // The can stays pressed from mound to mound, because it pours just while it is held. A
            // ripe mound no longer counts as thirsty, so the wait ends with its growth.
            Player.Move(Player.PlaceOf(mound.UnderCan));
            Player.WaitUntil(() => mound.IsRipe, within: 4);
        }
        Player.Release();
        Player.WaitFor("Basket");
        Player.Wait(0.6f);
    }

    static SceneObject BasketFor(PlantFruit fruit) =>
        Scenes.FindAll<PlantGameBasketController>().First(basket => basket.mType == fruit.mType).Object;

    [Theory]
    [InlineData(0, 4)]
    [InlineData(1, 6)]
    [InlineData(2, 9)]
    public void EveryGardenIsPlayedToTheEnd(int level, int mounds)
    {
        PlantGameController.mCurrentLevel.Value = level;
        Enter(PlantingScene.Name, "planting-1");
        Player.WaitUntil(() => Boxes is [{ IsOpen: true }, ..]);
        Assert.Equal(mounds, Mounds.Count);
        PlantAll();
        WaterAll();
        foreach (var mound in Mounds)
        {
            Player.Drag(mound.Fruit!.Object, BasketFor(mound.Fruit), 0.3f);
            Assert.True(mound.Fruit.Harvested);
        }
        Player.Wait(0.5f);
        Assert.All(Scenes.FindAll<PlantingBasket>(), basket => Assert.True(basket.full.ActiveSelf));
        PlayAgain(within: 30);
        // Exactly one controller and an open box show that the new round stands; the level is read
        // after that.
        Player.WaitUntil(() => Scenes.FindAll<PlantGameController>() is [_] && Boxes is [{ IsOpen: true }, ..], within: 15);
        // The level rises by one and stops at 2: 0 gives 1, 1 gives 2, and 2 stays 2.
        Assert.Equal(Math.Min(level + 1, 2), PlantGameController.mCurrentLevel.Value);
        Assert.Empty(Errors);
    }

    /// <summary>Between two rows, water falls on both; over one mound it is the only one.</summary>
    [Fact]
    public void EveryMoundUnderTheSpoutGetsWater()
    {
        PlantGameController.mCurrentLevel.Value = 2;
        Enter(PlantingScene.Name, "planting-1");
        PlantAll();
        Player.WaitFor("Watering Can");
        Player.Wait(0.5f);
        Player.Press("Watering Can");
        // Halfway between the two, both lie within the can's reach of 85. Each gets the full time
        // of every frame, not a share of it, so both ripen in one wait.
        Player.Move((Player.PlaceOf(Mounds[1].UnderCan) + Player.PlaceOf(Mounds[4].UnderCan)) / 2);
        Player.Wait(2.5f);
        Assert.Equal([1, 4], Enumerable.Range(0, 9).Where(i => Mounds[i].IsRipe));
    }

    [Fact]
    public void WhoFollowsTheHandReachesTheEndOfTheLargestGarden()
    {
        PlantGameController.mCurrentLevel.Value = 2;
        Enter(PlantingScene.Name, "planting-1");
        FollowTheHand();
        Assert.Empty(Errors);
    }

    /// <summary>A row of each, in the one order that nobody knows.</summary>
    [Fact]
    public void WhoPlantsTheSecretOrderSeesTheGnome()
    {
        string[] rows = ["Gnome", "Broccoli", "Strawberry"];
        // Tries one seed after another until the boxes offer all three kinds.
        for (var seed = 0; !rows.All(name => Boxes.Exists(box => box.type.name == name)); seed++)
        {
            Restart(seed);
            PlantGameController.mCurrentLevel.Value = 2;
            Enter(PlantingScene.Name, "planting-1");
        }
        Player.WaitUntil(() => Boxes[0].IsOpen);
        // Three mounds to a kind: 0 to 2 get the first name, 3 to 5 the second, 6 to 8 the third.
        for (var i = 0; i < Mounds.Count; i++)
            Player.Drag(Boxes.Find(box => box.type.name == rows[i / 3])!.Object, Mounds[i].Object, 0.3f);
        WaterAll();
        foreach (var mound in Mounds)
            Player.Drag(mound.Fruit!.Object, BasketFor(mound.Fruit), 0.3f);
        Player.WaitUntil(() => Player.PlaceOf("Secret Guest").X > 0, within: 5);
        Player.WaitFor("ReplayButton", within: 30);
    }

    /// <summary>Fingers everywhere, in every phase, and then somebody plays on.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void WildHandsLeaveNobodyStuck(int seed)
    {
        PlantGameController.mCurrentLevel.Value = 1;
        Enter(PlantingScene.Name, "planting-1");
        TakeMenuAway();
        var chance = new Random(seed);
        RunWild();
        PlantTheRest();
        RunWild();
        FollowTheHand();
        Assert.Empty(Errors);

        void PlantTheRest()
        {
            // The wild drags may have planted some mounds already, so the tutorial is asked what
            // is left. While it has no drag to offer, time just passes.
            while (Scenes.Find<WateringCanController>() == null)
            {
                if (Scenes.Find<Tutorial>()?.NextMove is Way.Drag move)
                    Player.Drag(move.Thing, move.Place, 0.3f);
                Player.Wait(0.5f);
            }
        }

        void RunWild()
        {
            // Stops early once the game is won. Next leaves out its upper bound, so a drag takes
            // 0.15 to 0.6 seconds.
            for (var act = 0; act < 60 && !Player.Sees("ReplayButton"); act++)
                Player.DragTogether(0.15f * chance.Next(1, 5), [Anywhere(), Anywhere(), Anywhere()], [Anywhere(), Anywhere()]);
        }

        Vector2 Anywhere() => new(chance.Next(0, Screen.Width), chance.Next(0, Screen.Height));
    }
}
