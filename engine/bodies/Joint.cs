namespace Engine;

/// <summary>
/// Holds another body by the point that lies under this object when the two are joined, firmly, but not so that it would press
/// the body into a wall. It ends with either of them.
/// </summary>
public abstract class Joint : Component
{
    Body? connected;
    SimulatedJoint? real;

    /// <summary>The body that is held; none once it is gone.</summary>
    public Body? ConnectedBody
    {
        get => connected.OrNone();
        set
        {
            connected = value;
            Join();
        }
    }

    protected override void OnEnable() => Join();

    protected override void OnDisable()
    {
        real?.Remove();
        real = null;
    }

    void Join()
    {
        real?.Remove();
        real = IsRunning && ConnectedBody?.Real is { } other && Get<Body>()?.Real is { } own ? new(own, other) : null;
    }
}

/// <summary>The held body hangs from the point and can swing about it.</summary>
public sealed class HingeJoint : Joint;

/// <summary>
/// Draws a further point of a body that already hangs from a hinge, and so turns it.
/// </summary>
public sealed class SpringJoint : Joint;
