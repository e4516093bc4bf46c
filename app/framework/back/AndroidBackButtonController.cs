using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>
/// The back key. Whatever lies on top answers it: a button that claims the key, or else the screen, which asks on the map whether
/// to stop and goes back elsewhere. While the scene changes nothing does.
/// </summary>
public sealed class AndroidBackButtonController : Component
{
    bool isListening;
    bool isTaken;

    /// <summary>The question whether to stop.</summary>
    public Blueprint? QuitModal;

    public static AndroidBackButtonController? Instance { get; private set; }

    /// <summary>Whoever does something about the key calls <see cref="Take"/> first.</summary>
    public static Signal BackButtonPushed = new();

    protected override void OnCreate()
    {
        Object.KeepAcrossScenes();
        Instance = this;
    }

    // After a start by a link nobody enters the map.
    protected override void OnStart() => AppController.sceneReady += OnSceneReady;

    protected override void OnFrame()
    {
        if (!Input.WasPressed(Key.Back) || AppController.sceneTransitionInProgress)
            return;
        // Parents may switch the key off, but whatever covers the screen still goes by it.
        var isCovered = IsCoveredBy(CanvasOrder.Overlay);
        if (!isCovered && !AppController.Instance!.PlayerPrefsManager.IsAndroidBackButtonAllowed)
            return;
        isTaken = false;
        BackButtonPushed.Raise();
        if (!isTaken && isListening && !isCovered)
            GoBack();
    }

    /// <summary>Answers whether the key is still free; from then on it is not.</summary>
    public bool Take()
    {
        var wasFree = !isTaken;
        isTaken = true;
        return wasFree;
    }

    /// <summary>
    /// Whether the gate or something of that order or a higher one lies over the screen. A dialog that is just coming or going has
    /// no answer, and yet keeps the key from what lies below it.
    /// </summary>
    public static bool IsCoveredBy(int order) => AppController.Instance!.ParentalAgeGate is { IsRevealed: true }
        || Input.ObjectAt(Screen.Size / 2)?.FindAbove<Canvas>() is { IsOverlay: true } top && top.Order >= order;

    void GoBack()
    {
        if (IsMap(Scenes.Current.Name))
            SpawnQuitModal();
        else
            MenuController.instance.OrNone()?.OnBackButtonSelected();
    }

    public void SpawnQuitModal() => QuitModal?.CopyTo<ModalController>(Object).Reveal();

    void OnSceneReady(string scene)
    {
        if (!IsMap(scene))
            BeginListening();
    }

    static bool IsMap(string scene) => scene.Contains(AppController.Instance!.baseScene);

    /// <summary>The start is over.</summary>
    public void BeginListening()
    {
        isListening = true;
        AppController.sceneReady -= OnSceneReady;
    }
}
