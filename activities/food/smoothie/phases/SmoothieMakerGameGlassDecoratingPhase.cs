/*
 * Runs the decorating of the finished smoothie, from the menu's arrival to the glass showing
 * itself off. MakeIngredients has to come first, as it fills the shelf and connects the button;
 * StartPhase then zooms, lets the customer walk and slides the shelf in. Each decoration dropped
 * on the glass replaces the picture there and offers the OK button. Pushing that button closes the
 * choice and starts a chain of animations, whose last link calls EndPhase.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Smoothie;

/// <summary>The glass gets something pretty; each new thing takes the place of the one before. Then it shows itself.</summary>
public sealed class SmoothieMakerGameGlassDecoratingPhase : SmoothieMakerPhase
{
    const float StartAfter = 0.5f;
    const float MenuSeconds = 0.4f;

    /// <summary>How far the shelf sinks to be gone.</summary>
    const float MenuDepth = 600;

    /// <summary>
    /// The scale the glass swells to before it returns.
    /// </summary>
    const float GlassPulse = 1.25f;

    readonly List<SmoothieMakerDecorationIngredient> decorationIngredients = [];

    public required SceneObject character;

    // Where the customer looks on from, and where it stands to admire the glass, on the canvas.
    public required float characterIntroEndPos;
    public required float characterShowOffEndPos;

    public required SmoothieMakerScrollRect decorations;
    public required Blueprint decorationBlueprint;
    public required SceneObject draggingLayer;

    /// <summary>Grows and moves, with the glass in it.</summary>
    public required SceneObject zoomTransform;
    public required Vector2 zoomTranslatePos;
    public required Vector2 showOffTranslatePos;
    /// <summary>
    /// Used as a duration in seconds, for the zoom and the customer's walk alike: a larger value
    /// makes both slower.
    /// </summary>
    public float zoomSpeed = 1;
    /// <summary>
    /// The scale while the child decorates; showOffScaleAmount takes over once the menu is gone.
    /// </summary>
    public float scaleAmount = 0.8f;
    public float showOffScaleAmount = 1;

    public required SceneObject finalGlassTransform;

    /// <summary>The glass, with room to spare.</summary>
    public required SceneObject glassDropZone;

    /// <summary>Shows what the glass is decorated with.</summary>
    public required Image glassDecorationImage;

    public required SmoothieMakerOkButton decorationOKButton;

    public static Signal GlassDecorPhaseStarted = new();
    public static Signal CharacterStartWalk = new();
    public static Signal CharacterStopWalk = new();
    public static Signal SwooshingInSound = new();
    public static Signal DecorationAdded = new();
    public static Signal CharacterReacts = new();
    public static Signal OkButtonPushedSound = new();
    public static Signal ShowOffSound = new();
    public static Signal ShowOffVO = new();

    /// <summary>
    /// To be called once: a second call would connect the button again and run the show-off twice.
    /// Pictures and names are read with the same index, so the lists must be equally long and in
    /// the same order.
    /// </summary>
    public override void MakeIngredients(GameTemplateSmoothieMakerObject dataObject)
    {
        var (bases, dragged) = (dataObject.DecorationBaseItems, dataObject.DecorationDragItems);
        for (var i = 0; i < bases.Count; i++)
        {
            var (onShelf, inHand) = (ContentPictures.FetchSprite(bases[i]), ContentPictures.FetchSprite(dragged[i]));
            // Both pictures are needed, one for the shelf and one for hand and glass, so a
            // decoration lacking either is left out.
            if (onShelf == null || inHand == null)
                continue;
            var decoration = decorationBlueprint.CopyTo<SmoothieMakerDecorationIngredient>(decorations.grid.Object);
            decoration.SetValues(onShelf, inHand);
            decoration.IngredientName = dataObject.DecorNames[i];
            (decoration.hintTarget, decoration.draggingLayer) = (glassDropZone, draggingLayer);
            decoration.DecorationAddedToGlass += DecorationAddedToGlass;
            decorationIngredients.Add(decoration);
        }
        decorations.Fill(decorationIngredients);
        decorationOKButton.Pushed += DecorationOKButtonPushed;
    }

    public override void StartPhase()
    {
        base.StartPhase();
        GlassDecorPhaseStarted.Raise();
        Delay(StartAfter, TranslateAndScenePhase);
    }

    /// <summary>
    /// As soon as the button is offered the hint is to tap it, unless a decoration is in hand; then
    /// the hint stays with the glass. After the push there is nothing left to do, hence null.
    /// </summary>
    public override Way? NextMove =>
        decorationOKButton.IsOffered && !decorationIngredients.Exists(decoration => decoration.IsHeld)
            ? new Way.Tap(decorationOKButton.Object)
        : decorationOKButton.WasPushed ? null
        : Take(decorationIngredients, finalGlassTransform);

    void TranslateAndScenePhase()
    {
        Zoom(scaleAmount, zoomTranslatePos);
        CharacterStartWalk.Raise();
        Tween.AnchoredX(character, characterIntroEndPos, zoomSpeed).OnComplete(() => CharacterStopWalk.Raise());
        // Half-way through the zoom: with zoomSpeed 1 the menu comes after 0.5 s, while the
        // customer is still walking.
        Delay(zoomSpeed / 2, ShowDecorationMenu);
    }

    void ShowDecorationMenu()
    {
        SwooshingInSound.Raise();
        decorations.SlideIn();
        // With nothing to choose from the glass is ready as it is.
        if (decorationIngredients.Count == 0)
            decorationOKButton.Offer();
    }

    void DecorationAddedToGlass(SmoothieMakerDecorationIngredient decoration)
    {
        // It came too late, in another hand.
        if (decorationOKButton.WasPushed)
            return;
        DecorationAdded.Raise();
        CharacterReacts.Raise();
        var image = glassDecorationImage;
        image.Sprite = decoration.InGlassSprite;
        // Takes the size it had in the hand, so that it does not jump in size when dropped.
        image.Transform.Size = decoration.dragTransform.Transform.Size;
        image.Object.SetActive(true);
        // A decoration dropped less than 0.3 s after another finds the image still growing; two
        // tweens would pull at the same scale.
        Tween.CancelAll(image.Object);
        image.Object.Scaled(0.6f);
        Tween.Scale(image.Object, 1, 0.3f).Ease(Ease.OutBack);
        Burst.At(image.Object, Burst.Click);
        decorationOKButton.Offer();
    }

    void DecorationOKButtonPushed()
    {
        OkButtonPushedSound.Raise();
        Delay(0.5f, PerformSmoothieShowOff);
    }

    void PerformSmoothieShowOff()
    {
        var menu = decorations.panel;
        // Each step waits for the one before: the menu sinks, the view moves, the glass pulses,
        // and 1 s later the phase ends. The depth is taken from where the menu stands now, not
        // from a fixed height.
        Tween.AnchoredY(menu, menu.Transform.AnchoredY - MenuDepth, MenuSeconds).Ease(Ease.InSine).OnComplete(() =>
        {
            Tween.AnchoredX(character, characterShowOffEndPos, zoomSpeed);
            ShowOffSound.Raise();
            ShowOffVO.Raise();
            Zoom(showOffScaleAmount, showOffTranslatePos).OnComplete(() =>
            {
                Burst.At(finalGlassTransform);
                Tween.Scale(finalGlassTransform, GlassPulse, 0.4f).Ease(Ease.InOutSine).PingPong(1)
                    .OnComplete(() => Delay(1, EndPhase));
            });
        });
    }

    /// <summary>
    /// Returns the tween of the movement alone. Both last zoomSpeed seconds, so its end serves as
    /// the end of the whole zoom; giving them different lengths would break that.
    /// </summary>
    Tween Zoom(float scale, Vector2 place)
    {
        Tween.Scale(zoomTransform, scale, zoomSpeed).Ease(Ease.InOutSine);
        return Tween.Anchored(zoomTransform, place, zoomSpeed).Ease(Ease.InOutSine);
    }
}
