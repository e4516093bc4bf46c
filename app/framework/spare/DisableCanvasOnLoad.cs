using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Hides its canvas as soon as another scene begins to load.</summary>
public sealed class DisableCanvasOnLoad : Component
{
    protected override void OnStart() => AppController.sceneLoadStarted += Hide;

    void Hide(string scene)
    {
        if (Get<Canvas>() is { } canvas)
            canvas.Enabled = false;
    }
}
