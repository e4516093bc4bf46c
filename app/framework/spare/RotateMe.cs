using Engine;

namespace QUIB.Framework;

/// <summary>Swings its object to and fro, and lets it breathe.</summary>
public sealed class RotateMe : Component
{
    const float LargestScale = 1.15f;

    /// <summary>In degrees.</summary>
    public float StartRotation;

    /// <summary>In degrees, seen from the start.</summary>
    public float EndRotation;

    /// <summary>Seconds from one side to the other.</summary>
    public float Frequency;

    public bool ScaleToo = true;

    protected override void OnStart()
    {
        Transform.LocalAngle += StartRotation;
        Tween.RotateBy(Object, EndRotation, Frequency).PingPong();
        if (ScaleToo)
            Tween.Scale(Object, LargestScale, Frequency / 2).PingPong();
    }
}
