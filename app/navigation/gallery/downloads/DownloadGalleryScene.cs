/*
 * Assembles the download gallery under a given root. Build makes the canvas with its background
 * and greeting figures, has AddList make the paged film list, and adds the sounds and dialogs. The
 * scene controller comes last, because it is handed the finished list and the background image.
 * The dialogs are reached later through their own controllers, not through references kept here.
 */
using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>The films that can be fetched for a journey, in pages of six.</summary>
public static class DownloadGalleryScene
{
    /// <summary>
    /// Three columns take 3 * 490 + 2 * 56 = 1582 of the 2048 width, and two rows take 2 * 422 + 44
    /// = 888 of the 1000 height. That is room for the six tiles of
    /// GalleryListController.itemsPerPage, so change the two together.
    /// </summary>
    static readonly Blueprint Page = new("Page", it => it.Sized(2048, 1000).At(0, -14).With<Grid>(grid =>
        (grid.Cell, grid.Spacing, grid.Columns, grid.Alignment) = (new(490, 422), new Vector2(56, 44), 3, Anchor.Top)));

    public static void Build(SceneObject root)
    {
        var canvas = root.Child("Gallery").With<Canvas>();
        var background = canvas.Child("Background").Stretched().Picture("gallery/background-watch");
        var friends = canvas.Child("Friends").Stretched();
        friends.Child("Zorla").At(Anchor.BottomLeft, 20, 10).Sized(210, 320).Greets("Zorla");
        friends.Child("Kelto").At(Anchor.BottomRight, -26, 40).Sized(150, 240).Greets("Kelto");
        var list = AddList(canvas, friends);

        root.Child("Sounds").With<DownloadSoundbank>();
        OfflineDialog.AddTo(root);
        AddQuestions(root);
        AddFailure(root);

        canvas.With(new DownloadGallerySceneController
        {
            activityFilter = "watch",
            galleryList = list,
            bgObject = background.Get<Image>(),
            menuConfiguration = new(ensureMenuIsRevealed: true),
        });
    }

    static GalleryListController AddList(SceneObject canvas, SceneObject friends)
    {
        var view = canvas.Child("Films").Stretched();
        var content = view.Child("Pages").Stretched();
        view.With<TouchGreeting>(greeting =>
            (greeting.friends, greeting.sound) = (friends, friends.Sound("games/pop")));
        // List and buttons need each other. The tap handlers capture this variable, not its
        // present value, so they find the list that is assigned below by the time somebody taps.
        GalleryListController list = null!;
        var buttons = new GalleryCarouselButtonManager
        {
            previous = PageButton(canvas, "Prev", Anchor.Left, "ui/button/previous", () => list.Prev()),
            next = PageButton(canvas, "Next", Anchor.Right, "ui/button/next", () => list.Next()),
        };
        list = new()
        {
            content = content,
            pagePrefab = Page,
            itemPrefab = GalleryTile.Blueprint,
            carousel = view.Add<Carousel>(),
            buttonStateManager = buttons,
            blocker = canvas.Child("Blocker").Stretched().Touchable().Off(),
            pool = canvas.Child("Spare Tiles").Off(),
        };
        // The list subscribes to its carousel in OnCreate, so its members are set before it is
        // attached.
        canvas.With(buttons).With(list);
        return list;
    }

    /// <summary>
    /// The offset is mirrored with the side: 36 at the left edge, -36 at the right.
    /// </summary>
    static Button PageButton(SceneObject canvas, string name, Anchor side, string picture, Action press) =>
        canvas.Child(name).At(side, side == Anchor.Left ? 36 : -36, -20).Sized(150, 150).Picture(picture).OnTap(press)
            .Get<Button>()!;

    /// <summary>
    /// DownloadableGalleryUI finds both dialogs through the static instance of their controllers.
    /// Without the first it never asks about mobile data, and without the second it deletes a film
    /// at once.
    /// </summary>
    static void AddQuestions(SceneObject root)
    {
        new Dialog("Mobile Data", "ui/button/network", "", "Odrey", Title: "Use mobile data?",
            Words: "Fetching a film can cost money.").Build(
            root.Child("Mobile Data"), new DataDownloadConfirmationModalController(),
            ("Close", "ui/button/close", dialog => dialog.OnCancelPressed),
            ("Fetch", "ui/button/download", dialog => dialog.OnConfirmationPressed));
        new Dialog("Remove", "ui/button/question", "", "Odrey", Title: "Remove this film?",
            Words: "It can be fetched again at any time.").Build(
            root.Child("Remove"), new DeleteConfirmationModal(),
            ("Keep", "ui/button/close", dialog => dialog.OnCancelPressed),
            ("Remove", "ui/button/bin", dialog => dialog.OnConfirmationPressed));
    }

    static void AddFailure(SceneObject root)
    {
        var it = root.Child("Film Missing");
        var failure = new FailedDownloadVideoModalController();
        new Dialog("Film Missing", "ui/button/no-network", "dialogs/filmMissing", "Odrey", Words: Dialog.Later).Build(it, failure,
            ("NextButton", "ui/button/play", dialog => dialog.OnConfirmationButtonPressed));
        // The text can be looked up only after Build has made it. The controller writes the reason
        // into it at each failure.
        failure.words = it.FindBelow("Words")!.Get<Text>();
    }
}
