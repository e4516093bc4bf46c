using System.Numerics;

namespace Engine;

/// <summary>
/// Turns the eyes of a figure, and its head after them, toward a place, as far as its clips leave them free. Eyes are quick,
/// heads are slow, and nobody notices at once that something begins or ends.
/// </summary>
sealed class Gaze(Rig rig, GazeBones bones)
{
    // How far eyes go, in units, and heads, in degrees, for what lies far to a side.
    static readonly Vector2 Eyes = new(4.5f, 5);
    static readonly Vector2 Head = new(26, 16);

    /// <summary>How far a body goes along, as a part of the head's turn.</summary>
    const float BodyShare = 0.5f;

    /// <summary>What lies so many units away turns them half as far.</summary>
    const float HalfWay = 130;

    const float EyesPerSecond = 14;
    const float HeadPerSecond = 3.5f;
    const float SecondsToNotice = 0.15f;
    const float SecondsToLookAway = 0.7f;

    /// <summary>Beyond this, in degrees, a face turns away from who looks at the picture.</summary>
    const float MostTurn = 34;

    Vector2 aim;
    Vector2 eyes;
    Vector2 head;
    bool looks;
    float waited;
    float eyeShare;
    float headShare;

    /// <param name="way">From between the eyes to the place, in units of the drawings; null for nowhere.</param>
    public void Follow(Vector2? way, AnimationState state, float seconds)
    {
        waited = looks == way.HasValue ? 0 : waited + seconds;
        if (waited > (looks ? SecondsToLookAway : SecondsToNotice))
            (looks, waited) = (!looks, 0);
        if (way is { } far)
            aim = far / (far.Length() + HalfWay);
        var quick = 1 - MathF.Exp(-EyesPerSecond * seconds);
        var slow = 1 - MathF.Exp(-HeadPerSecond * seconds);
        eyes += (aim - eyes) * quick;
        head += (aim - head) * slow;
        eyeShare += ((looks && state.LeavesFree(GazePart.Eyes) ? 1 : 0) - eyeShare) * quick;
        headShare += ((looks && state.LeavesFree(GazePart.Head) ? 1 : 0) - headShare) * slow;
    }

    public void Apply(float[] channels)
    {
        if (eyeShare < 0.01f)
            return;
        // The more the head has turned, the less the eyes need to.
        var pupils = (eyes - 0.3f * head * headShare) * Eyes;
        foreach (var eye in bones.Eyes)
        {
            Mix(rig.Channel(eye, BoneChannel.X), pupils.X);
            Mix(rig.Channel(eye, BoneChannel.Y), pupils.Y);
        }
        Add(rig.Channel(bones.Head, BoneChannel.Turn), head.X * Head.X);
        Add(rig.Channel(bones.Head, BoneChannel.Nod), head.Y * Head.Y);
        Add(rig.Channel(bones.Body, BoneChannel.Turn), head.X * Head.X * BodyShare);

        void Mix(int channel, float value) => channels[channel] += (value - channels[channel]) * eyeShare;

        void Add(int channel, float value) =>
            channels[channel] = Math.Clamp(channels[channel] + value * headShare, -MostTurn, MostTurn);
    }
}

/// <summary>What a rig looks with.</summary>
public sealed record GazeBones(int Body, int Head, int[] Eyes);

/// <summary>What a clip can leave to whatever there is to see.</summary>
[Flags]
public enum GazePart { None, Eyes, Head, All }
