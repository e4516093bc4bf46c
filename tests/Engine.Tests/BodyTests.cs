/*
 * Tests rigid bodies in a scene with a floor and a wall, which the constructor loads for every
 * test. Block adds a movable unit square with an Ear that records its impacts; a test then
 * advances the game by steps or seconds and compares places, speeds and what was heard. Joints are
 * driven by a kinematic body that stands for a finger.
 */
using System.Numerics;

namespace Engine.Tests;

/// <summary>Blocks that fall, stack, hang from fingers and fly.</summary>
public class BodyTests : GameTest
{
    sealed class Ear : Component, IImpact
    {
        public readonly List<(string Other, Vector2 Velocity)> Heard = [];
        public void OnImpact(Body other, Vector2 velocity) => Heard.Add((other.Object.Name, velocity));
    }

    SceneObject root = null!;

    /// <summary>
    /// The floor's top is at -5 + 0.5 = -4.5, so a unit block rests with its middle at -4. The
    /// wall's near face is at 8.5, so such a block touches it at 8.
    /// </summary>
    public BodyTests() => Load(it =>
    {
        root = it;
        it.Child("Floor").At(0, -5).Sized(20, 1).With<BoxShape>().With<Body>(body => body.Kind = BodyKind.Static);
        it.Child("Wall").At(9, 0).Sized(1, 10).With<BoxShape>().With<Body>(body => body.Kind = BodyKind.Static);
    });

    SceneObject Block(string name, float x, float y) =>
        root.Child(name).At(x, y).Sized(1, 1).With<BoxShape>().With<Body>().With<Ear>();

    [Fact]
    public void BlocksFallMakeATowerAndComeToRest()
    {
        // Middles start at -3.9, -2.6, -1.3 and 0: the lowest is 0.1 above its rest, and there are
        // gaps of 0.3 between the others. The small sideways shifts make the tower slightly
        // uneven.
        var blocks = Enumerable.Range(0, 4).Select(i => Block($"Block {i}", 0.05f * i, -3.9f + 1.3f * i)).ToArray();
        Seconds(4);
        for (var i = 0; i < blocks.Length; i++)
            Assert.Equal(-4 + i, blocks[i].Transform.Y, 0.1f);
        Assert.Equal("Floor", blocks[0].Get<Ear>()!.Heard[0].Other);
        // The others fell 0.3 further than the one below each.
        Assert.InRange(blocks[1].Get<Ear>()!.Heard[0].Velocity.Length(), 0.5f, 4);

        // At rest, nothing asks for a new picture and nothing is heard again.
        var heard = blocks.Sum(block => block.Get<Ear>()!.Heard.Count);
        // The version must stay the same for a whole second, or a scene at rest would be drawn
        // again and again.
        var version = Redraw.Version;
        Seconds(1);
        Assert.Equal(version, Redraw.Version);
        Assert.Equal(heard, blocks.Sum(block => block.Get<Ear>()!.Heard.Count));
    }

    [Fact]
    public void AFingerCarriesABlockByAHingeAndThrowsIt()
    {
        var block = Block("Block", 0, -4);
        Steps(2);
        var body = block.Get<Body>()!;
        (body.GravityScale, body.AngularDrag) = (0, 1000);
        // Takes hold 0.3 to the right of the block's middle and 0.2 above it. Without gravity and
        // with strong angular drag, the block should keep that offset while it is carried.
        var finger = root.Child("Dragger").At(0.3f, -3.8f);
        finger.Add<Body>(it => it.Kind = BodyKind.Kinematic);
        var hinge = finger.Add<HingeJoint>(it => it.ConnectedBody = body);
        for (var i = 1; i <= 30; i++)
        {
            finger.Get<Body>()!.MoveTo(new(0.3f + 0.1f * i, -3.8f + 0.1f * i));
            Game.Step();
        }
        // The finger ends at (3.3, -0.8); less the offset of (0.3, 0.2), that is (3, -1).
        Assert.True(Vector2.Distance(new(3, -1), new(block.Transform.X, block.Transform.Y)) < 0.2f,
            $"{block.Transform.Position}");

        finger.DestroyNow();
        // The finger moved 0.1 per step along both axes, which at 60 steps a second is a speed of
        // 6.
        Assert.True(Vector2.Distance(new(6, 6), body.Velocity) < 1, $"{body.Velocity}");
        (body.GravityScale, body.AngularDrag) = (1, 15);
        Seconds(0.3f);
        // From about 3, a speed near 6 carries it some 1.8 further in 0.3 seconds; the limit of 4
        // leaves room for drag.
        Assert.True(block.Transform.X > 4);
        Assert.False(hinge.Exists());
    }

    [Fact]
    public void ABlockMayBeTakenAwayWhileItIsHeldOrMovedByOthers()
    {
        var block = Block("Block", 0, 2);
        var finger = root.Child("Dragger").At(0, 2).With<Body>(it => it.Kind = BodyKind.Kinematic)
            .With<SpringJoint>(it => it.ConnectedBody = block.Get<Body>());
        Steps(3);
        block.Destroy();
        Steps(3);
        // The spring outlives the block it held and has to let go of the reference.
        Assert.Null(finger.Get<SpringJoint>()!.ConnectedBody);
        finger.Destroy();
        Steps(3);

        // A tween moves and shrinks a living one; afterwards it falls from there, in its new size.
        var other = Block("Other", 0, 2);
        Tween.Move(other, new Vector2(-4, 0), 0.2f);
        Tween.Scale(other, 0.5f, 0.2f);
        Seconds(0.25f);
        Assert.Equal(-4, other.Transform.X, 0.1f);
        Seconds(3);
        // Scaled to half, its middle rests 0.25 above the floor's top at -4.5.
        Assert.Equal(-4.25f, other.Transform.Y, 0.05f);
        Assert.Empty(Errors);
    }

    [Fact]
    public void AFastBlockDoesNotPassThroughAWall()
    {
        var block = Block("Block", -4, 0);
        Steps(1);
        // At 40 a second the block covers about 0.67 per step, much of the wall's thickness of 1.
        block.Get<Body>()!.Push(new(40, 0));
        for (var i = 0; i < 60; i++)
        {
            Game.Step();
            // Checked at every step, with 0.2 allowed beyond the touching place at 8.
            Assert.True(block.Transform.X < 8.2f);
        }
        // The velocity heard is that of the other body as seen from the block, so a standing wall
        // comes at -40.
        Assert.Equal(-40, block.Get<Ear>()!.Heard.Find(impact => impact.Other == "Wall").Velocity.X, 2f);
    }
}
