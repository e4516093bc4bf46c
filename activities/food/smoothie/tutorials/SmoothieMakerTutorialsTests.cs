/*
 * Plays the smoothie booth with its own hands taken away, and checks that the separate tutorials
 * appear, give way to the child and return. EnterWithoutHand must come first: it opens the booth
 * and yields the object to which a test then attaches the tutorial it is about. What is seen is
 * judged by the alpha of the canvas groups, and the waits are chosen to fit the delays within the
 * tutorials.
 */
using App.Tests;
using Engine;

namespace QUIB.Activities.Smoothie;

/// <summary>A booth whose phases have no hand of their own asks for these.</summary>
public class SmoothieMakerTutorialsTests : AppTest
{
    /// <summary>
    /// Has to be added under the name that TutorialOkHandController plays.
    /// </summary>
    static readonly MotionClip Tapping = new(1, (hand, time) => hand.Transform.LocalAngle = 20 * time) { Loops = true };

    static SmoothieMakerGameController Booth => Scenes.FindAll<SmoothieMakerGameController>()[0];

    static SmoothieMakerOkButton Ok => Booth.ingredients.foodOKButton;

    static SceneObject Food => Scenes.FindAll<SmoothieMakerFoodIngredient>()[0].Object;

    static SceneObject EnterWithoutHand()
    {
        Enter(SmoothieMakerScene.Name, "smoothie-1");
        foreach (var phase in Booth.gamePhases)
            phase.onboarding = null;
        Ok.onboarding = null;
        return Player.Find("Carried").Child("Tutorial").With<CanvasGroup>();
    }

    [Fact]
    public void FoodIsShownOnItsWayUntilTheChildTakesSome()
    {
        var tutorial = EnterWithoutHand();
        var all = tutorial.Get<CanvasGroup>()!;
        var hand = tutorial.Child("Hand").With(out CanvasGroup handGroup);
        // Starts at 0 because EndOnboarding sets it to 1, which makes its scale tell whether that
        // has run.
        var check = tutorial.Child("Check").Scaled(0);
        tutorial.With(new SmoothieMakerOnboarding
        {
            MainCanvasGroup = all, handObject = handGroup, pulseObject = hand.Child("Pulse"), mainParent = tutorial,
            OnboardingPartBaseClone = tutorial.Child("On the Shelf").Add<Image>(),
            OnboardingPartDragAndDropClone = tutorial.Child("In the Hand").Add<Image>(), checkMarkTransform = check,
        });
        var tap = Player.Find("Carried").Child("Tap").With<CanvasGroup>(group => group.Alpha = 0)
            .With<Animator>(animator => animator.Add("TapHandAnimation", Tapping)).With<TutorialOkHandController>();

        Player.WaitUntil(() => all.Alpha == 1, within: 20);
        // From full alpha the hand needs about 0.25 + 2 + 0.7 + 0.85 = 3.8 s to reach the blender.
        Player.WaitUntil(() => Booth.ingredients.blenderDropZone.Transform.IsUnder(Player.PlaceOf(hand)), within: 7);
        Player.Drag(Food, Booth.ingredients.blender.Object);
        // A drag puts the next round off by 10 s, and it is in full sight about 1 s later: still
        // hidden after 9 s, but there within the 5 s that follow.
        Player.Wait(9);
        Assert.Equal(0, all.Alpha);
        Player.WaitUntil(() => all.Alpha == 1 && tap.Get<CanvasGroup>()!.Alpha == 1, within: 5);

        Player.Tap("Ingredients/OK");
        // Longer than the 11 s or so after which a round that was only put off would be seen
        // again.
        Player.Wait(12);
        Assert.Equal((0, 0), (all.Alpha, tap.Get<CanvasGroup>()!.Alpha));
        Assert.Equal(0, check.Transform.UniformScale);
        Player.Drag(Scenes.FindAll<SmoothieMakerLiquidIngredient>()[0].Object, Booth.ingredients.blender.Object);
        Assert.Equal(1, check.Transform.UniformScale);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ServingIsShownAgainWhenTheGlassWasDroppedElsewhere()
    {
        var tutorial = EnterWithoutHand();
        var all = tutorial.Get<CanvasGroup>()!;
        var hand = tutorial.Child("Hand");
        tutorial.With(new SmoothieMakerEndSceneOnboarding(all, tutorial, hand, hand.Child("Picture")));
        Player.WaitUntil(() => Booth.currentPhase == 1);
        var serving = Booth.gamePhases[^1];
        serving.Object.SetActive(true);
        serving.StartPhase();

        // The group only rises to 0.75, so waiting for 1 would fail. It gets there after about 1.5
        // s.
        Player.WaitUntil(() => all.Alpha > 0.7f, within: 3);
        Player.Drag("Glass", "Bunting");
        // Taking the glass fades the hand within 0.3 s, and the new round waits 0.75 s before it
        // begins to show.
        Assert.True(all.Alpha < 0.1f);
        Player.WaitUntil(() => all.Alpha > 0.7f, within: 3);
        Player.Drag("Glass", "Hand");
        // A round begun at the drop would be fading in for the second time by now, 8 - 6.85 = 1.15
        // s into it, so an alpha of 0 means that none is running.
        Player.Wait(8);
        Assert.Equal(0, all.Alpha);
        Assert.Empty(Errors);
    }
}
