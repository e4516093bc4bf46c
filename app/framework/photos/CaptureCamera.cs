using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;
using Screen = Engine.Screen;

namespace QUIB.Framework;

public enum WatermarkPosition { TopLeft, TopRight, BottomLeft, BottomRight }

/// <summary>
/// Takes photos of what a child has made, for the user's picture folder: <c>photos = CaptureCamera.AddTo(root, page)</c>, then
/// <see cref="Capture"/>.
/// </summary>
public sealed class CaptureCamera : StandardController
{
    public const string IMAGE_PATH = "Zorla/";
    public const string IMAGE_NAME = "ZorlaCapture";

    const float SecondsToPhoto = 0.05f;
    const int WatermarkPadding = 32;

    Texture? photo;

    /// <summary>Fills the photo. It stands upright on the screen.</summary>
    public required SceneObject Subject;

    /// <summary>The size of the photo in pixels; that of the subject on the screen when none is set.</summary>
    public Vector2? captureSize;

    /// <summary>What may lie over the subject and does not belong to it.</summary>
    public IReadOnlyList<SceneObject> Without = [];

    public CameraFlash? flash;

    /// <summary>Tells how it went.</summary>
    public CaptureCameraModal? modal { get; private set; }

    public static Signal OnCaptureStart = new();

    /// <summary>The photo lies in the folder, or could not be saved.</summary>
    public static Signal<bool> OnCaptureComplete = new();

    public static CaptureCamera AddTo(SceneObject scene, SceneObject subject)
    {
        var flash = CameraFlash.AddTo(scene);
        return scene.Child("Camera Messages").Add(new CaptureCamera { Subject = subject, flash = flash });
    }

    /// <summary>The light comes first: to take the photo holds up the screen for a moment.</summary>
    public void Capture()
    {
        flash?.PerformFlash();
        OnCaptureStart.Raise();
        CancelDelay(nameof(TakeAndSave));
        Delay(SecondsToPhoto, TakeAndSave);
    }

    async void TakeAndSave()
    {
        TakePhoto();
        ShowModal();
        // The child may have left before the photo is saved.
        LogCapture();
        var isSaved = await PhotoAlbum.Save(photo!, IMAGE_PATH, IMAGE_NAME);
        OnCaptureComplete.Raise(isSaved);
    }

    /// <summary>Lays a picture into a corner of another one.</summary>
    public static void ApplyWatermark(Texture texture, Texture watermark, WatermarkPosition position, int padding)
    {
        var left = position is WatermarkPosition.TopLeft or WatermarkPosition.BottomLeft
            ? padding : texture.Width - padding - watermark.Width;
        var top = position is WatermarkPosition.TopLeft or WatermarkPosition.TopRight
            ? padding : texture.Height - padding - watermark.Height;
        texture.Paint(canvas => watermark.DrawOn(canvas, left, top));
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        photo?.Destroy();
    }

    void TakePhoto()
    {
        photo?.Destroy();
        var camera = Camera.Showing(Subject);
        var corners = Subject.Transform.WorldCorners;
        var (lowerLeft, upperRight) = (camera.ToScreen(corners.LowerLeft), camera.ToScreen(corners.UpperRight));
        var size = upperRight - lowerLeft;

        var view = Texture.Create(Screen.Width, Screen.Height);
        Drawing.Render(camera, view, Without);
        var photoSize = captureSize ?? new(MathF.Round(size.X), MathF.Round(size.Y));
        photo = Texture.Paper((int)photoSize.X, (int)photoSize.Y);
        photo.Paint(canvas =>
        {
            if (captureSize != null)
                canvas.Scale(photo.Width / size.X, photo.Height / size.Y);
            view.DrawOn(canvas, -MathF.Round(lowerLeft.X), -MathF.Round(Screen.Height - upperRight.Y));
        });
        view.Destroy();
        if (Resources.Texture("photos/watermark") is { } watermark)
            ApplyWatermark(photo, watermark, WatermarkPosition.BottomLeft, WatermarkPadding);
    }

    void ShowModal()
    {
        modal.OrNone()?.Object.DestroyNow();
        modal = CaptureCameraModal.Template.CopyTo<CaptureCameraModal>(Object, it => it.SetListeners(photo!));
        modal.Reveal();
    }

    static void LogCapture()
    {
        if (AppController.Instance.OrNone() is not { } app)
            return;
        var scene = Scenes.Current.Name;
        app.AnalyticsManager.LogEvent("Camera Save",
            new() { ["Activity Template"] = scene, ["Scene Name"] = app.activityData?.Title ?? scene },
            AnalyticsEventType.GameActivity);
    }
}
