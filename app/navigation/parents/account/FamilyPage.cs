using Engine;

namespace QUIB.Framework;

/// <summary>Builds the page that shows what the app has noted about a family.</summary>
static class FamilyPage
{
    const float Left = ParentPage.Margin;

    public static SceneObject AddTo(SceneObject canvas, ConfigurationSceneController area)
    {
        var profiles = new ManageProfilesController { sceneController = area, previousMenu = area.advancedMenu };
        var page = canvas.Page("ManageProfileMenu", "Your family", profiles.HandleCancelButton, out var card);
        card.Words("This is what Zorla has noted about you. It stays on this computer, in a file that only you can read.",
            Left, 140, 1440, 60, 36);
        profiles.useText = Note(0, "In use");
        profiles.favouritesText = Note(1, "Played most");
        profiles.emailText = Note(2, "E-mail");

        var forget = Box("Forget", 610, "Forget which games were played");
        profiles.forgetPlays = forget.Add<Toggle>(toggle => (toggle.Mark, toggle.Squashes) = (forget.FindChild("Ticked"), false));
        var agreement = Box("Agreement", 730, "I know that this cannot be undone");
        profiles.checkMarkUncheckedButtonGO = agreement.FindChild("Box")!;
        profiles.checkMarkCheckedButtonGO = agreement.FindChild("Ticked")!;
        agreement.OnTap(() => profiles.ToggleTnC(!profiles.checkMarkCheckedButtonGO.ActiveSelf), ParentPage.ButtonSound)
            .Get<Button>()!.Squashes = false;

        card.Pill("Cancel", "Go Back", 480, profiles.HandleCancelButton, ParentPage.Aside).At(-270, -400);
        profiles.updateInformationButton = card.Pill("Update", "Update Information", 480, profiles.HandleUpdateInformationButton)
            .At(270, -400).Get<Button>()!;
        return page.With(profiles);

        Text Note(int row, string title)
        {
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
