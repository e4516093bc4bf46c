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

    public required DragOnto Drag;

    /// <summary>Shine where it belongs while the child holds it.</summary>
    public required SceneObject hintStars;

    /// <summary>The hook holds it by now.</summary>
    public SceneObject? Held { get; set; }

    /// <summary>From where the cable comes.</summary>
    public required SceneObject Cable;

    protected override void OnFrame()
    {
        hintStars.SetActive(Drag.IsHeld);
        if (Drag.IsHeld && Vector3.Distance(Transform.Position, lastFramePosition) > 0.01f)
            HobbardGarageSoundBank.Instance.PlayChainRattling();
        else
            HobbardGarageSoundBank.Instance.StopChainRattling();
        lastFramePosition = Transform.Position;
        if (Held != null && !Drag.IsFlying)
            Pull(Held.Transform.Position);
    }

    /// <summary>The cable is taut: hook and cable lie on one line.</summary>
    void Pull(Vector3 ring) => Transform.Position = ring + Vector3.Normalize(Cable.Transform.Position - ring) * Length;

    protected override void OnDisable() => HobbardGarageSoundBank.Instance.StopChainRattling();
}
