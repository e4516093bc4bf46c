using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Fetches pictures of the content. Those of an activity are on the device before it opens.</summary>
public static class ContentPictures
{
    /// <summary>A handle of the caller's own; null when there is no such picture on the device.</summary>
    public static Texture? Fetch(string? address)
    {
        Texture? picture = null;
        if (!string.IsNullOrWhiteSpace(address))
            AppController.Instance.OrNone()?.StorageController.GetAsset<Texture>(address, texture => picture = texture);
        return picture;
    }

    /// <summary>The same, ready for an <see cref="Image"/>.</summary>
    public static Sprite? FetchSprite(string? address) => Fetch(address)?.ToSprite();

    /// <summary>Lets an image show a picture; it keeps the one it has when there is none.</summary>
    public static void Fetch(string? address, Image image) => image.Sprite = FetchSprite(address) ?? image.Sprite;
}
