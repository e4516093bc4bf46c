/*
 * Finds a theme's picture by key: the theme turns the key into an address, the storage controller
 * loads the texture there, and the sprite made from it is cached. Requests for a texture and for a
 * sprite share one cache entry. Bad arguments and other types throw, while a picture without an
 * address or texture gives null.
 */
using Engine;
using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>Loads each picture of a theme once and keeps it for the run.</summary>
public sealed class ThemeDataProvider(IStorageController storageController) : IThemeDataProvider
{
    /// <summary>
    /// The theme's id is part of the key, as two themes may use one key for different pictures.
    /// </summary>
    readonly Dictionary<(string ThemeId, string Key), Sprite> _assetsCache = [];

    public T? GetThemedAsset<T>(string key, IThemeCustomizationDataObject theme) where T : class
    {
        if (string.IsNullOrWhiteSpace(key))
            throw new ArgumentNullException(nameof(key),
                "[ThemeDataProvider][GetSprite] The key passed is either null, empty or contains whitespace.");
        if (theme is null)
            throw new ArgumentNullException(nameof(theme),
                "[ThemeDataProvider][GetSprite] The theme customization data object passed is null.");
        if (typeof(T) != typeof(Texture) && typeof(T) != typeof(Sprite))
            throw new NotSupportedException($"The given type {typeof(T).FullName} is not supported. The supported types "
                + $"are {nameof(Texture)},{nameof(Sprite)}");

        if (!_assetsCache.TryGetValue((theme.Id, key), out var sprite))
        {
            string? address = theme.GetAssetName(key);
            if (string.IsNullOrWhiteSpace(address))
                return null;
            // The callback fills the local that is tested next, so only a texture handed over
            // before GetAsset returns counts. A miss is not cached, so the next call asks again.
            storageController.GetAsset<Texture>(address, texture => sprite = texture.ToSprite());
            if (sprite is null)
                return null;
            _assetsCache[(theme.Id, key)] = sprite;
        }
        return typeof(T) == typeof(Texture) ? sprite.Texture as T : sprite as T;
    }
}
