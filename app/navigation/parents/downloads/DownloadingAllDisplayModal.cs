/*
 * Adds two texts to a modal, either of which may be missing, for its owner to set. Reveal puts the
 * button back to "Cancel", because an earlier run leaves it at "DONE".
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Says what is being fetched while everything is.</summary>
public sealed class DownloadingAllDisplayModal : ModalController
{
    public Text? DownloadingModalText;
    public Text? ButtonText;

    public override void Reveal()
    {
        base.Reveal();
        UpdateButtonText("Cancel");
    }

    public void UpdateButtonText(string text) => ButtonText?.Content = text;

    public void UpdateModalText(string text) => DownloadingModalText?.Content = text;
}
