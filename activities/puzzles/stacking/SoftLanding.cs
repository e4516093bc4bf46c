using System.Numerics;
using Engine;

namespace QUIB.Activities.Stacking;

/// <summary>Lets a new block come down flat and stay where it fell, so that it pushes nothing over.</summary>
public sealed class SoftLanding : Component, IImpact
{
    const float DragInTheAir = 1000;
    const float SecondsToRest = 0.2f;

    float usualDrag;
    bool hasLanded;

    public required Body body;

    protected override void OnStart()
    {
        usualDrag = body.AngularDrag;
        body.AngularDrag = DragInTheAir;
    }

    void IImpact.OnImpact(Body other, Vector2 velocity)
    {
        body.Velocity *= Vector2.UnitY;
        if (hasLanded)
            return;
        hasLanded = true;
        Delay(SecondsToRest, Rest);
    }

    void Rest()
    {
        // A finger that has caught it turns it as it likes.
        if (body.GravityScale > 0)
            body.AngularDrag = usualDrag;
        Destroy();
    }
}
