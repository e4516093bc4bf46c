using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>
/// The back key: it presses the button that claims it, or asks on the map whether to stop, or goes back as the top menu does.
/// </summary>
public sealed class AndroidBackButtonController : Component
{
    bool isListening;

    /// <summary>The question whether to stop.</summary>
    public Blueprint? QuitModal;

    public static AndroidBackButtonController? Instance { get; private set; }

    /// <summary>Whoever listens takes the key for itself.</summary>
    public static event Action? BackButtonPushed;

    protected override void OnCreate()
    {
        Object.KeepAcrossScenes();
        Instance = this;
    }

    protected override void OnStart()
    {
        StartSceneController.enterMapRequested += BeginListening;
        // After a start by a link nobody enters the map.
        AppController.sceneReady += OnSceneReady;
    }

    protected override void OnDestroy() => StopWaiting();

    protected override void OnFrame()
    {
        if (!Input.WasPressed(Key.Back))
            return;
        if (BackButtonPushed != null)
            BackButtonPushed.Raise();
        else if (isListening && AppController.Instance!.PlayerPrefsManager.IsAndroidBackButtonAllowed)
            GoBack();
    }

    void GoBack()
    {
        if (Scenes.Current.Name.Contains(AppObjects.MapScene))
            SpawnQuitModal();
        else
            MenuController.instance.OrNone()?.OnBackButtonSelected();
    }

    public void SpawnQuitModal() => QuitModal?.CopyTo<ModalController>(Object).Reveal();

    void OnSceneReady(string scene)
    {
        if (!scene.Contains(AppObjects.MapScene))
            BeginListening();
    }

    void BeginListening()
    {
        isListening = true;
        StopWaiting();
    }

    void StopWaiting()
    {
        StartSceneController.enterMapRequested -= BeginListening;
        AppController.sceneReady -= OnSceneReady;
    }
}
