/*
 * Lays out the page where an e-mail address is entered, agreed to and confirmed, and wires it to a
 * ManageEmailsController. Fill makes the visible parts first, since the controller is given them
 * when it is created, and then attaches it to the page. The settings page is passed along as the
 * previous menu.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>Builds the page for an e-mail address.</summary>
static class EmailPage
{
    const float Left = ParentPage.Margin;
    const float FieldWidth = 980;

    public static void Fill(SceneObject page, ConfigurationSceneController area)
    {
        var card = page.Card("E-mail");
        var subtitle = card.Words("", Left, 170, FieldWidth, 100, 42, Palette.Ink);
        card.Child("Computer").At(Anchor.TopRight, -110, -150).Picture("parents/computer");

        var border = card.Child("Border").At(Anchor.TopLeft, Left, -310).Sized(FieldWidth, 124)
            .Plain("#cfc6bb", out var frame, 44);
        // Inset by 8, the white field leaves the border showing as a rim 8 wide; its radius of 44
        // - 8 = 36 keeps that rim even round the corners.
        var address = border.Child("Address").Stretched(8).Plain(Colour.White, 36).Add<TextInput>(input =>
            (input.Placeholder, input.FontSize, input.MaxLength) = ("name@example.org", 46, 120));
        var warning = card.Words("This does not look like an e-mail address.", Left + 20, 440, FieldWidth, 50, 34, "#c9492a");

        var agreement = card.Child("Agreement").At(Anchor.TopLeft, Left, -520).Sized(1400, 110).Touchable();
        var box = agreement.Child("Box").At(Anchor.Left).Sized(88, 88).Picture("ui/box");
        // Lies exactly over the empty box and starts hidden, so the agreement starts unticked.
        var ticked = agreement.Child("Ticked").At(Anchor.Left).Sized(88, 88).Picture("ui/box-ticked").Off();
        agreement.Words("I agree that Zorla keeps this address on this computer.", 120, 28, 1240, 54, 40, Palette.Ink);

        card.Words("It stays here, in a file that only you can read, and is sent nowhere.", Left, 660, 1420, 50, 34);
        var removal = card.Words("To take the address away again, empty the line and press "
            + $"{ManageEmailsController.updateInformation}.", Left, 714, 1420, 50, 34);

        // Both labels are empty here; the controller receives them as cancelButtonText and
        // confirmButtonText.
        var cancel = card.Pill("Cancel", "", 480, colour: ParentPage.Aside).At(-270, -400);
        var confirm = card.Pill("Confirm", "", 480).At(270, -400);
        var emails = new ManageEmailsController
        {
            sceneController = area,
            previousMenu = area.advancedMenu,
            subtitleText = subtitle,
            emailEntryField = address,
            emailValidationText = warning,
            removalText = removal,
            borderImage = frame,
            cancelButton = cancel.Get<Button>()!,
            cancelButtonText = cancel.Find<Text>(inactive: true)!,
            confirmButton = confirm.Get<Button>()!,
            confirmButtonText = confirm.Find<Text>(inactive: true)!,
            checkMarkCheckedButtonGO = ticked,
            checkMarkUncheckedButtonGO = box,
        };
        // Whether the tick is showing serves as the state, so a tap asks for its opposite.
        agreement.OnTap(() => emails.ToggleTnC(!ticked.ActiveSelf), ParentPage.ButtonSound).Get<Button>()!.Squashes = false;
        page.With(emails).LeadsBack(emails.NavigateBack);
    }
}
