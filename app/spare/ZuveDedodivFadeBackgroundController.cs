/*
 * Cross-fades the gallery's backgrounds when the list controller reports another category.
 * OnCreate subscribes, so listController must be set before; OnStart dresses the backgrounds in
 * the theme's pictures. ToggleBackgroundGroup then fades the new one in and the old one out and
 * switches the old one off at the end.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Fades between backgrounds that stand in the scene and wear the pictures of the catalogue's theme.</summary>
public sealed class ZuveDedodivFadeBackgroundController : Component
{
    public readonly record struct BackgroundGalleryNamePair(string galleryName, SceneObject galleryBackground);

    const float FadeSeconds = 0.3f;

    /// <summary>
    /// The category asked for last, whether or not it has a background.
    /// </summary>
    string lastfilter = "";

    public ZuveDedodivListController? listController;

    /// <summary>In the theme's order: play, create, watch.</summary>
    public List<BackgroundGalleryNamePair> backgroundsIndex = [];

    protected override void OnCreate() => listController!.GalleryCategoryChanged += ToggleBackgroundGroup;

    protected override void OnStart() => SetCMSBackgrounds();

    public void SetCMSBackgrounds()
    {
        if (AppController.Instance!.DataManager.GetCurrentThemeCustomizationObject() is not { } theme)
            return;
        string?[] pictures = [theme.ZuveDedodivPlayBg, theme.ZuveDedodivCreateBg, theme.ZuveDedodivWatchBg];
        // Pairs by position and stops at the shorter list; a background without an image or a
        // picture keeps its look.
        foreach (var (address, background) in pictures.Zip(backgroundsIndex))
        {
            if (background.galleryBackground.Get<Image>() is { } image && ContentPictures.FetchSprite(address) is { } picture)
                image.Sprite = picture;
        }
    }

    public void ToggleBackgroundGroup(string activityFilter)
    {
        // A repeated category would otherwise be both the next and the last background, and fade
        // itself out.
        if (activityFilter == lastfilter)
            return;
        var (next, last) = (Find(activityFilter), Find(lastfilter));
        lastfilter = activityFilter;
        if (next == null)
            return;
        // Also drops a fade-out still under way, whose completion would switch this background off
        // again.
        Tween.CancelAll(next.Object);
        // One that is still fading out comes back from where it is.
        if (!next.Object.ActiveSelf)
            next.Alpha = 0;
        next.Object.SetActive(true);
        Tween.Alpha(next, 1, FadeSeconds);
        if (last == null)
            return;
        // Ends a fade-in that has not finished, so that two tweens do not pull at the same alpha.
        Tween.CancelAll(last.Object);
        Tween.Alpha(last, 0, FadeSeconds).OnComplete(() => last.Object.SetActive(false));
    }

    /// <summary>
    /// For an unknown category FindLast gives an empty pair, whose null background makes the result
    /// null; of two with the same name the later one wins.
    /// </summary>
    CanvasGroup? Find(string category) =>
        backgroundsIndex.FindLast(background => background.galleryName == category).galleryBackground?.Get<CanvasGroup>();
}
