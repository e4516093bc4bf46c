using System.Numerics;
using Engine;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>Shows an activity on the end screen as the tile that the child knows from the gallery.</summary>
public sealed class ActivityCompleteGalleryItem : Component
{
    /// <summary>The tile, once there is an activity to show.</summary>
    public ActivityTile? Tile { get; private set; }

    /// <summary>Insets of the picture that stands out over the frame, on the left and on the right.</summary>
    public Vector2 ForegroundImageOffset;

    /// <summary>Darkens the tile behind a sign.</summary>
    public Image? Shade => Tile.OrNone()?.BlackFade?.Get<Image>();

    public void GenerateThumbnail(IActivityDataObject record, Blueprint thumbnail) =>
        Tile = thumbnail.CopyTo<ActivityTile>(Object, tile =>
    {
        tile.data = record as ActivityDataObject;
        tile.showTypeIndicator = false;
        // The frame takes the taps: a tile would open the activity by itself.
        tile.Object.GetOrAdd<CanvasGroup>().BlocksTouch = false;
        if (tile.foregroundImage is not { Transform: var place })
            return;
        var (left, right) = (ForegroundImageOffset.X, ForegroundImageOffset.Y);
        place.SizeDelta = place.SizeDelta with { X = -left - right };
        place.AnchoredX = (left - right) / 2;
    });
}
