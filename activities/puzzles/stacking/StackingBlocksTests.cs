/*
 * Plays the stacking room through simulated fingers, mouse and wheel and checks where the blocks
 * end up, what is said and when help appears. A test calls one of the two Begin methods, or Enter
 * itself, to get a room with settled blocks, then acts through Player and reads the result from
 * Room and Blocks. Places are in screen pixels with Y growing upwards, so positions given to a
 * Transform go through the camera first. Many waits are matched to the delays in TowerWatch and
 * StackingHelp and must change with them.
 */
using System.Numerics;
using App.Tests;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Stacking;

public class StackingBlocksTests : AppTest
{
    /// <summary>
    /// High enough above the floor that a block let go here visibly falls.
    /// </summary>
    static readonly Vector2 Air = new(1100, 600);

    /// <summary>
    /// Looked up anew at each use, so it is the present room after Enter or Restart; it needs a
    /// room to be open.
    /// </summary>
    static StackingBlocksGameController Room => Scenes.Find<StackingBlocksGameController>()!;

    /// <summary>
    /// The room's own list, not a copy: it changes as blocks come and go, and removing from it
    /// changes the game.
    /// </summary>
    static List<SceneObject> Blocks => Room.activeBlocks;

    static Vector2 PlaceOf(SceneObject block) => Player.PlaceOf(block);

    /// <summary>A place where a finger really meets the block; an arch is hollow in its middle.</summary>
    static Vector2 GripOf(SceneObject block) => Camera.Main.ToScreen(block.Transform.ToWorld(new Vector2(0, 20)));

    /// <summary>
    /// Brings the angle into -180 to 180 degrees, so 270 becomes -90.
    /// </summary>
    static float AngleOf(SceneObject block) => MathF.IEEERemainder(block.Transform.Angle, 360);

    /// <summary>Enters the room and waits until the first blocks have come and lie still.</summary>
    static void Begin()
    {
        Enter("StackingBlocks");
        Player.WaitUntil(() => Blocks.Count == 6 && Player.Find<Button>("Make").IsInteractable);
        Player.Wait(2);
    }

    /// <summary>A room with just one kind of block, and that many of them.</summary>
    static void Begin(string kind, int count)
    {
        // The blueprints are cut right after entering and before the wait, so that the first six
        // blocks are already of this kind. The count can be 6 at most, because blocks are only
        // taken away here.
        Enter("StackingBlocks");
        Room.blockBlueprints.RemoveAll(blueprint => blueprint.Name != kind);
        Room.specialBlockBlueprints.Clear();
        Player.WaitUntil(() => Blocks.Count == 6 && Player.Find<Button>("Make").IsInteractable);
        Player.Wait(1);
        while (Blocks.Count > count)
        {
            // Taking the block off the list as well is what lets the loop come to its end.
            Blocks[0].Destroy();
            Blocks.RemoveAt(0);
        }
        Player.Wait(2);
    }

    /// <summary>A hard blow may press one into a wall for a moment, which pushes it out again.</summary>
    static void AssertAllAreInTheRoom()
    {
        // On a screen of 2048 by 1152 this allows 40 pixels beyond the left, right and upper edge,
        // but demands 40 above the lower one. An empty room passes.
        foreach (var block in Blocks)
            Assert.True(Player.PlaceOf(block) is { X: > -40 and < 2088, Y: > 40 and < 1192 },
                $"{block.Name} is at {PlaceOf(block)}");
    }

    [Fact]
    public void InATallerWindowBlocksGoUpToItsEdgeAndComeBackWithIt()
    {
        // One block is dropped near the raised edge and another is still held there when the
        // window shrinks, so both ways back are tried.
        Begin("star", 3);
        try
        {
            Screen.Fill(4f / 3);
            Player.Drag(1, GripOf(Blocks[0]), new(1300, Screen.Height + Screen.Beyond - 100));
            Player.Press(GripOf(Blocks[1]));
            Player.Move(new(500, Screen.Height + Screen.Beyond - 130), 1);
            Assert.True(PlaceOf(Blocks[1]).Y > Screen.Height);
        }
        finally
        {
            // The screen is shared by all tests, so its shape is restored even when an assertion
            // fails.
            Screen.Fill(16f / 9);
        }
        Player.Wait(0.1f);
        Player.Release();
        Player.Wait(2);
        AssertAllAreInTheRoom();
    }

    [Fact]
    public void ATowerIsBuiltAndStandsStillSoThatNothingIsDrawn()
    {
        var towers = 0;
        Begin("star", 6);
        TowerWatch.towerBuilt.FollowAlways(() => towers++);
        for (var i = 0; i < 6; i++)
        {
            // Puts the blocks side by side from 100 to 950, clear of the tower that will stand at
            // 1400.
            Blocks[i].Transform.Position = Camera.Main.ToWorld(new(100 + 170 * i, 180));
            Blocks[i].Transform.Angle = 0;
        }
        Player.Wait(0.5f);
        for (var i = 0; i < 6; i++)
        {
            // Each block goes straight up, across above the tower and down, so that it pushes
            // nothing over. The 8 pixels to and fro make the tower a little crooked, as a child's
            // would be.
            Player.Press(GripOf(Blocks[i]));
            Player.Move(new(GripOf(Blocks[i]).X, 1060), 0.3f);
            Player.Move(new(1400 + 8 * (i % 2), 1060), 0.4f);
            Player.Move(new(1400 + 8 * (i % 2), 190 + 157 * i), 0.5f);
            Player.Release();
            // Longer than the 1.2 seconds after which TowerWatch looks, so the count is up to
            // date.
            Player.Wait(1.5f);
            // Four blocks make the first tower and each higher one counts again: i = 2 gives 0, i
            // = 3 gives 1 and i = 5 gives 3.
            Assert.Equal(Math.Max(0, i - 2), towers);
        }
        // The friend at the window has cheered, and nobody needs help yet.
        Player.Wait(5.2f);
        // The lowest centre lies at 166 and each next one 157 higher, so the sixth is expected at
        // 951, give or take 6.
        for (var i = 0; i < 6; i++)
            Assert.Equal(88 + 78 + 157 * i, PlaceOf(Blocks[i]).Y, 6f);

        var before = Redraw.Version;
        // Together with the waits before, this makes 8.7 seconds since the last release, just
        // under the 9 that StackingHelp sets. A longer wait could bring the hand, and with it new
        // drawing.
        Player.Wait(2);
        Assert.Equal(before, Redraw.Version);
        Assert.Empty(Errors);
    }

    /// <summary>Wherever it stands, also right under the hose.</summary>
    [Theory]
    [InlineData(300)]
    [InlineData(1100)]
    [InlineData(1600)]
    public void NewBlocksLeaveATowerAlone(float x)
    {
        Begin("star", 4);
        for (var i = 0; i < 4; i++)
        {
            Blocks[i].Transform.Position = Camera.Main.ToWorld(new(x, 166 + 157 * i));
            Blocks[i].Transform.Angle = 0;
        }
        Player.Wait(1);
        // A copy, so that index i still means the same block of the tower, counted from below,
        // when the room's list changes.
        var tower = Blocks.ToArray();
        while (Blocks.Count < 12)
        {
            Player.Tap("Make");
            Player.WaitUntil(() => Player.Find<Button>("Clear").IsInteractable);
        }
        Player.Wait(2);
        for (var i = 0; i < 4; i++)
            Assert.True(Vector2.Distance(new(x, 166 + 157 * i), PlaceOf(tower[i])) < 12, $"{i} is at {PlaceOf(tower[i])}");
    }

    [Fact]
    public void ADeliveryBringsOfEachKindOne()
    {
        // The choice of blocks is random, so one lucky delivery would prove little.
        for (var seed = 0; seed < 5; seed++)
        {
            Restart(seed);
            Enter("StackingBlocks");
            Player.WaitUntil(() => Blocks.Count == 6);
            Assert.Equal(6, Blocks.Select(block => block.Name).Distinct().Count());
        }
    }

    [Fact]
    public void TheHosesMakeBlocksUpToTwentyAndSwallowOneOrAll()
    {
        Begin();
        while (Blocks.Count < 20)
        {
            Player.Tap("Make");
            Player.WaitUntil(() => Player.Find<Button>("Clear").IsInteractable);
        }
        Assert.False(Player.Find<Button>("Make").IsInteractable);
        Player.Tap("Make");
        Player.Wait(1);
        Assert.Equal(20, Blocks.Count);
        Player.Wait(2);
        AssertAllAreInTheRoom();

        // The highest block is taken because the others may be buried under it.
        var top = Blocks.MaxBy(block => block.Transform.Y)!;
        Player.Press(GripOf(top));
        Player.Move(PlaceOf(Player.Find("Clear")), 0.5f);
        Player.Release();
        Player.Wait(0.6f);
        Assert.False(top.Exists());
        Assert.Equal(19, Blocks.Count);
        Assert.True(Player.Find<Button>("Make").IsInteractable);

        Player.Tap("Clear");
        Player.WaitUntil(() => Blocks.Count == 0);
        Player.WaitUntil(() => Player.Find<Button>("Make").IsInteractable);
        // Without blocks, StackingHelp can only point to the hose that makes new ones.
        Assert.True(Scenes.Find<GestureHand>()!.IsShowing);
        Player.Tap("Make");
        Player.WaitUntil(() => Blocks.Count > 0);
        Assert.Empty(Errors);
    }

    [Fact]
    public void TwoFingersTurnABlockAndTheFirstOneDropsIt()
    {
        Begin("long", 1);
        var block = Blocks[0];
        // It may have come to stand on its end.
        block.Transform.Angle = 0;
        Player.Wait(0.5f);
        Player.Press(GripOf(block));
        Player.Move(Air, 0.5f);
        Player.Wait(0.3f);
        // Measured only once the block hangs in the air, as it may turn while it is lifted.
        var start = AngleOf(block);
        Player.Press(AlongTheBlock(0), 1);
        // The second finger goes round the first in small steps, as a real one would, and not in
        // one leap of 90 degrees.
        for (var turn = 5; turn <= 90; turn += 5)
            Player.Move(AlongTheBlock(turn), 0.03f, 1);
        Player.Wait(0.2f);
        // The remainder keeps the difference right across the jump at 180 degrees, and either
        // direction of turning is accepted.
        Assert.Equal(90, MathF.Abs(MathF.IEEERemainder(AngleOf(block) - start, 360)), 8f);

        // Finger 0 lets go while finger 1 stays down and moves to where the block was held. The
        // block must fall all the same and not follow it.
        Player.Release();
        Player.Wait(1.5f);
        Player.Move(Air, 0.2f, 1);
        Player.Wait(0.5f);
        Assert.True(PlaceOf(block).Y < 350);
        Player.Release(1);
        Assert.Equal(1, block.Get<Body>()!.GravityScale);
        Assert.Empty(Errors);

        // It may have come to lie on any side.
        Vector2 AlongTheBlock(float turn)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(start + turn));
            // A point 110 pixels from the first finger: with start 0 and turn 90 it is (1100,
            // 710).
            return Air + new Vector2(cos, sin) * 110;
        }
    }

    [Fact]
    public void TheWheelTurnsWhatTheMouseHolds()
    {
        Begin("long", 1);
        var block = Blocks[0];
        Player.Press(GripOf(block) + new Vector2(60, 0));
        Player.Move(Air, 0.5f);
        Player.Wait(0.3f);
        var start = AngleOf(block);
        Input.Wheel(3);
        Player.Wait(0.5f);
        // Three steps of the wheel make 90 degrees, so 30 each, and here the direction counts too.
        Assert.Equal(90, MathF.IEEERemainder(AngleOf(block) - start, 360), 2f);
        Player.Release();
    }

    [Fact]
    public void WhoOnlyTapsBlocksIsShownHowToStackThem()
    {
        Begin("star", 3);
        var hand = Scenes.Find<GestureHand>()!;
        for (var tap = 1; tap <= 4; tap++)
        {
            Player.Wait(0.3f);
            Assert.False(hand.IsShowing);
            Player.Tap(GripOf(Blocks[0]));
        }
        // The fourth tap reaches TapsUntilHelp in StackingHelp.
        Assert.True(hand.IsShowing);

        // This goes further than the 40 pixels of a tap, so the child counts as one who can carry.
        // The eight taps after it would otherwise bring help twice.
        Player.Press(GripOf(Blocks[0]));
        Player.Move(Air);
        Player.Release();
        for (var tap = 1; tap <= 8; tap++)
            Player.Tap(GripOf(Blocks[1]));
        Assert.False(hand.IsShowing);
        Assert.Empty(Errors);
    }

    [Fact]
    public void NobodyIsInterruptedForTheNameOfABlock()
    {
        Begin();
        var voice = Scenes.Find<VoiceOverPlayer>()!;
        Room.Say(Room.VOStacking);
        var sentence = voice.CurrentClip;
        Player.Tap(GripOf(Blocks[0]));
        Assert.Same(sentence, voice.CurrentClip);
        Player.WaitUntil(() => !voice.IsSpeaking);
        Player.Tap(GripOf(Blocks[0]));
        var name = voice.CurrentClip;
        Assert.NotSame(sentence, name);
        // Quick fingers hear it to its end, unless they take something else.
        Player.Tap(GripOf(Blocks[0]));
        Assert.Same(name, voice.CurrentClip);
        // The first delivery has six different kinds, so this block has another name to say.
        Player.Press(GripOf(Blocks[1]));
        Assert.NotSame(name, voice.CurrentClip);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void WhoFollowsTheHandBuildsATower(int seed)
    {
        var towers = 0;
        Restart(seed);
        Begin();
        TowerWatch.towerBuilt.FollowAlways(() => towers++);
        for (var move = 0; towers == 0; move++)
        {
            // Rounds 0 to 5 are allowed, and a round that only taps Make counts as well.
            Assert.True(move < 6, "There is no tower yet.");
            // The hand may point to a hose button instead of carrying something; then a new block
            // is made and the next move is asked for.
            if (NextMove is not { Carried: not null } way)
            {
                Player.Tap("Make");
                Player.WaitUntil(() => Player.Find<Button>("Clear").IsInteractable);
                continue;
            }
            Player.Drag(2.5f, PathOf(way));
            // TowerWatch looks 1.2 seconds after the release, so the loop's condition already
            // knows of this block.
            Player.Wait(1.5f);
        }
        Assert.Empty(Errors);
    }

    /// <summary>Pressed against each side for a while, and also when the app is left meanwhile.</summary>
    [Theory]
    [InlineData(0, 600)]
    [InlineData(2047, 600)]
    [InlineData(1200, 0)]
    [InlineData(1200, 1151)]
    [InlineData(0, 0)]
    public void ABlockHeldAtTheEdgeStaysInTheRoomAndCalm(float x, float y)
    {
        Begin("long", 1);
        var block = Blocks[0];
        Player.Press(GripOf(block));
        Player.Move(Air, 0.3f);
        Player.Move(new(x, y), 0.2f);
        Player.Wait(1);
        // It may turn until it lies flat against the wall, but never to and fro.
        var (first, last, way) = (PlaceOf(block), PlaceOf(block), 0f);
        for (var i = 0; i < 90; i++)
        {
            Game.Step();
            // Sums up every small step, to be compared with the straight distance. A block that
            // shakes by 1 pixel for 90 frames gets 90 here, while the limit is near 2; a steady
            // slide of 50 may reach 57.
            way += Vector2.Distance(last, PlaceOf(block));
            last = PlaceOf(block);
        }
        Assert.True(way < Vector2.Distance(first, last) * 1.1f + 2, $"It trembles: {way} between {first} and {last}");
        Assert.True(last is { X: > 70 and < 1978, Y: > 110 and < 1080 }, $"{last}");

        // The finger is never lifted by the test, so only leaving the app can have let the block
        // go.
        LookAway();
        Player.Wait(1.5f);
        Assert.Equal(1, block.Get<Body>()!.GravityScale);
        Assert.True(PlaceOf(block).Y < 300);
        Assert.Empty(Errors);
    }

    /// <summary>Somebody very small with two hands throws, shakes and presses whatever is there.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void WildPlayLosesNoBlock(int seed)
    {
        Begin();
        TakeMenuAway();
        // A fixed seed repeats the same play, so a failure can be seen again.
        var chance = new Random(seed);
        for (var act = 0; act < 120; act++)
        {
            switch (chance.Next(8))
            {
                case 0:
                    Player.Tap("Make");
                    break;
                // When the inner chance fails, the act becomes a drag, so the room is cleared in
                // only about one of 48 acts.
                case 1 when chance.Next(6) == 0:
                    Player.Tap("Clear");
                    break;
                default:
                    // Two fingers move at once and may well grab the same block.
                    Player.DragTogether(0.05f + chance.NextSingle() * 0.6f, [Something(), Anywhere(), Anywhere()],
                        [Something(), Anywhere()]);
                    break;
            }
            AssertAllAreInTheRoom();
        }
        Player.Wait(4);
        AssertAllAreInTheRoom();
        Assert.Empty(Errors);

        // After a Clear there may be no block to grip, and Next(0) would give an index that does
        // not exist.
        Vector2 Something() => Blocks.Count > 0 ? GripOf(Blocks[chance.Next(Blocks.Count)]) : Anywhere();
        Vector2 Anywhere() => new(chance.Next(Screen.Width), chance.Next(Screen.Height));
    }
}
