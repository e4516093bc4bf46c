using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Cake;

/// <summary>
/// The child drags one ingredient after the other into the bowl and stirs each in by going round. The first one only fills
/// the bowl.
/// </summary>
public sealed class BirthdayCakeMixingStage : Component
{
    const float SpoonSeconds = 0.25f;
    const float SecondsToEnd = 1;
    const float ArrowComes = 0.15f;
    const float ArrowGoes = 0.5f;

    /// <summary>So much is left to stir when the child has found out how.</summary>
    const float Understood = 0.5f;

    /// <summary>Who does not know the game yet is helped sooner.</summary>
    const float SecondsInTutorial = 4;

    /// <summary>So many ingredients a cake has: each moves the colour of the batter less than the one before.</summary>
    const float Shares = 5;

    /// <summary>What is stirred in well shows only a little.</summary>
    const float Tinge = 0.4f;

    static readonly Vector2 SpoonBegins = new(1, 0.4f);

    static readonly PerRun<bool> hasDoneMixingTutorial = new();

    GameStep step = null!;
    bool showsArrow;
    bool firstIngredientAdded;
    bool hasFlavour;
    float mixingDirectionSign;
    Colour startingMixColor = Colour.White;
    Colour targetMixColor = Colour.White;
    Colour mixingColor = Colour.White;
    Vector3 spoonOriginalPosition;
    float spoonOriginalRotation;

    /// <summary>The batter. Its parent is the round surface in the bowl, as flat as the bowl is seen.</summary>
    public required Image mixingImageBack;

    /// <summary>The new ingredient, as it spreads in the batter.</summary>
    public required Image mixingBowlSwirl;

    /// <summary>The new ingredient, as it still floats on the batter.</summary>
    public required Image mixingImageFront;

    /// <summary>Those of the batter itself, and of the new ingredient.</summary>
    public required BatterStreaks batterStreaks;
    public required BatterStreaks newStreaks;

    public required Colour finalBatterColor;

    /// <summary>Of flour, eggs and the like, before it has a flavour.</summary>
    public required Colour plainBatterColor;

    /// <summary>Those outside the bowl; found below this object when none are set.</summary>
    public List<BirthdayCakeIngredient> ingredients = [];

    /// <summary>How far from the middle of the bowl an ingredient still falls into it.</summary>
    public float bowlToIngredientDistance = 250;

    /// <summary>Degrees of stirring for one ingredient.</summary>
    public float anglesPerMix = 550;

    /// <summary>Nearer to the middle a tremble would be half a round.</summary>
    public float minimumBowlDistance = 20;

    /// <summary>From the middle of the bowl to the spoon, in the world.</summary>
    public float spoonTargetRadius = 1.5f;

    /// <summary>Stirring counts in both directions; else only in the one in which a drag begins.</summary>
    public bool allowDJing = true;

    public float timeToPromptHint = 10;

    public required SceneObject spoonTransform;
    public required BirthdayCakeMixingSpoon spoonScript;

    /// <summary>Hides what is in the batter.</summary>
    public required Mask spoonMask;

    public required Tutorial tutorial;

    /// <summary>Comes with the hand, and stays until the child has stirred for a while.</summary>
    public required Image tutorialArrow;

    public static Signal StageComplete = new();
    public static Signal MixingSceneBegins = new();
    public static Signal IngredientDraggingBegins = new();
    public static Signal IngredientAdded = new();
    public static Signal IngredientMissed = new();
    public static Signal IngredientMixingBegins = new();
    public static Signal IngredientMixingComplete = new();

    /// <summary>An ingredient is all stirred in, and another one is waiting.</summary>
    public static Signal IngredientMixedIn = new();

    /// <summary>How much of the last ingredient is still to be stirred in, from 1 down to 0.</summary>
    public float amountToMix { get; private set; }

    SceneObject Surface => mixingImageBack.Object.Parent!;

    SceneObject Bowl => Surface.Parent!;

    protected override void OnStart()
    {
        mixingImageBack.Enabled = mixingBowlSwirl.Enabled = mixingImageFront.Enabled = spoonMask.Enabled = false;
        batterStreaks.image.Enabled = false;
        if (ingredients.Count == 0)
            ingredients = Object.FindAll<BirthdayCakeIngredient>();
        foreach (var ingredient in ingredients)
        {
            ingredient.Object.GetOrAdd<EventTrigger>()
                .On(PointerKind.EndDrag, pointer => IngredientDragEnds(pointer, ingredient))
                .On(PointerKind.BeginDrag, pointer => IngredientDragBegins(pointer, ingredient))
                .On(PointerKind.Click, pointer => ShowWhatToDo(pointer, ingredient));
            ingredient.Initialize();
        }
        foreach (var place in new[] { Bowl, spoonTransform })
        {
            place.GetOrAdd<EventTrigger>().On(PointerKind.Click, Knock);
            place.With(out CircleDrag stirring, it => (it.Around, it.LeastDistance) = (mixingImageBack.Object, minimumBowlDistance));
            stirring.Began += MixingDragBegins;
            stirring.Turned += degrees => MixingDragContinues(stirring.Direction, degrees);
            stirring.Ended += MixingDragEnds;
        }
        spoonOriginalPosition = spoonTransform.Transform.Position;
        spoonOriginalRotation = spoonTransform.Transform.LocalAngle;
        step = new()
        {
            NextMove = NextMove,
            Say = () => CakeHelp.Say(amountToMix > 0 ? "stir" : "mix"),
            SecondsToHelp = hasDoneMixingTutorial.Value ? timeToPromptHint : SecondsInTutorial,
            SecondsToLesson = hasDoneMixingTutorial.Value ? null : 0,
        };
        tutorial.Guide(step);
        MixingSceneBegins.Raise();
    }

    // Into the bowl

    public void IngredientDragBegins(PointerData eventData, BirthdayCakeIngredient ingredient) =>
        IngredientDraggingBegins.Raise();

    public void IngredientDragEnds(PointerData eventData, BirthdayCakeIngredient ingredient)
    {
        if (amountToMix > 0 || !IsOverBowl(ingredient))
        {
            ingredient.MoveBack(ShowWhoIsNew);
            IngredientMissed.Raise();
            return;
        }
        ingredients.Remove(ingredient);
        hasFlavour |= ingredient.GivesFlavour;
        ingredient.PourInto(Surface);
        ingredient.Object.Destroy();
        Splash(ingredient.ingredientsColor);
        if (firstIngredientAdded)
            PutOnBatter(ingredient);
        else
            FillBowl(ingredient);
        ShowWhoIsNew();
        IngredientAdded.Raise();
    }

    bool IsOverBowl(BirthdayCakeIngredient ingredient)
    {
        var way = Transform.ToLocal(ingredient.Transform.Position) - Transform.ToLocal(Surface.Transform.Position);
        return new Vector2(way.X, way.Y).Length() < bowlToIngredientDistance;
    }

    void FillBowl(BirthdayCakeIngredient ingredient)
    {
        firstIngredientAdded = true;
        mixingImageBack.Enabled = batterStreaks.image.Enabled = true;
        mixingImageBack.Colour = startingMixColor = ingredient.ingredientsColor;
        Swell(mixingImageBack.Object);
    }

    void PutOnBatter(BirthdayCakeIngredient ingredient)
    {
        amountToMix = 1;
        mixingImageFront.Enabled = mixingBowlSwirl.Enabled = true;
        mixingImageFront.Sprite = ingredient.mixSprite;
        mixingImageFront.Colour = Colour.White;
        Swell(mixingImageFront.Object);
        mixingBowlSwirl.Colour = mixingColor = ingredient.ingredientsColor.Fade(0);
        newStreaks.BeginAnew();

        startingMixColor = mixingImageBack.Colour;
        var share = Tinge * (ingredients.Count + 1) / Shares;
        var batter = hasFlavour ? finalBatterColor : plainBatterColor;
        targetMixColor = ingredients.Count == 0
            ? finalBatterColor
            : Colour.Mix(batter, ingredient.ingredientsColor, share) with { A = 1 };

        var (place, angle) = SpoonPose(Vector2.Normalize(SpoonBegins));
        Tween.Move(spoonTransform, place, SpoonSeconds).Ease(Ease.OutQuad);
        Tween.RotateTo(spoonTransform, angle, SpoonSeconds);
        spoonMask.Enabled = true;
    }

    /// <summary>It lands, and the bowl feels it.</summary>
    static void Swell(SceneObject it)
    {
        it.Transform.UniformScale = 0.3f;
        Tween.Scale(it, 1, 0.45f).After(0.15f).Ease(Ease.OutBack);
    }

    void Splash(Colour colour)
    {
        Burst.At(Surface, ParticleLook.Splash with { Colours = [colour, Colour.Mix(colour, Colour.White, 0.5f)], Burst = 14 });
        PressAnimation.SquashAndStretch(Bowl);
    }

    // Stirring

    public void MixingDragBegins()
    {
        // There is nothing to stir yet, or nothing new.
        if (amountToMix <= 0)
            Wobble.Shake(spoonTransform);
        IngredientMixingBegins.Raise();
    }

    public void MixingDragContinues(Vector2 direction, float delta)
    {
        if (!firstIngredientAdded)
            return;
        batterStreaks.Stir(delta);
        newStreaks.Stir(delta);
        if (amountToMix > 0)
            Stir(direction, delta);
    }

    public void MixingDragEnds()
    {
        mixingDirectionSign = 0;
        IngredientMixingComplete.Raise();
    }

    void Stir(Vector2 direction, float delta)
    {
        var (place, angle) = SpoonPose(direction);
        Tween.CancelAll(spoonTransform);
        spoonTransform.Transform.Position = place;
        spoonTransform.Transform.LocalAngle = angle;

        var turned = MathF.Abs(delta);
        spoonScript.AdvanceStep(turned / anglesPerMix);
        if (mixingDirectionSign == 0)
            mixingDirectionSign = MathF.Sign(delta);
        if (!allowDJing && MathF.Sign(delta) != mixingDirectionSign)
            return;

        amountToMix -= turned / anglesPerMix;
        // The new ingredient melts until half-way, as its streaks grow; then they become one with the batter.
        var streaked = 1 - 2 * MathF.Abs(amountToMix - 0.5f);
        var plain = Math.Clamp(1 - streaked, 0, 1);
        if (amountToMix > 0.5f)
        {
            mixingImageFront.Colour = Colour.White.Fade(plain);
            mixingImageFront.Transform.LocalAngle += delta;
        }
        else
        {
            mixingImageFront.Enabled = false;
            mixingImageBack.Colour = Colour.Mix(startingMixColor, targetMixColor, plain);
            mixingImageBack.Transform.LocalAngle += delta * (1 - amountToMix);
        }
        mixingBowlSwirl.Colour = mixingColor = mixingColor with { A = Math.Clamp(streaked, 0, 1) };
        mixingBowlSwirl.Transform.LocalAngle += delta * (1 - 0.5f * amountToMix);

        if (showsArrow && amountToMix <= Understood)
        {
            HideArrow();
            hasDoneMixingTutorial.Value = true;
            step.SecondsToHelp = timeToPromptHint;
        }
        if (amountToMix <= 0)
            FinishIngredient();
    }

    void FinishIngredient()
    {
        amountToMix = 0;
        mixingImageFront.Enabled = mixingBowlSwirl.Enabled = false;
        mixingImageBack.Colour = mixingColor = targetMixColor;
        Tween.Move(spoonTransform, spoonOriginalPosition, SpoonSeconds).Ease(Ease.OutQuad);
        Tween.RotateTo(spoonTransform, spoonOriginalRotation, SpoonSeconds);
        spoonMask.Enabled = false;
        spoonScript.PutSpoonImageBack();
        mixingImageFront.Transform.LocalAngle = 0;
        if (ingredients.Count == 0)
            Run(Complete());
        else
            IngredientMixedIn.Raise();
    }

    IEnumerator<Wait> Complete()
    {
        yield return Wait.Seconds(SecondsToEnd);
        StageComplete.Raise();
    }

    /// <summary>At the edge of the batter, its tip toward the middle.</summary>
    (Vector3 Place, float Angle) SpoonPose(Vector2 direction)
    {
        var surface = Surface.Transform;
        var flatness = surface.WorldScale.Y / surface.WorldScale.X;
        var arm = new Vector2(direction.X, direction.Y * flatness) * spoonTargetRadius;
        var place = surface.Position + new Vector3(arm, 0);
        return (place, float.RadiansToDegrees(MathF.Atan2(-arm.Y, -arm.X)) - 90);
    }

    // Help

    /// <summary>The next ingredient goes into the bowl, and what is in there is stirred.</summary>
    Way? NextMove()
    {
        if (amountToMix > 0)
            return new Way.Turn(mixingImageBack.Object);
        return ingredients.Count > 0 ? new Way.Drag(ingredients[0].Object, Surface) : null;
    }

    protected override void OnFrame()
    {
        if (!showsArrow && amountToMix > Understood && tutorial.IsOnboardingRunning())
            ShowArrow();
    }

    void ShowWhoIsNew()
    {
        if (!hasDoneMixingTutorial.Value)
            tutorial.ShowMove();
    }

    void Knock(PointerData pointer)
    {
        if (pointer.IsDragging)
            return;
        Nudge.It(Bowl);
        tutorial.ShowMove();
    }

    /// <summary>A tap does nothing here yet, but whoever taps wants to play: the hand shows how.</summary>
    void ShowWhatToDo(PointerData pointer, BirthdayCakeIngredient ingredient)
    {
        if (pointer.IsDragging)
            return;
        ingredients.Remove(ingredient);
        ingredients.Insert(0, ingredient);
        tutorial.ShowMove();
    }

    void ShowArrow()
    {
        showsArrow = true;
        Tween.CancelAll(tutorialArrow.Object);
        tutorialArrow.Object.SetActive(true);
        Tween.Alpha(tutorialArrow, 1, ArrowComes);
    }

    void HideArrow()
    {
        showsArrow = false;
        Tween.Alpha(tutorialArrow, 0, ArrowGoes).OnComplete(() => tutorialArrow.Object.SetActive(false));
    }
}
