using System.Numerics;
using nkast.Aether.Physics2D.Common.Decomposition;
using nkast.Aether.Physics2D.Dynamics;
using Outline = nkast.Aether.Physics2D.Common.Vertices;
using Place = nkast.Aether.Physics2D.Common.Vector2;
using RealBody = nkast.Aether.Physics2D.Dynamics.Body;
using RealShape = nkast.Aether.Physics2D.Collision.Shapes.PolygonShape;

namespace Engine;

/// <summary>A body as the simulation knows it.</summary>
sealed class SimulatedBody
{
    // Smaller shapes are too small to hit anything.
    const float LeastArea = 0.0001f;
    const int MostCorners = 8;

    // What moves less than this, in world units and degrees, stands still to the eye.
    const float LeastWay = 0.01f;
    const float LeastTurn = 0.1f;

    /// <summary>Without weight of its own: each body brings its share.</summary>
    public static readonly nkast.Aether.Physics2D.Dynamics.World Space = new(new Place(0, 0));

    readonly Body owner;
    readonly RealBody real;
    Vector3 shownPlace;
    float shownAngle;
    Vector3 calmPlace;
    float calmAngle;
    Vector3 shapedFor;
    Vector2? goal;
    bool mustShape = true;

    public SimulatedBody(Body owner)
    {
        this.owner = owner;
        // It may be pushed before its first step, which a static one would not feel.
        real = Space.CreateBody(bodyType: Kind);
        real.Tag = owner;
        real.IsBullet = true;
        real.AngularDamping = owner.AngularDrag;
        real.OnCollision += Meet;
        Simulation.Add(this);
        Follow();
    }

    public RealBody Real => real;

    /// <summary>The step in which a joint last drew at it.</summary>
    public long LastPull { get; set; }

    BodyType Kind => owner.Kind switch
    {
        BodyKind.Dynamic => BodyType.Dynamic,
        BodyKind.Kinematic => BodyType.Kinematic,
        _ => BodyType.Static,
    };

    public Vector2 Velocity => new(real.LinearVelocity.X, real.LinearVelocity.Y);

    public void SetVelocity(Vector2 velocity) => real.LinearVelocity = new(velocity.X, velocity.Y);

    public void SetDrag(float drag) => real.AngularDamping = drag;

    public void Lead(Vector2 place) => goal = place;

    public void ShapeAgain() => mustShape = true;

    public void Remove()
    {
        Simulation.Remove(this);
        Space.Remove(real);
        // The space may remember the body for longer, but not what it stood for.
        real.Tag = null;
        real.OnCollision -= Meet;
    }

    /// <summary>Takes over what the game has changed since the last step.</summary>
    public void Prepare(float gravity)
    {
        Follow();
        if (mustShape || shapedFor != owner.Transform.WorldScale)
            TakeShape();
        if (owner.Kind == BodyKind.Dynamic && real.Awake)
            real.ApplyForce(new Place(0, -gravity * owner.GravityScale * real.Mass));
        if (goal is not { } place)
            return;
        var way = (place - new Vector2(real.Position.X, real.Position.Y)) / Game.StepSeconds;
        SetVelocity(way);
    }

    /// <summary>
    /// Puts the object where the simulation has moved it; false when it stands where it stood, as far as one can see.
    /// </summary>
    public bool Show()
    {
        if (goal != null)
            SetVelocity(Vector2.Zero);
        goal = null;
        if (owner.Kind == BodyKind.Static || !real.Awake)
            return false;
        var transform = owner.Transform;
        transform.Position = new(real.Position.X, real.Position.Y, shownPlace.Z);
        transform.Angle = float.RadiansToDegrees(real.Rotation);
        (shownPlace, shownAngle) = (transform.Position, transform.Angle);
        if (Vector3.Distance(shownPlace, calmPlace) < LeastWay
            && MathF.Abs(MathF.IEEERemainder(shownAngle - calmAngle, 360)) < LeastTurn)
            return false;
        (calmPlace, calmAngle) = (shownPlace, shownAngle);
        return true;
    }

    public void Rest()
    {
        if (owner.Kind == BodyKind.Dynamic)
            real.Awake = false;
    }

    void Follow()
    {
        var transform = owner.Transform;
        if (shownPlace != transform.Position || shownAngle != transform.Angle)
        {
            (shownPlace, shownAngle) = (transform.Position, transform.Angle);
            real.SetTransform(new Place(shownPlace.X, shownPlace.Y), float.DegreesToRadians(shownAngle));
            real.Awake = true;
        }
    }

    void TakeShape()
    {
        mustShape = false;
        shapedFor = owner.Transform.WorldScale;
        foreach (var fixture in real.FixtureList.ToArray())
            real.Remove(fixture);
        real.BodyType = Kind;
        var outlines = owner.Object.Components.OfType<Shape>().Where(shape => shape.IsRunning).SelectMany(Pieces).ToList();
        var area = outlines.Sum(outline => outline.GetArea());
        if (area < LeastArea)
            return;
        foreach (var outline in outlines)
        {
            var fixture = real.CreateFixture(new RealShape(outline, owner.Mass / area));
            fixture.Friction = owner.Friction;
        }
    }

    /// <summary>A shape as seen from the body, cut into pieces without hollows.</summary>
    IEnumerable<Outline> Pieces(Shape shape)
    {
        var outline = new Outline();
        foreach (var corner in shape.Outline)
            outline.Add(real.GetLocalPoint(new Place(corner.X, corner.Y)));
        if (MathF.Abs(outline.GetSignedArea()) < LeastArea)
            return [];
        outline.ForceCounterClockWise();
        return outline.Count <= MostCorners && outline.IsConvex()
            ? [outline]
            : Triangulate.ConvexPartition(outline, TriangulationAlgorithm.Bayazit);
    }

    bool Meet(Fixture own, Fixture other, nkast.Aether.Physics2D.Dynamics.Contacts.Contact contact)
    {
        var way = other.Body.LinearVelocity - real.LinearVelocity;
        Simulation.Note(owner, (Body)other.Body.Tag, new(way.X, way.Y));
        return true;
    }
}
