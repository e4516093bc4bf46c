/*
 * Builds the menu on an overlay canvas of its own, as a header and a footer that slide separately.
 * AddTo places the buttons, ties their taps to actions and adds the ZorlaMenuController last, when
 * it has all its parts. Back and Home both run OnBackButtonSelected, which the back key also calls
 * away from the map. The film and privacy buttons go to the AppController directly and do nothing
 * there when it is missing.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Builds the bar with the ways out of a screen.</summary>
public static class TopMenu
{
    const float Margin = 36;
    const float SlideSeconds = 0.6f;

    // The buttons for grown-ups stand below the one that ends the app.
    const float SmallSize = 112;
    const float SmallMargin = 30;
    /// <summary>
    /// Leaves a gap of 18 between buttons of size 112.
    /// </summary>
    const float SmallStep = 130;

    public static void AddTo(SceneObject root)
    {
        var menu = root.Child("Top Menu").With<Canvas>(canvas => (canvas.IsOverlay, canvas.Order) = (true, CanvasOrder.TopMenu));
        var header = menu.Child("Header").Stretched()
            .With<CardTransition>(card => (card.transitionTime, card.concealPositionOffset) = (SlideSeconds, new(0, 260, 0)));
        // The opposite sign to the header's, so the footer leaves downwards while the header
        // leaves upwards.
        var footer = menu.Child("Footer").Stretched()
            .With<CardTransition>(card => (card.transitionTime, card.concealPositionOffset) = (SlideSeconds, new(0, -260, 0)));
        var controller = new ZorlaMenuController
        {
            headerContainer = header,
            footerContainer = footer,
            backButton = Corner(header, "Back", "ui/button/back"),
            homeButton = Corner(header, "Home", "ui/button/home"),
            configButton = Small(header, "Config", "ui/button/parents", 1),
            downloadsButton = Small(header, "Films to Keep", "ui/button/download", 2),
            downloadsButtonInGallery = header.Child("Films to Keep Here").At(Anchor.TopRight, -Margin, -Margin)
                .Picture("ui/button/download"),
            privacyButton = footer.Child("Privacy").At(Anchor.Bottom, 0, SmallMargin).Sized(SmallSize, SmallSize)
                .Picture("ui/button/lock"),
            transitions = [header.Get<CardTransition>()!, footer.Get<CardTransition>()!],
        };
        controller.backButton.OnTap(controller.OnBackButtonSelected);
        controller.homeButton.OnTap(controller.OnBackButtonSelected);
        controller.configButton.OnTap(controller.OnConfigButtonSelected);
        foreach (var button in new[] { controller.downloadsButton, controller.downloadsButtonInGallery })
            button.OnTap(OpenFilmsToKeep, "app/sfxUIConfirm1");
        // It asks for a grown-up by itself.
        controller.privacyButton.OnTap(() => AppController.Instance.OrNone()?.OpenPrivacyPolicyPage());
        menu.With(controller);
    }

    /// <summary>
    /// The signal goes out before the navigation starts, and also when there is no AppController to
    /// navigate.
    /// </summary>
    static void OpenFilmsToKeep()
    {
        WatchGalleryDownloadButton.DownloadGalleryPressed.Raise();
        AppController.Instance.OrNone()?.NavigateTo(GalleryItemController.DownloadGallery);
    }

    /// <summary>
    /// Place counts steps down from the corner: 1 gives -160 and 2 gives -290. Place 0 would be the
    /// corner itself, at -30.
    /// </summary>
    static SceneObject Small(SceneObject header, string name, string picture, int place) =>
        header.Child(name).At(Anchor.TopRight, -SmallMargin, -SmallMargin - place * SmallStep).Sized(SmallSize, SmallSize)
            .Picture(picture);

    /// <summary>
    /// Back and Home get the same spot, so showing both at once would lay one over the other.
    /// </summary>
    static SceneObject Corner(SceneObject header, string name, string picture) =>
        header.Child(name).At(Anchor.TopLeft, Margin, -Margin).Picture(picture);
}
