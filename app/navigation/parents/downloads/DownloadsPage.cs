/*
 * Builds the downloads page, with a scrolling list of games on one side and the room taken and the
 * buttons on the other. Fill makes the widgets that DownloadedActivityManagerController requires,
 * creates the controller, and then connects the buttons that call it. Header and Item are
 * blueprints, which the controller copies for each category and game. AddProgress builds the
 * dialog for fetching everything under root, outside the card.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Builds the list of games on this computer, and what can be done with all of them.</summary>
static class DownloadsPage
{
    const float ListWidth = 940;

    /// <summary>Cuts a row in two, so that the list can be seen to go on.</summary>
    const float ListHeight = 806;

    const float SideX = 520;
    const float SideWidth = 440;

    static readonly Colour BinColour = "#a9b5b0";

    /// <summary>
    /// The controller looks up the text in each copy and writes the category into it, so the label
    /// starts empty.
    /// </summary>
    static readonly Blueprint Header = new("Group", it =>
    {
        it.Sized(ListWidth, 70);
        it.Child("Name").Stretched(20, 0)
            .Label("", 34, Palette.SoftInk, text => (text.Alignment, text.Weight) = (Anchor.Left, FontWeight.Bold));
    });

    static readonly Blueprint Item = new("Game", it =>
    {
        // The empty tap handler provides the Button that the item needs below. The real action is
        // connected at the end, once the item exists.
        it.Sized(ListWidth, 100).Plain(ParentPage.RowColour, 38).OnTap(() => { }, ParentPage.ButtonSound);
        it.Child("Size").At(Anchor.Right, -230, 0).Sized(180, 60)
            .Label("", 36, Palette.SoftInk, out var size, text => text.Alignment = Anchor.Right);
        it.Child("Bin").At(Anchor.Right, -74, 0).Sized(56, 56).Picture("ui/sign/bin", bin => bin.Colour = BinColour);

        // The mask cuts the label off at the button's edge, as the label keeps its full width of
        // 200 even while the button is shut.
        var delete = it.Child("Delete").Plain(ParentPage.Remove, 38).With<Mask>(mask => mask.CornerRadius = 38);
        (delete.Transform.AnchorMin, delete.Transform.AnchorMax, delete.Transform.Pivot) = (new(1, 0), new(1, 1), new(1, 0.5f));
        // Starts shut with a width of 0. Anchors and pivot lie on the right edge, so the button
        // grows to the left when its width slides to 200, and a height of 0 here means as high as
        // the row.
        delete.Transform.SizeDelta = delete.Transform.Anchored = new(0, 0);
        delete.Child("Label").Sized(200, 60).Label("Delete", 38, Colour.White, text => text.Weight = FontWeight.SemiBold);

        var item = new DownloadActivityManagerListItem
        {
            listItemButton = it.Get<Button>()!,
            activityName = it.Words("", 36, 20, 480, 60, 42, Palette.Ink),
            dataLabel = size,
            deleteButton = delete.OnTap(() => { }).Get<Button>()!,
        };
        item.listItemButton.Squashes = false;
        it.With(item).OnClick(item.ListButtonPressed);
    });

    public static void Fill(SceneObject page, ConfigurationSceneController area, SceneObject root)
    {
        // No way leads here when everything came with the app.
        if (AppController.Instance.OrNone() is { HasAllContent: true })
            return;
        var card = page.Card("Downloads");
        card.Words("Games that were fetched stay here, so that they need no network.", ParentPage.Margin, 140, 1440, 50, 34);
        var nothing = card.Child("Nothing Here").At(-230, -70).Picture("parents/computer", image => image.Alpha = 0.4f);
        var view = card.Child("List").At(Anchor.TopLeft, ParentPage.Margin, -208).Sized(ListWidth, ListHeight).With<Mask>();
        // The height starts at 0 and is left to the fitter, while the width stays fixed. With the
        // spacing of 14 a header takes 84 and a row 114, so under a single header the seventh row
        // starts at 768 and is cut at 806.
        var games = view.Child("Games").At(Anchor.Top).Sized(ListWidth, 0)
            .With<Column>(column => column.Spacing = 14).With<ContentFitter>(fitter => fitter.FitsWidth = false);
        view.With<PageScroll>();

        card.Child("Title").At(SideX, 270).Sized(SideWidth, 50).Label("Room taken", 36, Palette.SoftInk);
        card.Child("Room Taken").At(SideX, 210).Sized(SideWidth, 80)
            .Label("", 60, Palette.Ink, text => text.Weight = FontWeight.Bold)
            .With(out StorageDisplay room);
        card.Child("Parts").At(SideX, 150).Sized(SideWidth, 50).Label("by games, films and pictures", 30, Palette.SoftInk);
        // Made without an action, because the controller needs this button before its own handler
        // can be connected.
        var deleteAll = card.Pill("Delete All", "Delete all", SideWidth, colour: ParentPage.Remove).At(SideX, -120);
        card.Pill("Films", "Films to keep", SideWidth, () => area.Navigate(GalleryItemController.DownloadGallery),
            ParentPage.Aside).At(SideX, -260);

        // Created here but added to the page at the very end: being enabled makes it fill the
        // list, for which the list, the blueprints and the storage display must be set.
        var downloads = new DownloadedActivityManagerController
        {
            sceneController = area,
            previousMenu = area.advancedMenu,
            labelBlueprint = Header,
            itemBlueprint = Item,
            list = games,
            emptyPicture = nothing,
            storageDisplay = room,
            deleteAllButton = deleteAll.Get<Button>()!,
            DownloadingAllDisplay = AddProgress(root, out var answer),
        };
        // This button is not a member of the controller, so it can be made afterwards and take the
        // handler directly.
        card.Pill("Download All", "Download all", SideWidth, downloads.HandleDownloadAllButton).At(SideX, 20);
        // AddProgress ran while the controller was still being created, so the dialog's button
        // gets its action only now.
        answer.OnClick(downloads.HandleDownloadingModalButton);
        // A click does not delete by itself: it reveals a question, which was given the
        // controller's handler.
        deleteAll.OnClick(root.AskToDelete("Delete Games", "Delete these games?", "Playing one brings it back.",
            downloads.HandleDeleteAllButton).Reveal);
        page.With(downloads).LeadsBack(downloads.HandleCancelButton);
    }

    /// <summary>Adds the dialog that tells what is being fetched.</summary>
    /// <param name="answer">Its button, which cancels or closes.</param>
    static DownloadingAllDisplayModal AddProgress(SceneObject root, out SceneObject answer)
    {
        var it = root.Child("Downloading All");
        var progress = new DownloadingAllDisplayModal();
        // The "Close" button is built with an action that does nothing; Fill adds the real one
        // through the answer parameter.
        new Dialog("Downloading All", "ui/button/download", "", "Odrey", Title: "Games for a journey", Words: Dialog.Later)
            .Build(it, progress,
            ("Close", "ui/pill", _ => () => { }
        ));
        // Looks the parts up by name. "Close" has to match the name given to Build above, and a
        // part that is not found fails here, while the page is being built.
        progress.DownloadingModalText = it.FindBelow("Words")!.Get<Text>();
        answer = it.FindBelow("Close")!.Sized(384, 128);
        // Stores the label's text in ButtonText, through which Reveal and the end of a run change
        // what the button says.
        answer.Child("Label").Stretched().At(0, 6)
            .Label("Cancel", 42, Colour.White, out progress.ButtonText, text => text.Weight = FontWeight.SemiBold);
        return progress;
    }
}
