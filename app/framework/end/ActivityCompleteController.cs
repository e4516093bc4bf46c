using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>
/// The screen at the end of an activity: play it again, or choose one of up to four others. Left alone, it opens the next of
/// them. It lies hidden in every activity's scene; <see cref="EndScreen"/> builds it.
/// </summary>
public sealed partial class ActivityCompleteController : StandardController
{
    const int MAX_NEXT_ACTIVITIES = 4;

    const float SecondsToReveal = 0.5f;
    const float SecondsToLive = 0.5f;
    const float SecondsToLeave = 0.5f;

    /// <summary>The victory tune is over, and whoever does not want to choose has been taken on.</summary>
    const float SecondsToMusic = 18;

    /// <summary>What may come next, one for each frame that shows.</summary>
    List<IActivityDataObject> next = [];

    IActivityDataObject? chosen;

    static IEndScreenHost? Host => AppController.Instance.OrNone() as IEndScreenHost;

    public Transition? transition;

    public required Button replayButton;
    public required SceneObject replayIcon;

    /// <summary>Holds the tile of the activity that has ended.</summary>
    public required ActivityCompleteGalleryItem replayActivityContainer;

    public List<ActivityCompleteNextGroup> nextActivityContainers = [];

    /// <summary>A <see cref="CongratulationsScreen"/>, which the screen brings into its scene.</summary>
    public Blueprint? congratsScreen;

    /// <summary>For whoever takes time to choose.</summary>
    public required AudioSource music;

    /// <summary>Takes the picture of the current theme.</summary>
    public Image? bgObject;

    /// <summary>Those who wave at the child while the screen shows.</summary>
    public SceneObject? friends;

    /// <summary>They take the others' place beside a tile that stands alone.</summary>
    public SceneObject? friendsOfOne;

    public static Signal revealed = new();
    public static Signal concealed = new();
    public static Signal replayPressed = new();

    /// <summary>The child went on by itself. The number is always 0.</summary>
    public static Signal<int> nextPressed = new();

    protected override void Generate()
    {
        base.Generate();
        ManageNextAvailable();
        LetGameRest();
        congratsScreen?.CopyTo(null);
        if (bgObject.Exists() && ThemePictures.Find("end_activity_bg") is { } picture)
            bgObject.Sprite = picture;
    }

    protected override void StartListening()
    {
        base.StartListening();
        GameController.gameCompleted += OnGameCompleted;
        GameController.gameStarted += OnGameStarted;
        ReadalongBookEvents.bookCompleted += OnGameCompleted;
        ReadalongBookEvents.bookStarted += OnGameStarted;
    }

    /// <summary>What has been played stands still under this screen, and costs nothing there.</summary>
    void LetGameRest()
    {
        Camera.Main.Object.GetOrAdd<ChangeCameraClearFlagOnTransition>();
        foreach (var screen in Object.Parent!.Children)
        {
            if (screen.Get<Canvas>() is not { } canvas || canvas is { IsOverlay: true, Order: >= CanvasOrder.Celebration })
                continue;
            screen.GetOrAdd<DisableOnTransition>();
            screen.GetOrAdd<DisableSkeletalAnimationsOnTransition>();
        }
    }

    public void OnGameCompleted()
    {
        SetButtons(false);
        CancelDelays();
        Delay(SecondsToReveal, Reveal);
    }

    public void OnGameStarted() => Conceal();

    public void Reveal()
    {
        transition?.Reveal();
        Get<Canvas>()!.Enabled = true;
        friends?.SetActive(true);
        // What has just been played steps back behind what is new.
        if (next.Count > 0)
            Show(replayActivityContainer.Shade, ShadeAlpha);
        revealed.Raise();
        // Where nobody has celebrated, there is no victory tune to wait for.
        music.PlayDelayed(congratsScreen != null ? SecondsToMusic : 0);
        waitsForChild = true;
        Delay(SecondsToLive, Revealled);
    }

    /// <summary>The screen stands still: its buttons come to life.</summary>
    public void Revealled() => SetButtons(true);

    public void Conceal()
    {
        // A game that starts again must not be left for another one later.
        CancelDelays();
        waitsForChild = false;
        StopAutoPlay();
        grip = null;
        if (transition != null)
            transition.Conceal();
        else
            Get<Canvas>()!.Enabled = false;
        friends?.SetActive(false);
        music.Stop();
        SetButtons(false);
        concealed.Raise();
    }

    public void OnReplayPressed()
    {
        if (wasDragged || carouselInMotion)
            return;
        Leave(RaiseReplayPressed);
        WiggleThumbnail(replayActivityContainer.Object);
        AnimatePlayButton(replayIcon);
    }

    /// <summary>Opens what a frame shows. Below 0 it opens the first one, whatever a finger has just done to the row.</summary>
    public void OnNextPressed(int nextIndex)
    {
        if (nextIndex >= 0 && (wasDragged || carouselInMotion))
            return;
        var index = Math.Max(0, nextIndex);
        Leave(OpenChosen);
        ShowChoice(index);
        Delay(SecondsToLeave, RaiseNextPressed);
    }

    void ShowChoice(int index)
    {
        chosen = next[index];
        WiggleThumbnail(nextActivityContainers[index].thumbnailParent.Object);
        AnimatePlayButton(autoPlayIcon);
    }

    /// <summary>Lets the press be seen before the screen goes.</summary>
    void Leave(Action go)
    {
        waitsForChild = false;
        StopAutoPlay();
        SetButtons(false);
        CancelDelays();
        Delay(SecondsToLeave, go, nameof(Leave));
    }

    void RaiseReplayPressed()
    {
        replayPressed.Raise();
        ComeBackIfRefused();
    }

    void RaiseNextPressed() => nextPressed.Raise(0);

    void OpenChosen()
    {
        Host?.NavigateToActivityScene(chosen, false, true);
        ComeBackIfRefused();
    }

    /// <summary>Without the network, or just after another launch, the child stays here and may choose again.</summary>
    void ComeBackIfRefused()
    {
        if (AppController.sceneTransitionInProgress)
            return;
        HideSigns();
        Revealled();
    }

    void SetButtons(bool areLive)
    {
        replayButton.IsInteractable = areLive;
        foreach (var frame in nextActivityContainers)
            frame.nextButton.IsInteractable = areLive;
    }

    /// <summary>Fills the frames and hides those that stay empty.</summary>
    void ManageNextAvailable()
    {
        var host = Host;
        if (host != null && AppController.Instance!.DataManager.CurrentActivity is { } current)
            replayActivityContainer.GenerateThumbnail(current, host.Tile);
        else
            Log.Warning("End screen failed to retrieve current activity?");

        next = host?.FindNext(MAX_NEXT_ACTIVITIES) ?? [];
        for (var i = 0; i < nextActivityContainers.Count; i++)
        {
            nextActivityContainers[i].Object.SetActive(i < next.Count);
            if (i < next.Count)
                nextActivityContainers[i].thumbnailParent.GenerateThumbnail(next[i], host!.Tile);
        }
        SetUpCarousel();
    }

    public static void AnimatePlayButton(SceneObject button)
    {
        Tween.CancelAll(button);
        PressAnimation.SquashAndStretch(button);
    }

    public static void WiggleThumbnail(SceneObject frame)
    {
        var scale = frame.Transform.LocalScale;
        Tween.Scale(frame, scale * new Vector3(1, 1.1f, 1), 0.12f).Ease(Ease.InSine);
        Tween.Scale(frame, scale * new Vector3(1, 0.9f, 1), 0.12f).After(0.12f).Ease(Ease.InOutSine);
        Tween.Scale(frame, scale, 0.24f).After(0.24f).Ease(Ease.OutBack);
    }
}
