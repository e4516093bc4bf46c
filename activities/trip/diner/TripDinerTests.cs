using App.Tests;
using Engine;

namespace QUIB.Activities.Motorhome.Diner;

public class TripDinerTests : AppTest
{
    static DinerCookingPhase Kitchen => Scenes.FindAll<DinerCookingPhase>(inactive: true)[0];

    static DinerCookingEgg Egg => Kitchen.cookingEgg;

    static void WaitForWish() => Player.WaitUntil(() => Kitchen.eggBowl.Customer != null, within: 20);

    [Fact]
    public void WhoFollowsTheHandFeedsTheFamily()
    {
        Enter(TripDinerScene.Name);
        FollowTheHand("Eagle", within: 150);
        Assert.True(Kitchen.dinerCustomers.All(customer => customer.IsServed));
        Assert.Empty(Errors);
    }

    /// <summary>Nothing happens out of turn, and what burns is cooked anew.</summary>
    [Fact]
    public void ABurntEggGoesIntoTheBinAndTheNextOneIsServed()
    {
        Enter(TripDinerScene.Name);
        WaitForWish();
        Player.Tap("Kitchen/Quenby");
        Player.Tap("Plate");
        Assert.False(Egg.IsOnGriddle);
        Player.DoubleTap("Bowl");
        Player.WaitUntil(Egg.IsReadyToBeServed);
        Player.Wait(Egg.burntTime + 0.5f);
        Player.Tap("Plate");
        Player.WaitUntil(() => !Egg.IsOnGriddle);
        var first = Kitchen.CurrentCustomer!;
        Assert.False(first.IsServed);
        Player.Wait(7);
        Assert.True(Kitchen.tutorial.IsOnboardingRunning());

        Player.Tap("Bowl");
        Player.WaitUntil(Egg.IsReadyToBeServed);
        Player.Tap("Plate");
        // While it flies, nobody can cook for who has got an egg already.
        Player.Tap("Bowl");
        Player.WaitUntil(() => first.IsServed);
        Player.Tap("Bowl");
        Assert.False(Egg.IsOnGriddle);

        WaitForWish();
        Player.Tap("Bowl");
        Player.WaitUntil(Egg.NeedFlipping);
        Player.Tap("Plate");
        Assert.False(Kitchen.CurrentCustomer!.IsServed);
        Player.Tap("Kitchen/Quenby");
        Player.WaitUntil(Egg.IsReadyToBeServed);
        Assert.Empty(Errors);
    }
}
