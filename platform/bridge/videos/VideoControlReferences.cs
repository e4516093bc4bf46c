/*
 * Copies the pictures of a VideoImageReferences onto the images of a player once, on creation, so
 * a picture changed later does not show by itself. Twin images, such as the two play buttons, get
 * the same picture.
 */
using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Dresses the parts of a video player, as far as the scene has them.</summary>
public sealed class VideoControlReferences : Component
{
    public required VideoImageReferences videoImageReferences;

    public Image? loadingBackground;
    public Image? buffer;
    public Image? playButton, playButton2;
    public Image? pauseButton, pauseButton2;
    public Image? seekBarBackground, seekBarBackground2;
    public Image? seekBarFill, seekBarFill2;
    public Image? seekBarHandle, seekBarHandle2;
    public Image? topFrame;
    public Image? bottomFrame;

    protected override void OnCreate()
    {
        var pictures = videoImageReferences;
        Dress(pictures.loadingBackgroundImage, loadingBackground);
        Dress(pictures.bufferImage, buffer);
        Dress(pictures.playButtonImage, playButton, playButton2);
        Dress(pictures.pauseButtonImage, pauseButton, pauseButton2);
        Dress(pictures.seekBarBackgroundImage, seekBarBackground, seekBarBackground2);
        Dress(pictures.seekBarFillImage, seekBarFill, seekBarFill2);
        Dress(pictures.seekBarHandleImage, seekBarHandle, seekBarHandle2);
        Dress(pictures.topFrameImage, topFrame);
        Dress(pictures.bottomFrameImage, bottomFrame);
    }

    static void Dress(Sprite? picture, params Image?[] images)
    {
        foreach (var image in images)
        {
            // Only the image is checked. A picture that is not set is still assigned, so it
            // replaces the sprite the scene gave that image with none.
            if (image != null)
                image.Sprite = picture;
        }
    }
}
