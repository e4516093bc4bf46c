using System.Numerics;
using Engine;
using static QUIB.Activities.Smoothie.SmoothieMakerGameIngredientPhaseController;

namespace QUIB.Activities.Smoothie;

/// <summary>
/// Shows how food gets into the blender, for a booth whose phases have no <see cref="SmoothieMakerPhase.onboarding"/>: a hand carries
/// a likeness there, again and again. It makes way for a child who drags food, and comes back when nothing more is dragged.
/// </summary>
public sealed class SmoothieMakerOnboarding : Component
{
    const float AfterEarlyDrag = 7;
    const float AfterDrag = 10;
    const float HideSeconds = 0.2f;
    const float EndSeconds = 0.5f;

    Routine? demonstration;
    List<SmoothieMakerFoodIngredient> foodItems = [];
    SmoothieMakerFoodIngredient? shown;
    Vector2 targetPos;
    bool firstDragRegistered;
    bool hasEnoughFood;
    bool isComplete;

    /// <summary>Fades all that is shown; at first nothing is.</summary>
    public required CanvasGroup MainCanvasGroup;

    public required CanvasGroup handObject;

    /// <summary>A ring under the finger.</summary>
    public required SceneObject pulseObject;

    /// <summary>Likenesses of the food on the shelf, and of the one that the hand carries.</summary>
    public required Image OnboardingPartBaseClone;
    public required Image OnboardingPartDragAndDropClone;

    /// <summary>Holds the second one while the hand does not.</summary>
    public required SceneObject mainParent;

    /// <summary>Shown once the child needs no demonstration any more.</summary>
    public required SceneObject checkMarkTransform;

    public static Signal OnBoardingStarted = new();
    public static Signal OnBoardingComplete = new();

    protected override void OnCreate()
    {
        pulseObject.SetActive(false);
        MainCanvasGroup.Alpha = 0;
        RequestOnboarding += StartOnboarding;
        SmoothieMakerFoodIngredient.FoodDragged += PauseOnboarding;
        SmoothieMakerGameIngredientPhaseController.EndFoodOnboarding += EndFoodOnboarding;
        SmoothieMakerGameIngredientPhaseController.EndOnboarding += EndOnboarding;
    }

    protected override void OnDestroy()
    {
        RequestOnboarding -= StartOnboarding;
    }

    void StartOnboarding(List<SmoothieMakerFoodIngredient> onboardingItems, Vector2 endPos)
    {
        (foodItems, targetPos) = (onboardingItems, endPos);
        Begin(firstDragRegistered ? AfterEarlyDrag : 0);
    }

    void PauseOnboarding()
    {
        firstDragRegistered |= demonstration == null;
        Hide(HideSeconds);
        if (!hasEnoughFood)
            Begin(AfterDrag);
    }

    void EndFoodOnboarding()
    {
        hasEnoughFood = true;
        Hide(EndSeconds);
    }

    void EndOnboarding()
    {
        if (isComplete)
            return;
        isComplete = true;
        Hide(EndSeconds);
        checkMarkTransform.Scaled(1);
        OnBoardingComplete.Raise();
    }

    void Begin(float after)
    {
        demonstration?.Stop();
        if (!isComplete)
            demonstration = Run(FoodDragOnboarding(after));
    }

    void Hide(float seconds)
    {
        demonstration?.Stop();
        Tween.CancelAll(MainCanvasGroup.Object);
        Tween.Alpha(MainCanvasGroup, 0, seconds);
    }

    IEnumerator<Wait> FoodDragOnboarding(float after)
    {
        yield return Wait.Seconds(after);
        while (ChooseFood())
        {
            yield return Wait.Seconds(0.5f);
            OnBoardingStarted.Raise();
            var (hand, food) = (handObject.Object, OnboardingPartDragAndDropClone.Object);
            Imitate(shown!.baseImage, OnboardingPartBaseClone);
            Imitate(shown.dragAndDropImage, OnboardingPartDragAndDropClone);
            food.SetParent(mainParent);
            food.Scaled(0).MoveToFront();
            food.Transform.Position = hand.Transform.Position = OnboardingPartBaseClone.Transform.Position;
            handObject.Alpha = 0;
            pulseObject.SetActive(false);
            Tween.Alpha(MainCanvasGroup, 1, 0.5f);
            yield return Wait.Seconds(0.75f);

            Tween.Alpha(handObject, 1, 0.6f);
            pulseObject.SetActive(true);
            yield return Wait.Seconds(2);

            Tween.Scale(OnboardingPartBaseClone.Object, 1.15f, 0.2f).PingPong(1);
            Tween.Scale(food, 1.15f, 0.4f).Ease(Ease.InOutBack);
            yield return Wait.Seconds(0.7f);

            food.SetParent(hand);
            food.MoveToBack();
            Tween.Move(hand, targetPos, 0.85f);
            yield return Wait.Seconds(0.85f);

            food.SetParent(mainParent);
            Tween.Scale(food, 0, 0.5f).After(0.15f).Ease(Ease.InOutBack);
            Tween.Scale(hand, 1.45f, 0.3f).Ease(Ease.InOutQuad).PingPong(1);
            yield return Wait.Seconds(0.55f);

            Tween.Alpha(handObject, 0, 0.4f);
            yield return Wait.Seconds(1.5f);
        }
    }

    /// <summary>Stays with the food it has shown until that is scrolled away. The first one in sight is often half hidden.</summary>
    bool ChooseFood()
    {
        if (shown is not { IsOnScreen: true } && foodItems.FindIndex(food => food.IsOnScreen) is >= 0 and var first)
            shown = foodItems[Math.Min(first + 1, foodItems.Count - 1)];
        return shown != null;
    }

    static void Imitate(Image original, Image likeness)
    {
        likeness.Sprite = original.Sprite;
        likeness.Transform.Size = original.Transform.Size;
        likeness.Transform.Position = original.Transform.Position;
    }
}
