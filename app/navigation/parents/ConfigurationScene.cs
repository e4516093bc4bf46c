/*
 * Builds the area for grown-ups under a given root: one overlay canvas with a menu of three tiles
 * and six hidden pages. Build first makes all of these, then hands them to one
 * ConfigurationSceneController, and then lets each page's own class fill it with that controller
 * at hand. Taps on the tiles go to the controller, which shows one page at a time. The sound tile
 * opens no page but switches the volume.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>The area for grown-ups: a menu that children may see too, and behind the gate the pages that it leads to.</summary>
public static class ConfigurationScene
{
    const float TileWidth = 420;
    const float TileHeight = 520;
    const float TileStep = 470;

    public static void Build(SceneObject root)
    {
        // As the top menu does, the pages' own ways back hang from the upper edge of the window, whatever its shape.
        var canvas = root.Child("Grown-ups").With<Canvas>(canvas => (canvas.IsOverlay, canvas.Order) = (true, 0));
        canvas.Child("Background").Stretched().Picture("parents/background");

        var menu = canvas.Child("ConfigMenu").Stretched().With<KeyboardGuide>();
        // The title starts as On whatever the volume is; ShowMenu corrects it when the volume is
        // 0.
        var sound = Tile(menu, "Sound", 0, "ui/button/sound-on", "Sound: On", "For the whole app,\nuntil it ends");
        // Sign and Title are the names that Tile gives to its children, so a change there has to
        // be made here too.
        var soundButton = new SoundButtonController
        {
            soundOnIcon = Resources.Sprite("ui/button/sound-on")!,
            soundOffIcon = Resources.Sprite("ui/button/sound-off")!,
            image = sound.FindChild("Sign")!.Get<Image>()!,
            statusText = sound.FindChild("Title")!.Get<Text>(),
        };

        // The pages lead to each other, so all are there before the first is filled.
        var area = new ConfigurationSceneController
        {
            menuConfiguration = new(ensureMenuIsRevealed: true,
                displayPrivacyButton: AppController.Instance.OrNone() is { webSiteHost.Length: > 0 }),
            configMenu = menu,
            soundButton = soundButton,
            aboutPage = canvas.Page("AboutPage"),
            advancedMenu = canvas.Page("AdvancedSettingsMenu"),
            manageActivityDataMenu = canvas.Page("DownloadedActivityManagerMenu"),
            manageEmailsMenu = canvas.Page("ManageEmailMenu"),
            manageProfilesMenu = canvas.Page("ManageProfileMenu"),
            manageDeviceInformation = canvas.Page("DeviceInformationManagerMenu"),
        };
        // AskForSound switches muted sound on at once, but asks for a grown-up before it silences
        // the app.
        sound.With(soundButton).OnTap(area.AskForSound, ParentPage.ButtonSound).AddLock();
        FillMenu(menu, area);
        AboutPage.Fill(area.aboutPage, area);
        SettingsPage.Fill(area.advancedMenu, area, root);
        DownloadsPage.Fill(area.manageActivityDataMenu, area, root);
        EmailPage.Fill(area.manageEmailsMenu, area);
        FamilyPage.Fill(area.manageProfilesMenu, area);
        ComputerPage.Fill(area.manageDeviceInformation, area);
        // Joins the scene last, since its OnCreate calls ShowMenu, which touches all the pages and
        // leaves only the menu on.
        root.Child("Controller").With(area);
    }

    static void FillMenu(SceneObject menu, ConfigurationSceneController area)
    {
        Friend(menu, "Odrey", -850, 1);
        Friend(menu, "Bramwick", 850, -1);
        menu.Child("Title").At(0, 420).Sized(900, 100)
            .Label("For grown-ups", 76, Palette.Ink, text => text.Weight = FontWeight.Bold);
        BehindGate(Tile(menu, "Settings", 1, "ui/button/config", "Settings", "Films, keys,\nyour family"),
            area.advancedMenu);
        BehindGate(Tile(menu, "About", 2, "ui/button/info", "About Zorla", "Version, privacy,\nthanks"), area.aboutPage);

        void BehindGate(SceneObject tile, SceneObject page)
        {
            // The page opens only after the gate is passed; while a request is pending, further
            // taps do nothing.
            tile.OnTap(() => area.ShowMenuWithParentalGate(page), ParentPage.ButtonSound).AddLock();
        }
    }

    static void AddLock(this SceneObject tile) =>
        tile.Child("Lock").At(Anchor.TopRight, -46, -44).Sized(64, 64).Picture("ui/badge/lock");

    /// <summary>
    /// A side of -1 mirrors the figure, so the one at the right is turned the other way from the
    /// one at the left.
    /// </summary>
    static void Friend(SceneObject menu, string name, float x, float side) =>
        menu.Child(name).At(Anchor.Bottom, x, 40).Sized(276, 460).Figure(name, "idle").Transform.LocalScale = new(side, 1, 1);

    /// <summary>
    /// Place counts from the left: 0, 1 and 2 give x = -470, 0 and 470. With tiles 420 wide that
    /// leaves gaps of 50.
    /// </summary>
    static SceneObject Tile(SceneObject menu, string name, int place, string picture, string title, string words)
    {
        var tile = menu.Child(name).At((place - 1) * TileStep, 30).Sized(TileWidth, TileHeight).Panel();
        tile.Child("Field").At(Anchor.Top, 0, -30).Sized(TileWidth - 64, 270).Plain(ParentPage.RowColour, 44);
        tile.Child("Sign").At(0, 92).Sized(210, 210).Picture(picture);
        tile.Child("Title").At(0, -80).Sized(TileWidth - 60, 64).Label(title, 50, Palette.Ink, text =>
            (text.Weight, text.ShrinksToFit) = (FontWeight.SemiBold, true));
        tile.Child("Words").At(0, -160).Sized(TileWidth - 80, 90).Label(words, 32, Palette.SoftInk);
        return tile;
    }
}
