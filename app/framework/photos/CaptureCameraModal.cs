/*
 * Builds the photo dialog and fills it in two steps. CaptureCamera copies the template and hands
 * the photo to SetListeners, which sizes the frame and subscribes to the end of saving. Both
 * messages stay off until ShowCompleteMessage turns on the one that fits and plays its words.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Shows the child the photo that was just taken, or says kindly that it could not be kept.</summary>
public sealed class CaptureCameraModal : ModalController
{
    const float PhotoWidth = 600;
    const float PhotoHeight = 380;
    const float Rim = 18;

    static readonly VoiceOverAsset Saved = new("photos/VOsaved01", "photos/VOsaved02");
    static readonly VoiceOverAsset NotSaved = new("photos/VOfailed");

    public static readonly Blueprint Template = new("Photo", it =>
    {
        var modal = new CaptureCameraModal { destroyOnComplete = true };
        new Dialog("Photo", "photos/camera", "", Words: Dialog.Later)
            .Build(it, modal, ("Close", "ui/button/tick", photo => photo.OnConfirmationPressed));
        it.FindBelow("Veil")!.OnTapBeside(modal.OnConfirmationPressed);

        var body = it.FindBelow("Body")!;
        modal.successModal = body.Child("Saved").At(170, 130).Turned(-3).Plain(Colour.White, 24).Off();
        modal.successModal.Get<Image>()!.Shadow = new(4, -10);
        // The rim insets the picture on all four sides, which is why SetListeners adds it twice to
        // each length.
        modal.successModal.Child("Picture").Stretched(Rim).With(out modal.photo, image => image.CornerRadius = 12);
        modal.failureModal = body.Child("Not Saved").At(170, -25).Sized(680, 110)
            .Label("The photo could not be saved. Is the disk full, or the picture folder locked?", 36, Palette.SoftInk,
                text => text.ShrinksToFit = true)
            .Off();
    });

    SceneObject successModal = null!;
    SceneObject failureModal = null!;
    Image photo = null!;

    /// <summary>Waits for the end of the capture that has just begun.</summary>
    public void SetListeners(Texture taken)
    {
        photo.Sprite = new(taken);
        // The smaller ratio keeps the whole photo within both limits: 1200 by 600 gives min(0.5,
        // 0.63) = 0.5, so a picture of 600 by 300 in a frame of 636 by 336.
        var scale = MathF.Min(PhotoWidth / taken.Width, PhotoHeight / taken.Height);
        successModal.Sized(taken.Width * scale + 2 * Rim, taken.Height * scale + 2 * Rim);
        CaptureCamera.OnCaptureComplete += ShowCompleteMessage;
    }

    public void ShowCompleteMessage(bool success)
    {
        successModal.SetActive(success);
        failureModal.SetActive(!success);
        (success ? Saved : NotSaved).Play();
    }
}
