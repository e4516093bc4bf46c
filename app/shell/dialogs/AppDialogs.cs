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
        // Whoever just goes on tapping wants to play.
        it.FindBelow("Veil")!.OnTapBeside(it.FindBelow("NextButton")!.Get<Button>()!.Click);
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
    }
}
