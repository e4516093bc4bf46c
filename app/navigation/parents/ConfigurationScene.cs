using Engine;

namespace QUIB.Framework;

/// <summary>The area for grown-ups: a menu that children may see too, and behind the gate the pages that it leads to.</summary>
public static class ConfigurationScene
{
    const float TileWidth = 420;
    const float TileHeight = 520;
    const float TileStep = 470;

    public static void Build(SceneObject root)
    {
        var canvas = root.Child("Grown-ups").With<Canvas>();
        canvas.Child("Background").Stretched().Picture("parents/background");

        var area = new ConfigurationSceneController { menuConfiguration = new(ensureMenuIsRevealed: true) };
        area.configMenu = AddMenu(canvas, area);
        area.aboutPage = AboutPage.AddTo(canvas, area);
        area.advancedMenu = SettingsPage.AddTo(canvas, area, root);
        area.manageActivityDataMenu = DownloadsPage.AddTo(canvas, area, root);
        area.manageEmailsMenu = EmailPage.AddTo(canvas, area);
        area.manageProfilesMenu = FamilyPage.AddTo(canvas, area);
        area.manageDeviceInformation = ComputerPage.AddTo(canvas, area);
        root.Child("Controller").With(area);
    }

    static SceneObject AddMenu(SceneObject canvas, ConfigurationSceneController area)
    {
        var menu = canvas.Child("ConfigMenu").Stretched();
        Friend(menu, "Odrey", -850, 1);
        Friend(menu, "Bramwick", 850, -1);
        menu.Child("Title").At(0, 420).Sized(900, 100)
            .Label("For grown-ups", 76, Palette.Ink, text => text.Weight = FontWeight.Bold);

        var sound = Tile(menu, "Sound", 0, "ui/button/sound-on", "Sound: ON", "For the whole app,\nuntil it ends",
            area.ToggleSound);
        area.soundButton = new()
        {
            soundOnIcon = Resources.Sprite("ui/button/sound-on")!,
            soundOffIcon = Resources.Sprite("ui/button/sound-off")!,
            image = sound.FindChild("Sign")!.Get<Image>()!,
            statusText = sound.FindChild("Title")!.Get<Text>(),
        };
        sound.With(area.soundButton);

        Lock(Tile(menu, "Settings", 1, "ui/button/config", "Settings", "Downloads, films,\nyour family",
            () => area.ShowMenuWithParentalGate(area.advancedMenu)));
        Lock(Tile(menu, "About", 2, "ui/button/info", "About Zorla", "Version, privacy,\nthanks",
            () => area.ShowMenuWithParentalGate(area.aboutPage)));
        return menu;
    }

    static void Friend(SceneObject menu, string name, float x, float side) =>
        menu.Child(name).At(Anchor.Bottom, x, 40).Sized(276, 460).Figure(name, "idle").Transform.LocalScale = new(side, 1, 1);

    static SceneObject Tile(SceneObject menu, string name, int place, string picture, string title, string words, Action press)
    {
        var tile = menu.Child(name).At((place - 1) * TileStep, 30).Sized(TileWidth, TileHeight).Panel()
            .OnTap(press, ParentPage.ButtonSound);
        tile.Child("Field").At(Anchor.Top, 0, -30).Sized(TileWidth - 64, 270).Plain(ParentPage.RowColour, 44);
        tile.Child("Sign").At(0, 92).Sized(210, 210).Picture(picture);
        tile.Child("Title").At(0, -80).Sized(TileWidth - 60, 64).Label(title, 50, Palette.Ink, text =>
            (text.Weight, text.ShrinksToFit) = (FontWeight.SemiBold, true));
        tile.Child("Words").At(0, -160).Sized(TileWidth - 80, 90).Label(words, 32, Palette.SoftInk);
        return tile;
    }

    /// <summary>Shows that the way there leads through the gate.</summary>
    static void Lock(SceneObject tile) => tile.Child("Lock").At(Anchor.TopRight, -46, -44).Sized(64, 64).Picture("ui/badge/lock");
}
