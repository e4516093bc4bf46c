using Engine;

namespace QUIB.Framework;

/// <summary>Lets the canvas of hints follow the main camera, in whatever scene it stands.</summary>
public sealed class HintCanvas : Component
{
    protected override void OnStart() => Get<Canvas>()!.Camera = Camera.Main;
}
