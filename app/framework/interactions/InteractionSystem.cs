using Engine;

namespace QUIB.Framework;

/// <summary>Names the camera by which the drags of a scene are measured. A scene has one; any other removes its object.</summary>
public sealed class InteractionSystem : Component
{
    static InteractionSystem? instance;

    /// <summary>The main camera when none is set.</summary>
    public Camera? InteractionCamera;

    public static InteractionSystem? Instance => instance.OrNone();

    protected override void OnCreate()
    {
        if (!instance.Exists())
            instance = this;
        else if (instance != this)
            Object.Destroy();
    }

    protected override void OnDestroy()
    {
        if (instance == this)
            instance = null;
    }
}
