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

    /// <summary>Also after a long wish.</summary>
    [Fact]
    public void WhoWaitsIsToldWhatToDoWhileTheHandShowsIt()
    {
        Enter(TripDinerScene.Name);
        Player.WaitUntil(Kitchen.tutorial.IsOnboardingRunning, within: 20);
        Assert.True(DinerSoundBank.Instance.Speaks("Quenby"));
    }

    /// <summary>Quick hands serve the last egg while the cook still stands at the griddle. She leaves all the same.</summary>
    [Fact]
    public void WhoServesAtOnceAfterAFlipSeesTheCookLeave()
    {
        Enter(TripDinerScene.Name);
        foreach (var customer in Kitchen.dinerCustomers)
        {
            WaitForWish();
            Player.Tap("Bowl");
            Player.WaitUntil(() => Egg.IsReadyToBeServed() || Egg.NeedFlipping());
            if (Egg.NeedFlipping())
                Player.Tap("Kitchen/Quenby");
            Player.WaitUntil(Egg.IsReadyToBeServed);
            Player.Tap(customer.Plate.Object);
            Player.WaitUntil(() => customer.IsServed);
        }
        Player.WaitFor("Eagle", within: 25);
        Assert.Equal(Kitchen.quenby.offPosition, Kitchen.quenby.Transform.AnchoredX, 1f);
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

    /// <summary>
    /// By a tap on the egg, or carried over; dropped beside the plate it goes on frying. If it is to be turned over, a tap does
    /// that first.
    /// </summary>
    [Fact]
    public void AFriedEggCanBeTappedOrCarriedToThePlate()
    {
        Enter(TripDinerScene.Name);
        Cook();
        Player.Tap(Egg.egg.eggWhite.Object);
        Player.WaitUntil(() => Kitchen.dinerCustomers[0].IsServed, within: 2);
        Cook();
        var egg = Egg.egg.eggWhite.Object;
        Player.Tap(egg);
        Player.WaitUntil(() => Egg.Drag.Enabled);
        Player.Drag(egg, Player.PlaceOf("Bowl"));
        Player.Wait(1);
        Assert.True(Egg.IsReadyToBeServed());
        Player.Drag(egg, Kitchen.CurrentCustomer!.Plate.Object);
        Assert.True(Kitchen.dinerCustomers[1].IsServed);
        Assert.False(Egg.IsOnGriddle);
        Cook();
        Assert.True(Egg.IsReadyToBeServed());
        Assert.Empty(Errors);

        static void Cook()
        {
            WaitForWish();
            Player.Tap("Bowl");
            Player.WaitUntil(() => Egg.IsReadyToBeServed() || Egg.NeedFlipping());
        }
    }
}
