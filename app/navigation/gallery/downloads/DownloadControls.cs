/*
 * Assembles the download controls of a film's tile and hands each piece to one
 * DownloadableGalleryUI. The pieces start switched off, so nothing shows until one is switched on
 * for the film's state. The ring's fill is a child of its back and appears and vanishes with it.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>
/// Builds what lies on the tile of a film that can be kept: one round button with a ring that shows how much has come.
/// </summary>
public static class DownloadControls
{
    const float ButtonSize = 124;
    const float RingSize = 176;

    public static readonly Blueprint Blueprint = new("Download", it =>
    {
        it.Stretched();
        var controls = new DownloadableGalleryUI();
        controls.RayCastBlocker = it.Child("Blocker").Stretched().Touchable().Off();
        controls.WifiIcon = it.Child("No Network").At(0, 40).Sized(150, 150).Picture("ui/button/no-network").Off();
        var why = it.Child("Why").At(0, -90).Sized(300, 76).Plain(Colour.White, 38).Off();
        why.Child("Words").Stretched(20, 8).Label("No internet", 36, Palette.Ink);
        controls.OfflineSub = why.OnTap(ZorlaAppController.ShowOfflineModal).Get<Button>();
        controls.DownloadedIcon = it.Child("Here").At(Anchor.TopLeft, -14, 14).Sized(96, 96).Picture("ui/button/tick").Off()
            .Add<Button>();

        var corner = it.Child("Corner").At(Anchor.BottomRight, -52, 52);
        var ring = corner.Child("Ring").Sized(RingSize, RingSize).Picture("ui/progress/ring-back").Off();
        controls.DownloadProgressBG = ring.Get<Image>();
        controls.DownloadProgressImage = ring.Child("Fill").Stretched()
            .Picture("ui/progress/ring", image => (image.Fill, image.FillAmount) = (FillWay.Radial, 0)).Get<Image>();
        // Fetching and removing share this place in the corner and the same handler, so the
        // handler has to tell from the film's state which is meant.
        controls.DownloadableIcon = corner.Child("Fetch").Sized(ButtonSize, ButtonSize).Picture("ui/button/download").Off()
            .OnTap(controls.VideoDownloadButtonPressed).Get<Button>();
        controls.RemoveDownloadButton = corner.Child("Remove").Sized(ButtonSize, ButtonSize).Picture("ui/button/close").Off()
            .OnTap(controls.VideoDownloadButtonPressed);
        // Attached only after its fields are filled, so the component already has its pieces when
        // it joins the object.
        it.With(controls);
    });
}
