using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>The main gallery: a strip of tiles before a background that follows the category in view.</summary>
public static class ZuveDedodivScene
{
    const float TileWidth = 490;
    const float TileHeight = 422;
    const float RowStep = 460;
    const float TileGap = 40;
    const float FriendWidth = 370;

    const string OfflineWords = "There is no internet connection.";
    const string MobileWords = "The app may not use mobile data. A grown-up can allow it.";

    static readonly Blueprint UpperHolder = new("Upper Row", it => it.Sized(TileWidth, TileHeight + RowStep));
    static readonly Blueprint LowerHolder = new("Lower Row", it => it.Sized(TileWidth, TileHeight));

    static readonly Blueprint CategoryButton = new("Category", it => it.Sized(176, 176).With<Image>());

    public static void Build(SceneObject root)
    {
        var canvas = root.Child("Gallery").With<Canvas>();
        canvas.Child("Sky").Stretched().Plain("#cdebf9");
        var backgrounds = canvas.Child("Backgrounds").Stretched();

        var strip = canvas.Child("Strip").Stretched();
        strip.Transform.Pivot = new(0, 0.5f);
        var content = strip.Child("Tiles").At(Anchor.BottomLeft, 0, 40).Sized(0, TileHeight + RowStep).With<Row>(row =>
        {
            // The lower row stands half a tile further right.
            row.Spacing = (TileGap - TileWidth) / 2;
            row.Padding = new() { Left = ZuveDedodivListController.RestingPlace - TileWidth / 2 };
            row.Alignment = Anchor.BottomLeft;
        });
        strip.With<ZuveDedodivScrollRect>(scroll => scroll.IsVertical = false);
        var friends = canvas.Child("Friends").Stretched();
        Friend(content, friends, "Zorla", x: 185, height: 390);

        var list = new ZuveDedodivListController
        {
            itemPrefab = GalleryTile.Blueprint,
            itemParentPrefabs = [UpperHolder, LowerHolder],
            contentParent = content,
            usePagination = true,
            trailingObject = Friend(content, friends, "Kelto", x: 1860, height: 300),
        };
        list.previousButton = PageButton(canvas, "Prev", Anchor.Left, "ui/button/previous", list.PageBackward);
        list.nextButton = PageButton(canvas, "Next", Anchor.Right, "ui/button/next", list.PageForward);
        var navigation = canvas.Child("Categories").At(Anchor.Top, 0, -14).Sized(700, 180)
            .With<Row>(row => (row.Spacing, row.Alignment) = (24, Anchor.Center))
            .Add<ZuveDedodivNavigationGroup>(group => (group.listController, group.buttonPrefab) = (list, CategoryButton));
        canvas.Child("Blocker").Stretched().Touchable().Off();
        canvas.With(list);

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
        OfflineDialog(root.Child("Offline"));
        // Comes last: all others have to listen when it fills the strip.
        root.Child("Gallery Controller").With(controller);
    }

    /// <summary>Somebody who stands beside the tiles and hurries after them when they move.</summary>
    static SceneObject Friend(SceneObject content, SceneObject friends, string name, float x, float height)
    {
        var place = content.Child(name + "'s Place").With<LayoutElement>(element => element.IsIgnored = true).Sized(FriendWidth, height);
        (place.Transform.AnchorMin, place.Transform.AnchorMax) = (Vector2.Zero, Vector2.Zero);
        place.At(x, height / 2 - 10);
        var friend = friends.Child(name).Sized(FriendWidth, height).Figure(name, "wave").With<RestsOutsideScreen>();
        place.With<GalleryForegroundLagger>(lagger => lagger.laggedObject = friend);
        return place;
    }

    static void OfflineDialog(SceneObject it)
    {
        new Dialog("Offline", "ui/button/no-network", "dialogs/offline", Words: OfflineWords).Build(it, new OfflineModalController(),
            ("Play", "ui/button/play", dialog => dialog.OnConfirmationPressed));
        it.FindBelow("Words")!.With<OfflineCellularDataText>(text => (text.offlineKey, text.notAvailableKey) = (OfflineWords, MobileWords));
    }

    static ZuveDedodivSceneController.ZuveDedodivSectionData Section(string category)
    {
        var background = "gallery/background-" + category;
        Resources.Register(background, new Blueprint(category, it => it.Picture(background).With<AspectFitter>(fitter =>
            (fitter.Mode, fitter.Ratio) = (AspectMode.CoverParent, 16 / 9f))));
        return new(category, Resources.Sprite("gallery/" + category), background, background);
    }

    static Button PageButton(SceneObject canvas, string name, Anchor side, string picture, Action press) =>
        canvas.Child(name).At(side, side == Anchor.Left ? 16 : -16, -70).Sized(132, 132).Scaled(0).Picture(picture).OnTap(press).Get<Button>()!;
}
