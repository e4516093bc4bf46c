/*
 * Plays the books as a child would, with taps, swipes and waiting, and checks words, voice, pages
 * and sounds. A test opens a book's scene, lets its voice read, and turns pages; what it checks
 * comes from the book's controllers, which are looked up afresh. After whatever turns a page,
 * WaitForTurn has to follow at once, because it first asserts that the turn has begun. Two tests
 * bring their own material: a scene of bare words, and a book in a temporary folder.
 */
using System.Numerics;
using App.Tests;
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Readalong;

public class BooksTests : AppTest
{
    /// <summary>
    /// Bounds the wait for the end of a page's reading, so that a voice that never stops fails the
    /// test instead of holding it up.
    /// </summary>
    const float LongestPage = 40;

    /// <summary>
    /// Taken from the folders, so a new book is tested without a change here.
    /// </summary>
    public static TheoryData<string> Books => [.. BookFolder.All()];

    static ReadalongBookController Book => Scenes.Find<ReadalongBookController>()!;

    /// <summary>
    /// Follows the current index: after a turn the same expression means another page.
    /// </summary>
    static ReadalongPageController Page => Book.pages[Book.currentPageIndex];

    static void Open(string book)
    {
        Enter(book);
        Player.WaitUntil(() => !Book.transitionLock);
    }

    /// <summary>
    /// Call it right after the tap or swipe. The lock must already be on, so input that had no
    /// effect fails here and not somewhere later.
    /// </summary>
    static void WaitForTurn()
    {
        Assert.True(Book.transitionLock);
        Player.WaitUntil(() => !Book.transitionLock, within: 3);
        Player.Wait(0.2f);
        Assert.Equal([Page], Book.pages.Where(page => page.Object.IsActive));
        Assert.True(Page.readers[0].audioController!.IsPlaying);
    }

    /// <summary>What a window of the shape 4:3 shows close to its upper edge.</summary>
    static SkiaSharp.SKColor ColourAtTheTop()
    {
        using var picture = new SkiaSharp.SKBitmap(new SkiaSharp.SKImageInfo(512, 384));
        using var canvas = new SkiaSharp.SKCanvas(picture);
        Game.Draw(canvas, picture.Width, picture.Height);
        return picture.GetPixel(300, 8);
    }

    /// <summary>
    /// A negative way runs to the left and leads onward: -700 goes from x 1374 to 674. A positive
    /// one leads back.
    /// </summary>
    static void Swipe(float way) => Player.Drag(0.2f, new(1024 - way / 2, 700), new(1024 + way / 2, 740));

    /// <summary>Whether the light is where the voice is: on the word that has begun last, or just about to change.</summary>
    static bool IsInStep(ReadalongTextReader reader)
    {
        // In milliseconds, as the timing is. With words at 0, 400 and 900, a voice at 420 may have
        // the light on word 0 (380) or word 1 (460). A voice that has stopped counts as in step.
        var heard = reader.audioController!.AudioPlaybackTime * 1000;
        return !reader.audioController.IsPlaying || reader.currentDisplayIndex >= reader.GetIndexFromTime(heard - 40)
            && reader.currentDisplayIndex <= reader.GetIndexFromTime(heard + 40);
    }

    [Theory]
    [MemberData(nameof(Books))]
    public void ABookIsReadToItsEndWordByWord(string book)
    {
        Open(book);
        foreach (var page in Book.pages)
        {
            Assert.Equal(page, Page);
            // A word without a time of its own would let the light slip, and each line needs room on the paper.
            Assert.All(page.readers, reader => Assert.Equal(reader.colourers[^1]!.length, reader.timing.Count));
            // The lower bound catches words that were laid out without any height.
            Assert.InRange(page.Object.FindBelow("Text")!.Children.Sum(line => line.Transform.Height), 40, 210);
            // Ends for either of two reasons: the page has been read, or a light has slipped. The
            // next line tells them apart, as a slip leaves the page still reading.
            Player.WaitUntil(() => !page.IsReading || !Array.TrueForAll(page.readers, IsInStep), LongestPage);
            Assert.False(page.IsReading);
            Assert.All(page.readers, reader => Assert.EndsWith("</color>", reader.colourers[^1]!.text!.Content));
            Player.Tap("Next");
            // After the last page, the button leads to the end screen, so there is no turn to wait
            // for.
            if (page != Book.pages[^1])
                WaitForTurn();
        }
        var cheers = new List<string>();
        SkeletalAnimationEvent.OnPlaySkeletalEvent.FollowAlways(cheers.Add);
        Player.WaitFor("ReplayButton", within: 15);
        Player.Wait(0.2f);
        // Nobody wakes who sleeps by now: there is soft music at once. Everybody else calls out once.
        var endsQuietly = book == "BookBedtime";
        Assert.Equal(endsQuietly, cheers.Count == 0);
        Assert.Equal(endsQuietly, Scenes.Find<ActivityCompleteController>()!.music.Position > 0);
        // The same cue heard twice would mean that somebody cheers again in a later round.
        Assert.Distinct(cheers);
        Assert.Empty(Errors);
    }

    [Fact]
    public void APageTurnsAsHighAsTheWindow()
    {
        Open("BookRain");
        var roof = ColourAtTheTop();
        // Called directly and not by a tap, so the next picture shows the very beginning of the
        // turn, when the sheet must still cover the top with the old page.
        Book.NextPage(null);
        Assert.Equal(roof, ColourAtTheTop());
        WaitForTurn();
        // Proves that the two pages differ up there; otherwise the equality above would say
        // nothing.
        Assert.NotEqual(roof, ColourAtTheTop());
    }

    [Fact]
    public void PagesTurnForthAndBackAlsoInTheMiddleOfAWord()
    {
        Open("BookRain");
        // A thumb holds the book.
        Player.Press(new Vector2(60, 500), finger: 1);
        // Neither swipe may turn: the first leads back from the first page, the second is too
        // short.
        Swipe(700);
        Swipe(-300);
        Assert.False(Book.transitionLock);
        Player.Wait(0.7f);

        // Looked up once, so that all three taps land on one spot though the page is already
        // turning.
        var next = Player.PlaceOf("Next");
        Player.DoubleTap(next);
        Player.Tap(next);
        WaitForTurn();
        Swipe(-700);
        WaitForTurn();
        // Three quick taps made one turn, to index 1, and the swipe made the second. Had a further
        // tap counted, this would be 3 or more.
        Assert.Equal(2, Book.currentPageIndex);

        Player.Wait(0.4f);
        Swipe(700);
        WaitForTurn();
        Player.Tap("PreviousButton");
        WaitForTurn();
        Assert.Equal(0, Book.currentPageIndex);
        Player.Tap("Next");
        WaitForTurn();
        Assert.Empty(Errors);
    }

    [Fact]
    public void TheHandLeadsThroughABookButNeverCutsItsWordsOff()
    {
        Open("BookBand");
        var hand = Scenes.Find<GestureHand>()!;
        Player.WaitUntil(() => !Page.IsReading, LongestPage);
        // The hand must not come with the last word, but only some time after it.
        Assert.False(hand.IsShowing);
        Player.WaitUntil(() => hand.IsShowing, within: 6);
        // At the foot of the screen, the whole hand can be seen all the same.
        Assert.True(Player.PlaceOf("Hint/Hand").Y > 100);
        FollowTheHand();
        PlayAgain(within: 1);
        // The scene is built anew, so for a while there may be no controller; the pattern then is
        // simply false, where Book would fail.
        Player.WaitUntil(() => Scenes.Find<ReadalongBookController>() is { currentPageIndex: 0, transitionLock: false });
        Assert.Empty(Errors);
    }

    [Fact]
    public void InstrumentsWaitForTheLastWordOrForATap()
    {
        Open("BookBand");
        Player.Wait(1);
        // While the story is read, a figure's cues stay silent unless it was tapped.
        Assert.False(IsPlayed("BassDrum"));
        Player.Tap("Zorla");
        Player.WaitUntil(() => IsPlayed("BassDrum"), within: 1);
        // The tap asks only the figure it hits; the others go on waiting for the last word.
        Assert.False(IsPlayed("Triangle"));
        Player.Tap("Next");
        WaitForTurn();
        Player.WaitUntil(() => !Page.IsReading, LongestPage);
        Player.WaitUntil(() => IsPlayed("Triangle") && IsPlayed("Recorder"), within: 1);
    }

    [Fact]
    public void TwoTextsUnderOneVoiceShareTheWordAtTheirSeam()
    {
        // The times matter only to GetIndexFromTime; UpdateTextDisplay gets its index directly.
        var reader = new ReadalongTextReader { timing = [0, 400, 900] };
        Scenes.Register("Words", root =>
        {
            var line = root.Child("Line").With<AudioSource>().With<AudioSourceController>();
            foreach (var words in new[] { "one two three", "four five  six" })
                line.Child(words).With<Text>(text => text.Content = words).With<ReadalongTextColourer>();
            line.With(reader);
        });
        Player.Enter("Words");
        // Shows the coloured part in brackets. Index 2 is both "three" and "four", the seam; -1
        // colours nothing, and 9, beyond the end, colours everything.
        string[] Shown(int index)
        {
            reader.UpdateTextDisplay(index);
            return [.. reader.colourers.Select(colourer => colourer!.text!.Content)
                .Select(text => text.Replace("<color=#D62B82>", "[").Replace("</color>", "]"))];
        }

        Assert.Equal(["[]one two three", "[]four five  six"], Shown(-1));
        Assert.Equal(["[one two] three", "[]four five  six"], Shown(1));
        Assert.Equal(["[one two three]", "[four] five  six"], Shown(2));
        Assert.Equal(["[one two three]", "[four five  six]"], Shown(9));
        // A word counts only after its time has passed: 400 still gives word 0, 401 gives word 1,
        // and 0 gives none.
        Assert.Equal([-1, 0, 0, 1, 2], new[] { 0, 1, 400, 401, 5000 }.Select(time => reader.GetIndexFromTime(time)));
    }

    [Fact]
    public void AFolderIsABookAndARowThatNobodyUnderstandsIsNamed()
    {
        var home = Directory.CreateTempSubdirectory();
        var folder = home.CreateSubdirectory("BookTrial").FullName;
        File.WriteAllText(Path.Combine(folder, "lines.txt"),
            "1  Odrey  (giggle) One page. \n2a Odrey  And\n2b Zorla  \"another.\"");
        // Each line needs a voice of its own name; one borrowed recording serves for all three.
        foreach (var line in new[] { "1", "2a", "2b" })
            File.Copy(Resources.FindFile("BookRain/4b.ogg")!, Path.Combine(folder, line + ".ogg"));
        void Write(string pages) => File.WriteAllText(Path.Combine(folder, "pages.txt"), pages);
        Resources.Folders.Add(home.FullName);
        try
        {
            // Comments, indents and empty rows must do no harm.
            Write("page 1  # the first\n  books/rain/meadow\n  Kelto idle 900 800 1.5 then jump*2\n\npage 2\n  books/band/green");
            // Books are searched for at this moment, so the folder and its pages.txt must be there
            // before.
            GameScenes.Register();
            Open("BookTrial");
            Assert.Equal("One page.", BookFolder.LinesOf("BookTrial", "1")[0].Words);
            Assert.Equal([1, 2], Book.pages.Select(page => page.Object.FindAll<ReadalongTextReader>(inactive: true).Count));
            Player.Tap("Next");
            WaitForTurn();
            Assert.Empty(Errors);

            Write("page 1\n  Kelto idle 900 eight 1.5");
            Assert.Contains("BookTrial/pages.txt:2", Assert.Throws<FormatException>(() => BookFolder.Read("BookTrial")).Message);
            // "than" is a slip for "then"; the message quotes it, so an author can find it.
            Write("page 1\n  Kelto idle 900 800 1.5 than jump");
            Assert.Contains("than", Assert.Throws<FormatException>(() => BookFolder.Read("BookTrial")).Message);
        }
        finally
        {
            // The list is shared by the whole app, so the trial folder must leave it even when a
            // check fails.
            Resources.Folders.Remove(home.FullName);
            home.Delete(recursive: true);
        }
    }

    static bool IsPlayed(string sound) => Player.Sees(sound) && IsHeard(sound);
}
