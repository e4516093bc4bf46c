using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>Moves an object from one place to another, shaking and spinning on the way if it shall.</summary>
public class TimelineTweenClip : SequenceClip
{
    /// <summary>How far it is shaken, along its own up direction.</summary>
    public float shake;

    /// <summary>Degrees turned by the end.</summary>
    public float spin;

    /// <summary>Shakes per second, in clips of whole seconds.</summary>
    public float shakeSpeed;

    public SceneObject? objectTransform;

    /// <summary>Without both places the object stays where it is, apart from shake and spin.</summary>
    public SceneObject? startPositionTransform;

    public SceneObject? endPositionTransform;

    public required Curve animCurve;
}

public class TimelineTweenTrack(string name = "") : SequenceTrack(name)
{
    public override SequenceBehaviour CreateBehaviour(SequenceClip clip) => new TimelineTweenBehaviour((TimelineTweenClip)clip);
}

public class TimelineTweenBehaviour(TimelineTweenClip clip) : SequenceBehaviour
{
    protected override void OnProcess(float time)
    {
        if (!clip.objectTransform.Exists())
            return;
        var moved = clip.objectTransform.Transform;
        var place = moved.Position;
        if (clip.startPositionTransform is { } start && clip.endPositionTransform is { } end)
            place = Vector3.Lerp(start.Transform.Position, end.Transform.Position, clip.animCurve.At(time / clip.Length));
        if (clip.shake != 0)
            place += new Vector3(moved.Up * ShakeAt(time), 0);
        moved.Position = place;
        if (clip.spin != 0)
            moved.Angle = clip.spin * Math.Clamp(time / clip.Length, 0, 1);
    }

    protected override void OnClipStop(bool isStillPlaying)
    {
        if (!clip.objectTransform.Exists())
            return;
        if (isStillPlaying)
        {
            return;
        }
        if (clip.endPositionTransform is { } end)
            clip.objectTransform.Transform.Position = end.Transform.Position;
        if (clip.spin != 0)
            clip.objectTransform.Transform.Angle = clip.spin;
    }

    /// <summary>Up and back in straight lines, never to the other side.</summary>
    float ShakeAt(float time)
    {
        var shakes = MathF.Floor(clip.Length) * time * clip.shakeSpeed / clip.Length;
        return clip.shake * (1 - 2 * MathF.Abs(shakes - MathF.Floor(shakes) - 0.5f));
    }
}
