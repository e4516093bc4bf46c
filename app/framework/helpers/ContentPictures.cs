using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Fetches the pictures of the activity being played. Its files are on the device before the game opens.</summary>
public static class ContentPictures
{
    /// <summary>A handle of the caller's own; null when the picture is missing or damaged.</summary>
    public static Texture? Fetch(string address)
    {
        Texture? picture = null;
        try
        {
            AppController.Instance.OrNone()?.StorageController.GetAsset<Texture>(address, texture => picture = texture);
        }
        catch (InvalidDataException)
        {
            // The storage has logged it, and removed the damaged file.
        }
        return picture;
    }
}
