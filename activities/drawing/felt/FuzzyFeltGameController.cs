using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

/// <summary>
/// A board on which a child lays pieces of felt. It has no end, and what was laid lies there again at the next visit.
/// </summary>
public sealed partial class FuzzyFeltGameController : TemplateGame
{
    const float FlightSeconds = 0.3f;
    const float ShrinkSeconds = 0.15f;

    /// <summary>All pieces together fly home in so many seconds.</summary>
    const float ClearSeconds = 1;

    /// <summary>Where in the strip pieces come home to.</summary>
    const int PlaceInView = 3;

    readonly List<FuzzyFeltStamp> stamps = [];
    FuzzyFeltStampStorageController storage = null!;
    FuzzyFeltStampButton? lastSelectedButton;

    /// <summary>Seconds without a new piece after which somebody speaks.</summary>
    public float TimeBetweenPeriodicVO = 10;

    public required Blueprint stampButtonBlueprint;
    public required Blueprint stampBlueprint;

    /// <summary>The pieces lie on it.</summary>
    public required SceneObject stampParent;

    /// <summary>Carries the pieces that a finger holds, above everything else. It covers the board exactly.</summary>
    public required SceneObject Hand;

    /// <summary>Holds the pieces that are not on the board.</summary>
    public required SceneObject StampsContentContainer;

    /// <summary>The strip, and the basket that takes its place while a piece is carried about.</summary>
    public required Transition StampsPanel;
    public required Transition TrashPanel;

    public required SceneObject Trash;

    public static Signal stampButtonPressed = new();
    public static Signal stampPlaced = new();
    public static Signal garbageButtonPressed = new();
    public static Signal stampReturned = new();

    /// <summary>The board was tapped, but there was nothing to lay on it.</summary>
    public static Signal emptyHandPressed = new();

    /// <summary>Carries the number of pieces on the board.</summary>
    public static Signal<int> PeriodicalVO = new();

    public static Signal CongratsVO = new();

    public IReadOnlyList<FuzzyFeltStamp> Stamps => stamps;

    /// <summary>The piece of the strip that the next tap on the board lays there.</summary>
    public FuzzyFeltStampButton? Chosen => lastSelectedButton;

    public override void LoadGame()
    {
        base.LoadGame();
        if (activityData is not GameTemplateFuzzyFeltObject record)
            return;
        storage = new(record.Title);
        LoadBackgrounds(record);
        stampParent.GetOrAdd<EventTrigger>().On(PointerKind.Click, BoardPressed);
        List<string>[] drawers = [record.drawer1Images, record.drawer2Images, record.drawer3Images, record.drawer4Images];
        for (var drawer = 0; drawer < drawers.Length; drawer++)
        {
            for (var stamp = 0; stamp < drawers[drawer].Count; stamp++)
                CreateStampButton(drawers[drawer][stamp], drawer, stamp);
        }
        CreateStampsFromSave();
    }

    public override void StartGame()
    {
        if (StampsContentContainer.Children.Count == 0)
        {
            EndWithout("felt");
            return;
        }
        base.StartGame();
        ColouringBookClearDialogue.ClearCanvas += ClearAllStamps;
        StartWaitingForPeriodicalVO();
    }

    void CreateStampButton(string address, int drawer, int stamp)
    {
        if (ContentPictures.FetchSprite(address) is not { } picture)
        {
            Log.Warning($"The felt board {activityData!.Id} goes on without the piece {address}.");
            return;
        }
        var button = stampButtonBlueprint.CopyTo<FuzzyFeltStampButton>(StampsContentContainer,
            it => it.Init(picture, drawer, stamp));
        button.Pressed += StampButtonPressed;
        button.Pulled += PullOut;
    }

    void CreateStampsFromSave()
    {
        var saved = StampsContentContainer.FindAll<FuzzyFeltStampButton>()
            .Where(button => storage.IsStampSaved(button.DrawerIndex, button.StampIndex))
            .Select(button => (Button: button, Data: storage.GetStampData(button.DrawerIndex, button.StampIndex)));
        foreach (var (button, data) in saved.OrderBy(it => it.Data.LayerIndex))
        {
            var stamp = CreateStamp(button, data.Position);
            stamp.image.Transform.LocalAngle = data.Rotation;
            stamp.IsPlaced = true;
        }
    }

    // Laying pieces on the board

    void StampButtonPressed(FuzzyFeltStampButton button)
    {
        Select(button);
        CloseBackgroundPanel();
        stampButtonPressed.Raise();
    }

    void Select(FuzzyFeltStampButton? button)
    {
        if (lastSelectedButton != null)
            lastSelectedButton.IsSelected = false;
        lastSelectedButton = button;
        if (button != null)
            button.IsSelected = true;
    }

    void BoardPressed(PointerData pointer)
    {
        if (!pointer.IsDragging)
            BoardPressed(pointer, null);
    }

    /// <summary>The board was tapped, or a piece on it: there the chosen piece is laid.</summary>
    public void BoardPressed(PointerData pointer, FuzzyFeltStamp? pressed)
    {
        if (lastSelectedButton != null)
        {
            PlaceStamp(lastSelectedButton, pointer);
            return;
        }
        PressAnimation.SquashAndStretch(pressed?.image.Object ?? StampsContentContainer.Parent!);
        emptyHandPressed.Raise();
    }

    void PlaceStamp(FuzzyFeltStampButton button, PointerData pointer)
    {
        var stamp = CreateStamp(button, stampParent.Transform.FromScreen(pointer.Position));
        stamp.AnimatePlacement();
        LayDown(stamp);
    }

    void PullOut(FuzzyFeltStampButton button, PointerData pointer)
    {
        CloseBackgroundPanel();
        pointer.HandTo(CreateStamp(button, stampParent.Transform.FromScreen(pointer.Position)).Object);
    }

    FuzzyFeltStamp CreateStamp(FuzzyFeltStampButton button, Vector2 place)
    {
        Select(null);
        button.IsOut = true;
        MoveInStrip(button, StampsContentContainer.Children.Count - 1);
        var stamp = stampBlueprint.CopyTo<FuzzyFeltStamp>(stampParent, it => it.Initialize(button, this));
        stamp.Transform.Anchored = place;
        stamps.Add(stamp);
        return stamp;
    }

    void LayDown(FuzzyFeltStamp stamp)
    {
        // One that was seized at its edge might lie almost out of sight.
        const float Margin = 60;
        var half = stampParent.Transform.Size / 2 - new Vector2(Margin);
        stamp.Transform.Anchored = Vector2.Clamp(stamp.Transform.Anchored, -half, half);
        if (!stamp.IsPlaced)
            CongratsVO.Raise();
        stamp.IsPlaced = true;
        stampPlaced.Raise();
        SaveStampsData();
        StartWaitingForPeriodicalVO();
    }

    // Moving them

    public bool IsHolding(int finger) => stamps.Exists(stamp => stamp.IsHeldBy(finger));

    public bool IsOverBoard(Vector2 screenPoint) => stampParent.Transform.IsUnder(screenPoint);

    public void StampDragBegins(FuzzyFeltStamp stamp)
    {
        if (stamp.IsPlaced)
            ToggleTrash(true);
    }

    public void StampDragContinues(Vector2 finger) => ToggleWiggleTrash(Trash.Transform.IsUnder(finger));

    public void StampDragEnds(FuzzyFeltStamp stamp, bool stays)
    {
        ToggleWiggleTrash(false);
        if (stays)
        {
            stamp.Object.SetParent(stampParent);
            LayDown(stamp);
        }
        else
        {
            TakeOffBoard(stamp);
            FlyHome(stamp, motion: false);
        }
        if (!stamps.Exists(other => other.IsDragging && other.IsPlaced))
            ToggleTrash(false);
    }

    protected override void OnFrame()
    {
        if (Input.WheelTurn == 0)
            return;
        const float DegreesPerStep = 12;
        var stamp = stamps.Find(stamp => stamp.IsDragging) ?? Input.ObjectAt(Input.PointerPosition)?.FindAbove<FuzzyFeltStamp>();
        if (stamp == null)
            return;
        stamp.Turn(Input.WheelTurn * DegreesPerStep);
        SaveStampsData();
    }

    void ToggleTrash(bool isShown)
    {
        if (isShown == TrashPanel.revealed)
            return;
        (isShown ? TrashPanel : StampsPanel).Reveal();
        (isShown ? StampsPanel : TrashPanel).Conceal();
    }

    void ToggleWiggleTrash(bool wiggles) => Trash.GetOrAdd<Wobble>().IsHovered = wiggles;

    // Taking them off again

    public void ClearAllStamps()
    {
        garbageButtonPressed.Raise();
        // One that a finger holds stays with the child.
        var all = stamps.FindAll(stamp => !stamp.IsDragging);
        all.ForEach(TakeOffBoard);
        Run(ClearStampsAnimation(all));
    }

    IEnumerator<Wait> ClearStampsAnimation(List<FuzzyFeltStamp> all)
    {
        foreach (var stamp in all)
        {
            FlyHome(stamp, motion: true);
            yield return Wait.Seconds(ClearSeconds / all.Count);
        }
    }

    /// <summary>From now on it is not there any more, however long its way home takes.</summary>
    void TakeOffBoard(FuzzyFeltStamp stamp)
    {
        stamps.Remove(stamp);
        storage.ClearStamp(stamp.Button.DrawerIndex, stamp.Button.StampIndex);
        stamp.image.CatchesTouch = false;
    }

    void FlyHome(FuzzyFeltStamp stamp, bool motion)
    {
        stamp.Object.SetParent(Hand);
        MoveInStrip(stamp.Button, PlaceInView);
        if (motion)
            Tween.Follow(stamp.Object, stamp.Button.Object, FlightSeconds).Ease(Ease.OutCirc);
        Tween.Scale(stamp.Object, 0, motion ? FlightSeconds : ShrinkSeconds).Ease(Ease.InQuad)
            .OnComplete(() => CompleteStampReturn(stamp));
    }

    static void CompleteStampReturn(FuzzyFeltStamp stamp)
    {
        stamp.Button.IsOut = false;
        stamp.Object.Destroy();
        stampReturned.Raise();
    }

    /// <summary>
    /// Pieces that are out leave their places to the next ones, which glide there: a child always sees some to choose from.
    /// </summary>
    void MoveInStrip(FuzzyFeltStampButton button, int place)
    {
        var others = StampsContentContainer.FindAll<FuzzyFeltStampButton>().FindAll(other => other != button);
        var before = others.ConvertAll(other => other.Transform.AnchoredX);
        button.Object.SiblingIndex = place;
        for (var i = 0; i < others.Count; i++)
            others[i].GlideFrom(before[i] - others[i].Transform.AnchoredX);
    }

    // Keeping them

    void SaveStampsData()
    {
        foreach (var stamp in stamps)
        {
            if (stamp.IsPlaced && !stamp.IsDragging)
                Save(stamp, stamp.Data);
        }
    }

    /// <summary>The scene ends while a finger still holds the piece: over the board, it counts as laid.</summary>
    public void KeepHeld(FuzzyFeltStamp stamp) => Save(stamp, stamp.Data with { LayerIndex = stamps.Count });

    void Save(FuzzyFeltStamp stamp, StampData data) => storage.SaveStamp(stamp.Button.DrawerIndex, stamp.Button.StampIndex, data);

    // Speaking now and then

    void StartWaitingForPeriodicalVO()
    {
        CancelDelay(nameof(PlayPeriodicalVO));
        Delay(TimeBetweenPeriodicVO, PlayPeriodicalVO);
    }

    void PlayPeriodicalVO()
    {
        PeriodicalVO.Raise(stamps.Count);
        StartWaitingForPeriodicalVO();
    }
}
