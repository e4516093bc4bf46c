/*
 * Lays a white picture over the screen, disabled until PerformFlash lights it at 0.85, fades it to
 * 0 within a second and disables it again.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>A soft white light over the whole screen as a photo is taken.</summary>
public sealed class CameraFlash : Component
{
    const float Brightness = 0.85f;
    const float Seconds = 1;

    Image _FlashImage = null!;
    Tween? fading;

    public static CameraFlash AddTo(SceneObject scene) => scene.Child("Flash")
        .With<Canvas>(canvas => (canvas.IsOverlay, canvas.Order) = (true, CanvasOrder.Dialog + 1))
        .Child("Light").Stretched().Plain(Colour.White).Add<CameraFlash>();

    protected override void OnCreate()
    {
        _FlashImage = Get<Image>()!;
        _FlashImage.Enabled = false;
    }

    public void PerformFlash()
    {
        // Otherwise an earlier fade could go on dimming the new flash and switch the picture off
        // too soon.
        fading?.Cancel();
        (_FlashImage.Enabled, _FlashImage.Alpha) = (true, Brightness);
        fading = Tween.Alpha(_FlashImage, 0, Seconds).Ease(Ease.OutQuad).OnComplete(() => _FlashImage.Enabled = false);
    }
}
