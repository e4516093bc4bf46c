using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Opens a stop of an activity: a <see cref="TapInteraction"/> with the scene's name.</summary>
public class MinigameSceneButton : TapInteraction
{
    protected ActivitySceneController? sceneController;

    public required string targetScene;

    /// <summary>False for a button that only answers taps.</summary>
    public bool useScene = true;

    public string TargetScene => targetScene;

    protected override void Register()
    {
        base.Register();
        OnTap += OnInteracted;
    }

    protected override void OnStart()
    {
        sceneController = ActivitySceneController.Instance.OrNone();
        if (useScene && !string.IsNullOrWhiteSpace(targetScene))
            sceneController?.AddScene(targetScene);
    }

    protected virtual void OnInteracted()
    {
        if (useScene)
            sceneController.OrNone()?.LoadScene(targetScene);
    }
}
