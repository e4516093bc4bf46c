/*
 * Tests ray queries and contact events on shapes without bodies. The ray tests build a scene,
 * change its transforms and query at once without a step, so the queries must use the current
 * transforms. The contact test goes step by step instead and compares the order of the callbacks
 * that a Listener writes down.
 */
using System.Numerics;

namespace Engine.Tests;

/// <summary>Rays and contacts of plain shapes under moving, scaled parents.</summary>
public class ContactTests : GameTest
{
    sealed class Listener : Component, IContactEnter, IContactStay, IContactExit
    {
        public readonly List<string> Heard = [];
        public void OnContactEnter(Shape other) => Heard.Add($"enter {other.Object.Name}");
        public void OnContactStay(Shape other) => Heard.Add($"stay {other.Object.Name}");
        public void OnContactExit(Shape other) => Heard.Add($"exit {other.Object.Name}");
    }

    static void Near(Vector2 expected, Vector2 real) =>
        Assert.True(Vector2.Distance(expected, real) < 0.001f, $"expected {expected}, got {real}");

    [Fact]
    public void ARayMeetsEverythingInOrderWithItsSurfaceNormals()
    {
        SceneObject map = null!;
        Load(root =>
        {
            map = root.Child("Map");
            map.Child("Hill").With<PolygonShape>(it => it.Points = [new(-2, 0), new(0, 1), new(2, 0), new(0, -1)]);
            map.Child("Ball").At(0, 4).With<CircleShape>(it => it.Radius = 1);
            map.Child("Off").At(0, 2).With<BoxShape>(it => it.Size = new(1, 1)).Off();
        });
        // Twice as wide as high, and elsewhere, changed in this very moment.
        map.Transform.LocalScale = new(4, 2, 1);
        map.Transform.Position = new(10, 0, 0);

        // The direction's length of 5 does not limit the reach: the hits lie about 10.3 and 18.5
        // away. The shape that is turned off is left out.
        var hits = Rays.Cast(new(12, 20), new(0, -5));
        Assert.Equal(["Ball", "Hill"], hits.Select(hit => hit.Shape.Object.Name));
        // The ball is an ellipse now, 8 wide and 4 high; its normal is no longer the direction from its middle.
        var height = 8 + 2 * MathF.Sqrt(1 - 0.25f);
        // Ball and map together give a middle of (10, 8) and half axes of 4 and 2. At x = 12 the
        // offset is half the wide axis, so the surface is at 8 + 2 × √0.75, about 9.73.
        Near(new(12, height), new(hits[0].Place.X, hits[0].Place.Y));
        // An ellipse's normal follows the offsets divided by the squared half axes, here 16 and 4.
        Near(Vector2.Normalize(new(2 / 16f, (height - 8) / 4)), hits[0].Normal);
        // The hill rises by 2 over 8.
        Near(new(12, 1.5f), new(hits[1].Place.X, hits[1].Place.Y));
        // The edge runs from (10, 2) to (18, 0), so it is at 1.5 for x = 12, and (1, 4) is
        // perpendicular to it.
        Near(Vector2.Normalize(new(1, 4)), hits[1].Normal);

        // A length of 15 ends at y = 5, below the ball's surface but above the hill.
        Assert.Single(Rays.Cast(new(12, 20), -Vector2.UnitY, length: 15));
        // The ray begins inside the hill, where no surface is crossed; the normal then points back
        // against the ray.
        Assert.Equal(new Vector2(0, 1), Rays.Cast(new(10, 0.5f), -Vector2.UnitY)[0].Normal);
        Assert.Equal("Hill", Rays.At(new(10, 0.5f))?.Object.Name);
        // Inside the hill's bounding box but outside the hill, whose edge is at 0.25 for x = 17.
        Assert.Null(Rays.At(new(17, 1.5f)));
    }

    [Fact]
    public void ALookIntoTheDepthTakesTheNearestAndAmongEqualsTheOneInTheMiddle()
    {
        SceneObject far = null!;
        Load(root =>
        {
            // Neighbours overlap: at x = 1.4 a ray meets slots 1 and 2, whose middles are 0.4 and
            // 0.6 away. The depth scale of 0 makes them flat and equally deep, and they must still
            // be hit.
            for (var i = 0; i < 3; i++)
                root.Child($"Slot {i}").At(i, 0)
                    .With<BoxShape>(it => it.Size = new(1.5f, 1.5f)).Transform.LocalScale = new(1, 1, 0);
            far = root.Child("Far").With<BoxShape>(it => (it.Size, it.Depth) = (new(50, 50), 2));
            far.Transform.LocalPosition = new(0, 0, 30);
            root.Child("Road View").With<Camera>(it => (it.FieldOfView, it.IsMain) = (60, false))
                .Transform.LocalPosition = new(0, 0, -10);
        });
        static IEnumerable<string> Met(float z) =>
            Rays.CastInDepth(new(1.4f, 0, z), Vector3.UnitZ).Select(hit => hit.Shape.Object.Name);
        Assert.Equal(["Slot 1", "Slot 2", "Far"], Met(-5));
        // Starting behind the flat slots, the ray must not find them.
        Assert.Equal(["Far"], Met(1));

        // A thing at depth 30 shows nearer to the middle than it is; a finger finds it where it is seen.
        var view = Scenes.FindAll<Camera>().Find(camera => !camera.IsMain)!;
        far.Transform.Position = new(15, 5, 30);
        far.Get<BoxShape>()!.Size = new(4, 4);
        // The far box is 2 deep, so its front face is at 29. That point is turned into a screen
        // place and must lead back to the box.
        Assert.Same(far, Rays.Under(view, view.ToScreen(new(15, 5, 29)))?.Object);
        // The box ends at x = 17, so a place seen at 19 misses it.
        Assert.Null(Rays.Under(view, view.ToScreen(new(19, 5, 29))));
    }

    [Fact]
    public void ContactsBeginLastAndEndOncePerStep()
    {
        SceneObject soap = null!, hands = null!;
        Load(root =>
        {
            soap = root.Child("Soap").At(5, 0).Sized(1, 1).With<CircleShape>().With<Listener>();
            hands = root.Child("Hands").Sized(2, 1).With<BoxShape>();
        });
        var heard = soap.Get<Listener>()!.Heard;
        Steps(2);
        Assert.Empty(heard);

        // The hands reach to x = 1 and the soap, with radius 0.5, now begins at 0.7.
        soap.At(1.2f, 0);
        Steps(3);
        Assert.Equal(["enter Hands", "stay Hands", "stay Hands"], heard);

        // Switching a shape off counts as leaving, told once although two steps pass.
        hands.SetActive(false);
        Steps(2);
        hands.SetActive(true);
        Game.Step();
        // One step after the return there has been an enter but no stay yet; the destruction then
        // brings the exit.
        hands.Destroy();
        Steps(2);
        Assert.Equal(["exit Hands", "enter Hands", "exit Hands"], heard.Skip(3));
    }
}
