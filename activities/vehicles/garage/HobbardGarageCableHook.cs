using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>The hook on the tow truck's cable. Its chain rattles while a hand carries it about.</summary>
public sealed class HobbardGarageCableHook : Component
{
    /// <summary>From the cable's end to the middle of the hook's bend, in the world.</summary>
    const float Length = 1.25f;

    Vector3 lastFramePosition;
    Tween? pulse;

    public required HobbardGarageSoundBank Sounds;
    public required DragOnto Drag;

    /// <summary>The hook holds it by now.</summary>
    public SceneObject? Held { get; set; }

    /// <summary>From where the cable comes.</summary>
    public required SceneObject Cable;

    protected override void OnCreate()
    {
        Drag.StaysWhereDropped = true;
        Drag.PickedUp += _ => Seize();
        Drag.Missed += _ => SwingBack();
    }

    void Seize()
    {
        pulse?.Cancel();
        Transform.LocalScale = Vector3.One;
        Sounds.PlayPickUp();
    }

    /// <summary>Then it pulses, until somebody tries again.</summary>
    void SwingBack()
    {
        const float SwingSeconds = 1, PulseSeconds = 0.5f;
        Drag.FlyHome(SwingSeconds, Ease.OutElastic);
        pulse = Tween.Value(Object, 1, 1.15f, PulseSeconds, size => Transform.LocalScale = new(size))
            .Ease(Ease.InOutSine).PingPong();
    }

    protected override void OnFrame()
    {
        if ((Drag.IsHeld || Drag.IsFlying && Held == null) && Vector3.Distance(Transform.Position, lastFramePosition) > 0.01f)
            Sounds.PlayChainRattling();
        else
            Sounds.StopChainRattling();
        lastFramePosition = Transform.Position;
        if (Held != null && !Drag.IsFlying)
            Pull(Held.Transform.Position);
    }

    /// <summary>The cable is taut: hook and cable lie on one line.</summary>
    void Pull(Vector3 ring) => Transform.Position = ring + Vector3.Normalize(Cable.Transform.Position - ring) * Length;

    protected override void OnDisable() => Sounds.StopChainRattling();
}
