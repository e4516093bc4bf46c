/*
 * Lays out the settings card in two columns and wires its rows to an AdvancedSettingsController.
 * Fill makes the controller with bare buttons first, lets Switch give them their pictures and
 * texts, and puts the controller on the page last. The local functions Left and Right place the
 * rows and count them, and the longer column decides the height of the card. Rows about
 * downloading are left out when the app already has all content.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Builds the settings: switches on the left, the ways to the other pages on the right.</summary>
static class SettingsPage
{
    const float Top = 160;
    const float RowStep = ParentPage.RowHeight + ParentPage.Gap;
    const float RightColumn = ParentPage.Margin + ParentPage.RowWidth + ParentPage.Gap;

    public static void Fill(SceneObject page, ConfigurationSceneController area, SceneObject root)
    {
        page.LeadsBack(() => area.ShowMenu(area.configMenu));
        var card = page.Card("Settings");
        // Without an app controller this is false, so the rows about downloads are built.
        var hasAll = AppController.Instance.OrNone() is { HasAllContent: true };
        var row = 0;
        var settings = new AdvancedSettingsController
        {
            autoplayButton = new(),
            cellButton = new(),
            backButtonButton = new(),
        };
        settings.autoplayButton.TextBox = Switch(Left("Autoplay", "Next film by itself", "After a film the next one begins."),
            settings.autoplayButton, settings.ToggleAutoplay);
        // When this row is left out, cellButton has neither switch nor text. The controller still
        // calls its UpdateState, and SettingSwitch.Show passes over what is missing.
        if (!hasAll)
        {
            settings.cellButton.statusText =
                Switch(Left("Mobile Data", "Mobile data", "Films and games may be fetched without Wi-Fi."),
                settings.cellButton, settings.ToggleCellularData);
        }
        settings.backButtonButton.TextBox = Switch(Left("Back Key", "Escape key", "It leads one screen back."),
            settings.backButtonButton, settings.ToggleBackButton);

        if (!hasAll)
        {
            var question = root.AskToDelete("Delete Everything", "Delete all downloads?",
                "Drawings and photos stay. Games and films can be fetched again.", settings.DeleteStoredActivities);
            // Makes a confirmed answer count as "all activities deleted" in the settings' log
            // event.
            question.IsAboutAll = true;
            var room = Left("Room", "Room taken", "");
            // The words begin empty and StorageDisplay fills them. It looks for the Text on its
            // own object, so it has to sit on the words and not on the row.
            room.Words("", 40, 94, 400, 60, 48).Object.With<StorageDisplay>();
            room.Pill("Delete Everything", "Clear", 230, question.Reveal, ParentPage.Remove).At(Anchor.Right, -28, -4);
        }

        var way = 0;
        if (!hasAll)
            Right("Downloads", "Downloads", "The games on this computer.", () => area.ShowMenu(area.manageActivityDataMenu));
        Right("E-mail", "E-mail", "An address for later news.", () => area.ShowMenu(area.manageEmailsMenu));
        Right("Family", "Your family", "What Zorla knows about you.", () => area.ShowMenu(area.manageProfilesMenu));
        Right("Computer", "This computer", "Facts for whoever helps you.", () => area.ShowMenu(area.manageDeviceInformation));
        // Added after the rows, because OnStart writes the states to the switches and texts
        // assigned above.
        page.With(settings);
        // The card ends where its rows do.
        var height = Top + Math.Max(row, way) * RowStep + ParentPage.Gap;
        // A card of full height gets no offset; a shorter one is moved by half of what it lacks.
        card.Sized(ParentPage.CardWidth, height).Transform.AnchoredY = (ParentPage.CardHeight - height) / 2;

        // Takes the next free place in the column: the first row lies at 160, the second one
        // RowStep further. The order of the calls is the order on the card, and a row left out
        // leaves no gap.
        SceneObject Left(string name, string title, string words) =>
            card.Row(name, title, words, ParentPage.Margin, Top + row++ * RowStep);

        void Right(string name, string title, string words, Action go) =>
            card.Row(name, title, words, RightColumn, Top + way++ * RowStep).LeadsTo(go);
    }

    /// <summary>Answers the word below the switch.</summary>
    static Text Switch(SceneObject row, SettingSwitch setting, Action toggle)
    {
        // The picture for "off" stays in place all the time. SettingSwitch.Show only turns the
        // child above it on and off.
        var place = row.Child("Switch").At(Anchor.Right, -40, 22).Sized(154, 90).Picture("ui/switch-off");
        setting.on = place.Child("On").Stretched().Picture("ui/switch-on");
        row.Child("State").At(Anchor.Right, -17, -56).Sized(200, 44)
            .Label("", 32, Palette.Ink, out var state, text => text.Weight = FontWeight.SemiBold);
        // The whole row takes the tap, not just the switch. The caller stores the returned text
        // itself, since the setting classes keep it in fields of different names.
        row.OnTap(toggle, ParentPage.ButtonSound).With(setting);
        return state;
    }
}
