using Engine;

namespace QUIB.Framework;

/// <summary>Builds the page for an e-mail address.</summary>
static class EmailPage
{
    const float Left = ParentPage.Margin;
    const float FieldWidth = 980;

    public static SceneObject AddTo(SceneObject canvas, ConfigurationSceneController area)
    {
        var emails = new ManageEmailsController { sceneController = area, previousMenu = area.advancedMenu };
        var page = canvas.Page("ManageEmailMenu", "News by e-mail", emails.NavigateBack, out var card);
        emails.subtitleText = card.Words("", Left, 170, FieldWidth, 100, 42, Palette.Ink);
        card.Child("Computer").At(Anchor.TopRight, -110, -150).Picture("parents/computer");

        var border = card.Child("Border").At(Anchor.TopLeft, Left, -310).Sized(FieldWidth, 124).Plain("#cfc6bb", 44);
        emails.borderImage = border.Get<Image>()!;
        emails.emailEntryField = border.Child("Address").Stretched(8).Plain(Colour.White, 36).Add<TextInput>(input =>
            (input.Placeholder, input.FontSize, input.MaxLength) = ("name@example.org", 46, 120));
        emails.emailValidationText = card.Words("This does not look like an e-mail address.", Left + 20, 440, FieldWidth, 50,
            34, "#c9492a");

        var box = card.Child("Agreement").At(Anchor.TopLeft, Left, -520).Sized(1400, 110).Touchable();
        emails.checkMarkUncheckedButtonGO = box.Child("Box").At(Anchor.Left).Sized(88, 88).Picture("ui/box");
        emails.checkMarkCheckedButtonGO = box.Child("Ticked").At(Anchor.Left).Sized(88, 88).Picture("ui/box-ticked").Off();
        box.Words("I agree that Zorla keeps this address on this computer.", 120, 28, 1240, 54, 40, Palette.Ink);
        box.OnTap(() => emails.ToggleTnC(!emails.checkMarkCheckedButtonGO.ActiveSelf), ParentPage.ButtonSound)
            .Get<Button>()!.Squashes = false;

        card.Words("It stays here, in a file that only you can read, and is sent nowhere: this version of Zorla has no mailing list yet. "
            + "To take the address away again, empty the line and press Update Information.", Left, 650, 1420, 150, 34);

        var cancel = card.Pill("Cancel", "", 480, emails.CancelButtonPressed, ParentPage.Aside).At(-270, -400);
        var confirm = card.Pill("Confirm", "", 480, emails.ConfirmButtonPressed).At(270, -400);
        (emails.cancelButton, emails.cancelButtonText) = (cancel.Get<Button>()!, cancel.Find<Text>(inactive: true)!);
        (emails.confirmButton, emails.confirmButtonText) = (confirm.Get<Button>()!, confirm.Find<Text>(inactive: true)!);
        return page.With(emails);
    }
}
