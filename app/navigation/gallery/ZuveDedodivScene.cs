/*
 * Lays out the main gallery and wires it together around one strip controller, which the category
 * buttons, the download button, the backgrounds and the scene controller share. The scene
 * controller fills the strip and adds a button for each category that has something to show, and
 * changes of category in the strip then move the backgrounds. Each section registers its
 * background as a blueprint under a path, from which the background controller makes it when that
 * category comes into view.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>The main gallery: a strip of tiles before a background that follows the category in view.</summary>
public static class ZuveDedodivScene
{
    static readonly Blueprint CategoryButton = new("Category", it => it.Sized(176, 176).With<Image>());

    public static void Build(SceneObject root)
    {
        var canvas = root.Child("Gallery").With<Canvas>();
        canvas.Child("Sky").Stretched().Plain("#cdebf9");
        var backgrounds = canvas.Child("Backgrounds").Stretched();

        var list = GalleryStrip.AddTo(canvas);
        var navigation = canvas.Child("Categories").At(Anchor.Top, 0, -14).Sized(700, 180)
            .With<Row>(row => (row.Spacing, row.Alignment) = (24, Anchor.Center))
            .Add<ZuveDedodivNavigationGroup>(group => (group.listController, group.buttonPrefab) = (list, CategoryButton));

        var toDownloads = new WatchGalleryDownloadButton { listController = list };
        canvas.Child("Films to Keep").At(Anchor.TopRight, -36, -36).Picture("ui/button/download").Scaled(0)
            .OnTap(toDownloads.OnPress).With(toDownloads);

        // Made here but attached at the end, because the background controller needs a reference
        // to it first.
        var controller = new ZuveDedodivSceneController
        {
            zuveDedodivList = list,
            navigationGroup = navigation,
            sectionData = [Section("play"), Section("watch"), Section("create")],
            menuConfiguration = new(ensureMenuIsRevealed: true),
        };
        backgrounds.With(new ZuveDedodivBackgroundController
        {
            sceneController = controller, listController = list, backgroundParent = backgrounds,
        });

        root.Child("Sounds").With<DownloadSoundbank>();
        OfflineDialog.AddTo(root);
        // Comes last: all others have to listen when it fills the strip.
        root.Child("Gallery Controller").With(controller);
    }

    static ZuveDedodivSceneController.ZuveDedodivSectionData Section(string category)
    {
        var background = "gallery/background-" + category;
        // The blueprint's body runs when the background is made, not here, so the theme is read
        // only then. The background controller may make it on a worker thread.
        Resources.Register(background, new Blueprint(category, it =>
        {
            var picture = ContentPictures.FetchSprite(ThemeBackground(category)) ?? Resources.Sprite(background)!;
            it.With<Image>(image => image.Sprite = picture).With<AspectFitter>(fitter =>
                (fitter.Mode, fitter.Ratio) = (AspectMode.CoverParent, picture.Size.X / picture.Size.Y));
        }));
        // One path serves narrow and wide screens alike, so the background controller's choice by
        // screen ratio changes nothing for these sections.
        return new(category, Resources.Sprite("gallery/" + category), background, background);
    }

    static string? ThemeBackground(string category)
    {
        var theme = AppController.Instance.OrNone()?.DataManager.GetCurrentThemeCustomizationObject();
        return category switch
        {
            "play" => theme?.ZuveDedodivPlayBg,
            "watch" => theme?.ZuveDedodivWatchBg,
            _ => theme?.ZuveDedodivCreateBg,
        };
    }
}
