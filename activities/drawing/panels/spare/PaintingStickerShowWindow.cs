/*
 * Each time SelectMe raises stampSelected, the handler puts a new sprite of that stamp's texture
 * in place of the previous one.
 */
using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>Shows the sticker that was chosen last.</summary>
public sealed class PaintingStickerShowWindow : Component
{
    public required Image StickerDisplay;

    protected override void OnStart() => StampController.stampSelected += SetStampInDisplay;

    void SetStampInDisplay(StampController stamp) => StickerDisplay.Sprite = new(stamp.stampTexture);
}
