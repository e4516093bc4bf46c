/*
 * Plays the jigsaw with simulated fingers, from plain solving to mishaps, broken films and missing
 * pictures. The constructor counts placed and refused pieces through the game's static events, and
 * Dispose takes the handlers off again. Tray lists the loose pieces, PlaceOf finds where one
 * belongs and Solve brings the two together. Most checks rest on the two counts, on the sounds and
 * on the button that ends a game.
 */
using System.Numerics;
using App.Tests;
using Engine;
using Engine.Tests;
using QUIB.Framework;
using static App.Tests.Records;

namespace QUIB.Activities.Jigsaw;

public class JigsawTests : AppTest
{
    const string WithFilm = "jigsaw-5";
    const string ThreePictures = "jigsaw-1";

    /// <summary>
    /// The test framework makes a new object for each case, so both counts start at 0.
    /// </summary>
    int placed;
    int refused;

    public JigsawTests()
    {
        PuzzlesGameController.pieceInCorrectPosition.FollowAlways(CountPlaced);
        PuzzlesGameController.pieceInIncorrectPosition.FollowAlways(CountRefused);
    }

    /// <summary>
    /// The events are static and outlive the test: a handler left on them would go on counting for
    /// an object that is done with.
    /// </summary>
    public override void Dispose()
    {
        PuzzlesGameController.pieceInCorrectPosition -= CountPlaced;
        PuzzlesGameController.pieceInIncorrectPosition -= CountRefused;
        base.Dispose();
    }

    void CountPlaced() => placed++;

    void CountRefused() => refused++;

    static PuzzleGameSoundBank Sounds => Scenes.Find<PuzzleGameSoundBank>()!;

    /// <summary>The loose pieces, in the order of their places on the board.</summary>
    static List<PuzzlePiece> Tray => [.. Player.FindAll("Table/Piece").Select(it => it.Get<PuzzlePiece>()!)
        .Where(piece => piece.drag.Exists()).OrderBy(piece => piece.id.Row).ThenBy(piece => piece.id.Column)];

    /// <summary>
    /// The places on the board are pieces, too, and carry the same id as the loose piece that
    /// belongs there: column first, then row.
    /// </summary>
    static Vector2 PlaceOf(int column, int row) => Player.PlaceOf(
        Player.FindAll("Places/Piece").First(it => it.Get<PuzzlePiece>()!.id == (column, row)));

    static Vector2 PlaceOf(PuzzlePiece piece) => PlaceOf(piece.id.Column, piece.id.Row);

    /// <summary>
    /// Waits for exactly this many loose pieces, so it passes once a whole new picture is laid out.
    /// </summary>
    static void WaitForPieces(int count) => Player.WaitUntil(() => Tray.Count == count, within: 30);

    /// <summary>
    /// The tray is read once, before the first drag, so pieces that become loose later need another
    /// call.
    /// </summary>
    static void Solve()
    {
        // What lies on top comes first: it may hide others.
        foreach (var piece in Tray.OrderByDescending(piece => piece.Object.SiblingIndex))
            Player.Drag(piece.Object, PlaceOf(piece), seconds: 0.2f);
    }

    [Theory]
    [InlineData("easy", 4)]
    [InlineData("medium", 9)]
    [InlineData("hard", 16)]
    public void AChildFinishesAllPicturesDespiteMishaps(string level, int pieces)
    {
        Enter(JigsawScene.Name, ThreePictures);
        Assert.True(Sounds.music.IsPlaying);
        StartAt(level);
        WaitForPieces(pieces);
        Assert.True(Sounds.VOpuzzle.IsPlaying);

        // The tray is sorted by row and column, so this piece belongs at (0, 0).
        var first = Tray[0];
        var home = Player.PlaceOf(first.Object);
        Player.Tap(first.Object);
        Assert.True(Sounds.pickupPiece.IsPlaying);

        // Under a button in a corner: out of there again.
        var hint = Player.PlaceOf("Hint Button");
        Player.Drag(first.Object, hint);
        Player.Wait(0.5f);
        // The piece must have slid at least 20 pixels below the middle of the button.
        Assert.True(Player.PlaceOf(first.Object).Y < hint.Y - 20);

        // So it does when only its middle lies below the button's rim.
        Player.Drag(first.Object, hint - new Vector2(71, 76));
        Player.Wait(0.5f);
        // The topmost object at its middle must belong to a piece, or no finger could pick it up
        // again.
        Assert.NotNull(Input.ObjectAt(Player.PlaceOf(first.Object))?.FindAbove<PuzzlePiece>());

        // On the wrong place: back into the tray.
        Player.Drag(first.Object, PlaceOf(1, 1));
        // A piece for (0, 0) dropped on (1, 1) is refused and not placed.
        Assert.Equal((0, 1), (placed, refused));
        Assert.True(Sounds.pieceIncorrect.IsPlaying);
        Player.Wait(0.6f);
        Assert.Equal(home, Player.PlaceOf(first.Object));

        // Where two places overlap, a little nearer to the right one.
        Player.Drag(first.Object, Vector2.Lerp(PlaceOf(0, 0), PlaceOf(1, 0), 0.46f));
        // At 0.46 of the way to its neighbour the piece is 0.46 from its own place and 0.54 from
        // the other, so the right one must win.
        Assert.Equal((1, 1), (placed, refused));
        Assert.True(Sounds.pieceCorrect.IsPlaying);

        // Two hands at once.
        var (left, right) = (Tray[0], Tray[1]);
        Player.DragTogether(0.5f, [Player.PlaceOf(left.Object), PlaceOf(left)], [Player.PlaceOf(right.Object), PlaceOf(right)]);
        // One piece was placed before, and each hand adds another.
        Assert.Equal(3, placed);

        // The app is minimised while a piece hovers over its place.
        var last = Tray[^1];
        Player.Press(Player.PlaceOf(last.Object));
        Player.Move(PlaceOf(last));
        LookAway();
        Player.Wait(0.1f);
        // Nobody lifted the finger: leaving the app drops the piece where it hovers, and there it
        // counts as placed. On the easy level this was the last one, and Solve has nothing left to
        // do.
        Assert.Equal((4, 1), (placed, refused));

        Solve();
        Assert.Equal(pieces, placed);
        Assert.True(Sounds.Sparkle.IsPlaying);

        // The first picture is done, so two of the three remain.
        for (var picture = 2; picture <= 3; picture++)
        {
            WaitForPieces(pieces);
            Solve();
        }
        // On the easy level 12 pieces in all; the one refusal from the beginning must stay the
        // only one.
        Assert.Equal((3 * pieces, 1), (placed, refused));
        Player.WaitFor("ReplayButton", within: 20);
        Player.Wait(0.1f);
        Assert.False(Sounds.music.IsPlaying);
        Assert.Empty(Errors);
    }

    [Fact]
    public void WhoOnlyTapsOrWaitsIsShownTheWay()
    {
        Enter(JigsawScene.Name, ThreePictures);
        StartAt("easy");
        WaitForPieces(4);
        Player.Wait(1);
        var hand = Scenes.Find<GestureHand>()!;
        AssertTapsCallTheHand(Tray[1].Object);
        Player.Drag(Tray[1].Object, PlaceOf(Tray[1]));
        Assert.False(hand.IsShowing);

        // Nobody touches anything now, so the hand has to come by itself. After the picture is
        // solved it must be gone.
        Player.WaitUntil(() => hand.IsShowing, within: 10);
        Solve();
        Player.Wait(1);
        Assert.False(hand.IsShowing);
        Assert.Empty(Errors);
    }

    [Fact]
    public void WhoFollowsTheHandFinishesThePictures()
    {
        Enter(JigsawScene.Name, ThreePictures);
        StartAt("medium");
        FollowTheHand();
        Assert.Empty(Errors);
    }

    /// <summary>The film stands still forever, or its file is none: the next picture must come all the same.</summary>
    [TheoryWithVideo]
    [InlineData(false)]
    [InlineData(true)]
    public void AFilmThatFailsKeepsNobodyWaiting(bool isDamaged)
    {
        Enter(JigsawScene.Name, WithFilm);
        StartAt("easy");
        WaitForPieces(4);
        // The source is changed before the picture is solved, because the film follows the last
        // piece.
        var film = Scenes.FindAll<PuzzlesGameController>()[0].videoPlayer;
        if (isDamaged)
            film.Source = Path.Combine(Resources.Home, "content/videos/README.md");
        Solve();
        if (!isDamaged)
        {
            Player.WaitUntil(() => film.IsPlaying);
            film.Pause();
            // While the film plays, the table must be out of sight.
            Assert.False(Player.Sees("Table"));
        }

        // The film is paused or unreadable and never reaches its end, yet four new pieces must
        // come.
        Player.WaitUntil(() => Tray.Count == 4, within: 30);
        Player.Wait(1.5f);
        // The music must be back at full volume once the film is over.
        Assert.Equal(1, Sounds.music.Volume);
        Solve();
        // Two pictures of four pieces each.
        Assert.Equal(8, placed);
    }

    /// <summary>Pictures that never arrived are left out; with none at all the child is led back.</summary>
    [Theory]
    [InlineData("missing", "jigsaw/sea-1", 4)]
    [InlineData("jigsaw/sea-1", "missing", 4)]
    [InlineData("missing", "missing", 0)]
    public void MissingPicturesAreLeftOut(string first, string second, int pieces)
    {
        Enter(JigsawScene.Name, WithFilm);
        Player.Wait(2);
        // Either picture may be the missing one: the other is then played alone, with its four
        // pieces. With both missing there is no piece to place.
        PlayNew<IGameTemplatePuzzleObject>(new()
        {
            ["id"] = "holes-1", ["image"] = Address(first), ["image1"] = Address(second),
        });
        StartAt("easy");

        if (pieces > 0)
            WaitForPieces(pieces);
        // With an empty tray this does nothing.
        Solve();
        Player.WaitFor(pieces > 0 ? "ReplayButton" : "Sorry", within: 20);
        Assert.Equal(pieces, placed);
    }

    [Fact]
    public void AfterTheEndTheChildPlaysAgainAndLeavesInTheMiddle()
    {
        Enter(JigsawScene.Name, ThreePictures);
        StartAt("easy");
        for (var picture = 0; picture < 3; picture++)
        {
            WaitForPieces(4);
            Solve();
        }
        PlayAgain(within: 20);

        Player.Wait(2);
        StartAt("medium");
        WaitForPieces(9);
        // One finger holds a piece over the board while a second one taps the way out. The first
        // is lifted only after the scene has changed, so the drag outlives the game it began in.
        Player.Press(Player.PlaceOf(Tray[0].Object));
        Player.Move(PlaceOf(1, 1));
        Player.Press(Player.PlaceOf("Back"), finger: 1);
        Player.Release(finger: 1);
        Player.Wait(0.5f);
        // Half a second after leaving, the music still plays but has faded below 0.3.
        Assert.True(Sounds.music is { IsPlaying: true, Volume: < 0.3f });
        Player.WaitUntil(() => Scenes.Current.Name != JigsawScene.Name);
        Player.Release();
        Player.Wait(2);
        Assert.Empty(Errors);
    }

    /// <summary>After minutes of small hands somebody sorts it out: nothing may have got lost or stuck.</summary>
    [Theory]
    [InlineData("easy", 1)]
    [InlineData("medium", 2)]
    [InlineData("hard", 3)]
    public void WhatSmallHandsLeaveBehindCanBeFinished(string level, int seed)
    {
        Enter(JigsawScene.Name, ThreePictures);
        StartAt(level);
        TakeMenuAway();
        new Toddler(seed).Play(120);
        Player.Wait(5);

        // TidyUp is called again and again, so it also solves the pictures that come after the one
        // the toddler left.
        Player.WaitUntil(TidyUp, within: 60);
        Assert.Empty(Errors);

        static bool TidyUp()
        {
            // Not while pieces fly to the tray.
            if (Player.Find("Table").Children.Count(it => it is { IsActive: true, Name: "Piece" }) == Tray.Count)
                Solve();
            // Looked for on each call, also when pieces are still on their way and nothing was
            // solved.
            return Player.Sees("ReplayButton");
        }
    }

    [Fact]
    public void JigsawClipsStandBesideTheirPictures()
    {
        // Only the second picture has a clip, so the first place in videos must be null and not be
        // closed up.
        var record = Read<GameTemplatePuzzleObject>(Pictures("image", "image1", "image_complete_video_1"));

        Assert.Equal(["image", "image1"], record.images);
        Assert.Equal([null, "image_complete_video_1"], record.videos);
    }
}
