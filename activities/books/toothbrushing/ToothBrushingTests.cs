/*
 * Plays the book as a child would, with taps, drags and waits, and reads the outcome from the
 * screen and from the controllers of book and pages. All tests but the first begin with OpenPage,
 * which counts from 0: 1 is the snacks, 2 the brushes, 3 the toothpaste, 4 the brushing and 5 the
 * laughter.
 */
using App.Tests;
using Engine;
using QUIB.Activities.Readalong;

namespace QUIB.Activities.ToothBrushing;

public class ToothBrushingTests : AppTest
{
    /// <summary>
    /// Looked up at each use, since there is no book to find before a scene is entered.
    /// </summary>
    static ReadalongBookController Book => Scenes.Find<ReadalongBookController>()!;

    static void WaitForPage(int index)
    {
        // The index alone does not show that the page has come to rest, so the lock must be off as
        // well.
        Player.WaitUntil(() => Book.currentPageIndex == index && !Book.transitionLock, within: 5);
        Player.Wait(0.1f);
    }

    static void OpenPage(int index)
    {
        Enter("ToothBrushing");
        // NextPage skips the deed of a page. Index 2 means two turns, each begun only when the
        // page before it lies still; index 0 turns nothing.
        for (var page = 0; page < index; page++)
        {
            WaitForPage(page);
            Book.NextPage(null);
        }
        WaitForPage(index);
    }

    [Fact]
    public void TheHandLeadsFromTheChairToCleanTeeth()
    {
        Enter("ToothBrushing");
        FollowTheHand();
        Assert.Empty(Errors);
    }

    [Fact]
    public void OnlyAGoodSnackOpensTheWay()
    {
        OpenPage(1);
        Player.Tap("cake");
        Player.Wait(1.5f);
        Assert.False(Player.Sees("Next"));
        // Three good snacks open the way, but the page still takes more: the butter goes off only
        // after the fourth, the carrot.
        foreach (var snack in new[] { "orange", "banana", "apple" })
            Player.Tap(snack);
        Player.Wait(1);
        Assert.True(Player.CanReach("Next"));
        Assert.True(Player.Find<Button>("butter").IsInteractable);
        Player.Tap("carrot");
        Player.Wait(1);
        Assert.False(Player.Find<Button>("butter").IsInteractable);
    }

    [Fact]
    public void WhoGoesBackAfterADeedStaysThereAndCanDoItAgain()
    {
        OpenPage(2);
        Player.Tap("teal");
        Player.Wait(0.5f);
        // The choice would soon turn the page by itself. The three seconds below show that this
        // turn no longer comes once the child has gone back.
        Player.Tap("PreviousButton");
        WaitForPage(1);
        Player.Wait(3);
        Assert.Equal(1, Book.currentPageIndex);

        Book.NextPage(null);
        WaitForPage(2);
        Player.Tap("violet");
        WaitForPage(3);
        Player.Tap("Tube");
        Player.Tap("Tube");
        WaitForPage(4);
        Player.Wait(2.5f);
        Assert.Equal(4, Book.currentPageIndex);
    }

    /// <summary>The tube is seen a moment before its page lies there.</summary>
    [Theory]
    [InlineData(0.95f)]
    [InlineData(0.97f)]
    [InlineData(0.99f)]
    public void WhoIsTooQuickGoesOnAllTheSame(float seconds)
    {
        OpenPage(2);
        Book.NextPage(null);
        Player.Wait(seconds);
        for (var tap = 0; tap < 2; tap++)
        {
            Player.Press(Player.PlaceOf("Tube"));
            Player.Release();
            Player.Wait(0.5f);
        }
        WaitForPage(4);
    }

    [Fact]
    public void TeethBecomeCleanOnlyWhileTheFingerMoves()
    {
        OpenPage(4);
        var page = (BrushingTeethBrushingPage)Book.pages[4];
        Player.Tap("Resting Brush");
        Player.Wait(0.5f);
        var place = Player.PlaceOf("Brush");
        var upperTeeth = place + new System.Numerics.Vector2(-250, 230);
        // The timer does not simply follow the clock: six seconds of holding still may bring it to
        // 2 at most, while in the next test about one second of moving brings at least 4.
        Player.Hold(place, 6);
        Assert.InRange(page.brushingTimer, 0, 2);
        // Ten strokes are the limit, so that teeth which never become clean fail the test instead
        // of keeping it running.
        for (var stroke = 0; stroke < 10 && page.brushingTimer <= page.brushingTimerMaximum; stroke++)
        {
            Assert.Equal(4, Book.currentPageIndex);
            Player.Drag(0.8f, upperTeeth, place + new System.Numerics.Vector2(200, 60), place);
        }
        WaitForPage(5);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ABrushThatIsDraggedToTheTeethBrushesThem()
    {
        OpenPage(4);
        var page = (BrushingTeethBrushingPage)Book.pages[4];
        var mouth = new System.Numerics.Vector2(1024, 500);
        // Small fingers land below the thin handle.
        Player.Press(new System.Numerics.Vector2(200, 215));
        // The finger is not lifted on its way, so a single touch must both take up the brush and
        // brush with it.
        Player.Move(mouth, 0.6f);
        Player.Move(mouth + new System.Numerics.Vector2(200, 60), 0.5f);
        Assert.InRange(page.brushingTimer, 4, page.brushingTimerMaximum);
        Player.Release();
        Assert.Empty(Errors);
    }

    [Fact]
    public void NobodyHearsTheBrushOnAnotherPage()
    {
        OpenPage(4);
        Player.Tap("Resting Brush");
        Player.Wait(0.5f);
        var place = Player.PlaceOf("Brush");
        Player.Press(place);
        Player.Move(place + new System.Numerics.Vector2(200, 60), 0.5f);
        Assert.True(IsHeard("brushingTeeth"));
        // A second finger turns the page while the first still holds the brush. So the sound must
        // end with the page and not with the release, which comes later and must cause no error.
        Player.Press("PreviousButton", finger: 1);
        Player.Release(finger: 1);
        WaitForPage(3);
        Assert.False(IsHeard("brushingTeeth"));
        Player.Release();
        Assert.Empty(Errors);
    }
}
