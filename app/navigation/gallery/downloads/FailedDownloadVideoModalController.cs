/*
 * Opens the failure dialog when a tile raises the static failure signal, and closes it at the
 * press of its button.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Says that a film did not come, and for grown-ups why.</summary>
public sealed class FailedDownloadVideoModalController : ModalController
{
    public Text? words;

    protected override void StartListening()
    {
        base.StartListening();
        DownloadableGalleryUI.VideoDownloadFailedEvent += OnVideoDownloadFailed;
    }

    public void OnVideoDownloadFailed()
    {
        // Worked out at each failure, since connection and free space change.
        if (words.Exists())
            words.Content = "The film did not come: " + DownloadTrouble.Reason;
        Reveal();
    }

    public void OnConfirmationButtonPressed() => Conceal();
}
