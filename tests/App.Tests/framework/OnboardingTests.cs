/*
 * Checks the hand that shows a gesture above the game: that it can be stopped and started at any
 * moment, that it cleans up after itself, and that touches pass through it. Open builds a board
 * with an apple and names the apple as both the dragged and the highlighted item; each test then
 * sets the places and starts the hand.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace App.Tests.Framework;

public class OnboardingTests : AppTest
{
    Onboarding hand = null!;
    SceneObject apple = null!;

    void Open()
    {
        Scenes.Register("Board", root =>
        {
            apple = root.Child("Board").With<Canvas>().Child("Apple").At(-400, 0).Sized(200, 200).Plain("#e0453c");
            hand = OnboardingCanvas.AddTo(root);
        });
        Player.Enter("Board");
        hand.SetDraggedItem(apple);
        hand.SetHighlightItems(apple);
        hand.fadeBackground = true;
    }

    /// <summary>Children touch the game in the middle of the gesture, again and again.</summary>
    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.5f)]
    [InlineData(2)]
    [InlineData(3.6f)]
    public void EndedInMidGestureAndStartedAgainItShowsOneGestureAtATime(float secondsToEnd)
    {
        // The four durations stop the hand at different points of the gesture, since each phase
        // may leave something else behind.
        Open();
        var rounds = 0;
        hand.OnLoopRestart = () => rounds++;
        hand.SetStartLocation(apple.Transform.Position);
        hand.SetEndLocation(Vector3.Zero);

        hand.StartOnboarding();
        Player.Wait(secondsToEnd);
        hand.EndOnboarding();
        Assert.False(hand.IsOnboardingRunning());
        Assert.False(Player.Sees("Onboarding/Hand"));
        // The copies of the apple must be gone at once, with no time passing after the end.
        Assert.False(Player.Sees("Carried/Apple") || Player.Sees("Highlighted/Apple"));

        hand.StartOnboarding();
        Player.WaitUntil(() => rounds == 1);
        var before = Game.Time;
        Player.WaitUntil(() => rounds == 3, within: 20);
        // Two rounds take 8 to 12 s, so 4 to 6 s each. If the first gesture were still running
        // beside the second, rounds would be counted too fast.
        Assert.InRange(Game.Time - before, 8, 12);
        Assert.Single(Player.FindAll("Carried/Apple"));
    }

    [Fact]
    public void WithoutPlacesNothingIsLeftOnTheBoard()
    {
        Open();
        hand.StartOnboarding();
        hand.StartOnboarding();
        Player.Wait(0.5f);
        // No start or end was set, so even a second start may neither run nor leave a copy of the
        // apple.
        Assert.False(hand.IsOnboardingRunning());
        Assert.Single(Player.FindAll("Apple"));
    }

    [Fact]
    public void TheChildPlaysTheGameBelowTheHand()
    {
        Open();
        var taps = 0;
        apple.OnClick(() => taps++);
        hand.SetHandMotionMode(Onboarding.HandMotionMode.Tap);
        hand.SetStartLocation(Vector3.Zero);
        hand.SetEndLocation(apple.Transform.Position);
        hand.StartOnboarding();
        // The tap comes while the hand is on its way to the apple or upon it, and must still reach
        // the apple below.
        Player.Wait(1.8f);

        Player.Tap(apple);

        Assert.Equal(1, taps);
    }
}
