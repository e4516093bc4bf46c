/*
 * Plays the game with a simulated finger and checks what becomes of the parts. Begin enters the
 * scene, chooses a level and waits until the parts can be dragged; BuildIt then drags each next
 * part to its place. Model and Controller are looked up anew at each use, so they follow the game
 * from one vehicle to the next. A test that still needs the finished vehicle must keep it in a
 * variable.
 */
using System.Numerics;
using App.Tests;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Builder;

public class BuildWithKeltoTests : AppTest
{
    static BuildWithKeltoGameController Controller => Scenes.FindAll<BuildWithKeltoGameController>()[0];

    static BuildWithKeltoBuildSet Model => Controller.Current!;

    static void Begin(string level)
    {
        Enter(BuildWithKeltoScene.Name, "builder-1");
        StartAt(level);
        WaitForParts();
    }

    /// <summary>
    /// A finished set doesn't count, so after a model this waits for the next one. Parts are made
    /// with dragging disabled; once it is enabled for all, they are ready.
    /// </summary>
    static void WaitForParts() =>
        Player.WaitUntil(() => Controller.Current is { IsComplete: false } set
            && set.Parts.All(part => part.Drag.Enabled));

    /// <summary>
    /// Ends when NextPart is null. The check after each drag also stops a part that won't stay from
    /// being offered again without end.
    /// </summary>
    static void BuildIt()
    {
        while (Model.NextPart is { } part)
        {
            Player.Drag(part.Object, part.Place.Object, 0.3f);
            Assert.True(part.IsPlaced);
        }
    }

    [Theory]
    [InlineData("easy")]
    [InlineData("medium")]
    [InlineData("hard")]
    public void ThreeModelsOfEachLevelAreBuilt(string level)
    {
        Begin(level);
        var models = new HashSet<string>();
        for (var model = 0; model < 3; model++)
        {
            WaitForParts();
            models.Add(Model.Object.Name);
            BuildIt();
            // Kept here because Model would point to the next vehicle while this one is still
            // awaited.
            var set = Model;
            Player.WaitUntil(() => !set.Object.IsActive);
        }
        // A set drops repeated names, so three names mean that no model came twice.
        Assert.Equal(3, models.Count);
        PlayAgain(within: 15);
        Player.WaitUntil(() => Controller.buildSetsComplete == 0);
        Assert.Empty(Errors);
    }

    /// <summary>Many small children tap before they drag.</summary>
    [Fact]
    public void WhoOnlyTapsIsShownHowToDrag()
    {
        Begin("easy");
        Player.WaitUntil(() => Scenes.Find<Tutorial>()?.NextMove != null);
        AssertTapsCallTheHand(Model.Parts[0].Object);
        Assert.Empty(Errors);
    }

    [Fact]
    public void WhoFollowsTheHandReachesTheEnd()
    {
        Begin("hard");
        FollowTheHand();
        Assert.Empty(Errors);
    }

    /// <summary>The distance is in world units, of which the screen is ten high. It is the same for flat parts.</summary>
    [Theory]
    [InlineData(1.4f, true)]
    [InlineData(1.6f, false)]
    public void PartsSnapFromNearby(float away, bool snaps)
    {
        // The flattest part is the hardest case. An offset of 1.4 is 14 percent of the screen's
        // height and must snap, 1.6 must not, so the limit lies between them.
        Begin("medium");
        var part = Model.Parts.MinBy(part => part.Transform.Height)!;
        var beside = Player.PlaceOf(part.Place.Object) + new Vector2(0, away * Screen.Height / 10);
        Player.Drag(part.Object, beside);
        Assert.Equal(snaps, part.IsPlaced);
    }

    [Fact]
    public void APartThatIsCaughtOnItsWayBackGrowsAgain()
    {
        Begin("hard");
        var part = Model.Parts[0];
        Player.Drag(part.Object, new Vector2(Screen.Width / 2, 60));
        // Long enough for the part to set off, short enough to catch it on its way. After the
        // catch it must reach the model's size, not the smaller one of the table.
        Player.Wait(0.1f);
        Player.Press(Player.PlaceOf(part.Object));
        Player.Move(new(Screen.Width / 2, 300));
        Player.Wait(0.6f);
        Assert.Equal(part.defaultScale, part.Transform.UniformScale, 0.01f);
    }

    /// <summary>Dropped beside the model it goes back to the table, and a wheel may sit where another one belongs.</summary>
    [Fact]
    public void PartsComeBackAndWheelsChangePlaces()
    {
        // The order of models isn't fixed, so the others are built until the fire truck, which has
        // two wheels, is up.
        Begin("hard");
        while (Model.Object.Name != "fire-truck(Clone)")
        {
            BuildIt();
            var set = Model;
            Player.WaitUntil(() => !set.Object.IsActive);
            WaitForParts();
        }
        var (rear, front) = (Model.Wheels[0], Model.Wheels[1]);
        var home = Player.PlaceOf(rear.Object);
        Player.Drag(rear.Object, new Vector2(Screen.Width / 2, Screen.Height - 60));
        Player.Wait(0.8f);
        Assert.True(Vector2.Distance(home, Player.PlaceOf(rear.Object)) < 2);

        // Noted before the drag, because front.Place changes when the rear wheel takes it. BuildIt
        // at the end shows that the front wheel can still be placed.
        var place = front.Place;
        Player.Drag(rear.Object, place.Object);
        Player.Wait(0.8f);
        Assert.True(rear.IsPlaced);
        Assert.NotEqual(place, front.Place);
        BuildIt();
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void WhatSmallHandsLeaveBehindCanBeFinished(int seed)
    {
        // Whatever state the random play leaves, the hand must still lead to the end from there.
        Begin("medium");
        TakeMenuAway();
        new Toddler(seed).Play(60);
        FollowTheHand();
        Assert.Empty(Errors);
    }
}
