using System.Numerics;
using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Fits a video surface, which lies in x and z, to the screen's shape.</summary>
public sealed class VideoScreenScaler : Component
{
    const float WideRatio = 16f / 9;

    /// <summary>The scale of the object before.</summary>
    public Vector3 originScale;

    public Vector3 scale;
    public bool invertX;
    public bool invertY;
    public bool invertZ;

    protected override void OnStart()
    {
        originScale = Transform.LocalScale;
        Apply();
    }

    void Apply()
    {
        var shape = originScale.X / originScale.Z;
        scale = Screen.Ratio < WideRatio ? new(Screen.Ratio, 1, Screen.Ratio / shape) : new(shape, 1, 1);
        scale = new(Turned(scale.X, invertX), Turned(scale.Y, invertY), Turned(scale.Z, invertZ));
        Transform.LocalScale = scale;
    }

    static float Turned(float value, bool inverts) => inverts ? -MathF.Abs(value) : value;
}
