/*
 * Runs the first part of making a smoothie: the arrival, the choice of food and the pouring of one
 * bottle. MakeIngredients has to come before StartPhase, as it fills both shelves and connects the
 * handlers. From then on animations and touches lead from step to step: the landed blender brings
 * the food shelf, the OK button swaps it for the bottles, and the first bottle locks the rest and
 * is poured. The fields isReady and poured mark the span in which NextMove has a hint to give. The
 * phase ends when the emptied bottle has shrunk away.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Smoothie;

/// <summary>
/// Customer and shopkeeper come to the counter, and the blender lands on it. The child puts in as much food as it likes, says
/// that it is enough, and pours in one bottle.
/// </summary>
public sealed class SmoothieMakerGameIngredientPhaseController : SmoothieMakerPhase
{
    // In the world, each second.
    const float WalkSpeed = 5;

    /// <summary>
    /// Both delays are in seconds; QuenbyAfter runs from the start of the walk, which is also the
    /// start of the phase.
    /// </summary>
    const float QuenbyAfter = 0.75f;
    const float BlenderAfter = 1.5f;
    const float DropSeconds = 1;

    const float SmallInJar = 0.75f;
    const float TiltSeconds = 0.5f;
    /// <summary>
    /// For the liquid in the jar, so that the food shows through; the stream keeps the colour's own
    /// opacity.
    /// </summary>
    const float LiquidOpacity = 0.75f;

    /// <summary>3 in 10 are surprised by what goes in; the others are glad.</summary>
    const float SurpriseChance = 0.3f;

    /// <summary>So much makes a good smoothie: who asks for help with less is shown more of it.</summary>
    public const int Enough = 3;

    readonly List<SmoothieMakerFoodIngredient> foodIngredients = [];
    readonly List<SmoothieMakerLiquidIngredient> liquidIngredients = [];
    /// <summary>
    /// Set once the food shelf has slid in; before that no hint is given.
    /// </summary>
    bool isReady;
    /// <summary>
    /// Null until a bottle is accepted. It then ends the hints and tells RemoveLiquidAfterPour
    /// which bottle to take away.
    /// </summary>
    SmoothieMakerLiquidIngredient? poured;

    public required Blueprint foodBlueprint;
    public required Blueprint liquidBlueprint;
    public required SmoothieMakerScrollRect foodShelf;
    public required SmoothieMakerScrollRect liquidShelf;

    public required SmoothieMakerBlender blender;
    public required SceneObject blenderDropZone;
    public required float blenderIntroEndPosition;

    /// <summary>Above the jar's mouth.</summary>
    public required SceneObject foodAddingGoToHeight;

    /// <summary>Carries food on its way down, between the glass and its shine.</summary>
    public required SceneObject insideBlenderLayerParent;

    /// <summary>Holds what has arrived.</summary>
    public required SceneObject maskTransform;

    /// <summary>Where a bottle is tilted.</summary>
    public required SceneObject liquidPouringPos;

    public required SmoothieMakerPourAnimator pourAnimator;
    public required SmoothieMakerOkButton foodOKButton;
    public required SceneObject introCharacter;
    public required Walker quenbyIntroCharacter;

    // Where they stop, on the canvas.
    public required float characterEndPos;
    public required float quenbyEndPos;

    /// <summary>Above the shelves.</summary>
    public required SceneObject draggingLayerParent;

    /// <summary>
    /// The signals are static, so listeners need no reference to this phase, but a handler stays
    /// connected after the phase is gone unless it is taken off.
    /// </summary>
    public static Signal CharacterStartWalk = new();
    public static Signal CharacterStopWalk = new();
    public static Signal BlenderDropSound = new();
    public static Signal AddIngredientVO = new();
    public static Signal SwooshingInSound = new();
    public static Signal SwooshingOutSound = new();
    public static Signal IngredientsAddedVO = new();
    public static Signal CharacterSuprised = new();
    public static Signal CharacterCelebrate = new();
    public static Signal OkButtonPushedSound = new();
    public static Signal PouringSound = new();

    /// <summary>Whether there is enough to make a smoothie of.</summary>
    public bool HasIngredients => foodIngredients.Count > 0 && liquidIngredients.Count > 0;

    /// <summary>
    /// To be called once, or the shelves fill twice and the button fires twice. Pictures, names and
    /// colours of a food share one index, so skipping happens here and not in the lists.
    /// </summary>
    public override void MakeIngredients(GameTemplateSmoothieMakerObject dataObject)
    {
        var (bases, dragged) = (dataObject.FoodBaseItems, dataObject.FoodDragItems);
        for (var i = 0; i < bases.Count; i++)
        {
            // What lacks a picture is left out.
            var (onShelf, inHand) = (ContentPictures.FetchSprite(bases[i]), ContentPictures.FetchSprite(dragged[i]));
            if (onShelf == null || inHand == null)
                continue;
            var food = foodBlueprint.CopyTo<SmoothieMakerFoodIngredient>(foodShelf.grid.Object);
            food.SetValues(onShelf, inHand);
            (food.IngredientName, food.FoodColor) = (dataObject.FoodNames[i], ColourOf(dataObject.FoodColours[i]));
            food.FoodAddedToBlender += FoodAddedToBlender;
            foodIngredients.Add(food);
        }

        var bottles = dataObject.LiquidBaseItems;
        for (var i = 0; i < bottles.Count; i++)
        {
            // A bottle has a single picture, for shelf and hand alike.
            if (ContentPictures.FetchSprite(bottles[i]) is not { } bottle)
                continue;
            var liquid = liquidBlueprint.CopyTo<SmoothieMakerLiquidIngredient>(liquidShelf.grid.Object);
            liquid.baseImage.Sprite = bottle;
            (liquid.IngredientName, liquid.LiquidColor) = (dataObject.LiquidNames[i], ColourOf(dataObject.LiquidColours[i]));
            liquid.LiquidAddedToBlender += LiquidStageComplete;
            liquidIngredients.Add(liquid);
        }
        // Food and bottles both go to the blender, and both are carried above the shelves.
        foreach (var piece in foodIngredients.Concat<SmoothieMakerIngredient>(liquidIngredients))
            (piece.hintTarget, piece.draggingLayer) = (blenderDropZone, draggingLayerParent);
        foodShelf.Fill(foodIngredients);
        liquidShelf.Fill(liquidIngredients);
        foodOKButton.Pushed += FoodStageComplete;
    }

    public override void StartPhase()
    {
        base.StartPhase();
        BringInCharacters();
        Delay(BlenderAfter, BringInBlender);
    }

    /// <summary>
    /// The cases are tried in order. Nothing is hinted before the shelf is in or after a bottle is
    /// taken; once the button is pushed, a bottle is shown. With 3 foods in the jar, or a pulsing
    /// button, the hint is to tap it, but not while food is in hand. With 2 foods and a still
    /// button, more food is shown.
    /// </summary>
    public override Way? NextMove =>
        !isReady || poured != null ? null
        : foodOKButton.WasPushed ? Take(liquidIngredients, blender.Object)
        : !foodIngredients.Exists(food => food.IsHeld) && (foodOKButton.IsPulsing || blender.foodInBlender.Count >= Enough)
            ? new Way.Tap(foodOKButton.Object)
        : Take(foodIngredients, blender.Object);

    void BringInCharacters()
    {
        CharacterStartWalk.Raise();
        // The goal is given on the canvas but the speed in the world, so the goal is converted
        // before the distance is measured.
        var way = Transform.ToWorld(new Vector2(characterEndPos, 0)).X;
        var seconds = MathF.Abs(introCharacter.Transform.X - way) / WalkSpeed;
        Tween.MoveX(introCharacter, way, seconds).OnComplete(() => CharacterStopWalk.Raise());
        var quenbyStops = new Vector2(quenbyEndPos, quenbyIntroCharacter.Transform.AnchoredY);
        // Quenby sets off later but takes three quarters of the time: for a way of 10 the customer
        // walks 2 s, and Quenby 1.5 s, arriving at 2.25 s.
        Delay(QuenbyAfter, () => quenbyIntroCharacter.To(quenbyStops, seconds * 0.75f));
    }

    void BringInBlender()
    {
        BlenderDropSound.Raise();
        Tween.AnchoredY(blender.Object, blenderIntroEndPosition, DropSeconds).Ease(Ease.OutBack).OnComplete(() =>
        {
            AddIngredientVO.Raise();
            SwooshingInSound.Raise();
            // The hints open when the slide is over, so that the hand never points at food still
            // on its way.
            foodShelf.SlideIn(() => isReady = true);
        });
    }

    void FoodAddedToBlender(SmoothieMakerFoodIngredient food)
    {
        // Raised for each food that goes in, not once at the end.
        IngredientsAddedVO.Raise();
        (Game.Chance.NextSingle() < SurpriseChance ? CharacterSuprised : CharacterCelebrate).Raise();

        // A copy makes the flight, so the dragged picture stays with its ingredient, which can be
        // used again.
        var it = Copying.PictureOf(food.dragTransform, draggingLayerParent);
        // Read before AddFood, so that it is the place for the jar as it stood without this food.
        var place = blender.NextPlace;
        // Counts at once, not on landing: a hint asked for during the flight already knows of this
        // food.
        blender.AddFood(food, it);
        foodOKButton.Offer();

        Tween.Scale(it, SmallInJar, 0.15f);
        Tween.Move(it, foodAddingGoToHeight.Transform.Position, 0.2f).Ease(Ease.OutSine).OnComplete(() =>
        {
            it.SetParent(insideBlenderLayerParent);
            // Falls turned by a random -50 to 49 degrees, so that the pieces do not lie alike.
            Tween.RotateTo(it, Game.Chance.Next(-50, 50), 0.2f);
            // Runs at each step of the fall; the check of the parent makes the move to the mask
            // happen once.
            Tween.MoveLocal(it, place, 0.3f).Ease(Ease.InSine).OnStep(way =>
            {
                // From here on the glass hides what reaches beyond it.
                if (way > 0.8f && it.Parent != maskTransform)
                    it.SetParent(maskTransform);
            });
        });
    }

    void FoodStageComplete()
    {
        SwooshingOutSound.Raise();
        foodShelf.SlideOut();
        SwooshingInSound.Raise();
        liquidShelf.SlideIn();
        OkButtonPushedSound.Raise();
    }

    /// <summary>
    /// Everything that must not happen twice hangs on the lock: a second bottle would replace
    /// poured and start another pouring.
    /// </summary>
    void LiquidStageComplete(SmoothieMakerLiquidIngredient carton)
    {
        poured = carton;
        foreach (var liquid in liquidIngredients)
            liquid.IsLocked = true;
        CharacterSuprised.Raise();
        SwooshingOutSound.Raise();
        liquidShelf.SlideOut();
        blender.pouredLiquid.Colour = carton.LiquidColor with { A = LiquidOpacity };
        pourAnimator.stream.Colour = carton.LiquidColor;

        var bottle = carton.dragTransform;
        Tween.Move(bottle, liquidPouringPos.Transform.Position, 0.35f).Ease(Ease.InOutSine);
        // Waits out the 0.35 s of the move, then tilts for 0.5 s, so the pouring starts 0.85 s
        // after the drop.
        Tween.RotateTo(bottle, -90, TiltSeconds).After(0.35f).Ease(Ease.InOutSine).OnComplete(() =>
        {
            PouringSound.Raise();
            // Connected before the animation plays, so that its end cannot be missed.
            pourAnimator.CompletePour += RemoveLiquidAfterPour;
            pourAnimator.AnimationController.Play("SmoothieMakerLiquidPouring");
            blender.Float();
        });
    }

    void RemoveLiquidAfterPour()
    {
        // Taken off again, so that one pouring ends the phase once.
        pourAnimator.CompletePour -= RemoveLiquidAfterPour;
        // The bottle is known here, since the handler is connected after poured is set.
        Tween.Scale(poured!.dragTransform, 0, 0.35f).Ease(Ease.InBack).OnComplete(EndPhase);
    }

    /// <summary>
    /// Text that cannot be read as a colour gives white instead of stopping the game.
    /// </summary>
    static Colour ColourOf(string text) => Colour.Parse(text) ?? Colour.White;
}
