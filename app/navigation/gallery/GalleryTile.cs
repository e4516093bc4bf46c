/*
 * Builds a tile from a picture cut to rounded corners with a black sheet above it, and hands both
 * to the tile's controller, which loads the picture and hides the sheet when it starts.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>How an activity looks in galleries and on the end screen.</summary>
public static class GalleryTile
{
    public static readonly Blueprint Blueprint = new("GalleryItem", it =>
    {
        it.Picture("gallery/tile");
        var window = it.Child("Window").At(Anchor.TopLeft, 40, -34).Sized(560, 464).With<Mask>(mask => mask.CornerRadius = 34);
        var picture = window.Child("Picture").Stretched().Plain(Colour.White);
        var fade = window.Child("Fade").Stretched().Plain(Colour.Black, cornerRadius: 34);
        it.With<GalleryItemController>(tile => (tile.image, tile.BlackFade) = (picture.Get<Image>(), fade));
    });
}
