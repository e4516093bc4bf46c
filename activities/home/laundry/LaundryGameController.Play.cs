using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Laundry;

/// <summary>What happens to a piece in the child's hand, and who helps when nothing happens.</summary>
public sealed partial class LaundryGameController
{
    const int MistakesUntilHelp = 2;

    /// <summary>Nobody is reminded for ever: each time it takes twice as long, until the child goes on.</summary>
    const float EncouragementInterval = 10;

    readonly VainTaps taps = new();
    int mistakes;

    /// <summary>Whether the child has found out what to do, in the laundry room or outside.</summary>
    bool hasUnderstood;

    bool isFirstSort = true;

    /// <summary>Points at what to touch, or where to drop it.</summary>
    public required SceneObject HintObject;

    /// <summary>Shows how a piece is dragged.</summary>
    public required Onboarding Tutorial;

    public required IdleClock Idle;

    bool IsWashing => State == LaundryGameState.Washing;

    LaundrySource Source => IsWashing ? WashBasket : Clothesline;

    // A piece on its way

    void PickUp(DragOnto drag)
    {
        HideTutorial();
        drag.Get<LaundryItem>()!.OnPick();
        taps.Restart();
        Idle.Seconds = EncouragementInterval;
        if (IsWashing)
        {
            OnBasketPullOut.Raise();
            WashBasket.AnimatePopOut();
        }
        else
        {
            OnClotheslinePullOut.Raise();
            Clothesline.AnimatePull();
        }
        PlaceHint();
    }

    void Take(DragOnto drag, DropTarget target)
    {
        var item = drag.Get<LaundryItem>()!;
        hasUnderstood = true;
        mistakes = 0;
        HintObject.SetActive(false);
        if (IsWashing)
            PutIntoMachine(item);
        else
            Sort(item, target.Get<LaundrySortBasket>()!);
    }

    void PutIntoMachine(LaundryItem item)
    {
        Machine.Push(item);
        WashBasket.Pop();
        OnWashProgress.Raise(Machine.Count);
        OnWashingCorrectDrop.Raise();
        if (Machine.IsFull)
            Run(WashAndHang());
    }

    void Sort(LaundryItem item, LaundrySortBasket basket)
    {
        basket.Push(item);
        Clothesline.Pop();
        OnCorrectSort.Raise();
        if (isFirstSort)
            OnCorrectSortEncouragement.Raise();
        isFirstSort = false;
    }

    void Refuse(DragOnto drag, DropTarget target) => Return();

    void Miss(DragOnto drag) => Return();

    void Return()
    {
        Source.Return();
        if (IsWashing)
            OnWashingIncorrectDrop.Raise();
        else
            OnIncorrectSort.Raise();
        if (++mistakes >= MistakesUntilHelp)
            HintObject.SetActive(true);
        PlaceHint();
    }

    // Help

    void BeginTurn()
    {
        (hasUnderstood, mistakes) = (false, 0);
        taps.Restart();
        Idle.Seconds = EncouragementInterval;
        HintCanvas.SetActive(true);
        EnableHintButton();
        Idle.Restart();
        ShowTutorial();
    }

    void EndTurn()
    {
        HideTutorial();
        Source.IsOpen = false;
        HintObject.SetActive(false);
        HintCanvas.SetActive(false);
    }

    /// <summary>Somebody asks for help, or needs it.</summary>
    public override void ShowHint()
    {
        HintObject.SetActive(true);
        PlaceHint();
    }

    public override void HideTutorial()
    {
        if (!Tutorial.IsOnboardingRunning())
            return;
        Tutorial.EndOnboarding();
        HintCanvas.SetActive(true);
    }

    void ShowTutorial()
    {
        if (Source.NextItem is not { Drag.IsHeld: false } item || Goal(item) is not { } goal || Tutorial.IsOnboardingRunning())
            return;
        HintCanvas.SetActive(false);
        Tutorial.SetDraggedItem(item.Object, overrideScale: 1);
        Tutorial.SetHighlightItems(Source.Object, goal);
        Tutorial.SetStartLocation(item.Transform.Position);
        Tutorial.SetEndLocation(goal.Transform.WorldCenter);
        Tutorial.StartOnboarding();
    }

    void HelpAgain()
    {
        if (!Source.IsOpen)
            return;
        Idle.Seconds *= 2;
        Help();
        OnInactivity.Raise();
    }

    void CountTaps()
    {
        if (Source.IsOpen && taps.AskForHelp())
            Help();
    }

    void Help()
    {
        if (hasUnderstood)
            ShowHint();
        else
            ShowTutorial();
    }

    /// <summary>On the next piece, or where the one in the hand belongs.</summary>
    void PlaceHint()
    {
        if (Source.NextItem is not { } item)
            return;
        // A piece that has been let go is still on its way back.
        HintObject.Transform.Position = item.Drag.IsHeld && Goal(item) is { } goal
            ? goal.Transform.WorldCenter
            : Source.Points[0].Transform.Position;
    }

    /// <summary>Where a piece belongs.</summary>
    SceneObject? Goal(LaundryItem item) => IsWashing ? Machine.Object : GetCorrectBasketForItem(item)?.Object;

    public LaundrySortBasket? GetCorrectBasketForItem(LaundryItem item) =>
        SortBaskets.Find(basket => KeyOf(basket.Filter) == KeyOf(item.Filter));
}
