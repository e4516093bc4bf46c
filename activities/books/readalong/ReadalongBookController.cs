using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Readalong;

/// <summary>Turns the pages of a book, one at a time, forward and back, and celebrates after the last one.</summary>
public class ReadalongBookController : StandardController
{
    const int MrGribble = (int)CongratulationsScreen.CharacterType.MrGribble;

    /// <summary>The page on show, or being turned to.</summary>
    public int currentPageIndex;

    public int lastPageIndex;

    /// <summary>
    /// In the order of reading. The last one below the book is the first, so that each lies on top of the next.
    /// </summary>
    public ReadalongPageController[] pages = [];

    public ReadalongTouchAdaptor? touch;

    /// <summary>Set while a page turns, and before the first and after the last one.</summary>
    public bool transitionLock = true;

    bool init;

    protected override void SetupProps()
    {
        base.SetupProps();
        pages = [.. Object.FindAll<ReadalongPageController>(inactive: true)];
        Array.Reverse(pages);
        for (var i = 0; i < pages.Length; i++)
            pages[i].Object.SetActive(i == 0);
    }

    protected override void StartListening()
    {
        base.StartListening();
        foreach (var page in pages)
        {
            page.revealed += PageRevealed;
            page.concealed += PageConcealed;
            page.nextButtonPressed += NextPage;
        }
        if (touch == null)
            return;
        touch.swipeLeft += OnSwipeLeft;
        touch.swipeRight += PrevPage;
    }

    protected override void OnStart()
    {
        base.OnStart();
        InitDisplay();
        Run(WarmUp());
    }

    /// <summary>While the book is still covered, but not together with all else that begins.</summary>
    IEnumerator<Wait> WarmUp()
    {
        yield return Wait.Until(() => !Engine.Drawing.IsGettingReady);
        Object.Find<PageAnimatorTransition>()?.WarmUp();
    }

    void InitDisplay()
    {
        for (var i = 0; i < pages.Length; i++)
        {
            if (i != currentPageIndex && pages[i].Object.IsActive)
                pages[i].Conceal(false);
        }
        pages[currentPageIndex].Reveal(false);
        if (currentPageIndex != 0 || init)
            return;
        init = true;
        ReadalongBookEvents.RaiseStarted();
    }

    /// <param name="page">Whose button was pressed, if any.</param>
    public void NextPage(ReadalongPageController? page)
    {
        if (transitionLock)
            return;
        lastPageIndex = currentPageIndex;
        if (currentPageIndex < pages.Length - 1)
        {
            currentPageIndex++;
            Run(UpdateDisplay());
            return;
        }
        pages[^1].PauseReaders();
        pages[^1].StopOnboarding();
        EndBook();
    }

    public void PrevPage()
    {
        if (transitionLock)
            return;
        lastPageIndex = currentPageIndex;
        currentPageIndex = Math.Max(currentPageIndex - 1, 0);
        if (currentPageIndex != lastPageIndex)
            Run(UpdateDisplay());
    }

    void OnSwipeLeft() => NextPage(null);

    IEnumerator<Wait> UpdateDisplay()
    {
        transitionLock = true;
        var (page, old) = (pages[currentPageIndex], pages[lastPageIndex]);
        if (lastPageIndex < currentPageIndex)
        {
            // The new page lies below the old one, whose picture rolls away.
            Show(page);
            page.Reveal(false);
            old.Conceal(true);
            yield return Wait.EndOfFrame;
            Hide(old);
            yield break;
        }
        // The picture of the new page rolls in over the old one; the page itself comes when it lies flat.
        yield return Wait.EndOfFrame;
        Show(page);
        page.Reveal(true);
        old.Conceal(false);
        Hide(page);
    }

    void PageRevealed(ReadalongPageController page)
    {
        Show(page);
        transitionLock = false;
    }

    void PageConcealed(ReadalongPageController page) => Hide(page);

    void EndBook()
    {
        transitionLock = true;
        if (CongratulationsScreen.Instance is { } celebration)
            celebration.ShowCongratulationsSequence(ReadalongBookEvents.RaiseCompleted, MrGribble);
        else
            ReadalongBookEvents.RaiseCompleted();
    }

    static void Show(ReadalongPageController page)
    {
        page.Object.SetActive(true);
        page.Get<CanvasGroup>()!.Alpha = 1;
    }

    static void Hide(ReadalongPageController page)
    {
        page.Get<CanvasGroup>()!.Alpha = 0;
        page.Object.SetActive(false);
    }
}
