using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Lays a canvas that has no camera of its own before the main one, also when that comes late.</summary>
public sealed class CanvasMainCameraAssigner : Component
{
    const float SecondsToLookAgain = 2;

    protected override void OnStart()
    {
        Assign();
        Delay(SecondsToLookAgain, Assign);
    }

    void Assign()
    {
        if (Get<Canvas>() is { Camera: null } canvas)
            canvas.Camera = Camera.Main;
    }
}
