/*
 * Holds nothing but optional sprites, which VideoControlReferences reads in its OnCreate, so they
 * have to be set before that runs.
 */
using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>The pictures that a video player is dressed in.</summary>
public sealed class VideoImageReferences : Component
{
    public Sprite? loadingBackgroundImage;
    public Sprite? bufferImage;
    public Sprite? pauseButtonImage;
    public Sprite? playButtonImage;
    public Sprite? seekBarBackgroundImage;
    public Sprite? seekBarFillImage;
    public Sprite? seekBarHandleImage;
    public Sprite? topFrameImage;
    public Sprite? bottomFrameImage;
}
