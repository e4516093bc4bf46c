using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>The dialogs that may come on any screen.</summary>
public static class AppDialogs
{
    public static readonly Blueprint Quit = new("Quit", it =>
    {
        new Dialog("Quit", "ui/button/question", "dialogs/quit", Pose: "wave").Build(it, new QuitModal(),
            ("NextButton", "ui/button/play", dialog => dialog.OnCancelPressed),
            ("Close", "ui/button/quit", dialog => dialog.OnConfirmationPressed));
        // Whoever just goes on tapping wants to play. The second half of a double click says nothing yet.
        var question = it.FindBelow("Body")!.Get<CanvasGroup>()!;
        it.FindBelow("Veil")!.OnTapBeside(() =>
        {
            if (question.BlocksTouch)
                it.FindBelow("NextButton")!.Get<Button>()!.Click();
        });
    });

    public static readonly Blueprint NoContent =
        new Dialog("No Content", "ui/button/no-network", "dialogs/firstStartOffline", "Odrey",
            Words: "The very first start needs the internet.")
            .Make<StartSceneOfflineModal>(
                ("Try Again", "ui/button/replay", dialog => dialog.OnCancelPressed),
                ("Close", "ui/button/quit", dialog => dialog.OnConfirmationPressed));

    /// <summary>Only old content could be loaded, with which the app goes on.</summary>
    public static readonly Blueprint OldContent =
        new Dialog("Old Content", "ui/button/no-network", "dialogs/updateFailed", "Odrey",
            Words: "New games could not be loaded.")
            .Make<ModalController>(("NextButton", "ui/button/play", dialog => dialog.OnConfirmationPressed));

    /// <summary>Says whatever it is given.</summary>
    public static readonly Blueprint Message = new("Message", it =>
        Build(it, new Dialog("Message", "ui/button/info", "", "Odrey", Title: " "),
            new AccountMessageModal { destroyOnComplete = true }));

    public static readonly Blueprint Offline = new("Offline", it =>
        Build(it, new Dialog("Offline", "ui/button/no-network", "dialogs/offline", Title: " "),
            new OfflineMessageModal { destroyOnComplete = true }));

    static void Build<T>(SceneObject it, Dialog dialog, T modal) where T : AccountMessageModal
    {
        dialog.Build(it, modal, ("NextButton", "ui/button/tick", message => message.OnConfirmationPressed));
        modal.TitleTxt = it.FindBelow("Title")!.Get<Text>();
        modal.Message1Txt = it.FindBelow("Words")!.Get<Text>();

        // A second piece of text, with a button in the middle of its first line. Without words they take no room.
        var body = it.FindBelow("Body")!;
        modal.TitleTxt!.Object.At(170, 98);
        modal.Message1Txt!.Object.At(170, 18);
        it.FindBelow("Answers")!.At(170, -232);
        var line = body.Child("Line").At(170, -48).Sized(660, 44)
            .With<Row>(row => (row.Spacing, row.Alignment) = (10, Anchor.Center));
        modal.LinkTxt1 = Piece(line.Child("Before"), Palette.SoftInk);
        modal.InlineMessageBtn = Piece(line.Child("Link"), "#7d63c6").Object.Touchable().GetOrAdd<Button>();
        modal.LinkTxt2 = Piece(line.Child("After"), Palette.SoftInk);
        modal.Message2Txt = Piece(body.Child("More").At(170, -86), Palette.SoftInk);

        static Text Piece(SceneObject it, Colour colour) => it.Sized(0, 44)
            .Label("", 30, colour, text => text.Wraps = false).With<ContentFitter>().Get<Text>()!;
    }
}
