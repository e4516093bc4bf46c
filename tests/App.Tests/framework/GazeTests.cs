/*
 * Checks where a figure turns its head, measured by how far the nose stands to the side of the
 * skull. The constructor builds and enters one scene for every test, with a cake on the right, a
 * tile on a switched-off canvas on the left and a ball that can be dragged.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace App.Tests.Framework;

public class GazeTests : AppTest
{
    SceneObject board = null!;
    SkeletonGraphic zorla = null!;

    public GazeTests()
    {
        Scenes.Register("Party", root =>
        {
            board = root.Child("Board").With<Canvas>();
            board.Child("Zorla").Figure("Zorla", out zorla);
            board.Child("Cake").At(600, 0).Sized(100, 100).With<EyeCatcher>();
            board.Child("Later").With<Canvas>(it => it.Enabled = false).Child("Tile").At(-600, 0).Sized(100, 100).With<EyeCatcher>();
            board.Child("Ball").At(-300, 300).Sized(100, 100).Touchable().With<DragOnto>();
        });
        Player.Enter("Party");
    }

    /// <summary>How far the head is turned to the side, as far as the nose has gone.</summary>
    float Turned => (zorla.PlaceOf("nose")!.Value.Place - zorla.PlaceOf("skull")!.Value.Place).X;

    [Fact]
    public void PeopleLookAtWhatMattersInTheSceneAndNowAndThenAtTheChild()
    {
        // Thirty samples, half a second apart, cover 15 s, long enough to catch both a look at the
        // cake and a look straight ahead.
        var turns = Enumerable.Range(0, 30).Select(_ =>
        {
            Player.Wait(0.5f);
            return Turned;
        }).ToList();
        Assert.True(turns.Max() > 15, "the cake is never looked at");
        Assert.Contains(turns, turn => MathF.Abs(turn) < 10);

        // The cake is still on the right, but for a mirrored figure the offset must come out
        // negative.
        zorla.Transform.LocalScale = new(-1, 1, 1);
        Player.Wait(6);
        Assert.True(Turned < 0, "whoever is mirrored looks the wrong way");
    }

    [Fact]
    public void AThingThatAFingerDragsWinsOverAllElse()
    {
        var ball = Player.PlaceOf(Player.Find("Ball"));
        Player.Press(ball);
        // The ball goes from -300 to -500, away from the cake at 600, so a clear turn to the left
        // can only be due to the ball.
        Player.Move(ball - new Vector2(200, 0), 1.5f);
        Assert.True(Turned < -10);
    }

    [Fact]
    public void AClipThatNeedsTheEyesKeepsThem()
    {
        Player.Wait(3);
        zorla.AnimationName = "stir";
        Player.Wait(3);
        var free = Turned;
        // If the clip keeps the eyes, taking the cake away changes nothing beyond a tolerance of
        // 3.
        board.FindChild("Cake")!.SetActive(false);
        Player.Wait(3);
        Assert.Equal(Turned, free, 3f);
    }
}
