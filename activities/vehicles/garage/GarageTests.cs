/*
 * Plays the garage by touch, as a child would, and checks that its phases can be finished without
 * errors. Tests enter the scene, jump to a phase with Begin or to chosen faults with BringCarWith,
 * then tap and drag things found by name or type. Most end by waiting for the next phase or the
 * replay button, so a story that gets stuck fails there. FollowTheHand stands for a child who does
 * what the tutorial shows.
 */
using System.Numerics;
using App.Tests;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

using Phases = HobbardGaragePhase.Phases;

public class GarageTests : AppTest
{
    /// <summary>
    /// Only active objects are searched, so asking for HobbardGaragePhase gives the phase being
    /// shown. It throws when there is none, so ask only after the right phase has begun.
    /// </summary>
    static T The<T>() where T : Component => Scenes.FindAll<T>()[0];

    /// <summary>Enters the story at one of its phases.</summary>
    static void Begin(Phases phase)
    {
        Enter(GarageScene.Name, "garage-1");
        // The scene gets time to begin its own first phase before the test moves it to another.
        Player.Wait(1.2f);
        The<HobbardGarageGameController>().StartPhase(phase);
        Player.Wait(0.6f);
    }

    static void Repair(HobbardGarageProblem problem)
    {
        // Six moves are the limit, so a repair that goes round in circles fails at the assertion
        // below and does not run for ever.
        for (var move = 0; move < 6 && !problem.IsProblemFixed; move++)
        {
            // A move can be closed for a while, for instance during an animation; only an open one
            // is carried out.
            Player.WaitUntil(() => problem.IsProblemFixed || problem.NextMove is { IsOpen: true });
            Player.Wait(0.6f);
            if (problem.NextMove is Way.Drag drag)
                Player.Drag(drag.Thing, drag.Place);
            else if (problem.NextMove is Way.Tap tap)
                Player.Tap(tap.Thing);
        }
        Assert.True(problem.IsProblemFixed);
    }

    [Fact]
    public void WhoFollowsTheHandReachesTheEndTwice()
    {
        Enter(GarageScene.Name, "garage-1");
        FollowTheHand();
        Player.Wait(1);
        Player.Tap("ReplayButton");
        // The button has to be gone first, so that the second round does not start on the end
        // screen of the first.
        Player.WaitUntil(() => !Player.Sees("ReplayButton"));
        FollowTheHand();
        Assert.Empty(Errors);
    }

    /// <summary>Never brakes: the truck does it, and waits with its driver until the light is green.</summary>
    [Theory]
    [InlineData(Phases.Drive, Phases.Attach, false)]
    [InlineData(Phases.DriveBack, Phases.Fix, true)]
    public void WhoKeepsTheGasDownStopsAtRedAndArrives(Phases road, Phases next, bool holds)
    {
        Begin(road);
        var truck = The<HobbardGarageTruck>();
        Player.Press(Player.PlaceOf("Gas"));
        // One case keeps the finger on the pedal all the way; the other lifts it and taps again at
        // each red light.
        if (!holds)
            Player.Release();
        for (var light = 0; light < 2; light++)
        {
            Player.WaitUntil(() => truck.WaitsForGreen, within: 20);
            // Pressed at red, it counts at green, too.
            if (!holds)
                Player.Tap("Gas");
            // The truck has to stand before it may move again. Without this wait, one still
            // rolling towards the light would already count as having started.
            Player.WaitUntil(() => truck.currentSpeed == 0);
            Player.WaitUntil(() => truck.currentSpeed > 0);
        }
        Player.WaitUntil(() => truck.destinationReached, within: 30);
        // The drive must not clean the car, as the mud is needed for the wash.
        Assert.True(Scenes.FindAll<HobbardGarageCarMud>().TrueForAll(mud => !mud.IsClean));
        Player.WaitUntil(() => The<HobbardGaragePhase>().phase == next);
        Assert.Empty(Errors);
    }

    [Fact]
    public void AMissedHookComesBackAndTheWinchWaitsForIt()
    {
        Begin(Phases.Attach);
        var (hook, winch) = (Player.Find("Hook"), The<HobbardGarageWinchHandle>());
        var home = Player.PlaceOf(hook);
        Player.Tap(winch.Object);
        // The winch must not turn while no car is on the hook.
        Assert.Equal(0, winch.Transform.LocalAngle);
        // The hook is let go 200 units from home, since 120 and 160 are the sides of a right
        // triangle with 200 as the longest, and must come back to within 4.
        Player.Drag(hook, home + new Vector2(-120, 160));
        Player.Wait(1);
        Assert.True(Vector2.Distance(home, Player.PlaceOf(hook)) < 4);

        // The window is hidden while the hook is on its way.
        Player.Press(home);
        Player.Move(home + new Vector2(-200, 0));
        // The finger is still down here, so the drag is broken off without a release, and the hook
        // has to find its way home all the same.
        LookAway();
        Player.Wait(1);
        Assert.True(Vector2.Distance(home, Player.PlaceOf(hook)) < 4);

        Player.Drag(hook, The<HobbardGarageAttachPhase>().carHook.Object);
        var axle = Player.PlaceOf(winch.Object);
        for (var tap = 0; tap < 5; tap++)
        {
            Player.DoubleTap(axle);
            Player.Wait(0.6f);
        }
        // Shows that the taps alone were not enough, so the turning below is what completes the
        // tow.
        Assert.False(winch.IsTowCompleted);
        // The last three by turning the handle like a real one.
        var (right, up) = (new Vector2(40, 0), new Vector2(0, 90));
        // The finger goes from the right of the axle past two more sides to the one above it,
        // three quarters of a turn in one drag.
        Player.Drag(2, axle + right, axle - up, axle - right, axle + up);
        Assert.True(winch.IsTowCompleted);
        Player.WaitUntil(() => The<HobbardGaragePhase>().phase == Phases.DriveBack);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("Wheel")]
    [InlineData("Headlight")]
    [InlineData("Exhaust")]
    [InlineData("Engine")]
    [InlineData("Tank")]
    public void EveryFaultCanBeRepaired(string name)
    {
        // Single also checks that just the named fault was applied and no other one was added.
        Repair(BringCarWith(name).actualCarProblems.Single());
        Player.WaitUntil(() => The<HobbardGaragePhase>().phase == Phases.Wash);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("Headlight", "Engine")]
    [InlineData("Wheel", "Tank")]
    [InlineData("Wheel", "Exhaust")]
    [InlineData("Exhaust", "Tank")]
    public void FaultsSideBySideLeaveRoomForFingers(string one, string other)
    {
        BringCarWith(one, other);
        // The start button belongs to the wash, so reaching it means that both faults were
        // repaired by following the hand.
        FollowTheHand(to: "Start", within: 60);
    }

    static HobbardGarageBrokenCar BringCarWith(params string[] faults)
    {
        Enter(GarageScene.Name, "garage-1");
        Player.Wait(1.2f);
        // The workshop is still switched off at this moment, so inactive objects have to be
        // searched too.
        var car = Scenes.FindAll<HobbardGarageBrokenCar>(inactive: true)[0];
        // This must happen before the phase starts, because the faults are drawn from this list.
        // The names are those of the objects on the car, so the engine's fault is "Engine" and the
        // empty tank's is "Tank". Up to two names all come up; of three, one would be left out by
        // the draw.
        car.potentialCarProblems = [.. car.potentialCarProblems.Where(problem => faults.Contains(problem.Object.Name))];
        The<HobbardGarageGameController>().StartPhase(Phases.Fix);
        Player.Wait(1);
        return car;
    }

    /// <summary>Whichever fault comes first for Torvin.</summary>
    [Fact]
    public void WhoBringsTheNewLampFirstSeesAtOnceWhereTheOldOneGoes()
    {
        BringCarWith("Headlight", "Wheel");
        var problem = The<HobbardGarageProblemBrokenHeadlight>();
        // The broken lamp is still in its place, so the new one cannot go in yet.
        Player.Drag(problem.newPart.Object, problem.Place.Object);
        Assert.True(Scenes.Find<GestureHand>()!.IsShowing);
        // The expected move is made anew and compared by its contents. It has to be the lamp's
        // even if the shuffle put the wheel first, because the child began with the lamp.
        Assert.Equal(new Way.Drag(problem.brokenPart.Object, problem.TrashCan.Object), NextMove);
    }

    [Fact]
    public void WhatIsHeldShinesWhereItBelongsOnlyWhileItFits()
    {
        var problem = (HobbardGarageProblemReplacePart)BringCarWith("Headlight").actualCarProblems.Single();
        Player.Press(Player.PlaceOf(problem.newPart.Object));
        // The middle of the screen is away from the target, so any stars come from holding the
        // piece and not from being over the place.
        Player.Move(new(Screen.Width / 2, Screen.Height / 2));
        Assert.False(Player.Sees("Headlight/Stars"));
        Player.Release();
        Player.Wait(0.6f);

        Player.Press(Player.PlaceOf(problem.brokenPart.Object));
        Player.Move(new(Screen.Width / 2, Screen.Height / 2));
        Assert.True(Player.Sees("Bin/Stars"));
        Player.Release();
        Player.Wait(0.6f);
        Assert.False(Player.Sees("Bin/Stars"));
        Assert.Empty(Errors);
    }

    /// <summary>Kelto cries for it, until somebody takes it out again.</summary>
    [Fact]
    public void ADinosaurInTheBinCanStillBeGivenBack()
    {
        BringCarWith("Engine");
        Player.Tap("Hood");
        // The dinosaur can be reached only after the hood has opened, and Kelto needs time to walk
        // in.
        Player.Wait(3.5f);
        Player.Drag("Dinosaur", "Bin");
        Player.Wait(0.6f);
        Assert.Equal("Idle Crying", Player.Find<SkeletonGraphic>("Workshop/Kelto").AnimationName);
        Player.Drag("Dinosaur", "Workshop/Kelto");
        Player.Wait(0.6f);
        Assert.Equal("Cheer", Player.Find<SkeletonGraphic>("Workshop/Kelto").AnimationName);
        // The second tap closes the hood, which the repair still needs after the dinosaur is back.
        Player.Tap("Hood");
        Player.WaitUntil(() => The<HobbardGaragePhase>().phase == Phases.Wash);
        Assert.Empty(Errors);
    }

    /// <summary>One touch is enough; soap, brush and cloth are there to play.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheCarLeavesTheWashClean(bool plays)
    {
        Begin(Phases.Wash);
        var car = The<HobbardGarageWashCar>();
        Assert.False(car.IsClean);
        Player.Tap("Start");
        // Without playing, the single tap on the start button has to be enough for a clean car.
        if (plays)
        {
            // The tools are awaited in the order in which they pass; waiting for an earlier one
            // after a later one would run out of time.
            Player.WaitUntil(() => The<HobbardGarageSoapDispenser>().IsNear, within: 20);
            Player.Hold("Soap", 2);
            Assert.True(car.hasBubbles);
            Player.WaitUntil(() => The<HobbardGarageRoller>().IsNear, within: 20);
            Player.Drag("Roller", Player.PlaceOf("Roller") + new Vector2(200, 100));
            Player.Tap("Roller");
            Player.WaitUntil(() => The<HobbardGarageClothBase>().IsNear, within: 20);
            Player.Tap("Cloth");
        }
        Player.WaitFor("ReplayButton", within: 60);
        Assert.True(car.IsClean);
        Assert.Empty(Errors);
    }

    /// <summary>After a while of small hands somebody follows the hand to the end.</summary>
    [Theory]
    [InlineData(Phases.Drive, 1)]
    [InlineData(Phases.Attach, 2)]
    [InlineData(Phases.Fix, 3)]
    [InlineData(Phases.Fix, 4)]
    public void WhatSmallHandsLeaveBehindCanBeFinished(Phases phase, int seed)
    {
        Begin(phase);
        // Random touches could otherwise leave the garage by the menu.
        TakeMenuAway();
        // The seed makes the touches repeatable, so a failure can be played again; the workshop is
        // tried with two different seeds.
        new Toddler(seed).Play(40);
        FollowTheHand();
        Assert.Empty(Errors);
    }
}
