using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Smoothie;

/// <summary>The child gives the glass to the customer, who drinks it up. What comes then makes everybody laugh.</summary>
public sealed class SmoothieMakerGameDrinkingPhase : SmoothieMakerPhase
{
    const float SipSeconds = 0.5f;
    const float DrinkAfter = 0.7f;
    const float DrinkSeconds = 3;
    const float LaughSeconds = 4;
    const float SecondsToMiddle = 1.2f;

    bool isServed;

    /// <summary>The customer.</summary>
    public required SceneObject character;

    /// <summary>Where the glass waits.</summary>
    public required SceneObject smoothieIntroTransform;

    /// <summary>Where the customer drinks from it.</summary>
    public required SceneObject HandTransform;

    /// <summary>Where it can be dropped: the customer, with room to spare.</summary>
    public required SceneObject handDragAndDropZone;

    public required SmoothieMakerGlass finalSmoothie;

    /// <summary>Comes with the first sip.</summary>
    public required SceneObject straw;

    public static Signal DrinkSpawnSound = new();
    public static Signal DragAndServeVO = new();
    public static Signal CharacterStartDrinking = new();
    public static Signal DrinkingSound = new();
    public static Signal CharacterStopDrinking = new();
    public static Signal CharacterContinueDrinking = new();

    protected override bool StaysInView => true;

    public override void StartPhase()
    {
        base.StartPhase();
        var glass = finalSmoothie.Object;
        glass.SetParent(smoothieIntroTransform, keepWorld: false);
        glass.Scaled(0).At(0, 0);
        finalSmoothie.TurnOnInput(handDragAndDropZone);
        finalSmoothie.DraggedToHand += SmoothiePlaceInHand;
        Burst.At(smoothieIntroTransform);
        Tween.Scale(glass, 1, 0.35f).Ease(Ease.OutBack);
        DrinkSpawnSound.Raise();
        DragAndServeVO.Raise();
    }

    public override Way? NextMove => isServed ? null : new Way.Drag(finalSmoothie.Object, HandTransform);

    void SmoothiePlaceInHand()
    {
        isServed = true;
        var glass = finalSmoothie.Object;
        glass.Get<ContactShadow>()!.Enabled = false;
        glass.SetParent(HandTransform);
        Tween.Scale(glass, 1, 0.5f).Ease(Ease.InOutSine);
        Tween.MoveLocal(glass, Vector2.Zero, 0.5f).Ease(Ease.InOutSine).OnComplete(StartDrinking);
    }

    void StartDrinking()
    {
        // It stands on the counter again.
        finalSmoothie.Object.Get<ContactShadow>()!.Enabled = true;
        straw.SetActive(true);
        CharacterStartDrinking.Raise();
        DrinkingSound.Raise();
        Delay(SipSeconds, () => CharacterStopDrinking.Raise());
        var (drink, level, foam) = (finalSmoothie.drink, finalSmoothie.drink.Level, finalSmoothie.drink.Foam);
        Tween.Value(finalSmoothie.Object, 1, 0, DrinkSeconds, left => (drink.Level, drink.Foam) = (level * left, foam * left))
            .After(DrinkAfter).OnComplete(() =>
            {
                CharacterContinueDrinking.Raise();
                Delay(LaughSeconds, Celebrate);
            });
    }

    /// <summary>With the glass to the middle of the counter: where they were, the card of who celebrates would cover both.</summary>
    void Celebrate()
    {
        var toMiddle = -character.Transform.AnchoredX;
        foreach (var it in new[] { character, HandTransform })
            Tween.AnchoredX(it, it.Transform.AnchoredX + toMiddle, SecondsToMiddle).Ease(Ease.InOutSine);
        EndPhase();
    }
}
