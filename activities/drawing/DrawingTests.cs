/*
 * Plays the drawing scenes as a child would, through simulated fingers, and judges the outcome by
 * the page's pixels, by sounds and by what is on the screen. Open enters a scene and picks the
 * first page of a colouring book; tests that need the bare start call Enter instead. Gestures are
 * given in page coordinates, which On turns into screen places, and At reads colours back by the
 * same coordinates. What is kept is tested by leaving for the map scene and coming back. The waits
 * let stickers, fills and wands finish, unless a test wants to catch them halfway.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using App.Tests;
using Engine;
using KVT.VornPlatform.Bridge;
using Newtonsoft.Json.Linq;
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

public class DrawingTests : AppTest
{
    const string Book = "colouring-1";
    const string Paper = "drawing-1";

    /// <summary>
    /// Lies on the stroke that Draw makes, which runs along y = 512 from x = 200 to 800, so its
    /// colour tells whether that stroke is there.
    /// </summary>
    static readonly Vector2 Middle = new(512, 512);

    /// <summary>
    /// Looked up anew at each use, because entering a scene again may bring another canvas; it
    /// fails when no canvas is in the open scene.
    /// </summary>
    static Texture Page => Scenes.Find<ZorlaCanvasController>()!.Page;

    /// <summary>A place of the screen, by one of the page from its upper left.</summary>
    static Vector2 On(Vector2 place) =>
        Player.PlaceOf("Paper") + new Vector2(place.X - Page.Width / 2, Page.Height / 2 - place.Y);

    /// <summary>
    /// Page coordinates run downwards and screen coordinates upwards, so y is flipped around the
    /// paper's middle. On a page of 1024 by 1024, On(200, 300) lies 312 to the left of that middle
    /// and 212 above it.
    /// </summary>
    static Vector2 On(float x, float y) => On(new(x, y));

    /// <summary>The colour at a place of the page, as "#RRGGBB".</summary>
    static string At(Vector2 place)
    {
        // Rows are stored from the top, so the index is y times the width plus x. Red is the
        // lowest byte: the value 0xFF4C53E8 becomes "#e8534c". Alpha is dropped and the hex digits
        // are lower case, so expected colours must be written in lower case too.
        var pixel = MemoryMarshal.Cast<byte, uint>(Page.Rows)[(int)place.Y * Page.Width + (int)place.X];
        return $"#{pixel & 255:x2}{pixel >> 8 & 255:x2}{pixel >> 16 & 255:x2}";
    }

    /// <summary>
    /// A copy, so that it can be compared with the page after later strokes have changed the page's
    /// own bytes.
    /// </summary>
    static byte[] Drawing => Page.Rows.ToArray();

    /// <summary>
    /// Checks alpha as well, since each byte of the page has to be 255.
    /// </summary>
    static bool IsWhite => !Page.Rows.ContainsAnyExcept(byte.MaxValue);

    static void Open(string scene, string activity)
    {
        Enter(scene, activity);
        Player.Wait(1);
        // The colouring book needs a page before it can be drawn on, while free drawing has its
        // paper at once.
        if (scene == ColouringBookScene.Name)
            ChoosePage(0);
    }

    static void ChoosePage(int page)
    {
        // The picker may be open already, as it is just after the scene was entered; only
        // otherwise does the button have to open it.
        if (!Player.Sees("Page Picker"))
            Player.Tap("Pages");
        Player.Tap(Player.FindAll("Page Picker/Page")[page]);
        // Taps that follow are meant for the paper, so the picker has to be gone first.
        Player.WaitForEnd("Page Picker");
    }

    static void Draw() => Player.Drag(0.3f, On(200, 512), On(800, 512));

    /// <summary>Leaves for another scene, and opens this one again.</summary>
    static void ComeBack(string scene, string activity)
    {
        Enter(AppObjects.MapScene);
        Open(scene, activity);
    }

    /// <summary>
    /// Uses Enter, as Open would choose a page and so end the very wait that is tested. The first
    /// line must not come within five seconds, and once the child has drawn, the hint must stay
    /// away for a whole minute, looked at once a second.
    /// </summary>
    [Fact]
    public void WhoWaitsIsToldToChooseAndToDrawUntilTheChildDoes()
    {
        Enter(ColouringBookScene.Name, Book);
        Player.Wait(5);
        Assert.False(IsSaid("VOchoose"));
        Player.WaitUntil(() => IsSaid("VOchoose"));
        ChoosePage(0);
        Player.WaitUntil(() => IsSaid("VOhint"), within: 20);
        Draw();
        Player.Wait(5);
        for (var seconds = 0; seconds < 60; seconds++, Player.Wait(1))
            Assert.False(IsSaid("VOhint"));
    }

    /// <summary>
    /// The same tap has two answers: while the spoken line still plays she only waves, and once it
    /// is over she giggles.
    /// </summary>
    [Fact]
    public void ZorlaLaughsButNotIntoHerOwnWords()
    {
        Open(FreeDrawScene.Name, Paper);
        Assert.True(IsHeard("VOdraw"));
        var zorla = Player.Find<SkeletonGraphic>("Friends/Zorla");
        Player.Tap(zorla.Object);
        Assert.Equal("wave", zorla.AnimationName);
        Player.WaitUntil(() => !IsHeard("VOdraw"));
        Player.Tap(zorla.Object);
        Assert.Equal("giggle", zorla.AnimationName);
    }

    /// <summary>In one of its two ways.</summary>
    static bool IsSaid(string line) => IsHeard(line + "01") || IsHeard(line + "02");

    [Fact]
    public void EachToolLeavesItsMarkAndUndoTakesItBack()
    {
        Open(FreeDrawScene.Name, Paper);
        // Holds the page as it was before each step, the latest on top, which is the order in
        // which undo has to bring the states back.
        var before = new Stack<byte[]>();
        (string, int, string)[] brushes = [("Crayon Tool", 1, ""), ("Brush Tool", 4, "#e8534c"), ("Ink Tool", 0, "#78b74c")];
        foreach (var (tool, paint, colour) in brushes)
        {
            Player.Tap(tool);
            Player.Tap($"ColouringButton#{paint}");
            before.Push(Drawing);
            Draw();
            Assert.Contains(colour, At(Middle));
        }

        Player.Tap("Eraser Tool");
        before.Push(Drawing);
        Draw();
        Assert.Equal("#ffffff", At(Middle));

        Player.Tap("Stamp Tool");
        Player.Wait(1);
        before.Push(Drawing);
        Player.Drag(Player.FindAll("Sticker")[1], On(300, 300));
        // Gives the sticker time to land, so that the next copy of the page holds it in its final
        // place.
        Player.Wait(2.5f);
        before.Push(Drawing);
        Player.Tap(On(700, 300));
        Player.Wait(2.5f);

        Player.Tap("FX Tool");
        Player.Wait(1);
        Player.Tap(Player.FindAll("Wand Drawer/heart wand")[0]);
        before.Push(Drawing);
        Player.Drag(1, On(200, 800), On(800, 800));
        Player.Wait(1);

        var after = Drawing;
        // Seven steps: three brushes, the eraser, a dragged sticker, a tapped sticker and the
        // wand. The loop below empties the stack, so the count is kept here for the redo.
        var steps = before.Count;
        while (before.TryPop(out var state))
        {
            // Shows that the step did change the page; without this, an undo that does nothing
            // could pass for a tool that leaves no mark.
            Assert.NotEqual(state, Drawing);
            Player.Tap("Undo");
            Assert.Equal(state, Drawing);
        }
        // Undo must be spent after exactly as many taps as there were steps, so no tool may have
        // added a hidden one.
        Assert.False(Player.Find<Button>("Undo").IsInteractable);
        for (; steps > 0; steps--)
            Player.Tap("Redo");
        Assert.Equal(after, Drawing);
        Assert.False(Player.Find<Button>("Redo").IsInteractable);

        // What was taken back is gone once something new is drawn.
        Player.Tap("Undo");
        Player.Tap("Crayon Tool");
        Draw();
        Assert.False(Player.Find<Button>("Redo").IsInteractable);
        Assert.Empty(Errors);
    }

    [Fact]
    public void AQuickWandLeavesNoGapsAndIsTakenBackAtOnce()
    {
        Open(FreeDrawScene.Name, Paper);
        Draw();
        var before = Drawing;
        Player.Tap("FX Tool");
        Player.Wait(1);
        // The finger goes from the drawer over the whole paper in 0.2 seconds, so few positions
        // are reported and the wand has to fill in what lies between. The end at x = 1100 is
        // beyond the page's right edge.
        Player.Drag(0.2f, Player.PlaceOf(Player.FindAll("Wand Drawer/heart wand")[0]), On(100, 800), On(1100, 800));
        // Changes the tool without a wait, so the stroke comes right after the wand. The two undos
        // below then have to take back the stroke first and the whole wand second.
        Player.Tap("Brush Tool");
        Draw();
        var row = MemoryMarshal.Cast<byte, uint>(Page.Rows).Slice(800 * Page.Width, Page.Width).ToArray();
        // Cuts the row at y = 800 into pieces of 100 pixels, from 200 to 299 up to 900 to 999, and
        // wants a coloured pixel in each.
        Assert.All(Enumerable.Range(2, 8),
            i => Assert.Contains(row[(i * 100)..(i * 100 + 100)], pixel => pixel != uint.MaxValue));

        Player.Tap("Undo");
        Player.Tap("Undo");
        Assert.Equal(before, Drawing);
        Assert.True(IsHeard("magicWand"));
    }

    [Fact]
    public void TheBucketFillsARegionUpToItsLinesAndNothingElse()
    {
        Open(ColouringBookScene.Name, Book);
        Player.Tap("Bucket");
        // The finished picture tells which colour the bucket has to bring to each place as long as
        // no single colour is chosen.
        var picture = Resources.Texture("colouring/cake")!;
        ChoosePage(1);

        var places = new List<Vector2> { new(100, 400), new(512, 610) };
        foreach (var place in places)
        {
            Player.Tap(On(place));
            Player.Wait(1.5f);
            Assert.Equal(ColourIn(picture, place), At(place));
        }
        var filled = Drawing;
        // A tap on a filled region must neither change the page nor count as a step. The latter
        // shows below: the second undo has to reach the fill at (512, 610), which it would miss if
        // this tap had been recorded.
        Player.Tap(On(places[0]));
        Player.Wait(1);
        Assert.Equal(filled, Drawing);

        // Close to a line, what is still white behind it is meant.
        var cake = new Vector2(220, 860);
        Player.Tap(On(120, 820));
        Player.Wait(1.5f);
        Assert.Equal(ColourIn(picture, cake), At(cake));
        Player.Tap("Undo");
        Assert.Equal(filled, Drawing);

        Player.Tap("Undo");
        Assert.Equal("#ffffff", At(places[1]));
        Assert.NotEqual("#ffffff", At(places[0]));
        Assert.Empty(Errors);

        // Pixels of the texture are stored from the bottom row up, unlike those of the page, so y
        // is turned round: y = 610 is read from row 413.
        static string ColourIn(Texture picture, Vector2 place)
        {
            var pixel = MemoryMarshal.Cast<byte, uint>(picture.Pixels)[(1023 - (int)place.Y) * 1024 + (int)place.X];
            return $"#{pixel & 255:x2}{pixel >> 8 & 255:x2}{pixel >> 16 & 255:x2}";
        }
    }

    /// <summary>Small hands tap on and on, have put a sticker there before, and choose a colour for what comes next.</summary>
    [Fact]
    public void TheBucketTakesEachTapAndEachColourAndLeavesStickersAlone()
    {
        Open(ColouringBookScene.Name, Book);
        ChoosePage(1);
        var (sky, cake) = (new Vector2(300, 780), new Vector2(512, 610));
        Player.Tap("Stamp Tool");
        Player.Wait(1);
        Player.Drag(Player.FindAll("Sticker")[1], On(sky));
        Player.Wait(2.5f);
        var sticker = At(sky);
        Assert.NotEqual("#ffffff", sticker);

        Player.Tap("Bucket");
        Assert.True(Player.Sees("Rainbow/Chosen"));
        // The second tap follows without a wait, while the first fill may still be spreading; both
        // regions have to end up coloured.
        Player.Tap(On(sky + new Vector2(-130, 0)));
        Player.Tap(On(cake));
        Player.Wait(1.5f);
        Assert.NotEqual("#ffffff", At(sky + new Vector2(-130, 0)));
        Assert.NotEqual("#ffffff", At(cake));
        // The fill started 130 pixels to the left of the sticker, in the sky around it, and must
        // leave the sticker's own pixels as they were.
        Assert.Equal(sticker, At(sky));

        Player.Tap("ColouringButton#0");
        Player.Tap(On(cake));
        Player.Wait(1.5f);
        Assert.Equal("#e8534c", At(cake));

        // Whoever takes it again has all colours, and the brush its own one.
        Player.Tap("Bucket");
        Assert.True(Player.Sees("Rainbow/Chosen"));
        Player.Tap("Brush Tool");
        Assert.True(Player.Sees("ColouringButton#0/Chosen"));
    }

    [Fact]
    public void WhoLooksOnCheersWhenAPageIsWhollyColoured()
    {
        Open(ColouringBookScene.Name, Book);
        Player.Tap("Bucket");
        var (cheers, regions) = (0, Scenes.Find<ColouringBookBucketFill>()!.Regions!);
        ColouringBookGameController.PageColoured.FollowAlways(() => cheers++);
        // Tries each seventh pixel until the cheer comes. Should it never come, the index runs
        // past the end of the page and the exception fails the test, so the loop can't go on for
        // ever.
        for (var pixel = 0; cheers == 0; pixel += 7)
        {
            // Read again in each round, since the fill before has changed which pixels are white.
            var page = MemoryMarshal.Cast<byte, uint>(Page.Rows);
            var place = new Vector2(pixel % 1024, pixel / 1024);
            // Passes over what is coloured, what belongs to a line, and places from which no fill
            // can start.
            if (page[pixel] != uint.MaxValue || regions.IsLine(pixel) || regions.FindSeed(place, page) == null)
                continue;
            // Raises the press itself instead of tapping. The event counts y from the bottom,
            // hence the flip.
            ZorlaScreenCameraController.bucketPressStarted.Raise(place with { Y = 1024 - place.Y });
            Player.Wait(2.2f);
        }
        Assert.Equal(1, cheers);
        Assert.Equal("cheer", Player.Find<SkeletonGraphic>("Friends/Zorla").AnimationName);
    }

    /// <summary>On a slow network the finished picture may come when the child draws already.</summary>
    [Fact]
    public void TheBucketWaitsForAPictureThatComesLate()
    {
        Open(ColouringBookScene.Name, Book);
        // Nothing lies at this address yet, so the bucket has no colours to take and answers with
        // its empty sound.
        var late = Address("late/cake");
        PlayNew<IGameTemplateColouringObject>(new()
        {
            ["id"] = "colouring-9", ["image"] = late, ["outline_image"] = Address("colouring/cake-outline"),
            ["colours"] = new JArray("ffffff", "e8534c"),
        });
        Player.Tap("Bucket");
        Player.Tap(On(300, 780));
        Assert.True(IsHeard("Bucket_Empty"));

        // Puts the picture where the storage looks for this address, as if the download had just
        // ended.
        var file = App.StorageController.StorageControllerCore.GetFullPath((string)late["https"]!);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.Copy(Path.Combine(Resources.Folders[0], "colouring/cake.png"), file);
        Player.Wait(1);
        Player.Tap(On(300, 780));
        Player.Wait(1.5f);
        Assert.NotEqual("#ffffff", At(new(300, 780)));

        // White paint stays white, unlike the rainbow.
        Player.Tap("ColouringButton#0");
        Player.Drag(0.5f, On(300, 780), On(700, 780));
        var lines = Scenes.Find<ZorlaCanvasController>()!.Lines;
        // Goes along the stroke from x = 300 to 699 and leaves out pixels with a line on them,
        // because lines stay dark whatever is painted.
        Assert.All(Enumerable.Range(300, 400).Where(x => lines[780 * 1024 + x] == 0),
            x => Assert.Equal("#ffffff", At(new(x, 780))));
    }

    [Fact]
    public void ASingleStickerIsEnough()
    {
        Open(FreeDrawScene.Name, Paper);
        PlayNew<IGameTemplatePaintWithZorlaObject>(new()
        {
            ["id"] = "drawing-9", ["sticker_1"] = Address("drawing/sticker/heart"), ["sticker_2"] = Address("missing"),
        });
        // The second address leads to no picture. Single fails unless exactly one sticker is
        // offered, so the missing one may not leave an empty place in the drawer.
        Player.Tap("Stamp Tool");
        Player.Wait(1);
        Player.Drag(Player.FindAll("Sticker").Single(), On(300, 300));
        Player.Wait(2.5f);
        Assert.NotEqual("#ffffff", At(new(300, 300)));
    }

    /// <summary>
    /// The name has to match as a whole: "star-fish" begins with "star" but must not get the star's
    /// movement.
    /// </summary>
    [Theory]
    [InlineData("star", "star")]
    [InlineData("star-fish", null)]
    public void AStickerMovesOnlyByItsOwnName(string name, string? known) =>
        Assert.Equal(known, Sticker.Find($"https://content.invalid/drawing-sticker-{name}-0a1b2c3d.png")?.Name);

    [Fact]
    public void DotsAndStickersAreHeard()
    {
        Open(FreeDrawScene.Name, Paper);
        Player.Tap(On(Middle));
        Assert.True(IsHeard("brushing"));
        Player.Wait(0.5f);
        Assert.False(IsHeard("brushing"));

        Player.Tap("Stamp Tool");
        Player.Wait(1);
        // Picks the stamp by its animation, so the test doesn't depend on the order of the
        // stickers in the drawer.
        Scenes.FindAll<StampController>().Find(it => it.stampAnimation?.Name == "Landing flower")!.SelectMe();
        Player.Tap(On(Middle));
        Assert.True(IsHeard("flower"));
    }

    [Fact]
    public void PaintStaysBelowTheLinesAndStickersCoverThem()
    {
        Open(ColouringBookScene.Name, Book);
        var lines = Scenes.Find<ZorlaCanvasController>()!.Lines;
        // Finds a pixel that is wholly line on the path of Draw: the search covers x = 300 to 799
        // at y = 512, within the stroke from 200 to 800.
        var line = new Vector2(Enumerable.Range(300, 500).First(x => lines[512 * 1024 + x] == byte.MaxValue), 512);
        Draw();
        Assert.Equal("#000000", At(line));
        Player.Tap("Eraser Tool");
        Draw();
        Assert.Equal("#000000", At(line));

        Player.Tap("Stamp Tool");
        Player.Wait(1);
        Player.Drag(Player.FindAll("Sticker")[1], On(line));
        Player.Wait(2.5f);
        Assert.NotEqual("#000000", At(line));
    }

    /// <summary>No place stays white for ever: its colour would be too pale, or its lines too near to each other.</summary>
    [Fact]
    public void EachPageCanBeFilledToTheLastPixel()
    {
        foreach (var file in Directory.GetFiles(Path.Combine(Resources.Folders[0], "colouring"), "*-outline.png"))
        {
            var name = "colouring/" + Path.GetFileName(file).Replace("-outline.png", "");
            // The outline's alpha, the top byte of each pixel, says how strongly a line covers it.
            // FromTop puts the rows in the page's order, so that one index fits lines, regions and
            // page.
            var lines = Regions.FromTop(Resources.Texture(name + "-outline")!).Select(pixel => (byte)(pixel >> 24)).ToArray();
            var regions = new Regions(Resources.Texture(name)!, lines);
            var page = new uint[1024 * 1024];
            Array.Fill(page, uint.MaxValue);
            // Plays a child who taps each place that is still white. Any such place off the lines
            // must offer a seed to fill from, even when only specks are left between earlier
            // fills.
            for (var pixel = 0; pixel < page.Length; pixel++)
            {
                if (page[pixel] != uint.MaxValue || regions.IsLine(pixel))
                    continue;
                var seed = regions.FindSeed(new(pixel % 1024, pixel / 1024), page);
                Assert.True(seed != null, $"{name} stays white at {pixel % 1024}, {pixel / 1024}.");
                regions.Fill(seed.Value);
                // Zero stands for coloured here: where the mask is set the pixel is cleared,
                // elsewhere it keeps its value.
                for (var i = 0; i < page.Length; i++)
                    page[i] &= regions.Mask[i] == 0 ? uint.MaxValue : 0;
            }
        }
    }

    /// <summary>A stroke, a fill and a sticker that are just under way count as well.</summary>
    [Fact]
    public void EachPageKeepsItsDrawing()
    {
        Open(ColouringBookScene.Name, Book);
        Draw();
        var first = Drawing;
        ChoosePage(1);
        Assert.Equal("#ffffff", At(new(300, 780)));
        Player.Tap("Bucket");
        // The page is turned without waiting for the paint to spread, yet the fill has to be there
        // when the page comes back.
        Player.Tap(On(300, 780));
        ChoosePage(0);
        Assert.Equal(first, Drawing);
        ChoosePage(1);
        Assert.NotEqual("#ffffff", At(new(300, 780)));

        Player.Tap("Stamp Tool");
        Player.Wait(1);
        Player.Drag(Player.FindAll("Sticker")[1], On(800, 300));
        Player.Tap("Brush Tool");
        // The finger is still down when the scene is left, and the sticker above had no time to
        // land. Releasing comes only afterwards, so leaving has to finish both by itself.
        Player.Press(On(100, 950));
        Player.Move(On(900, 950));
        Enter(AppObjects.MapScene);
        Player.Release();

        Enter(ColouringBookScene.Name, Book);
        Player.Wait(1);
        // Looked at before a page is chosen. Single also fails if coming back has left a second
        // palette.
        Assert.Equal(8, Player.FindAll("Palette").Single().FindAll<ColouringBookColourController>()
            .Count(it => !it.IsMultiColor));
        ChoosePage(0);
        Assert.Equal(first, Drawing);
        ChoosePage(1);
        Assert.NotEqual("#ffffff", At(new(800, 300)));
        Assert.NotEqual("#ffffff", At(new(500, 950)));
        Assert.Empty(Errors);
    }

    /// <summary>The bucket fills around stickers, but not around those that went with the old drawing.</summary>
    [Fact]
    public void StickersThatWereClearedLeaveNoHoles()
    {
        Open(ColouringBookScene.Name, Book);
        ChoosePage(1);
        var sky = new Vector2(300, 780);
        Player.Tap("Stamp Tool");
        Player.Wait(1);
        Player.Drag(Player.FindAll("Sticker")[1], On(sky));
        Player.Wait(2.5f);
        // Coming back first makes sure that the sticker to be cleared is one restored with the
        // drawing, not one put down during this visit.
        Enter(AppObjects.MapScene);
        Open(ColouringBookScene.Name, Book);
        ChoosePage(1);
        Player.Tap("Clear");
        Player.Wait(1);
        Player.Tap("Clear Drawing/Clear");
        Player.Wait(1);

        Enter(AppObjects.MapScene);
        Open(ColouringBookScene.Name, Book);
        ChoosePage(1);
        Player.Tap("Clear");
        // An empty page has nothing to clear, so no question is asked, also after the cleared page
        // was loaded again.
        Assert.False(Player.Sees("Clear Drawing"));
        Player.Tap("Bucket");
        Player.Tap(On(sky + new Vector2(-130, 0)));
        Player.Wait(1.5f);
        // Lies at (255, 780), between the tap at (170, 780) and the old sticker's middle at (300,
        // 780), where a remembered sticker would keep the fill away.
        Assert.NotEqual("#ffffff", At(sky - new Vector2(45, 0)));
    }

    [Fact]
    public void OnlyTheAnswerToTheQuestionClears()
    {
        Open(FreeDrawScene.Name, Paper);
        Draw();
        Player.Tap("Clear");
        Player.Wait(1);
        var drawing = Drawing;
        // Drawn across the paper while the question is open; it must leave no mark.
        Player.Drag(0.3f, On(100, 100), On(900, 100));
        Player.Tap("Clear Drawing/Close");
        Player.Wait(1);
        Assert.Equal(drawing, Drawing);

        Player.Tap("Clear");
        Player.Wait(1);
        Player.Tap("Clear Drawing/Clear");
        Player.Wait(1);
        Assert.True(IsWhite);
        Player.Tap("Undo");
        Assert.Equal(drawing, Drawing);
        // Comes back through another activity, since the free drawing is one and the same for
        // both. It also shows that the undone clearing is what was kept.
        ComeBack(FreeDrawScene.Name, "drawing-2");
        Assert.Equal(drawing, Drawing);
    }

    [Theory]
    [InlineData(FreeDrawScene.Name, Paper, 1)]
    [InlineData(FreeDrawScene.Name, Paper, 2)]
    [InlineData(ColouringBookScene.Name, Book, 3)]
    [InlineData(ColouringBookScene.Name, Book, 4)]
    public void WhateverSmallHandsDidThePageComesBackAsTheyLeftIt(string scene, string activity, int seed)
    {
        Open(scene, activity);
        TakeMenuAway();
        Draw();
        // The seed makes the play repeatable, so a failing case can be run again.
        var toddler = new Toddler(seed);
        for (var visit = 0; visit < 3; visit++)
        {
            toddler.Play(20);
            // Lets whatever is still landing or spreading finish; otherwise the copy would differ
            // from the page a moment later.
            Player.Wait(3);
            var drawing = Drawing;
            var list = Scenes.Find<ZorlaCanvasController>()!.UndoList;
            var steps = 0;
            // Goes all the way back and forward again on the list itself, counting the steps, and
            // has to arrive at the same pixels.
            for (; list.HasUndo; steps++)
                list.Undo();
            for (; steps > 0; steps--)
                list.Redo();
            Assert.Equal(drawing, Drawing);

            Enter(AppObjects.MapScene);
            // Not Open, which would turn the colouring book to its first page although another may
            // have been left open.
            Enter(scene, activity);
            Player.Wait(1);
            TakeMenuAway();
            Assert.True(drawing.AsSpan().SequenceEqual(Page.Rows), $"After:\n{string.Join('\n', toddler.Acts.TakeLast(20))}");
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void AClockThatIsSetBackLosesNoDrawing()
    {
        Open(FreeDrawScene.Name, Paper);
        for (var stroke = 1; stroke <= 3; stroke++)
        {
            Player.Drag(0.3f, On(100, 200 * stroke), On(900, 200 * stroke));
            var drawing = Drawing;
            ComeBack(FreeDrawScene.Name, Paper);
            Assert.Equal(drawing, Drawing);
            // Makes the files at hand look younger than what is saved next: after the first stroke
            // they are dated two hours ahead, so the second drawing is written with an earlier
            // time and must still be the one that comes back.
            foreach (var file in Directory.GetFiles(AppFolders.For("drawings")))
                File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddHours(3 - stroke));
        }
    }

    [Fact]
    public void ADamagedDrawingGivesWayToTheOneBefore()
    {
        Open(FreeDrawScene.Name, Paper);
        Draw();
        var before = Drawing;
        Player.Drag(0.3f, On(100, 100), On(900, 900));
        Enter(AppObjects.MapScene);
        var newest = new DirectoryInfo(AppFolders.For("drawings")).GetFiles().MaxBy(file => file.LastWriteTimeUtc)!;
        var bytes = File.ReadAllBytes(newest.FullName);
        // Keeps the length but blanks the second half, so only reading the content can tell that
        // the file is broken.
        bytes.AsSpan(bytes.Length / 2).Clear();
        File.WriteAllBytes(newest.FullName, bytes);

        Open(FreeDrawScene.Name, Paper);
        Assert.Equal(before, Drawing);
        // The broken file is set aside under another name with its bytes unchanged, not deleted.
        Assert.Equal(bytes, File.ReadAllBytes(newest.FullName + ".damaged"));
        Draw();
        ComeBack(FreeDrawScene.Name, Paper);
        Assert.NotEqual("#ffffff", At(Middle));
    }

    /// <summary>Nothing can be written for a while, as on a full disk.</summary>
    [Fact]
    public void WhatCannotBeSavedYetIsThereAllTheSame()
    {
        Open(FreeDrawScene.Name, Paper);
        Player.Tap(On(100, 100));
        Player.Tap(On(200, 100));
        var saved = Directory.GetFiles(AppFolders.For("drawings"));
        // A folder under the name that a coming save will use keeps the file from being written.
        // If the naming or numbering of the files changes, this name has to follow, or nothing is
        // blocked.
        var obstacle = Path.Combine(AppFolders.For("drawings"), "freedraw.6.png");
        Directory.CreateDirectory(obstacle);
        Draw();
        var drawing = Drawing;
        ComeBack(FreeDrawScene.Name, Paper);
        Assert.Equal(drawing, Drawing);
        // As long as the new drawing can't be written, the older files must not be tidied away.
        Assert.All(saved, file => Assert.True(File.Exists(file)));

        Directory.Delete(obstacle);
        Player.Tap(On(900, 900));
        Player.Wait(0.1f);
        // Exists is true for files only, so this proves that the drawing took the place of the
        // removed folder.
        Assert.True(File.Exists(obstacle));
    }

    [Fact]
    public void StraightLinesStayStraightBehindACorner()
    {
        Open(FreeDrawScene.Name, Paper);
        Player.Tap("Ink Tool");
        Player.Drag(0.3f, On(200, 200), On(800, 200), On(800, 800));
        // Follows the downward part from y = 230 to 779, clear of the corner. Ink has to be at x =
        // 800 and none 12 pixels to either side, so the line may not swing out after the turn.
        Assert.All(Enumerable.Range(230, 550), y =>
        {
            Assert.NotEqual("#ffffff", At(new(800, y)));
            Assert.Equal("#ffffff", At(new(788, y)));
            Assert.Equal("#ffffff", At(new(812, y)));
        });
    }

    [Fact]
    public void AQuickChildDrawsAtOnce()
    {
        Enter(FreeDrawScene.Name, Paper);
        // Far shorter than the second that Open waits, so the stroke comes while the scene has
        // barely begun.
        Player.Wait(0.05f);
        Draw();
        Assert.NotEqual("#ffffff", At(Middle));
    }

    /// <summary>The other hand may draw, and the blot below the palm was not meant.</summary>
    [Fact]
    public void APalmThatRestsOnThePaperLeavesNothing()
    {
        Open(FreeDrawScene.Name, Paper);
        Player.Press(On(900, 900));
        Player.Wait(1);
        Player.Press(On(200, 200), finger: 1);
        Player.Move(On(700, 200), finger: 1);
        Player.Release(1);
        // The palm is lifted last, and that too must leave no dot.
        Player.Release();
        Assert.NotEqual("#ffffff", At(new(500, 200)));
        Assert.Equal("#ffffff", At(new(900, 900)));
    }

    /// <summary>Neither what the other hand puts down meanwhile nor the buttons around the paper care about it.</summary>
    [Fact]
    public void APalmTakesNothingWithIt()
    {
        Open(FreeDrawScene.Name, Paper);
        Draw();
        var line = Drawing;
        Player.Press(On(900, 900));
        Player.Wait(1);
        Player.Press("Stamp Tool", finger: 1);
        Player.Release(1);
        Player.Wait(1);
        Player.Press(Player.PlaceOf(Player.FindAll("Sticker")[1]), finger: 1);
        Player.Move(On(300, 300), seconds: 0.5f, finger: 1);
        Player.Release(1);
        Player.Wait(2.5f);
        Assert.NotEqual("#ffffff", At(new(300, 300)));
        Assert.Equal("#ffffff", At(new(900, 900)));
        Player.Press("Undo", finger: 1);
        Player.Release(1);
        // One undo takes the sticker and leaves the line alone, so the resting palm has not become
        // a step.
        Assert.Equal(line, Drawing);
        Player.Release();
    }

    [Fact]
    public void TheBucketFillsNothingForAPalm()
    {
        Open(ColouringBookScene.Name, Book);
        ChoosePage(1);
        Player.Tap("Bucket");
        // In the widest part of the page the paint still spreads when the other hand comes.
        Player.Press(On(960, 960));
        Player.Wait(0.6f);
        // Touches the paper before the first fill is done, which turns the first finger into a
        // palm: its paint has to go, and the new tap fills as usual.
        Player.Press(On(512, 610), finger: 1);
        Player.Release(1);
        Player.Wait(1.5f);
        Player.Release();
        Assert.Equal("#ffffff", At(new(960, 960)));
        Assert.NotEqual("#ffffff", At(new(512, 610)));
    }

    /// <summary>A child looks at what the wand does, and goes on.</summary>
    [Fact]
    public void AWandThatRestsGoesOnAndStaysOnItsPage()
    {
        Open(ColouringBookScene.Name, Book);
        var clean = Drawing;
        ChoosePage(1);
        Player.Tap("FX Tool");
        Player.Wait(1);
        Player.Press(On(200, 300));
        // Longer than a short pause, to show that a wand held still is neither ended nor taken for
        // a palm when it moves on.
        Player.Wait(1.5f);
        Player.Move(On(900, 300));
        Player.Release();
        Player.Wait(1.5f);
        Assert.Contains(Enumerable.Range(700, 200), x => At(new(x, 300)) != "#ffffff");

        // The other hand turns the page meanwhile.
        Player.Press(On(200, 800));
        Player.Wait(0.8f);
        Player.Press("Pages", finger: 1);
        Player.Release(1);
        Player.Wait(1);
        Player.Press(Player.PlaceOf(Player.FindAll("Page Picker/Page")[0]), finger: 1);
        Player.Release(1);
        Player.WaitForEnd("Page Picker");
        Player.Wait(2);
        Player.Release();
        // The first finger stayed down while the page was turned and for two seconds more; nothing
        // of its wand may fall on the page that is now shown.
        Assert.Equal(clean, Drawing);
    }

    [Fact]
    public void APalmThatIsLiftedLeavesNoSticker()
    {
        Open(FreeDrawScene.Name, Paper);
        Player.Tap("Stamp Tool");
        Player.Wait(1);
        // Here the palm is finger 1 and comes first; the tap that follows with the other finger is
        // the one that counts.
        Player.Press(On(900, 900), finger: 1);
        Player.Wait(0.7f);
        Player.Tap(On(300, 300));
        Player.Release(1);
        Player.Wait(2.5f);
        Assert.NotEqual("#ffffff", At(new(300, 300)));
        Assert.Equal("#ffffff", At(new(900, 900)));
    }

    /// <summary>It counts from the moment it is put down, though it moves on for a while.</summary>
    [Fact]
    public void AStickerThatJustLandsIsAStepOfItsOwn()
    {
        Open(FreeDrawScene.Name, Paper);
        Player.Tap("Stamp Tool");
        Player.Wait(1);
        Player.Tap(On(300, 300));
        // Undone in the middle of its landing, the sticker must not print itself on the page when
        // the movement would have ended.
        Player.Tap("Undo");
        Player.Wait(2.5f);
        Assert.True(IsWhite);

        Player.Tap(On(300, 300));
        Player.Tap("Brush Tool");
        Draw();
        // The stroke was made while the sticker was still landing. Undo has to take the stroke, as
        // the sticker was put down before it.
        Player.Tap("Undo");
        Player.Wait(2.5f);
        Assert.Equal("#ffffff", At(Middle));
        Assert.NotEqual("#ffffff", At(new(300, 300)));
    }

    [Fact]
    public void ASecondFingerNeitherDrawsNorEndsTheStroke()
    {
        Open(FreeDrawScene.Name, Paper);
        Player.DragTogether(0.5f, [On(100, 200), On(900, 200)], [On(100, 800), On(900, 800)]);
        Assert.Equal("#ffffff", At(new(500, 800)));
        // Close to the end of the first finger's path, so the stroke has to go on although a
        // second finger was down.
        Assert.NotEqual("#ffffff", At(new(850, 200)));

        // A sticker that is put back leaves nothing.
        Player.Tap("Stamp Tool");
        Player.Wait(1);
        var drawing = Drawing;
        var sticker = Player.FindAll("Sticker")[1];
        var home = Player.PlaceOf(sticker);
        // Out of the drawer, over the paper and back to where it was taken from, in one movement.
        Player.Drag(0.6f, home, On(300, 500), home);
        Player.Wait(3);
        Assert.Equal(drawing, Drawing);
        Assert.Empty(Errors);
    }
}
