using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>
/// Leads from the films of the main gallery to those that can be kept for a journey. It shows while films are in view.
/// </summary>
public sealed class WatchGalleryDownloadButton : Component
{
    const float SecondsToNextPress = 1;
    const float SwitchSeconds = 0.2f;

    public required ZuveDedodivListController listController;

    /// <summary>Set for a moment after a press; more presses do nothing meanwhile.</summary>
    public bool Pressed { get; private set; }

    public static Signal DownloadGalleryPressed = new();

    protected override void OnStart() => listController.GalleryCategoryChanged += ShowWithFilms;

    public void OnPress()
    {
        if (Pressed)
            return;
        Pressed = true;
        DownloadGalleryPressed.Raise();
        AppController.Instance!.NavigateTo(GalleryItemController.DownloadGallery);
        Delay(SecondsToNextPress, Release);
    }

    void Release() => Pressed = false;

    void ShowWithFilms(string category)
    {
        var shows = category == "watch" && !AppController.Instance!.HasAllContent;
        Tween.Scale(Object, shows ? 1 : 0, SwitchSeconds).Ease(shows ? Ease.OutBack : Ease.InSine);
    }
}
