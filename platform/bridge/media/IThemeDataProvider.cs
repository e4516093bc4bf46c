using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>The pictures of the current theme.</summary>
public interface IThemeDataProvider
{
    /// <summary>
    /// A <see cref="Engine.Texture"/> or <see cref="Engine.Sprite"/> by one of the keys that
    /// <see cref="IThemeCustomizationDataObject.GetAssetName"/> knows; none while it is not on the device.
    /// </summary>
    T? GetThemedAsset<T>(string key, IThemeCustomizationDataObject theme) where T : class;
}
