using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Diner;

/// <summary>
/// One after the other they come to the counter, and each wants an egg the way they like it. Then they all have breakfast at a
/// table.
/// </summary>
public sealed class DinerCookingPhase : DinerPhase
{
    const float SecondsToStart = 0.8f;

    /// <summary>How much later each of them goes to the table than the one before.</summary>
    const float SecondsBetween = 0.6f;

    const float SecondsToTable = 3;
    const float MealSeconds = 4;
    const float SecondsToThank = 4;

    /// <summary>In the order in which they are served.</summary>
    public required IReadOnlyList<DinerCustomer> dinerCustomers;

    public required float servingPosition;

    /// <summary>Kitchen and table side by side, and how far it is from one to the other.</summary>
    public required SceneObject room;

    public required float tableDistance;
    public required DinerQuenby quenby;
    public required DinerEggBowl eggBowl;
    public required DinerCookingEgg cookingEgg;

    /// <summary>Shows the egg that somebody thinks of.</summary>
    public required SceneObject thoughtBubble;

    public required DinerEgg thoughtEgg;

    /// <summary>Beside an egg that wants to be turned over.</summary>
    public required SceneObject TurnSign;

    public required Tutorial tutorial;

    public DinerCustomer? CurrentCustomer { get; private set; }

    protected override bool StaysInView => true;

    protected override IEnumerator<Wait> Play()
    {
        cookingEgg.Served += FinishCurrentCustomer;
        cookingEgg.Tapped += TurnOrServeEgg;
        cookingEgg.Carried += TakeCarriedEgg;
        cookingEgg.Drag.Targets = [.. dinerCustomers.Select(customer => customer.Plate.Get<DropTarget>()!)];
        foreach (var customer in dinerCustomers)
            customer.Plate.Tapped += ServeEgg;
        eggBowl.Refused += Correct;
        thoughtBubble.GetOrAdd<EventTrigger>().On(PointerKind.Click, DescribeThought);
        Sounds.PlayQuenbyCooksVO();
        yield return Wait.Seconds(SecondsToStart);
        foreach (var customer in dinerCustomers)
        {
            yield return Run(customer.MoveToServingPosition(servingPosition));
            yield return Run(Serve(customer));
        }
        yield return Run(HaveBreakfast());
        EndPhase();
    }

    IEnumerator<Wait> Serve(DinerCustomer customer)
    {
        CurrentCustomer = customer;
        eggBowl.CookFor(customer);
        ShowThought(customer.WantOverEasy);
        Run(Wish(customer));
        // Who has burnt an egg is helped as soon as with the first one.
        while (!customer.IsServed)
        {
            var burnt = cookingEgg.Burnt;
            yield return tutorial.Guide(new GameStep
            {
                IsDone = () => customer.IsServed || cookingEgg.Burnt > burnt, NextMove = NextMove, Say = Explain,
                SecondsToHelp = 5,
            });
        }
    }

    /// <summary>Whoever cooks already needn't wait for the words.</summary>
    IEnumerator<Wait> Wish(DinerCustomer customer)
    {
        yield return Wait.Until(() => !Sounds.IsSpeaking);
        if (!customer.IsServed)
            Sounds.PlayWish(customer.CustomerName);
    }

    /// <summary>A tap on the egg does what the egg needs next.</summary>
    void TurnOrServeEgg()
    {
        if (cookingEgg.NeedFlipping())
            quenby.TurnEgg();
        else
            ServeEgg();
    }

    void ServeEgg()
    {
        if (CurrentCustomer == null || !cookingEgg.ServeEgg(CurrentCustomer.Plate))
            Correct();
    }

    void TakeCarriedEgg() => cookingEgg.PutOnto(CurrentCustomer!.Plate);

    /// <summary>Not this one now: the hand shows what comes next.</summary>
    void Correct()
    {
        Sounds.PlayRefused();
        tutorial.ShowMove();
    }

    void FinishCurrentCustomer()
    {
        CurrentCustomer!.IsServed = true;
        eggBowl.Rest();
        thoughtBubble.SetActive(false);
        Sounds.PlayWellDoneVO();
        CurrentCustomer.MoveToWaitingPosition();
    }

    /// <summary>For who wonders what somebody thinks of. Whoever taps on and on hears each answer to its end.</summary>
    void DescribeThought(PointerData pointer)
    {
        if (Sounds.IsSpeaking)
            return;
        if (CurrentCustomer!.WantOverEasy)
            Sounds.PlayOverEasyDescriptionVO();
        else
            Sounds.PlaySunnySideUpDescriptionVO();
    }

    void ShowThought(bool isOverEasy)
    {
        thoughtBubble.SetActive(true);
        TurnSign.SetActive(isOverEasy);
        thoughtBubble.Scaled(0.3f);
        Tween.Scale(thoughtBubble, 1, 0.4f).Ease(Ease.OutBack);
        if (isOverEasy)
            thoughtEgg.OverEasy();
        else
            thoughtEgg.SunnySideUp();
    }

    Way? NextMove()
    {
        if (!cookingEgg.IsOnGriddle)
            return new Way.Tap(eggBowl.Object);
        if (cookingEgg.NeedFlipping())
            return quenby.moving ? null : new Way.Tap(quenby.Object);
        if (!cookingEgg.IsReadyToBeServed())
            return null;
        var plate = CurrentCustomer!.Plate.Object;
        return cookingEgg.Drag.IsHeld ? new Way.Drag(cookingEgg.egg.Object, plate) : new Way.Tap(plate);
    }

    void Explain()
    {
        if (!cookingEgg.IsOnGriddle)
            Sounds.PlayEggsInBowlVO();
        else if (cookingEgg.NeedFlipping())
            Sounds.PlayFlipEggVO();
        else
            Sounds.PlayServeVO();
    }

    IEnumerator<Wait> HaveBreakfast()
    {
        quenby.MoveToOffPosition();
        Tween.AnchoredX(room, -tableDistance, SecondsToTable).Ease(Ease.InOutSine);
        foreach (var customer in dinerCustomers.Reverse())
        {
            customer.MoveToFinalPosition();
            yield return Wait.Seconds(SecondsBetween);
        }
        yield return Wait.Until(() => !dinerCustomers.Any(customer => customer.Walker.IsWalking));
        Sounds.PlayEating();
        foreach (var customer in dinerCustomers)
            customer.Eat(MealSeconds);
        yield return Wait.Seconds(MealSeconds);
        Sounds.PlayFamilyHappyBreakfastVO();
        foreach (var customer in dinerCustomers)
            customer.Cheer();
        yield return Wait.Seconds(SecondsToThank);
    }
}
