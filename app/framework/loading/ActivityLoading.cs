using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Covers a change of scene that takes long. It outlives all scenes and begins its work after the map's first introduction.</summary>
public sealed class ActivityLoading : Component
{
    /// <summary>Quick loads show nothing.</summary>
    const float SecondsToShow = 0.5f;

    CanvasGroup _CanvasGroup = null!;

    public Image? bg;

    /// <summary>A picture that comes with the display.</summary>
    public SceneObject? staticLoading;

    protected override void OnCreate()
    {
        _CanvasGroup = Object.Find<CanvasGroup>(inactive: true)!;
        ScrollingMapController.ScrollingMapIntroComplete += StartListeningForLoads;
    }

    protected override void OnDestroy()
    {
        ScrollingMapController.ScrollingMapIntroComplete -= StartListeningForLoads;
        AppController.sceneLoadStarted -= PrepareToShowDisplay;
        AppController.sceneReadyForTransition -= HideLoadingDisplay;
    }

    public void StartListeningForLoads()
    {
        ThemePictures.DressLoading(bg);
        ScrollingMapController.ScrollingMapIntroComplete -= StartListeningForLoads;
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
