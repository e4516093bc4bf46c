/*
 * Lays out the family page: a card with three rows of notes, two tick boxes, and the buttons to go
 * back and to forget. Note makes a row and hands back its empty value text, which
 * ManageProfilesController fills when it is enabled; Box makes a tick box with both of its
 * pictures. The controller takes these widgets as required members, so they are built before it,
 * and it joins the page last.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>Builds the page that shows what the app has noted about a family.</summary>
static class FamilyPage
{
    const float Left = ParentPage.Margin;

    public static void Fill(SceneObject page, ConfigurationSceneController area)
    {
        var card = page.Card("Your family");
        card.Words("This is what Zorla has noted about you. It stays on this computer, in a file that only you can read.",
            Left, 140, 1440, 60, 36);
        var forget = Box("Forget", 610, "Forget which games were played");
        var agreement = Box("Agreement", 730, "I know that this cannot be undone");
        // The forget box is a Toggle with "Ticked" as its Mark, while the agreement box is a plain
        // tap target whose two pictures the controller switches itself.
        var profiles = new ManageProfilesController
        {
            sceneController = area,
            previousMenu = area.advancedMenu,
            useText = Note(0, "In use"),
            favouritesText = Note(1, "Played most"),
            emailText = Note(2, "E-mail"),
            forgetPlays = forget.Add<Toggle>(toggle => (toggle.Mark, toggle.Squashes) = (forget.FindChild("Ticked"), false)),
            checkMarkUncheckedButtonGO = agreement.FindChild("Box")!,
            checkMarkCheckedButtonGO = agreement.FindChild("Ticked")!,
            cancelButton = card.Pill("Cancel", "Go Back", 480, colour: ParentPage.Aside).At(-270, -400).Get<Button>()!,
            updateInformationButton = card.Pill("Update", "Forget", 480).At(270, -400).Get<Button>()!,
        };
        // The picture on show serves as the current answer, and a tap passes on its opposite.
        agreement.OnTap(() => profiles.ToggleTnC(!profiles.checkMarkCheckedButtonGO.ActiveSelf), ParentPage.ButtonSound)
            .Get<Button>()!.Squashes = false;
        page.With(profiles).LeadsBack(profiles.HandleCancelButton);

        Text Note(int row, string title)
        {
            // Rows are 122 apart and 106 high: they start 220, 342 and 464 down, which leaves 16
            // between them.
            var note = card.Child(title).At(Anchor.TopLeft, Left, -(220 + row * 122)).Sized(1440, 106)
                .Plain(ParentPage.RowColour, 40);
            note.Words(title, 40, 24, 360, 58, 40, Palette.Ink, FontWeight.SemiBold);
            return note.Words("", 420, 24, 980, 58, 38);
        }

        SceneObject Box(string name, float top, string words)
        {
            var box = card.Child(name).At(Anchor.TopLeft, Left, -top).Sized(1000, 104).Touchable();
            box.Child("Box").At(Anchor.Left).Sized(88, 88).Picture("ui/box");
            box.Child("Ticked").At(Anchor.Left).Sized(88, 88).Picture("ui/box-ticked");
            box.Words(words, 120, 25, 860, 54, 40, Palette.Ink);
            return box;
        }
    }
}
