using Engine;

namespace QUIB.Framework;

/// <summary>The films that can be fetched for a journey.</summary>
public static class DownloadGalleryScene
{
    public static void Build(SceneObject root)
    {
        var canvas = root.Child("Gallery").With<Canvas>();
        var background = canvas.Child("Background").Stretched().Picture("gallery/background-watch");
        var list = GalleryStrip.AddTo(canvas);

        root.Child("Sounds").With<DownloadSoundbank>();
        OfflineDialog.AddTo(root);
        new Dialog("Mobile Data", "ui/button/network", "", "Odrey", Title: "Use mobile data?", Words: "Fetching a film can cost money.").Build(
            root.Child("Mobile Data"), new DataDownloadConfirmationModalController(),
            ("Close", "ui/button/close", dialog => dialog.OnCancelPressed),
            ("Fetch", "ui/button/download", dialog => dialog.OnConfirmationPressed));
        new Dialog("Remove", "ui/button/bin", "", "Odrey", Title: "Remove this film?", Words: "It can be fetched again at any time.").Build(
            root.Child("Remove"), new DeleteConfirmationModal(),
            ("Keep", "ui/button/close", dialog => dialog.OnCancelPressed),
            ("Remove", "ui/button/bin", dialog => dialog.OnConfirmationPressed));
        root.Child("Gallery Controller").With(new DownloadZuveDedodivSceneController
        {
            zuveDedodivList = list,
            orderedActivityFilters = ["watch"],
            bgObject = background.Get<Image>(),
            menuConfiguration = new(ensureMenuIsRevealed: true),
        });
    }
}
