using Engine;

namespace QUIB.Activities.Shopping;

/// <summary>
/// The counter with its belt, which brings the goods of one line in a row. At the register they wait to be counted, then ride on
/// and are gone; when it is time to pack, they wait to be taken away. All places are in the world.
/// </summary>
public sealed partial class ShoppingCheckoutTable : Component
{
    /// <summary>Rows to be packed get no wider than this, in units of the goods; these rather overlap.</summary>
    const float UsableWidth = 420;

    const float SecondsBeforeAnswer = 0.1f;

    bool answeredCorrectly;
    bool answeredEarly;
    bool isFinalPhase;
    float itemGoToPosX;
    float itemGoToEndPosX;
    SceneObject? baggingPhaseMoveTransform;
    List<SceneObject> listOfItems = [];

    /// <summary>Of the belt, per second.</summary>
    public float speed = 5;

    /// <summary>Between the goods.</summary>
    public float itemPlacementPadding = 5;

    /// <summary>Where the first one of a row is put; the others follow on the left.</summary>
    public required SceneObject startPositionOfItems;

    public required MoveConveyor conveyor;
    public required Image tableImage;

    /// <summary>A counted row has left.</summary>
    public event Action? OnFinished;

    /// <summary>A row to be packed has arrived.</summary>
    public event Action? OnWaitingForAnswer;

    /// <summary>The goods are there to be packed.</summary>
    public bool IsFinalPhase { set => isFinalPhase = value; }

    /// <summary>The row has come to rest.</summary>
    public bool IsWaiting => !conveyor.autoMove && listOfItems.Count > 0;

    public void SetGoToAndEndPositionsX(float goToX, float goToEndX) => (itemGoToPosX, itemGoToEndPosX) = (goToX, goToEndX);

    /// <summary>Carries all the goods that are to be packed together.</summary>
    public void SetParentTransform(SceneObject group) => baggingPhaseMoveTransform = group;

    public void SetImageSprite(Sprite? sprite) => tableImage.Sprite = sprite ?? tableImage.Sprite;

    public void PlaceItems(IReadOnlyList<SceneObject> items)
    {
        listOfItems = [.. items];
        ShoppingItemGroup.CastShadows(items, true);
        LineUp(itemPlacementPadding);
        answeredCorrectly = answeredEarly = false;
        StartBelt(speed);
    }

    /// <summary>Lines the row up once more, so that it is not too wide to be carried.</summary>
    public void RepositionItems()
    {
        if (listOfItems.Count == 0)
            return;
        var scale = listOfItems[0].Transform.WorldScale.X;
        var width = listOfItems.Sum(item => item.Transform.Width + itemPlacementPadding / item.Transform.WorldScale.X);
        UseCustomPaddingForItems(UsableWidth, width, listOfItems.Count, scale, out var padding);
        LineUp(padding);
    }

    /// <summary>Whether the goods have to overlap, and the room between them, which is below 0 then.</summary>
    public bool UseCustomPaddingForItems(float usableWidth, float totalWidth, int itemCount, float scale, out float padding)
    {
        var overlaps = usableWidth < totalWidth;
        padding = overlaps ? -(totalWidth - usableWidth) / itemCount * scale : itemPlacementPadding;
        return overlaps;
    }

    /// <summary>They are counted and ride on, twice as fast if the child did not even let them arrive.</summary>
    public void Correct()
    {
        answeredEarly = conveyor.autoMove;
        answeredCorrectly = true;
        StartBelt(answeredEarly ? 2 * speed : speed);
    }

    protected override void OnFrame()
    {
        if (!conveyor.autoMove || listOfItems.Count == 0)
            return;
        if (isFinalPhase)
            HandleBagPhaseUpdate();
        else
            HandleCashPhaseUpdate();
    }

    void HandleCashPhaseUpdate()
    {
        var step = (answeredEarly ? 2 * speed : speed) * Game.StepSeconds;
        foreach (var item in listOfItems)
            item.Transform.X += step;
        if (answeredCorrectly)
        {
            if (listOfItems[^1].Transform.X > itemGoToEndPosX)
                ResetCashPhase();
        }
        else if (listOfItems.Average(item => item.Transform.X) > itemGoToPosX)
        {
            conveyor.autoMove = false;
        }
    }

    void HandleBagPhaseUpdate()
    {
        if (baggingPhaseMoveTransform.Exists())
            baggingPhaseMoveTransform.Transform.X += speed * Game.StepSeconds;
        if (listOfItems[0].Transform.X <= itemGoToPosX)
            return;
        conveyor.autoMove = false;
        Tween.Delay(Object, SecondsBeforeAnswer, () => OnWaitingForAnswer.Raise());
    }

    void ResetCashPhase()
    {
        conveyor.autoMove = false;
        foreach (var item in listOfItems)
            item.SetActive(false);
        listOfItems = [];
        OnFinished.Raise();
    }

    void LineUp(float padding)
    {
        for (var i = 0; i < listOfItems.Count; i++)
        {
            var item = listOfItems[i].Transform;
            item.Position = startPositionOfItems.Transform.Position;
            item.X -= (item.WorldScale.X * item.Width + padding) * i;
        }
    }

    void StartBelt(float beltSpeed) => (conveyor.autoMove, conveyor.autoMoveSpeed) = (true, beltSpeed);
}
