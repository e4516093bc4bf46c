/*
 * Plays a clip on a body with a springy tuft and checks how the tuft stretches and leans while it
 * follows. Play builds a new figure and records the tuft's matrix after each of 60 steps, one
 * second in all; the tests read its height from M22 and its lean from M12.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine.Tests;

/// <summary>Quills, ears and hats trail behind what they grow on; here a tuft of hair that stands upright on a body.</summary>
public class SwingingPartsTests
{
    /// <summary>
    /// Up is negative y: the tuft grows 40 above the body, and the leap goes to -200.
    /// </summary>
    const string Tuft = """
        box 20,20
        bone body - 0,0
        bone tuft body 0,-40 spring 0,-80 260
        slot tuft tuft
        clip leap 1
          body.y 0:0 0.2:-200^ 0.4:0
        clip dash 1
          body.x 0:0 0.3:200
        """;

    const string Description = "rig\ttufts\nskin\tdefault\npicture\tdefault\ttuft\t\t-1\t-1\t2\t2\t0\t0\t2\t2\n";

    static List<Matrix3x2> Play(string clip)
    {
        using var surface = SKSurface.Create(new SKImageInfo(2, 2));
        var figure =
            new Skeleton(SkeletonData.Read("Zorla", Description, RigReader.Read(("tufts.rig", Tuft)), surface.Snapshot()));
        figure.State.SetAnimation(0, clip, loop: false);
        var poses = new List<Matrix3x2>();
        for (var step = 0; step < 60; step++)
        {
            figure.Update(1 / 60f);
            poses.Add(figure.Find("tuft")!.Value);
        }
        return poses;
    }

    [Fact]
    public void AJumpPressesThemDownAndNeverTurnsThemRound()
    {
        var poses = Play("leap");
        Assert.All(poses, pose => Assert.Equal(0, pose.M12, 0.001f));
        Assert.Contains(poses, pose => pose.M22 < 0.95f);
        Assert.Contains(poses, pose => pose.M22 > 1.05f);
        // The tuft must be seen both shorter and longer than at rest, but by no more than 15
        // percent.
        Assert.All(poses, pose => Assert.InRange(pose.M22, 0.85f, 1.15f));
    }

    [Fact]
    public void ARunBendsThemBackAndTheyComeToRest()
    {
        var poses = Play("dash");
        // After a tenth of a second the body is moving right. A negative M12 turns the upright tip
        // to the left.
        Assert.True(poses[5].M12 < -0.1f, "The tip stays behind, to the left.");
        // The run is over at 0.3, which leaves 0.7 seconds to settle.
        Assert.Equal(0, poses[^1].M12, 0.05f);
    }
}
