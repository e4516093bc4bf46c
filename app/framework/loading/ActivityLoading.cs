using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>
/// Covers a change of scene that takes long. It outlives all scenes, and begins its work when the map's introduction has ended,
/// or when a link has led elsewhere.
/// </summary>
public sealed class ActivityLoading : Component
{
    /// <summary>Quick loads show nothing.</summary>
    const float SecondsToShow = 0.5f;

    CanvasGroup _CanvasGroup = null!;
    bool isListening;

    public Image? bg;

    /// <summary>A picture that comes with the display.</summary>
    public SceneObject? staticLoading;

    protected override void OnCreate()
    {
        Object.KeepAcrossScenes();
        _CanvasGroup = Object.Find<CanvasGroup>(inactive: true)!;
        AppController.sceneReady += OnFirstSceneReady;
    }

    void OnFirstSceneReady(string scene)
    {
        if (scene != AppController.Instance!.baseScene)
            StartListeningForLoads();
    }

    public void StartListeningForLoads()
    {
        if (isListening)
            return;
        isListening = true;
        ThemePictures.DressLoading(bg);
        AppController.sceneReady -= OnFirstSceneReady;
        AppController.sceneLoadStarted += PrepareToShowDisplay;
        AppController.sceneReadyForTransition += HideLoadingDisplay;
    }

    public void PrepareToShowDisplay(string scene)
    {
        Object.SetActive(true);
        CancelDelay(nameof(ShowLoading));
        Delay(SecondsToShow, ShowLoading);
    }

    public void ShowLoading()
    {
        _CanvasGroup.Alpha = 1;
        staticLoading?.SetActive(true);
    }

    public void HideLoadingDisplay(string scene)
    {
        CancelDelay(nameof(ShowLoading));
        Object.SetActive(false);
        _CanvasGroup.Alpha = 0;
    }
}
