/*
 * Lets the child empty first the wash basket, then the line, with the same handlers for both.
 * Empty opens a source and waits until its Count is 0; meanwhile each drop ends in Take or in
 * Return. IsWashing decides which source, goal and signals apply, so Play sets the state before it
 * runs Empty. Mistakes and vain taps both lead to the tutorial's move.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Laundry;

/// <summary>What happens to a piece in the child's hand.</summary>
public sealed partial class LaundryGameController
{
    const int MistakesUntilHelp = 2;
    const float EncouragementInterval = 10;

    readonly VainTaps taps = new();
    int mistakes;
    bool isFirstSort = true;

    bool IsWashing => State == LaundryGameState.Washing;

    /// <summary>
    /// Any state but Washing gives the line, the intros included.
    /// </summary>
    LaundrySource Source => IsWashing ? WashBasket : Clothesline;

    /// <summary>The child's turn: piece after piece, until none is left.</summary>
    IEnumerator<Wait> Empty(LaundrySource source)
    {
        mistakes = 0;
        taps.Restart();
        source.IsOpen = true;
        yield return Tutorial.Guide(new GameStep
        {
            IsDone = () => source.Count == 0,
            NextMove = NextMove,
            Say = () => OnInactivity.Raise(),
            SecondsToHelp = EncouragementInterval,
            SecondsToLesson = 0,
        });
        source.IsOpen = false;
    }

    /// <summary>
    /// Null when nothing waits or no basket fits, so there is no move to show.
    /// </summary>
    Way? NextMove() =>
        Source.NextItem is { } item && Goal(item) is { } goal ? new Way.Drag(item.Object, goal) : null;

    void PickUp(DragOnto drag)
    {
        drag.Get<LaundryItem>()!.OnPick();
        taps.Restart();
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
        // Whoever has missed twice in a row sees the move again at each pick-up, until a piece is
        // taken.
        HelpWhoErrs();
    }

    void Take(DragOnto drag, DropTarget target)
    {
        var item = drag.Get<LaundryItem>()!;
        mistakes = 0;
        if (IsWashing)
            PutIntoMachine(item);
        else
            Sort(item, target.Get<LaundrySortBasket>()!);
    }

    void PutIntoMachine(LaundryItem item)
    {
        // Pushed first, so that the progress raised below counts this piece too.
        Machine.Push(item);
        WashBasket.Pop();
        OnWashProgress.Raise(Machine.Count);
        OnWashingCorrectDrop.Raise();
    }

    void Sort(LaundryItem item, LaundrySortBasket basket)
    {
        basket.Push(item);
        // When this leaves the line empty, the state turns to Finished here, before OnCorrectSort
        // is raised.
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
        // Counted before the check, so the second miss in a row already brings help; Take starts
        // again from 0.
        mistakes++;
        HelpWhoErrs();
    }

    void HelpWhoErrs()
    {
        if (mistakes >= MistakesUntilHelp)
            Tutorial.ShowMove();
    }

    void CountTaps()
    {
        // Taps count only while a source is open, not during intros or the wash.
        if (Source.IsOpen && taps.AskForHelp())
            Tutorial.ShowMove();
    }

    /// <summary>Where a piece belongs.</summary>
    SceneObject? Goal(LaundryItem item) => IsWashing ? Machine.Object : GetCorrectBasketForItem(item)?.Object;

    /// <summary>
    /// When several baskets share a key, the first is shown as the goal, though each of them takes
    /// the piece.
    /// </summary>
    public LaundrySortBasket? GetCorrectBasketForItem(LaundryItem item) =>
        SortBaskets.Find(basket => KeyOf(basket.Filter) == KeyOf(item.Filter));
}
