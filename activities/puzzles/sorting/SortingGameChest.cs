using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Sorting;

/// <summary>
/// A chest for things of one colour. It opens while a thing is held over it, swallows the right ones, shakes at the others, and
/// shows at the end what it has collected.
/// </summary>
public sealed class SortingGameChest : Component, IPointerClick
{
    const int MostColumns = 3;

    /// <summary>So small are three things side by side that none hangs out beside the chest.</summary>
    const float ScaleOfThree = 0.82f;

    readonly List<Sprite> treasureInThisChest = [];

    bool wiggling;
    float wiggleTimer;
    bool endGame;
    float endGameWiggleTimer;

    /// <summary>"red", "yellow", "green" or "blue"; events carry it.</summary>
    public required string chestColor;

    /// <summary>Where a thing counts as being over the chest; the chest's own rectangle when none is set.</summary>
    public SceneObject? rectTransform;

    /// <summary>Where things go in.</summary>
    public required SceneObject gemTarget;

    /// <summary>Holds the chest's pictures, and moves for them.</summary>
    public required SceneObject imageParent;

    public required Image chestOpenImage;
    public required Image chestClosedImage;
    public required Image chestShadowImage;

    /// <summary>Shows at the end what went in.</summary>
    public required Grid sortedItemsGroup;

    public required Blueprint sortedItemsBlueprint;

    /// <summary>Degrees to each side.</summary>
    public float maxWiggle = 1.5f;

    /// <summary>In radians of the swing per second.</summary>
    public float wiggleSpeed = 10;

    // All but the last carry the chest's colour.
    public static Signal<string> GemDraggedToCorrectChest = new();
    public static Signal<string> GemDraggedToIncorrectChest = new();
    public static Signal<string> ChestHoverBegins = new();
    public static Signal<string> ChestTapped = new();
    public static Signal ChestHoverEnds = new();
    public static Signal GameOverAnimationBegins = new();

    protected override void OnStart()
    {
        rectTransform ??= Object;
        ShowOpen(false);
    }

    protected override void OnFrame()
    {
        if (wiggling)
        {
            wiggleTimer += Game.StepSeconds * wiggleSpeed;
            imageParent.Transform.LocalAngle = maxWiggle * MathF.Sin(wiggleTimer);
        }
        if (endGame)
        {
            endGameWiggleTimer += Game.StepSeconds * wiggleSpeed;
            sortedItemsGroup.Transform.LocalAngle = maxWiggle * MathF.Sin(endGameWiggleTimer);
        }
    }

    /// <summary>Says its colour.</summary>
    void IPointerClick.OnPointerClick(PointerData pointer)
    {
        if (wiggling)
            return;
        PressAnimation.SquashAndStretch(imageParent);
        ChestTapped.Raise(chestColor);
    }

    public bool IsUnder(Vector2 screenPosition) => (rectTransform ?? Object).Transform.IsUnder(screenPosition);

    /// <summary>Opens and rocks as long as something is held over the chest.</summary>
    public void ToggleWiggle(bool wiggle)
    {
        if (wiggling && !wiggle)
        {
            StopWiggle(secondsToUpright: 0.05f);
            Tween.Scale(imageParent, 1, 0.1f);
            ShowOpen(false);
            ChestHoverEnds.Raise();
        }
        else if (!wiggling && wiggle)
        {
            Tween.CancelAll(imageParent);
            Tween.Scale(imageParent, 1.2f, 0.1f);
            ShowOpen(true);
            ChestHoverBegins.Raise(chestColor);
        }
        wiggling = wiggle;
    }

    /// <param name="closesAfter">Seconds until the thing is in it.</param>
    public void PerformSuccessAction(Sprite? treasureSprite, float closesAfter = 0)
    {
        GemDraggedToCorrectChest.Raise(chestColor);
        if (treasureSprite != null)
            treasureInThisChest.Add(treasureSprite);
        if (closesAfter > 0)
            Delay(closesAfter, Swallow);
        else
            Swallow();
    }

    void Swallow()
    {
        StopWiggle(secondsToUpright: 0.2f);
        SquashAndStretch(isOpenThen: false);
        Burst.At(gemTarget, Burst.Click);
    }

    public void PerformFailAction()
    {
        GemDraggedToIncorrectChest.Raise(chestColor);
        StopWiggle(secondsToUpright: 0.1f);
        ShowOpen(false);
        Tween.Scale(imageParent, new Vector3(1.1f, 0.7f, 1), 0.15f).Ease(Ease.OutCirc);
        Tween.Scale(imageParent, 1, 0.3f).After(0.15f).Ease(Ease.InOutCirc);
        Tween.LocalX(imageParent, 5, 0.1f).After(0.15f).Ease(Ease.InCubic);
        Tween.LocalX(imageParent, -5, 0.15f).After(0.25f).Ease(Ease.InOutCirc);
        Tween.LocalX(imageParent, 0, 0.1f).After(0.4f).Ease(Ease.OutCirc);
    }

    public void PerformGameOverAction()
    {
        GameOverAnimationBegins.Raise();
        endGame = true;
        ShowTreasure();
        if (Object.Find<Particles>(inactive: true) is { } particles)
        {
            particles.Object.SetActive(true);
            particles.Play();
        }
        SquashAndStretch(isOpenThen: true);
    }

    /// <summary>All that went in comes out of the chest again, and stays above it.</summary>
    void ShowTreasure()
    {
        sortedItemsGroup.Columns = treasureInThisChest.Count == 4 ? 2 : Math.Clamp(treasureInThisChest.Count, 1, MostColumns);
        var group = sortedItemsGroup.Object;
        foreach (var sprite in treasureInThisChest)
        {
            var item = sortedItemsBlueprint.CopyTo<Image>(group);
            (item.Sprite, item.KeepsRatio) = (sprite, true);
        }
        var place = group.Transform.Position;
        group.Transform.UniformScale = 0.05f;
        group.Transform.Position = gemTarget.Transform.Position;
        Tween.Scale(group, sortedItemsGroup.Columns == MostColumns ? ScaleOfThree : 1, 0.5f).Ease(Ease.InBack);
        Tween.Move(group, place, 0.75f);
    }

    void SquashAndStretch(bool isOpenThen)
    {
        Tween.Scale(imageParent, new Vector3(1, 1.35f, 1), 0.1f).Ease(Ease.InCubic).OnComplete(() => ShowOpen(isOpenThen));
        Tween.Scale(imageParent, new Vector3(1.2f, 0.9f, 1), 0.2f).After(0.1f).Ease(Ease.InOutCirc);
        Tween.Scale(imageParent, 1, 0.15f).After(0.3f).Ease(Ease.OutCirc);
    }

    void StopWiggle(float secondsToUpright)
    {
        wiggling = false;
        wiggleTimer = 0;
        Tween.CancelAll(imageParent);
        Tween.LocalX(imageParent, 0, secondsToUpright);
        Tween.RotateTo(imageParent, 0, secondsToUpright);
    }

    void ShowOpen(bool isOpen)
    {
        chestOpenImage.Object.SetActive(isOpen);
        chestClosedImage.Object.SetActive(!isOpen);
    }
}
