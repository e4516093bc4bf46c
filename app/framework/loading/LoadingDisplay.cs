/*
 * Builds two covers out of the same coloured panel, background and rider: one for changes of
 * scene, one for a single scene. AddPictures lays the pictures, and each cover's component
 * receives the background so that a theme can replace its sprite.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>How it looks while something loads.</summary>
public static class LoadingDisplay
{
    /// <summary>The cover between scenes. It belongs to what the whole run shares.</summary>
    public static ActivityLoading AddTo(SceneObject root)
    {
        var it = root.Child("Loading").With<Canvas>(canvas => (canvas.IsOverlay, canvas.Order) = (true, CanvasOrder.Loading));
        // Starts unseen and lets touches through, because ActivityLoading raises the alpha only
        // when a load outlasts its delay.
        var panel = it.Child("Panel").Stretched().Plain("#a5da7b")
            .With<CanvasGroup>(group => (group.Alpha, group.BlocksTouch) = (0, false));
        var background = AddPictures(panel);
        // The rider is looked up by the name that AddPictures gives it, so both must change
        // together.
        return it.Add<ActivityLoading>(loading => (loading.bg, loading.staticLoading) = (background, panel.FindChild("Rider")));
    }

    /// <summary>The cover of one scene, whose content comes by itself.</summary>
    public static AssetBundleLoadingScreen AddCover(SceneObject scene)
    {
        var it = scene.Child("Cover").With<Canvas>(canvas => (canvas.IsOverlay, canvas.Order) = (true, CanvasOrder.Overlay));
        // Visible from the start and touchable, unlike the cover between scenes.
        var panel = it.Child("Panel").Stretched().Plain("#a5da7b").Touchable().With<CanvasGroup>();
        var background = AddPictures(panel);
        return it.Add(new AssetBundleLoadingScreen
        {
            _CanvasGroup = panel.Get<CanvasGroup>()!, fadePanel = panel, bg = background,
        });
    }

    static Image AddPictures(SceneObject panel)
    {
        var background = panel.Child("Background").Stretched().Picture("loading/background");
        panel.Child("Rider").At(Anchor.Bottom, 0, 120).Picture("loading/character");
        return background.Get<Image>()!;
    }
}
