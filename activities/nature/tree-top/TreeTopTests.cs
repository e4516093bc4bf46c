/*
 * Plays the tree game with simulated touches and checks both the course of a round and its edge
 * cases. Toys, the list of those still to be found, is the common measure: tests wait for it to
 * fill, since that shows the tree is ready, and watch it shrink. BringIntoView scrolls to a thing
 * before it is tapped, as the tree is taller than the screen.
 */
using App.Tests;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TreeTop;

public class TreeTopTests : AppTest
{
    /// <summary>
    /// A branch without a toy has no Picture, and a toy drops out as soon as it is touched, before
    /// it reaches the drawer.
    /// </summary>
    static List<HiddenItemController> Toys =>
        Scenes.FindAll<HiddenItemController>().FindAll(item => item is { Picture: not null, isCollected: false });

    static void BringIntoView(SceneObject it)
    {
        Scenes.Find<TweeningScroller>()!.ScrollTo(it.Transform.Position, speed: 0);
        Player.Wait(0.8f);
    }

    [Fact]
    public void EachReplayHasATallerTreeAndIsWonByFollowingTheHand()
    {
        Enter(TreeTopScene.Name, "treetop-1");
        // The last number comes twice because the tree stops growing after the third round.
        foreach (var toys in (int[])[3, 5, 7, 7])
        {
            Player.WaitUntil(() => Toys.Count == toys);
            FollowTheHand();
            PlayAgain(within: 1);
            // The old button must be gone before the next round is counted.
            Player.WaitForEnd("ReplayButton");
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void WhoTapsMeanwhileIsLedToTheFirstToyAllTheSame()
    {
        Enter(TreeTopScene.Name, "treetop-1");
        Player.Wait(1);
        Player.Tap(Screen.Size / 2);
        Player.Wait(9);
        // The smallest Y belongs to the lowest toy; 0 to 1 means that it is within the view.
        Assert.InRange(Toys.Min(toy => Camera.Main.ToView(toy.Picture.Transform.WorldCenter).Y), 0, 1);
    }

    /// <summary>Two hands are faster than the drawer.</summary>
    [Fact]
    public void ToysThatAreFoundAtOnceAllReachTheirPlaces()
    {
        Enter(TreeTopScene.Name, "treetop-1");
        Player.WaitUntil(() => Toys.Count == 3);
        // The list is fetched once, so a toy that is found does not shift the others in the loop.
        foreach (var toy in Toys.Take(2))
        {
            BringIntoView(toy.Picture);
            // The second tap must change nothing, since Collect ignores a toy that is already
            // found.
            Player.DoubleTap(Player.PlaceOf(toy.Picture));
        }
        Player.Wait(3);
        Assert.Single(Toys);
        // White marks a filled slot; an empty one keeps the colour TreetopSlot.Missing.
        Assert.Equal(2, Scenes.FindAll<TreetopSlot>().Count(slot => slot.Toy.Colour == Colour.White));
        Assert.False(Player.Sees("ReplayButton"));
        Assert.Empty(Errors);
    }

    /// <summary>Also while a finger still pulls the tree.</summary>
    [Fact]
    public void WhoHasFoundAllToysSeesKeltoGetThemBack()
    {
        Enter(TreeTopScene.Name, "treetop-1");
        var isReunited = false;
        TreetopFamily.Reunited.FollowAlways(() => isReunited = true);
        FollowTheHand(() => Toys.Count == 0, "the last toy", within: 60);
        // The finger is not lifted again, so it still holds the tree when the reunion begins.
        Player.Press(Screen.Size / 2);
        Player.Move(new(Screen.Width / 2, 300));
        Player.WaitUntil(() => isReunited, within: 3);
        Assert.InRange(Camera.Main.ToView(Scenes.Find<TreetopFamily>()!.Kelto.Transform.WorldCenter).Y, 0, 1);
    }

    [Fact]
    public void WhoLivesInTheTreeWakesUpAndCallsAtEveryTouch()
    {
        Enter(TreeTopScene.Name, "treetop-1");
        Player.WaitUntil(() => Toys.Count == 3);
        var calls = new List<string>();
        HiddenItemController.surpriseCollected.FollowAlways(calls.Add);
        var animal = Scenes.Find<TreetopWrong>()!;
        BringIntoView(animal.Object);
        // The pauses grow from one to three seconds, so the touches meet the animal at different
        // moments of its waking.
        for (var touch = 1; touch <= 3; touch++)
        {
            Player.Tap(animal.Object);
            Assert.Equal(animal.interactAnim, animal.skeletonGraphic.AnimationName);
            Player.Wait(touch);
        }
        Assert.Equal([animal.Object.Name, animal.Object.Name, animal.Object.Name], calls);
        Player.Wait(30);
        Assert.Equal(animal.SleepAnim, animal.skeletonGraphic.AnimationName);
    }

    [Fact]
    public void WildHandsAtTheFootOfTheTreeEndNothing()
    {
        Enter(TreeTopScene.Name, "treetop-1");
        TakeMenuAway();
        var chance = new Random(3);
        while (Game.Time < 60)
            Player.DragTogether(0.05f + chance.NextSingle() * 0.2f, [Anywhere(), Anywhere()], [Anywhere()]);
        Assert.Empty(Errors);
        // The wild drags may have won the game by chance; otherwise it must still be possible to
        // finish it.
        if (!Player.Sees("ReplayButton"))
            FollowTheHand();

        System.Numerics.Vector2 Anywhere() => new(chance.Next(Screen.Width), chance.Next(Screen.Height));
    }
}
