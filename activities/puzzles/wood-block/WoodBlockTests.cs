/*
 * Plays both puzzles with simulated fingers and checks where the pieces end up, what is heard and
 * whether the game comes to its end. Most tests enter a scene with Begin, move pieces with Player
 * and finish with Solve if the whole board matters; the last two only read records. The waits
 * depend on the times in WoodBlockPuzzlePiece: 0.1 seconds to snap in, 0.5 to fly home. Whoever
 * lengthens those has to lengthen the waits too.
 */
using System.Numerics;
using App.Tests;
using Engine;
using Newtonsoft.Json.Linq;
using QUIB.Framework;
using static App.Tests.Records;

namespace QUIB.Activities.WoodBlock;

public class WoodBlockTests : AppTest
{
    const string Shapes = "woodblock-1";

    /// <summary>
    /// Searched anew at each use, so Loose[0] may be another piece once one has been placed.
    /// </summary>
    static List<WoodBlockPuzzlePiece> Pieces => Scenes.FindAll<WoodBlockPuzzlePiece>();

    static List<WoodBlockPuzzlePiece> Loose => Pieces.FindAll(piece => !piece.IsPlaced);

    static WoodBlockPuzzleSoundBank Sounds => Scenes.Find<WoodBlockPuzzleSoundBank>()!;

    static Vector2 PlaceOf(WoodBlockPuzzlePiece piece) => Player.PlaceOf(piece.place);

    /// <summary>
    /// Lying on the slot is not enough: a piece flying home belongs there before it arrives, so its
    /// distance and its size count as well.
    /// </summary>
    static bool IsAtHome(WoodBlockPuzzlePiece piece) =>
        piece.Object.Parent!.Name == "Slot" && piece.Transform.Anchored.Length() < 1
            && piece.Transform.Size == piece.shrunkSizeDelta;

    static void Begin(string scene, string activity)
    {
        Enter(scene, activity);
        // The pieces exist only after the game has loaded its record.
        Player.WaitUntil(() => Pieces.Count > 0);
        Player.Wait(0.3f);
    }

    /// <summary>
    /// Each piece gets one try. The list is made before the first drag, so placing pieces does not
    /// disturb the loop.
    /// </summary>
    static void Solve()
    {
        // What lies on top comes first: it may hide others.
        foreach (var piece in Loose.OrderByDescending(piece => piece.Object.Parent!.SiblingIndex))
        {
            Player.Drag(piece.Object, PlaceOf(piece), seconds: 0.2f);
            // Longer than the 0.1 seconds of snapping in, so the piece lies still before the next
            // one is taken.
            Player.Wait(0.2f);
        }
    }

    [Theory]
    [InlineData("WoodBlockPuzzle", "woodblock-1", 5)]
    [InlineData("RandomWoodBlockPuzzleGame", "woodblock-2", 5)]
    [InlineData("WoodBlockPuzzle", "woodblock-3", 6)]
    [InlineData("RandomWoodBlockPuzzleGame", "woodblock-4", 6)]
    [InlineData("WoodBlockPuzzle", "woodblock-5", 6)]
    [InlineData("WoodBlockPuzzle", "woodblock-6", 8)]
    [InlineData("RandomWoodBlockPuzzleGame", "woodblock-7", 8)]
    public void EveryBoardIsFilledDespiteMishaps(string scene, string activity, int pieces)
    {
        Begin(scene, activity);
        Assert.Equal(pieces, Pieces.Count);
        Assert.True(Sounds.music.IsPlaying && Sounds.VOwoodblock.IsPlaying);
        Assert.All(Pieces, piece => Assert.NotNull(piece.voice.Clip));

        // Into the hole of another one: back home.
        var (first, second) = (Pieces[0], Pieces[1]);
        // The other hole is on the board but too far from its own, which is the case that raises
        // pieceReturnedToStartSpot.
        Player.Drag(first.Object, PlaceOf(second));
        Assert.True(Sounds.pieceReturned.IsPlaying);
        // The flight home and the shrinking take 0.5 seconds.
        Player.Wait(0.6f);
        Assert.True(IsAtHome(first));

        // Two hands at once.
        Player.DragTogether(0.5f, [Player.PlaceOf(first.Object), PlaceOf(first)],
            [Player.PlaceOf(second.Object), PlaceOf(second)]);
        Assert.True(first.IsPlaced && second.IsPlaced);
        Assert.True(Sounds.pieceConnect.IsPlaying && (first.voice.IsPlaying || second.voice.IsPlaying));
        Player.Wait(0.3f);
        Assert.Equal(PlaceOf(first), Player.PlaceOf(first.Object));
        Assert.Equal(first.expandedSizeDelta, first.Transform.Size);

        // What has its place stays there, and says its name again.
        Player.Wait(2);
        // Placing a piece switches its dragging off, so this gesture must not move it.
        Player.Drag(first.Object, Player.PlaceOf(Loose[0].Object));
        Assert.Equal(PlaceOf(first), Player.PlaceOf(first.Object));
        Player.Tap(first.Object);
        Assert.True(Sounds.name.IsPlaying && Sounds.name.Clip == first.voice.Clip);

        // The app is minimised while a piece hovers over its place: nobody has dropped it there.
        var third = Loose[0];
        var start = Player.PlaceOf(third.Object);
        Player.Press(start);
        Player.Move(PlaceOf(third));
        LookAway();
        Player.Wait(0.6f);
        // The piece has to be back where it was picked up, give or take five pixels.
        Assert.Equal(0, Vector2.Distance(start, Player.PlaceOf(third.Object)), 5f);

        Solve();
        Assert.Empty(Loose);
        // The pieces dance for two seconds before the celebration even begins.
        Player.WaitFor("ReplayButton", within: 20);
        Player.Wait(0.1f);
        Assert.False(Sounds.music.IsPlaying);
        Assert.Empty(Errors);
    }

    /// <summary>Praise comes after five or six pieces, and waits for the name of the piece.</summary>
    [Fact]
    public void NobodySpeaksOverTheNameOfAPiece()
    {
        Begin(WoodBlockPuzzleScene.Name, "woodblock-6");
        var names = Pieces.ConvertAll(piece => piece.voice);
        // The voices of the pieces and all spoken lines, but no effects or music: those may sound
        // at the same time.
        var voices = Scenes.FindAll<AudioSource>()
            .FindAll(source => names.Contains(source) || source.Object.Name.StartsWith("VO"));
        var praised = false;
        // Six right moves without a wrong one are sure to bring praise, and with eight pieces the
        // board is not full yet, which would cancel it.
        foreach (var piece in Loose.Take(6))
        {
            Player.Drag(piece.Object, PlaceOf(piece));
            Assert.True(piece.voice.IsPlaying);
            // Listens for two seconds after each piece, in steps of 0.1, to catch the name and a
            // praise that follows it.
            for (var step = 0; step < 20; step++)
            {
                Player.Wait(0.1f);
                var speaking = voices.FindAll(voice => voice.IsPlaying);
                Assert.InRange(speaking.Count, 0, 1);
                praised |= speaking.Exists(voice => voice.Object.Name.StartsWith("VOyes"));
            }
        }
        Assert.True(praised);
    }

    /// <summary>
    /// Just inside and just outside the limit of 1.5 world units.
    /// </summary>
    [Theory]
    [InlineData(1.49f, true)]
    [InlineData(1.51f, false)]
    public void APieceSnapsInFromNearBy(float distance, bool snaps)
    {
        Begin(WoodBlockPuzzleScene.Name, Shapes);
        var piece = Pieces[0];
        var from = Player.PlaceOf(piece.Object);
        var camera = Camera.Showing(piece.Object);
        // The limit is measured in the world and the finger moves on the screen, so the camera
        // converts the point.
        Player.Drag(0.5f, from, camera.ToScreen(piece.targetPosition + new Vector3(distance, 0, 0)));
        Assert.Equal(snaps, piece.IsPlaced);
    }

    [Fact]
    public void CaughtOnItsWayHomeAPieceIsLargeAgain()
    {
        Begin(WoodBlockPuzzleScene.Name, Shapes);
        var piece = Pieces[0];
        Player.Drag(piece.Object, PlaceOf(Pieces[1]));
        // A fifth of the way through the flight of 0.5 seconds: the piece is still moving and
        // shrinking.
        Player.Wait(0.1f);
        var finger = Player.PlaceOf(piece.Object);
        Player.Press(finger);
        // It flies fast, so the finger may have caught it by its edge.
        Player.Move(PlaceOf(piece) + finger - Player.PlaceOf(piece.Object));
        // Long enough for the shrinking to have ended, had picking up the piece not cancelled it.
        // Only then does the size prove anything.
        Player.Wait(0.6f);
        Assert.Equal(piece.expandedSizeDelta, piece.Transform.Size);
        Player.Release();
        Assert.True(piece.IsPlaced);
    }

    /// <summary>On the rug it stays, but neither under a button nor half outside the screen.</summary>
    [Fact]
    public void BesideTheBoardAPieceStaysInReach()
    {
        Begin(WoodBlockPuzzleScene.Name, Shapes);
        var piece = Pieces[0];
        var rug = new Vector2(0.08f, 0.42f) * Screen.Size;
        // The rug lies inside the playable area. The button lies in its top margin, and two pixels
        // from the screen's edge is within the side margin, so from both the piece flies home.
        foreach (var (to, stays) in new[] { (rug, true), (Player.PlaceOf("Hint Button"), false), (rug with { X = 2 }, false) })
        {
            Player.Drag(piece.Object, to);
            Player.Wait(0.8f);
            Assert.Equal(stays, !IsAtHome(piece));
        }
        // After all this it can still be picked up and placed.
        Player.Drag(piece.Object, PlaceOf(piece));
        Assert.True(piece.IsPlaced);
    }

    [Theory]
    [InlineData(WoodBlockPuzzleScene.Name, "woodblock-1")]
    [InlineData(RandomWoodBlockPuzzleScene.Name, "woodblock-2")]
    public void WhoFollowsTheHandFillsTheBoard(string scene, string activity)
    {
        Begin(scene, activity);
        FollowTheHand();
        Assert.Empty(Errors);
    }

    [Fact]
    public void WhoOnlyTapsIsShownTheWay()
    {
        Begin(WoodBlockPuzzleScene.Name, Shapes);
        var hand = Scenes.Find<GestureHand>()!;
        // Not the first piece: the hand has to show the one that was tapped, which NextMove
        // prefers while it is loose.
        AssertTapsCallTheHand(Pieces[1].Object);
        Player.Drag(Pieces[1].Object, PlaceOf(Pieces[1]));
        Assert.False(hand.IsShowing);
    }

    [Fact]
    public void PiecesWithoutAPictureOrAPlaceAreLeftOut()
    {
        // The square has no readable point and the last picture does not exist. The circle and the
        // triangle remain, the latter although its point has spaces and units in it.
        Play("""["[330,290]", "here", "[ 1270px , 290px ]", "[565,700]"]""", "circle", "square", "triangle", "missing");
        Assert.Equal(2, Pieces.Count);
        Solve();
        Player.WaitFor("ReplayButton", within: 20);
    }

    [Fact]
    public void AnEmptyBoardLeadsBack()
    {
        // Without pictures no piece is loaded, and StartGame ends the game at once instead of
        // waiting for a move that cannot come.
        Play("[]");
        Player.WaitFor("Sorry", within: 5);
    }

    /// <summary>Plays a record that no catalogue has.</summary>
    static void Play(string coordinates, params string[] pictures)
    {
        // Some scene must be running first; its own record is then replaced by the new one.
        Begin(WoodBlockPuzzleScene.Name, Shapes);
        var json = new JObject { ["id"] = "holes-1", ["background_image"] = Address("woodblock/board-shapes") };
        for (var i = 0; i < pictures.Length; i++)
        {
            // Picture and point are matched by their number, so coordinates needs at least as many
            // entries as there are pictures.
            json["puzzle_piece_" + i] = Address("woodblock/" + pictures[i]);
            json["puzzle_coordinates_" + i] = JArray.Parse(coordinates)[i];
        }
        PlayNew<IGameTemplateWoodBlockPuzzleObject>(json);
    }

    /// <summary>After minutes of small hands somebody sorts it out: nothing may have got lost or stuck.</summary>
    [Theory]
    [InlineData("WoodBlockPuzzle", "woodblock-6", 1)]
    [InlineData("RandomWoodBlockPuzzleGame", "woodblock-7", 2)]
    public void WhatSmallHandsLeaveBehindCanBeFinished(string scene, string activity, int seed)
    {
        Begin(scene, activity);
        TakeMenuAway();
        new Toddler(seed).Play(60);
        Player.Wait(2);

        // One round may fail where pieces cover each other, so Solve is repeated with whatever is
        // still loose. Once nothing is, it does nothing and only the end screen is awaited.
        Player.WaitUntil(() =>
        {
            Solve();
            return Player.Sees("ReplayButton");
        }, within: 60);
        Assert.Empty(Errors);
    }

    [Fact]
    public void EachWoodBlockKeepsItsOwnSound()
    {
        // Piece 2 has a background but no foreground. Each address equals the name of its field,
        // so the lists below show which fields were taken.
        var record = Read<GameTemplateRandomWoodBlockPuzzleObject>(Pictures("background_image",
            "puzzle_piece_1_background", "puzzle_piece_1_foreground", "puzzle_piece_2_background",
            "puzzle_piece_4_background", "puzzle_piece_4_foreground", "puzzle_piece_4_audio_clip"));

        Assert.Equal(["puzzle_piece_1_background", "puzzle_piece_4_background"], record.puzzlePieceBackgrounds);
        Assert.Equal(["puzzle_piece_1_foreground", "puzzle_piece_4_foreground"], record.puzzlePieceForegrounds);
        // The missing sound of piece 1 keeps its entry as an empty text. The game reads all three
        // lists with one index, so leaving it out would give piece 1 the sound of piece 4.
        Assert.Equal(["", "puzzle_piece_4_audio_clip"], record.audioClips);
    }

    [Fact]
    public void WoodBlockWithoutAPlaceIsLeftOut()
    {
        // Piece 2 has a picture but no point, and number 1 a point but no picture. Only 0 and 9
        // have both, and the sound of 2 must go with its piece.
        var record = Read<GameTemplateWoodBlockPuzzleObject>(
            Pictures("puzzle_piece_0", "puzzle_piece_2", "puzzle_piece_2_audio_clip", "puzzle_piece_9",
                "puzzle_piece_9_audio_clip"),
            """{"puzzle_coordinates_0":"[1,2]","puzzle_coordinates_1":"[3,4]","puzzle_coordinates_9":"[5,6]"}""");

        Assert.Equal(["puzzle_piece_0", "puzzle_piece_9"], record.puzzlePieceImages);
        Assert.Equal(["[1,2]", "[5,6]"], record.puzzlePieceCoordinates);
        Assert.Equal(["", "puzzle_piece_9_audio_clip"], record.audioClips);
    }
}
