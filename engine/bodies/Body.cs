using System.Numerics;

namespace Engine;

public enum BodyKind
{
    /// <summary>Falls, is pushed and rests.</summary>
    Dynamic,

    /// <summary>Goes where it is told and takes along or pushes what it meets.</summary>
    Kinematic,

    Static,
}

/// <summary>
/// Lets an object fall, collide and rest, with the shapes that it carries as its outline. Whoever sets its place or scale
/// meanwhile, a tween for one, is obeyed at once.
/// </summary>
public sealed class Body : Component
{
    BodyKind kind;
    float mass = 1;
    float angularDrag = 0.05f;
    float friction = 0.5f;

    public BodyKind Kind
    {
        get => kind;
        set => Change(ref kind, value);
    }

    public float Mass
    {
        get => mass;
        set => Change(ref mass, value);
    }

    /// <summary>How much of the usual weight pulls it down; 0 lets it float.</summary>
    public float GravityScale { get; set; } = 1;

    /// <summary>How quickly turning dies down.</summary>
    public float AngularDrag
    {
        get => angularDrag;
        set
        {
            angularDrag = value;
            Real?.SetDrag(value);
        }
    }

    public float Friction
    {
        get => friction;
        set => Change(ref friction, value);
    }

    /// <summary>World units per second.</summary>
    public Vector2 Velocity
    {
        get => Real?.Velocity ?? Vector2.Zero;
        set => Real?.SetVelocity(value);
    }

    /// <summary>Gives it a push at once: mass times change of speed.</summary>
    public void Push(Vector2 impulse) => Velocity += impulse / mass;

    /// <summary>Moves a kinematic body so that it arrives with the next step; what hangs on it gets the same speed.</summary>
    public void MoveTo(Vector2 place) => Real?.Lead(place);

    /// <summary>The body in the simulation, while the object is on.</summary>
    internal SimulatedBody? Real { get; private set; }

    protected override void OnEnable() => Real = new(this);

    protected override void OnDisable()
    {
        Real?.Remove();
        Real = null;
    }

    void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Real?.ShapeAgain();
    }
}

/// <summary>The object's body has hit another one; comes once when they meet, to both.</summary>
public interface IImpact
{
    /// <param name="velocity">How fast the other came, as seen from this one, in world units per second.</param>
    void OnImpact(Body other, Vector2 velocity);
}
