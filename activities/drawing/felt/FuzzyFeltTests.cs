/*
 * Plays the felt board with simulated fingers and then checks what the controller holds, what
 * comes back from storage and what is heard. Most tests open an activity, bring pieces out of the
 * strip, and compare a Board snapshot with one taken after leaving for the map and returning.
 * Errors is checked at the end of many of them, so trouble that leaves the board looking right
 * still fails. The last two tests reach further: one takes photos in three drawing scenes, the
 * other reads a felt record without any scene.
 */
using System.Numerics;
using App.Tests;
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;
using static App.Tests.Records;

namespace QUIB.Activities.Drawing;

public class FuzzyFeltTests : AppTest
{
    const string Farm = "felt-1";

    /// <summary>
    /// Looked up anew at each use, so it follows a change of scene. A piece or button kept in a
    /// variable still belongs to the scene it was taken from.
    /// </summary>
    static FuzzyFeltGameController Game => Scenes.Find<FuzzyFeltGameController>()!;

    /// <summary>
    /// Everything that lies on the board, from below, by its place in the strip, its own place, and how it is turned.
    /// </summary>
    static List<(int, int, Vector2, float)> Board =>
    [
        .. Game.stampParent.FindAll<FuzzyFeltStamp>()
            .Select(it => (it.Button.DrawerIndex, it.Button.StampIndex, Rounded(it.Data.Position),
                MathF.Round(it.Data.Rotation, 1))),
    ];

    /// <summary>
    /// One decimal lets snapshots be compared by plain equality. A piece lying at exactly 0 is
    /// stored as 0.01, which rounds back to 0, so it matches itself after a return.
    /// </summary>
    static Vector2 Rounded(Vector2 place) => new(MathF.Round(place.X, 1), MathF.Round(place.Y, 1));

    /// <summary>A place of the screen, seen from the board's middle.</summary>
    static Vector2 On(float x, float y) => Player.PlaceOf("Board") + new Vector2(x, y);

    static void Open(string activity = Farm)
    {
        Enter(FuzzyFeltScene.Name, activity);
        Player.Wait(0.5f);
    }

    /// <summary>
    /// Passing through the map ends the felt scene, so a Board read afterwards shows what was
    /// stored. It returns to Farm whatever was open before; a test of another activity has to make
    /// the trip itself.
    /// </summary>
    static void ComeBack()
    {
        Enter(AppObjects.MapScene);
        Open();
    }

    static SceneObject Strip(int piece) => Player.FindAll("Strip/Piece/Picture")[piece];

    /// <summary>Pulls a piece of the strip up onto the board.</summary>
    static FuzzyFeltStamp Pull(int piece, Vector2 to) => Pull(Strip(piece), to);

    /// <summary>
    /// Takes the newest entry of Stamps for the piece just pulled. If the pull brought nothing out,
    /// this returns an older piece, or fails on an empty board.
    /// </summary>
    static FuzzyFeltStamp Pull(SceneObject piece, Vector2 to)
    {
        Player.Drag(0.5f, Player.PlaceOf(piece), to);
        Player.Wait(0.4f);
        return Game.Stamps[^1];
    }

    /// <summary>Lets the strip run on until a piece comes into view that is still there.</summary>
    static SceneObject ScrollToNext()
    {
        // Needs at least one piece that is not out yet, since nothing else ends the loop.
        while (true)
        {
            var waiting = Game.StampsContentContainer.FindAll<FuzzyFeltStampButton>().FindAll(it => !it.IsOut);
            // Only a picture whose middle is well inside the screen will do, so that a finger can
            // take hold of it: one at 250 is passed over, one at 400 is taken.
            if (waiting.Find(it => Player.PlaceOf(it.StampImage.Object).X is > 300 and < 1700) is { } next)
                return next.StampImage.Object;
            // Drags the strip 1000 to the left; the wait lets it run out before places are
            // measured again.
            Player.Drag(0.5f, Player.PlaceOf("Strip") + new Vector2(500, 0), Player.PlaceOf("Strip") - new Vector2(500, 0));
            Player.Wait(2);
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void WhateverSmallHandsDidTheBoardLiesThereAgainAsTheyLeftIt(int seed)
    {
        Open();
        var toddler = new Toddler(seed);
        // Each visit plays on with what the one before left, so restored pieces are moved and
        // stored again, too.
        for (var visit = 0; visit < 3; visit++)
        {
            TakeMenuAway();
            toddler.Play(20);
            Player.Wait(2);
            var board = Board;
            ComeBack();
            // The lists are compared in order, and Board runs from below, so a piece that returns
            // in the wrong layer fails as well as one in the wrong place.
            Assert.Equal(board, Board);
        }
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("felt-1")]
    [InlineData("felt-2")]
    [InlineData("felt-3")]
    [InlineData("felt-4")]
    public void AWholeBoardLiesThereAgainAsItWasLeft(string activity)
    {
        Open(activity);
        for (var piece = 0; piece < 20; piece++)
        {
            // Five columns and four rows, by whole-number division: piece 7 has column 2 and row
            // 1, which gives 2 * 280 - 560 = 0 and 300 - 200 = 100.
            var place = On(piece % 5 * 280 - 560, 300 - piece / 5 * 200);
            var next = ScrollToNext();
            // Even pieces are dragged, odd ones are chosen with one tap and laid with a second, so
            // both ways of laying are stored and restored.
            if (piece % 2 == 0)
            {
                Pull(next, place);
                continue;
            }
            Player.Tap(next);
            Player.Tap(place);
        }
        Player.Tap("Backgrounds");
        Player.Tap(Player.FindAll("Choice/Background")[1]);
        Player.Wait(0.5f);
        var (board, background) = (Board, Game.fuzzyFeltBackground.Sprite!.Texture.Name);
        // Twenty is also the most that a record can hold, four drawers of five. Without this
        // count, two equally incomplete boards would pass below.
        Assert.Equal(20, board.Count);

        Enter(AppObjects.MapScene);
        Open(activity);
        Assert.Equal(board, Board);
        Assert.Equal(background, Game.fuzzyFeltBackground.Sprite!.Texture.Name);
        Assert.Empty(Errors);
    }

    /// <summary>Small fingers slide while they tap.</summary>
    [Fact]
    public void APieceIsChosenAlsoWhenTheStripSlidesALittle()
    {
        Open();
        var piece = Player.PlaceOf(Strip(1));
        // A slide of 45 still counts as choosing, so the tap on the board lays the piece.
        Player.Drag(0.2f, piece, piece + new Vector2(45, 0));
        Player.Tap(On(0, 0));
        Assert.Equal((0, 1), (Game.Stamps.Single().Button.DrawerIndex, Game.Stamps[0].Button.StampIndex));

        piece = Player.PlaceOf(Strip(3));
        // A slide of 400 scrolls and chooses nothing. The tap that follows must lay nothing, and
        // the board keeps its single piece.
        Player.Drag(0.4f, piece, piece - new Vector2(400, 0));
        Player.Tap(On(200, 0));
        Assert.Single(Game.Stamps);
    }

    [Fact]
    public void NobodyTalksOverTheQuestionWhetherToClear()
    {
        Open();
        Pull(0, On(0, 0));
        var (bank, question) = (Scenes.Find<FuzzyFeltSoundBank>()!, Scenes.Find<VoiceOverPlayer>()!);
        // The bank has to be speaking already, or the question would have nobody to silence.
        Player.WaitUntil(() => bank.IsSpeaking);
        // The second time Zorla is about to say again what to do.
        foreach (var pause in new[] { 0, 2 })
        {
            Player.Wait(pause);
            Player.Tap("Table/Clear");
            // Without waiting for the question to begin, the loop below could end at once and
            // check nothing.
            Player.WaitUntil(() => question.IsSpeaking);
            for (; question.IsSpeaking; Player.Wait(0.1f))
                Assert.False(bank.IsSpeaking);
            Player.Tap("Clear Felt/Close");
            Player.WaitForEnd("Clear Felt");
        }
    }

    [Fact]
    public void ASecondFingerOrTheWheelTurnsAPieceAndItStaysSo()
    {
        Open();
        var piece = Pull(1, On(0, 0));
        var place = piece.Data.Position;
        // One that was there before only rests.
        Player.Press(On(-600, -200), finger: 2);
        Player.Press(On(0, 0));
        // Out and back again, so the finger is where it was pressed and only the later move to
        // (200, 100) shows in the piece's position.
        Player.Move(On(0, 60));
        Player.Move(On(0, 0));
        Player.Press(On(300, 0), finger: 1);
        Player.Move(On(300, 300), finger: 1);
        // Seen from the first finger at (0, 0), the second has gone from (300, 0) to (0, 300), a
        // quarter turn: 90 degrees.
        Player.Move(On(0, 300), finger: 1);
        Player.Release(1);
        Player.Move(On(200, 100));
        Player.Release();
        Assert.Equal(90, piece.Data.Rotation, 1f);
        Assert.Equal(Rounded(place + new Vector2(200, 100)), Rounded(piece.Data.Position));

        // Two notches take off 24 degrees, 12 each, so 90 becomes 66, though the finger that
        // carried the piece has let go.
        Input.Wheel(-2);
        Player.Wait(0.1f);
        Assert.Equal(66, piece.Data.Rotation, 1f);
        var board = Board;
        ComeBack();
        Assert.Equal(board, Board);
    }

    [Fact]
    public void TwoHandsCarryTwoPieces()
    {
        Open();
        var (cow, sun) = (Pull(1, On(-300, 0)), Pull(2, On(300, 0)));
        Player.DragTogether(0.5f, [On(-300, 0), On(-300, 200)], [On(300, 0), On(300, -200)]);
        // Exactly 0: a finger on another piece must not count as the second finger that turns this
        // one.
        Assert.Equal(0, cow.Data.Rotation);
        Assert.Equal(-300, cow.Data.Position.X, 45f);
        Assert.Equal(200, cow.Data.Position.Y, 45f);
        Assert.Equal(-200, sun.Data.Position.Y, 45f);
    }

    [Fact]
    public void APieceBesideTheBoardGoesHomeAndCanComeAgain()
    {
        Open();
        Player.WaitUntil(() => Scenes.Find<GestureHand>()!.IsShowing, within: 20);
        Pull(0, On(0, 0));
        Assert.True(Game.Stamps[0].Button.IsOut);
        Player.Drag(0.5f, On(0, 0), On(0, 100), Player.PlaceOf("Strip"));
        Player.Wait(0.5f);
        Assert.Empty(Board);
        // The stored place must be gone as well, or the piece would lie on the board again after
        // loading.
        ComeBack();
        Assert.Empty(Board);
        Pull(0, On(0, 0));
        Assert.Single(Board);
    }

    [Fact]
    public void WhatAChildHoldsIsKeptWhenTheAppIsMinimisedOrTheSceneEnds()
    {
        Open();
        Pull(0, On(-300, 0));
        var board = Board;
        Player.Press(On(-300, 0));
        // Held over the strip, where letting go would send it home. Looking away must instead put
        // it back where it lay.
        Player.Move(Player.PlaceOf("Strip"));
        LookAway();
        Player.Wait(0.5f);
        Assert.Equal(board, Board);

        // A new piece was not laid yet.
        Player.Press(Player.PlaceOf(Strip(1)));
        Player.Move(On(200, 0), 0.3f);
        LookAway();
        Player.Wait(0.5f);
        Assert.Equal(board, Board);

        Player.Press(On(-300, 0));
        Player.Move(On(200, 100));
        // Here the scene ends during the hold, and the piece is kept where the finger had carried
        // it: X near 200, not the earlier -300.
        Enter(AppObjects.MapScene);
        Open();
        Assert.Equal(200, Assert.Single(Board).Item3.X, 1f);
        Assert.Empty(Errors);
    }

    [Fact]
    public void OnlyTheAnswerToTheQuestionClears()
    {
        Open();
        for (var piece = 0; piece < 4; piece++)
            Pull(piece, On(piece * 300 - 450, 0));
        Player.Tap("Clear");
        Player.Wait(1);
        Player.Tap("Clear Felt/Close");
        Player.Wait(1);
        Assert.Equal(4, Board.Count);

        Player.Tap("Clear");
        Player.Wait(1);
        Player.Tap("Clear Felt/Clear");
        Player.Wait(2);
        Assert.Empty(Board);
        // An empty board is not enough: each button must also be back in the strip, or its piece
        // could not be pulled again.
        Assert.DoesNotContain(Game.StampsContentContainer.FindAll<FuzzyFeltStampButton>(), it => it.IsOut);

        // Whoever leaves while they are still on their way home finds an empty board, too.
        for (var piece = 0; piece < 4; piece++)
            Pull(ScrollToNext(), On(piece * 300 - 450, 0));
        Player.Tap("Clear");
        Player.Wait(1);
        Player.Tap("Clear Felt/Clear");
        ComeBack();
        Assert.Empty(Board);
    }

    [Fact]
    public void APieceCaughtOnItsWayHomeLeavesTheStripInView()
    {
        Open();
        for (var piece = 0; piece < 3; piece++)
            Pull(piece, On(piece * 300 - 300, 0));
        Player.Tap("Clear");
        Player.Wait(1);
        Player.Tap("Clear Felt/Clear");
        // Waits only for the list to empty, not for the pieces to arrive, so the press at (300, 0)
        // aims at the third piece where it lay.
        Player.WaitUntil(() => Game.Stamps.Count == 0);
        Player.Press(On(300, 0));
        Player.Move(On(0, 100), 0.1f);
        Player.Wait(1);
        Player.Release();
        Assert.True(Game.StampsPanel.revealed);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void SmallHandsLeaveEachPieceEitherOnTheBoardOrInTheStrip(int seed)
    {
        Open();
        new Toddler(seed).Play(90);
        Player.Wait(2);
        // They may have found their way to another board.
        if (Scenes.Current.Name != FuzzyFeltScene.Name || App.DataManager.CurrentActivity?.Id != Farm)
            Open();
        // Ties strip and board together: a button that is out has exactly one stamp and one at
        // home has none, so a lost piece fails as well as a doubled one.
        Assert.All(Game.StampsContentContainer.FindAll<FuzzyFeltStampButton>(), button =>
            Assert.Equal(button.IsOut ? 1 : 0, Game.Stamps.Count(stamp => stamp.Button == button)));
        Assert.True(Game.StampsPanel.revealed);
        Assert.All(Game.Stamps, stamp => Assert.True(Game.stampParent.Transform.Rect.Contains(stamp.Data.Position)));
        var board = Board;
        ComeBack();
        Assert.Equal(board, Board);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(FuzzyFeltScene.Name, Farm, 1560, 856)]
    [InlineData(FreeDrawScene.Name, "drawing-1", 1264, 1088)]
    [InlineData(ColouringBookScene.Name, "colouring-1", 1024, 1024)]
    public void APhotoShowsTheWholePictureAndNothingElse(string scene, string activity, int width, int height)
    {
        Enter(scene, activity);
        Player.Wait(1);
        if (Player.Sees("Page Picker"))
            Player.Tap("Page Picker/Page");
        Player.WaitForEnd("Page Picker");
        var album = Path.Combine(AppFolders.Pictures, "Zorla");
        var subject = Scenes.Find<CaptureCamera>()!.Subject;
        var file = Path.GetTempFileName();
        // Taken at the screen's own width, so that places on the screen can serve as pixel places
        // in the comparison below.
        Player.TakePicture(file, Engine.Screen.Width);
        var screen = Texture.Decode(File.ReadAllBytes(file))!;
        for (var number = 1; number <= 2; number++)
        {
            Player.Tap("Camera");
            Player.WaitFor("Photo/Saved");
            Player.Wait(1);
            Player.Tap("Photo/Close");
            Player.WaitForEnd("Photo");
            var photo = Texture.Decode(File.ReadAllBytes(Path.Combine(album, $"ZorlaCapture {number}.png")))!;
            Assert.Equal(number == 1 ? (width, height) : (512, 300), (photo.Width, photo.Height));
            // Every fourth byte, from index 3, is alpha; a single pixel that is not opaque fails.
            Assert.DoesNotContain(photo.Pixels.ToArray().Where((_, i) => i % 4 == 3), alpha => alpha != byte.MaxValue);
            // Compares 40 dots on the middle row. Red is divided by 32, which leaves eight steps
            // and forgives small differences. Only the first photo is compared, as the second has
            // another size.
            if (number == 1)
                Assert.Equal(Row(screen, Player.PlaceOf(subject), width), Row(photo, new(width / 2, height / 2), width));
            // Sets the size of the second photo; its fractions are cut off, so 512.7 by 300.2
            // gives 512 by 300.
            Scenes.Find<CaptureCamera>()!.captureSize = new(512.7f, 300.2f);
        }

        // Nothing can be written there, as on a full disk.
        Directory.Delete(album, recursive: true);
        // A file bearing the folder's name stands in its way, so no picture can be put under that
        // path.
        File.WriteAllText(album, "");
        Player.Tap("Camera");
        Player.WaitFor("Photo/Not Saved");
        Player.Wait(1);
        Player.Tap("Photo/Close");
        Player.WaitForEnd("Photo");
        Assert.Empty(Errors);

        // Of a row of dots across the picture, how red each is.
        static List<int> Row(Texture picture, Vector2 middle, int width) => [.. Enumerable.Range(1, 40)
            .Select(dot => (int)middle.Y * picture.Width + (int)middle.X - width / 2 + dot * width / 41)
            .Select(place => picture.Pixels[place * 4] / 32)];
    }

    [Fact]
    public void FeltFillsItsOwnDrawers()
    {
        // The names leave gaps: without background_1 the third background is not reached, while
        // drawer_1_4 counts although 1 to 3 are missing.
        var felt = Read<GameTemplateFuzzyFeltObject>(
            Pictures("background_0", "background_2", "drawer_icon_1", "drawer_1_0", "drawer_1_4", "drawer_3_2"));
        Assert.Equal(["background_0"], felt.backgroundImages);
        Assert.Equal(("", "drawer_icon_1"), (felt.drawer1Icon, felt.drawer2Icon));
        Assert.Equal((0, 2, 0, 1),
            (felt.drawer1Images.Count, felt.drawer2Images.Count, felt.drawer3Images.Count, felt.drawer4Images.Count));
    }
}
