using Engine;

namespace QUIB.Activities.Readalong;

/// <summary>Takes a picture of all that the window shows of a camera's view at this moment. One texture serves for all of them.</summary>
public sealed class CaptureCameraTexture : Component
{
    /// <summary>The camera to look through; the scene's own unless another is set.</summary>
    public Camera? camera;

    /// <summary>The last picture.</summary>
    public Texture? rt;

    /// <summary>They stay as they are, but do not show in the picture.</summary>
    public SceneObject[] sceneobjectsToNotInclude = [];

    public void Capture()
    {
        rt = Engine.Drawing.Photograph(camera ?? Camera.Main, rt, sceneobjectsToNotInclude);
    }

    protected override void OnDestroy() => rt?.Destroy();
}
